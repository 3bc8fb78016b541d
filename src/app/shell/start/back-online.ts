import { Service, inject, injectAsync } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { NetworkService } from '@app/core/server/network-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';

/** Hours clocked without a network are sent as soon as there is one again. */
@Service()
export class BackOnline {
  private readonly network = inject(NetworkService);
  private readonly storage = inject(LocalStorageService);
  private readonly talentSync = injectAsync(() =>
    import('@app/shifts/booked/talent-sync-service').then((m) => m.TalentSyncService),
  );

  watch(): void {
    this.network.watchForNetwork(() => void this.syncShifts().catch(logError));
  }

  private async syncShifts(): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    if (user?._id && user.type === 'staffer') await (await this.talentSync()).sync(true);
  }
}
