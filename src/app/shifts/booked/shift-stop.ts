import { Service, inject, signal } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { isUnanswered } from '@app/core/server/unanswered';
import type { Seconds } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';
import { isClockedIn } from '@app/records/shifts/unsent-work';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { assignmentOf } from '../rules/worker-shifts';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { TalentLocationTrackingService } from './talent-location-tracking-service';
import { TalentSyncService } from './talent-sync-service';
import { type EntryChange, stopped, withOwnEntry } from './tracker-changes';
import { UnsentWorkSender } from './unsent-work-sender';

/** What is left out here is left out of the request. */
export interface Stop {
  end: Seconds;
  start?: Seconds;
  hasAddedFromStaffer?: boolean;
  forceSkipGeoCheck?: boolean;
}

/** The key of every action that ends this shift. */
export function clockOutKey(shiftId: string): string {
  return `clock-out:${shiftId}`;
}

/** Ends a running shift. Nothing of the end is stored before the server has accepted it. */
@Service()
export class ShiftStop {
  private readonly location = inject(TalentLocationTrackingService);
  private readonly sender = inject(UnsentWorkSender);
  private readonly server = inject(TalentDashboardService);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly user = inject(SignedInUser).user;

  /** The shift that was ended last, which the server's list no longer holds. Whoever has shown it clears it. */
  readonly lastEnded = signal<Shift | undefined>(undefined);

  /** Ends that were sent and not answered, by shift and worker. */
  private readonly unanswered = new Map<string, Stop>();

  /** Rejects when the shift still runs as far as anybody knows; with a `RefusedChange` when its breaks were refused. */
  async stop(shiftId: string, stop: Stop): Promise<void> {
    const worker = this.user();
    if (!worker) throw new Error('Nobody is signed in');
    const key = `${shiftId}:${worker._id}`;
    const isIt = ({ _id }: Shift) => _id === shiftId;
    const running = this.shifts.shown().find((shift) => isIt(shift) && isClockedIn(shift, worker._id));
    let sent = this.unanswered.get(key);

    const send = async (): Promise<void> => {
      await this.sender.sendWorkBeforeTheEnd(shiftId, worker);
      const place = await this.location.getTrackerLocation();
      sent = stop;
      const { end, start, hasAddedFromStaffer, forceSkipGeoCheck } = stop;
      await this.server.stopTimer(shiftId, end, worker._id, place, start, hasAddedFromStaffer, forceSkipGeoCheck);
      // The shift has ended whether or not the device can note it.
      await this.shifts.acknowledge(worker._id, isIt, finish(stop)).catch(logError);
    };
    const hasEnded = (found: Shift | undefined): boolean => {
      const entry = assignmentOf(found?.staffersAndShifts, worker._id);
      return Boolean(sent && running) && (!entry || Boolean(entry.tracker?.end));
    };
    try {
      // An end that did arrive must not be moved by another one.
      if (sent) await this.talentSync.sync();
      if (!sent || !hasEnded((await this.shifts.read()).find(isIt))) {
        await this.talentSync.sendOrFindOut(shiftId, () => this.sender.inTurn(shiftId, send), hasEnded);
      }
      this.unanswered.delete(key);
      this.lastEnded.set(running && withOwnEntry(running, worker._id, finish(sent ?? stop)));
    } catch (error) {
      if (sent && isUnanswered(error)) this.unanswered.set(key, sent);
      throw error;
    } finally {
      // Also after a refusal, whose reason may be a change at the server.
      this.talentSync.syncSoon();
    }
  }
}

function finish({ start, end, hasAddedFromStaffer }: Stop): EntryChange {
  return (entry) => stopped(entry, { start, end, isTyped: hasAddedFromStaffer });
}
