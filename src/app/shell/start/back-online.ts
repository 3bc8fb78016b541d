import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { EMPTY, defer, exhaustMap, filter, fromEvent, interval, merge, retry, timer } from 'rxjs';
import { injectLate } from '@app/core/async/inject-late';
import { logError } from '@app/core/errors/log-error';
import { NetworkService } from '@app/core/server/network-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { selectUserId } from '@app/core/store/auth-selectors';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import type { Millis } from '@app/core/time/time';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';

const A_MINUTE: Millis = 60_000;

/**
 * Hours that wait on the device are sent as soon as the server can be reached. Nothing begins in a page that is out of
 * sight: Safari may freeze it in the middle, and coming back sends them.
 */
@Service()
export class BackOnline {
  private readonly network = inject(NetworkService);
  private readonly storage = inject(LocalStorageService);
  private readonly userId = inject(Store).selectSignal(selectUserId);
  private readonly shifts = inject(Store).selectSignal(selectUpcomingShifts);
  private readonly talentSync = injectLate(() =>
    import('@app/shifts/booked/talent-sync-service').then((m) => m.TalentSyncService),
  );

  watch(): void {
    this.network.watchForNetwork(() => {
      // A phone says that it is online a moment before its connection carries anything.
      defer(() => (document.hidden ? EMPTY : this.syncShifts()))
        .pipe(retry({ count: 3, delay: (_, attempt) => timer(attempt * 5000) }))
        .subscribe({ error: logError });
    });
    // A line may be dead, and come back, without a word from the device.
    merge(interval(A_MINUTE), fromEvent(document, 'visibilitychange'))
      .pipe(
        filter(() => !document.hidden && this.isAwaited()),
        exhaustMap(() => this.syncShifts().catch(logError)),
      )
      .subscribe();
  }

  private isAwaited(): boolean {
    const worker = this.userId();
    return Boolean(worker) && this.shifts().some((shift) => hasUnsentWork(shift, worker ?? ''));
  }

  async syncShifts(): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    if (user?._id && user.type === 'staffer') await (await this.talentSync()).sync(true);
  }
}
