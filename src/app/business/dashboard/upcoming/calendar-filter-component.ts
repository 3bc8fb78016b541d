/*
 * Draws the calendar's filter bar and hands each choice back to the parent through two-way models,
 * so it keeps no state of its own. A ticked box and the Ongoing button both end in `set`, which
 * puts a new object into `filter`, while the period select writes straight to `view`. While
 * ongoing is on, the tick boxes are disabled but keep their values.
 */
import { Component, model } from '@angular/core';
import type { CalendarShiftFilter } from '@app/shifts/rules/shift-filters';
import type { CalendarView } from '../../calendar/calendar-days';
import { letsAnythingThrough } from './calendar-events';

/** Which shifts the calendar shows, and for what period. */
@Component({
  selector: 'app-calendar-filter',
  template: `
    <span class="chip"><img src="assets/images/repeat.png" alt="" width="14" height="14" />Recurring</span>
    <button type="button" class="chip" [attr.aria-pressed]="!!filter().ongoing" (click)="switchOngoing()">
      <i class="fa fa-bullseye" aria-hidden="true"></i>Ongoing
    </button>
    @for (tick of ticks; track tick.flag) {
      <label [class]="tick.colour">
        <input
          #box
          type="checkbox"
          [checked]="filter()[tick.flag]"
          [disabled]="filter().ongoing"
          (change)="set(tick.flag, box.checked)"
        />
        {{ tick.label }}
      </label>
    }
    <label>
      Period:
      <select #period class="pill" (change)="view.set(periods[period.selectedIndex].view)">
        @for (choice of periods; track choice.view) {
          <option [selected]="choice.view === view()">{{ choice.label }}</option>
        }
      </select>
    </label>
  `,
  styles: `
    :host,
    label {
      display: flex;
      align-items: center;
      gap: 4px;
      font-size: 13px;
    }
    :host {
      flex-wrap: wrap;
      gap: 0 8px;
    }
    label {
      min-height: 44px;
    }
    input {
      width: 17px;
      height: 17px;
      margin: 0;
      accent-color: var(--edge, var(--r-dark));
    }
    button.chip {
      background: #fff;
      box-shadow: inset 0 0 0 1px var(--r-field);
    }
    button.chip[aria-pressed='true'] {
      background: var(--r-dark);
      color: #fff;
    }
    .pill {
      padding: 0 8px;
      border-color: var(--r-field);
      font-weight: 600;
    }
  `,
})
export class CalendarFilterComponent {
  readonly filter = model.required<CalendarShiftFilter>();
  readonly view = model.required<CalendarView>();

  /**
   * `as const` keeps each flag a literal type, so the template can index the filter with it and
   * pass it to `set`. An empty colour leaves the label without a class.
   */
  protected readonly ticks = [
    { flag: 'regular', label: 'Regular', colour: '' },
    { flag: 'recurring', label: 'Recurring', colour: '' },
    { flag: 'open', label: 'Open', colour: 'shift-open' },
    { flag: 'partial', label: 'Partially Filled', colour: 'shift-partial' },
    { flag: 'filled', label: 'Filled', colour: 'shift-filled' },
    { flag: 'completed', label: 'Completed', colour: 'shift-completed' },
  ] as const;
  /**
   * The select finds the chosen period by `selectedIndex`, so its options must be drawn from this
   * array in this order: index 1 gives 'week'.
   */
  protected readonly periods = [
    { view: 'month', label: 'Month' },
    { view: 'week', label: 'Week' },
    { view: 'day', label: 'Day' },
  ] as const;

  /**
   * Replaces the filter instead of changing it in place. Signals compare objects by identity, so a
   * changed field in the same object would notify nobody.
   */
  protected set(flag: keyof CalendarShiftFilter, isOn: boolean): void {
    this.filter.update((filter) => ({ ...filter, [flag]: isOn }));
  }

  /**
   * Does nothing unless the current filter lets something through. An unset `ongoing` counts as
   * off, so the first press turns it on; the other flags stay as they were and apply again after
   * the next press.
   */
  protected switchOngoing(): void {
    if (letsAnythingThrough(this.filter())) this.set('ongoing', !this.filter().ongoing);
  }
}
