/*
 * Draws a labelled input whose value, validity and control come from the inherited
 * FormValueControl. Every input event hands the field's text to change() and a blur calls touch(),
 * while the errors below carry the id that aria-describedby points to.
 */
import { Component, input } from '@angular/core';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { FormValueControl, valueAccessor } from '@app/ui/forms/form-value-control';

@Component({
  selector: 'app-form-input',
  imports: [FormErrorsComponent],
  providers: [valueAccessor(() => FormInputComponent)],
  template: `
    <label class="field-label" [attr.for]="fieldId">{{ labelText() }}</label>
    <input
      #field
      class="field"
      [id]="fieldId"
      [type]="inputType() || 'text'"
      [placeholder]="placeholder() ?? ''"
      [value]="value() ?? ''"
      [attr.aria-label]="labelText() ? null : placeholder()"
      [attr.aria-invalid]="isInvalid()"
      [attr.aria-describedby]="errorsId"
      (input)="change(field.value)"
      (blur)="touch()"
    />
    <app-form-errors [id]="errorsId" [control]="control()" />
  `,
})
export class FormInputComponent extends FormValueControl<string> {
  readonly labelText = input<string>();
  /**
   * Doubles as the aria-label when there is no labelText, so the field still has a name.
   */
  readonly placeholder = input<string>();
  readonly inputType = input<string>();
}
