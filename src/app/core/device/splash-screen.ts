import { logError } from '../errors/log-error';
import { deviceAdapter } from './device-adapter';

export interface SplashScreen {
  /** Does nothing when it is gone already. */
  hide(): Promise<void>;
}

const native: SplashScreen = {
  async hide() {
    try {
      const { SplashScreen: screen } = await import('@capacitor/splash-screen');
      await screen.hide();
    } catch (error) {
      logError(error);
    }
  },
};

const browser: SplashScreen = { hide: () => Promise.resolve() };

export const SplashScreen = deviceAdapter('SplashScreen', native, browser);
