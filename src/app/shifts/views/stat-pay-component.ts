/*
 * Shows one pay rate for a list of shifts and, below it, a scrolling row per shift with its start
 * date and a tick where the shift is flagged for holiday pay. Both parts are computed from the one
 * input and follow it when it changes. The rate comes from the first shift alone, the dates from
 * each shift's own clock.
 */
import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { isSet } from '@app/records/flags';
import { dollars } from '@app/core/money/money';
import { rateFor } from '@app/records/shifts/rates';
import type { StatPayShift } from '@app/records/shifts/shift-lists';
import { shiftClock } from '@app/core/places/clocks';
import { paidRate } from '../rules/shift-earnings';
import { ownModal } from '@app/ui/popups/own-modal';
import { ScrollAreaDirective } from '@app/ui/popups/scroll-area-directive';

/** The holiday pay of a group's shifts: the rate that the viewer may see, and the days. */
@Component({
  selector: 'app-stat-pay',
  imports: [IonButton, ScrollAreaDirective],
  template: `
    <h2>Stat Holiday Pay</h2>
    <p>
      <b>Holiday Pay Rate: </b><span class="figures">{{ rate() }}</span>
    </p>
    <ul appScrollArea>
      @for (day of days(); track $index) {
        <li>
          <time>{{ day.date }}</time>&nbsp;
          @if (day.isStatPay) {
            <img src="assets/images/tick.png" alt="Holiday pay" width="12" height="12" />
          }
        </li>
      }
    </ul>
    <ion-button (click)="close()">Dismiss</ion-button>
  `,
  styles: `
    ul {
      max-height: min(280px, 44vh);
      padding: 0;
      overflow-y: auto;
      list-style: none;
    }
    li {
      padding: 6px 0;
    }
    time {
      font-weight: 700;
    }
  `,
  host: { class: 'dialog centred' },
})
export class StatPayComponent {
  /**
   * The default is an empty list, which gives an empty rate and no rows.
   */
  readonly statPayJobs = input<{ readonly jobs: readonly StatPayShift[] }>({ jobs: [] });

  protected readonly close = ownModal();
  /** From the first shift's rate, exact. */
  protected readonly rate = computed(() => {
    // Later shifts are not looked at, so the rate holds for the list only if its shifts share one.
    // For an empty list at(0) gives undefined.
    const first = this.statPayJobs().jobs.at(0);
    if (!first) return '';
    return `${dollars(paidRate(rateFor(first.type, first), true))}/hr`;
  });
  /**
   * Two shifts on one day give two rows with equal dates, which is why the template tracks them by
   * index.
   */
  protected readonly days = computed(() =>
    this.statPayJobs().jobs.map((job) => ({
      date: shiftClock(job).start('MMM DD, YYYY'),
      isStatPay: isSet(job.isStatPay),
    })),
  );
}
