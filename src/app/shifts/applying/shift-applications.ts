import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { LoadingService } from '@app/ui/popups/loading-service';
import { JobService } from '../calls/job-service';
import type { Shift } from '@app/records/shifts/shift';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { storedShiftKey } from '../rules/worker-shifts';

/** Sends applications and withdrawals, for a group as a whole. */
@Service()
export class ShiftApplications {
  private readonly jobs = inject(JobService);
  private readonly dashboard = inject(TalentDashboardService);
  private readonly loading = inject(LoadingService);

  send(shift: Shift, { _id }: UserRecord, acceptedRcmpFee: boolean): Promise<unknown> {
    const id = storedShiftKey(shift);
    return this.loading.during(() =>
      shift.recurringShift.isTrue
        ? this.dashboard.acceptBroadcastRequestRecurring(id, _id, acceptedRcmpFee)
        : this.jobs.acceptBroadcastRequestNonRecurring(id, _id, acceptedRcmpFee),
    );
  }

  /** Passes on an offer when `shiftUnapplied` is false. */
  withdraw(shift: Shift, worker: UserRecord, shiftUnapplied: boolean): Promise<unknown> {
    const isRecurring = shift.recurringShift.isTrue;
    return this.loading.during(() =>
      this.jobs.unApplyFromBroadcast(storedShiftKey(shift), worker, shiftUnapplied, isRecurring),
    );
  }
}
