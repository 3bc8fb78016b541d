/*
 * Turns a control's errors into lines of text. `shownErrors` decides whether there is anything to
 * show yet, `errorLines` chooses and words the messages, and the template prints a paragraph for
 * each.
 */
import { Component, computed, input } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { type AnyControl, shownErrors } from './shown-errors';

/** Kind of error → its line, in the order shown. */
const lines: Readonly<Record<string, (detail: unknown) => string>> = {
  required: () => 'This field is required',
  unique: String,
  lessThan: String,
  greaterThan: String,
  email: String,
  mobile: String,
  confirmPassword: String,
  minlength: (detail) => `atleaset ${(detail as { requiredLength: number }).requiredLength} characters required`,
  min: (detail) => `minimum allowed value ${(detail as { min: number }).min}`,
  message: String,
};

export function errorLines(errors: ValidationErrors | null): string[] {
  // Walks through `lines` and not the errors, so the table sets the order and a kind that it lacks
  // is left out. `{ min: { min: 5 }, required: true }` gives "This field is required", then
  // "minimum allowed value 5".
  return Object.entries(lines)
    .filter(([kind]) => errors?.[kind])
    .map(([kind, write]) => write(errors?.[kind]));
}

/** What is wrong with a form control, below its field. */
@Component({
  selector: 'app-form-errors',
  template: `
    @for (line of messages(); track $index) {
      <p class="field-error">{{ line }}</p>
    }
  `,
  host: { 'aria-live': 'polite' },
  styles: `
    :host {
      display: block;
    }
  `,
})
export class FormErrorsComponent {
  readonly control = input<AnyControl | null>();

  private readonly errors = shownErrors(this.control);
  protected readonly messages = computed(() => errorLines(this.errors()));
}
