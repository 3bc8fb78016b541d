import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { type Subscription, firstValueFrom } from 'rxjs';
import type { EndedSession } from '../session/auth-actions';
import type { UserRecord } from '../session/user-record';
import { UserService } from '../session/user-service';
import { BrowserPush } from '../shell/device/browser-push';
import { DevicePush } from '../shell/device/device-push';
import { isNativeShell } from '../shell/device/platform';
import { HttpPromiseService } from '../shell/http-promise-service';
import { LocalStorageService } from '../shell/local-storage-service';
import { StorageKeys } from '../shell/storage-keys';

/** Lets the server reach the signed-in user on this device, and opens what a tapped push is about. */
@Service()
export class PushNotificationService {
  private readonly device = inject(DevicePush);
  private readonly browser = inject(BrowserPush);
  private readonly storage = inject(LocalStorageService);
  private readonly http = inject(HttpPromiseService);
  private readonly client = inject(HttpClient);
  private readonly users = inject(UserService);
  private readonly router = inject(Router);
  private watch: Subscription | undefined;

  initPushNotification(user?: UserRecord | null): void {
    if (!user) return;
    if (!this.isMobileDevice()) {
      if (this.browser.isAvailable()) this.checkIfSubscribed(user);
      return;
    }
    this.device
      .register({
        onToken: (token) => this.registerToken(token),
        onOpened: ({ notificationId }) =>
          typeof notificationId === 'string' && notificationId && this.navigateToSingleNotificationView(notificationId),
      })
      .catch((error: unknown) => console.error('failed to register: ', error));
  }

  isMobileDevice(): boolean {
    return isNativeShell();
  }

  async navigateToSingleNotificationView(notificationId: string): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    const area = user && { staffer: '/talent-dashboard', employer: '/company-dashboard' }[user.type];
    if (area) await this.router.navigate([area, 'notifications'], { queryParams: { id: notificationId } });
  }

  /** Follows this browser's subscription for the user who signed in last. */
  checkIfSubscribed(user: UserRecord): void {
    this.watch?.unsubscribe();
    this.watch = this.browser.subscriber().subscribe((desktopTokenId) => {
      this.users.updateUserPromise(user._id, { desktopTokenId }).catch(report);
    });
  }

  /** Has the server that the session belonged to forget this device; the app itself has forgotten the session by now. */
  async removePushNotificationToken(session?: EndedSession): Promise<void> {
    if (!session) return;
    const { apiUrl, token, deviceToken } = session;
    const headers = { Authorization: `Bearer ${token}` };
    const removal = this.client.post(
      `${apiUrl}/api/users/rtoken`,
      { token: deviceToken },
      { headers, responseType: 'text' },
    );
    await firstValueFrom(removal).catch(report);
  }

  private async registerToken(token: string): Promise<void> {
    this.storage.setSingleKey(StorageKeys.DEVICE_TOKEN, token);
    await this.http.httpPostRequest('/api/users/token', { token }, 'text').catch(report);
  }
}

function report(error: unknown): void {
  console.error('err updating token to server', error);
}
