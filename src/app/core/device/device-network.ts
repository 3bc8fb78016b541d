import { logError } from '../errors/log-error';
import { deviceAdapter } from './device-adapter';

export interface DeviceNetwork {
  /** Calls back whenever the device goes offline or online, for the rest of the run; at once where it is offline. */
  watch(onChange: (isOnline: boolean) => void): void;
}

const native: DeviceNetwork = {
  watch(onChange) {
    let last: boolean | undefined;
    const report = ({ connected }: { connected: boolean }): void => {
      // Also told of: a change from one network to another.
      if (connected === last) return;
      last = connected;
      onChange(connected);
    };
    import('@capacitor/network')
      .then(async ({ Network }) => {
        await Network.addListener('networkStatusChange', report);
        const status = await Network.getStatus();
        if (!status.connected) report(status);
      })
      .catch(logError);
  },
};

const browser: DeviceNetwork = {
  watch(onChange) {
    if (!navigator.onLine) onChange(false);
    window.addEventListener('offline', () => onChange(false));
    window.addEventListener('online', () => onChange(true));
  },
};

export const DeviceNetwork = deviceAdapter('DeviceNetwork', native, browser);
