import { Component, input, linkedSignal, output } from '@angular/core';
import type { Patient } from '../../../session/user-record';
import type { MapPlace } from '../../../shell/maps/map-place';
import type { ShiftPatient } from '../../../shifts/home-care';
import { getFormatedAddress } from '../../../shifts/posting-rules';
import { PlacesAutocompleteComponent } from '../../../ui/places-autocomplete-component';
import { DropDownComponent } from '../../drop-down-component';

/** One patient of a shift, with an address that may be changed for this shift. */
@Component({
  selector: 'app-shift-patient',
  imports: [DropDownComponent, PlacesAutocompleteComponent],
  template: `
    <app-drop-down
      name="Patient ID"
      [disabled]="!availablePatients().length"
      [isEmpty]="!selectedPatient()?.id"
      (chosen)="handlePatientIdChange($event)"
    >
      @if (!selectedPatient()?.id) {
        <option value="" disabled hidden selected></option>
      }
      @for (patient of availablePatients(); track patient._id) {
        <option [value]="patient._id" [selected]="patient.id === selectedPatient()?.id">{{ patient.id }}</option>
      }
    </app-drop-down>
    <app-places-autocomplete
      class="style-broadcast"
      [formatedAddress]="selectedPatient()?.address?.street"
      (addressChanged)="handleAddressChange($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 12px;
    }
  `,
})
export class ShiftPatientComponent {
  readonly availablePatients = input<readonly Patient[]>([]);
  readonly patient = input<ShiftPatient>();
  readonly entityId = input<string>();
  readonly onPatientChange = output<ShiftPatient>();

  protected readonly selectedPatient = linkedSignal(() => this.patient());

  protected handlePatientIdChange(id: string): void {
    const patient = this.availablePatients().find(({ _id }) => _id === id);
    if (patient) this.change(patient);
  }

  protected handleAddressChange(place: MapPlace): void {
    const patient = this.selectedPatient();
    if (patient) this.change({ id: patient.id, address: getFormatedAddress(place) });
  }

  private change(patient: ShiftPatient): void {
    this.selectedPatient.set(patient);
    this.onPatientChange.emit(patient);
  }
}
