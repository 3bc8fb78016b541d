/*
 * Joins a drop-down of texts to a field of a signal form. The field's value decides which option
 * is selected, and a choice is written back into the field before the parent hears of it. A value
 * that isn't among the options gets an entry of its own, which can't be chosen.
 */
import { Component, input, output } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import type { ShiftOption } from '@app/records/shifts/shift-options';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { shownFault } from '@app/ui/forms/shown-fault';

/** One of a list of texts, for a field of a signal form. A value that the list lacks shows as it is. */
@Component({
  selector: 'app-option-field',
  imports: [DropDownComponent],
  template: `
    @let value = field()().value();
    <app-drop-down
      [labelText]="labelText()"
      [name]="placeholder()"
      [disabled]="field()().disabled()"
      [isEmpty]="!value"
      [error]="shownFault(field())"
      (chosen)="choose($event)"
    >
      @if (!isOffered(value)) {
        <option value="" disabled selected>{{ value || placeholder() }}</option>
      }
      @for (option of options(); track option.value) {
        <option [value]="option.value" [selected]="option.value === value">{{ option.label }}</option>
      }
    </app-drop-down>
  `,
})
export class OptionFieldComponent {
  readonly field = input.required<FieldTree<string>>();
  readonly options = input.required<readonly ShiftOption[]>();
  readonly labelText = input('');
  readonly placeholder = input('');
  readonly chosen = output<string>();

  protected readonly shownFault = shownFault;

  /**
   * An empty value is usually not on the list either, and then the placeholder is shown in that
   * entry.
   */
  protected isOffered(value: string): boolean {
    return this.options().some((option) => option.value === value);
  }

  /**
   * The field is set first, so a listener that reads the form already finds the new value there.
   */
  protected choose(value: string): void {
    this.field()().value.set(value);
    this.chosen.emit(value);
  }
}
