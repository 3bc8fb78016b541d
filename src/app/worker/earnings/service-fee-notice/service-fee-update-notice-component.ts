/*
 * Shows the fee notice in a modal and records the worker's acceptance on the signed-in user.
 * Accepting runs a save through the action runner and then closes the modal, while the cross
 * closes it without saving anything. Both ways end in closeModal.
 */
import { Component, DestroyRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { UserRecord } from '@app/records/users/user-record';
import { nowInSeconds } from '@app/core/time/present';
import { ownModal } from '@app/ui/popups/own-modal';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';

export const SERVICE_FEE_NOTICE_MODAL = 'serviceFeeNotice';

/** Tells a worker about the fee that is taken from payouts, and keeps that they accepted it. */
@Component({
  selector: 'app-service-fee-update-notice',
  imports: [IonButton, ModalCloseComponent],
  template: `
    <app-modal-close (closed)="closeModal()" />
    <img src="assets/images/alert.png" alt="" />
    <h2>{{ notices.title }}</h2>
    <p class="text">{{ notices.shortNotice }}</p>
    <div class="buttons"><ion-button (click)="acceptDoc()">I Accept</ion-button></div>
  `,
  styleUrl: '../../../ui/popups/success-popup-component.scss',
  styles: `
    .text {
      text-wrap: balance;
    }
  `,
})
export class ServiceFeeUpdateNoticeComponent {
  readonly staffer = input.required<UserRecord>();

  private readonly signedIn = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly dismiss = ownModal();
  private readonly destroyRef = inject(DestroyRef);

  protected readonly notices = {
    title: 'Important Update',
    shortNotice:
      'From August 01, 2024, a 3% fee will be deducted from your payout for completed shifts to help maintain and ' +
      'improve the app. There is no charge to download the app or view available shifts. Thank you for your ' +
      'understanding and continued support!',
  };

  protected async acceptDoc(): Promise<void> {
    const { _id } = this.staffer();
    // The flag and the time of acceptance, in seconds, travel in one save, so the record does not
    // get one without the other from here.
    const acceptance = {
      platformServiceFeeAcknowledgementDate: nowInSeconds(),
      isPlatformServiceFeeAcknowledged: true,
    };
    // The id in the key ties the run to this worker, so acceptances by two accounts are separate
    // actions.
    await this.actions.run(`accept-fee:${_id}`, {
      send: () => this.signedIn.save(acceptance),
      // Closing is tied to the action's after step instead of following the run, which keeps it
      // apart from the failed branch and its error message.
      after: () => this.closeModal(),
      done: { heading: 'Success!', message: ' ', imgURL: 'assets/images/thumbs-up.png' },
      failed: () => ({
        heading: 'Error',
        message: 'Something went wrong, Please try again later',
        imgURL: 'assets/images/profile.png',
      }),
    });
  }

  protected async closeModal(): Promise<void> {
    // The save can finish after the modal has gone, for instance when the worker pressed the cross
    // meanwhile. By then the component is destroyed and has no modal of its own left to dismiss.
    if (!this.destroyRef.destroyed) await this.dismiss();
  }
}
