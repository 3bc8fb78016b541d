import { Service, inject } from '@angular/core';
import { SharedTurns } from '@app/core/async/shared-turns';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { ServerErrorCode } from '@app/core/server/api-error';
import { isRefusal } from '@app/core/server/unanswered';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { PopupService } from '@app/ui/popups/popup-service';
import { JobService } from '../calls/job-service';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { assignmentOf } from '../rules/worker-shifts';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { TalentLocationTrackingService } from './talent-location-tracking-service';
import {
  type EntryChange,
  breaksRefused,
  breaksAccepted,
  breaksToSend,
  endAccepted,
  endRefused,
  withoutUnsent,
  startAccepted,
  startRefused,
  stateWith,
} from './tracker-changes';

/** The server has said no to a change, which is no longer kept. The message is for the worker. */
export class RefusedChange extends Error {
  override readonly name = 'RefusedChange';
}

/** The codes among the server's refusals of worked time, in words. */
export const REFUSAL_TEXTS = new Map<string, string>([
  [ServerErrorCode.USER_NOT_ON_JOB_LOCATION, 'You cannot clock out outside your job location.'],
  [ServerErrorCode.INVALID_STOP_TIME, 'You cannot clock out before the shift starts.'],
  [ServerErrorCode.VACANCIES_FULL, 'Sorry, all vacancies for this shift are full.'],
]);

interface Change {
  /** Gives what the server's acceptance does to the stored entry. */
  send: () => Promise<EntryChange>;
  refused: EntryChange;
  /** Told when the server refuses without a sentence. */
  fallback: string;
}

/**
 * Sends the changes that wait in a stored shift: start, breaks, end. Each is read from the device just before it goes. One that
 * is accepted or refused is done with; every other failure keeps it, and those after it.
 */
@Service()
export class UnsentWorkSender {
  private readonly jobs = inject(JobService);
  private readonly location = inject(TalentLocationTrackingService);
  private readonly popups = inject(PopupService);
  private readonly server = inject(TalentDashboardService);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly user = inject(SignedInUser).user;
  private readonly turns = new Map<string, SharedTurns>();

  /** Screens, passes and tabs take turns on a shift, so none sends what another is sending. Await no pass in here. */
  inTurn<T>(shiftId: string, work: () => Promise<T>): Promise<T> {
    const turns = this.turns.get(shiftId) ?? new SharedTurns(`unsentWork:${shiftId}`);
    this.turns.set(shiftId, turns);
    return turns.run(work);
  }

  /** For a pass: never fails, and tells a refusal by itself. */
  async sendAll(shiftId: string, worker: UserRecord): Promise<void> {
    try {
      await this.inTurn(shiftId, async () => {
        await this.sendWorkBeforeTheEnd(shiftId, worker);
        await this.requestTypedHours(shiftId, worker);
        await this.checkIfShiftEndedLocallyThenUpdateServer(shiftId, worker);
      });
    } catch (error) {
      logError(error);
      if (error instanceof RefusedChange && this.user()?._id === worker._id) {
        this.popups.tell('Sorry', error.message, 'sorry1').catch(logError);
      }
    }
  }

  /** The start and the breaks. Call it in the shift's turn. */
  async sendWorkBeforeTheEnd(shiftId: string, worker: UserRecord): Promise<void> {
    await this.checkIfShiftStartedLocallyThenUpdateServer(shiftId, worker);
    await this.checkIfShiftStartedLocallyAndByAdminAlso(shiftId, worker);
    await this.updateBreaks(shiftId, worker);
  }

  /** Sends what `find` gives for the shift as it is stored now; nothing is due where it gives nothing. */
  private async sendIfDue(
    shiftId: string,
    worker: UserRecord,
    find: (shift: Shift, entry: ShiftAssignment) => Change | undefined,
  ): Promise<void> {
    const isIt = ({ _id }: Shift) => _id === shiftId;
    const shift = (await this.shifts.read()).find(isIt);
    if (this.user()?._id !== worker._id) throw new Error('The worker has been signed out');
    const entry = assignmentOf(shift?.staffersAndShifts, worker._id);
    const change = shift && entry && find(shift, entry);
    if (!change) return;
    try {
      await this.shifts.acknowledge(worker._id, isIt, await change.send());
    } catch (cause) {
      if (!isRefusal(cause)) throw cause;
      await this.shifts.saveShiftInLocalStorage(shiftId, worker._id, change.refused);
      const text = serverErrorText(cause, change.fallback);
      throw new RefusedChange(REFUSAL_TEXTS.get(text) ?? text, { cause });
    }
  }

  private checkIfShiftStartedLocallyThenUpdateServer(shiftId: string, worker: UserRecord): Promise<void> {
    return this.sendIfDue(shiftId, worker, ({ _id }, { unsent, tracker }) => {
      const { start, startPlace } = unsent ?? {};
      if (!start || tracker?._id) return undefined;
      return {
        send: async () => {
          const place = startPlace ?? (await this.location.getTrackerLocation());
          const reply = await this.server.startTimer(_id, start, worker, place);
          const started = reply.tracker ?? assignmentOf(reply.staffersAndShifts, worker._id)?.tracker;
          if (!started) throw new Error('The reply holds no tracker');
          return (entry) => startAccepted(entry, started);
        },
        refused: startRefused,
        fallback: 'Failed to start shift. Please try again in few seconds.',
      };
    });
  }

  /** Of two clock-ins, on the device and by the business, the earlier one counts. */
  private checkIfShiftStartedLocallyAndByAdminAlso(shiftId: string, worker: UserRecord): Promise<void> {
    return this.sendIfDue(shiftId, worker, (_, { unsent, tracker }) => {
      const start = unsent?.start;
      const trackerId = tracker?._id;
      if (!start || !trackerId) return undefined;
      return {
        send: async () => {
          await this.server.updateStartTime(start, trackerId);
          return (entry) => withoutUnsent(entry, 'start');
        },
        refused: (entry) => withoutUnsent(entry, 'start'),
        fallback: 'Your earlier start time was not accepted.',
      };
    });
  }

  /**
   * The whole list, and before an end in any case: a pause that the server carried out after its resume would run to the
   * end of the shift.
   */
  private updateBreaks(shiftId: string, worker: UserRecord): Promise<void> {
    return this.sendIfDue(shiftId, worker, (_, { unsent, tracker }) => {
      const sent = unsent?.breaks ?? [];
      const trackerId = tracker?._id;
      if (!tracker || !trackerId || !(sent.length || (unsent?.end && tracker.breaks.length))) return undefined;
      return {
        send: async () => {
          const breaks = breaksToSend(tracker, unsent?.end);
          await this.server.updateBreaks(breaks, trackerId, tracker.end ? tracker.state : stateWith(breaks));
          return (entry) => breaksAccepted(entry, sent);
        },
        refused: (entry) => breaksRefused(entry, sent),
        fallback: 'Your break was not accepted.',
      };
    });
  }

  private requestTypedHours(shiftId: string, worker: UserRecord): Promise<void> {
    return this.sendIfDue(shiftId, worker, (shift, entry) => {
      const { unsent, tracker, manualHoursLogged } = entry;
      const { start = tracker?.start, end, isTyped, isForced } = unsent?.end ?? {};
      if (!isTyped || isForced || !start || !end || manualHoursLogged) return undefined;
      const startAndEndTime = { start, end };
      const request = { jobId: shift._id, startAndEndTime, timeZone: shift.timeZone };
      return {
        send: async () => {
          await this.jobs.sendRequestToAdminToLoggedHours(worker._id, request);
          return (stored) => ({ ...stored, manualHoursLogged: true });
        },
        refused: endRefused,
        fallback: 'Your hours were not accepted.',
      };
    });
  }

  private checkIfShiftEndedLocallyThenUpdateServer(shiftId: string, worker: UserRecord): Promise<void> {
    return this.sendIfDue(shiftId, worker, ({ _id }, { unsent, tracker }) => {
      const pressed = unsent?.end;
      if (!pressed || !tracker) return undefined;
      const { start = tracker.start, isTyped = false } = pressed;
      return {
        send: async () => {
          const place = pressed.place ?? (await this.location.getTrackerLocation());
          await this.server.stopTimer(_id, worker._id, { ...pressed, start, isTyped, place });
          return (entry) => endAccepted(entry, pressed);
        },
        refused: endRefused,
        fallback: 'Your clock-out was not accepted.',
      };
    });
  }
}
