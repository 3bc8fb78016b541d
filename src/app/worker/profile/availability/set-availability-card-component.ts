import { Component, computed, input, linkedSignal, output } from '@angular/core';
import type { RangeCustomEvent } from '@ionic/angular';
import { IonRange } from '@ionic/angular/ion-range';
import { TranslatePipe } from '@ngx-translate/core';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import {
  type AvailabilityDay,
  type AvailabilityEntry,
  type Calendar,
  type DayChange,
  type TimeWindow,
  entryOf,
} from './availability-rules';

@Component({
  selector: 'app-set-availability-card',
  imports: [IonRange, MomentPipeUnixPipe, ToggleComponent, TranslatePipe],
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
    <ion-range
      [attr.aria-label]="name"
      [dualKnobs]="true"
      [min]="row.slider.min"
      [max]="row.slider.max"
      [step]="1800"
      [value]="stored()"
      [disabled]="!row.slider.ticked"
      (ionInput)="follow($event)"
      (ionChange)="follow($event); setNewTime.emit(entry())"
    />
    <p class="figures">
      {{ shown().lower | momentPipeUnix: 'h:mm a' : calendar().zone }} -
      {{ shown().upper | momentPipeUnix: 'h:mm a' : calendar().zone }}
    </p>
    <shared-toggle
      [label]="name"
      [checked]="row.slider.ticked"
      (toggleChange)="toggleAvailability.emit({ isActive: $event.value, availability: entry() })"
    />
  `,
  styleUrl: './set-availability-card-component.scss',
  host: { class: 'card', '[class.off]': '!schedule().slider.ticked' },
})
export class SetAvailabilityCardComponent {
  readonly schedule = input.required<AvailabilityDay>();
  readonly calendar = input.required<Calendar>();
  /** A knob was let go. */
  readonly setNewTime = output<AvailabilityEntry>();
  readonly toggleAvailability = output<DayChange>();

  /** The same while the times are: another day's save doesn't pull a knob from under the finger. */
  protected readonly stored = computed(
    (): TimeWindow => ({ lower: this.schedule().slider.floor, upper: this.schedule().slider.ceil }),
    { equal: (one, other) => one.lower === other.lower && one.upper === other.upper },
  );
  protected readonly shown = linkedSignal(this.stored);
  protected readonly entry = computed(() => entryOf(this.schedule(), this.shown(), this.calendar()));

  protected follow({ detail: { value } }: RangeCustomEvent): void {
    if (typeof value === 'object') this.shown.set(value);
  }
}
