import { inject, Service } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { JobService } from '@app/shifts/calls/job-service';
import type { HireReply } from '@app/records/requests/shift-requests';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { ServerErrorCode } from '@app/core/server/api-error';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { RunOnce } from '@app/core/async/run-once';
import { isYes } from '@app/core/server/server-call';
import { hasNoVacancy } from '@app/records/shifts/shift-lists';
import { nowInSeconds, type Seconds } from '@app/core/time/time';
import { withoutDayOf } from './hired-day';
import { requestId, withoutApplicant } from './listed-requests';
import { RequestOutcomes } from './request-outcomes';
import type { ApplicantActionEvent, ListedShiftRequest } from './requests-contract';
import { ShiftRequestList } from './shift-request-list';

/** A whole group ends with its last shift. */
function endOf({ _id, jobs, shiftEndTime }: ListedShiftRequest): Seconds {
  return (typeof _id === 'object' && jobs?.at(-1)?.shiftEndTime) || shiftEndTime;
}

/** A business's answers to those who applied. Provided by the page, beside the list. */
@Service({ autoProvided: false })
export class ApplicantActions {
  private readonly list = inject(ShiftRequestList);
  private readonly jobs = inject(JobService);
  private readonly users = inject(UserService);
  private readonly loading = inject(LoadingService);
  private readonly outcomes = inject(RequestOutcomes);
  private readonly runOnce = inject(RunOnce);

  isHiring(item: ListedShiftRequest, worker: UserRecord): boolean {
    return this.runOnce.running(`hire:${applicationKey(item, worker)}`);
  }

  async hireStaffer({ jobItem, staffer, attendantStatus }: ApplicantActionEvent): Promise<void> {
    if (attendantStatus && attendantStatus !== 'interested') return;
    await this.answer('hire', jobItem, staffer, async () => {
      if (endOf(jobItem) <= nowInSeconds()) {
        await this.outcomes.tell('Sorry!', 'Sorry, this shift is no longer available', 'sorry1');
      } else if (groupIdOf(jobItem)) {
        await this.hireForMultiple(jobItem, staffer);
      } else {
        await this.hireForOne(jobItem, staffer);
      }
    });
  }

  async rejectStaffer({ jobItem, staffer }: ApplicantActionEvent): Promise<void> {
    const id = requestId(jobItem);
    const send = (): Promise<unknown> =>
      groupIdOf(jobItem)
        ? this.jobs.rejectStafferRecurringRequest(id, { stafferId: staffer._id })
        : this.jobs.rejectStafferBroadcastRequest({ jobId: id, stafferId: staffer._id });
    await this.answer('reject', jobItem, staffer, async () => {
      try {
        await this.loading.during(send);
      } catch (error) {
        const refusal = groupIdOf(jobItem) && 'Something went wrong, please try again later.';
        return this.outcomes.tellFailure(error, 'Sorry', serverErrorText(error, refusal));
      }
      await this.reloadWithout(jobItem, staffer);
      const message = "We've sent a notification to the Rostly to confirm this shift!.";
      await this.outcomes.tell('Applicant Rejected', message, 'sorry');
    });
  }

  /** One answer for each applicant, however fast the taps: who is being hired can't be rejected meanwhile. */
  private async answer(
    kind: 'hire' | 'reject',
    item: ListedShiftRequest,
    worker: UserRecord,
    action: () => Promise<void>,
  ): Promise<void> {
    const key = applicationKey(item, worker);
    await this.runOnce.run(`answer:${key}`, () => this.runOnce.run(`${kind}:${key}`, action));
  }

  private async hireForOne(item: ListedShiftRequest, worker: UserRecord): Promise<void> {
    if (hasNoVacancy(item)) return this.outcomes.tell('Sorry!', 'Vacancies are full', 'sorry1');
    const id = requestId(item);
    let hired: HireReply;
    try {
      const availability = await this.jobs.isStafferAvailableToAcceptJob(id, { staffer_id: worker._id });
      if (!isYes(availability)) return;
      const { invoiceId: invoices } = availability;
      const body = { entityId: this.entityId(), ...(invoices && { invoices }) };
      hired = await this.loading.during(() => this.jobs.hireStaffer(id, worker._id, body));
      if (!isYes(hired)) return;
    } catch (error) {
      const refusal = serverErrorText(error, 'The staffer is no longer available in the slot.');
      return this.outcomes.tellFailure(error, 'Sorry', refusal);
    }
    await this.updateStafferSchedule(hired, worker, item.timeZone);
    await this.successfullyHired(item, worker);
  }

  private async hireForMultiple(item: ListedShiftRequest, worker: UserRecord): Promise<void> {
    // Shown on its own date, a shift carries its own assignments: the group's count.
    const group = this.list.broadcastedJobs()[this.list.findJobIndex(item)] ?? item;
    if (hasNoVacancy(group)) return this.outcomes.tell('Sorry', 'Vacancies are full.', 'sorry1');
    const body = { stafferId: worker._id, entityId: this.entityId() };
    try {
      await this.loading.during(() => this.jobs.hireStafferOnRecurringJob(requestId(item), body));
    } catch (error) {
      const isBooked = serverErrorText(error) === ServerErrorCode.ALREADY_BOOKED;
      const refusal = isBooked
        ? 'Contractor is no longer available at this time'
        : 'Something went wrong, please contact Rostly Team to proceed.';
      return this.outcomes.tellFailure(error, 'Sorry', refusal, 'incomplete');
    }
    await this.successfullyHired(item, worker);
  }

  /** The worker is hired by now: a day that stays marked as available changes nothing about that. */
  private async updateStafferSchedule(hired: HireReply, worker: UserRecord, zone: string): Promise<void> {
    const days = worker.availability_schedule ?? [];
    if (!days.length) return;
    try {
      await this.users.updateStafferAvailability(worker._id, {
        availability_schedule: withoutDayOf(hired, days, zone),
        availability_status: true,
      });
    } catch (error) {
      logError(error);
    }
  }

  private async successfullyHired(item: ListedShiftRequest, worker: UserRecord): Promise<void> {
    await this.reloadWithout(item, worker);
    const message = "Thank you, we've sent a notification to the Rostly to confirm this shift!.";
    await this.outcomes.tell('Request Approved', message, 'request-sent');
  }

  /** Even when no fresh list comes, who got an answer isn't offered again: a second hire could be a second charge. */
  private async reloadWithout(item: ListedShiftRequest, applicant: UserRecord): Promise<void> {
    await this.list.getJobs();
    if (this.list.hasFailed()) this.list.change(item, (entry) => withoutApplicant(entry, applicant._id));
  }

  private entityId(): string {
    return this.list.userData()?.entityId?._id ?? '';
  }
}

const applicationKey = (item: ListedShiftRequest, worker: UserRecord): string => `${requestId(item)}:${worker._id}`;
