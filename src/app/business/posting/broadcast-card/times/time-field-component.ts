/*
 * Offers times in a drop-down and emits the chosen one as the whole `TimeOption` from the list,
 * with its text and its moment. Entries without a value are shown as lines that can't be chosen.
 */
import { Component, input, output } from '@angular/core';
import type { TimeOption } from '@app/records/shifts/shift-options';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';

@Component({
  selector: 'app-time-field',
  imports: [DropDownComponent],
  template: `
    <app-drop-down [labelText]="labelText()" [error]="error()" (chosen)="choose($event)">
      @if (placeholder() && !value()) {
        <option value="" disabled selected>{{ placeholder() }}</option>
      }
      @for (time of times(); track $index) {
        @if (time.value) {
          <option [value]="time.value" [selected]="time.value === value()?.value">{{ time.formatted }}</option>
        } @else {
          <option disabled>{{ time.formatted }}</option>
        }
      }
    </app-drop-down>
  `,
})
export class TimeFieldComponent {
  readonly labelText = input.required<string>();
  readonly times = input.required<readonly TimeOption[]>();
  readonly value = input<TimeOption>();
  readonly placeholder = input('');
  readonly error = input('');
  readonly chosen = output<TimeOption>();

  protected choose(value: string): void {
    // The drop-down hands back text while the times hold numbers, so both are compared as text.
    // Nothing is emitted when no entry matches.
    const time = this.times().find((each) => String(each.value) === value);
    if (time) this.chosen.emit(time);
  }
}
