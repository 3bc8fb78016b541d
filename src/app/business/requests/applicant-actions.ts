import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import type { UserRecord } from '../../session/user-record';
import { UserService } from '../../session/user-service';
import { JobService } from '../../shifts/job-service';
import type { HireReply } from '../../shifts/shift-requests';
import { serverErrorText } from '../../shell/error-text';
import { LoadingService } from '../../shell/loading-service';
import { PopupService } from '../../shell/popup-service';
import { RunOnce } from '../../shell/run-once';
import { isYes } from '../../shell/server-call';
import { isStaffersConfirmedShifts } from '../../shell/shift-lists';
import { nowInSeconds, type Seconds } from '../../shell/time';
import { withoutDayOf } from './hired-day';
import { groupIdOf } from './listed-requests';
import type { ApplicantActionEvent, ListedShiftRequest } from './requests-contract';
import { ShiftRequestList } from './shift-request-list';

/** When the connection breaks, nobody knows whether the server did what it was asked to. */
const NO_REPLY =
  'We got no answer from Rostly. Please check your connection and refresh the list before you try again.';

const OUTCOMES: Readonly<Record<'hired' | 'reject', [heading: string, message: string, picture: string]>> = {
  hired: [
    'Request Approved',
    "Thank you, we've sent a notification to the Rostly to confirm this shift!.",
    'request-sent',
  ],
  reject: ['Applicant Rejected', "We've sent a notification to the Rostly to confirm this shift!.", 'sorry'],
};

/** The id by which the server knows a request: its group's or its own. */
export function requestId(item: Pick<ListedShiftRequest, '_id' | 'recurringShift'>): string {
  return groupIdOf(item) ?? (typeof item._id === 'object' ? item._id.groupJobId : item._id);
}

/** A whole group ends with its last shift. */
function endOf({ _id, jobs, shiftEndTime }: ListedShiftRequest): Seconds {
  return (typeof _id === 'object' && jobs?.at(-1)?.shiftEndTime) || shiftEndTime;
}

function isFull({ staffersAndShifts, isABroadcastRequest }: ListedShiftRequest): boolean {
  return isStaffersConfirmedShifts(staffersAndShifts, true).length >= isABroadcastRequest.vacancies;
}

/** A business's answers to those who applied; callers reach them through `ShiftRequestActions`. */
export class ApplicantActions {
  protected readonly list = inject(ShiftRequestList);
  protected readonly jobs = inject(JobService);
  protected readonly loading = inject(LoadingService);
  protected readonly runOnce = inject(RunOnce);
  private readonly popups = inject(PopupService);
  private readonly users = inject(UserService);

  /** Whether the answer to an applicant is on its way; further taps do nothing until the list is up to date again. */
  isAnswering(item: ListedShiftRequest, worker: UserRecord): boolean {
    return this.runOnce.running(answerKey(item, worker));
  }

  /** Like all actions it tells the outcome itself, and returns when the business has read it. */
  async hireStaffer({ jobItem, staffer, attendantStatus }: ApplicantActionEvent): Promise<void> {
    if (attendantStatus && attendantStatus !== 'interested') return;
    await this.runOnce.run(answerKey(jobItem, staffer), async () => {
      if (endOf(jobItem) <= nowInSeconds()) {
        await this.tell('Sorry!', 'Sorry, this shift is no longer available', 'sorry1');
      } else if (groupIdOf(jobItem)) {
        await this.hireForMultiple(jobItem, staffer);
      } else {
        await this.hireForOne(jobItem, staffer);
      }
    });
  }

  async rejectStaffer({ jobItem, staffer }: ApplicantActionEvent): Promise<void> {
    const id = requestId(jobItem);
    const isGroup = groupIdOf(jobItem) !== undefined;
    await this.runOnce.run(answerKey(jobItem, staffer), async () => {
      try {
        await this.loading.during(() =>
          isGroup
            ? this.jobs.rejectStafferRecurringRequest(id, { stafferId: staffer._id })
            : this.jobs.rejectStafferBroadcastRequest({ jobId: id, stafferId: staffer._id }),
        );
      } catch (error) {
        return this.tellFailure('Sorry', error, 'Something went wrong, please try again later.');
      }
      await this.successfullyHired('reject');
    });
  }

  private async hireForOne(item: ListedShiftRequest, worker: UserRecord): Promise<void> {
    if (isFull(item)) return this.tell('Sorry!', 'Vacancies are full', 'sorry1');
    let hired: HireReply;
    try {
      const availability = await this.jobs.isStafferAvailableToAcceptJob(requestId(item), { staffer_id: worker._id });
      if (!isYes(availability)) return;
      hired = await this.doHireStaffer(item, worker, availability.invoiceId);
      if (!isYes(hired)) return;
    } catch (error) {
      return this.tellFailure('Sorry', error, 'The staffer is no longer available in the slot.');
    }
    await this.updateStafferSchedule(hired, worker);
    await this.successfullyHired('hired');
  }

  private doHireStaffer(item: ListedShiftRequest, worker: UserRecord, invoices?: string): Promise<HireReply> {
    const body = { entityId: this.entityId(), ...(invoices && { invoices }) };
    return this.loading.during(() => this.jobs.hireStaffer(requestId(item), worker._id, body));
  }

  private async hireForMultiple(item: ListedShiftRequest, worker: UserRecord): Promise<void> {
    // Shown on its own date, a shift carries its own assignments: the group's count.
    const group = this.list.broadcastedJobs()[this.list.findJobIndex(item)] ?? item;
    if (isFull(group)) return this.tell('Sorry', 'Vacancies are full.', 'sorry1');
    const body = { stafferId: worker._id, entityId: this.entityId() };
    try {
      await this.loading.during(() => this.jobs.hireStafferOnRecurringJob(requestId(item), body));
    } catch (error) {
      const isBooked = serverErrorText(error) === 'Already booked in this time frame';
      const refusal = isBooked
        ? 'Contractor is no longer available at this time'
        : 'Something went wrong, please contact Rostly Team to proceed.';
      console.error('error: ', error);
      return this.tell('Sorry', isUnanswered(error) ? NO_REPLY : refusal, 'incomplete');
    }
    await this.successfullyHired('hired');
  }

  /** The worker is hired by now: a day that stays marked as available changes nothing about that. */
  private async updateStafferSchedule(hired: HireReply, worker: UserRecord): Promise<void> {
    const days = worker.availability_schedule ?? [];
    if (!days.length) return;
    try {
      await this.users.updateStafferAvailability(worker._id, {
        availability_schedule: withoutDayOf(hired, days),
        availability_status: true,
      });
    } catch (error) {
      console.error("the hired worker's available days stay as they were: ", error);
    }
  }

  private async successfullyHired(outcome: keyof typeof OUTCOMES): Promise<void> {
    await this.list.getJobs();
    await this.tell(...OUTCOMES[outcome]);
  }

  private entityId(): string {
    return this.list.userData()?.entityId?._id ?? '';
  }

  protected tell(heading: string, message: string, picture: string): Promise<void> {
    const imgURL = `assets/images/${picture}.png`;
    return this.popups.showModal({ heading, message, btn: 'Dismiss', imgURL, navigateRoute: null });
  }

  protected tellFailure(heading: string, error: unknown, otherwise: string, picture = 'sorry1'): Promise<void> {
    console.error('error: ', error);
    return this.tell(heading, isUnanswered(error) ? NO_REPLY : serverErrorText(error, otherwise), picture);
  }
}

/** An applicant gets one answer: who is being hired can't be rejected meanwhile. */
const answerKey = (item: ListedShiftRequest, worker: UserRecord): string => `answer:${requestId(item)}:${worker._id}`;

const isUnanswered = (error: unknown): boolean => error instanceof HttpErrorResponse && error.status === 0;
