import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Patient } from '@app/records/users/user-record';
import { BusinessFrameComponent } from '../../business-frame-component';
import { CatalogueForms } from './catalogue-forms';
import { CatalogueService } from './catalogue-service';
import { CatalogueTableComponent } from './catalogue-table-component';

@Component({
  selector: 'app-patients',
  imports: [BusinessFrameComponent, CatalogueTableComponent, TranslatePipe],
  template: `
    <app-business-frame column="narrow" [heading]="'PATIENTS.TITLE' | translate">
      <app-catalogue-table
        addText="PATIENTS.ADD_NEW_PATIENT"
        emptyText="No Record Found"
        [headings]="['PATIENTS.PATIENT_ID', 'PATIENTS.POSTAL_CODE']"
        [entries]="catalogue.patients()"
        [textsOf]="textsOf"
        (add)="forms.showPatientForm()"
        (edit)="forms.showPatientForm($event)"
        (remove)="catalogue.removePatient($event)"
      />
    </app-business-frame>
  `,
})
export class PatientsPage {
  protected readonly catalogue = inject(CatalogueService);
  protected readonly forms = inject(CatalogueForms);
  protected readonly textsOf = ({ id, address }: Patient) => [id, address?.code];
}
