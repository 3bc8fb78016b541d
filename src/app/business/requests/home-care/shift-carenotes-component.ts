import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import type { ShiftPatient } from '@app/records/shifts/home-care';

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

  private readonly modals = inject(ModalController);

  protected getPatientTitle({ id, address }: Partial<ShiftPatient>): string {
    return [id, address?.street].filter(Boolean).join(' - ');
  }

  protected onClose(): void {
    void this.modals.dismiss();
  }
}
