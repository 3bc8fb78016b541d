/*
 * Confirms a submission and offers one of two ways on, depending on the worker's identity check.
 * If it is pending, the button requests the verification and goes home once that has worked;
 * otherwise it goes home directly. Both ways close the dialog before the page changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { ownModal } from '@app/ui/popups/own-modal';
import { STEP_FAILED } from '../../step-basics';

/** Says what follows a submission. The worker's record was fetched anew just before it opens. */
@Component({
  selector: 'app-submit-for-approval-success',
  imports: [IonButton, ModalCloseComponent],
  template: `
    <app-modal-close (closed)="dismissPopup()" />
    @if (data().imgURL; as picture) {
      <img [src]="picture" alt="" width="100" height="100" />
    }
    <h2>Well done!</h2>
    <p>
      We have received your application and our team is reviewing it,
      <strong
        >You will receive an approval {{ isIdVerificationStatusPending() ? 'confirmation' : 'email' }} soon.</strong
      >
    </p>
    @if (isIdVerificationStatusPending()) {
      <p>
        In the meantime we will send you an email with instructions to verify your identity, please complete them as
        soon as possible.
      </p>
      <ion-button (click)="requestIdVerification()">Start ID verification</ion-button>
    } @else {
      <ion-button (click)="navigateToHome()">{{ data().btn }}</ion-button>
    }
  `,
  styles: `
    p {
      color: var(--r-text-2);
    }
    strong {
      color: var(--r-ink);
    }
    ion-button {
      margin-top: 8px;
    }
  `,
  host: { class: 'dialog centred' },
})
export class SubmitForApprovalSuccessComponent {
  /**
   * Empty by default, in which case no picture is shown and the home route falls back to the
   * dashboard.
   */
  readonly data = input<ModalOptions>({});

  private readonly dismiss = ownModal();
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly nav = inject(NavController);
  private readonly user = inject(SignedInUser).user;

  /**
   * Any other status, or no user at all, gives false and with it the plain button. The wording
   * changes too: "confirmation" while pending, "email" otherwise.
   */
  protected readonly isIdVerificationStatusPending = computed(() => this.user()?.idVerificationStatus === 'PENDING');

  /**
   * The dialog closes only through the done step. After a failure nothing here dismisses it, so
   * the button is still there for another try.
   */
  protected requestIdVerification(): Promise<boolean> {
    return this.actions.run('request-id-verification', {
      send: () => this.server.requestIdVerification(),
      done: () => this.navigateToHome(),
      failed: STEP_FAILED,
    });
  }

  /**
   * Waits for the dialog to close before it moves on. A second tap during the closing gets false
   * from dismissPopup() and stops there, so the page changes once and not twice. Going to the
   * route as a root leaves no onboarding page to go back to.
   */
  protected async navigateToHome(): Promise<void> {
    if (await this.dismissPopup()) await this.nav.navigateRoot(this.data().navigateRoute || '/talent-dashboard/home');
  }

  /** False when it was closing already. */
  protected async dismissPopup(): Promise<boolean> {
    return await this.dismiss();
  }
}
