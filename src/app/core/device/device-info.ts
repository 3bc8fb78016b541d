import type { AppInfo } from '@app/records/users/user-record';
import { deviceAdapter } from './device-adapter';
import { isAndroid, isIos, isIPad } from './platform';

export interface DeviceInfo {
  /** What phone and app this is; null in a browser. `deviceName` is the operating system's name. */
  read(): Promise<AppInfo | null>;
}

const native: DeviceInfo = {
  async read() {
    const [{ App }, { Device }] = await Promise.all([import('@capacitor/app'), import('@capacitor/device')]);
    const [app, device, id] = await Promise.all([App.getInfo(), Device.getInfo(), Device.getId()]);
    return {
      appVersion: app.version,
      appBuild: app.build,
      appName: app.name,
      appPackage: app.id,
      isIOS: isIos(),
      isAndroid: isAndroid(),
      isIPad: isIPad(),
      ionicDeployInfo: '',
      deviceName: device.operatingSystem,
      deviceVersion: device.osVersion,
      deviceManufacturer: device.manufacturer,
      deviceUUID: id.identifier,
    };
  },
};

const browser: DeviceInfo = { read: () => Promise.resolve(null) };

export const DeviceInfo = deviceAdapter('DeviceInfo', native, browser);
