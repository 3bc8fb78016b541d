import { Service } from '@angular/core';
import { settings } from '../environment';
import { addScript } from './outside-script';

/** What the script of the web-push service puts on the window. */
interface WebPushHandle {
  /** Runs the call as soon as the service is ready. */
  push(call: () => void): unknown;
  isPushNotificationsSupported(): boolean;
  init(options: object): void;
  isPushNotificationsEnabled(): Promise<boolean>;
  getUserId(): Promise<string | null>;
  on(event: 'subscriptionChange', listener: (isSubscribed: boolean) => void): void;
}

const page = window as unknown as { OneSignal?: WebPushHandle | (() => void)[] };

/** Push messages in a browser. The service draws its own subscribe button, shows the messages and handles their taps. */
@Service()
export class BrowserPush {
  isAvailable(): boolean {
    return Boolean(settings.webPushAppId) && !location.href.includes('localhost');
  }

  /** Fails when the script can't be fetched. */
  async start(): Promise<void> {
    await addScript(settings.webPushScript);
    whenReady((service) => {
      if (!service.isPushNotificationsSupported()) return console.log('not push notification supported');
      service.init({
        appId: settings.webPushAppId,
        autoResubscribe: true,
        subdomainName: settings.webPushSubdomain,
        persistNotification: true,
        welcomeNotification: { disable: true },
        notifyButton: { enable: true, position: 'bottom-left', size: 'medium' },
      });
    });
  }

  /** What the server reaches this browser by; null while it isn't subscribed. */
  async subscriberId(): Promise<string | null> {
    const service = await new Promise<WebPushHandle>(whenReady);
    return (await service.isPushNotificationsEnabled()) ? service.getUserId() : null;
  }

  /** Calls back whenever the browser subscribes or unsubscribes, for the rest of the run. */
  watch(onChange: (isSubscribed: boolean) => void): void {
    whenReady((service) => service.on('subscriptionChange', onChange));
  }
}

/** Until the service is there, calls wait in a list in its place, where it looks for them. */
function whenReady(call: (service: WebPushHandle) => void): void {
  (page.OneSignal ??= []).push(() => call(page.OneSignal as WebPushHandle));
}
