/*
 * Shows one worker to be rated in one skill, with the shift's hours, the worker's record and a way
 * to rate. The values come from the job input: computed signals derive the clock, picture and
 * tiles, so they follow when the parent passes another entry. The choice made in the rate control
 * is handed up unchanged through rateNow, and the parent has to act on it. The one action handled
 * here is opening the map.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { skillName } from '@app/core/skills/skill-name';
import { shiftClock } from '@app/core/places/clocks';
import { getProfilePic } from '@app/records/users/profile-picture';
import { UtilService } from '@app/shifts/util-service';
import { RateNowComponent } from '../../team/rating/rate-now-component';
import type { StafferRatingChoice } from '../../team/rating/staffer-rating';
import { fullName } from '../../worker-names';
import { type MissingRatingEntry, tileColour } from './rating-entries';

/**
 * A distance of 0 is shown, as a missing one is replaced by -1 before the comparison. The map
 * button needs an address, while missing numbers of ratings, completed shifts and earnings read 0.
 */
@Component({
  selector: 'app-missing-rating-card',
  imports: [RateNowComponent, TranslatePipe],
  template: `
    @let entry = job();
    @let worker = entry.staffer;
    <p class="chips">
      <time class="chip">
        <i class="fa fa-clock" aria-hidden="true"></i>
        {{ clock().start('hh:mma') }} - {{ clock().end('hh:mma') }}
      </time>
      <span class="chip"><i class="fa fa-briefcase" aria-hidden="true"></i>{{ skill() }}</span>
    </p>
    <div class="worker">
      <figure>
        <img class="picture large" [src]="picture()" alt="" />
        <figcaption class="caption">
          <i class="fa fa-star" aria-hidden="true"></i>
          {{ 'MISSING_RATING.Rating' | translate }} {{ worker.aggregated_rating }} ({{ worker.numOfRatedUsers ?? 0 }})
        </figcaption>
      </figure>
      <div class="secondary">
        <h3>{{ fullName(worker) }}</h3>
        <p>
          <i class="fa fa-briefcase" aria-hidden="true"></i>
          {{ worker.shifts_completed ?? 0 }} {{ 'MISSING_RATING.Shifts Completed' | translate }}
        </p>
        @if ((entry.distanceFromShift ?? -1) >= 0) {
          <p>
            <i class="fa fa-map-marker-alt" aria-hidden="true"></i>
            {{ entry.distanceFromShift }}KM {{ 'MISSING_RATING.Away' | translate }}
          </p>
        }
        <p>
          <i class="fa fa-coins" aria-hidden="true"></i>
          {{ worker.total_earned ?? 0 }} {{ 'MISSING_RATING.Earned' | translate }}
        </p>
      </div>
    </div>
    <ul>
      @for (tile of tiles(); track tile.label) {
        <li class="caption" [style.--tile]="tile.colour">
          <b>{{ tile.count }}</b> {{ tile.label | translate }}
        </li>
      }
    </ul>
    <app-rate-now
      [subject]="{ stafferId: worker._id, name: fullName(worker), jobId: entry.jobId, skill: entry.skill }"
      (rateNow)="rateNow.emit($event)"
    />
    @if (entry.companyAddress; as address) {
      <button type="button" class="link" (click)="showOnMap()">
        <i class="fa fa-map-marker-alt" aria-hidden="true"></i> {{ address.street }}
      </button>
    }
  `,
  styles: `
    .worker {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;

      > .secondary {
        flex: 1 1 14ch;
      }
    }
    figure {
      flex: none;
      text-align: center;
    }
    h3 {
      color: var(--r-ink);
    }
    .secondary .fa {
      min-width: 18px;
      color: var(--r-text-3);
    }
    .fa-star {
      color: var(--r-brand);
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      padding: 0;
      list-style: none;
      text-align: center;
    }
    li {
      flex: 1 0 0;
    }
    /* White is readable on these colours only in large type: the label stands below the tile. */
    b {
      display: block;
      margin-bottom: 4px;
      border-radius: 10px;
      background: var(--tile);
      color: #fff;
      font-size: 20px;
      line-height: 32px;
    }
    .link {
      margin-block: -8px;
      padding: 0;
      font-size: 14px;
      line-height: 20px;
    }
  `,
  host: { class: 'card' },
})
export class MissingRatingCardComponent {
  readonly job = input.required<MissingRatingEntry>();
  /** The home has colours of its own for the tiles. */
  readonly homeScreenMissingRating = input(false);
  /**
   * Passes on what the rate control emits. The card keeps no state of it and stays until the
   * parent drops the entry.
   */
  readonly rateNow = output<StafferRatingChoice>();

  /**
   * Held as a member because the template can't call an imported function directly.
   */
  protected readonly fullName = fullName;
  private readonly util = inject(UtilService);

  protected readonly clock = computed(() => shiftClock(this.job()));
  /**
   * Takes a function, not the value: a required input isn't set yet while the fields are
   * initialised, and reading it then would throw.
   */
  protected readonly skill = skillName(() => this.job().skill);
  protected readonly picture = computed(() => getProfilePic(this.job().staffer.profileUrl));
  /**
   * Three kinds of lapses with their colours. With 3 late arrivals the tile is '#e04318' on the
   * home and 'red' elsewhere; a single no-show gets '#202c3a' or 'red', since tileColour weighs it
   * as Infinity. Labels must differ, as the template tracks the tiles by them.
   */
  protected readonly tiles = computed(() => {
    const { lateArrival, shiftsCanceled, noShows } = this.job().staffer;
    return [
      { label: 'HOME_TALENT.LATE_ARRIVALS', count: lateArrival ?? 0, isNoShow: false },
      { label: 'Shifts Cancelled', count: shiftsCanceled ?? 0, isNoShow: false },
      { label: 'HOME_TALENT.NO_SHOWS', count: noShows ?? 0, isNoShow: true },
    ].map((tile) => ({ ...tile, colour: tileColour(tile.count, tile.isNoShow, this.homeScreenMissingRating()) }));
  });

  /**
   * Reads the entry at the time of the click. A coordinate that is missing from the address is
   * passed as 0.
   */
  protected showOnMap(): void {
    const { latitude = 0, longitude = 0 } = this.job().companyAddress ?? {};
    this.util.launchAddressOnMap(latitude, longitude, this.job().entityName);
  }
}
