/*
 * Shows the login form and logs in with what is typed there or with a token from the query of the
 * address. Both ways go through onLogin, which dispatches loginAction and gets no result back; the
 * outcome is read from the user in the store. A token first ends the present session through
 * signOut, then logs in, waits for the arrival and names the account in a popup.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { concatMap, map } from 'rxjs';
import { settings } from '@app/core/environment';
import { loginAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import { afterLeaving, whileShown } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { FirstArrival } from '../../first-arrival';
import { accountName } from '../../login-link';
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
  private readonly user = this.store.selectSignal(selectUser);
  private readonly signOut = inject(SignOut);
  private readonly arrival = inject(FirstArrival);
  private readonly popups = inject(PopupService);
  /** Ionic keeps the page behind the next one; the form and the password in it go. */
  protected readonly isShown = signal(true);

  constructor() {
    whileShown(() => this.isShown.set(true));
    afterLeaving(() => this.isShown.set(false));
    // concatMap takes one token at a time, so a second link waits until the first is done. Params
    // without a token do nothing, which matters because signOut opens this page again without one.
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
    // Asked for before the dispatch and awaited after it, so that the wait already stands when the
    // login sets things in motion.
    const opened = this.arrival.ended();
    this.onLogin({ email: token, password: settings.loginLinkPassword });
    await opened;
    // Read after the wait, when the store can hold the new user. Without a user there is no popup.
    const user = this.user();
    if (user) await this.popups.showPopup('You are logged in', `This is the account of ${accountName(user)}.`);
  }
}
