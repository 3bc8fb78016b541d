import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MINUTE, type Seconds, formatSpan, formatTime, isSameDay, type Zone } from '@app/core/time/time';
import { ownModal } from '@app/ui/popups/own-modal';
import { RangeSliderComponent } from '@app/ui/pickers/range-slider-component';
import type { ChosenTimeRange, TimeSliderOptions } from './choose-time-rules';

/** The start and the end of worked time, by knobs and by buttons. One that nobody moves keeps its exact time. */
@Component({
  selector: 'app-choose-time-modal',
  imports: [IonButton, RangeSliderComponent],
  template: `
    <h2>Edit Logged Hours</h2>
    <div class="ends">
      @for (end of ends(); track end.name) {
        <div role="group" [attr.aria-label]="end.name">
          <p class="caption">{{ end.name }}{{ end.day }}</p>
          <p class="amount">{{ texts()[$index] }}</p>
          <div class="steps">
            <button class="pill" [attr.aria-disabled]="end.time <= end.earliest" (click)="move($index, -step)">
              − 15 min
            </button>
            <button class="pill" [attr.aria-disabled]="end.time >= end.latest" (click)="move($index, step)">
              + 15 min
            </button>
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
      <b>{{ sum() }} hours</b>, breaks included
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
  /** Of the shift: the worker may live in another one. */
  readonly zone = input.required<Zone>();

  protected readonly close = ownModal<ChosenTimeRange>();

  protected readonly step = 15 * MINUTE;
  protected readonly times = linkedSignal<readonly Seconds[]>(() => {
    const { floor, ceil, min, max } = this.slider();
    return [floor || min, ceil || max];
  });
  protected readonly texts = computed(() => this.times().map((time) => formatTime(time, 'h:mm a', this.zone())));
  protected readonly sum = computed(() => formatSpan((this.times()[1] - this.times()[0]) * 1000));
  protected readonly ends = computed(() => {
    const { min, max } = this.slider();
    const [start, end] = this.times();
    const dayOf = (time: Seconds) =>
      isSameDay(min, max, this.zone()) ? '' : `, ${formatTime(time, 'ddd, MMM D', this.zone())}`;
    return [
      { name: 'Start', day: dayOf(start), time: start, earliest: min, latest: end },
      { name: 'End', day: dayOf(end), time: end, earliest: start, latest: max },
    ];
  });

  protected move(index: number, by: Seconds): void {
    const { time, earliest, latest } = this.ends()[index];
    this.times.update((times) => times.with(index, Math.min(Math.max(time + by, earliest), latest)));
  }

  protected submit(): void {
    const [startTime, endTime] = this.times();
    void this.close({ startTime, endTime });
  }
}
