import { Service, inject } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { nameLine } from '../../worker-names';
import { type StafferRatingChoice, ratingRequest, workerAssignments } from './staffer-rating';

const keyOf = (jobId: string, stafferId: string): string => `rate:${jobId}:${stafferId}`;

function nameOf({ jobId, stafferId }: StafferRatingChoice, shifts: readonly Shift[]): string | undefined {
  const assignments = shifts.filter(({ _id }) => _id === jobId).flatMap(workerAssignments);
  const worker = assignments.find(({ staffer }) => staffer._id === stafferId)?.staffer;
  return worker && nameLine(worker);
}

/** Sends a business's ratings: each once, several side by side. */
@Service()
export class RatingService {
  private readonly actions = inject(ActionRunner);
  private readonly jobs = inject(JobService);

  isSending(jobId: string, stafferId: string): boolean {
    return this.actions.isRunning(keyOf(jobId, stafferId));
  }

  rate(
    choice: StafferRatingChoice,
    shifts: readonly Shift[],
    follow: Pick<Action<unknown>, 'after' | 'reload' | 'unknown'>,
  ): Promise<boolean> {
    return this.actions.run(keyOf(choice.jobId, choice.stafferId), {
      ...follow,
      about: nameOf(choice, shifts),
      overlay: false,
      send: () => this.jobs.rateStafferInJobs(ratingRequest(choice, shifts)),
    });
  }
}
