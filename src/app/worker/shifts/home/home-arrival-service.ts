/*
 * Carries out what follows a worker's arrival at the home: it loads the settings and stores the
 * first of them, refreshes counters, opens modals and dispatches the step reached. The methods
 * hold no state of their own beyond the user read from the store, so the caller sets the order;
 * the home page fetches the settings first, hands them to the notices and records the step last.
 * Methods that open modals take the visit's abort signal.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { ContractUpdateNoticeService } from '@app/session/contract-update-notice/contract-update-notice-service';
import { NotificationService } from '@app/notifications/notification-service';
import { LATEST_STAFFER_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { onBoardingStafferUpdateNavigationStepAction } from '@app/onboarding/worker/onboarding-staffer-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import type { AppSettings } from '@app/records/app-settings';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { ServiceFeeNoticeService } from '../../earnings/service-fee-notice/service-fee-notice-service';

/** What is due once a worker has reached the home: the app's settings, notices, and the record that they got here. */
@Service()
export class HomeArrivalService {
  private readonly server = inject(TalentDashboardService);
  private readonly storage = inject(LocalStorageService);
  private readonly popups = inject(PopupService);
  private readonly feeNotice = inject(ServiceFeeNoticeService);
  private readonly contractNotice = inject(ContractUpdateNoticeService);
  private readonly notifications = inject(NotificationService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(selectUser);

  /**
   * Asks with the contract version this app knows, while refreshSettings asks without one. Both
   * answers pass through keep, so the stored copy follows the latest.
   */
  async fetchSettings(): Promise<AppSettings[]> {
    return this.keep(
      await this.server.getSettingsWithMaxSupportedStafferContractVersion(LATEST_STAFFER_CONTRACT_VERSION),
    );
  }

  async refreshSettings(): Promise<AppSettings[]> {
    return this.keep(await this.server.getSettings());
  }

  recordStep(): void {
    if (!this.user()) return;
    const currentNavStep = NavigationStep.STAFFER_HOME;
    this.store.dispatch(onBoardingStafferUpdateNavigationStepAction({ currentNavStep }));
  }

  /** Unread notifications and upcoming shifts: header, tab bar and home show them from the store. */
  refreshCounts(): void {
    void this.notifications.getNotificationCount();
    // Nothing here is awaited, so callers go on at once, and a failed sync is logged without
    // stopping them.
    this.talentSync.sync().catch(logError);
  }

  async checkfForUnverifiedHours({ _id }: UserRecord, visit: AbortSignal): Promise<void> {
    const trackers = await this.server.checkForUnverifiedHours(_id);
    // The worker may leave while the server answers: with two trackers but an aborted visit, no
    // modal opens.
    if (!trackers.length || visit.aborted) return;
    await this.popups.showModal({
      heading: 'Please verify your hours',
      message: 'You have unverified hours. Please tap on the button below to verify.',
      btn: 'Verify',
      navigateRoute: '/talent-dashboard/unverified-hours',
      imgURL: 'assets/images/alarm.png',
      visit,
    });
  }

  /** About new terms only where the settings are given. Returns once the worker has closed the one about the fee. */
  async showNotices(settings: AppSettings | undefined, visit: AbortSignal): Promise<void> {
    const user = this.user();
    if (!user?.profile_approved) return;
    const serverVersion = settings?.currentPolicyAndContractVersions?.stafferContract;
    // Not awaited, so an open contract notice doesn't hold back the one about the fee.
    if (settings) this.checkForStafferContract(visit, user.contractVersion, serverVersion, settings.contractCutoffDate);
    if (user.type === 'staffer' && !user.isPlatformServiceFeeAcknowledged) {
      await this.feeNotice.showPlatformServiceFeeUpdateNotice({ ...user }, visit);
    }
  }

  /** Tells a worker who signed neither the agreement that this app shows nor the one the server holds for current. */
  private checkForStafferContract(
    visit: AbortSignal,
    signed?: number,
    serverVersion?: number,
    cutOffDate?: string,
  ): void {
    // If this app shows version 5 and the server holds 4, a worker who signed 4 or 5 hears nothing
    // and one who signed 3 gets the notice.
    if (signed === LATEST_STAFFER_CONTRACT_VERSION || signed === serverVersion) return;
    this.contractNotice
      .show({ cutOffDate, noticeType: 'staffer', isShiftsBlocked: false, allowClose: true }, visit)
      .catch(logError);
  }

  private keep(settings: AppSettings[]): AppSettings[] {
    // An empty answer leaves the stored settings as they were. Of a longer one only the first
    // element is stored, the same one the home page hands to showNotices.
    if (settings.length) this.storage.storeUserSetting(settings[0]);
    return settings;
  }
}
