/*
 * Sends the requests for signing in by e-mail and for replacing a forgotten password. The reset
 * runs in order: forgotPassword asks for the link, findUserByResetPasswordToken turns the link's
 * token into an e-mail address, and resetPassword sends that same token with the new password. The
 * login is handed back as an Observable, the other calls as promises.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { HttpService } from '@app/core/server/http-service';
import { path } from '@app/core/server/server-call';
import type { TokenReply } from '@app/core/store/auth-actions';
import type { LoginCredentials } from '@app/records/users/user-record';

export interface NewPassword {
  password: string;
  confirmPassword: string;
  /** From the link in the e-mail. */
  token: string;
}

@Service()
export class AuthenticationService {
  private readonly http = inject(HttpService);
  private readonly api = inject(HttpPromiseService);

  loginViaEmail(credentials: LoginCredentials): Observable<TokenReply> {
    return this.http.httpPostRequest('/auth/local', credentials);
  }
  /** A refusal "USER_NOT_FOUND" means that no account has the address. */
  forgotPassword(body: { email: string }): Promise<unknown> {
    return this.api.httpPostRequest('/api/appInfo/forgotPassword', body);
  }
  findUserByResetPasswordToken(token: string): Promise<{ email: string }> {
    return this.api.httpGetRequest(path`/api/appInfo/findUserByResetPasswordToken/${token}`);
  }
  /**
   * Both entries of the password are sent as given; they aren't compared here.
   */
  resetPassword(body: NewPassword): Promise<unknown> {
    return this.api.httpPutRequest('/api/appInfo/resetPassword', body);
  }
}
