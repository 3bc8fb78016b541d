/*
 * Draws the computed days as headings with their entries beneath. An entry is rendered through the
 * parent's template, which receives it as the implicit context value.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import type { CalendarEntry } from './calendar-days';
import { CalendarSheet } from './calendar-sheet';

/** A week's or a day's entries below one another. Days without any are left out. */
@Component({
  selector: 'app-day-list',
  imports: [NgTemplateOutlet],
  template: `
    @for (row of rows(); track row.day) {
      <h4 [class.today]="row.day === today()">{{ formatDay(row.day, 'dddd, MMMM D') }}</h4>
      <div>
        @for (entry of row.entries; track entry.key) {
          <ng-container *ngTemplateOutlet="template(); context: { $implicit: entry }" />
        }
      </div>
    } @empty {
      <p class="empty-list secondary">{{ emptyText() }}</p>
    }
  `,
  styles: `
    h4 {
      padding: 8px 16px;
      background: var(--r-sunk);
    }
    .today {
      background: var(--r-tint);
      color: var(--r-strong);
    }
    div {
      display: grid;
      gap: 6px;
      padding: 8px 16px 12px;
    }
  `,
})
export class DayListComponent<T extends CalendarEntry> extends CalendarSheet<T> {
  /**
   * This input fulfils the abstract period of the base class: an input signal is itself a function
   * that returns the view. The type leaves out the month.
   */
  readonly period = input.required<'week' | 'day'>();
  readonly emptyText = input('');

  /**
   * A length of 0 counts as false and drops the day; when no day remains, the template shows the
   * empty text.
   */
  protected readonly rows = computed(() => this.days().filter(({ entries }) => entries.length));
}
