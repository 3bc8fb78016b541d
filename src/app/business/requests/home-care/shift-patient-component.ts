/*
 * Lets the user pick a patient and an address for one visit, and emits the visit after each
 * change. The selection is held in selectedPatient, which follows the patient input but can be
 * overwritten locally until that input changes. The drop-down, typed text and a picked place all
 * end in change(), so the display and the parent get the same object.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import type { Patient } from '@app/records/users/user-record';
import type { MapPlace } from '@app/core/places/maps/map-place';
import type { ShiftPatient } from '@app/records/shifts/home-care';
import { getFormatedAddress } from '@app/core/places/picked-place';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { VisitAddressComponent } from './visit-address-component';
import { addressOfVisit } from './visits';

/**
 * One patient of a shift, with an address that may be changed for this shift. What stands inside comes to lie beside
 * the first label.
 */
@Component({
  selector: 'app-shift-patient',
  imports: [DropDownComponent, VisitAddressComponent],
  template: `
    <div>
      <div class="head">
        <span class="field-label" aria-hidden="true">{{ idLabel() }}</span>
        <ng-content />
      </div>
      <app-drop-down
        [name]="idLabel()"
        [disabled]="!availablePatients().length"
        [isEmpty]="!selectedPatient()?.id"
        (chosen)="handlePatientIdChange($event)"
      >
        <option value="" [selected]="!selectedPatient()?.id">Select/Add patient ID</option>
        @for (patient of availablePatients(); track patient._id) {
          <option [value]="patient._id" [selected]="patient.id === selectedPatient()?.id">{{ patient.id }}</option>
        }
      </app-drop-down>
    </div>
    <div>
      <div class="head">
        <span class="field-label" aria-hidden="true">{{ addressLabel() }}</span>
      </div>
      <app-visit-address
        [street]="selectedPatient()?.address?.street"
        [hasPatient]="!!selectedPatient()?.id"
        (typed)="change({ id: '', address: { street: $event } })"
        (placeChosen)="handleAddressChange($event)"
      />
    </div>
  `,
  styleUrl: './home-care-fields.scss',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(240px, 100%), 1fr));
      gap: 0 16px;
    }
  `,
})
export class ShiftPatientComponent {
  readonly availablePatients = input<readonly Patient[]>([]);
  readonly patient = input<ShiftPatient>();
  readonly idLabel = input('Patient ID');
  readonly addressLabel = input('Postal code');
  readonly onPatientChange = output<ShiftPatient>();

  protected readonly selectedPatient = linkedSignal(() => this.patient());

  /**
   * The argument is the record's _id, which the options carry as value, not the id that is
   * displayed and stored in the visit.
   */
  protected handlePatientIdChange(id: string): void {
    const patient = this.availablePatients().find(({ _id }) => _id === id);
    // The placeholder option has an empty value and matches no patient, so choosing it clears the
    // address along with the id.
    if (!patient) return this.change({ id: '', address: { street: '' } });
    const address = addressOfVisit(this.selectedPatient(), patient);
    // addressOfVisit returns either the patient's own address object or the place picked
    // beforehand, so comparing references tells which. The whole record, with its _id, goes on in
    // the first case; leaving out _id in the second marks the address as this visit's own, which
    // is how visitNow reads it.
    this.change(address === patient.address ? patient : { id: patient.id, address });
  }

  protected handleAddressChange(place: MapPlace): void {
    // Without a patient the place is kept under an empty id, so that a patient chosen next can
    // take it over through addressOfVisit.
    this.change({ id: this.selectedPatient()?.id ?? '', address: getFormatedAddress(place) });
  }

  protected change(patient: ShiftPatient): void {
    this.selectedPatient.set(patient);
    this.onPatientChange.emit(patient);
  }
}
