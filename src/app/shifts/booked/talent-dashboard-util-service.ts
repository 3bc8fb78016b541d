import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUserId } from '@app/core/store/auth-selectors';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import { assignmentOf, putShift, storedShiftKey } from '../rules/worker-shifts';
import { toldByNow } from './press-times';
import { StoredShifts } from './stored-shifts';
import { type EntryChange, withOwnEntry } from './tracker-changes';

/**
 * Single changes to the worker's stored shifts. Each is made to the shift as it is stored at that moment, never to a
 * caller's copy, and rejects when it can't be stored.
 */
@Service()
export class TalentDashboardUtilService {
  private readonly stored = inject(StoredShifts);
  private readonly store = inject(Store);
  private readonly userId = this.store.selectSignal(selectUserId);

  /** The stored shifts as the screens see them. */
  readonly shown = this.store.selectSignal(selectUpcomingShifts);

  read(): Promise<Shift[]> {
    return this.stored.read();
  }

  /**
   * Changes the worker's entry alone, and gives it as it is then stored. A shift that the device doesn't hold is left out,
   * unless its `record` is given.
   */
  async saveShiftInLocalStorage(
    shiftId: string,
    worker: string,
    change: EntryChange,
    record?: Shift,
  ): Promise<ShiftAssignment | undefined> {
    const changed = await this.stored.change((shifts) => {
      const shift = shifts.find(({ _id }) => _id === shiftId) ?? record;
      if (!shift) return shifts;
      // Times by the device's own clock and by the server's would not stand in their order.
      return putShift(shifts, withOwnEntry(toldByNow(shift, worker), worker, change));
    });
    return assignmentOf(changed.find(({ _id }) => _id === shiftId)?.staffersAndShifts, worker);
  }

  /** Notes in the worker's entries what the server has accepted. No list that is already on its way undoes it. */
  acknowledge(worker: string, isConcerned: (shift: Shift) => boolean, change: EntryChange): Promise<void> {
    return this.acknowledgeShifts(worker, isConcerned, (shift) => withOwnEntry(shift, worker, change));
  }

  /** The same for the rest of a shift. */
  async acknowledgeShifts(
    worker: string,
    isConcerned: (shift: Shift) => boolean,
    change: (shift: Shift) => Shift,
  ): Promise<void> {
    const counted: EntryChange = (entry) => ({ ...entry, acknowledged: (entry.acknowledged ?? 0) + 1 });
    await this.stored.change((shifts) =>
      shifts.map((shift) => (isConcerned(shift) ? withOwnEntry(change(shift), worker, counted) : shift)),
    );
  }

  /** Takes a declined shift, or its whole group, off the device and gives what went; worked ones stay until sent. */
  async updateDeclinedShiftStateInStorage(declined: Shift): Promise<Shift[]> {
    const key = storedShiftKey(declined);
    const worker = this.userId() ?? '';
    let removed: Shift[] = [];
    await this.stored.change((shifts) => {
      removed = shifts.filter((shift) => storedShiftKey(shift) === key && !hasUnsentWork(shift, worker));
      return shifts.filter((shift) => !removed.includes(shift));
    });
    return removed;
  }
}
