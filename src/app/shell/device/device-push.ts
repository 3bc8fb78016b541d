import { environment } from '../environment';
import { deviceAdapter } from './device-adapter';

export interface PushHandlers {
  /** The token that reaches this device. */
  onToken: (token: string) => unknown;
  /** Somebody tapped a push; with the data that the server attached to it. */
  onOpened: (data: Readonly<Record<string, unknown>>) => unknown;
}

export interface DevicePush {
  /** Asks for permission and registers the device; the handlers replace those given before. */
  register(handlers: PushHandlers): Promise<void>;
}

const native: DevicePush = {
  async register({ onToken, onOpened }) {
    // Without its sender the plugin ends the whole app on Android.
    if (!environment.firebase.messagingSenderId) return;
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.removeAllListeners();
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
      onOpened((notification.data ?? {}) as Record<string, unknown>),
    );
    await PushNotifications.addListener('registration', ({ value }) => onToken(value));
    await PushNotifications.addListener('registrationError', ({ error }) =>
      console.error('failed to register: ', error),
    );
    if ((await PushNotifications.requestPermissions()).receive === 'granted') await PushNotifications.register();
  },
};

/** There `BrowserPush` does the work. */
const browser: DevicePush = { register: () => Promise.resolve() };

export const DevicePush = deviceAdapter('DevicePush', native, browser);
