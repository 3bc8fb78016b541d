import { inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { setNotificationCountAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import type { AppSettings } from '@app/records/app-settings';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { pending } from '@app/core/pending';
import { PopupService } from '@app/ui/popups/popup-service';
import { path } from '@app/core/server/server-call';
import { nowInSeconds, type Seconds } from '@app/core/time/time';
import type { Notification } from '@app/records/notification';
import * as rules from './notification-rules';

/** What a business is about to complain of. */
export interface DisputeToFile {
  jobId: string;
  skill: string;
  staffer: UserRecord;
}

@Service()
export class NotificationService {
  private readonly api = inject(HttpPromiseService);
  private readonly storage = inject(LocalStorageService);
  private readonly store = inject(Store);
  private readonly popups = inject(PopupService);

  /** Handed from a notification to the page that files the dispute; never to the next user. */
  disputeToFileData: DisputeToFile | undefined;

  readonly showPopup = rules.showPopup;
  readonly isStafferConfirmedShift = rules.isStafferConfirmedShift;
  readonly isQuotaFilled = rules.isQuotaFilled;
  readonly isStafferHired = rules.isStafferHired;
  readonly isJobRejected = rules.isJobRejected;
  readonly getJobState = rules.getJobState;
  readonly hasFiledDispute = rules.hasFiledDispute;
  readonly isJobActive = rules.isJobActive;
  readonly isJobAccpted = rules.isJobAccpted;
  readonly findTrackerIsStillWorking = rules.findTrackerIsStillWorking;
  readonly isHoursUnConfimred = rules.isHoursUnConfimred;
  readonly getName = rules.getName;
  readonly getProfilePic = rules.getProfilePic;

  constructor() {
    this.store
      .select(selectUser)
      .pipe(takeUntilDestroyed())
      .subscribe((user) => {
        if (!user) this.disputeToFileData = undefined;
      });
  }

  /** Brings the count of unread notifications up to date; when that fails it stays as it was. */
  async getNotificationCount(): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    if (!user) return;
    try {
      const reply = await this.api.httpGetRequest<{ count?: number }>(
        path`/api/notifications/myNotificationCount/${user._id}`,
      );
      const isSameUser = (await this.storage.getLoggedInUserInfo())?._id === user._id;
      if (reply.count !== undefined && isSameUser) {
        this.store.dispatch(setNotificationCountAction({ notificationCount: reply.count }));
      }
    } catch (error) {
      console.error('err', error);
    }
  }

  /** Whether there is still time to answer. */
  validateShiftEndTime(end: Seconds): boolean {
    return nowInSeconds() < end;
  }

  /** `onResult` gets what the user chose to do about it, or nothing. */
  async showModal(
    _notification: Notification,
    _user: UserRecord,
    _settings: AppSettings | undefined,
    onResult: (choice?: string) => unknown,
  ): Promise<void> {
    pending('show a notification in full');
    await onResult();
  }

  async showShiftCancellationModal(_groupJobId: string): Promise<void> {
    const { SuccessPopupComponent: component } = await import('@app/ui/popups/success-popup-component');
    const data: ModalOptions = {
      heading: 'Cancelled!!',
      message: 'Sorry this recurring shift has been cancelled',
      btn: 'Close',
      navigateRoute: null,
      imgURL: 'assets/images/sorry1.png',
    };
    await this.popups.present({ label: data.heading, component, componentProps: { data }, backdropDismiss: true });
  }

  async showShiftModifiedModal(_groupJobId: string): Promise<void> {
    pending('show what changed in a recurring group');
  }

  async showShiftExtendedModal(_groupJobId: string): Promise<void> {
    pending('show how a recurring group was extended');
  }
}
