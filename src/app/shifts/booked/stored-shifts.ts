import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { SerialQueue } from '@app/core/async/serial-queue';
import type { Shift } from '@app/records/shifts/shift';
import { setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';

/**
 * The worker's upcoming shifts on the device, with clock-ins and breaks that the server may not have yet. Whoever
 * changes them does it here: one change at a time, so that none undoes another.
 */
@Service()
export class StoredShifts {
  private readonly storage = inject(LocalStorageService);
  private readonly store = inject(Store);
  private readonly queue = new SerialQueue();

  /** Replaces the stored list by what `update` makes of it; rejects, and leaves the list, when that can't be stored. */
  async change(update: (shifts: Shift[]) => Shift[] | Promise<Shift[]>): Promise<Shift[]> {
    let changed: Shift[] = [];
    await this.inTurn(async () => {
      changed = await this.storage.changeTalentUpcomingShifts(update);
    });
    return changed;
  }

  /** Publishes what the device holds, with the hours that an earlier sign-out set aside for the user. */
  restore(userId: string): Promise<void> {
    return this.inTurn(async () => {
      await this.storage.takeBackUnsentWork(userId);
      await this.storage.changeTalentUpcomingShifts((upcomingShifts) => {
        this.store.dispatch(setTalentDashboardStoreAction({ upcomingShifts }));
        return upcomingShifts;
      });
    });
  }

  /** Clears the device once the changes before have been stored. */
  signOut(): Promise<void> {
    return this.inTurn(() => this.storage.logout());
  }

  /** The tabs of a browser share the device's store; a web view without locks has no tabs. */
  private inTurn(step: () => Promise<void>): Promise<void> {
    return this.queue.run(() => ('locks' in navigator ? navigator.locks.request('storedShifts', step) : step()));
  }
}
