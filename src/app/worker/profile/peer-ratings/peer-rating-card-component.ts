/*
 * Shows one colleague from a past shift with stars to pick, and emits the rating when the button
 * is tapped. The card saves nothing itself: the picked stars stay in a local signal, and the host
 * receives them with the ids of the job and the colleague. Times and shift name are worked out
 * from the job completed with the worker's address.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { ColleagueToRate } from '@app/records/requests/shift-requests';
import { getProfilePic } from '@app/records/users/profile-picture';
import { StarRatingComponent } from '@app/ui/badges/star-rating-component';
import { shiftClock } from '@app/core/places/clocks';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { SignedInUser } from '@app/session/signed-in-user';

export interface PeerRating {
  /** Tells the shift from the others. */
  name: string;
  /**
   * Not zero when it comes from the card, as `rate` holds that back.
   */
  rating: number;
  jobId: string;
  stafferId: string;
}

@Component({
  selector: 'app-peer-rating-card',
  imports: [IonButton, StarRatingComponent, TranslatePipe],
  template: `
    @let shift = job();
    <header class="card-head">
      <img class="picture large" [src]="picture()" alt="" loading="lazy" />
      <div>
        <h2>{{ 'SKILLS.' + shift.skill | translate }}</h2>
        <p class="secondary">
          <i class="fa fa-calendar" aria-hidden="true"></i>
          {{ clock().start('Do MMM YYYY') }}
          <span class="figures">{{ clock().start('hh:mma') }} - {{ clock().end('hh:mma') }}</span>
        </p>
      </div>
    </header>
    <app-star-rating [(rating)]="rating" />
    <ion-button (click)="rate()">
      Rate now<span class="visually-hidden"> {{ name() }}</span>
      <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
    </ion-button>
  `,
  styles: `
    h2 {
      text-transform: capitalize;
    }
    app-star-rating {
      align-self: center;
    }
  `,
  host: { class: 'card' },
})
export class PeerRatingCardComponent {
  readonly job = input.required<ColleagueToRate>();
  readonly rateNow = output<PeerRating>();

  private readonly worker = inject(SignedInUser).user;
  private readonly names = inject(ShiftNames);
  /** An older server names no zone: the shift was near the home of the worker, who was there too. */
  private readonly placed = computed(() => ({ companyAddress: this.worker()?.address, ...this.job() }));
  /**
   * Clock and name both read `placed`, where the job is spread last: a `companyAddress` of its own
   * replaces the worker's address.
   */
  protected readonly clock = computed(() => shiftClock(this.placed()));
  /**
   * Used twice: as hidden text that tells the buttons of several cards apart, and in the emitted
   * rating.
   */
  protected readonly name = computed(() => this.names.of(this.placed()));
  /**
   * Null until a star is picked. The star component writes to it through the two-way binding.
   */
  protected readonly rating = signal<number | null | undefined>(null);
  protected readonly picture = computed(() => getProfilePic(this.job().staffer.profileUrl));

  protected rate(): void {
    const rating = this.rating();
    const { jobId, staffer } = this.job();
    // Without a pick (null, undefined or 0) the tap emits nothing, so a host needn't check for an
    // empty rating.
    if (rating) this.rateNow.emit({ name: this.name(), rating, jobId, stafferId: staffer._id });
  }
}
