/*
 * Lists the colleagues a worker can still rate and sends each rating as it is given. The list
 * comes from the server through `jobs`, and every card hands its rating to `rateNow`, which sends
 * it and takes that card out of the list. Pulling to refresh and the action's reload share
 * `getJobs`.
 */
import { Component, inject } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { JobService } from '@app/shifts/calls/job-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { type PeerRating, PeerRatingCardComponent } from './peer-rating-card-component';

@Component({
  selector: 'app-peer-ratings',
  imports: [LoadStateComponent, NoContextFoundComponent, PeerRatingCardComponent, WorkerFrameComponent],
  template: `
    <app-worker-frame subTitle="Peer rating" [refresh]="getJobs">
      <app-load-state [of]="jobs"><app-no-context-found [noShiftsData]="noShifts" /></app-load-state>
      <div class="card-grid">
        @for (job of jobs.value(); track job.jobId + job.staffer._id) {
          <app-peer-rating-card [job]="job" (rateNow)="rateNow($event)" />
        }
      </div>
    </app-worker-frame>
  `,
})
export class PeerRatingsPage {
  private readonly server = inject(JobService);
  private readonly actions = inject(ActionRunner);
  private readonly user = inject(SignedInUser).user;

  protected readonly noShifts = {
    text: 'All good, you have no pending ratings',
    imageUrl: 'assets/images/thumbs-up.png',
  };
  /**
   * An answer without `jobs` counts as an empty list, so the template can loop over it.
   */
  protected readonly jobs = new Load(
    async () => (await this.server.rateYourColleague(this.user()?._id ?? '')).jobs ?? [],
  );
  /**
   * An arrow function, because it is passed on as a value and must keep its `this`.
   */
  protected readonly getJobs = (): Promise<void> => this.jobs.reload();

  protected async rateNow({ name, rating, jobId, stafferId }: PeerRating): Promise<void> {
    // The key holds both ids, so ratings of two colleagues from one shift are separate actions.
    await this.actions.run(`rate-colleague:${jobId}:${stafferId}`, {
      about: name,
      send: () => this.server.rateStaffer(jobId, this.user()?._id ?? '', { ratedToStaffer: stafferId, rating }),
      // A row goes only if both ids match: after rating A on job 1, the row for B on job 1 stays.
      after: () =>
        this.jobs.update((jobs) => jobs.filter((job) => job.jobId !== jobId || job.staffer._id !== stafferId)),
      reload: this.getJobs,
    });
  }
}
