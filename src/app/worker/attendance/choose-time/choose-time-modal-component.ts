/*
 * Lets somebody correct the start, end and breaks of worked time and hands the result back on
 * closing. The inputs seed two local signals, one for the times and one for the breaks, and the
 * captions, the sum and the movable ends are computed from them. Buttons and slider write to these
 * signals, so both show the same state. Nothing reaches the caller before submit.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MINUTE, type Seconds, formatSpan, formatTime, isSameDay, type Zone } from '@app/core/time/time';
import type { TrackerBreak, WishToGo } from '@app/records/shifts/shift';
import { timeWorked } from '@app/shifts/rules/worked-time';
import { ownModal } from '@app/ui/popups/own-modal';
import { RangeSliderComponent } from '@app/ui/pickers/range-slider-component';
import type { ChosenTimeRange, TimeSliderOptions } from './choose-time-rules';

/**
 * One time that the buttons can move, with the bounds that hold at this moment. It is built anew
 * after every change, because moving one end shifts the bounds of others.
 */
interface MovableEnd {
  caption: string;
  time: Seconds;
  earliest: Seconds;
  latest: Seconds;
  /**
   * Writes the time without checking it. The bounds are applied in move.
   */
  put: (time: Seconds) => void;
  /** Offered as it was pressed. */
  pressed?: WishToGo;
}

/**
 * The start and the end of worked time, by knobs and by buttons, and its breaks: any of them may have ended before somebody
 * thought of "Resume", so their ends move as well. What nobody moves keeps its exact time.
 */
@Component({
  selector: 'app-choose-time-modal',
  imports: [IonButton, RangeSliderComponent],
  template: `
    <h2>Edit Logged Hours</h2>
    <div class="ends">
      @for (end of ends(); track $index) {
        <div role="group" [attr.aria-label]="end.caption">
          <p class="caption">{{ end.caption }}</p>
          <p class="amount">{{ timeText(end.time) }}</p>
          <div class="steps">
            <button class="pill" [attr.aria-disabled]="end.time <= end.earliest" (click)="move(end, -step)">
              − 15 min
            </button>
            <button class="pill" [attr.aria-disabled]="end.time >= end.latest" (click)="move(end, step)">
              + 15 min
            </button>
            @if (end.pressed; as press) {
              <button class="pill press" (click)="move(end, press.at - end.time)">
                {{ timeText(press.at, 'h:mm A') }}, when you pressed {{ press.button }}
              </button>
            }
          </div>
        </div>
      }
    </div>
    <app-range-slider
      label="Start and end of your hours"
      [texts]="texts()"
      [min]="slider().min"
      [max]="slider().max"
      [step]="step"
      [values]="times()"
      (move)="times.set($event)"
    />
    <p aria-live="polite">
      <span class="visually-hidden">{{ texts().join(' - ') }}</span>
      <b>{{ sum() }} hours</b>{{ breaks().length ? ', without the breaks' : '' }}
    </p>
    <div class="actions">
      <ion-button fill="outline" (click)="close()">Cancel</ion-button>
      <ion-button (click)="submit()">Submit</ion-button>
    </div>
  `,
  styles: `
    .ends,
    .steps {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
    .ends > * {
      flex: 1 1 100px;

      &:nth-child(n + 3) {
        flex-basis: 100%;
      }
    }
    .steps {
      margin-top: 8px;
    }
    .pill {
      flex: 1 1 0;
      justify-content: center;
      min-height: 44px;
      padding: 0 6px;
      white-space: nowrap;

      &[aria-disabled='true'] {
        background: var(--r-sunk);
        color: var(--r-text-2);
      }
    }
    .press {
      flex-basis: 100%;
      padding: 4px 12px;
      white-space: normal;
    }
    app-range-slider {
      --thickness: 6px;
      margin-inline: 16px;
    }
  `,
  host: { class: 'dialog centred' },
})
export class ChooseTimeModalComponent {
  readonly slider = input.required<TimeSliderOptions>();
  readonly breaks = input<readonly TrackerBreak[]>([]);
  /** A press that came to nothing: the work may have ended then. */
  readonly earlier = input<WishToGo>();
  /** Of the shift: the worker may live in another one. */
  readonly zone = input.required<Zone>();

  protected readonly close = ownModal<ChosenTimeRange>();

  protected readonly step = 15 * MINUTE;
  /**
   * The knobs start at floor and ceil, and a zero there falls back to the outer bound. New slider
   * options discard what was chosen.
   */
  protected readonly times = linkedSignal<readonly Seconds[]>(() => {
    const { floor, ceil, min, max } = this.slider();
    return [floor || min, ceil || max];
  });
  /**
   * Changes go into new arrays, so the caller's breaks stay as they were.
   */
  private readonly breaksNow = linkedSignal(() => this.breaks());

  protected readonly texts = computed(() => this.times().map((time) => this.timeText(time)));
  protected readonly sum = computed(() => {
    const [start, end] = this.times();
    return formatSpan(timeWorked({ start, end, breaks: this.breaksNow() }, end));
  });
  protected readonly ends = computed((): MovableEnd[] => {
    const { min, max } = this.slider();
    const [start, end] = this.times();
    // The date is left out when the whole range lies within one day of the shift's zone.
    // Otherwise, the same clock time could mean two days.
    const dayOf = (time: Seconds) =>
      isSameDay(min, max, this.zone()) ? '' : `, ${formatTime(time, 'ddd, MMM D', this.zone())}`;
    const put = (index: number) => (time: Seconds) => this.times.update((times) => times.with(index, time));
    const pressed = this.earlier();
    return [
      { caption: `Start${dayOf(start)}`, time: start, earliest: min, latest: end, put: put(0) },
      { caption: `End${dayOf(end)}`, time: end, earliest: start, latest: max, put: put(1), pressed },
      ...this.breaksNow().map((taken, index, all) => ({
        caption: `Break from ${this.timeText(taken.start)} until`,
        time: Math.max(taken.start, taken.end || end),
        earliest: taken.start,
        latest: Math.max(taken.start, all.at(index + 1)?.start ?? end),
        put: (time: Seconds) => this.breaksNow.set(all.with(index, { ...taken, end: time })),
      })),
    ];
  });

  protected timeText(time: Seconds, pattern = 'h:mm a'): string {
    return formatTime(time, pattern, this.zone());
  }

  protected move({ time, earliest, latest, put }: MovableEnd, by: Seconds): void {
    // Buttons marked with aria-disabled still receive clicks, so the bounds are enforced here.
    // With a start of 9:00 and an end of 9:10, a step of 15 minutes gives 9:10. For an earlier
    // press the difference is passed, which lands on its exact second if that lies within the
    // bounds.
    put(Math.min(Math.max(time + by, earliest), latest));
  }

  protected submit(): void {
    const [startTime, endTime] = this.times();
    // Times and breaks that were not moved go back exactly as they came, to the second.
    void this.close({ startTime, endTime, breaks: this.breaksNow() });
  }
}
