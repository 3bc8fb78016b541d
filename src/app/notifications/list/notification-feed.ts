/*
 * Loads the signed-in user's notifications and offers them as signals, grouped by day, with the
 * operations a page or drawer needs on them. Data goes from fetch into the load, and from there
 * into the entries; actions change it through the screen object, by a reload or by mapping the
 * loaded list. The class injects in its fields and constructor, so it has to be created in an
 * injection context.
 */
import { computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { logError } from '@app/core/errors/log-error';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { setNotificationCountAction } from '@app/core/store/auth-actions';
import { nowInSeconds } from '@app/core/time/present';
import { thisMinute } from '@app/core/time/this-minute';
import { OwnClock } from '@app/session/own-clock';
import type { AppSettings } from '@app/records/app-settings';
import type { Notification } from '@app/records/notification';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { whileShown } from '@app/ui/page/while-shown';
import type { NotificationScreen } from '../actions/notification-screen';
import { groupedByDay } from './notification-days';

interface FeedOptions extends Pick<NotificationScreen, 'isDrawer' | 'leaveFor'> {
  /** The one notification to show in place of all. */
  notificationId: () => string | undefined;
}

/** The signed-in user's notifications. Made while the page or drawer that shows them is constructed. */
export class NotificationFeed {
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(TalentDashboardService);
  private readonly store = inject(Store);
  /**
   * Stays undefined until storage has answered, so readers of the settings must cope with their
   * absence.
   */
  private readonly storedSettings = signal<AppSettings | undefined>(undefined);
  /** An action's reload brings the whole list, also where one notification was asked for. */
  private wantsAll = false;

  private readonly me = inject(SignedInUser);
  private readonly zone = inject(OwnClock).zone;
  readonly reader = this.me.user;
  readonly settings = this.storedSettings.asReadonly();
  readonly load = new Load(() => this.fetch(), { per: () => this.options.notificationId() });
  readonly entries = computed(() => groupedByDay(this.load.value() ?? [], thisMinute(), this.zone()));
  /**
   * Asking for one notification rules out clearing, even after a reload has brought the whole
   * list, because the id is still set.
   */
  readonly canClear = computed(() => this.entries().length > 0 && !this.options.notificationId());
  readonly screen: NotificationScreen;

  constructor(private readonly options: FeedOptions) {
    this.screen = {
      isDrawer: options.isDrawer,
      leaveFor: options.leaveFor,
      reload: () => this.getLatestNotifications(),
      change: (change) => this.load.update((list) => list.map(change)),
    };
    const storage = inject(LocalStorageService);
    whileShown(async () => this.storedSettings.set((await storage.getSetiings()) ?? undefined));
  }

  cardClicked({ _id }: Notification): void {
    // Not awaited: a failure is logged and the click goes on. The loaded list isn't touched here.
    this.server.updateNotificationReadStatus(_id).catch(logError);
  }

  async clear(): Promise<void> {
    const user = this.reader();
    if (!user) return;
    await this.actions.run(`clear-notifications:${user._id}`, {
      ask: {
        heading: 'Dismiss Notifications',
        message: 'Are you sure you want to clear previous notifications?',
        yes: 'Yes',
        no: 'No',
      },
      // The time is taken when this is sent, not when the question opens, while the user is the
      // one found at the click.
      send: () => this.server.dismissOldNotifications(user._id, nowInSeconds()),
      reload: this.screen.reload,
    });
  }

  private getLatestNotifications(): Promise<void> {
    // The flag is up only while reload runs synchronously, so fetch must read it before its first
    // await. Lowering it at once lets a later ordinary load fetch the single notification again.
    this.wantsAll = true;
    const loaded = this.load.reload();
    this.wantsAll = false;
    return loaded;
  }

  private async fetch(): Promise<Notification[]> {
    const id = this.options.notificationId();
    const user = this.reader();
    // Returns before the count is reset and views are marked, so looking at one notification
    // leaves the others counted as new.
    if (id && !this.wantsAll) return [await this.server.getSingleNotifications(id)];
    // The count drops to 0 before the server answers and stays there if the request below fails.
    this.store.dispatch(setNotificationCountAction({ notificationCount: 0 }));
    if (!user) return [];
    // The drawer's are marked when it closes.
    if (!this.options.isDrawer) this.server.updateViewStatusForAll().catch(logError);
    return (await this.server.getNotifications(user._id)).notifications ?? [];
  }
}
