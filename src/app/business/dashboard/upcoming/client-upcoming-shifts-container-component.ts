import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { nowInSeconds } from '@app/core/time/time';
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
  templateUrl: './client-upcoming-shifts-container-component.html',
  styleUrl: './client-upcoming-shifts-container-component.scss',
  host: { '(document:keydown.escape)': 'hideTooltip()' },
})
export class ClientUpcomingShiftsContainerComponent {
  private readonly jobService = inject(JobService);
  private readonly underWay = new Map<string, Promise<ShiftRequestItem[]>>();

  protected readonly clock = businessToday();
  protected readonly date = signal(this.clock.today());
  protected readonly view = signal<CalendarView>('month');
  protected readonly jobStatusChecked = signal<CalendarShiftFilter>(EVERYTHING);
  private readonly url = computed(() => {
    const filter = this.jobStatusChecked();
    return letsAnythingThrough(filter) ? formatUrl(this.date(), this.view(), this.clock.zone(), filter) : '';
  });

  protected readonly jobs = new Load(() => this.getJobs(this.url()), { per: this.url, also: this.clock.today });
  protected readonly events = computed(() =>
    byDay(calendarEvents(this.jobs.value() ?? [], this.view(), nowInSeconds())),
  );
  protected readonly groupedJobs = new Load(
    async () => {
      const { today, zone } = this.clock;
      const jobs = await this.getJobs(formatUrl(today(), 'month', zone()));
      return groupClientShiftsByDuration(jobs, nowInSeconds(), zone());
    },
    { also: this.clock.today },
  );
  protected readonly popup = linkedSignal<unknown, { shift: CalendarShift; anchor: HTMLElement } | null>({
    source: () => [this.date(), this.view()],
    computation: () => null,
  });

  constructor() {
    afterLeaving(() => this.popup.set(null));
  }

  readonly doRefresh = (): Promise<unknown> => Promise.all([this.jobs.reload(), this.groupedJobs.reload()]);

  protected hideTooltip(): void {
    this.popup()?.anchor.querySelector('button')?.focus();
    this.popup.set(null);
  }

  /** Calendar and lists mostly ask for the same month at the same time: one request serves both. */
  private getJobs(url: string): Promise<ShiftRequestItem[]> {
    if (!url) return Promise.resolve([]);
    const jobs =
      this.underWay.get(url) ??
      this.jobService
        .getClientCalendarShifts(url)
        .then(({ results }) => results ?? [])
        .finally(() => this.underWay.delete(url));
    this.underWay.set(url, jobs);
    return jobs;
  }
}
