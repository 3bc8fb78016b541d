/*
 * Edits a list of visits as rows, one app-shift-patient each, and reports the whole list after an
 * edit or a removal. The rows live in patientsData, which starts from visits and starts over when
 * visits changes. Edits and removals go through change(), which stores the new array and then
 * emits it. Rows are told apart by position, so a handler must get the index that the template
 * rendered.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import type { Patient } from '@app/records/users/user-record';
import type { ShiftPatient } from '@app/records/shifts/home-care';
import { getFormatedAddress } from '@app/core/places/picked-place';
import { FormAddNewComponent } from '@app/ui/forms/form-add-new-component';
import { CatalogueForms } from '../catalogues/catalogue-forms';
import { ShiftPatientComponent } from './shift-patient-component';

/**
 * A function, so that each blank row is an object of its own. The empty id is what
 * disabledAddMorePatient looks for.
 */
const blankRow = (): ShiftPatient => ({ id: '', address: getFormatedAddress() });

/** The list it reports may hold blank rows and a patient twice. */
@Component({
  selector: 'app-multiple-patient-shift-selection',
  imports: [FormAddNewComponent, ShiftPatientComponent],
  template: `
    @for (patient of patientsData(); track $index) {
      <app-shift-patient
        idLabel="Patient Information"
        addressLabel="Address Information"
        [patient]="patient"
        [availablePatients]="availablePatients()"
        (onPatientChange)="handlePatientChange($event, $index)"
      >
        @if ($index) {
          <button type="button" class="icon-button" aria-label="Remove patient" (click)="removePatient($index)">
            <i class="fa fa-trash-alt" aria-hidden="true"></i>
          </button>
        } @else {
          <app-form-add-new icon="fa fa-plus" labelText="Add New" (onClickHandler)="showNewPatientForm()" />
        }
      </app-shift-patient>
    }
    <button type="button" class="link" [disabled]="disabledAddMorePatient()" (click)="addNewPatient()">
      <i class="fa fa-plus" aria-hidden="true"></i> ADD ANOTHER
    </button>
  `,
  styles: `
    app-shift-patient + app-shift-patient {
      margin-top: 8px;
    }
    .icon-button {
      color: var(--r-danger);
      font-size: 18px;
    }
    .link:disabled {
      opacity: 0.5;
    }
  `,
})
export class MultiplePatientShiftSelectionComponent {
  readonly visits = input<readonly ShiftPatient[]>([]);
  readonly availablePatients = input<readonly Patient[]>([]);
  readonly onPatientChange = output<ShiftPatient[]>();

  private readonly forms = inject(CatalogueForms);

  /**
   * Empty visits give one blank row, so that there is a first row to carry the "Add New" button.
   */
  protected readonly patientsData = linkedSignal(() => (this.visits().length ? this.visits() : [blankRow()]));
  protected readonly disabledAddMorePatient = computed(() => this.patientsData().some(({ id }) => !id));

  protected handlePatientChange(changed: ShiftPatient, position: number): void {
    this.change(this.patientsData().with(position, changed));
  }

  protected addNewPatient(): void {
    this.patientsData.update((rows) => [...rows, blankRow()]);
  }

  protected removePatient(position: number): void {
    // Works on a copy: [A, B, C] at position 1 gives [A, C]. The first row has no remove button,
    // so at least one row is left.
    this.change(this.patientsData().toSpliced(position, 1));
  }

  protected showNewPatientForm(): void {
    void this.forms.showPatientForm();
  }

  private change(rows: ShiftPatient[]): void {
    this.patientsData.set(rows);
    this.onPatientChange.emit(rows);
  }
}
