/*
 * Lays out one past shift as a card: the business heading, then rows for rate, date, times and
 * tracked time, then whatever the parent places inside the element. The date and times are derived
 * from the shift, while the rate and the tracked time are shown as the parent formatted them.
 */
import { Component, computed, input } from '@angular/core';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift } from '@app/records/shifts/shift';
import { shiftHours } from '@app/shifts/rules/shift-texts';
import { AmountRowComponent } from '@app/ui/money/amount-row-component';
import { BusinessHeadingComponent } from '../business-heading-component';

/** The frame of a past shift whose hours are to be settled. The content stands at its foot. */
@Component({
  selector: 'app-hours-card',
  imports: [AmountRowComponent, BusinessHeadingComponent],
  template: `
    <article class="card">
      <app-business-heading [shift]="shift()" />
      <hr />
      @if (rate()) {
        <app-amount-row label="Hourly Rate:">{{ rate() }}</app-amount-row>
      }
      <app-amount-row label="Date:">{{ shiftStartTimeFormatted() }}</app-amount-row>
      <app-amount-row label="Time:">{{ times() }}</app-amount-row>
      <app-amount-row [label]="trackedLabel()"
        ><span class="amount">{{ timeTracked() }}</span></app-amount-row
      >
      <ng-content />
    </article>
  `,
})
export class HoursCardComponent {
  readonly shift = input.required<Shift>();
  /**
   * Without a rate, or with an empty one, the whole row is left out.
   */
  readonly rate = input<string>();
  readonly trackedLabel = input.required<string>();
  readonly timeTracked = input.required<string>();

  /**
   * Only the start is read, so a shift that runs past midnight shows the day it began.
   */
  protected readonly shiftStartTimeFormatted = computed(() => shiftClock(this.shift()).start('dddd MMMM DD'));
  protected readonly times = computed(() => shiftHours(this.shift()));
}
