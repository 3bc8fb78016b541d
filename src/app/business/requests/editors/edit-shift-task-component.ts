/*
 * Edits the task list of a shift in a modal, choosing from the tasks of the catalogue. The choice
 * is kept as a draft of its own; Save hands the whole list and the close function to the save
 * input, and Cancel closes without handing over anything.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';
import { CatalogueService } from '../catalogues/catalogue-service';
import { ShiftTasksComponent } from '../home-care/shift-tasks-component';
import { ownModal } from '@app/ui/popups/own-modal';
import type { SaveResult } from './editor-messages';

/** The tasks of the shift as a whole. */
@Component({
  selector: 'app-edit-shift-task',
  imports: [IonButton, ShiftTasksComponent],
  template: `
    <div class="fields in-modal">
      <h2>Edit Shift Task</h2>
      <app-shift-tasks
        [availableTasks]="availableTasks()"
        [selectedTaskList]="selectedTasks()"
        (onTasksSelectionChange)="selectedTasks.set($event)"
      />
      <div class="actions">
        <ion-button fill="outline" (click)="close()">Cancel</ion-button>
        <ion-button (click)="save()(selectedTasks(), close)">Save</ion-button>
      </div>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
})
export class EditShiftTaskComponent {
  readonly shift = input.required<Partial<Pick<Shift, 'homecareShift'>>>();
  readonly save = input.required<SaveResult<ShiftTask[]>>();

  protected readonly availableTasks = inject(CatalogueService).tasks;
  /**
   * A shift without home care details or without tasks starts with an empty list. The draft
   * follows the shift input, so a new shift replaces what was chosen.
   */
  protected readonly selectedTasks = linkedSignal<ShiftTask[]>(() => this.shift().homecareShift?.tasks ?? []);
  protected readonly close = ownModal();
}
