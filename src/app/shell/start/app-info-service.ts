import { Service, inject } from '@angular/core';
import { AppStore } from '@app/core/device/app-store';
import { DeviceInfo } from '@app/core/device/device-info';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import { PopupService } from '@app/ui/popups/popup-service';

interface MinimumVersionReply {
  /** By platform name in lower case. */
  version: Readonly<Record<string, string | undefined>>;
}

/** Tells the server what phone and app a user has, and a user whose app is too old to update it. */
@Service()
export class AppInfoService {
  private readonly device = inject(DeviceInfo);
  private readonly store = inject(AppStore);
  private readonly http = inject(HttpPromiseService);
  private readonly popups = inject(PopupService);
  private readonly me = inject(SignedInUser);
  private checking: Promise<void> | undefined;

  async checkForAppInfo(): Promise<void> {
    try {
      const info = await this.device.read();
      if (info) await this.me.save(info);
    } catch (error) {
      logError(error);
    }
  }

  /** One check at a time, its popup included: returning to the app doesn't pile them up. */
  ensureUserHasMinimumRequiredVersion(): Promise<void> {
    return (this.checking ??= this.checkVersion()
      // Without a network there is nothing to say; the next return to the app asks again.
      .catch((error: unknown) => console.debug('version check: ', error))
      .finally(() => (this.checking = undefined)));
  }

  compareVersions(a: string, b: string): 1 | 0 | -1 {
    return compareVersions(a, b);
  }

  getMiniumumRequiredVersion(): Promise<MinimumVersionReply> {
    return this.http.httpGetRequest('/api/appInfo');
  }

  showAppUpdatePopup(): Promise<void> {
    return this.popups.showModal(
      {
        heading: 'A new version of the app is available',
        message: 'Please click the button below to update your app.',
        btn: 'DOWNLOAD',
        imgURL: 'assets/images/download-dpi.png',
        navigateRoute: null,
      },
      () => this.store.openPage(),
    );
  }

  private async checkVersion(): Promise<void> {
    const info = await this.device.read();
    if (!info) return;
    const { version } = await this.getMiniumumRequiredVersion();
    const minimum = version[info.deviceName.toLowerCase()] ?? '0';
    if (compareVersions(info.appVersion, minimum) === -1) await this.showAppUpdatePopup();
  }
}

/** Compares dotted versions part by part as numbers; what is missing or no number counts as 0. */
export function compareVersions(a: string, b: string): 1 | 0 | -1 {
  const [left, right] = [a, b].map((version) => version.split('.').map((part) => Number(part) || 0));
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference) return difference > 0 ? 1 : -1;
  }
  return 0;
}
