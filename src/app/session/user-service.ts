import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { HttpService } from '@app/core/server/http-service';
import { isYes, path } from '@app/core/server/server-call';
import type { PdfAttachmentReply } from '@app/records/money/staffer-invoice';
import type { TokenReply } from '@app/core/store/auth-actions';
import { UserCredentialCalls } from './user-credential-calls';
import type { Address, AvailabilityDay, UserRecord, UserType } from '@app/records/users/user-record';
import type {
  AvailabilityUpdate,
  BusinessSignupCredentials,
  ContractEmailRequest,
  StafferProfileData,
  UserChanges,
} from '@app/records/requests/user-requests';

/** The server's calls about users. Failures reach the caller unchanged. */
@Service()
export class UserService extends UserCredentialCalls {
  private readonly http = inject(HttpService);

  me(): Observable<UserRecord> {
    return this.http.httpGetRequest('/api/users/me');
  }
  getUser(): Promise<UserRecord> {
    return this.api.httpGetRequest('/api/users/me');
  }
  updateUser(userId: string, fields: UserChanges): Observable<UserRecord> {
    return this.http.httpPutRequest(path`/api/users/${userId}`, fields);
  }
  updateUserPromise(userId: string, { __v, ...fields }: UserChanges): Promise<UserRecord> {
    return this.api.httpPutRequest(path`/api/users/${userId}`, fields);
  }
  addressConfirmation(userId: string, fields: UserChanges): Observable<UserRecord> {
    return this.updateUser(userId, fields);
  }
  /** `otherAddresses` replaces the stored list. */
  updateAddressForCompany(userId: string, fields: UserChanges): Promise<UserRecord> {
    return this.api.httpPutRequest(path`/api/users/${userId}`, fields);
  }
  updateUserAvailability(
    userId: string,
    schedule?: AvailabilityDay[] | null,
    scheduleStatus?: unknown,
    availability?: Record<string, unknown>[] | null,
    availabilityStatus?: unknown,
  ): Promise<UserRecord> {
    return this.api.httpPutRequest(path`/api/users/${userId}`, {
      ...(schedule && { availability_schedule: schedule, availability_status: scheduleStatus }),
      ...(availability && { schedule: { availability, status: availabilityStatus } }),
    });
  }
  updateStafferAvailability(userId: string, body: AvailabilityUpdate): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/updateStafferAvailability`, body);
  }
  updateStafferAddress(userId: string, body: Omit<Address, 'type'>): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/updateStafferAddress`, body);
  }
  updateUserName(userId: string, username: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/username/${username}/${userId}`, {});
  }
  /** Blocks the signed-in worker. */
  markBlocked(): Observable<unknown> {
    return this.http.httpPostRequest('/api/users/markBlocked', {});
  }

  createUser(account: BusinessSignupCredentials): Observable<TokenReply> {
    return this.http.httpPostRequest('/api/users/createUser', account);
  }
  updateUserSignupPendingState(userId: string, body: { signupStatePending: string }): Observable<unknown> {
    return this.http.httpPostRequest(path`/api/users/updateUserSignupPendingState/${userId}`, body);
  }
  sendContractToEmail(body: ContractEmailRequest): Observable<unknown> {
    return this.http.httpPostRequest('/api/users/contractSend/all', body);
  }
  addCompanyLogo(formData: FormData): Observable<UserRecord> {
    return this.http.httpPostRequest('/api/users/avatar', formData);
  }

  /** Invites somebody to a team; `linkCode` is its join link or code. */
  sendUserInvitationEmail(userId: string, body: { email: string; linkCode: string }): Promise<unknown> {
    return this.api.httpPatchRequest(path`/api/users/sendEmail/${userId}`, body);
  }
  getProfileInfo(stafferId: string): Promise<StafferProfileData> {
    return this.api.httpGetRequest(path`/api/users/${stafferId}/view-staffer-profile-data`);
  }
  getContract(userId: string): Promise<PdfAttachmentReply> {
    return this.api.httpGetRequest(path`/api/users/stafferContract/download/${userId}`);
  }
  /** The server knows the worker by the token. */
  getPhysicalBadge(_userId: string, skill: string, entityId?: string): Promise<PdfAttachmentReply> {
    return this.api.httpGetRequest(path`/api/physical-badge/download?skill=${skill}&entityId=${entityId}`);
  }
  updateUserAggregatedRatings(userId: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/aggregated_rating`, {});
  }
  applyForBadge(userId: string, hasAppliedForBadge: boolean, requestForAddressUpdate: boolean): Promise<unknown> {
    const body = { hasAppliedForBadge, requestForAddressUpdate };
    return this.api.httpPutRequest(path`/api/users/applyForBadge/${userId}`, body);
  }

  /** Rejects with the server's text when an account of that kind has the address. */
  ensureEmailNotExists(email: string, accountType: UserType): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/users/ensureEmailNotExists?accountType=${accountType}`, { email });
  }
  ensureCompanyNameNotExists(companyName: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/users/ensureCompanyNameNotExists', { companyName });
  }
  /** Whether the business may post without a card on file. */
  async isUserExistInWhiteList(email: string, userId: string): Promise<boolean> {
    return isYes(await this.api.httpPostRequest('/api/createUserFromAdmin/checkEmails', { email, userId }));
  }
  checkEmailWhiteListStatus(email: string): Observable<{ status: boolean }> {
    return this.http.httpPostRequest('/api/createUserFromAdmin/checkEmailStatus', { email });
  }
  sendCodeToVerifyEmail(email: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/pendingEmailAddressVerification/', { email });
  }
  sendCodeToVerifyEmailSignup(email: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/pendingEmailAddressVerification/signup', { email });
  }
  /** "verified": payouts by e-transfer are set up. */
  setupETransferWithCode(code: string): Promise<{ message: string }> {
    return this.api.httpPostRequest('/api/berkeleyPayment/e-transfer/setup-with-code', { code });
  }
}
