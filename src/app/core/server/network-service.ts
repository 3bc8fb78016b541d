import { Service, inject, injectAsync } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { DeviceNetwork } from '../device/device-network';
import { LocalStorageService } from '../storage/local-storage-service';
import { logError } from '../errors/log-error';

@Service()
export class NetworkService {
  private readonly device = inject(DeviceNetwork);
  private readonly storage = inject(LocalStorageService);
  private readonly talentSync = injectAsync(() =>
    import('@app/shifts/booked/talent-sync-service').then((m) => m.TalentSyncService),
  );

  /** "online" until the device says otherwise, also when it starts without a network. */
  readonly appNetworkStatus = new BehaviorSubject<'online' | 'offline'>('online');

  watchForNetwork(): void {
    this.device.watch((isOnline) => {
      this.appNetworkStatus.next(isOnline ? 'online' : 'offline');
      if (isOnline) this.syncShifts().catch(logError);
    });
  }

  /** Hours clocked without a network are sent as soon as there is one again. */
  private async syncShifts(): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    if (user?._id && user.type === 'staffer') await (await this.talentSync()).sync(true);
  }
}
