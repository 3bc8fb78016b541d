/*
 * Shows a row of round buttons, each of which switches one value on or off, and reports the
 * checked values to the form. The flags in the options fill a set of checked values, which the
 * buttons display and a press replaces. The same press hands the new list to the base class, which
 * links the component to its form control.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { FormErrorsComponent } from './form-errors-component';
import { FormValueControl, valueAccessor } from './form-value-control';

export interface CircleOption {
  label: string;
  value: string;
  checked?: boolean;
}

/** Round toggles such as the days of a week. The options say which are checked at first; a new list says it anew. */
@Component({
  selector: 'app-form-circular-checkbox',
  imports: [FormErrorsComponent],
  providers: [valueAccessor(() => FormCircularCheckboxComponent)],
  template: `
    <fieldset [disabled]="disableList()" [attr.aria-describedby]="errorsId">
      <legend class="field-label">{{ labelText() }}</legend>
      @for (option of options(); track option.value) {
        <button
          type="button"
          [attr.aria-label]="option.value"
          [attr.aria-pressed]="checked().has(option.value)"
          (click)="toggle(option.value)"
        >
          {{ option.label }}
        </button>
      }
    </fieldset>
    <app-form-errors [id]="errorsId" [control]="control()" />
  `,
  styles: `
    fieldset {
      display: flex;
      gap: 3px;
    }
    button {
      // A week stays in one row on the smallest phone.
      flex: 0 1 44px;
      min-width: 0;
      aspect-ratio: 1;
      padding: 0;
      border: 1px solid var(--r-field);
      border-radius: 50%;
      background: #fff;
      font-size: 14px;
      font-weight: 600;
    }
    [aria-pressed='true'] {
      border-color: var(--r-strong);
      background: var(--r-strong);
      color: #fff;
    }
    :disabled button {
      opacity: 0.5;
    }
  `,
})
export class FormCircularCheckboxComponent extends FormValueControl<string[]> {
  readonly labelText = input<string>();
  readonly options = input<readonly CircleOption[]>([]);
  readonly disableList = input(false);

  /**
   * A press overrides this set until the options change; then it is computed from their flags
   * again and the presses are forgotten.
   */
  protected readonly checked = linkedSignal<ReadonlySet<string>>(
    () => new Set(this.options().flatMap(({ checked, value }) => (checked ? value : []))),
  );

  protected toggle(value: string): void {
    const values = this.options().map((option) => option.value);
    // Flips the pressed value and keeps the others: with Monday checked, pressing Friday gives
    // both, and pressing Monday gives none. Filtering the options' own list keeps their order,
    // whatever the order of the presses.
    const checked = values.filter((each) => this.checked().has(each) !== (each === value));
    this.checked.set(new Set(checked));
    this.change(checked);
  }
}
