/*
 * Lists past shifts in portions and turns them into cards, one for each worker on a shift. The
 * cards are derived from `jobs`, so a reload, a further portion or a local edit of the shifts
 * reaches the view without more code. A rating goes out with the loaded shifts, and afterwards the
 * worker is taken off the rated shift here, without another fetch.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { LoadMoreComponent } from '@app/ui/page/load-more-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { BusinessFrameComponent } from '../../business-frame-component';
import { RatingService } from '../rating/rating-service';
import { type StafferRatingChoice, workerAssignments } from '../rating/staffer-rating';
import { AddToTeamService } from '../teams/add-to-team-service';
import { PreviousHireCardComponent } from './previous-hire-card-component';

@Component({
  selector: 'app-previous-rostlys',
  imports: [
    BusinessFrameComponent,
    LoadMoreComponent,
    LoadStateComponent,
    NothingFoundComponent,
    PreviousHireCardComponent,
    TranslatePipe,
  ],
  template: `
    <app-business-frame [heading]="'PREVIOUS_HIRES.title' | translate" [refresh]="() => jobs.reload()">
      <app-load-state [of]="jobs">
        <app-nothing-found>{{ 'PREVIOUS_HIRES.no-jobs' | translate }}</app-nothing-found>
      </app-load-state>
      <div class="card-grid">
        @for (card of cards(); track card.shift._id + card.entry.staffer._id) {
          <app-previous-hire-card
            [jobItem]="card.shift"
            [stafferData]="card.entry"
            (rateNow)="rateNow($event)"
            (addStafferToTeam)="teams.addToTeam($event)"
          />
        }
      </div>
      <app-load-more [of]="jobs" [button]="'SHARED_BTN_TEXT.Load More' | translate" />
    </app-business-frame>
  `,
})
export class PreviousRostlysPage {
  private readonly jobService = inject(JobService);
  private readonly ratings = inject(RatingService);
  protected readonly teams = inject(AddToTeamService);

  /**
   * The id tells the shifts apart, and `skip` goes to the server call to say where the next
   * portion begins.
   */
  protected readonly jobs = new PagedLoad<Shift>(({ skip }) => this.jobService.fetchPreviousHiredRostlys(skip), {
    keyOf: ({ _id }) => _id,
  });
  /**
   * A shift with three workers gives three cards; one whose workers have all been deleted gives
   * none. Cards of one shift share its id, so the template tracks them by shift and worker
   * together.
   */
  protected readonly cards = computed(() =>
    (this.jobs.value() ?? []).flatMap((shift) => workerAssignments(shift).map((entry) => ({ shift, entry }))),
  );

  protected rateNow(choice: StafferRatingChoice): Promise<boolean> {
    // Makes a copy, so the loaded shift stays as it was. Entries of deleted workers drop out too,
    // which changes nothing on screen, as they had no card.
    const withoutWorker = (shift: Shift): Shift => ({
      ...shift,
      staffersAndShifts: workerAssignments(shift).filter(({ staffer }) => staffer._id !== choice.stafferId),
    });
    // The loaded shifts go along because the request also names the worker's other shifts in the
    // same skill. Shifts that aren't loaded yet can't be among them.
    return this.ratings.rate(choice, this.jobs.value() ?? [], {
      after: () => this.jobs.update((jobs) => jobs.map((job) => (job._id === choice.jobId ? withoutWorker(job) : job))),
      // Here the list is fetched again instead of edited, so the cards follow what the server
      // holds.
      unknown: () => this.jobs.reload().then(() => ({})),
    });
  }
}
