/*
 * Shows a worker's counts of late arrivals, cancellations and no-shows, with the completed shifts
 * in front on request. The template reads the figures directly from the input, and a parent can
 * adjust wrapping, width and ground through the `--signal-` properties. Each pair keeps the term
 * before its figure for screen readers, while the reversed column puts the figure on top.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';

/**
 * Only the four counts are asked for, so a caller can pass a whole user record or just these
 * fields.
 */
type Counters = Pick<UserRecord, 'shifts_completed' | 'lateArrival' | 'shiftsCanceled' | 'noShows'>;

/** How reliable a worker has been, in figures. */
@Component({
  selector: 'shared-signals-indicators',
  imports: [TranslatePipe],
  template: `
    <dl>
      @if (showTotalShifts()) {
        <div class="total">
          <dt>Total shifts</dt>
          <dd>{{ userData()?.shifts_completed || 0 }}</dd>
        </div>
      }
      <div>
        <dt>{{ 'HOME_TALENT.LATE_ARRIVALS' | translate }}</dt>
        <dd>{{ userData()?.lateArrival || 0 }}</dd>
      </div>
      <div>
        <dt>Cancelled</dt>
        <dd>{{ userData()?.shiftsCanceled || 0 }}</dd>
      </div>
      <div>
        <dt>{{ 'HOME_TALENT.NO_SHOWS' | translate }}</dt>
        <dd>{{ userData()?.noShows || 0 }}</dd>
      </div>
    </dl>
  `,
  styles: `
    :host {
      display: block;
    }
    dl {
      display: flex;
      flex-wrap: var(--signal-wrap, wrap);
      gap: 6px;
      text-align: center;
    }
    div {
      display: flex;
      flex: 1 1 var(--signal-basis, 0);
      flex-direction: column-reverse;
      justify-content: flex-end;
      padding: 6px 2px;
      border-radius: 10px;
      background: var(--signal-ground, var(--ion-background-color));
    }
    dt {
      color: var(--r-text-2);
      font-size: 12px;
      font-weight: 550;
      line-height: 16px;
    }
    dd {
      font-size: 18px;
      font-weight: 700;
      font-variant-numeric: tabular-nums;
    }
    .total dd {
      color: var(--r-strong);
    }
  `,
})
export class SignalsIndicatorsComponent {
  /**
   * Without a record, or with a count missing from it, the figure reads 0 rather than staying
   * blank.
   */
  readonly userData = input<Counters | null>();
  /**
   * Adds the completed shifts as the first box.
   */
  readonly showTotalShifts = input(false);
  readonly isDirectHire = input(false);
}
