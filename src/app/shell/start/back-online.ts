import { Service, inject } from '@angular/core';
import { defer, retry, timer } from 'rxjs';
import { injectLate } from '@app/core/async/inject-late';
import { logError } from '@app/core/errors/log-error';
import { NetworkService } from '@app/core/server/network-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';

/** Hours clocked without a network are sent as soon as there is one again. */
@Service()
export class BackOnline {
  private readonly network = inject(NetworkService);
  private readonly storage = inject(LocalStorageService);
  private readonly talentSync = injectLate(() =>
    import('@app/shifts/booked/talent-sync-service').then((m) => m.TalentSyncService),
  );

  watch(): void {
    this.network.watchForNetwork(() => {
      // A phone says that it is online a moment before its connection carries anything.
      defer(() => this.syncShifts())
        .pipe(retry({ count: 3, delay: (_, attempt) => timer(attempt * 5000) }))
        .subscribe({ error: logError });
    });
  }

  async syncShifts(): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    if (user?._id && user.type === 'staffer') await (await this.talentSync()).sync(true);
  }
}
