import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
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
import { WorkerMilestones } from '@app/shifts/worker-milestones';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import type { Span } from '../choose-time/choose-time-rules';
import { ChooseTimeService } from '../choose-time/choose-time-service';
import { HOUR_ADJUSTMENT } from '../hour-adjustment';
import { inStartOrder } from '../listed-shifts';
import { hoursToLog, trackedSpan } from './hours-rules';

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
  private readonly questions = inject(Questions);
  private readonly server = inject(TalentDashboardService);
  private readonly signedIn = inject(SignedInUser);

  /** The worker's past shifts that are wanted, the earliest first. */
  async getJobs(isWanted: (shift: Shift, worker: string) => boolean): Promise<Shift[]> {
    const worker = this.signedIn.user();
    if (!worker) return [];
    const { jobs } = await this.jobs.findPreviousShifts(worker._id, worker.address?.province ?? 'Ontario');
    return inStartOrder(jobs.filter((shift) => isWanted(shift, worker._id)));
  }

  /** "Add Time" and "Edit Time". */
  async askStartTime(shift: Shift, worker: string, reload: () => unknown): Promise<void> {
    const entry = assignmentOf(shift.staffersAndShifts, worker);
    let span = trackedSpan(shift, entry);
    await this.actions.run(`hours:${shift._id}`, {
      ask: async () => {
        const typed = await this.typeHours(shift, span);
        if (typed) span = typed;
        return typed !== undefined;
      },
      send: async () => {
        await this.sendBreaks(entry, span);
        // Without a tracker the server takes only new requests.
        return entry?.manualHoursLogged && entry.tracker
          ? this.jobs.editManualLoggedHours(worker, requestFor(shift, span))
          : this.jobs.sendRequestToAdminToLoggedHours(worker, requestFor(shift, span));
      },
      reload,
      done: REQUESTED,
      failed: () => ({ heading: 'Add manual hours.', message: NOT_SENT }),
      unknown: () => this.findOut(shift, worker, span),
    });
  }

  /** "Verify hours". */
  async verify(shift: Shift, worker: string, reload: () => unknown): Promise<void> {
    const entry = assignmentOf(shift.staffersAndShifts, worker);
    const tracked = trackedSpan(shift, entry);
    let edited: Span | undefined;
    await this.actions.run(`hours:${shift._id}`, {
      ask: async () => {
        const message = `You are about to log ${hoursToLog(entry, nowInSeconds())}hours.`;
        const answer = await this.questions.ask({ ...QUESTION, message, yes: 'Confirm', no: 'Edit hours' });
        if (answer === 'no') edited = await this.typeHours(shift, tracked, 'Stop');
        return answer === 'yes' || edited !== undefined;
      },
      send: async () => {
        if (!edited) return this.jobs.confirmLoggedHoursOnAShift(worker, requestFor(shift, tracked));
        await this.sendBreaks(entry, edited);
        return this.jobs.sendRequestToAdminToLoggedHours(worker, requestFor(shift, edited));
      },
      after: () => this.milestones.countFirstCompletion(shift.skill),
      // Invoices and wallet show nothing to a worker whose record counts no completed shift.
      reload: () => Promise.all([reload(), this.signedIn.reload()]),
      done: () => (edited ? REQUESTED : CONFIRMED),
      failed: () => ({ heading: 'Add manual hours', message: NOT_SENT }),
      unknown: () => this.findOut(shift, worker, edited),
    });
  }

  /** The worker hears what other hours may cost before they are asked for. */
  private async typeHours(shift: Shift, shown: Span, heading?: string): Promise<Span | undefined> {
    const typed = await this.chooseTime.choose(shift, shown, { heading });
    if (!typed) return undefined;
    const sum = formatSpan(timeWorked(typed, typed.end));
    const message = `Are you sure you want to confirm hours? (${sum})\n${HOUR_ADJUSTMENT.message}`;
    return (await this.questions.ask({ ...QUESTION, message, yes: 'Yes', no: 'No' })) === 'yes' ? typed : undefined;
  }

  /** They may have been moved, too, and are to lie within the typed hours. */
  private async sendBreaks(entry: ShiftAssignment | undefined, typed: Span): Promise<void> {
    const { _id, state } = entry?.tracker ?? {};
    if (!entry?.tracker || !_id || !state || !typed.breaks?.length) return;
    await this.server.updateBreaks(breaksToSend(entry.tracker, typed), _id, state);
  }

  /** Without an answer the server's record tells whether it has the typed times, or else the confirmation. */
  private async findOut({ _id }: Shift, worker: string, typed?: Span): Promise<Message> {
    const [found] = (await this.getJobs((shift) => shift._id === _id).catch(logError)) ?? [];
    const { manulStartTime, manulEndTime, tracker } = assignmentOf(found?.staffersAndShifts, worker) ?? {};
    if (!typed) return tracker?.hasLoggedHoursConfirm ? CONFIRMED : {};
    return manulStartTime === typed.start && manulEndTime === typed.end ? REQUESTED : {};
  }
}

function requestFor({ _id, timeZone }: Shift, { start, end }: Span): LoggedHoursRequest {
  return { jobId: _id, startAndEndTime: { start, end }, timeZone };
}
