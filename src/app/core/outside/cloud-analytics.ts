/*
 * Defines the event counter twice, once over a native plugin and once for browsers, where each
 * call resolves without doing anything, and hands both to `deviceAdapter` under one name. Native
 * calls share `send`, which looks for an app id before it asks for the plugin.
 */
import { deviceAdapter } from '../device/device-adapter';
import { withPlugin } from '../device/native-plugin';
import { environment } from '../environment';

interface AnalyticsEvent {
  readonly category: string;
  readonly action: string;
  readonly label: string;
  readonly user_industry: string | undefined;
}

/** The outside service that counts events. */
export interface CloudAnalytics {
  setUserId(id: string): Promise<void>;
  setUserProperty(name: string, value: string): Promise<void>;
  logEvent(name: string, event: AnalyticsEvent): Promise<void>;
}

interface AnalyticsPlugin {
  setUserId(options: { userId: string }): Promise<void>;
  setUserProperty(options: { key: string; value: string }): Promise<void>;
  logEvent(options: { name: string; params: AnalyticsEvent }): Promise<void>;
}

/** Without a project to count for, nothing is sent. */
function send(call: (plugin: AnalyticsPlugin) => Promise<void>): Promise<void> {
  // Resolves instead of rejecting when there is no app id, so a caller's catch stays quiet.
  return environment.firebase.appId ? withPlugin('FirebaseAnalytics', call) : Promise.resolve();
}

const native: CloudAnalytics = {
  setUserId: (userId) => send((plugin) => plugin.setUserId({ userId })),
  setUserProperty: (key, value) => send((plugin) => plugin.setUserProperty({ key, value })),
  logEvent: (name, params) => send((plugin) => plugin.logEvent({ name, params })),
};

const browser: CloudAnalytics = {
  setUserId: () => Promise.resolve(),
  setUserProperty: () => Promise.resolve(),
  logEvent: () => Promise.resolve(),
};

/**
 * Has the same name as the interface above, so one import serves both as the type and as what
 * `inject` takes.
 */
export const CloudAnalytics = deviceAdapter('CloudAnalytics', native, browser);
