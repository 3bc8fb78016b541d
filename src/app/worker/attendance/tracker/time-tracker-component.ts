import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { interval, share, startWith } from 'rxjs';
import { workTime } from '@app/core/server/server-time';
import { HOUR, formatDuration, formatTime } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { ShiftBreaks } from '@app/shifts/booked/shift-breaks';
import { clockOutKey } from '@app/shifts/booked/shift-stop';
import { stopped } from '@app/shifts/booked/tracker-changes';
import { calculateJobProgress, getTotalJobHoursNeeded } from '@app/shifts/rules/shift-texts';
import { totalTimeWorked } from '@app/shifts/rules/worked-time';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { ProgressRingComponent } from '@app/ui/badges/progress-ring-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { whileShown } from '@app/ui/page/while-shown';
import { ClockOutService } from './clock-out-service';
import { checkCareNotesExistIfRequired } from './visit-rules';

/** One timer for all clocks on show. Several looks a second, so that a late one skips no figure. */
const tick$ = interval(250).pipe(share());

/** The clock of a shift that the worker has clocked in to, with pause, resume and "Clock-out". */
@Component({
  selector: 'shared-time-tracker',
  imports: [IonButton, ProgressRingComponent],
  templateUrl: './time-tracker-component.html',
  styleUrl: './time-tracker-component.scss',
})
export class TimeTrackerComponent {
  readonly userData = input.required<UserRecord>();
  readonly jobItem = input.required<Shift>();

  private readonly actions = inject(ActionRunner);
  private readonly breaks = inject(ShiftBreaks);
  protected readonly clockOut = inject(ClockOutService);

  /** The time of day, not a count of ticks: timers sleep while the app is in the background. */
  private readonly now = signal(workTime());
  protected readonly rostly = computed(() => assignmentOf(this.jobItem().staffersAndShifts, this.userData()._id));
  protected readonly state = computed(() => this.rostly()?.tracker?.state);
  /** A clock-out that the server may not have: the clock stands still, and can't be stopped twice. */
  private readonly unsentEnd = computed(() =>
    this.actions.isRunning(clockOutKey(this.jobItem()._id)) ? undefined : this.rostly()?.unsent?.end,
  );
  protected readonly clockedOutAt = computed(() => this.timeOfDay(this.unsentEnd()?.end));
  protected readonly pressedAt = computed(() =>
    this.timeOfDay(this.clockOut.pressedBefore(this.jobItem(), this.userData())),
  );
  private readonly totalWorked = computed(() => {
    const [entry, end] = [this.rostly(), this.unsentEnd()];
    return totalTimeWorked(entry && end ? stopped(entry, end) : entry, this.now());
  });
  private readonly needed = computed(() =>
    getTotalJobHoursNeeded(this.jobItem().shiftStartTime, this.jobItem().shiftEndTime),
  );

  protected readonly timeToShow = computed(() =>
    this.state() ? formatDuration(this.totalWorked(), 'hh:mm:ss') : '00:00',
  );
  protected readonly hours = computed(() => (this.needed() / 1000 / HOUR).toFixed(2));
  protected readonly isShiftEnded = computed(
    () => this.state() === 'stopped' && !this.actions.isRunning(clockOutKey(this.jobItem()._id)),
  );
  protected readonly percentage = computed(() =>
    this.isShiftEnded() ? 100 : calculateJobProgress(this.totalWorked(), this.needed()),
  );
  protected readonly isAllowedToClockOut = computed(() => checkCareNotesExistIfRequired(this.jobItem()));

  constructor() {
    whileShown(() => tick$.pipe(startWith(0)).subscribe(() => this.now.set(workTime())));
  }

  private timeOfDay(time: number | undefined): string {
    return time ? formatTime(time, 'hh:mm A', this.jobItem().timeZone) : '';
  }

  protected toggle(): void {
    const ids = [this.jobItem()._id, this.userData()._id] as const;
    void (this.state() === 'played' ? this.breaks.pauseTracker(...ids) : this.breaks.resumeTracker(...ids));
  }
}
