import { Directive, type Provider, type Type, computed, forwardRef, input, output, signal } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { type AnyControl, shownErrors } from './shown-errors';

export function valueAccessor(component: () => Type<unknown>): Provider {
  return { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(component), multi: true };
}

let fields = 0;

/** A field that a form fills and reads; only what the user changes is reported. */
@Directive()
export abstract class FormValueControl<T> implements ControlValueAccessor {
  /** The form control once more: its messages stand below the field. */
  readonly control = input<AnyControl | null>();
  /** The form control still holds the former value when this arrives. */
  readonly onChange = output<T>();

  protected readonly value = signal<T | null | undefined>(undefined);
  protected readonly isInvalid = computed(() => this.errors() !== null);
  protected readonly fieldId = `field-${++fields}`;
  protected readonly errorsId = `${this.fieldId}-errors`;
  private readonly errors = shownErrors(this.control);

  protected report: (value: T) => void = () => undefined;
  protected touch: () => void = () => undefined;

  writeValue(value: T | null | undefined): void {
    this.value.set(value);
  }
  registerOnChange(report: (value: T) => void): void {
    this.report = report;
  }
  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  protected change(value: T): void {
    this.value.set(value);
    this.onChange.emit(value);
    this.report(value);
  }
}
