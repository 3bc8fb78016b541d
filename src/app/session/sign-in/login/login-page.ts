import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { concatMap, map } from 'rxjs';
import { settings } from '@app/core/environment';
import { loginAction } from '@app/core/store/auth-actions';
import { afterLeaving, whileShown } from '@app/ui/page/while-shown';
import { SignOut } from '../../sign-out';
import type { LoginCredentials } from '@app/records/users/user-record';
import { LoginFormComponent } from './login-form-component';

@Component({
  selector: 'app-login',
  imports: [IonContent, LoginFormComponent],
  template: `
    <ion-content>
      @if (isShown()) {
        <app-login-form (formSubmitted)="onLogin($event)" />
      }
    </ion-content>
  `,
})
export class LoginPage {
  private readonly store = inject(Store);
  private readonly signOut = inject(SignOut);
  /** Ionic keeps the page behind the next one; the form and the password in it go. */
  protected readonly isShown = signal(true);

  constructor() {
    whileShown(() => this.isShown.set(true));
    afterLeaving(() => this.isShown.set(false));
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((params) => params.get('token')),
        concatMap(async (token) => token && this.loginByLink(token)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  onLogin(credentials: LoginCredentials): void {
    this.store.dispatch(loginAction({ credentials }));
  }

  private async loginByLink(token: string): Promise<void> {
    // Opens the login page anew, which takes the token out of the address.
    await this.signOut.signOut();
    this.onLogin({ email: token, password: settings.loginLinkPassword });
  }
}
