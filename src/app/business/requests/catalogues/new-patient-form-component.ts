import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import type { Patient } from '@app/records/users/user-record';
import { FormCheck } from '@app/ui/page/form-check';
import { addressEntry, addressOf } from '@app/ui/places/address-entry';
import { addressRule } from '@app/ui/places/address-rule';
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
      <app-form-google-places-input labelText="Postal Code" [field]="patientAddress" />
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
  private readonly typed = computed(() => ({ id: this.name(), address: this.patientAddress().value() }));

  protected readonly closeModal = ownModal<Patient>();
  protected readonly name = linkedSignal(() => this.patient()?.id ?? '');
  private readonly check = new FormCheck();
  protected readonly patientAddress = form(
    linkedSignal(() => addressEntry(this.patient()?.address)),
    (address) => addressRule(address),
  );
  protected readonly errMsg = linkedSignal<unknown, string>({ source: this.typed, computation: () => '' });

  protected async save(): Promise<void> {
    const [{ id, address: entry }, _id] = [this.typed(), this.patient()?._id];
    if (!this.check.passes(this.patientAddress) || !id) return this.errMsg.set('Invalid: Patient ID or Postal Code');
    const address = addressOf(entry);
    const saved = _id ? await this.update({ _id, id, address }) : await this.catalogue.addNewPatient({ id, address });
    if (saved) this.closeModal(saved);
  }

  private async update(patient: Patient): Promise<Patient | undefined> {
    return (await this.catalogue.updatePatient(patient)) ? patient : undefined;
  }
}
