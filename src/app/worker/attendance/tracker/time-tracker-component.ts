/*
 * Shows the worked time of one shift as a running clock, with its break button and the way to
 * clock out. The worker's entry in the shift gives the state, and the time of day, read at each
 * tick, gives the figure; everything shown is computed from these two. Presses go out to
 * `ShiftBreaks` and `ClockOutService`, and their effect comes back through the shift input. The
 * key from `clockOutKey` ties this view to the clock-out in progress, so that the finished picture
 * waits until that action is over.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { interval, share, startWith } from 'rxjs';
import { HOUR, formatSpan, formatTime } from '@app/core/time/time';
import { nowInSeconds } from '@app/core/time/present';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { ShiftBreaks } from '@app/shifts/booked/shift-breaks';
import { clockOutKey } from '@app/shifts/booked/shift-stop';
import { stopped } from '@app/shifts/booked/tracker-changes';
import { clockOutNote } from '@app/shifts/rules/clock-out-note';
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
  template: `
    <app-progress-ring label="Time worked" [percent]="percentage()" [class.paused]="state() === 'paused'">
      @if (isShiftEnded()) {
        <i class="fa fa-check" aria-hidden="true"></i>
        <img src="assets/images/clap.png" alt="" width="64" height="64" />
        <strong>Today's shift completed</strong>
      } @else {
        <p class="clock figures" role="timer">{{ timeToShow() }}</p>
        <p class="units caption" aria-hidden="true"><span>HH</span><span>MM</span><span>SS</span></p>
        <p class="secondary">
          @if (clockedOutAt(); as time) {
            Clocked out at {{ time }}
          } @else {
            {{ hours() }} hours needed today
          }
        </p>
        @if (!clockedOutAt() && (state() === 'played' || state() === 'paused')) {
          <button type="button" [attr.aria-label]="state() === 'played' ? 'Pause' : 'Resume'" (click)="toggle()">
            <i [class]="state() === 'played' ? 'fa fa-pause' : 'fa fa-play'" aria-hidden="true"></i>
          </button>
        }
      }
    </app-progress-ring>
    @if (!isShiftEnded()) {
      <div class="chips" role="status">
        @if (earlierWish(); as note) {
          <span class="chip warning"><i class="fa fa-clock" aria-hidden="true"></i>{{ note }}</span>
        }
        @if (state() === 'paused' && !clockedOutAt()) {
          <span class="chip warning"><i class="fa fa-mug-hot" aria-hidden="true"></i>On a break</span>
        }
        @if (rostly()?.unsent) {
          <span class="chip unsent"
            ><i class="fa fa-clock" aria-hidden="true"></i>Saved on this device, not sent yet</span
          >
        }
      </div>
      @if (!clockedOutAt()) {
        <ion-button
          expand="block"
          [disabled]="!isAllowedToClockOut()"
          (click)="clockOut.endShiftOffline(jobItem(), userData())"
        >
          Clock-out
          <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
        </ion-button>
      }
      @if (!isAllowedToClockOut()) {
        <p class="field-help">You must fill out the Care Notes before you Clock-out</p>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
      max-width: 420px;
      margin-inline: auto;
      text-align: center;
    }
    app-progress-ring {
      justify-self: center;
      width: min(252px, 100%);
    }
    .clock {
      margin-top: 28px;
      font-size: 44px;
      line-height: 48px;
      font-weight: 650;
      letter-spacing: -0.02em;

      .paused & {
        color: var(--r-text-3);
      }
    }
    .units {
      display: grid;
      grid-template-columns: repeat(3, 60px);
      margin-bottom: 8px;
    }
    button {
      width: 52px;
      height: 52px;
      margin-top: 8px;
      border-radius: 50%;
      background: var(--r-dark);
      color: #fff;
      font-size: 18px;
      touch-action: manipulation;
    }
    .fa-check {
      color: var(--r-success);
      font-size: 28px;
    }
    img {
      margin-block: 8px;
    }
    strong {
      max-width: 130px;
    }
    .chips {
      justify-content: center;
      min-height: 26px;
    }
    /* On a good line it is sent before anybody could read this. */
    .unsent {
      animation: after-a-while 1.5s step-end;
    }
    @keyframes after-a-while {
      from {
        position: absolute;
        visibility: hidden;
      }
    }
  `,
})
export class TimeTrackerComponent {
  readonly userData = input.required<UserRecord>();
  readonly jobItem = input.required<Shift>();

  private readonly actions = inject(ActionRunner);
  private readonly breaks = inject(ShiftBreaks);
  protected readonly clockOut = inject(ClockOutService);

  /** The time of day, not a count of ticks: timers sleep while the app is in the background. */
  private readonly now = signal(nowInSeconds());
  /**
   * Undefined when the shift holds no entry for this worker. What is derived from it has to cope
   * with that: there is then no state, and so no break button.
   */
  protected readonly rostly = computed(() => assignmentOf(this.jobItem().staffersAndShifts, this.userData()._id));
  protected readonly state = computed(() => this.rostly()?.tracker?.state);
  /** A clock-out that the server may not have: the clock stands still, and can't be stopped twice. */
  private readonly unsentEnd = computed(() =>
    this.actions.isRunning(clockOutKey(this.jobItem()._id)) ? undefined : this.rostly()?.unsent?.end,
  );
  /**
   * An empty string when there is no unsent end. The template uses it as a switch too: any text
   * here hides the break button and "Clock-out" and takes the place of the hours needed.
   */
  protected readonly clockedOutAt = computed(() => this.timeOfDay(this.unsentEnd()?.end));
  protected readonly earlierWish = computed(() => {
    // An end that waits to be sent settles the matter, so a press from before it is no longer
    // mentioned. `ClockOutService` also returns nothing while its questions are open, which keeps
    // the note from showing up during the very press it would describe.
    const wishToGo = this.unsentEnd() ? undefined : this.clockOut.earlierWish(this.jobItem(), this.userData());
    return clockOutNote({ wishToGo }, this.jobItem());
  });
  private readonly totalWorked = computed(() => {
    const entry = this.rostly();
    const end = this.unsentEnd();
    // With an unsent end the entry is first turned into a stopped one, so the total stays put
    // although `now` goes on. Without it the clock would run on after "Clocked out at". With no
    // entry at all, undefined is passed on as it is.
    return totalTimeWorked(entry && end ? stopped(entry, end) : entry, this.now());
  });
  private readonly needed = computed(() =>
    getTotalJobHoursNeeded(this.jobItem().shiftStartTime, this.jobItem().shiftEndTime),
  );

  /**
   * 3,725 seconds worked are shown as 01:02:05.
   */
  protected readonly timeToShow = computed(() => formatSpan(this.totalWorked(), 'hh:mm:ss'));
  /**
   * `needed` is in milliseconds, `HOUR` in seconds. A shift of eight and a half hours is
   * 30,600,000 / 1000 / 3600, shown as 8.50.
   */
  protected readonly hours = computed(() => (this.needed() / 1000 / HOUR).toFixed(2));
  /**
   * The state may turn to stopped while the clock-out action is still running. Waiting for the
   * action keeps the clock in place until its outcome is known.
   */
  protected readonly isShiftEnded = computed(
    () => this.state() === 'stopped' && !this.actions.isRunning(clockOutKey(this.jobItem()._id)),
  );
  /**
   * An ended shift fills the ring even if fewer hours were worked than planned.
   */
  protected readonly percentage = computed(() =>
    this.isShiftEnded() ? 100 : calculateJobProgress(this.totalWorked(), this.needed()),
  );
  /**
   * The same check as in `ClockOutQuestions.passGates`. Here it disables the button and shows the
   * reason; there it is made again after the tap. Change the rule in `visit-rules`, so that both
   * stay in step.
   */
  protected readonly isAllowedToClockOut = computed(() => checkCareNotesExistIfRequired(this.jobItem()));

  constructor() {
    // `startWith` sets the time at once, so a clock that comes back on show does not display an
    // old figure until the next tick. Setting a signal to the value it already has notifies
    // nobody, so a tick that finds the same time causes no work. The interval is shared and stops
    // when its last subscriber has gone.
    whileShown(() => tick$.pipe(startWith(0)).subscribe(() => this.now.set(nowInSeconds())));
  }

  private timeOfDay(time: number | undefined): string {
    // Formatted in the zone of the shift's clock, not that of the device, so a worker whose phone
    // is set to another zone reads the time at the workplace.
    return time ? formatTime(time, 'hh:mm A', shiftClock(this.jobItem()).zone) : '';
  }

  protected toggle(): void {
    const ids = [this.jobItem()._id, this.userData()._id] as const;
    // Any state but played leads to resume. That is enough because the template offers the button
    // only while the state is played or paused and no clock-out waits to be sent. The promise is
    // dropped on purpose: the new state arrives through the shift input, not from here.
    void (this.state() === 'played' ? this.breaks.pauseTracker(...ids) : this.breaks.resumeTracker(...ids));
  }
}
