/*
 * Lets the business choose an unpaid break from fixed lengths or none at all, and emits the choice
 * without keeping it, so the parent has to pass it back in as `value`.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UnpaidBreak } from '@app/records/shifts/shift';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';

/**
 * The number is what people read, the text is what is emitted and compared: 60 shows as 60 minutes
 * but stands for '1 hour'. A changed text would no longer match values that hold the old one.
 */
const LENGTHS: readonly (readonly [minutes: number, value: UnpaidBreak])[] = [
  [15, '15 minutes'],
  [30, '30 minutes'],
  [45, '45 minutes'],
  [60, '1 hour'],
  [120, '2 hour'],
];

@Component({
  selector: 'app-unpaid-break-field',
  imports: [DropDownComponent, TranslatePipe],
  template: `
    <app-drop-down
      [labelText]="'BROADCAST_REQUEST.Unpaid Break' | translate"
      [isEmpty]="!value()"
      (chosen)="choose($event)"
    >
      <option value="" disabled [selected]="!value()">{{ placeholder() }}</option>
      <option value="No break" [selected]="value() === 'No break'">
        {{ 'BROADCAST_REQUEST.No Break' | translate }}
      </option>
      @for (length of lengths; track length[0]) {
        <option [value]="length[1]" [selected]="value() === length[1]">
          {{ length[0] }} {{ 'BROADCAST_REQUEST.minutes' | translate }}
        </option>
      }
    </app-drop-down>
  `,
})
export class UnpaidBreakFieldComponent {
  readonly value = input.required<UnpaidBreak | ''>();
  readonly placeholder = input.required<string>();
  readonly chosen = output<UnpaidBreak>();

  protected readonly lengths = LENGTHS;

  protected choose(value: string): void {
    // The cast checks nothing; it relies on the options of the template.
    this.chosen.emit(value as UnpaidBreak);
  }
}
