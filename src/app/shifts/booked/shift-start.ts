import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { uncheckedReading } from '@app/core/time/present';
import type { Seconds } from '@app/core/time/time';
import type { PressPlace, Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { assignmentOf } from '../rules/worker-shifts';
import { UtilService } from '../util-service';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { NoPosition, TalentLocationTrackingService } from './talent-location-tracking-service';
import { TalentSyncService } from './talent-sync-service';
import { begun } from './press-times';
import { startRefused } from './tracker-changes';
import { RefusedChange, UnsentWorkSender } from './unsent-work-sender';

/** "unsent": the server couldn't be reached, and the start waits on the device for a later pass. */
export type StartOutcome = 'started' | 'unsent' | 'refused and told';

/** Clocks a worker in: on the device first, so that the time outlasts a closed app, then at the server. */
@Service()
export class ShiftStart {
  private readonly location = inject(TalentLocationTrackingService);
  private readonly sender = inject(UnsentWorkSender);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly util = inject(UtilService);

  /** Rejects, and leaves no start behind, without a network or a position and when the server refuses. */
  async startShift(shift: Shift, worker: UserRecord, start: Seconds): Promise<StartOutcome> {
    if (!this.util.isConnected()) throw new Error('Clocking in needs a connection');
    if (!assignmentOf(shift.staffersAndShifts, worker._id)) throw new Error('Could not find staffer in job');

    const isSent = await this.sender.inTurn(shift._id, async () => {
      await this.startShiftOffline(shift, worker, start);
      return this.startShiftOnline(shift, worker, start);
    });
    if (isSent) {
      this.talentSync.syncSoon();
      return 'started';
    }
    await this.talentSync.sync().catch(logError);
    const stored = this.shifts.shown().find(({ _id }) => _id === shift._id);
    const tracker = assignmentOf(stored?.staffersAndShifts, worker._id)?.tracker;
    if (!tracker) return 'refused and told';
    return tracker._id ? 'started' : 'unsent';
  }

  private async startShiftOffline(shift: Shift, worker: UserRecord, start: Seconds, place?: PressPlace): Promise<void> {
    await this.shifts.saveShiftInLocalStorage(shift._id, worker._id, begun(shift, start, place), shift);
  }

  /** False when it is open what the server did. */
  private async startShiftOnline(shift: Shift, worker: UserRecord, start: Seconds): Promise<boolean> {
    const { _id } = shift;
    try {
      await this.startShiftOffline(shift, worker, start, await this.location.getTrackerLocation());
      // The server's time first: by the device's own clock alone the worker may have come hours ago.
      if (uncheckedReading() !== undefined) await this.talentSync.fetch(worker);
      await this.sender.sendWorkBeforeTheEnd(_id, worker);
      return true;
    } catch (error) {
      if (error instanceof NoPosition) await this.shifts.saveShiftInLocalStorage(_id, worker._id, startRefused);
      // The shift may have been moved or given away since it was fetched.
      if (error instanceof RefusedChange) this.talentSync.syncSoon();
      if (error instanceof NoPosition || error instanceof RefusedChange) throw error;
      logError(error);
      return false;
    }
  }
}
