/*
 * Shows the given text as a field error in an alert paragraph.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'app-form-error-message',
  template: `<p class="field-error" role="alert">{{ error() }}</p>`,
})
export class FormErrorMessageComponent {
  readonly error = input('');
}
