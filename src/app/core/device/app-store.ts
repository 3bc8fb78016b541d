import { settings } from '../environment';
import { openSafeLink } from '../text/safe-link';
import { deviceAdapter } from './device-adapter';
import { withPlugin } from './native-plugin';
import { isAndroid } from './platform';

export interface AppStore {
  /** Opens the app's page in the store of this device. */
  openPage(): void;
  /** The store's own rating prompt, over the app; where there is none, nothing happens. */
  askForRating(): Promise<void>;
}

interface ReviewPlugin {
  requestReview(): Promise<void>;
}

function openPage(): void {
  const { playStoreId, appStoreId } = settings;
  if (isAndroid() && playStoreId) {
    openSafeLink(`https://play.google.com/store/apps/details?id=${encodeURIComponent(playStoreId)}`);
  } else if (!isAndroid() && appStoreId) {
    openSafeLink(`https://apps.apple.com/app/id${encodeURIComponent(appStoreId)}`);
  }
}

const native: AppStore = {
  openPage,
  askForRating: () =>
    withPlugin<ReviewPlugin, void>('InAppReview', (plugin) => plugin.requestReview()).catch((error: unknown) =>
      console.warn('rating prompt: ', error),
    ),
};

const browser: AppStore = { openPage, askForRating: () => Promise.resolve() };

export const AppStore = deviceAdapter('AppStore', native, browser);
