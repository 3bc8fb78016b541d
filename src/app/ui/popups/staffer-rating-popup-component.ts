/*
 * Shows a name, a message and a row of stars, and closes its modal with the outcome. The stars
 * write into the rating signal, which is read only on Submit.
 */
import { Component, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ownModal } from '@app/ui/popups/own-modal';
import { StarRatingComponent } from '../badges/star-rating-component';
import type { StafferRating } from './modal-options';

/** A business rates a worker. */
@Component({
  selector: 'shared-staffer-rating-popup',
  imports: [IonButton, StarRatingComponent],
  template: `
    <h2>{{ data().name }}</h2>
    <p class="secondary">{{ data().message }}</p>
    <app-star-rating [(rating)]="rating" />
    <div class="actions">
      <ion-button fill="clear" color="dark" (click)="close({ rating: null })">Cancel</ion-button>
      <ion-button (click)="submit()">Submit</ion-button>
    </div>
  `,
  host: { class: 'dialog centred' },
})
export class StafferRatingPopupComponent {
  readonly data = input.required<{ name: string; message: string }>();

  protected readonly close = ownModal<StafferRating>();
  protected readonly rating = signal<number | null | undefined>(undefined);

  protected submit(): void {
    const rating = this.rating();
    // Three outcomes stay distinct for the caller: four stars give { rating: 4 }, Submit without
    // stars gives an empty object, and Cancel gives { rating: null }.
    void this.close(rating ? { rating } : {});
  }
}
