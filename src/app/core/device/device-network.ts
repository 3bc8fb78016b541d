import { logError } from '../errors/log-error';
import { deviceAdapter } from './device-adapter';

export interface DeviceNetwork {
  /** Calls back whenever the device goes offline or online, for the rest of the run. */
  watch(onChange: (isOnline: boolean) => void): void;
}

const native: DeviceNetwork = {
  watch(onChange) {
    let last: boolean | undefined;
    import('@capacitor/network')
      .then(({ Network }) =>
        // Also tells of a change from one network to another.
        Network.addListener('networkStatusChange', ({ connected }) => {
          if (connected === last) return;
          last = connected;
          onChange(connected);
        }),
      )
      .catch(logError);
  },
};

const browser: DeviceNetwork = {
  watch(onChange) {
    window.addEventListener('offline', () => onChange(false));
    window.addEventListener('online', () => onChange(true));
  },
};

export const DeviceNetwork = deviceAdapter('DeviceNetwork', native, browser);
