/*
 * Fetches the worker's past shifts and runs the two dialogs that settle their hours. Each dialog
 * hands the action runner a step that asks and a step that sends, which share the chosen hours
 * through a local variable. Sending ends in either a confirmation of the tracked span or a request
 * for another one, and both go through the same check when the server leaves a call unanswered. A
 * request also moves the breaks first and puts them back if it fails.
 */
import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { isUnanswered } from '@app/core/server/unanswered';
import { nowInSeconds } from '@app/core/time/present';
import { formatSpan } from '@app/core/time/time';
import type { LoggedHoursRequest } from '@app/records/requests/tracker-requests';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import { SignedInUser } from '@app/session/signed-in-user';
import { breaksToSend } from '@app/shifts/booked/tracker-changes';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { timeWorked } from '@app/shifts/rules/worked-time';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { WorkerMilestones } from '@app/shifts/worker-milestones';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { type Span, isSameHours } from '../choose-time/choose-time-rules';
import { ChooseTimeService } from '../choose-time/choose-time-service';
import { HOUR_ADJUSTMENT } from '../hour-adjustment';
import { inStartOrder } from '../listed-shifts';
import { hoursToLog, trackedSpan } from './hours-rules';

/**
 * Shared base of the questions asked here; each adds its own shift, message and button labels.
 */
const QUESTION = { heading: 'Confirm Logged hours', imgURL: 'assets/images/alarm.png' };
const REQUESTED: Message = {
  heading: 'Updated manual hours.',
  message: 'Your request has been submitted. You will receive a notification when your hours have been adjusted.',
  imgURL: 'assets/images/thumbs-up.png',
};
const CONFIRMED: Message = {
  heading: 'Confirmation successful',
  message: 'Thank you for confirmation, Your hours are now logged.',
  imgURL: 'assets/images/thumbs-up.png',
};
const NOT_SENT = 'Unable to send the request for adding manual hours, Please try again later';

/** Settles the hours of past shifts: the worker stands by the tracked ones, or asks for others. */
@Service()
export class TalentTrackerService {
  private readonly actions = inject(ActionRunner);
  private readonly chooseTime = inject(ChooseTimeService);
  private readonly jobs = inject(JobService);
  private readonly milestones = inject(WorkerMilestones);
  private readonly names = inject(ShiftNames);
  private readonly questions = inject(Questions);
  private readonly server = inject(TalentDashboardService);
  private readonly signedIn = inject(SignedInUser);

  /** The worker's past shifts that are wanted, the earliest first. */
  async getJobs(isWanted: (shift: Shift, worker: string) => boolean): Promise<Shift[]> {
    const worker = this.signedIn.user();
    // With nobody signed in there are no shifts, and the server isn't called.
    if (!worker) return [];
    const { jobs } = await this.jobs.findPreviousShifts(worker._id, worker.address?.province ?? 'Ontario');
    // The filter gets the worker's id too, so that a rule can find the worker's own entry in the
    // shift.
    return inStartOrder(jobs.filter((shift) => isWanted(shift, worker._id)));
  }

  /** "Add Time" and "Edit Time". */
  async askStartTime(shift: Shift, worker: string, reload: () => unknown): Promise<void> {
    // Starts as the tracked span, filled up from the shift's own times, and is replaced by what
    // the worker chooses. The send step reads the variable when it runs, so it gets the chosen
    // hours.
    let hours = trackedSpan(shift, assignmentOf(shift.staffersAndShifts, worker));
    // The key is the same as in verify, so both dialogs of one shift go by one name.
    await this.actions.run(`hours:${shift._id}`, {
      about: this.names.of(shift),
      ask: async () => {
        // A dialog left without a choice gives undefined: the hours stay as they were and no
        // second question follows.
        const typed = await this.chooseTime.choose(shift, hours);
        if (typed) hours = typed;
        return typed !== undefined && this.isSure(shift, typed, HOUR_ADJUSTMENT.message);
      },
      send: () => this.request(shift, worker, hours),
      reload,
      done: REQUESTED,
      failed: () => ({ heading: 'Add manual hours.', message: NOT_SENT }),
    });
  }

  /** "Verify hours". */
  async verify(shift: Shift, worker: string, reload: () => unknown): Promise<void> {
    const entry = assignmentOf(shift.staffersAndShifts, worker);
    const tracked = trackedSpan(shift, entry);
    const about = this.names.of(shift);
    // Stays undefined unless the worker chose different hours. The cost warning, the call that is
    // sent and the closing message all depend on it.
    let edited: Span | undefined;
    await this.actions.run(`hours:${shift._id}`, {
      about,
      ask: async () => {
        // The announced hours have a floor of four: two and a half worked hours are announced as
        // 4, six as 6.
        const message = `You are about to log ${hoursToLog(entry, nowInSeconds())}hours.`;
        const answer = await this.questions.ask({ ...QUESTION, about, message, yes: 'Confirm', no: 'Edit hours' });
        // There are three outcomes: "yes" goes on to confirm, "no" opens the time dialog, and
        // anything else, such as a dismissed question, ends without sending.
        if (answer !== 'no') return answer === 'yes';
        const typed = await this.chooseTime.choose(shift, tracked, { heading: 'Stop' });
        if (!typed) return false;
        // With nothing moved the tracked hours are confirmed, which costs nothing.
        if (!isSameHours(typed, tracked)) edited = typed;
        // For unchanged hours this passes undefined, so the default empty cost applies and no fee
        // is mentioned.
        return this.isSure(shift, typed, edited && HOUR_ADJUSTMENT.message);
      },
      // Unchanged hours go out as a confirmation of the tracked span, never as a request.
      send: () => (edited ? this.request(shift, worker, edited) : this.confirm(shift, worker, tracked)),
      after: () => this.milestones.countFirstCompletion(shift.skill),
      // Invoices and wallet show nothing to a worker whose record counts no completed shift.
      reload: () => Promise.all([reload(), this.signedIn.reload()]),
      done: () => (edited ? REQUESTED : CONFIRMED),
      failed: () => ({ heading: 'Add manual hours', message: NOT_SENT }),
    });
  }

  /** The worker hears what other hours may cost before they are asked for. */
  private async isSure(shift: Shift, hours: Span, cost = ''): Promise<boolean> {
    // The chosen end is also given as the present, so the sum doesn't depend on the time of
    // asking.
    const sum = formatSpan(timeWorked(hours, hours.end));
    // Trimming removes the line break that is left at the end when there is no cost to tell.
    const message = `Are you sure you want to confirm hours? (${sum})\n${cost}`.trim();
    const question = { ...QUESTION, about: this.names.of(shift), message, yes: 'Yes', no: 'No' };
    return (await this.questions.ask(question)) === 'yes';
  }

  private confirm(shift: Shift, worker: string, tracked: Span): Promise<void> {
    // The check looks for the confirmation flag on the tracker, so an entry without a tracker
    // counts as not confirmed.
    return this.sendOrFindOut(
      shift,
      worker,
      () => this.jobs.confirmLoggedHoursOnAShift(worker, requestFor(shift, tracked)),
      ({ tracker }) => Boolean(tracker?.hasLoggedHoursConfirm),
    );
  }

  /** The breaks go first: whoever reviews the hours must find them. Where nobody will, the former ones stand. */
  private async request(shift: Shift, worker: string, typed: Span): Promise<void> {
    // Taken from the shift as it was before anything is sent, so it still holds the former breaks
    // for the way back.
    const entry = assignmentOf(shift.staffersAndShifts, worker);
    const send = () =>
      // Without a tracker the server takes only new requests.
      entry?.manualHoursLogged && entry.tracker
        ? this.jobs.editManualLoggedHours(worker, requestFor(shift, typed))
        : this.jobs.sendRequestToAdminToLoggedHours(worker, requestFor(shift, typed));
    // Both ends must match exactly. An earlier request with other hours therefore isn't mistaken
    // for this one.
    const isAskedFor = ({ manulStartTime, manulEndTime }: ShiftAssignment) =>
      manulStartTime === typed.start && manulEndTime === typed.end;
    try {
      await this.sendBreaks(entry, typed);
      await this.sendOrFindOut(shift, worker, send, isAskedFor);
    } catch (error) {
      // A failure to restore the breaks is only logged, so the caller still gets the error of the
      // request itself.
      await this.sendBreaks(entry, trackedSpan(shift, entry)).catch(logError);
      throw error;
    }
  }

  /** They may have been moved, too, and are to lie within the hours. */
  private async sendBreaks(entry: ShiftAssignment | undefined, hours: Span): Promise<void> {
    const { _id, state } = entry?.tracker ?? {};
    // Breaks are updated on an existing tracker, by its id and state. Without one of these, or
    // with no breaks in the span, there is nothing to send.
    if (!entry?.tracker || !_id || !state || !hours.breaks?.length) return;
    await this.server.updateBreaks(breaksToSend(entry.tracker, hours), _id, state);
  }

  /** Without an answer the server's record tells whether it is done. */
  private async sendOrFindOut(
    { _id }: Shift,
    worker: string,
    send: () => Promise<unknown>,
    isDone: (entry: ShiftAssignment) => boolean,
  ): Promise<void> {
    try {
      await send();
    } catch (error) {
      // Only an unanswered call is looked up. A refusal by the server leaves found false and is
      // thrown on, and so is the first error when the lookup fails, since that second failure is
      // just logged.
      const found = isUnanswered(error) && (await this.getJobs((shift) => shift._id === _id).catch(logError));
      const entry = found ? assignmentOf(found.at(0)?.staffersAndShifts, worker) : undefined;
      // Returning normally here counts as success: the call's answer was lost, but the record
      // shows its effect.
      if (!entry || !isDone(entry)) throw error;
    }
  }
}

/**
 * Breaks are left out, as they travel in a call of their own. The shift's time zone goes along
 * with the two times.
 */
function requestFor({ _id, timeZone }: Shift, { start, end }: Span): LoggedHoursRequest {
  return { jobId: _id, startAndEndTime: { start, end }, timeZone };
}
