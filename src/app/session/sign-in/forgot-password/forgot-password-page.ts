/*
 * Asks the server to mail a password reset and tells the outcome in a popup. Submitting hands the
 * whole course to the action runner: hasAddress decides whether to send, the typed address goes
 * out, and one of three handlers picks the text for success, refusal or silence. They all show it
 * through showResult, which blurs the page for as long as the popup is open.
 */
import { Component, inject, signal } from '@angular/core';
import { FormField, FormRoot, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { type ApiErrorReply, ServerErrorCode } from '@app/core/server/api-error';
import { ionicFieldClasses } from '@app/ui/forms/ionic-field-classes';
import { ActionRunner } from '@app/ui/page/action-runner';
import { FormCheck } from '@app/ui/page/form-check';
import { PopupService } from '@app/ui/popups/popup-service';
import { AuthenticationService } from '../../authentication-service';
import { ForgotPasswordResponseModalComponent } from './forgot-password-response-modal-component';

@Component({
  selector: 'app-forgot-password',
  imports: [FormField, FormRoot, IonButton, IonContent, IonInput, TranslatePipe],
  providers: [ionicFieldClasses],
  template: `
    <ion-content [class.blurBG]="isOpen()">
      <div class="column">
        <button type="button" class="icon-button back" aria-label="Back" (click)="backToHome()">
          <i class="fa fa-arrow-left" aria-hidden="true"></i>
        </button>
        <h1 class="page-title">Password<br />Recovery</h1>
        <form [formRoot]="forgotPasswordForm" (submit)="onForgetPassword()">
          <ion-input
            [formField]="forgotPasswordForm.email"
            name="email"
            type="email"
            inputmode="email"
            autocomplete="username"
            fill="outline"
            labelPlacement="floating"
            label="E-Mail"
            [errorText]="forgotPasswordForm.email().touched() ? ('LOGIN.email_required_error' | translate) : ''"
          />
          <ion-button type="submit" expand="block">
            Reset password
            <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
          </ion-button>
        </form>
        <button type="button" class="link sign-up" (click)="navigateToRegister()">
          Don't have an account? <b>Sign up here</b>
        </button>
      </div>
    </ion-content>
  `,
  styleUrl: '../entry-page.scss',
  styles: `
    .sign-up {
      margin-top: 24px;
      color: var(--r-text-2);
      font-weight: 400;
      text-align: center;
    }
    b {
      color: var(--r-strong);
      font-weight: 650;
    }
  `,
})
export class ForgotPasswordPage {
  private readonly authentication = inject(AuthenticationService);
  private readonly actions = inject(ActionRunner);
  private readonly nav = inject(NavController);
  private readonly popups = inject(PopupService);
  private readonly check = new FormCheck();

  private readonly body = signal({ email: '' });
  /**
   * Only an empty address is stopped here. One such as 'no-at-sign' is sent, and the server's
   * answer decides.
   */
  protected readonly forgotPasswordForm = form(this.body, (path) => required(path.email));
  /**
   * True while a result popup is open; the template blurs the content by it.
   */
  protected readonly isOpen = signal(false);

  protected async onForgetPassword(): Promise<void> {
    await this.actions.run('forgot-password', {
      // Runs before anything is sent; when it resolves to false, no request goes out.
      ask: () => this.hasAddress(),
      send: () => this.authentication.forgotPassword(this.body()),
      done: () => this.showResult('Success!', "We've sent you an email with steps to reset your password"),
      failed: (reply) => {
        // The server names its reason in the body: USER_NOT_FOUND gives 'User Not Found', while a
        // 500 with the text 'Mail server is down' gives 'Email not sent'.
        const isStranger = (reply as ApiErrorReply).error === ServerErrorCode.USER_NOT_FOUND;
        return this.showResult('Error!', isStranger ? 'User Not Found' : 'Email not sent');
      },
      // Without an answer nobody knows whether the mail went out, so the text claims neither and
      // points to the inbox first.
      unknown: () =>
        this.showResult('No answer', 'We got no answer. If there is no email from us in your inbox, please try again.'),
    });
  }

  protected backToHome(): void {
    void this.nav.navigateBack('/auth/login');
  }

  protected navigateToRegister(): void {
    void this.nav.navigateForward('/auth/onboarding-type');
  }

  private async hasAddress(): Promise<boolean> {
    // Awaited, so that the popup is closed before the form check runs. The other way round, the
    // popup would take the focus from the field the user has to fill in.
    if (!this.body().email) await this.showResult('Error!', 'Email not sent');
    // Runs for a filled-in address too, and its result alone decides about sending. An empty
    // address fails the required rule, so the popup above is followed by false.
    return this.check.passes(this.forgotPasswordForm);
  }

  private async showResult(heading: string, msg: string): Promise<void> {
    // Set before opening, so that the blur is there when the popup appears.
    this.isOpen.set(true);
    try {
      await this.popups.open({
        label: heading,
        component: ForgotPasswordResponseModalComponent,
        componentProps: { heading, msg },
        cssClass: 'forgotPassModal',
        backdropDismiss: true,
      });
    } finally {
      // Runs also when opening the popup throws; otherwise the page would stay blurred with
      // nothing in front of it.
      this.isOpen.set(false);
    }
  }
}
