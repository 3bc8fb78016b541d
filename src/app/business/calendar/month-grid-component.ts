/*
 * Draws a month as a grid of seven columns, with weekday names on top and one cell for each day
 * from the base class. The cells need no placing of their own: the days come as whole weeks from
 * Sunday, so the grid wraps them correctly.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { type CalendarEntry, isSameMonth } from './calendar-days';
import { CalendarSheet } from './calendar-sheet';

/**
 * The first seven days also supply the weekday names. March 2025 begins on a Saturday, so its
 * cells run from Sunday 23 February to Saturday 5 April: 42 cells in 6 rows, with those of
 * February and April marked as outside.
 */
@Component({
  selector: 'app-month-grid',
  imports: [NgTemplateOutlet],
  template: `
    @for (cell of days().slice(0, 7); track $index) {
      <span class="caption" aria-hidden="true">{{ formatDay(cell.day, 'ddd') }}</span>
    }
    @for (cell of days(); track cell.day) {
      <div
        role="group"
        [class.outside]="!isSameMonth(cell.day, date())"
        [attr.aria-label]="formatDay(cell.day, 'dddd, MMMM D')"
        [attr.aria-current]="cell.day === today() ? 'date' : null"
      >
        <b aria-hidden="true">{{ formatDay(cell.day, 'D') }}</b>
        @for (entry of cell.entries; track entry.key) {
          <ng-container *ngTemplateOutlet="template(); context: { $implicit: entry }" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(7, minmax(0, 1fr));
    }
    span {
      padding: 4px 8px;
    }
    div {
      display: flex;
      flex-direction: column;
      gap: 3px;
      min-height: 76px;
      padding: 3px;
      border-top: 1px solid var(--r-line);
    }
    div:not(:nth-of-type(7n)) {
      border-inline-end: 1px solid var(--r-line);
    }
    .outside {
      background: #fafbfc;
    }
    b {
      width: 20px;
      border-radius: 10px;
      color: var(--r-text-2);
      font-size: 12px;
      line-height: 20px;
      font-weight: 600;
      text-align: center;
    }
    [aria-current] > b {
      background: var(--r-strong);
      color: #fff;
    }
  `,
})
export class MonthGridComponent<T extends CalendarEntry> extends CalendarSheet<T> {
  /**
   * A template reaches only members of its class, hence this field for the imported function.
   */
  protected readonly isSameMonth = isSameMonth;
  protected readonly period = () => 'month' as const;
}
