/*
 * Shows the worker's five tabs with their badges and leads to the tapped one. Four tabs are plain
 * navigations, while notifications open a drawer whose way of closing decides what follows. The
 * badges are computed from the store, so the bar changes with it and needs no calls to refresh.
 * After the drawer, the bar syncs the shifts and has the notifications marked as viewed, unless
 * the session has changed meanwhile.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { injectLate } from '@app/core/async/inject-late';
import { type DrawerResult, NOTIFICATION_DRAWER } from '@app/ui/popups/notification-drawer';
import { setNotificationCountAction } from '@app/core/store/auth-actions';
import { selectNotificationCount, selectShiftInProgress, selectToken } from '@app/core/store/auth-selectors';
import { selectFutureUpcomingShiftsCount } from '@app/core/store/talent-dashboard-store';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import type { ModalClose } from '@app/ui/popups/modal-options';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { LEFT } from '@app/ui/popups/overlays';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';

interface Tab {
  readonly name: string;
  readonly label: string;
  /**
   * An empty icon makes the template show the app's logo in its place.
   */
  readonly icon: string;
  readonly badge?: string;
}

/** The worker's tab bar; pages place it below their `ion-content`. */
@Component({
  selector: 'app-bottom-bar',
  template: `
    <nav aria-label="Tabs">
      @for (tab of tabs(); track tab.name) {
        <button
          type="button"
          [attr.aria-label]="tab.badge ? tab.label + ', ' + tab.badge : tab.label"
          [attr.aria-current]="tab.name === activeTab() ? 'page' : null"
          (click)="setRootTab(tab.name)"
        >
          @if (tab.icon) {
            <i [class]="tab.icon" aria-hidden="true"></i>
          } @else {
            <img [src]="appIcon()" alt="" [class.smaller]="appIcon().includes('hospitality')" />
          }
          @if (tab.badge) {
            <span class="count-badge">
              @if (tab.name === 'notifications') {
                <i class="fa fa-bell" aria-hidden="true"></i>
              }
              {{ tab.badge }}
            </span>
          }
        </button>
      }
    </nav>
  `,
  styleUrl: './bottom-bar-component.scss',
})
export class BottomBarComponent {
  /** The tab to highlight in place of the one that the address names. */
  readonly manualActiveTab = input<string>();

  private readonly popups = inject(PopupService);
  private readonly router = inject(Router);
  private readonly runOnce = inject(RunOnce);
  private readonly branding = inject(RostlyRebrandingService);
  private readonly storage = inject(LocalStorageService);
  /**
   * The dynamic import leaves loading the service until it is asked for. What is injected is a
   * function that returns a promise, hence the doubled `await` where it is used.
   */
  private readonly talentDashboardService = injectLate(() =>
    import('@app/shifts/calls/talent-dashboard-service').then((m) => m.TalentDashboardService),
  );
  private readonly talentSyncService = injectLate(() =>
    import('@app/shifts/booked/talent-sync-service').then((m) => m.TalentSyncService),
  );

  private readonly store = inject(Store);
  private readonly token = this.store.selectSignal(selectToken);
  private readonly unread = this.store.selectSignal(selectNotificationCount);
  private readonly shiftInProgress = this.store.selectSignal(selectShiftInProgress);
  private readonly futureShifts = this.store.selectSignal(selectFutureUpcomingShiftsCount);

  /**
   * Stands in until `readIcon` has found a stored logo, and stays if there is none.
   */
  private readonly storedIcon = signal('assets/images/rostly-hospitality-icon-orange.png');
  /** After a login the logos come later than the first page. */
  protected readonly appIcon = computed(() => this.branding.orangeIcon() ?? this.storedIcon());
  /**
   * A name does three jobs: it tracks the button, marks the active tab and, except for
   * notifications, forms the last part of the address. With 9 future shifts the badge reads "9",
   * with 10 it reads "10+".
   */
  protected readonly tabs = computed((): Tab[] => [
    { name: 'home', label: 'Home', icon: 'fa fa-home' },
    {
      name: 'upcoming-shifts',
      label: 'Upcoming shifts',
      icon: 'fas fa-tasks',
      badge: badgeText(this.futureShifts(), 10, '10+'),
    },
    { name: 'notifications', label: 'Notifications', icon: '', badge: badgeText(this.unread(), 9, '9+') },
    {
      name: 'active-shifts',
      label: 'Active shifts',
      icon: 'fa fa-clock',
      badge: this.shiftInProgress() ? '1' : undefined,
    },
    { name: 'wallet', label: 'Wallet', icon: 'fas fa-wallet' },
  ]);

  /** The page stays alive behind the one that a tab opens: its bar keeps showing its own tab. */
  private readonly ownTab = this.router.url.split('/').at(-1);
  /**
   * An empty `manualActiveTab` also falls back to the page's own tab. For a bar created at
   * `/talent-dashboard/wallet` that is `wallet`, and it stays so while the router moves on.
   */
  protected readonly activeTab = computed(() => this.manualActiveTab() || this.ownTab);

  constructor() {
    void this.readIcon();
  }

  /**
   * Any name but `notifications` is put into the address unchecked, so a new tab needs a route of
   * the same name.
   */
  async setRootTab(tab: string): Promise<void> {
    if (tab !== 'notifications') {
      await this.router.navigateByUrl(`talent-dashboard/${tab}`);
      return;
    }
    // Kept for comparison after the drawer has closed, which can take as long as the user likes.
    const session = this.token();
    const closed = await this.runOnce.run('notification drawer', () => this.openDrawer());
    // Stops when the run gave no result, or when the token has changed: the sync and the viewed
    // marks would then be made for another session.
    if (!closed || this.token() !== session) return;
    // Going back has chosen the page itself.
    if (closed.role === LEFT) await Promise.all([this.sync(), this.updateNotificationViewStatus()]);
    else await this.hideList(closed.data);
  }

  /** A drawer that somebody else put away leads nowhere. */
  async hideList(result?: DrawerResult): Promise<void> {
    // `{ isOpen: false, redirectPath }` goes on to that path, and no result at all goes to the
    // home tab. A result without `isOpen: false` ends here, before the sync.
    if (result && result.isOpen !== false) return;
    // Not awaited, so the navigation below starts at once; `sync` logs its own errors.
    void this.sync();
    // The page that a notification's button leads to doesn't wait for the server.
    if (result) void this.updateNotificationViewStatus();
    await this.router.navigateByUrl(result?.redirectPath ?? '/talent-dashboard/home');
  }

  /**
   * Zeroes the count after the server has accepted the marks. If loading the service or the call
   * fails, the error is logged and the badge keeps its number.
   */
  async updateNotificationViewStatus(): Promise<void> {
    try {
      await (await this.talentDashboardService()).updateViewStatusForAll();
      // A page that opened meanwhile has counted them as unread.
      this.store.dispatch(setNotificationCountAction({ notificationCount: 0 }));
    } catch (error) {
      logError(error);
    }
  }

  /**
   * Catches a failed import as well as a failed sync, so `Promise.all` in `setRootTab` isn't
   * rejected by it.
   */
  private sync(): Promise<void> {
    return this.talentSyncService()
      .then((service) => service.sync())
      .catch(logError);
  }

  /**
   * The list's code is loaded when the drawer is opened. The result tells how it was closed: its
   * `role` and `data` decide in `setRootTab` what comes next.
   */
  private async openDrawer(): Promise<ModalClose<DrawerResult>> {
    const { NotificationListComponent } = await import('../notification-list-component');
    return this.popups.open<DrawerResult>({
      label: 'Notifications',
      id: NOTIFICATION_DRAWER,
      component: NotificationListComponent,
      cssClass: 'notificationListModal',
    });
  }

  /**
   * Runs unawaited from the constructor, so the bar is drawn before the stored logo is known. A
   * logo from `branding` still takes precedence over it in `appIcon`.
   */
  private async readIcon(): Promise<void> {
    const icon = await this.storage.getRostlyIcon('orange');
    if (icon) this.storedIcon.set(icon);
  }
}

/** Nothing for 0 or before it is known, the number below `limit`, then the short text. */
function badgeText(count: number | null, limit: number, more: string): string | undefined {
  // Covers both `null` and 0. With a limit of 9, a count of 8 gives "8" and a count of 9 gives
  // "9+".
  if (!count) return undefined;
  return count < limit ? String(count) : more;
}
