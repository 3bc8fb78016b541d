import { inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { setNotificationCountAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import type { AppSettings } from '@app/records/app-settings';
import type { Notification } from '@app/records/notification';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { path } from '@app/core/server/server-call';
import { nowInSeconds } from '@app/core/time/present';
import type { Seconds } from '@app/core/time/time';
import type { NotificationAction } from './notification-choices';
import type { FlaggedNotification } from './notification-flags';
import { hasFiledDispute } from './notification-rules';

/** What a business is about to complain of. */
export interface DisputeToFile {
  notificationId: string;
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

  /** Whether the server has a dispute about the notification's worker. */
  async isDisputed({ notificationId }: DisputeToFile): Promise<boolean> {
    return hasFiledDispute(await this.api.httpGetRequest<Notification>(path`/api/notifications/${notificationId}`));
  }

  /** Whether there is still time to answer. */
  validateShiftEndTime(end: Seconds): boolean {
    return nowInSeconds() < end;
  }

  /** `onResult` gets what the user chose to do about it, or nothing. */
  async showModal(
    notify: FlaggedNotification,
    user: UserRecord,
    settings: AppSettings | undefined,
    onResult: (choice?: NotificationAction) => unknown,
  ): Promise<void> {
    const { NotificationPopupComponent: component } = await import('./details/notification-popup-component');
    const { data } = await this.popups.open<NotificationAction>({
      label: 'Notification',
      component,
      componentProps: { notify, user, settings },
      cssClass: 'notificationsModal',
      backdropDismiss: true,
    });
    await onResult(data);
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

  showShiftModifiedModal(groupJobId: string): Promise<void> {
    return this.showChangedGroup(groupJobId, false);
  }

  showShiftExtendedModal(groupJobId: string): Promise<void> {
    return this.showChangedGroup(groupJobId, true);
  }

  private async showChangedGroup(groupJobId: string, shiftExtended: boolean): Promise<void> {
    const { ContractorShiftModifiedComponent: component } =
      await import('./details/contractor-shift-modified-component');
    await this.popups.present({
      label: 'Changed shifts',
      component,
      componentProps: { groupJobId, shiftExtended },
      cssClass: 'wideModal wide',
      backdropDismiss: true,
    });
  }
}
