import { Component, input, linkedSignal, output } from '@angular/core';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';

/** Where a patient is visited. Only a suggested place counts: any other text goes when the field is left. */
@Component({
  selector: 'app-visit-address',
  imports: [PlacesAutocompleteComponent],
  template: `
    <app-places-autocomplete
      class="style-broadcast"
      [formatedAddress]="text()"
      (input)="keepTyped($event)"
      (focusout)="text.set(street())"
      (addressChanged)="placeChosen.emit($event)"
    />
  `,
})
export class VisitAddressComponent {
  readonly street = input<string>();
  readonly placeChosen = output<MapPlace>();

  protected readonly text = linkedSignal(() => this.street());

  protected keepTyped({ target }: Event): void {
    this.text.set((target as HTMLInputElement).value);
  }
}
