/*
 * Collects the stars for one worker on one shift and emits them together with the subject. It
 * leaves the sending to its parent, but learns of it through the shared `RatingService`: while a
 * rating for the same shift and worker is under way, the stars and the button are disabled and a
 * spinner shows.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { StarRatingComponent } from '@app/ui/badges/star-rating-component';
import { RatingService } from './rating-service';
import type { StafferRatingChoice } from './staffer-rating';

/** Five stars and the button that hands them over. */
@Component({
  selector: 'app-rate-now',
  imports: [IonButton, IonSpinner, StarRatingComponent, TranslatePipe],
  template: `
    <app-star-rating [label]="'MISSING_RATING.Rating' | translate" [disabled]="isSending()" [(rating)]="rating" />
    <ion-button size="small" [disabled]="isSending()" (click)="submit()">
      {{ 'MISSING_RATING.Rate Now' | translate }}<span class="visually-hidden"> {{ subject().name }}</span>
      @if (isSending()) {
        <ion-spinner slot="end" aria-hidden="true" />
      }
    </ion-button>
  `,
  styles: `
    :host {
      --star-size: 28px;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: 4px 8px;
      padding: 8px;
      border-radius: 12px;
      background: var(--ion-background-color);
    }
    ion-button {
      flex: 1 0 auto;
    }
    ion-spinner {
      width: 16px;
      height: 16px;
      margin-inline-start: 6px;
    }
  `,
})
export class RateNowComponent {
  /**
   * All of a choice but its stars. The two ids must be those the rating is sent under, or
   * `isSending` asks about another request.
   */
  readonly subject = input.required<Omit<StafferRatingChoice, 'rating'>>();
  readonly rateNow = output<StafferRatingChoice>();

  private readonly ratings = inject(RatingService);

  /**
   * Null until a star is picked. It isn't cleared on submit, so after a failure the same stars can
   * be sent again.
   */
  protected readonly rating = signal<number | null | undefined>(null);
  /**
   * Asks about this shift and worker alone, so one rating under way doesn't lock the other cards.
   */
  protected readonly isSending = computed(() => this.ratings.isSending(this.subject().jobId, this.subject().stafferId));

  protected submit(): void {
    const rating = this.rating();
    // Without stars, at null or 0, a press does nothing.
    if (rating) this.rateNow.emit({ ...this.subject(), rating });
  }
}
