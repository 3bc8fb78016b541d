import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { Patient } from '@app/records/users/user-record';
import { FormGooglePlacesInputComponent } from '@app/ui/places/form-google-places-input-component';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ownModal } from '../own-modal';
import { CatalogueService } from './catalogue-service';

/** Closes with the patient once the server has it, or with nothing. */
@Component({
  selector: 'app-new-patient-form',
  imports: [FormGooglePlacesInputComponent, IonButton, ModalHeadComponent],
  template: `
    <div class="fields in-modal">
      <app-modal-head class="inset" (closed)="closeModal()">
        <h2>Add New Patient</h2>
      </app-modal-head>
      <label>
        <span class="field-label">Patient ID</span>
        <input #field class="field" [value]="name()" (input)="name.set(field.value)" />
      </label>
      <app-form-google-places-input
        labelText="Postal Code"
        [formattedAddress]="patientAddress()?.street ?? ''"
        (addressChanged)="patientAddress.set($event)"
      />
      @if (errMsg()) {
        <p class="field-error" role="alert">{{ errMsg() }}</p>
      }
      <ion-button expand="block" (click)="save()">{{ patient() ? 'Update' : 'Save' }}</ion-button>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
})
export class NewPatientFormComponent {
  readonly patient = input<Patient>();

  private readonly catalogue = inject(CatalogueService);
  private readonly typed = computed(() => ({ id: this.name(), address: this.patientAddress() }));

  protected readonly closeModal = ownModal<Patient>();
  protected readonly name = linkedSignal(() => this.patient()?.id ?? '');
  protected readonly patientAddress = linkedSignal(() => this.patient()?.address);
  protected readonly errMsg = linkedSignal<unknown, string>({ source: this.typed, computation: () => '' });

  protected async save(): Promise<void> {
    const [{ id, address }, _id] = [this.typed(), this.patient()?._id];
    if (!id || !address) return this.errMsg.set('Invalid: Patient ID or Postal Code');
    const saved = _id ? await this.update({ _id, id, address }) : await this.catalogue.addNewPatient({ id, address });
    if (saved) this.closeModal(saved);
  }

  private async update(patient: Patient): Promise<Patient | undefined> {
    return (await this.catalogue.updatePatient(patient)) ? patient : undefined;
  }
}
