/*
 * Takes the user from a star rating to one of two endings within a single modal. The rating signal
 * decides what the template shows: 0 brings up the stars, 5 the invitation to the store, and 1 to
 * 4 a text field. The stars write into that signal through the two-way binding and are gone as
 * soon as it holds a number above 0. Both endings close the modal with an AppRating, while Cancel
 * closes it with nothing.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { StarRatingComponent } from '../badges/star-rating-component';
import { AppStore } from '@app/core/device/app-store';
import { isAndroid, isIos } from '@app/core/device/platform';
import { ownModal } from '@app/ui/popups/own-modal';

/** What the modal closes with, unless it was cancelled. */
export interface AppRating {
  rated: true;
  /** 1 to 5. */
  rating: number;
  review: string;
}

/** Asks how a worker likes the app: with five stars it leads to the store, with fewer it asks what to do better. */
@Component({
  selector: 'app-rate-app-modal',
  imports: [IonButton, IonInput, StarRatingComponent],
  template: `
    <h2>Rating</h2>
    @if (rating() === 5) {
      <p>Thank you! We love you too! Please show your support by rating us the {{ store }} store.</p>
      <div class="actions">
        <ion-button (click)="openStore()">Ok</ion-button>
      </div>
    } @else {
      @if (rating()) {
        <p>We're sorry you're not completely happy!</p>
        <ion-input
          fill="outline"
          aria-label="What can we do better?"
          placeholder="What can we do better?"
          required
          [value]="review()"
          (ionInput)="review.set($event.detail.value ?? '')"
        />
      } @else {
        <p>How are you enjoying the app?</p>
        <app-star-rating [(rating)]="rating" />
      }
      <div class="actions">
        <ion-button fill="clear" color="dark" (click)="close()">Cancel</ion-button>
        <ion-button [disabled]="!review().trim()" (click)="submit()">Submit</ion-button>
      </div>
    }
  `,
  host: { class: 'dialog centred' },
  styles: `
    ion-input {
      text-align: start;
    }
  `,
})
export class RateAppModalComponent {
  protected readonly close = ownModal<AppRating>();
  private readonly appStore = inject(AppStore);

  protected readonly rating = signal<number | null | undefined>(0);
  protected readonly review = signal('');
  protected readonly store = isAndroid() ? 'Play' : isIos() ? 'App' : 'Browser';

  /**
   * Both parts are needed: while the stars are still showing the review is empty, so Submit is
   * disabled. A review of blanks counts as empty, and " more shifts " is handed over as "more
   * shifts".
   */
  protected submit(): void {
    const rating = this.rating();
    const review = this.review().trim();
    if (rating && review) void this.close({ rated: true, rating, review });
  }

  protected openStore(): void {
    // Five stars need no words, so this ending has an empty review, which submit() would refuse.
    void this.close({ rated: true, rating: 5, review: '' });
    this.appStore.openPage();
  }
}
