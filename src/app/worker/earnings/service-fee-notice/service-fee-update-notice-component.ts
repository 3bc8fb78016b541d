import { Component, DestroyRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { Store } from '@ngrx/store';
import { updateUserStateSuccessAction, userInfoAction } from '@app/core/store/auth-actions';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { nowInSeconds } from '@app/core/time/time';

export const SERVICE_FEE_NOTICE_MODAL = 'serviceFeeNotice';

/** Tells a worker about the fee that is taken from payouts, and keeps that they accepted it. */
@Component({
  selector: 'app-service-fee-update-notice',
  imports: [IonButton],
  template: `
    <button type="button" class="icon-button close" aria-label="Close" (click)="closeModal()">
      <i class="fa fa-times" aria-hidden="true"></i>
    </button>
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

  private readonly users = inject(UserService);
  private readonly store = inject(Store);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly modals = inject(ModalController);
  private readonly runOnce = inject(RunOnce);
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
    await this.runOnce.run(`accept-fee:${_id}`, async () => {
      const partialUserState = {
        platformServiceFeeAcknowledgementDate: nowInSeconds(),
        isPlatformServiceFeeAcknowledged: true,
      };
      try {
        await this.loading.during(() => this.users.updateUserPromise(_id, partialUserState));
      } catch (error) {
        logError(error);
        void this.popups.tell('Error', 'Something went wrong, Please try again later', 'profile');
        return;
      }
      // The session knows at once, also if the reload fails.
      this.store.dispatch(updateUserStateSuccessAction({ partialUserState }));
      this.store.dispatch(userInfoAction());
      await this.closeModal();
      void this.popups.tell('Success!', ' ', 'thumbs-up');
    });
  }

  protected async closeModal(): Promise<void> {
    if (!this.destroyRef.destroyed) await this.modals.dismiss(undefined, undefined, SERVICE_FEE_NOTICE_MODAL);
  }
}
