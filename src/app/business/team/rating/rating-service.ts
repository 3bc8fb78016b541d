/*
 * Runs each rating as an action under a key made of shift and worker. The same key answers
 * `isSending`, which is how a card finds the state of its own request among several.
 */
import { Service, inject } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { type StafferRatingChoice, ratingRequest } from './staffer-rating';

/**
 * Both ids are needed, as one shift can have several workers and one worker several shifts.
 */
const keyOf = (jobId: string, stafferId: string): string => `rate:${jobId}:${stafferId}`;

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
      about: choice.name,
      overlay: false,
      // The request is put together only when the action sends it.
      send: () => this.jobs.rateStafferInJobs(ratingRequest(choice, shifts)),
    });
  }
}
