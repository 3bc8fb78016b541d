/*
 * Loads the shifts with workers to rate, spreads them into one entry for each worker and skill,
 * and sends ratings off. Both rating methods pass the loaded shifts along with callbacks that take
 * the entry out of the list or load the shifts anew.
 */
import { Service, inject, linkedSignal } from '@angular/core';
import { JobService } from '@app/shifts/calls/job-service';
import { Load } from '@app/ui/page/load';
import { RatingService } from '../../team/rating/rating-service';
import type { StafferRatingChoice } from '../../team/rating/staffer-rating';
import { makeSeparateJobObjectsForEachStaffer } from './rating-entries';

/** Whom the business still has to rate, for the page that provides it. */
@Service({ autoProvided: false })
export class MissingRatingsService {
  private readonly jobs = inject(JobService);
  private readonly ratings = inject(RatingService);

  readonly shifts = new Load(() => this.jobs.fetchJobsForCompanyToRateStaffers(), { isLive: true });
  /**
   * Writable, so a rated worker can disappear at once; the next loaded value replaces the list and
   * with it such removals.
   */
  private readonly unrated = linkedSignal(() => makeSeparateJobObjectsForEachStaffer(this.shifts.value() ?? []));
  readonly entries = this.unrated.asReadonly();

  rate(choice: StafferRatingChoice): Promise<boolean> {
    return this.ratings.rate(choice, this.shifts.value() ?? [], {
      after: () => this.remove(choice),
      unknown: () => this.shifts.reload().then(() => ({})),
    });
  }

  rateAndReload(choice: StafferRatingChoice): Promise<boolean> {
    return this.ratings.rate(choice, this.shifts.value() ?? [], {
      after: () => this.remove(choice),
      reload: () => this.shifts.reload(),
    });
  }

  /**
   * Both ids must match, so the worker's entry from another job stays.
   */
  private remove({ jobId, stafferId }: StafferRatingChoice): void {
    this.unrated.update((all) => all.filter((entry) => entry.jobId !== jobId || entry.staffer._id !== stafferId));
  }
}
