import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '../calls/job-service';
import type { Shift } from '@app/records/shifts/shift';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { storedShiftKey } from '../rules/worker-shifts';

/** Sends applications and withdrawals, for a group as a whole. */
@Service()
export class ShiftApplications {
  private readonly jobs = inject(JobService);
  private readonly dashboard = inject(TalentDashboardService);

  send(shift: Shift, { _id }: UserRecord, acceptedRcmpFee: boolean): Promise<unknown> {
    const id = storedShiftKey(shift);
    return shift.recurringShift.isTrue
      ? this.dashboard.acceptBroadcastRequestRecurring(id, _id, acceptedRcmpFee)
      : this.jobs.acceptBroadcastRequestNonRecurring(id, _id, acceptedRcmpFee);
  }

  /** Passes on an offer when `shiftUnapplied` is false. */
  withdraw(shift: Shift, worker: UserRecord, shiftUnapplied: boolean): Promise<unknown> {
    return this.jobs.unApplyFromBroadcast(storedShiftKey(shift), worker, shiftUnapplied, shift.recurringShift.isTrue);
  }
}
