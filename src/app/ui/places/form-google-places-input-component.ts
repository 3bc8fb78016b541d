/*
 * Puts a visible label above the address field and passes the form's field on to it. The label is
 * hidden from screen readers, because the input gets the same text as its accessible name.
 */
import { Component, input } from '@angular/core';
import { type Field, FormField } from '@angular/forms/signals';
import type { AddressEntry } from './address-entry';
import { PlacesAutocompleteComponent } from './places-autocomplete-component';

@Component({
  selector: 'app-form-google-places-input',
  imports: [FormField, PlacesAutocompleteComponent],
  template: `
    <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
    <app-places-autocomplete class="reusable-form" [placeholder]="labelText() || 'Address'" [formField]="field()" />
  `,
})
export class FormGooglePlacesInputComponent {
  readonly field = input.required<Field<AddressEntry>>();
  readonly labelText = input('');
}
