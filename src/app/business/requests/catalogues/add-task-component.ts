/*
 * A popup form for the title and description of a task, empty for a new task and prefilled when
 * one is passed in. The passed task is looked up by id in the catalogue, a draft is made from its
 * two texts, and the form works on that draft. Saving checks the form first, then hands the
 * service a function that builds the task later, and closes the popup only when the service
 * answers true.
 */
import { Component, inject, input, computed } from '@angular/core';
import { FormField, form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { CompanyTask } from '@app/records/users/user-record';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { draft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ownModal } from '@app/ui/popups/own-modal';
import { CatalogueService, entryNow } from './catalogue-service';

@Component({
  selector: 'app-add-task',
  imports: [FormErrorsComponent, FormField, IonButton, ModalHeadComponent, TranslatePipe],
  template: `
    <div class="fields in-modal">
      <app-modal-head class="inset" (closed)="closeModal()">
        <h2>{{ (task() ? 'TASKS.EDIT_TASK' : 'TASKS.ADD_TASK') | translate }}</h2>
      </app-modal-head>
      <label>
        <span class="field-label">{{ 'TASKS.TASK_TITLE' | translate }}</span>
        <input class="field" placeholder="Task Title" [formField]="fields.title" />
        <app-form-errors [control]="fields.title" />
      </label>
      <label>
        <span class="field-label">{{ 'TASKS.TASK_DESCRIPTION' | translate }}</span>
        <textarea
          class="field"
          rows="5"
          placeholder="Task Description (Required)"
          [formField]="fields.description"
        ></textarea>
        <app-form-errors [control]="fields.description" />
      </label>
      <ion-button expand="block" (click)="addTask()">{{ 'TASKS.SAVE' | translate }}</ion-button>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
})
export class AddTaskComponent {
  readonly task = input<CompanyTask>();

  private readonly catalogue = inject(CatalogueService);
  private readonly check = new FormCheck();
  /** Not as it was when the form opened: a colleague may edit it too. */
  private readonly stored = computed(() => entryNow(this.catalogue.tasks(), this.task()));
  /**
   * With no stored entry both texts start as empty strings, so the inputs have a string to work
   * on.
   */
  private readonly typed = draft(() => ({
    title: this.stored()?.title ?? '',
    description: this.stored()?.description ?? '',
  }));

  protected readonly closeModal = ownModal();
  protected readonly fields = form(this.typed, ({ title, description }) => {
    required(title);
    required(description);
  });

  protected async addTask(): Promise<void> {
    if (!this.check.passes(this.fields)) return;
    // The spread order matters: the stored fields come first, `_id` included, and the two typed
    // texts overwrite theirs. A new task has no stored entry, hence no `_id`, and that makes the
    // service add rather than edit. The function is passed uncalled, because the service reads it
    // after awaiting the latest session.
    if (await this.catalogue.saveTask(() => ({ ...this.stored(), ...this.typed() }))) void this.closeModal();
  }
}
