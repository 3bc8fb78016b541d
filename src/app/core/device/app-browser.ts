import { openSafeLink, safeLink } from '../text/safe-link';
import { deviceAdapter } from './device-adapter';

/** Shows an outside page over the app, with its address. Links that should leave the app go through `openSafeLink`. */
export interface AppBrowser {
  /** False when the address may not be opened. */
  open(address: string): Promise<boolean>;
}

const native: AppBrowser = {
  async open(address) {
    const url = safeLink(address);
    if (!url) return false;
    if (!/^https?:/u.test(url)) return openSafeLink(url);
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url });
    return true;
  },
};

const browser: AppBrowser = { open: (address) => Promise.resolve(openSafeLink(address)) };

export const AppBrowser = deviceAdapter('AppBrowser', native, browser);
