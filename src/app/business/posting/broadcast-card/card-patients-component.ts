/*
 * Offers a picker for one patient or for several, as the entity's setting says, and a task list
 * for each patient chosen. Both pickers end in the same handler: the single one wraps its row in
 * an array, so withVisits gets a list either way. Tasks are stored with the patients inside the
 * card's homecareShift, and the task lists are drawn from there again.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { Address, BusinessEntity, CompanyTask } from '@app/records/users/user-record';
import type { ShiftPatient, ShiftTask } from '@app/records/shifts/home-care';
import { MultiplePatientShiftSelectionComponent } from '../../requests/home-care/multiple-patient-shift-selection-component';
import { ShiftTasksComponent } from '../../requests/home-care/shift-tasks-component';
import { SinglePatientShiftSelectionComponent } from '../../requests/home-care/single-patient-shift-selection-component';
import { isWithoutPatient } from '../../requests/home-care/visits';
import { withVisits } from '../card-visits';
import { CardEditor } from './card-editor';

/** Whom a home-care worker visits, and what there is to do for each. */
@Component({
  selector: 'app-card-patients',
  imports: [MultiplePatientShiftSelectionComponent, ShiftTasksComponent, SinglePatientShiftSelectionComponent],
  template: `
    @if (entity().enableMutliplePatientSelection) {
      <app-multiple-patient-shift-selection
        [visits]="card().visits ?? []"
        [availablePatients]="entity().homecareClient?.patients ?? []"
        (onPatientChange)="handlePatientSelection($event)"
      />
    } @else {
      <app-single-patient-shift-selection
        [visit]="card().visits?.[0]"
        [availablePatients]="entity().homecareClient?.patients ?? []"
        (onPatientChange)="handlePatientSelection([$event])"
      />
    }
    @if (isAtOwnAddress()) {
      <p class="secondary">
        Without a patient the shift is at your own address: <bdi>{{ card().selectedCompanyAddress?.street }}</bdi>
      </p>
    }
    @for (patient of patients(); track patient.id) {
      <app-shift-tasks
        [title]="patient.id"
        [selectedTaskList]="patient.tasks"
        [availableTasks]="entity().homecareClient?.tasks ?? []"
        (onTasksSelectionChange)="getSelectedTasks($event, patient)"
      />
    }
  `,
  styleUrl: './card-section.scss',
})
export class CardPatientsComponent {
  readonly entity = input.required<BusinessEntity>();
  /** The business's own. */
  readonly addresses = input.required<readonly Address[]>();

  protected readonly editor = inject(CardEditor);
  protected readonly card = this.editor.card;
  /**
   * A shift without patients counts as an empty list, so the loop and the check below need no case
   * of their own.
   */
  protected readonly patients = computed(() => this.card().homecareShift.patients ?? []);

  /**
   * True if the shift has no patient and no visit row is one that isWithoutPatient accepts. With
   * no visits at all, some() isn't called, and the negated undefined gives true as well.
   */
  protected readonly isAtOwnAddress = computed(
    () => !this.patients().length && !this.card().visits?.some(isWithoutPatient),
  );

  protected handlePatientSelection(rows: readonly ShiftPatient[]): void {
    this.editor.change(withVisits(rows, this.card().homecareShift, this.addresses()));
  }

  /**
   * Just the id is taken from the row on screen, which may be older than the card. The patient is
   * then looked up in the current list, so other patients keep tasks they were given meanwhile.
   */
  protected getSelectedTasks(tasks: (ShiftTask | CompanyTask)[], { id }: ShiftPatient): void {
    const patients = this.patients().map((patient) => (patient.id === id ? { ...patient, tasks } : patient));
    // The change holds homecareShift as a whole, so the spread has to carry its other fields
    // along.
    this.editor.change({ homecareShift: { ...this.card().homecareShift, patients } });
  }
}
