/*
 * Shows one app-shift-patient for a visit and passes its changes straight up. No copy of the visit
 * is kept here: the child holds the selection until a new visit comes in.
 */
import { Component, inject, input, output } from '@angular/core';
import type { Patient } from '@app/records/users/user-record';
import type { ShiftPatient } from '@app/records/shifts/home-care';
import { FormAddNewComponent } from '@app/ui/forms/form-add-new-component';
import { CatalogueForms } from '../catalogues/catalogue-forms';
import { ShiftPatientComponent } from './shift-patient-component';

@Component({
  selector: 'app-single-patient-shift-selection',
  imports: [FormAddNewComponent, ShiftPatientComponent],
  template: `
    <app-shift-patient
      [patient]="visit()"
      [availablePatients]="availablePatients()"
      (onPatientChange)="onPatientChange.emit($event)"
    >
      <app-form-add-new icon="fa fa-plus" labelText="Add New" (onClickHandler)="showNewPatientForm()" />
    </app-shift-patient>
  `,
})
export class SinglePatientShiftSelectionComponent {
  readonly visit = input<ShiftPatient>();
  readonly availablePatients = input<readonly Patient[]>([]);
  readonly onPatientChange = output<ShiftPatient>();

  private readonly forms = inject(CatalogueForms);

  protected showNewPatientForm(): void {
    // The result is not used, so adding a patient leaves the visit unchanged; the patient can be
    // chosen once availablePatients contains the record.
    void this.forms.showPatientForm();
  }
}
