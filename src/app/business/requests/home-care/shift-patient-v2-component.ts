/*
 * Holds the patient and address of a recurring shift and works as a form control. The current
 * value is in choice, which is set by the patient input, by writeValue from the form, or by the
 * user. User actions end in change(), which updates the display, then the form control through
 * report, then listeners of onPatientChange. Values that come in through writeValue are not
 * reported back.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';
import type { AbstractControl, ControlValueAccessor } from '@angular/forms';
import type { Address, Patient } from '@app/records/users/user-record';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { getFormatedAddress } from '@app/core/places/picked-place';
import { FormAddNewComponent } from '@app/ui/forms/form-add-new-component';
import { CatalogueForms } from '../catalogues/catalogue-forms';
import { valueAccessor } from '@app/ui/forms/form-value-control';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { VisitAddressComponent } from './visit-address-component';
import { addressOfVisit } from './visits';

export interface PatientChoice {
  /** Missing when the address was changed for these shifts. */
  _id?: string;
  /**
   * Null before a choice and while an address is typed without a patient; an empty text after the
   * placeholder option is chosen.
   */
  id: string | null;
  address: Address | null;
}

/** The one patient of a recurring shift, as a form control. */
@Component({
  selector: 'app-shift-patient-v2',
  imports: [DropDownComponent, FormAddNewComponent, VisitAddressComponent],
  providers: [valueAccessor(() => ShiftPatientV2Component)],
  template: `
    <div [style.grid-column]="'span ' + colSize()">
      <div class="head">
        <span class="field-label">Patient ID</span>
        <app-form-add-new labelText="Add New" [icon]="icon()" (onClickHandler)="showNewPatientForm()" />
      </div>
      <app-drop-down name="Patient ID" [isEmpty]="!choice().id" (chosen)="handlePatientIdChange($event)">
        <option value="" [selected]="!choice().id">Select/Add patient ID</option>
        @for (patient of availablePatients(); track patient._id) {
          <option [value]="patient.id" [selected]="patient.id === choice().id">{{ patient.id }}</option>
        }
      </app-drop-down>
    </div>
    <div [style.grid-column]="'span ' + colSize()">
      <div class="head"><span class="field-label">Postal code</span></div>
      <app-visit-address
        [street]="choice().address?.street"
        [hasPatient]="!!choice().id"
        (typed)="change({ id: null, address: { street: $event } })"
        (placeChosen)="handleAddressChange($event)"
      />
    </div>
  `,
  styleUrl: './home-care-fields.scss',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(12, minmax(0, 1fr));
      gap: 0;
    }
  `,
})
export class ShiftPatientV2Component implements ControlValueAccessor {
  /** Chosen on an earlier visit to the page. */
  readonly patient = input<PatientChoice | null>(null);
  readonly availablePatients = input<readonly Patient[]>([]);
  /** Width of each of the two fields, of 12. */
  readonly colSize = input(12);
  /** Style classes of the "Add New" icon. */
  readonly icon = input('');
  /** The form control, emptied with this one. */
  readonly control = input<AbstractControl | null>();
  readonly onPatientChange = output<PatientChoice>();

  private readonly forms = inject(CatalogueForms);
  private readonly popups = inject(PopupService);

  /**
   * A new value of the patient input replaces what was chosen here; null gives an empty choice, so
   * the template can read id and address without a check for null.
   */
  protected readonly choice = linkedSignal(() => this.patient() ?? { id: null, address: null });
  private report: (choice: PatientChoice) => void = () => undefined;

  writeValue(choice: PatientChoice | null): void {
    // Null is skipped and leaves the choice as it is. Only id and address are copied, so an _id in
    // the written value does not reach choice.
    if (choice) this.choice.set({ id: choice.id, address: choice.address });
  }
  registerOnChange(report: (choice: PatientChoice) => void): void {
    this.report = report;
  }
  registerOnTouched(): void {}

  /**
   * Both calls are needed: a control that resets to null passes null to writeValue, which skips
   * it, so the fields are emptied by the second call. Neither call goes through change(), so
   * onPatientChange does not emit.
   */
  resetPatientValues(): void {
    this.control()?.reset();
    this.writeValue({ id: null, address: null });
  }

  protected handlePatientIdChange(id: string): void {
    // The options carry the displayed id here, whereas ShiftPatientComponent uses _id. If two
    // patients share an id, the first one is taken.
    const patient = this.availablePatients().find((each) => each.id === id);
    if (!patient) return this.change({ id, address: null });
    // With no patient chosen before, a picked place that has a street and a latitude is kept for
    // the visit; typed text has no latitude and gives way to the patient's address.
    const address = addressOfVisit(this.choice(), patient);
    // The same object means the patient's own address, so the full record with _id is passed on.
    // Otherwise _id is left out, as PatientChoice requires for a changed address.
    this.change(address === patient.address ? patient : { id, address });
  }

  protected handleAddressChange(place: MapPlace): void {
    this.change({ id: this.choice().id, address: getFormatedAddress(place) });
  }

  protected async showNewPatientForm(): Promise<void> {
    const added = await this.forms.showPatientForm();
    // Nothing came back from the form, so the earlier choice stays and no message is shown.
    if (!added) return;
    // Comes before the awaited message, so that the form already holds the new patient while the
    // message is open.
    this.change(added);
    await this.popups.tell('Success', 'Patient has been added successfully', 'thumbs-up');
  }

  protected change(choice: PatientChoice): void {
    this.choice.set(choice);
    this.report(choice);
    this.onPatientChange.emit(choice);
  }
}
