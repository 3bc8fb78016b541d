/*
 * Registers a signed-in user's phone or browser for push messages and withdraws it again for a
 * session that has ended. A phone hands its token to the server through callbacks, whereas a
 * browser is started once and then asked for its subscriber id at each sign-in. Later changes of
 * the browser's subscription go to whoever is in the store at that moment. Failed requests are
 * logged and not passed on, so that neither sign-in nor sign-out breaks on them.
 */
import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import type { EndedSession } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { BrowserPush } from '@app/core/outside/browser-push';
import { DevicePush } from '@app/core/device/device-push';
import { isNativeShell } from '@app/core/device/platform';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import { KeptReply } from '@app/core/async/kept-reply';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { SignedInUser } from '@app/session/signed-in-user';

/** What both the registration and the removal of a device send. */
interface PushRegistration {
  token: string;
}

/** Lets the server reach the signed-in user on this device, and opens what a tapped push is about. */
@Service()
export class PushNotificationService {
  private readonly device = inject(DevicePush);
  private readonly browser = inject(BrowserPush);
  private readonly storage = inject(LocalStorageService);
  private readonly http = inject(HttpPromiseService);
  /**
   * Used for the removal alone, which needs the ended session's address and token in place of the
   * current ones.
   */
  private readonly client = inject(HttpClient);
  private readonly me = inject(SignedInUser);
  private readonly router = inject(Router);
  /** Whose browser this is: the user who signed in last, and nobody's after the sign-out. */
  private readonly signedIn = inject(Store).selectSignal(selectUser);
  /**
   * Starting and watching share one kept reply, so a second sign-in waits for the first start and
   * adds no second listener.
   */
  private readonly browserStart = new KeptReply(async () => {
    await this.browser.start();
    this.browser.watch((isSubscribed) => this.followSubscription(isSubscribed));
  });

  /**
   * Does nothing without a user, or in a browser that has no push. It returns before the
   * registration is done, and failures end up in the console.
   */
  initPushNotification(user?: UserRecord | null): void {
    if (!user) return;
    if (this.isMobileDevice()) this.registerDevice(user).catch(reportUnregistered);
    else if (this.browser.isAvailable()) {
      // `checkIfSubscribed` catches its own errors, so `reportUnregistered` hears of a failed
      // start here.
      this.browserStart.get().then(() => this.checkIfSubscribed(), reportUnregistered);
    }
  }

  isMobileDevice(): boolean {
    return isNativeShell();
  }

  async navigateToSingleNotificationView(notificationId: string): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    // The user comes from storage at the time of the tap. A missing user, or a type other than
    // these two, gives no area and so no navigation.
    const area = user && { staffer: '/talent-dashboard', employer: '/company-dashboard' }[user.type];
    if (area) await this.router.navigate([area, 'notifications'], { queryParams: { id: notificationId } });
  }

  /** Tells the server what it reaches the user's browser by, if that is subscribed. */
  async checkIfSubscribed(): Promise<void> {
    try {
      const desktopTokenId = await this.browser.subscriberId();
      // A browser without an id leaves the server's value as it is; `followSubscription` is what
      // empties it.
      if (desktopTokenId) await this.me.save({ desktopTokenId });
    } catch (error) {
      report(error);
    }
  }

  /** Has the server that the session belonged to forget this device; the app itself has forgotten the session by now. */
  async removePushNotificationToken(session?: EndedSession): Promise<void> {
    if (!session) return;
    const { apiUrl, token, deviceToken, userId } = session;
    // The header is set by hand because the store may already hold the token of a newer session.
    // `as const` keeps `'text'` a literal type, by which `HttpClient` chooses the overload that
    // returns a string.
    const options = { headers: { Authorization: `Bearer ${token}` }, responseType: 'text' } as const;
    // The device token comes first. The browser's id is emptied only if there is no such token,
    // the user is known and this is a browser with push.
    if (deviceToken) {
      const body: PushRegistration = { token: deviceToken };
      await firstValueFrom(this.client.post(`${apiUrl}/api/users/rtoken`, body, options)).catch(report);
    } else if (userId && !this.isMobileDevice() && this.browser.isAvailable()) {
      const address = apiUrl + path`/api/users/${userId}`;
      await firstValueFrom(this.client.put(address, { desktopTokenId: '' }, options)).catch(report);
    }
  }

  private followSubscription(isSubscribed: boolean): void {
    // Read at the time of the change and not captured at the start, because the listener outlives
    // the session that added it. After a sign-out there is no user and the change is ignored.
    const user = this.signedIn();
    if (!user) return;
    if (isSubscribed) void this.checkIfSubscribed();
    else this.me.save({ desktopTokenId: '' }).catch(report);
  }

  private registerDevice(user: UserRecord): Promise<void> {
    return this.device.register({
      onToken: (token) => this.registerToken(token, user),
      // The payload's id is checked before use: `{}` or an empty id opens nothing, `{
      // notificationId: 'n1' }` opens that notification.
      onOpened: ({ notificationId }) =>
        typeof notificationId === 'string' && notificationId && this.navigateToSingleNotificationView(notificationId),
    });
  }

  /**
   * The token is stored before the server hears of it and stays stored if the request fails. The
   * tags are not waited for: an employer without an address gets `['employer', '']`, and a refusal
   * is merely logged.
   */
  private async registerToken(token: string, { type, address }: UserRecord): Promise<void> {
    this.storage.setSingleKey(StorageKeys.DEVICE_TOKEN, token);
    this.device.setTags({ userInfo: [type, address?.city ?? ''] }).then(
      () => console.log('setTags success'),
      () => console.log('setTags failed'),
    );
    await this.http.httpPostRequest('/api/users/token', { token } satisfies PushRegistration, 'text').catch(report);
  }
}

/**
 * Returns nothing, so a promise that ends in `.catch(report)` resolves even after an error.
 */
function report(error: unknown): void {
  console.error('err updating token to server', error);
}

function reportUnregistered(error: unknown): void {
  console.error('failed to register: ', error);
}
