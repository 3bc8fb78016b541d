/*
 * Loads the business's shifts and shows them twice: as a month, week or day calendar, and as a
 * list grouped by how soon they start. The date, view and filter signals feed one computed url,
 * whose shifts become the calendar's events; the list has a loader of its own that ignores those
 * three. Both loaders go through `getJobs`, which shares requests that are still under way. A
 * click on an event card stores its shift and element in `popup`, and a change of date or view
 * clears it again.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import { thisMinute } from '@app/core/time/this-minute';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { JobService } from '@app/shifts/calls/job-service';
import { groupClientShiftsByDuration } from '@app/shifts/rules/client-shifts';
import type { CalendarShiftFilter } from '@app/shifts/rules/shift-filters';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { afterLeaving } from '@app/ui/page/while-shown';
import { businessToday } from '../../calendar/business-today';
import { type CalendarView, byDay } from '../../calendar/calendar-days';
import { CalendarHeadComponent } from '../../calendar/calendar-head-component';
import { DayListComponent } from '../../calendar/day-list-component';
import { MonthGridComponent } from '../../calendar/month-grid-component';
import { WeekTimelineComponent } from '../../calendar/week-timeline-component';
import { type CalendarShift, calendarEvents, formatUrl, letsAnythingThrough } from './calendar-events';
import { CalendarEventsComponent } from './calendar-events-component';
import { CalendarFilterComponent } from './calendar-filter-component';
import { ClientUpcomingShiftsListComponent } from './client-upcoming-shifts-list-component';
import { EventCardComponent } from './event-card-component';

/**
 * The filter at the start: each tick box on, and `ongoing` left out, which the filter bar treats
 * as off.
 */
const EVERYTHING = { regular: true, recurring: true, open: true, partial: true, filled: true, completed: true };

/** The calendar of the business's shifts, and beside it those still to come this month. */
@Component({
  selector: 'app-client-upcoming-shifts-container',
  imports: [
    CalendarEventsComponent,
    CalendarFilterComponent,
    CalendarHeadComponent,
    ClientUpcomingShiftsListComponent,
    DayListComponent,
    EventCardComponent,
    LoadStateComponent,
    MonthGridComponent,
    WeekTimelineComponent,
  ],
  template: `
    <header>
      <h2>Upcoming shifts</h2>
      <app-calendar-filter [(filter)]="jobStatusChecked" [(view)]="view" />
    </header>
    <div class="lists">
      <div>
        <app-load-state [of]="groupedJobs" />
        @if (groupedJobs.value(); as groups) {
          <app-client-upcoming-shifts-list [groupedJobs]="groups" />
        }
      </div>
    </div>
    <div id="calendarDiv" class="card" [attr.aria-busy]="jobs.isWaiting()">
      <app-calendar-head [view]="view()" [(date)]="date" />
      <app-load-state [of]="jobs" [shapes]="0" />
      @switch (view()) {
        @case ('month') {
          <app-month-grid [date]="date()" [today]="clock.today()" [entries]="events()">
            <ng-template let-event>
              <app-event-card
                [event]="event"
                [isMonth]="true"
                (selected)="popup.set({ shift: event.shift, anchor: $event })"
              />
            </ng-template>
          </app-month-grid>
        }
        @case ('week') {
          <app-week-timeline [date]="date()" [today]="clock.today()" [entries]="events()">
            <ng-template let-event>
              <app-event-card [event]="event" (selected)="popup.set({ shift: event.shift, anchor: $event })" />
            </ng-template>
          </app-week-timeline>
        }
        @case ('day') {
          <app-day-list
            period="day"
            [date]="date()"
            [today]="clock.today()"
            [entries]="events()"
            [emptyText]="jobs.value() ? 'No Jobs Found' : ''"
          >
            <ng-template let-event>
              <app-event-card [event]="event" (selected)="popup.set({ shift: event.shift, anchor: $event })" />
            </ng-template>
          </app-day-list>
        }
      }
      @if (popup(); as shown) {
        <app-calendar-events [extendedProps]="shown.shift" [anchor]="shown.anchor" (hidePopup)="hideTooltip()" />
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 4px 12px;
      margin-top: 8px;
    }
    header {
      display: flex;
      flex-wrap: wrap;
      grid-column: 1 / -1;
      align-items: center;
      justify-content: space-between;
      column-gap: 16px;
    }
    .lists > div {
      max-height: 50vh;
      overflow-y: auto;
      scrollbar-width: thin;
    }
    #calendarDiv {
      position: relative;
      min-height: 520px;
      margin: 0;
      padding: 0 0 12px;
    }
    [aria-busy='true'] > :last-child {
      animation: breathe 1.2s ease-in-out infinite alternate;
    }
    @media (min-width: 1100px) {
      :host {
        grid-template-columns: 272px minmax(0, 1fr);
      }
      /* As high as the calendar, however many shifts there are. */
      .lists {
        position: relative;
      }
      .lists > div {
        position: absolute;
        inset: 0;
        max-height: none;
      }
    }
  `,
  host: { '(document:keydown.escape)': 'hideTooltip()' },
})
export class ClientUpcomingShiftsContainerComponent {
  private readonly jobService = inject(JobService);
  /**
   * Requests in flight, by url. It holds promises rather than results, so a second caller can join
   * before the answer is there. Both then receive the same array, and changing it in place would
   * change it for the other as well.
   */
  private readonly underWay = new Map<string, Promise<ShiftRequestItem[]>>();

  protected readonly clock = businessToday();
  /**
   * Takes today's date once, as a starting point. From then on it moves with the calendar head's
   * two-way binding and does not follow the clock into the next day.
   */
  protected readonly date = signal(this.clock.today());
  protected readonly view = signal<CalendarView>('month');
  protected readonly jobStatusChecked = signal<CalendarShiftFilter>(EVERYTHING);
  /**
   * Reads the filter, date, view and zone, so a change in one of them leads to another request. A
   * filter that lets nothing through skips the formatting, and `getJobs` then answers without a
   * request.
   */
  private readonly url = computed(() => {
    const filter = this.jobStatusChecked();
    return letsAnythingThrough(filter) ? formatUrl(this.date(), this.view(), this.clock.zone(), filter) : '';
  });

  /**
   * The url does not read `clock.today`, because `date` only started from it; the turn of the day
   * is therefore handed over separately under `also`.
   */
  protected readonly jobs = new Load(() => this.getJobs(this.url()), {
    per: this.url,
    also: this.clock.today,
    isLive: true,
  });
  /**
   * Until shifts have arrived, the fallback to an empty list lets the calendar draw its empty
   * frame. The day view has to tell "not loaded" from "none found", so the template checks
   * `jobs.value()` itself before it writes 'No Jobs Found'.
   */
  protected readonly events = computed(() => byDay(calendarEvents(this.jobs.value() ?? [], this.view(), thisMinute())));
  protected readonly groupedJobs = new Load(
    async () => {
      const { today, zone } = this.clock;
      // Asks for the month around today and passes no filter, so paging through the calendar or
      // unticking a box leaves the list beside it unchanged.
      const jobs = await this.getJobs(formatUrl(today(), 'month', zone()));
      return groupClientShiftsByDuration(jobs, nowInSeconds());
    },
    { also: this.clock.today },
  );
  /**
   * A writable signal that falls back to null by itself. The source builds a new array whenever
   * `date` or `view` changes, so the computation runs and the popup closes; otherwise it could
   * stay anchored to a card that is no longer drawn. Between such changes the cards set it freely.
   */
  protected readonly popup = linkedSignal<unknown, { shift: CalendarShift; anchor: HTMLElement } | null>({
    source: () => [this.date(), this.view()],
    computation: () => null,
  });

  constructor() {
    // The popup's value holds an element of this page as its anchor, so the callback lets go of
    // both together.
    afterLeaving(() => this.popup.set(null));
  }

  /**
   * An arrow function in a field keeps its `this` when it is handed around as a value. The promise
   * settles once both reloads have succeeded, or as soon as one of them fails.
   */
  readonly doRefresh = (): Promise<unknown> => Promise.all([this.jobs.reload(), this.groupedJobs.reload()]);

  /**
   * Runs when the popup asks to be hidden and on Escape anywhere in the document. With no popup
   * open, the optional chain skips the focus and setting null again changes nothing.
   */
  protected hideTooltip(): void {
    // Must come before the popup is cleared, since the anchor is read from it. The anchor is the
    // event card, and its button is where the popup was opened, so keyboard users carry on from
    // there.
    this.popup()?.anchor.querySelector('button')?.focus();
    this.popup.set(null);
  }

  /** Calendar and lists mostly ask for the same month at the same time: one request serves both. */
  private getJobs(url: string): Promise<ShiftRequestItem[]> {
    // Without a url there is nothing to ask for, so the caller gets an empty list and the service
    // is left alone.
    if (!url) return Promise.resolve([]);
    // Joins a request for the same url if one is running, otherwise starts one. An answer without
    // `results` counts as no shifts. `finally` removes the entry after success and failure alike,
    // so a later reload asks the service again instead of receiving an old answer or an old error.
    const jobs =
      this.underWay.get(url) ??
      this.jobService
        .getClientCalendarShifts(url)
        .then(({ results }) => results ?? [])
        .finally(() => this.underWay.delete(url));
    // A joined request is simply stored again under its own key. `finally` callbacks run
    // asynchronously, so the entry is in place before its removal can happen.
    this.underWay.set(url, jobs);
    return jobs;
  }
}
