/*
 * Shows what is known about an applicant, each part only when there is something to show: stars,
 * recommendations, badges and, if asked for, the bio. A missing count of ratings is taken as 0, so
 * the stars stay away; 3 ratings still hide them and 4 show them. If no part is drawn, the
 * `:empty` rule hides the host, and no lone border or padding is left behind.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import { HomeStafferBadgesComponent } from '@app/ui/badges/home-staffer-badges-component';
import { StarRatingComponent } from '@app/ui/badges/star-rating-component';

/** What others think of an applicant. Stars mean little before the fourth rating. */
@Component({
  selector: 'app-notification-rating',
  imports: [HomeStafferBadgesComponent, StarRatingComponent, TranslatePipe],
  template: `
    @let user = worker();
    @if ((user.numOfRatedUsers ?? 0) > 3) {
      <div class="stars">
        <app-star-rating [rating]="user.aggregated_rating" [readonly]="true" />
        <b>({{ user.aggregated_rating }})</b>
        <span class="secondary">({{ user.numOfRatedUsers }} {{ 'NOTIFICATIONS.ratings' | translate }})</span>
      </div>
    }
    @if (user.numOfRecommendations; as count) {
      <p class="secondary">
        {{ count }} {{ (count === 1 ? 'NOTIFICATIONS.recommendation' : 'NOTIFICATIONS.recommendations') | translate }}
      </p>
    }
    @if (user.badges?.length) {
      <shared-home-staffer-badges [userData]="user" />
    }
    @if (showsBio() && user.bio) {
      <p class="secondary">{{ user.bio }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 6px;
      padding-top: 12px;
      border-top: 1px solid var(--r-line);
    }
    :host(:empty) {
      display: none;
    }
    .stars {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 8px;
    }
  `,
})
export class NotificationRatingComponent {
  readonly worker = input.required<UserRecord>();
  /**
   * The business's card turns this on; the popup leaves it off.
   */
  readonly showsBio = input(false);
}
