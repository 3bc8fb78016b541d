import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { Shift } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { LoadMoreComponent } from '@app/ui/page/load-more-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { RatingService } from '../rating/rating-service';
import { type StafferRatingChoice, workerAssignments } from '../rating/staffer-rating';
import { AddToTeamService } from '../teams/add-to-team-service';
import { PreviousHireCardComponent } from './previous-hire-card-component';

@Component({
  selector: 'app-previous-rostlys',
  imports: [
    HeaderComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    LoadMoreComponent,
    LoadStateComponent,
    PreviousHireCardComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border"><shared-header /></ion-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="jobs.refresh($event)"><ion-refresher-content /></ion-refresher>
      <div class="page reading">
        <h1 class="page-title">{{ 'PREVIOUS_HIRES.title' | translate }}</h1>
        <app-load-state [of]="jobs">
          <div class="empty-list">
            <i class="fa fa-ban" aria-hidden="true"></i>
            <strong>{{ 'PREVIOUS_HIRES.no-jobs' | translate }}</strong>
          </div>
        </app-load-state>
        <div class="cards">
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
      </div>
    </ion-content>
  `,
  styleUrl: '../../business-page.scss',
})
export class PreviousRostlysPage {
  private readonly jobService = inject(JobService);
  private readonly ratings = inject(RatingService);
  protected readonly teams = inject(AddToTeamService);

  protected readonly jobs = new PagedLoad<Shift>(({ skip }) => this.jobService.fetchPreviousHiredRostlys(skip), {
    keyOf: ({ _id }) => _id,
  });
  protected readonly cards = computed(() =>
    (this.jobs.value() ?? []).flatMap((shift) => workerAssignments(shift).map((entry) => ({ shift, entry }))),
  );

  protected rateNow(choice: StafferRatingChoice): Promise<boolean> {
    const withoutWorker = (shift: Shift): Shift => ({
      ...shift,
      staffersAndShifts: workerAssignments(shift).filter(({ staffer }) => staffer._id !== choice.stafferId),
    });
    return this.ratings.rate(choice, this.jobs.value() ?? [], {
      after: () => this.jobs.update((jobs) => jobs.map((job) => (job._id === choice.jobId ? withoutWorker(job) : job))),
      unknown: () => this.jobs.reload().then(() => ({})),
    });
  }
}
