/*
 * Shows past and upcoming workers together in a month grid or a day list. Date and view determine
 * the range, which feeds the request for past shifts, while upcoming shifts and daily summaries
 * are fetched independently of it. Both results are merged into one map by day. A change of date
 * or view goes through one method, which also refreshes the upcoming half when today is in sight.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { RunOnce } from '@app/core/async/run-once';
import { SignedInUser } from '@app/session/signed-in-user';
import { JobService } from '@app/shifts/calls/job-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { businessToday } from '../../calendar/business-today';
import { type Day, byDay, dayOf, daysShown, rangeOf } from '../../calendar/calendar-days';
import { CalendarHeadComponent } from '../../calendar/calendar-head-component';
import { CalendarViewsComponent } from '../../calendar/calendar-views-component';
import { DayListComponent } from '../../calendar/day-list-component';
import { MonthGridComponent } from '../../calendar/month-grid-component';
import { fullName } from '../../worker-names';
import { ShiftExportService } from './shift-export-service';
import { type StafferShift, description, stafferShifts, summaryEvents, workerEvents } from './staffer-shift-events';

/** Every worker that the business had or has hired, day by day, and both as spreadsheets. */
@Component({
  selector: 'app-full-calender',
  imports: [
    CalendarHeadComponent,
    CalendarViewsComponent,
    DayListComponent,
    IonButton,
    IonContent,
    LoadStateComponent,
    MonthGridComponent,
    NgTemplateOutlet,
  ],
  templateUrl: './full-calender-page.html',
  styleUrl: './full-calender-page.scss',
})
export class FullCalenderPage {
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly user = inject(SignedInUser).user;
  protected readonly exports = inject(ShiftExportService);

  protected readonly today = businessToday().today;
  /**
   * Takes today's value once as the starting point; a later change of today doesn't move the date
   * shown.
   */
  protected readonly date = signal(this.today());
  protected readonly view = signal<'month' | 'week'>('month');
  /**
   * For March 2025 in the month view this runs from 22 February until 6 April, the latter
   * excluded. The first day is not shown itself, but a shift that began on it may end on the 23rd.
   */
  private readonly range = computed(() => rangeOf(this.date(), this.view()));

  protected readonly past = new Load(() => this.exports.pastShifts(...this.range()), {
    per: this.range,
    also: this.today,
  });
  protected readonly coming = new Load(
    async () => {
      // The two requests run side by side, and if either fails the whole load fails, so shifts
      // never appear without their summaries.
      const [shifts, dailySummary] = await Promise.all([
        this.jobs.upcomingStaffersGroupedByShiftDate(),
        this.jobs.getDailySummary(this.user()?.entityId?._id ?? ''),
      ]);
      return { upcomingShifts: stafferShifts(shifts), dailySummary };
    },
    { also: this.today },
  );
  /**
   * A half that has no value yet counts as empty, so the other can be drawn in the meantime.
   */
  protected readonly events = computed(() => {
    const past = this.past.value() ?? [];
    const { upcomingShifts = [], dailySummary = [] } = this.coming.value() ?? {};
    // A shift may have ended since the upcoming ones were fetched.
    const ended = new Set(past.map(({ shift }) => shift._id));
    // The comparison is by shift, not by worker: once a shift is among the past ones, all its
    // upcoming rows go, and nobody is listed twice for it.
    const upcoming = upcomingShifts.filter(({ shift }) => !ended.has(shift._id));
    // Sorting is stable, so of two entries with the same start the completed one comes first.
    // Summaries start at 24 and end up last.
    return byDay([
      ...workerEvents(past, 'completed'),
      ...workerEvents(upcoming, 'upcoming'),
      ...summaryEvents(dailySummary),
    ]);
  });

  /**
   * When the view is left out, the current one stays. Both signals are set before the reload is
   * considered, and its promise is not awaited.
   */
  protected show(date: Day, view = this.view()): void {
    this.date.set(date);
    this.view.set(view);
    if (daysShown(date, view).includes(this.today())) void this.coming.reload();
  }

  /**
   * For a shift from 10 pm to 2 am, the first day reads '10:00pm' in the month and '10:00pm -
   * 2:00am' in the list; the next day reads 'until 2:00am' in both. The start day is taken in the
   * shift's own zone, the same one that split it into days.
   */
  protected hoursOf({ shift, clock }: StafferShift, day: Day): string {
    const end = clock.end('h:mma');
    if (day > dayOf(shift.shiftStartTime, clock.zone)) return `until ${end}`;
    return clock.start('h:mma') + (this.view() === 'week' ? ` - ${end}` : '');
  }

  protected async showWorker(worked: StafferShift): Promise<void> {
    const { staffer } = worked;
    const popup = { heading: fullName(staffer), message: description(worked), imgURL: staffer.profileUrl?.url };
    // The run has one key for all workers, not one for each.
    await this.runOnce.run('calendar-worker', () => this.popups.showModal({ ...popup, btn: 'Dismiss' }));
  }
}
