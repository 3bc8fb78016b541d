/*
 * Shows either the stars already given, read-only, or stars to choose with a button that emits the
 * number. It sends nothing itself: the parent handles `rateNow` and switches the view by changing
 * `isRated`.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { StarRatingComponent } from '@app/ui/badges/star-rating-component';

/** The stars that a worker gives a business: to be chosen, or as they were given. */
@Component({
  selector: 'app-rate-company-card',
  imports: [IonButton, StarRatingComponent],
  template: `
    @if (isRated(); as given) {
      <app-star-rating [rating]="given" [readonly]="true" />
    } @else {
      <app-star-rating [(rating)]="rating" />
      <ion-button size="small" [disabled]="!rating()" (click)="rateNow.emit(rating()!)"
        >Rate now<span class="visually-hidden"> {{ name() }}</span></ion-button
      >
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
      min-height: 57px;
      margin-top: auto;
      padding-top: 12px;
      border-top: 1px solid var(--r-line);
    }
  `,
})
export class RateCompanyCardComponent {
  /** Of the shift. */
  readonly name = input.required<string>();
  /**
   * Undefined and 0 both count as not rated yet, since the template tests for a truthy value.
   */
  readonly isRated = input<number>();
  readonly rateNow = output<number>();
  /**
   * Starting at 0 keeps the button disabled until a star is chosen, and that is what makes
   * `rating()!` in the template hold.
   */
  protected readonly rating = signal<number | null | undefined>(0);
}
