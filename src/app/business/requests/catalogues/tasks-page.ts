/*
 * Shows the tasks in the shared catalogue table and routes its events: adding and editing open the
 * task form, and removing calls the service. No empty text is passed, so a list without tasks
 * shows just its header.
 */
import { Component, inject } from '@angular/core';
import type { CompanyTask } from '@app/records/users/user-record';
import { CatalogueForms } from './catalogue-forms';
import { CatalogueService } from './catalogue-service';
import { CatalogueComponent } from './catalogue-component';

@Component({
  selector: 'app-tasks',
  imports: [CatalogueComponent],
  template: `
    <app-catalogue
      heading="TASKS.TITLE"
      addText="TASKS.ADD_ANOTHER_TASK"
      [columns]="['TASKS.TASK_TITLE', 'TASKS.TASK_DESCRIPTION']"
      [entries]="catalogue.tasks()"
      [textsOf]="textsOf"
      (add)="forms.showTaskForm()"
      (edit)="forms.showTaskForm($event)"
      (remove)="catalogue.removeTask($event)"
    />
  `,
})
export class TasksPage {
  protected readonly catalogue = inject(CatalogueService);
  protected readonly forms = inject(CatalogueForms);
  /**
   * The order must match the columns, title before description.
   */
  protected readonly textsOf = ({ title, description }: CompanyTask) => [title, description];
}
