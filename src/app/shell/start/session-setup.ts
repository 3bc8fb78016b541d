/*
 * Each entry point takes a user record and hands independent steps to `start`, which returns at
 * once, so the caller can't wait for their end. After a login the shifts, a business's logo and
 * the home page go first; push, codes and the rest follow once the page has been opened. After an
 * account creation everything starts together. Which page opens depends on the type of the user,
 * the progress of the sign-up and a stored team code.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { injectLate } from '@app/core/async/inject-late';
import { injectWhenIdle } from '@app/core/async/when-idle';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { logError } from '@app/core/errors/log-error';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { SignOut } from '@app/session/sign-out';
import { routeOfStep } from '@app/records/onboarding/navigation-step';
import { type UserRecord, UserType } from '@app/records/users/user-record';
import { fetchHomeOf } from '../routes/home-route';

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
  private readonly whenIdle = injectWhenIdle(5000);

  afterLogin(user: UserRecord): void {
    // First: the steps below would store things after the sign-out has cleared the device.
    if (!Object.values(UserType).includes(user.type)) return this.start(() => this.signOut.turnAway(user));
    const isBusiness = user.type === UserType.EMPLOYER;
    const setLogo = () => this.branding.setLogoBasedOnExpertise(user);
    // The four start side by side: the code of the home page is already on its way while
    // `openHome` may still be reading the storage.
    this.start(
      () => fetchHomeOf(user),
      () => this.shifts.restore(user._id),
      () => isBusiness && setLogo(),
      async () => {
        // On a weak line the first page has the line to itself; a worker's logo needs the catalogue of skills.
        await this.openHome(user).finally(this.whenIdle);
        // A second `start` gives each of these its own catch, so a push service that can't be
        // loaded doesn't keep a worker from their logo.
        this.start(
          async () => (await this.appInfo()).checkForAppInfo(),
          async () => (await this.push()).initPushNotification(user),
          async () => (await this.onboarding()).checkForVouchersAndCode(user),
          () => isBusiness || setLogo(),
          async () => isBusiness || (await this.analytics()).setUserProperty('user_type', 'Work'),
        );
      },
    );
  }

  /**
   * Without a `successRoute` the last step does nothing and the page on show stays.
   */
  afterAccountCreation(user: UserRecord, successRoute?: string): void {
    this.start(
      async () => (await this.push()).initPushNotification(user),
      async () => (await this.onboarding()).checkForVouchersAndCode(user),
      async () => (await this.appInfo()).checkForAppInfo(),
      async () => successRoute && this.nav.navigateRoot(successRoute),
    );
  }

  /**
   * Unlike `openHome`, this looks at neither a password token nor a team code. `currentNavStep`
   * may hold the address of the home page itself, which counts as done.
   */
  openDashboard({ type, isSignupProcessComplete, currentNavStep }: UserRecord): Promise<unknown> {
    if (type === UserType.EMPLOYER) return this.nav.navigateRoot('/company-dashboard/home');
    const isDone = isSignupProcessComplete || currentNavStep === WORKER_HOME;
    return this.nav.navigateRoot(isDone ? WORKER_HOME : routeOfStep(currentNavStep));
  }

  private async openHome(user: UserRecord): Promise<unknown> {
    // As an array, the token is a path segment of its own, so a slash within it, as in `r/1`,
    // doesn't split the address.
    if (user.type === UserType.EMPLOYER) {
      return this.nav.navigateRoot(
        user.resetPasswordToken ? ['/shared/set-password', user.resetPasswordToken] : '/company-dashboard/home',
      );
    }
    // An empty step counts as none: with `''` the worker goes on to the lines below, even if the
    // sign-up isn't complete.
    if (!user.isSignupProcessComplete && user.currentNavStep) {
      return this.nav.navigateRoot(routeOfStep(user.currentNavStep));
    }
    // Until the profile is approved the code isn't even read, so it stays stored for a later
    // login.
    const teamCode = user.profile_approved && (await this.storage.getSingleKey(StorageKeys.TEAM_CODE));
    if (!teamCode) return this.nav.navigateRoot(WORKER_HOME);
    // Removed before the page opens, so that the invitation leads there once; from here on the
    // address carries the code.
    await this.storage.removeSingleKey(StorageKeys.TEAM_CODE);
    return this.nav.navigateRoot('/talent-dashboard/add-as-team', { queryParams: { teamCode } });
  }

  /**
   * Called within `then`, a step that throws at once ends in the same catch as one that rejects
   * later, and the loop still reaches the next.
   */
  private start(...steps: (() => unknown)[]): void {
    for (const step of steps) Promise.resolve().then(step).catch(logError);
  }
}
