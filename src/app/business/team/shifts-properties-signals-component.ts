/*
 * Stacks the counters above the badges and leaves the badges out when the worker has none. For a
 * direct hire, a class on the host turns that order round, but only from a width of 768 pixels.
 */
import { Component, input } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { HomeStafferBadgesComponent } from '@app/ui/badges/home-staffer-badges-component';
import { SignalsIndicatorsComponent } from '@app/ui/badges/signals-indicators-component';

/** A worker's reliability counters and badges in one strip. Phones get the counters alone. */
@Component({
  selector: 'shared-shifts-properties-signals',
  imports: [HomeStafferBadgesComponent, SignalsIndicatorsComponent],
  template: `
    <shared-signals-indicators [userData]="userData()" />
    @if (userData()?.badges?.length) {
      <shared-home-staffer-badges
        class="mobHidden"
        [horizontalOnly]="true"
        [userData]="userData()"
        [isDirectHire]="isDirectHire()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 8px;
      width: 100%;
    }
    @media (min-width: 768px) {
      :host {
        max-width: 277px;
      }
      :host(.direct-hire) {
        flex-direction: column-reverse;
      }
    }
  `,
  host: { '[class.direct-hire]': 'isDirectHire()' },
})
export class ShiftsPropertiesSignalsComponent {
  /**
   * Null and undefined are allowed and go to the counters as they are, while the badges wait for a
   * list with at least one entry.
   */
  readonly userData = input<Pick<UserRecord, 'lateArrival' | 'shiftsCanceled' | 'noShows' | 'badges'> | null>();
  /**
   * Changes the order by style alone, so in the document the counters still come first.
   */
  readonly isDirectHire = input(false);
}
