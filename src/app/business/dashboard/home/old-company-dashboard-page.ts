/*
 * Shows the business's picture, name and street, two figures and the workers still to be rated.
 * The figures come from the signed-in user's record, which a live load in the constructor
 * refreshes; the rating cards come from a MissingRatingsService that the page provides for itself.
 * A rating given on a card goes to rateAndReload, which changes the entries that the list is cut
 * from. The number in ending decides how many of them show.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { formatSpan } from '@app/core/time/time';
import { NotificationService } from '@app/notifications/notification-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import { MissingRatingCardComponent } from '../ratings/missing-rating-card-component';
import { MissingRatingsService } from '../ratings/missing-ratings-service';
import { HomeNoticesComponent } from './home-notices-component';

/**
 * Both the first number of rating cards and the step by which Load More adds to it.
 */
const CARDS_AT_A_TIME = 2;

/** The business's home on phones and tablets. */
@Component({
  selector: 'app-old-company-dashboard',
  imports: [HomeNoticesComponent, IonButton, IonContent, LoadStateComponent, MissingRatingCardComponent, TranslatePipe],
  providers: [MissingRatingsService],
  template: `
    <ion-content>
      <div class="page reading">
        <app-home-notices />
        <header>
          <img class="picture square" [src]="user()?.profileUrl?.url || 'assets/images/rostly-gray.png'" alt="" />
          <div>
            <h1>{{ user()?.entityId?.name }}</h1>
            <p class="secondary">
              <i class="fa fa-map-marker-alt" aria-hidden="true"></i> {{ user()?.entityId?.address?.street }}
            </p>
          </div>
        </header>
        <dl>
          <div class="card">
            <dt class="caption">
              <i class="fa fa-clock" aria-hidden="true"></i>{{ 'CLIENT_DASHBOARD.HOURS PURCHASED' | translate }}
            </dt>
            <dd class="figures">{{ purchasedTime() }}</dd>
          </div>
          <div class="card">
            <dt class="caption">
              <i class="fa fa-users" aria-hidden="true"></i>{{ 'CLIENT_DASHBOARD.Rostlies Hired' | translate }}
            </dt>
            <dd class="figures">{{ user()?.staffersHired ?? 0 }}</dd>
          </div>
        </dl>
        <h2>{{ 'CLIENT_DASHBOARD.Rate Hired Rostlies' | translate }}</h2>
        <app-load-state [of]="ratings.shifts" [isEmpty]="!ratings.entries().length" [shapes]="2">
          @let isRated = !!user()?.staffersHired;
          <p class="card empty-list">
            <i class="fa" [class]="isRated ? 'fa-check-circle' : 'fa-ban'" aria-hidden="true"></i>
            {{ 'CLIENT_DASHBOARD.' + (isRated ? 'Everybody is rated' : 'no-shifts') | translate }}
          </p>
        </app-load-state>
        <div class="card-grid">
          @for (entry of ratings.entries().slice(0, ending()); track entry.staffer._id + entry.skill) {
            <app-missing-rating-card
              [job]="entry"
              [homeScreenMissingRating]="true"
              (rateNow)="ratings.rateAndReload($event)"
            />
          }
        </div>
        @if (ending() < ratings.entries().length) {
          <div class="actions">
            <ion-button fill="outline" (click)="loadMore()">
              <i slot="start" class="fa fa-chevron-down" aria-hidden="true"></i>
              {{ 'HOME_TALENT.Load More' | translate }}
            </ion-button>
          </div>
        }
      </div>
    </ion-content>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-bottom: 16px;
    }
    .picture {
      width: 64px;
      height: 64px;
    }
    dl {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
    }
    dl > .card {
      flex: 1 0 0;
      display: grid;
      align-content: space-between;
      margin: 0;
    }
    dt {
      text-transform: uppercase;
    }
    dt > .fa {
      display: block;
      margin-bottom: 8px;
      color: var(--r-brand);
      font-size: 20px;
      text-align: start;
    }
    dd {
      font-size: 28px;
      line-height: 34px;
      font-weight: 700;
    }
    h2 {
      margin: 24px 0 12px;
    }
  `,
})
export class OldCompanyDashboardPage {
  /**
   * Belongs to this page through its providers, so its loads and removed entries aren't shared
   * with another page's instance.
   */
  protected readonly ratings = inject(MissingRatingsService);
  private readonly me = inject(SignedInUser);
  protected readonly user = this.me.user;

  /**
   * The field is multiplied by 1000 before it is formatted, so 7200 is handed on as 7200000. A
   * missing user or value counts as 0.
   */
  protected readonly purchasedTime = computed(() => formatSpan((this.user()?.hoursPurchased ?? 0) * 1000));
  /**
   * End of the slice shown. It falls back to 2 when shifts.begun changes, and loadMore can write
   * to it in between. With 5 entries it goes 2, 4, 6: the slice stops at the fifth, and the button
   * disappears since 6 isn't below 5.
   */
  protected readonly ending = linkedSignal({ source: this.ratings.shifts.begun, computation: () => CARDS_AT_A_TIME });

  /**
   * The load isn't kept in a field, as the template reads the record through the user signal and
   * not through the load.
   */
  constructor() {
    // The two figures stand in the record, and workers move them.
    new Load(() => this.me.reload(), { isLive: true });
    // Injected here because inject works only in an injection context such as the constructor, and
    // the callback below may be called later.
    const notifications = inject(NotificationService);
    whileShown(() => void notifications.getNotificationCount());
  }

  /**
   * May pass the number of entries; the template's slice and comparison both allow for that.
   */
  protected loadMore(): void {
    this.ending.update((ending) => ending + CARDS_AT_A_TIME);
  }
}
