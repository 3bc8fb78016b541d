import { environment } from '../environment';
import { deviceAdapter } from './device-adapter';
import { withPlugin } from './native-plugin';

/** What the server attaches to a push. */
interface PushTapPayload {
  readonly notificationId?: unknown;
}

/** What the maker can choose the receivers of a push by. */
interface PushTags {
  readonly userInfo: readonly [type: string, city: string];
}

export interface PushHandlers {
  /** The token that reaches this device. */
  onToken: (token: string) => unknown;
  /** Somebody tapped a push. */
  onOpened: (payload: PushTapPayload) => unknown;
}

export interface DevicePush {
  /** Asks for permission and registers the device; the handlers replace those given before. */
  register(handlers: PushHandlers): Promise<void>;
  setTags(tags: PushTags): Promise<void>;
}

interface AudiencePlugin {
  setUserProperty(options: { key: string; value: string }): Promise<void>;
}

const native: DevicePush = {
  async register({ onToken, onOpened }) {
    // Without its sender the plugin ends the whole app on Android.
    if (!environment.firebase.messagingSenderId) return;
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.removeAllListeners();
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
      onOpened((notification.data ?? {}) as PushTapPayload),
    );
    await PushNotifications.addListener('registration', ({ value }) => onToken(value));
    await PushNotifications.addListener('registrationError', ({ error }) =>
      console.error('failed to register: ', error),
    );
    if ((await PushNotifications.requestPermissions()).receive === 'granted') await PushNotifications.register();
  },
  // The cloud project finds the audience of a push by the user properties of its analytics.
  setTags: ({ userInfo }) =>
    withPlugin<AudiencePlugin, void>('FirebaseAnalytics', (plugin) =>
      plugin.setUserProperty({ key: 'userInfo', value: userInfo.join() }),
    ),
};

/** There `BrowserPush` does the work. */
const browser: DevicePush = { register: () => Promise.resolve(), setTags: () => Promise.resolve() };

export const DevicePush = deviceAdapter('DevicePush', native, browser);
