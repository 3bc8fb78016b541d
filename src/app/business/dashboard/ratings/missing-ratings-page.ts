/*
 * Lists the workers still to be rated, as cards, with a line of text when there are none. The
 * service provided here lives as long as the page and holds the entries; a card's choice goes to
 * its rate method, and the list follows the entries signal.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { MissingRatingCardComponent } from './missing-rating-card-component';
import { MissingRatingsService } from './missing-ratings-service';

@Component({
  selector: 'app-missing-ratings',
  imports: [IonContent, LoadStateComponent, MissingRatingCardComponent],
  providers: [MissingRatingsService],
  template: `
    <ion-content>
      <div class="page reading">
        <h1 class="page-title">MISSING RATINGS</h1>
        <app-load-state [of]="ratings.shifts" [isEmpty]="!ratings.entries().length">
          <strong class="empty-list">No missing ratings found.</strong>
        </app-load-state>
        <div class="card-grid">
          @for (entry of ratings.entries(); track entry.staffer._id + entry.skill) {
            <app-missing-rating-card [job]="entry" (rateNow)="ratings.rate($event)" />
          }
        </div>
      </div>
    </ion-content>
  `,
})
export class MissingRatingsPage {
  /**
   * The template uses rate and not rateAndReload, so a reload is handed over only as the callback
   * for the unknown case.
   */
  protected readonly ratings = inject(MissingRatingsService);
}
