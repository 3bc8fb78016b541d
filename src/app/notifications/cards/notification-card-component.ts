/*
 * Shows a worker one notification in short and opens its details on request. The button leads
 * through `seeDetails`, which guards against a second opening, to `open`, which picks one of three
 * group modals by the notification's key or else the general popup. Only the general popup brings
 * an action back; it is matched against group or single shift and then handed to the `act`
 * callback.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { RunOnce } from '@app/core/async/run-once';
import { thisMinute } from '@app/core/time/this-minute';
import { OwnClock } from '@app/session/own-clock';
import type { AppSettings } from '@app/records/app-settings';
import type { Notification } from '@app/records/notification';
import type { UserRecord } from '@app/records/users/user-record';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { MomentPipe } from '@app/ui/pipes/moment-pipe';
import type { NotificationAction } from '../notification-choices';
import { withFlags } from '../notification-flags';
import { NotificationService } from '../notification-service';
import type { Chosen } from './chosen';

/** What the popup may offer, but means nothing for a whole group. */
const SINGLE_ONLY: readonly NotificationAction[] = ['rejectJob', 'rejectStaffer', 'hireStafferForJob'];

/** A worker's notification, about a single shift or a group. Its buttons are in the detail popup. */
@Component({
  selector: 'shared-notification-card',
  imports: [IonButton, MomentPipe],
  template: `
    @let item = flagged();
    <p class="date">{{ item.created | momentPipe: 'MMM DD, YYYY' : zone() }}</p>
    <h3>{{ item.notificationName }}</h3>
    <div>
      <p>{{ item.body }}</p>
      @if (item.showPopup) {
        <ion-button size="small" fill="outline" (click)="seeDetails()"
          >See details<span class="visually-hidden"> {{ name() }}</span></ion-button
        >
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .date {
      color: var(--r-strong);
      font-size: 13px;
      font-weight: 550;
    }
    h3 {
      margin: 2px 0;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: flex-end;
      justify-content: flex-end;
      gap: 12px;
    }
    div > p {
      flex: 1 1 14ch;
      align-self: flex-start;
      min-width: 0;
      color: var(--r-text-2);
      font-size: 15px;
      line-height: 22px;
    }
  `,
  host: { class: 'card' },
})
export class NotificationCardComponent {
  readonly notification = input.required<Notification>();
  readonly userData = input.required<UserRecord>();
  readonly settings = input<AppSettings>();
  /** No output: a reload may replace the card while its popup is open, and the answer must still arrive. */
  readonly act = input.required<(chosen: Chosen) => unknown>();

  private readonly notifications = inject(NotificationService);
  private readonly runOnce = inject(RunOnce);
  private readonly names = inject(ShiftNames);

  protected readonly zone = inject(OwnClock).zone;
  protected readonly flagged = computed(() => withFlags(this.notification(), this.userData(), thisMinute()));

  /**
   * Read out after "See details" but not visible, so that the same button on several cards can be
   * told apart. Without a shift the notification's own name serves.
   */
  protected readonly name = computed(() => {
    const { job, notificationName } = this.flagged();
    return job ? this.names.of(job) : notificationName;
  });

  protected async seeDetails(): Promise<void> {
    // The key has no id in it, so taps on two different cards count as the same run too.
    await this.runOnce.run('notification details', () => this.open());
  }

  private open(): Promise<void> {
    // Taken once, so the answer goes out with the notification that the popup showed, even if the
    // input has changed meanwhile.
    const notification = this.flagged();
    const { key, groupJobId: group } = notification;
    // These three modals work from the group's id alone and get no callback, so no action comes
    // from them. With the same key but no group, the general popup opens.
    if (group && key === 'recurrent_shift_modified') return this.notifications.showShiftModifiedModal(group._id);
    if (group && key === 'recurrent_shift_extended') return this.notifications.showShiftExtendedModal(group._id);
    if (group && key === 'recurrent_shift_cancelled') return this.notifications.showShiftCancellationModal(group._id);
    return this.notifications.showModal(notification, this.userData(), this.settings(), (action) => {
      // Drops a popup closed without an action, and actions of the wrong kind. For a single shift
      // 'rejectJob' passes and 'recurringRejectJob' doesn't; for a group it is the other way
      // round. An action such as 'confirmShift' passes for both.
      if (!action || (group ? SINGLE_ONLY.includes(action) : action.startsWith('recurring'))) return;
      this.act()({ action, notification });
    });
  }
}
