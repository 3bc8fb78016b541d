import { Component, input, output } from '@angular/core';
import type { Address } from '@app/records/users/user-record';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { getFormatedAddress } from '@app/core/places/picked-place';
import { PlacesAutocompleteComponent } from './places-autocomplete-component';

@Component({
  selector: 'app-form-google-places-input',
  imports: [PlacesAutocompleteComponent],
  template: `
    <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
    <app-places-autocomplete
      class="reusable-form"
      [placeholder]="labelText() || 'Address'"
      [formatedAddress]="formattedAddress()"
      (addressChanged)="handleAddressChange($event)"
    />
  `,
})
export class FormGooglePlacesInputComponent {
  readonly formattedAddress = input('');
  readonly labelText = input('');
  readonly addressChanged = output<Address>();

  protected handleAddressChange(place: MapPlace): void {
    this.addressChanged.emit(getFormatedAddress(place));
  }
}
