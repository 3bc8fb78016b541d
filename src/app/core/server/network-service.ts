/*
 * Turns the device's network reports into a status that late subscribers get at once, and into a
 * call for whoever has to catch up.
 */
import { Service, inject } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { DeviceNetwork } from '../device/device-network';

@Service()
export class NetworkService {
  private readonly device = inject(DeviceNetwork);

  /** "online" until the device says otherwise. */
  readonly appNetworkStatus = new BehaviorSubject<'online' | 'offline'>('online');

  watchForNetwork(onBackOnline: () => void): void {
    this.device.watch((isOnline) => {
      // Set first, so that the callback already finds the new status.
      this.appNetworkStatus.next(isOnline ? 'online' : 'offline');
      if (isOnline) onBackOnline();
    });
  }
}
