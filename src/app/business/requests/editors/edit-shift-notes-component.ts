/*
 * Edits the notes of a shift in a modal, on a draft that leaves the shift itself alone. Save
 * passes the draft and the close function to the save input, so the receiver decides when the
 * modal closes; Cancel closes it at once.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { Shift } from '@app/records/shifts/shift';
import { NotesBoxComponent } from '../../posting/broadcast-card/notes-box-component';
import { ownModal } from '@app/ui/popups/own-modal';
import type { SaveResult } from './editor-messages';

@Component({
  selector: 'app-edit-shift-notes',
  imports: [IonButton, NotesBoxComponent],
  template: `
    <div class="fields in-modal">
      <h2>Edit Shift Notes</h2>
      <app-notes-box labelText="Shift Notes" [notes]="notes()" (changed)="notes.set($event)" />
      <div class="actions">
        <ion-button fill="outline" (click)="close()">Cancel</ion-button>
        <ion-button (click)="save()(notes(), close)">Save</ion-button>
      </div>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
})
export class EditShiftNotesComponent {
  readonly shift = input.required<Pick<Shift, 'shiftNotes'>>();
  readonly save = input.required<SaveResult<string>>();

  /**
   * Missing notes start as an empty text. The draft is set back whenever the shift input changes.
   */
  protected readonly notes = linkedSignal(() => this.shift().shiftNotes ?? '');
  protected readonly close = ownModal();
}
