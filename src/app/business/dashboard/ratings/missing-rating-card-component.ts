import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { skillName } from '@app/core/skills/skill-name';
import { getProfilePic } from '@app/records/users/profile-picture';
import { UtilService } from '@app/shifts/util-service';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import { RateNowComponent } from '../../team/rating/rate-now-component';
import type { StafferRatingChoice } from '../../team/rating/staffer-rating';
import { type MissingRatingEntry, tileColour } from './rating-entries';

@Component({
  selector: 'app-missing-rating-card',
  imports: [MomentPipeUnixPipe, RateNowComponent, TranslatePipe],
  templateUrl: './missing-rating-card-component.html',
  styleUrl: './missing-rating-card-component.scss',
  host: { class: 'card' },
})
export class MissingRatingCardComponent {
  readonly job = input.required<MissingRatingEntry>();
  /** The home has colours of its own for the tiles. */
  readonly homeScreenMissingRating = input(false);
  readonly rateNow = output<StafferRatingChoice>();

  private readonly util = inject(UtilService);

  protected readonly skill = skillName(() => this.job().skill);
  protected readonly picture = computed(() => getProfilePic(this.job().staffer.profileUrl));
  protected readonly tiles = computed(() => {
    const { lateArrival, shiftsCanceled, noShows } = this.job().staffer;
    return [
      { label: 'HOME_TALENT.LATE_ARRIVALS', count: lateArrival ?? 0, isNoShow: false },
      { label: 'Shifts Cancelled', count: shiftsCanceled ?? 0, isNoShow: false },
      { label: 'HOME_TALENT.NO_SHOWS', count: noShows ?? 0, isNoShow: true },
    ].map((tile) => ({ ...tile, colour: tileColour(tile.count, tile.isNoShow, this.homeScreenMissingRating()) }));
  });

  protected showOnMap(): void {
    const { latitude = 0, longitude = 0 } = this.job().companyAddress ?? {};
    this.util.launchAddressOnMap(latitude, longitude, this.job().entityName);
  }
}
