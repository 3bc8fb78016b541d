/*
 * Turns a date into the list of days to draw and pairs them with their entries. Subclasses supply
 * the period that decides how many days there are.
 */
import { Directive, TemplateRef, computed, contentChild, input } from '@angular/core';
import {
  type CalendarEntry,
  type CalendarView,
  type Day,
  type EntriesByDay,
  daysShown,
  formatDay,
} from './calendar-days';

/** What every view of the calendar takes. Its `ng-template` draws one entry. */
@Directive()
export abstract class CalendarSheet<T extends CalendarEntry> {
  readonly date = input.required<Day>();
  readonly today = input.required<Day>();
  readonly entries = input.required<EntriesByDay<T>>();

  protected readonly template = contentChild.required(TemplateRef);
  protected readonly formatDay = formatDay;
  protected readonly days = computed(() =>
    daysShown(this.date(), this.period()).map((day) => ({ day, entries: this.entries().get(day) ?? [] })),
  );

  /**
   * Subclass fields are set after those of this class; that works because the computed days read
   * the period lazily.
   */
  protected abstract readonly period: () => CalendarView;
}
