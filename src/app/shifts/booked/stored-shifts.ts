import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { SharedTurns } from '@app/core/async/shared-turns';
import { logError } from '@app/core/errors/log-error';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { setShiftInProgressAction } from '@app/core/store/auth-actions';
import { selectUserId } from '@app/core/store/auth-selectors';
import { setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import type { Shift } from '@app/records/shifts/shift';
import { checkForShiftsInProgress } from '@app/records/shifts/unsent-work';

/** Other tabs show a clock that was started, paused or stopped in this one. */
const otherTabs = new BroadcastChannel('storedShifts');

/**
 * The worker's upcoming shifts on the device, with clock-ins and breaks that the server may not have yet. This is
 * their only writer: one change at a time, so that none undoes another, and each is stored before it is shown.
 */
@Service()
export class StoredShifts {
  private readonly storage = inject(LocalStorageService);
  private readonly store = inject(Store);
  private readonly userId = this.store.selectSignal(selectUserId);
  private readonly turns = new SharedTurns('storedShifts');

  constructor() {
    otherTabs.onmessage = ({ data }: MessageEvent<string | null>) => {
      if (data && data === this.userId()) this.show(data).catch(logError);
    };
  }

  /** The list once the changes before have been stored; rejects when it can't be read. */
  read(): Promise<Shift[]> {
    return this.turns.run(() => this.storage.getTalentUpcomingShifts());
  }

  /** Replaces the stored list by what `update` makes of it; rejects, and leaves the list, when that can't be stored. */
  change(update: (shifts: Shift[]) => Shift[] | Promise<Shift[]>): Promise<Shift[]> {
    const userId = this.userId();
    return this.turns.run(async () => {
      const changed = await update(await this.storage.getTalentUpcomingShifts());
      await this.storage.setTalentUpcomingShifts(changed);
      if (userId && userId === this.userId()) this.publish(changed, userId);
      otherTabs.postMessage(userId);
      return changed;
    });
  }

  /**
   * Publishes what the device holds, with the hours that an earlier sign-out set aside for the user. At a start that is
   * done before the user is known to the store.
   */
  restore(userId: string): Promise<void> {
    return this.turns.run(async () => {
      await this.storage.takeBackUnsentWork(userId);
      this.publish(await this.storage.getTalentUpcomingShifts(), userId);
    });
  }

  /** Clears the device once the changes before have been stored. */
  signOut(): Promise<void> {
    return this.turns.run(() => this.storage.logout());
  }

  /** Nothing for a user who has left meanwhile. */
  private show(userId: string): Promise<void> {
    return this.turns.run(async () => {
      const shifts = await this.storage.getTalentUpcomingShifts();
      if (userId === this.userId()) this.publish(shifts, userId);
    });
  }

  private publish(upcomingShifts: Shift[], userId: string): void {
    const shiftInProgress = checkForShiftsInProgress(userId, upcomingShifts);
    this.storage.setShiftInProgress(shiftInProgress);
    this.store.dispatch(setTalentDashboardStoreAction({ upcomingShifts }));
    this.store.dispatch(setShiftInProgressAction({ shiftInProgress }));
  }
}
