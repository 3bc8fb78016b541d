import { Component, input, linkedSignal, output } from '@angular/core';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { addressEntry } from '@app/ui/places/address-entry';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';

/** Where a patient is visited. Only a suggested place counts: any other text goes when the field is left. */
@Component({
  selector: 'app-visit-address',
  imports: [PlacesAutocompleteComponent],
  template: `
    <app-places-autocomplete
      class="style-broadcast"
      [(value)]="entry"
      (touch)="entry.set(stored())"
      (placeChosen)="placeChosen.emit($event)"
    />
  `,
})
export class VisitAddressComponent {
  readonly street = input<string>();
  readonly placeChosen = output<MapPlace>();

  protected readonly stored = () => addressEntry({ street: this.street() ?? '' });
  protected readonly entry = linkedSignal(this.stored);
}
