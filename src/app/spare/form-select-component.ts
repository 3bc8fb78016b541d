/*
 * Shows texts or records in an Ionic select and emits the chosen one. The surrounding form is only
 * looked up for the control's errors and to mark it as touched. A pick goes through
 * handleChange(), which updates the local value and, where dataKey is set, finds the record behind
 * the picked value before it emits.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { type AbstractControl, ControlContainer, type ControlValueAccessor } from '@angular/forms';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { FormAddNewComponent } from '@app/ui/forms/form-add-new-component';
import { FormErrorMessageComponent } from './form-error-message-component';
import { valueAccessor } from '@app/ui/forms/form-value-control';
import { shownErrors } from '@app/ui/forms/shown-errors';

/**
 * A text or number is its own value; a record is read through dataKey.
 */
type Choice = string | number | Record<string, unknown>;

/** A list of texts or records. It never writes the form's value: its page does, and shows it by `selectedValue`. */
@Component({
  selector: 'app-form-select',
  imports: [FormAddNewComponent, FormErrorMessageComponent, IonSelect, IonSelectOption],
  providers: [valueAccessor(() => FormSelectComponent)],
  template: `
    <div class="head">
      <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
      @if (labelText() === 'Patient Id') {
        <app-form-add-new labelText="Add New" [icon]="icon()" (onClickHandler)="showPopup.emit()" />
      }
    </div>
    <ion-select
      fill="outline"
      [interfaceOptions]="{ cssClass: 'references-select' }"
      labelPlacement="start"
      [label]="labelText() || placeholder() || 'Choose'"
      [class.ion-invalid]="errors()"
      [class.ion-touched]="errors()"
      [placeholder]="placeholder()"
      [disabled]="disableList()"
      [value]="value()"
      (ionChange)="handleChange($event.detail.value)"
    >
      @for (option of options(); track $index) {
        <ion-select-option [value]="optionValue(option)">{{ optionValue(option) }}</ion-select-option>
      }
    </ion-select>
    @if (errors()?.['required']) {
      <app-form-error-message error="This is a required field" />
    }
    @if (errors()?.['message']; as message) {
      <app-form-error-message [error]="message" />
    }
  `,
  styles: `
    // It only names the field: what people see stands above.
    ion-select::part(label) {
      display: none;
    }
    ion-select::part(placeholder) {
      font-size: 14px;
    }
    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class FormSelectComponent implements ControlValueAccessor {
  readonly labelText = input('');
  readonly options = input<readonly Choice[]>([]);
  readonly placeholder = input<string>();
  readonly selectedValue = input<string | number>();
  /** The field of each record that is shown and is its value. */
  readonly dataKey = input('');
  /** Style classes of the "Add New" icon. */
  readonly icon = input('');
  readonly disableList = input(false);
  /** Name of the control in the form around it. */
  readonly name = input('');
  /** The chosen record, or the chosen text. */
  readonly onChange = output<Choice>();
  /**
   * Comes from the "Add New" button, which is drawn only while labelText is exactly 'Patient Id'.
   */
  readonly showPopup = output<void>();

  /**
   * Optional, so that outside a form this is null instead of an injection error; control is then
   * null too.
   */
  private readonly form = inject(ControlContainer, { optional: true });
  private readonly control = computed<AbstractControl | null>(() => this.form?.control?.get(this.name()) ?? null);
  protected readonly errors = shownErrors(this.control);
  /**
   * Follows selectedValue, but a pick overwrites it for the time being: with 'a' given and 'b'
   * picked, 'b' stays until selectedValue changes.
   */
  protected readonly value = linkedSignal<string | number | undefined>(() => this.selectedValue());

  /**
   * The three empty methods satisfy ControlValueAccessor. What the form writes is dropped and no
   * callback is kept, so a pick reaches the page through onChange alone.
   */
  writeValue(): void {}
  registerOnChange(): void {}
  registerOnTouched(): void {}

  protected handleChange(value: string | number): void {
    this.value.set(value);
    // Done by hand because registerOnTouched keeps no callback that could tell the form.
    this.control()?.markAsTouched();
    // With dataKey 'name', picking 'Ann' from [{ name: 'Ann' }] emits the whole record; without a
    // key the picked text itself is emitted.
    const chosen = this.dataKey() ? this.fetchObject(value) : value;
    // No option may match the value any more, and then nothing is emitted.
    if (chosen !== undefined) this.onChange.emit(chosen);
  }

  /**
   * Compares strictly, so 1 doesn't match '1'. Of records with the same value the first one wins.
   */
  private fetchObject(value: string | number): Choice | undefined {
    return this.options().find((option) => this.optionValue(option) === value);
  }

  protected optionValue(option: Choice): string | number {
    // The cast checks nothing: dataKey has to name a field that holds a text or a number.
    return typeof option === 'object' ? (option[this.dataKey()] as string | number) : option;
  }
}
