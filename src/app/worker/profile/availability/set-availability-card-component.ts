/*
 * Draws one day with its range slider, its times as text and its on/off switch. The stored times
 * feed a local copy, which follows the knobs while they move and from which the text and the
 * outgoing entry are computed. Nothing is saved here: letting go of a knob or using the switch
 * emits an entry to the parent, and the result comes back through the schedule input.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Seconds, formatTime } from '@app/core/time/time';
import { RangeSliderComponent } from '@app/ui/pickers/range-slider-component';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import {
  type AvailabilityDay,
  type AvailabilityEntry,
  type Calendar,
  type DayChange,
  entryOf,
} from './availability-rules';

/**
 * The slider is given the stored times, not the shown ones, so its own moves aren't fed back into
 * it. Each move updates the shown times before settling emits the entry built from them. Its step
 * of 1800 seconds is half an hour.
 */
@Component({
  selector: 'app-set-availability-card',
  imports: [RangeSliderComponent, ToggleComponent, TranslatePipe],
  template: `
    @let row = schedule();
    @let day = 'SET_AVAILABILITY.' + (row.isToday ? 'Today' : row.day) | translate;
    @let name = calendar().isWeekly ? day : day + ', ' + row.date;
    <div class="day">
      <b>{{ day }}</b>
      @if (!calendar().isWeekly) {
        <p class="secondary">{{ row.date }}</p>
      }
    </div>
    <app-range-slider
      [label]="name"
      [texts]="times()"
      [min]="row.slider.min"
      [max]="row.slider.max"
      [step]="1800"
      [values]="stored()"
      [disabled]="!row.slider.ticked"
      (move)="shown.set($event)"
      (settle)="setNewTime.emit(entry())"
    />
    <p class="figures">{{ times().join(' - ') }}</p>
    <shared-toggle
      [label]="name"
      [checked]="row.slider.ticked"
      (toggleChange)="toggleAvailability.emit({ isActive: $event.value, availability: entry() })"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: 'day switch' auto 'times switch' auto 'slider slider' auto / minmax(0, 1fr) auto;
      align-items: center;
      column-gap: 8px;
      padding-block: 12px 4px;

      @media (min-width: 768px) {
        grid-template: 'day slider times switch' auto / 160px minmax(0, 1fr) 140px auto;
        column-gap: 16px;
        padding-block: 12px;
      }
    }
    :host(.off) {
      background: transparent;
      box-shadow: 0 0 0 1px var(--r-line);
      color: var(--r-text-2);
    }
    .day {
      grid-area: day;
    }
    .day::first-letter {
      text-transform: uppercase;
    }
    .figures {
      grid-area: times;
      font-size: 14px;
    }
    shared-toggle {
      grid-area: switch;
    }
    app-range-slider {
      grid-area: slider;
      margin: 0 10px;
    }
  `,
  host: { class: 'card', '[class.off]': '!schedule().slider.ticked' },
})
export class SetAvailabilityCardComponent {
  readonly schedule = input.required<AvailabilityDay>();
  readonly calendar = input.required<Calendar>();
  /** A knob was let go. */
  readonly setNewTime = output<AvailabilityEntry>();
  /**
   * Carries the wanted state together with the times on show, so switching a day on also tells the
   * parent its hours.
   */
  readonly toggleAvailability = output<DayChange>();

  /** The same while the times are: another day's save doesn't pull a knob from under the finger. */
  protected readonly stored = computed(() => [this.schedule().slider.floor, this.schedule().slider.ceil], {
    // Compares the two times by position. Without it each new schedule object would yield a new
    // array, and the copy below would start over in the middle of a drag.
    equal: (one, other) => one.every((time, index) => time === other[index]),
  });
  /**
   * Holds the knobs' position until the stored times really change, and then takes those over,
   * dropping the local move.
   */
  protected readonly shown = linkedSignal<readonly Seconds[]>(this.stored);
  protected readonly times = computed(() =>
    this.shown().map((time) => formatTime(time, 'h:mm a', this.calendar().zone)),
  );
  /**
   * The row's entry with the shown times in place of the stored ones, the first as lower and the
   * second as upper.
   */
  protected readonly entry = computed(() => {
    const [lower, upper] = this.shown();
    return entryOf(this.schedule(), { lower, upper }, this.calendar());
  });
}
