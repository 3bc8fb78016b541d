import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { JobService } from '../calls/job-service';
import type { Shift } from '@app/records/shifts/shift';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { storedShiftKey } from '../rules/worker-shifts';

/** Sends applications and withdrawals, for a group as a whole. */
@Service()
export class ShiftApplications {
  private readonly jobs = inject(JobService);
  private readonly dashboard = inject(TalentDashboardService);
  private readonly signedIn = inject(SignedInUser);

  async send(shift: Shift, { _id }: UserRecord, acceptedRcmpFee: boolean): Promise<void> {
    const id = storedShiftKey(shift);
    try {
      await (shift.recurringShift.isTrue
        ? this.dashboard.acceptBroadcastRequestRecurring(id, _id, acceptedRcmpFee)
        : this.jobs.acceptBroadcastRequestNonRecurring(id, _id, acceptedRcmpFee));
    } finally {
      // Whoever took on the fee is invited to the check, also when the answer is lost, and isn't asked for it again.
      if (acceptedRcmpFee) this.signedIn.reload().catch(logError);
    }
  }

  /** Passes on an offer when `shiftUnapplied` is false. */
  withdraw(shift: Shift, worker: UserRecord, shiftUnapplied: boolean): Promise<unknown> {
    return this.jobs.unApplyFromBroadcast(storedShiftKey(shift), worker, shiftUnapplied, shift.recurringShift.isTrue);
  }
}
