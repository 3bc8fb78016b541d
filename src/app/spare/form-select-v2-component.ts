/*
 * Turns plain options or records into choices with a text, a value and a divider flag, and shows
 * them in an Ionic select. labelKey and valueKey name the record fields to read, and toValue()
 * decides whether a choice stands for a text or for the whole record. A pick runs through
 * choose(), which stores, reports and emits it; cancelling only calls touch().
 */
import { Component, computed, input } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { FormValueControl, valueAccessor } from '@app/ui/forms/form-value-control';

type Option = string | number | object;

/** Plain options and the values of a `valueKey` are reported as text, records as they are. */
@Component({
  selector: 'app-form-select-v2',
  imports: [FormErrorsComponent, IonSelect, IonSelectOption],
  providers: [valueAccessor(() => FormSelectV2Component)],
  template: `
    @if (labelText()) {
      <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
    }
    <ion-select
      fill="outline"
      labelPlacement="start"
      [label]="labelText() || placeholder() || 'Choose'"
      [class.ion-invalid]="isInvalid()"
      [class.ion-touched]="isInvalid()"
      [placeholder]="placeholder()"
      [disabled]="disableList()"
      [value]="value()"
      [compareWith]="isSame"
      (ionChange)="choose($event.detail.value)"
      (ionCancel)="touch()"
    >
      @for (choice of choices(); track $index) {
        <ion-select-option [value]="choice.value" [disabled]="choice.isDivider">{{ choice.text }}</ion-select-option>
      }
    </ion-select>
    <app-form-errors [control]="control()" />
  `,
  styles: `
    ion-select::part(text) {
      text-transform: capitalize;
    }
    // It only names the field: what people see stands above.
    ion-select::part(label) {
      display: none;
    }
    ion-select::part(placeholder) {
      font-size: 14px;
    }
  `,
})
export class FormSelectV2Component extends FormValueControl<string | object> {
  readonly labelText = input<string>();
  readonly options = input<readonly Option[] | null>([]);
  readonly labelKey = input<string>();
  readonly valueKey = input<string>();
  /** With both keys: the value is the whole record. */
  readonly returnObject = input(false);
  readonly placeholder = input<string>();
  readonly disableList = input(false);

  /**
   * Null options count as an empty list. With labelKey 'name' and valueKey 'id', the record { id:
   * 1, name: 'Cook' } becomes text 'Cook' and value '1', or the record itself as the value under
   * returnObject.
   */
  protected readonly choices = computed(() =>
    (this.options() ?? []).map((option) => {
      const value = this.toValue(option);
      return { text: textOf(option, this.labelKey()), value, isDivider: value === undefined };
    }),
  );

  /** A form may hold the number 1 where the options say "1". */
  protected readonly isSame = (one: unknown, other: unknown): boolean =>
    one === other ||
    (typeof one === 'number' ? String(one) : one) === (typeof other === 'number' ? String(other) : other);

  /**
   * The value is stored and reported before onChange is emitted, so a listener runs after both.
   */
  protected choose(value: string | object): void {
    this.value.set(value);
    this.report(value);
    this.onChange.emit(value);
  }

  /** Nothing for a record that carries no value: it divides the list and can't be chosen. */
  private toValue(option: Option): string | object | undefined {
    // Plain options become text, 5 as '5', and so are never dividers.
    if (typeof option !== 'object') return String(option);
    const key = this.valueKey();
    // Without a valueKey the record itself is the value, whatever returnObject says.
    if (!key) return option;
    const value = textOf(option, key);
    // An empty text means the record has no usable value, so it turns into undefined even under
    // returnObject. The number 0 arrives as '0', which is not empty and stays a value.
    return value && this.returnObject() ? option : value || undefined;
  }
}

/**
 * A plain option ignores the key. A record without a key, or with a field that is neither text nor
 * number, gives an empty text.
 */
function textOf(option: Option, key: string | undefined): string {
  const value: unknown = typeof option === 'object' && key ? (option as Record<string, unknown>)[key] : option;
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}
