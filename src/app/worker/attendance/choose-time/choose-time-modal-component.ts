import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MINUTE, type Seconds, formatSpan, formatTime, isSameDay, type Zone } from '@app/core/time/time';
import type { TrackerBreak } from '@app/records/shifts/shift';
import { timeWorked } from '@app/shifts/rules/worked-time';
import { ownModal } from '@app/ui/popups/own-modal';
import { RangeSliderComponent } from '@app/ui/pickers/range-slider-component';
import type { ChosenTimeRange, TimeSliderOptions } from './choose-time-rules';

interface MovableEnd {
  name: string;
  caption: string;
  time: Seconds;
  earliest: Seconds;
  latest: Seconds;
  put: (time: Seconds) => void;
}

/**
 * The start and the end of worked time, by knobs and by buttons, and its breaks. The last one may have ended before somebody
 * thought of "Resume", so its end moves as well. What nobody moves keeps its exact time.
 */
@Component({
  selector: 'app-choose-time-modal',
  imports: [IonButton, RangeSliderComponent],
  template: `
    <h2>Edit Logged Hours</h2>
    <div class="ends">
      @for (end of ends(); track end.name) {
        <div role="group" [attr.aria-label]="end.name">
          <p class="caption">{{ end.caption }}</p>
          <p class="amount">{{ timeText(end.time) }}</p>
          <div class="steps">
            <button class="pill" [attr.aria-disabled]="end.time <= end.earliest" (click)="move(end, -step)">
              − 15 min
            </button>
            <button class="pill" [attr.aria-disabled]="end.time >= end.latest" (click)="move(end, step)">
              + 15 min
            </button>
          </div>
        </div>
      }
    </div>
    @for (taken of breaks().slice(0, -1); track taken.start) {
      <p class="caption">Break from {{ timeText(taken.start) }} until {{ timeText(taken.end) }}</p>
    }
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

      &:nth-child(3) {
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
  /** Of the shift: the worker may live in another one. */
  readonly zone = input.required<Zone>();

  protected readonly close = ownModal<ChosenTimeRange>();

  protected readonly step = 15 * MINUTE;
  protected readonly times = linkedSignal<readonly Seconds[]>(() => {
    const { floor, ceil, min, max } = this.slider();
    return [floor || min, ceil || max];
  });
  private readonly movedBreakEnd = signal<Seconds | undefined>(undefined);
  /** With the last one up to where it was moved, or as long as it runs. */
  private readonly breaksNow = computed(() => {
    const [, end] = this.times();
    const last = this.breaks().at(-1);
    const until = this.movedBreakEnd() ?? (last?.end || end);
    return last ? [...this.breaks().slice(0, -1), { start: last.start, end: Math.max(last.start, until) }] : [];
  });

  protected readonly texts = computed(() => this.times().map((time) => this.timeText(time)));
  protected readonly sum = computed(() => {
    const [start, end] = this.times();
    return formatSpan(timeWorked({ start, end, breaks: this.breaksNow() }, end));
  });
  protected readonly ends = computed((): MovableEnd[] => {
    const { min, max } = this.slider();
    const [start, end] = this.times();
    const dayOf = (time: Seconds) =>
      isSameDay(min, max, this.zone()) ? '' : `, ${formatTime(time, 'ddd, MMM D', this.zone())}`;
    const put = (index: number) => (time: Seconds) => this.times.update((times) => times.with(index, time));
    const last = this.breaksNow().at(-1);
    return [
      { name: 'Start', caption: `Start${dayOf(start)}`, time: start, earliest: min, latest: end, put: put(0) },
      { name: 'End', caption: `End${dayOf(end)}`, time: end, earliest: start, latest: max, put: put(1) },
      ...(last
        ? [
            {
              name: 'End of the break',
              caption: `Break from ${this.timeText(last.start)} until`,
              time: last.end,
              earliest: last.start,
              latest: Math.max(last.start, end),
              put: (time: Seconds) => this.movedBreakEnd.set(time),
            },
          ]
        : []),
    ];
  });

  protected timeText(time: Seconds): string {
    return formatTime(time, 'h:mm a', this.zone());
  }

  protected move({ time, earliest, latest, put }: MovableEnd, by: Seconds): void {
    put(Math.min(Math.max(time + by, earliest), latest));
  }

  protected submit(): void {
    const [startTime, endTime] = this.times();
    const isMoved =
      this.movedBreakEnd() !== undefined && this.breaksNow().at(-1)?.end !== (this.breaks().at(-1)?.end || endTime);
    void this.close({ startTime, endTime, ...(isMoved && { breaks: this.breaksNow() }) });
  }
}
