import { Component, input, linkedSignal, output, signal } from '@angular/core';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { type AddressEntry, addressEntry } from '@app/ui/places/address-entry';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { VISIT_WITHOUT_PATIENT } from './visits';

/**
 * Where a patient is visited. Only a suggested place counts: any other text gives way to the patient's address when
 * the field is left. Without a patient whatever stands in the field stays, and is at fault.
 */
@Component({
  selector: 'app-visit-address',
  imports: [PlacesAutocompleteComponent],
  template: `
    <app-places-autocomplete
      class="style-broadcast"
      [(value)]="entry"
      (valueChange)="take($event)"
      (touch)="leave()"
      (placeChosen)="isTyping.set(false); placeChosen.emit($event)"
    />
    @if (!isTyping() && !hasPatient() && entry().text.trim()) {
      <p class="field-error" role="alert">{{ VISIT_WITHOUT_PATIENT }}</p>
    }
  `,
})
export class VisitAddressComponent {
  readonly street = input<string>();
  readonly hasPatient = input.required<boolean>();
  readonly placeChosen = output<MapPlace>();
  /** Only while there is no patient. */
  readonly typed = output<string>();

  protected readonly stored = () => addressEntry({ street: this.street() ?? '' });
  protected readonly entry = linkedSignal(this.stored);
  protected readonly isTyping = signal(false);
  protected readonly VISIT_WITHOUT_PATIENT = VISIT_WITHOUT_PATIENT;

  protected take({ text }: AddressEntry): void {
    this.isTyping.set(true);
    if (!this.hasPatient()) this.typed.emit(text);
  }

  protected leave(): void {
    this.isTyping.set(false);
    if (this.hasPatient()) this.entry.set(this.stored());
  }
}
