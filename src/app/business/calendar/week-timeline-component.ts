/*
 * Draws a week as seven rows on a common scale of hours, wide enough to scroll sideways. The days
 * of the base class pass through the lane placement, which gives entries that overlap separate
 * grid rows. Left margin and width come from hours times the pixel width of one hour. After
 * rendering, the host scrolls to the hour where the week's work is centred.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, afterRenderEffect, computed, inject } from '@angular/core';
import { HOUR, formatTime, UTC } from '@app/core/time/time';
import { type CalendarEntry, inLanes } from './calendar-days';
import { CalendarSheet } from './calendar-sheet';

/** Pixels. */
const HOUR_WIDTH = 80;

/** Seven rows of 24 hours. */
@Component({
  selector: 'app-week-timeline',
  imports: [NgTemplateOutlet],
  template: `
    <div class="day" aria-hidden="true">
      <b></b>
      @for (hour of hours; track hour) {
        <span class="caption">{{ hour }}</span>
      }
    </div>
    @for (row of rows(); track row.day) {
      <div class="day" role="group" [attr.aria-label]="formatDay(row.day, 'dddd, MMMM D')">
        <b aria-hidden="true" [class.today]="row.day === today()">{{ formatDay(row.day, 'DD  ddd') }}</b>
        <div class="lanes">
          @for (placed of row.lanes; track placed.entry.key) {
            <div
              [style.grid-row]="placed.lane + 1"
              [style.margin-left.px]="placed.entry.from * hourWidth"
              [style.width.px]="placed.hours * hourWidth"
            >
              <ng-container *ngTemplateOutlet="template(); context: { $implicit: placed.entry }" />
            </div>
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      max-height: 70vh;
      overflow: auto;
      scroll-padding: 32px 0 0 70px;
    }
    .day {
      display: flex;
      width: max-content;
      border-bottom: 1px solid var(--r-line);
      background: #fff;
    }
    .day:first-child {
      position: sticky;
      top: 0;
      z-index: 2;
    }
    b {
      position: sticky;
      left: 0;
      z-index: 1;
      width: 70px;
      padding: 4px 8px;
      border-inline-end: 1px solid var(--r-line);
      background: #fff;
      font-size: 13px;
    }
    .today {
      background: var(--r-tint);
      color: var(--r-strong);
    }
    span {
      width: var(--hour);
      padding: 4px;
    }
    .lanes {
      display: grid;
      gap: 3px;
      width: calc(24 * var(--hour));
      min-height: 52px;
      padding: 3px 0;
      background: linear-gradient(to left, var(--r-line) 1px, transparent 0) 0 0 / var(--hour);
    }
    .lanes > div {
      display: grid;
      grid-column: 1;
    }
  `,
  host: { '[style.--hour.px]': 'hourWidth' },
})
export class WeekTimelineComponent<T extends CalendarEntry> extends CalendarSheet<T> {
  protected readonly period = () => 'week' as const;
  /**
   * Entries and, through the CSS variable, the hour columns take their size from this one value,
   * which keeps them aligned.
   */
  protected readonly hourWidth = HOUR_WIDTH;
  /**
   * Counted from the epoch in UTC, where no clock change can skip or repeat an hour label.
   */
  protected readonly hours = Array.from({ length: 24 }, (_, hour) => formatTime(hour * HOUR, 'h:mma', UTC));
  /**
   * Lane placement expects the entries by their start. Spans of 9 to 13 and 12 to 15 take lanes 0
   * and 1, and one that starts at 13 returns to lane 0.
   */
  protected readonly rows = computed(() => this.days().map(({ day, entries }) => ({ day, lanes: inLanes(entries) })));
  /** The week opens two hours before its middle shift begins, not at an empty night. */
  private readonly firstHour = computed(() => {
    // The starts arrive day by day and must be sorted across the week; without the comparison
    // function they would sort as text, with 10 before 9.
    const starts = this.days()
      .flatMap(({ entries }) => entries.map(({ from }) => from))
      .sort((one, other) => one - other);
    // A fractional index is cut off by at(). Starts of 9, 12.5 and 18 give index 1, so 12.5, and
    // the week opens at 10. A week without entries opens at 8.
    return Math.floor(starts.at(starts.length / 2) ?? 10) - 2;
  });

  constructor() {
    super();
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Scrolling must wait until the rows exist and have their width. The effect depends on the
    // hour alone, so new entries that leave it unchanged don't move what the user has scrolled to.
    // Hour 10 means 800 pixels.
    afterRenderEffect(() => host.scrollTo({ left: this.firstHour() * HOUR_WIDTH }));
  }
}
