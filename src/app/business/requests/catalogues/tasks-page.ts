import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CompanyTask } from '@app/records/users/user-record';
import { BusinessFrameComponent } from '../../business-frame-component';
import { CatalogueForms } from './catalogue-forms';
import { CatalogueService } from './catalogue-service';
import { CatalogueTableComponent } from './catalogue-table-component';

@Component({
  selector: 'app-tasks',
  imports: [BusinessFrameComponent, CatalogueTableComponent, TranslatePipe],
  template: `
    <app-business-frame column="narrow" [heading]="'TASKS.TITLE' | translate">
      <app-catalogue-table
        addText="TASKS.ADD_ANOTHER_TASK"
        [headings]="['TASKS.TASK_TITLE', 'TASKS.TASK_DESCRIPTION']"
        [entries]="catalogue.tasks()"
        [textsOf]="textsOf"
        (add)="forms.showTaskForm()"
        (edit)="forms.showTaskForm($event)"
        (remove)="catalogue.removeTask($event)"
      />
    </app-business-frame>
  `,
})
export class TasksPage {
  protected readonly catalogue = inject(CatalogueService);
  protected readonly forms = inject(CatalogueForms);
  protected readonly textsOf = ({ title, description }: CompanyTask) => [title, description];
}
