import { Service, inject } from '@angular/core';
import { LocalStorageService } from '../shell/local-storage-service';
import { SerialQueue } from '../shell/serial-queue';
import type { Shift } from './shift';

/**
 * The worker's upcoming shifts on the device, with clock-ins and breaks that the server may not have yet. Whoever
 * changes them does it here: one change at a time, so that none undoes another.
 */
@Service()
export class StoredShifts {
  private readonly storage = inject(LocalStorageService);
  private readonly queue = new SerialQueue();

  /** Replaces the stored list by what `update` makes of it; resolves with the new list once it is written. */
  change(update: (shifts: Shift[]) => Shift[] | Promise<Shift[]>): Promise<Shift[]> {
    return this.queue.run(async () => {
      this.storage.setTalentUpcomingShifts(await update(await this.storage.getTalentUpcomingShifts()));
      // Reads wait for the writes before them.
      return this.storage.getTalentUpcomingShifts();
    });
  }
}
