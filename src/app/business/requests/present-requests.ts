import { Service, inject } from '@angular/core';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { JobService } from '@app/shifts/calls/job-service';
import { nowInSeconds } from '@app/core/time/present';
import { requestId, formatJobs } from './listed-requests';
import type { ListedShiftRequest } from './requests-contract';

/**
 * A posted request as the server has it now, for what only a whole list or rule can change: a colleague may have
 * changed another part of it since the page was filled.
 */
@Service()
export class PresentRequests {
  private readonly jobs = inject(JobService);
  private readonly broadcasts = inject(BroadcastJobsUtilService);

  async find(item: Shift | ShiftRequestItem): Promise<ListedShiftRequest> {
    const lists = [
      () => this.jobs.getOpenShiftsRequest(this.broadcasts.formatUrl('open')),
      () => this.jobs.getOngoingShiftsRequest(this.broadcasts.formatUrl('ongoing')),
      () => this.jobs.getFilledShiftsRequest(this.broadcasts.formatUrl('filled')),
    ];
    for (const fetch of lists) {
      const { results } = await fetch();
      const found = formatJobs(results, nowInSeconds()).find((other) => requestId(other) === requestId(item));
      if (found) return found;
    }
    throw new Error('This shift has been deleted');
  }
}
