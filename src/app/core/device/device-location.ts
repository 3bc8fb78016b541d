import { deviceAdapter } from './device-adapter';
import { withPlugin } from './native-plugin';

export interface Position {
  latitude: number;
  longitude: number;
}

export interface DeviceLocation {
  /** One position, as exact as the device can tell; asks for permission where it must, fails without it. */
  getPosition(): Promise<Position>;
  /** Whether the device's location services are on and not refused to the app; fails in a browser. */
  isEnabled(): Promise<boolean>;
  /** Opens the page of the device's settings where they are switched on. */
  openSettings(): Promise<void>;
}

interface SettingsPlugin {
  open(options: { optionAndroid: string; optionIOS: string }): Promise<unknown>;
}

const exactly = { enableHighAccuracy: true, timeout: 20_000 };

const native: DeviceLocation = {
  async getPosition() {
    const { Geolocation } = await import('@capacitor/geolocation');
    const { coords } = await Geolocation.getCurrentPosition(exactly);
    return { latitude: coords.latitude, longitude: coords.longitude };
  },
  async isEnabled() {
    const { Geolocation } = await import('@capacitor/geolocation');
    try {
      return (await Geolocation.checkPermissions()).location !== 'denied';
    } catch {
      // That is how the plugin tells that the services are off.
      return false;
    }
  },
  openSettings: () =>
    withPlugin<SettingsPlugin, void>('NativeSettings', async (plugin) => {
      await plugin.open({ optionAndroid: 'location', optionIOS: 'app' });
    }).catch((error: unknown) => console.warn('location settings: ', error)),
};

const browser: DeviceLocation = {
  getPosition: () =>
    new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
        ({ message }) => reject(new Error(message)),
        exactly,
      ),
    ),
  isEnabled: () => Promise.reject(new Error('A browser does not tell')),
  openSettings: () => Promise.resolve(),
};

export const DeviceLocation = deviceAdapter('DeviceLocation', native, browser);
