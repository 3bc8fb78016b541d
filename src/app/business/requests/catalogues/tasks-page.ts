import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CompanyTask } from '@app/records/users/user-record';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { CatalogueForms } from './catalogue-forms';
import { CatalogueService } from './catalogue-service';
import { CatalogueTableComponent } from './catalogue-table-component';

@Component({
  selector: 'app-tasks',
  imports: [CatalogueTableComponent, HeaderComponent, IonContent, IonHeader, TranslatePipe],
  template: `
    <ion-header class="ion-no-border"><shared-header /></ion-header>
    <ion-content>
      <div class="page narrow">
        <h1 class="page-title">{{ 'TASKS.TITLE' | translate }}</h1>
        <app-catalogue-table
          addText="TASKS.ADD_ANOTHER_TASK"
          [headings]="['TASKS.TASK_TITLE', 'TASKS.TASK_DESCRIPTION']"
          [entries]="catalogue.tasks()"
          [textsOf]="textsOf"
          (add)="forms.showTaskForm()"
          (edit)="forms.showTaskForm($event)"
          (remove)="catalogue.removeTask($event)"
        />
      </div>
    </ion-content>
  `,
  styleUrl: '../../business-page.scss',
})
export class TasksPage {
  protected readonly catalogue = inject(CatalogueService);
  protected readonly forms = inject(CatalogueForms);
  protected readonly textsOf = ({ title, description }: CompanyTask) => [title, description];
}
