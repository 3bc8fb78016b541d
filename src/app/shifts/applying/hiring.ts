import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { shiftClock } from '@app/core/places/clocks';
import { isYes } from '@app/core/server/server-call';
import type { HireReply } from '@app/records/requests/shift-requests';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { JobService } from '../calls/job-service';
import { withoutDayOf } from '../rules/hired-day';

export type ApplicantAnswer = 'hire' | 'reject';

const keyOf = (answer: ApplicantAnswer, shiftOrGroupId: string, { _id }: UserRecord): string =>
  `${answer}:${shiftOrGroupId}:${_id}`;

/** A business takes an applicant on, wherever it presses "Hire". The screens differ in their words alone. */
@Service()
export class Hiring {
  private readonly actions = inject(ActionRunner);
  private readonly jobs = inject(JobService);
  private readonly users = inject(UserService);
  private readonly business = inject(SignedInUser).user;

  isHiring(shiftOrGroupId: string, worker: UserRecord): boolean {
    return this.actions.isRunning(keyOf('hire', shiftOrGroupId, worker));
  }

  /** One answer for each applicant: who is being hired can't be rejected meanwhile, nor the other way round. */
  async answer<T>(
    answer: ApplicantAnswer,
    shiftOrGroupId: string,
    worker: UserRecord,
    action: Action<T>,
  ): Promise<void> {
    const other = answer === 'hire' ? 'reject' : 'hire';
    if (this.actions.isRunning(keyOf(other, shiftOrGroupId, worker))) return;
    await this.actions.run(keyOf(answer, shiftOrGroupId, worker), action);
  }

  /** Null, and nobody is hired, where the server says without a reason that the worker isn't free. */
  async hireForShift(shiftId: string, worker: UserRecord): Promise<HireReply | null> {
    const availability = await this.jobs.isStafferAvailableToAcceptJob(shiftId, { staffer_id: worker._id });
    if (!isYes(availability)) return null;
    const { invoiceId: invoices } = availability;
    const body = { entityId: this.entityId(), ...(invoices && { invoices }) };
    const hired = await this.jobs.hireStaffer(shiftId, worker._id, body);
    return isYes(hired) ? hired : null;
  }

  hireForGroup(groupId: string, worker: UserRecord): Promise<unknown> {
    return this.jobs.hireStafferOnRecurringJob(groupId, { stafferId: worker._id, entityId: this.entityId() });
  }

  /** Follows a hire for a single shift: the worker is no longer free on its day. */
  async takeDay(hired: HireReply, shift: Shift, worker: UserRecord): Promise<void> {
    // They may have added days since the list of applicants came.
    const profile = await this.users.getProfileInfo(worker._id).catch(logError);
    const days = profile?.user?.availability_schedule ?? worker.availability_schedule ?? [];
    if (!days.length) return;
    await this.users.updateStafferAvailability(worker._id, {
      availability_schedule: withoutDayOf(hired, days, shiftClock(shift).zone),
      availability_status: true,
    });
  }

  private entityId(): string {
    const id = this.business()?.entityId?._id;
    if (!id) throw new Error('Only a business hires');
    return id;
  }
}
