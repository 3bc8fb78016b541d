/*
 * Carries out a business's answer to an applicant: hiring or rejecting, for a single shift or a
 * whole recurring group. Hiring first looks for an obstacle, such as a shift that is over or full,
 * and tells the user about it. The call then runs through the shared hiring service, keyed by
 * request and worker. Once it succeeds, the applicant is taken off the local list, and a reload of
 * the list is handed along with every answer.
 */
import { inject, Service } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { ServerErrorCode } from '@app/core/server/api-error';
import { serverErrorText } from '@app/core/errors/error-text';
import { hasNoVacancy } from '@app/records/shifts/shift-lists';
import { nowInSeconds } from '@app/core/time/present';
import type { Seconds } from '@app/core/time/time';
import { type ApplicantAnswer, Hiring } from '@app/shifts/applying/hiring';
import type { Action, Message } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { fullName } from '../worker-names';
import { asShift, requestId, withoutApplicant } from './listed-requests';
import type { ApplicantActionEvent, ListedShiftRequest } from './requests-contract';
import { ShiftRequestList } from './shift-request-list';

const HIRED: Message = {
  heading: 'Request Approved',
  message: "Thank you, we've sent a notification to the Rostly to confirm this shift!.",
  imgURL: 'assets/images/request-sent.png',
};
const REJECTED: Message = {
  heading: 'Applicant Rejected',
  message: 'This applicant will not be hired for the shift.',
  imgURL: 'assets/images/sorry.png',
};

/** A whole group ends with its last shift. */
function endOf({ _id, jobs, shiftEndTime }: ListedShiftRequest): Seconds {
  // With `jobs` ending at 100, 200 and 300, a group ends at 300, which relies on their being in
  // order of time. A plain `_id`, or a group without jobs, falls back to the item's own end.
  return (typeof _id === 'object' && jobs?.at(-1)?.shiftEndTime) || shiftEndTime;
}

/**
 * Used both when the server answers that the hire didn't happen and when the call itself fails.
 */
const NOT_FREE: Message = {
  heading: 'Sorry',
  message: 'The staffer is no longer available in the slot.',
  imgURL: 'assets/images/sorry1.png',
};

/** A business's answers to those who applied. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class ApplicantActions {
  private readonly list = inject(ShiftRequestList);
  private readonly jobs = inject(JobService);
  private readonly hiring = inject(Hiring);
  private readonly popups = inject(PopupService);

  isHiring(item: ListedShiftRequest, worker: UserRecord): boolean {
    // Has to build its key from the same request id as `answer`, or a running hire wouldn't be
    // found.
    return this.hiring.isHiring(requestId(item), worker);
  }

  async hireStaffer({ jobItem, staffer, attendantStatus }: ApplicantActionEvent): Promise<void> {
    // A missing status counts as open to hiring; any status other than 'interested' ends here
    // without a message.
    if (attendantStatus && attendantStatus !== 'interested') return;
    if (groupIdOf(jobItem)) await this.hireForMultiple(jobItem, staffer);
    else await this.hireForOne(jobItem, staffer);
  }

  rejectStaffer({ jobItem: item, staffer: worker }: ApplicantActionEvent): Promise<void> {
    const id = requestId(item);
    const stafferId = worker._id;
    // Unlike hiring, this has no `ask` step, so an applicant can be rejected even when the shift
    // is full or over.
    return this.answer('reject', item, worker, {
      send: () =>
        groupIdOf(item)
          ? this.jobs.rejectStafferRecurringRequest(id, { stafferId })
          : this.jobs.rejectStafferBroadcastRequest({ jobId: id, stafferId }),
      after: () => this.dropApplicant(item, worker),
      done: REJECTED,
      failed: groupIdOf(item) ? { message: 'Something went wrong, please try again later.' } : {},
    });
  }

  private hireForOne(item: ListedShiftRequest, worker: UserRecord): Promise<void> {
    return this.answer('hire', item, worker, {
      ask: () => this.canHire(item),
      send: () => this.hiring.hireForShift(requestId(item), worker),
      // `hired` is what `send` returned. When it is empty, the applicant stays on the list and the
      // user sees `NOT_FREE`.
      after: async (hired) => {
        if (!hired) return;
        // Comes before the wait below, so the applicant is already gone from the list while the
        // day is being taken.
        this.dropApplicant(item, worker);
        await this.hiring.takeDay(hired, asShift(item), worker);
      },
      done: (hired) => (hired ? HIRED : NOT_FREE),
      failed: NOT_FREE,
    });
  }

  private hireForMultiple(item: ListedShiftRequest, worker: UserRecord): Promise<void> {
    return this.answer('hire', item, worker, {
      ask: () => this.canHire(item),
      send: () => this.hiring.hireForGroup(requestId(item), worker),
      // A group's answer isn't examined as a single shift's is: a call that doesn't throw counts
      // as hired.
      after: () => this.dropApplicant(item, worker),
      done: HIRED,
      // A booked worker gets a fixed sentence because the server's text is then a code. Other
      // errors show the server's own text or, without one, the general sentence.
      failed: (error) => ({
        message:
          serverErrorText(error) === ServerErrorCode.ALREADY_BOOKED
            ? 'Contractor is no longer available at this time'
            : serverErrorText(error, 'Something went wrong, please contact Rostly Team to proceed.'),
        imgURL: 'assets/images/incomplete.png',
      }),
    });
  }

  private answer<T>(kind: ApplicantAnswer, item: ListedShiftRequest, worker: UserRecord, action: Action<T>) {
    return this.hiring.answer(kind, requestId(item), worker, {
      about: fullName(worker),
      ...action,
      // Stands after the spread so that no action can replace it, whereas `about` stands before
      // and can be overridden.
      reload: () => this.list.requests.reload(),
    });
  }

  /** Says why, if not. */
  private async canHire(item: ListedShiftRequest): Promise<boolean> {
    // The obstacle is a heading and a message, spread into the popup's first two arguments; null
    // means the hire may go on.
    const obstacle = this.obstacleTo(item);
    if (obstacle) await this.popups.tell(...obstacle, 'sorry1');
    return !obstacle;
  }

  private obstacleTo(item: ListedShiftRequest): [heading: string, message: string] | null {
    // Checked before the vacancies, so a shift that is both over and full is reported as over. One
    // ending at 1000 is refused at 1000 but not at 999, so a shift already under way can still be
    // filled.
    if (endOf(item) <= nowInSeconds()) return ['Sorry!', 'Sorry, this shift is no longer available'];
    if (!groupIdOf(item)) return hasNoVacancy(item) ? ['Sorry!', 'Vacancies are full'] : null;
    // Shown on its own date, a shift carries its own assignments: the group's count.
    const group = this.list.broadcastedJobs()[this.list.findJobIndex(item)] ?? item;
    // Where the index leads to no entry in the list, the item itself is judged.
    return hasNoVacancy(group) ? ['Sorry', 'Vacancies are full.'] : null;
  }

  /** Even when no fresh list comes, who got an answer isn't offered again: a second hire could be a second charge. */
  private dropApplicant(item: ListedShiftRequest, applicant: UserRecord): void {
    // Changes the entry in the list rather than the item passed in, and matches the applicant by
    // `_id`.
    this.list.change(item, (entry) => withoutApplicant(entry, applicant._id));
  }
}
