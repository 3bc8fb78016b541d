import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { setShiftInProgressAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '../calls/job-service';
import type { Shift } from '@app/records/shifts/shift';
import { StoredShifts } from './stored-shifts';
import { setFutureShiftsCountAction, setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import { checkForShiftsInProgress, filterUserUpcomingJobs } from '../rules/worker-shifts';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { pending } from '@app/core/pending';
import { SerialQueue } from '@app/core/async/serial-queue';
import { nowInSeconds } from '@app/core/time/time';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import { UtilService } from '../util-service';
import { mergeServerShifts } from './merged-shifts';

/** Keeps the worker's upcoming shifts on the device in step with the server. */
@Service()
export class TalentSyncService {
  private readonly jobs = inject(JobService);
  private readonly stored = inject(StoredShifts);
  private readonly storage = inject(LocalStorageService);
  private readonly util = inject(UtilService);
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(selectUser);
  /** Two passes side by side would send the same hours twice. */
  private readonly passes = new SerialQueue();

  /** Rejects when the server's list can't be fetched; the stored shifts are then as they were. */
  sync(skipCalendar = false): Promise<void> {
    return this.passes.run(() => this.runPass(skipCalendar));
  }

  private async runPass(skipCalendar: boolean): Promise<void> {
    const user = this.user();
    if (!user || !this.util.isConnected()) {
      await this.publish((shifts) => shifts);
      return;
    }
    const { kept, futureCount } = await this.getShiftsFromRemote(user);
    if (!this.isSignedIn(user)) return;
    this.setFutureShiftsCount(kept.length + futureCount);
    const shifts = await this.startSyncing(kept, user);
    await this.checkShiftsInProgress(shifts, user);
    if (!skipCalendar) pending("write the worker's shifts to the device's calendar, and take dropped ones out of it");
  }

  private async getShiftsFromRemote({ _id, address }: UserRecord): Promise<{ kept: Shift[]; futureCount: number }> {
    const { jobs, futureCount } = await this.jobs.findUpcomingShifts(_id, address?.province ?? 'Ontario', true);
    return { kept: filterUserUpcomingJobs(jobs, _id, nowInSeconds()), futureCount: futureCount || 0 };
  }

  private setFutureShiftsCount(futureUpcomingShiftsCount: number): void {
    this.store.dispatch(setFutureShiftsCountAction({ futureUpcomingShiftsCount }));
  }

  private async startSyncing(kept: readonly Shift[], { _id }: UserRecord): Promise<Shift[]> {
    const shifts = await this.publish((stored) => mergeServerShifts(stored, kept, _id));
    if (shifts.some((shift) => hasUnsentWork(shift, _id))) pending('send worked hours and confirmations to the server');
    return shifts;
  }

  private publish(update: (stored: Shift[]) => Shift[]): Promise<Shift[]> {
    return this.stored.change((stored) => {
      const upcomingShifts = update(stored);
      // Within the change: the store's own copy for the device must not overtake the next change.
      this.store.dispatch(setTalentDashboardStoreAction({ upcomingShifts }));
      return upcomingShifts;
    });
  }

  private async checkShiftsInProgress(shifts: readonly Shift[], worker: UserRecord): Promise<void> {
    const user = await this.util.getUserFromServerOrLocal();
    if (!this.isSignedIn(worker)) return;
    const shiftInProgress = user !== null && checkForShiftsInProgress(user._id, shifts);
    this.storage.setShiftInProgress(shiftInProgress);
    if (user) this.store.dispatch(setShiftInProgressAction({ shiftInProgress }));
  }

  /** An answer that comes after the sign-out must not reach the next user. */
  private isSignedIn({ _id }: UserRecord): boolean {
    return this.user()?._id === _id;
  }
}
