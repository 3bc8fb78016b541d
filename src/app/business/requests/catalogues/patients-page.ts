import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Patient } from '@app/records/users/user-record';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { CatalogueForms } from './catalogue-forms';
import { CatalogueService } from './catalogue-service';
import { CatalogueTableComponent } from './catalogue-table-component';

@Component({
  selector: 'app-patients',
  imports: [CatalogueTableComponent, HeaderComponent, IonContent, IonHeader, TranslatePipe],
  template: `
    <ion-header class="ion-no-border"><shared-header /></ion-header>
    <ion-content>
      <div class="page narrow">
        <h1 class="page-title">{{ 'PATIENTS.TITLE' | translate }}</h1>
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
      </div>
    </ion-content>
  `,
  styleUrl: '../../business-page.scss',
})
export class PatientsPage {
  protected readonly catalogue = inject(CatalogueService);
  protected readonly forms = inject(CatalogueForms);
  protected readonly textsOf = ({ id, address }: Patient) => [id, address?.code];
}
