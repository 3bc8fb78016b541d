/*
 * Shows the patients in the shared catalogue table and routes its events. Adding and editing open
 * the same form, with or without a patient, while removing goes to the service, which supplies the
 * question to ask first.
 */
import { Component, inject } from '@angular/core';
import type { Patient } from '@app/records/users/user-record';
import { CatalogueForms } from './catalogue-forms';
import { CatalogueService } from './catalogue-service';
import { CatalogueComponent } from './catalogue-component';

@Component({
  selector: 'app-patients',
  imports: [CatalogueComponent],
  template: `
    <app-catalogue
      heading="PATIENTS.TITLE"
      addText="PATIENTS.ADD_NEW_PATIENT"
      emptyText="No Record Found"
      [columns]="['PATIENTS.PATIENT_ID', 'PATIENTS.POSTAL_CODE']"
      [entries]="catalogue.patients()"
      [textsOf]="textsOf"
      (add)="forms.showPatientForm()"
      (edit)="forms.showPatientForm($event)"
      (remove)="catalogue.removePatient($event)"
    />
  `,
})
export class PatientsPage {
  protected readonly catalogue = inject(CatalogueService);
  protected readonly forms = inject(CatalogueForms);
  /**
   * The order must match the columns: id, then postal code. A patient without an address gets a
   * blank second cell.
   */
  protected readonly textsOf = ({ id, address }: Patient) => [id, address?.code];
}
