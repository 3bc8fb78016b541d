import { Component, input, output } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import type { ShiftOption } from '@app/records/shifts/shift-options';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';

/** What a field of a signal form says about itself, once it was touched. */
export function shownError(field: () => { touched(): boolean; errors(): readonly { message?: string }[] }): string {
  const [error] = field().touched() ? field().errors() : [];
  return error ? (error.message ?? 'This field is required') : '';
}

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
      [error]="shownError(field())"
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

  protected readonly shownError = shownError;

  protected isOffered(value: string): boolean {
    return this.options().some((option) => option.value === value);
  }

  protected choose(value: string): void {
    this.field()().value.set(value);
    this.chosen.emit(value);
  }
}
