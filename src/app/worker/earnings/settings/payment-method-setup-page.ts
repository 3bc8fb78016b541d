/*
 * Offers to set up e-Transfer, or says that it is connected, depending on the payment method in
 * the signed-in user's record. The button opens the e-mail verification popup with the account's
 * address. Nothing is saved or reloaded here: the popup changes the shared user, and the template,
 * which reads that same user, then moves to the connected text.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { RunOnce } from '@app/core/async/run-once';
import { SignedInUser } from '@app/session/signed-in-user';
import { VerifyEmailPopupComponent } from '@app/session/verify-email/verify-email-popup-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { WorkerFrameComponent } from '../../worker-frame-component';

/** Payouts by e-Transfer to the account's address, confirmed by a mailed code. */
@Component({
  selector: 'app-payment-method-setup',
  imports: [WorkerFrameComponent, IonButton],
  template: `
    <app-worker-frame subTitle="e-Transfer Setup" [alwaysShowsBar]="true">
      <div class="card">
        @if (user()?.paymentMethod === 'e-transfer') {
          <p class="centred">
            e-Transfer is already set up with email <b>{{ user()?.berkeleyFinancialAccount?.email }}</b>.
          </p>
          <ion-button [disabled]="true">e-Transfer already connected</ion-button>
        } @else {
          <p>
            You can now receive funds to e-Transfer instantly. Please start the process by clicking the button below and
            complete the process. Once your payment method is setup, funds will be instantly transferred.
          </p>
          <ion-button (click)="setupETransfer()">Setup e-Transfer</ion-button>
        }
      </div>
    </app-worker-frame>
  `,
  styleUrl: './settings-page.scss',
})
export class PaymentMethodSetupPage {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  protected readonly user = inject(SignedInUser).user;

  /** The popup puts the confirmed address into the signed-in user. */
  protected async setupETransfer(): Promise<void> {
    // The popup's promise is passed back to runOnce, so the run under this key lasts as long as
    // that promise is open. That is what lets a second press be told from the first while the
    // popup is being dealt with.
    await this.runOnce.run('e-transfer-popup', () =>
      this.popups.open({
        label: 'Verify your e-mail',
        component: VerifyEmailPopupComponent,
        componentProps: { email: this.user()?.email, allowClose: true, isUserAuthenticated: true },
      }),
    );
  }
}
