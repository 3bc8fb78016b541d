/*
 * Draws one found worker with portrait, skills, rating, badges and two buttons. It decides nothing
 * about the offer: the parent passes in the worker and the rate, and acts on the two outputs.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { getProfilePic } from '@app/records/users/profile-picture';
import { HomeStafferBadgesComponent } from '@app/ui/badges/home-staffer-badges-component';
import { PortraitComponent } from '@app/ui/badges/portrait-component';
import { StarRatingComponent } from '@app/ui/badges/star-rating-component';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { ShiftsPropertiesSignalsComponent } from '../../team/shifts-properties-signals-component';
import type { FoundWorker } from './found-workers';

/**
 * Stars appear only from the fourth rating on: with three the block is hidden, with four it shows,
 * and a missing count is taken as 0. Badges are hidden by the styles on screens 768px wide or
 * more. The verified rim is handed to the portrait as a custom property, since scoped styles don't
 * reach inside a child component but custom properties are inherited.
 */
@Component({
  selector: 'app-found-worker',
  imports: [
    DollarsPipe,
    HomeStafferBadgesComponent,
    IonButton,
    PortraitComponent,
    ShiftsPropertiesSignalsComponent,
    StarRatingComponent,
    TranslatePipe,
  ],
  template: `
    @let found = worker();
    <article class="card">
      <div class="who">
        <app-portrait
          [class.verified]="found.isStafferVerified"
          [picture]="picture()"
          [isVerified]="found.isStafferVerified"
        />
        <div>
          <h3>{{ found.firstName }}</h3>
          <p class="secondary">{{ found.targetted_skill.name }}{{ found.all_other_skills }}</p>
          @if ((found.numOfRatedUsers ?? 0) > 3 && found.aggregated_rating) {
            <span class="rating"
              ><app-star-rating [readonly]="true" [rating]="found.aggregated_rating" /> ({{
                found.numOfRatedUsers
              }})</span
            >
          }
        </div>
      </div>
      <shared-shifts-properties-signals [userData]="found" [isDirectHire]="true" />
      @if (found.badges?.length) {
        <shared-home-staffer-badges [userData]="found" [horizontalOnly]="true" [isDirectHire]="true" />
      }
      <div class="buttons">
        <ion-button fill="outline" (click)="viewProfile.emit()">View Profile</ion-button>
        <ion-button (click)="hire.emit()"
          >{{ rate() | dollars }} Per Hour | {{ 'NOTIFICATIONS.Hire' | translate }}</ion-button
        >
      </div>
    </article>
  `,
  styles: `
    .card {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
      margin: 0 0 12px;
    }
    .who,
    .rating,
    .buttons {
      display: flex;
      align-items: center;
      gap: 8px 12px;
    }
    .buttons {
      flex-wrap: wrap;
    }
    .verified {
      --rim: 2px solid var(--r-focus);
    }
    p {
      text-transform: capitalize;
    }
    h3,
    ion-button {
      flex: 1 0 auto;
      max-width: 100%;
      text-transform: uppercase;
    }
    @media (width >= 768px) {
      shared-home-staffer-badges {
        display: none;
      }
    }
  `,
})
export class FoundWorkerComponent {
  readonly worker = input.required<FoundWorker>();
  /** Dollars per hour that an offer to this worker holds. */
  readonly rate = input.required<number>();
  /**
   * Neither output carries the worker, so the listener has to know which one this card shows.
   */
  readonly viewProfile = output();
  /**
   * The button names `rate` as the price, so the offer that follows must hold the same figure.
   */
  readonly hire = output();

  /**
   * Worked out anew only when the worker input changes.
   */
  protected readonly picture = computed(() => getProfilePic(this.worker().profileUrl));
}
