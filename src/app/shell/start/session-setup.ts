import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { injectLate } from '@app/core/async/inject-late';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { SignOut } from '@app/session/sign-out';
import { type UserRecord, UserType } from '@app/records/users/user-record';

const WORKER_HOME = '/talent-dashboard/home';

/**
 * What happens once a user is known after login or account creation. The services behind it load now, not with the
 * login page; a step that fails is reported and holds up no other.
 */
@Service()
export class SessionSetup {
  private readonly storage = inject(LocalStorageService);
  private readonly branding = inject(RostlyRebrandingService);
  private readonly shifts = inject(StoredShifts);
  private readonly nav = inject(NavController);
  private readonly signOut = inject(SignOut);
  private readonly appInfo = injectLate(() => import('./app-info-service').then((m) => m.AppInfoService));
  private readonly push = injectLate(() =>
    import('@app/notifications/push-notification-service').then((m) => m.PushNotificationService),
  );
  private readonly onboarding = injectLate(() =>
    import('@app/onboarding/worker/on-boarding-util-service').then((m) => m.OnBoardingUtilService),
  );
  private readonly analytics = injectLate(() =>
    import('@app/core/outside/analytics-service').then((m) => m.AnalyticsService),
  );

  afterLogin(user: UserRecord): void {
    // First: the steps below would store things after the sign-out has cleared the device.
    if (!Object.values(UserType).includes(user.type)) return this.start(() => this.signOut.turnAway(user));
    this.start(
      () => this.shifts.restore(user._id),
      async () => (await this.appInfo()).checkForAppInfo(user),
      async () => (await this.push()).initPushNotification(user),
      () => this.branding.setLogoBasedOnExpertise(user),
      () => this.useZoneOf(user),
      () => this.openHome(user),
    );
  }

  afterAccountCreation(user: UserRecord, successRoute?: string): void {
    this.start(
      () => this.useZoneOf(user),
      async () => (await this.push()).initPushNotification(user),
      async () => (await this.onboarding()).checkForVouchersAndCode(user),
      async () => (await this.appInfo()).checkForAppInfo(user),
      async () => successRoute && this.nav.navigateRoot(successRoute),
    );
  }

  /** Shifts are posted and shown in the zone of the user's province: another default address may lie in another one. */
  followProvince(user: UserRecord): void {
    this.start(() => this.useZoneOf(user));
  }

  openDashboard(user: UserRecord): Promise<unknown> {
    if (user.type === UserType.EMPLOYER) return this.nav.navigateRoot('/company-dashboard/home');
    return user.isSignupProcessComplete || user.currentNavStep === WORKER_HOME
      ? this.nav.navigateRoot(WORKER_HOME)
      : this.resume(user);
  }

  private async useZoneOf({ address }: UserRecord): Promise<void> {
    const { useZoneOf } = await import('@app/core/places/region-zone');
    useZoneOf(address?.province, this.storage);
  }

  /** The page where an unfinished worker stopped. */
  private async resume(user: UserRecord): Promise<unknown> {
    return (await this.onboarding()).resolveUrl(user);
  }

  private async openHome(user: UserRecord): Promise<unknown> {
    if (user.type === UserType.EMPLOYER) {
      return this.nav.navigateRoot(
        user.resetPasswordToken ? ['/shared/set-password', user.resetPasswordToken] : '/company-dashboard/home',
      );
    }
    this.start(async () => (await this.analytics()).setUserProperty('user_type', 'Work'));
    return !user.isSignupProcessComplete && user.currentNavStep
      ? this.resume(user)
      : this.nav.navigateRoot(WORKER_HOME);
  }

  private start(...steps: (() => unknown)[]): void {
    for (const step of steps) Promise.resolve().then(step).catch(logError);
  }
}
