/*
 * Shows the rows of a file as calendar entries, by month or by week. Each row is turned into one
 * entry for each span of its shift, and the entries are grouped by day for whichever view is on.
 * The present day and the times shown are read in the given zone. Both views share one date, which
 * the head and the "today" event can change.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { formatTime, type Zone } from '@app/core/time/time';
import { thisMinute } from '@app/core/time/this-minute';
import { byDay, dayOf, spansOf } from '../../calendar/calendar-days';
import { CalendarHeadComponent } from '../../calendar/calendar-head-component';
import { CalendarViewsComponent } from '../../calendar/calendar-views-component';
import { DayListComponent } from '../../calendar/day-list-component';
import { MonthGridComponent } from '../../calendar/month-grid-component';
import type { Cells } from './bulk-columns';
import { rowTimes } from './bulk-rows';

/** The rows of a file whose date and times can be read. */
@Component({
  selector: 'app-file-calendar',
  imports: [CalendarHeadComponent, CalendarViewsComponent, DayListComponent, MonthGridComponent],
  template: `
    <app-calendar-head [view]="view()" [(date)]="date">
      <app-calendar-views [(view)]="view" (today)="date.set(today())" />
    </app-calendar-head>
    @if (view() === 'month') {
      <app-month-grid [date]="date()" [today]="today()" [entries]="entries()">
        <ng-template let-entry
          ><span class="event shift-open short" [title]="entry.times">{{ entry.skill }}</span></ng-template
        >
      </app-month-grid>
    } @else {
      <app-day-list
        period="week"
        emptyText="No events to display"
        [date]="date()"
        [today]="today()"
        [entries]="entries()"
      >
        <ng-template let-entry
          ><span class="event shift-open">{{ entry.times }} {{ entry.skill }}</span></ng-template
        >
      </app-day-list>
    }
  `,
  styles: `
    app-calendar-head {
      margin-block: 8px;
    }
    .event {
      padding: 2px 4px;
    }
    .short {
      overflow: hidden;
      font-size: 12px;
      line-height: 16px;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class FileCalendarComponent {
  readonly rows = input.required<readonly Cells[]>();
  readonly zone = input.required<Zone>();

  protected readonly view = signal<'month' | 'week'>('month');
  protected readonly today = computed(() => dayOf(thisMinute(), this.zone()));
  /**
   * Can be set by hand, but goes back to today whenever `today` yields a new value, such as after
   * midnight or for another zone.
   */
  protected readonly date = linkedSignal(() => this.today());
  protected readonly entries = computed(() => byDay(this.rows().flatMap((row, index) => this.entriesOf(row, index))));

  private entriesOf(row: Cells, index: number) {
    const { start, end } = rowTimes(row, this.zone()) ?? {};
    // A row without readable times adds nothing, so the calendar may show fewer shifts than the
    // file has rows.
    if (!start || !end) return [];
    const [from, until] = [start, end].map((time) => formatTime(time, 'h:mma', this.zone()));
    // A shift from 10:00pm to 6:00am with two spans reads "10:00pm - 6:00am" on the first and
    // "until 6:00am" on the second. Both carry the same key, the row's place in the file.
    return spansOf(start, end, this.zone()).map((span, daysLater) => ({
      ...span,
      key: String(index),
      skill: row.skill,
      times: daysLater ? `until ${until}` : `${from} - ${until}`,
    }));
  }
}
