import { Component, inject, signal } from '@angular/core';
import { FormField, FormRoot, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { type ApiErrorReply, ServerErrorCode } from '@app/core/server/api-error';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { AuthenticationService } from '../../authentication-service';
import { ForgotPasswordResponseModalComponent } from './forgot-password-response-modal-component';

@Component({
  selector: 'app-forgot-password',
  imports: [FormField, FormRoot, IonButton, IonContent, IonInput],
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
  private readonly loading = inject(LoadingService);
  private readonly nav = inject(NavController);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  private readonly body = signal({ email: '' });
  protected readonly forgotPasswordForm = form(this.body, (path) => required(path.email));
  protected readonly isOpen = signal(false);

  protected async onForgetPassword(): Promise<void> {
    await this.runOnce.run('forgot-password', async () => {
      const [heading, msg] = await this.requestLink();
      await this.showResult(heading, msg);
    });
  }

  protected backToHome(): void {
    void this.nav.navigateBack('/auth/login');
  }

  protected navigateToRegister(): void {
    void this.nav.navigateForward('/auth/onboarding-type');
  }

  private async requestLink(): Promise<[heading: string, msg: string]> {
    if (!this.body().email) return ['Error!', 'Email not sent'];
    try {
      await this.loading.during(() => this.authentication.forgotPassword(this.body()));
      return ['Success!', "We've sent you an email with steps to reset your password"];
    } catch (reply) {
      const isUnknown = (reply as ApiErrorReply).error === ServerErrorCode.USER_NOT_FOUND;
      return ['Error!', isUnknown ? 'User Not Found' : 'Email not sent'];
    }
  }

  private async showResult(heading: string, msg: string): Promise<void> {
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
      this.isOpen.set(false);
    }
  }
}
