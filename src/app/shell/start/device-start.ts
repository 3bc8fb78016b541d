/*
 * Starts the app's background work once the device is ready and repeats part of it on each return
 * to the foreground. Most services are loaded late, by a function that imports them when first
 * called, which keeps them out of the first load. Work for a signed-in user waits for an idle
 * moment, while branding and version checks also run when nobody is signed in. The steps are
 * started without waiting for one another, and most log their own failure.
 */
import { Service, inject } from '@angular/core';
import { injectLate } from '@app/core/async/inject-late';
import type { UserRecord } from '@app/records/users/user-record';
import { injectWhenIdle } from '@app/core/async/when-idle';
import { deviceReady, isNativeShell, onResume, whileInView } from '@app/core/device/platform';
import { StatusBar } from '@app/core/device/status-bar';
import { settings } from '@app/core/environment';
import { LanguageService } from '@app/core/text/language-service';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { BackOnline } from './back-online';
import { Touches } from './touches';

/** What runs once the device is ready, and each time the app returns to the foreground. */
@Service()
export class DeviceStart {
  private readonly me = inject(SignedInUser);
  private readonly user = this.me.user;
  private readonly language = inject(LanguageService);
  private readonly backOnline = inject(BackOnline);
  private readonly branding = inject(RostlyRebrandingService);
  private readonly statusBar = inject(StatusBar);
  private readonly appInfo = injectLate(() => import('./app-info-service').then((m) => m.AppInfoService));
  private readonly updates = injectLate(() => import('./app-updates-service').then((m) => m.AppUpdatesService));
  private readonly webUpdates = injectLate(() => import('./web-updates-service').then((m) => m.WebUpdatesService));
  private readonly push = injectLate(() =>
    import('@app/notifications/push-notification-service').then((m) => m.PushNotificationService),
  );
  private readonly onboarding = injectLate(() =>
    import('@app/onboarding/worker/on-boarding-util-service').then((m) => m.OnBoardingUtilService),
  );
  private readonly notifications = injectLate(() =>
    import('@app/notifications/notification-service').then((m) => m.NotificationService),
  );
  private readonly touches = inject(Touches);
  private readonly whenIdle = injectWhenIdle(5000);

  begin(): void {
    // Comes first, so that what the later steps write to the console is dropped too.
    if (settings.webAppHost && location.href.includes(settings.webAppHost)) silenceConsole();
    onResume(() => this.resume());
    whileInView(() => void this.countNotifications().catch(logError));
    void deviceReady().then(() => this.ready());
  }

  private ready(): void {
    void this.statusBar.useBrandColour();
    // Watching begins only here, after deviceReady.
    this.backOnline.watch();
    void this.language.setInitialAppLanguage();
    // Read once for both uses below. Signed out, the logo is still set, but nothing is started for
    // a user.
    const user = this.user();
    void this.branding.setLogoBasedOnExpertise(user ?? undefined);
    if (user) this.startFor(user);
    this.checkVersions();
    this.watchWebVersions().catch(logError);
  }

  private async countNotifications(): Promise<void> {
    // The user is checked before the service is loaded, so a signed-out visitor doesn't fetch the
    // notification code.
    if (this.user()) await (await this.notifications()).getNotificationCount();
  }

  /** None of these holds up another, nor the first page. */
  private startFor(user: UserRecord): void {
    // One idle moment is shared by the three steps, each of which then loads its own service.
    const idle = this.whenIdle();
    const steps = [
      idle.then(this.push).then((service) => service.initPushNotification(user)),
      idle.then(this.appInfo).then((service) => service.checkForAppInfo()),
      idle.then(this.onboarding).then((service) => service.checkForVouchersAndCode(user)),
    ];
    // Each step gets its own catch, so one failure is logged without hiding another; Promise.all
    // would report only the first.
    for (const step of steps) step.catch(logError);
  }

  private resume(): void {
    // Stands before the user check, because an outdated app matters to signed-out people too.
    this.checkVersions();
    const user = this.user();
    if (!user?._id) return;
    // Reloading the user and sending hours run side by side; the logo is set from the user known
    // before the reload.
    this.me.reload().catch(logError);
    this.backOnline.syncShifts().catch(logError);
    void this.branding.setLogoBasedOnExpertise(user);
  }

  /** Waits for good where no service worker is registered. */
  private async watchWebVersions(): Promise<void> {
    if (!('serviceWorker' in navigator)) return;
    // Listening starts before the waits below, which may last long.
    this.touches.listen();
    await navigator.serviceWorker.ready;
    await this.whenIdle();
    (await this.webUpdates()).watch();
  }

  /** The installed app's own updates; a browser needn't even load these. */
  private checkVersions(): void {
    // Must come before the two loaders, since calling them is what triggers the imports.
    if (!isNativeShell()) return;
    void this.updates().then((service) => service.check());
    void this.appInfo().then((service) => service.ensureUserHasMinimumRequiredVersion());
  }
}

/**
 * Overwrites these methods on the page's one console object, so errors logged anywhere through
 * console.error vanish as well, until the page is reloaded.
 */
function silenceConsole(): void {
  const nothing = () => undefined;
  Object.assign(console, { log: nothing, info: nothing, warn: nothing, error: nothing });
}
