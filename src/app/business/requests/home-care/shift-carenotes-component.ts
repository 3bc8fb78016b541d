/*
 * Lists the patients of a visit with their care notes, a dash standing for empty notes and a
 * sentence for an empty list. It only displays data; the Dismiss button calls the function that
 * ownModal() returned.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { ShiftPatient } from '@app/records/shifts/home-care';
import { ownModal } from '@app/ui/popups/own-modal';

/** The notes that a worker left for the patients of a visit. */
@Component({
  selector: 'app-shift-carenotes',
  imports: [IonButton],
  template: `
    <h2>Care Notes</h2>
    @if (data().length) {
      <ul class="rows">
        @for (patient of data(); track $index) {
          <li>
            <strong>{{ getPatientTitle(patient) }}</strong>
            <p><b>Care notes: </b>{{ patient.careNotes || '-' }}</p>
          </li>
        }
      </ul>
    } @else {
      <p>No care notes available</p>
    }
    <ion-button expand="block" (click)="onClose()">Dismiss</ion-button>
  `,
  styles: `
    ul {
      padding: 0;
    }
    li {
      padding: 12px 0;
    }
    p {
      white-space: pre-line;
    }
  `,
  host: { class: 'dialog' },
})
export class ShiftCarenotesComponent {
  readonly data = input<readonly ShiftPatient[]>([]);

  protected readonly onClose = ownModal();

  /**
   * Missing parts are dropped before joining: id P7 and street 12 Elm St give "P7 - 12 Elm St",
   * the street alone gives "12 Elm St", neither gives an empty text.
   */
  protected getPatientTitle({ id, address }: Partial<ShiftPatient>): string {
    return [id, address?.street].filter(Boolean).join(' - ');
  }
}
