/*
 * A popup form for a patient's id and address, used both to add and to edit. Both drafts start
 * from the catalogue's present entry; the id is a plain draft, while the address is a form with
 * its own rule. Saving checks the two, then updates or adds depending on whether the patient
 * passed in has an `_id`. A patient returned by the service closes the popup, and undefined leaves
 * it open with what was typed.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import type { Patient } from '@app/records/users/user-record';
import { FormCheck } from '@app/ui/page/form-check';
import { addressEntry, addressOf } from '@app/ui/places/address-entry';
import { addressRule } from '@app/ui/places/address-rule';
import { FormGooglePlacesInputComponent } from '@app/ui/places/form-google-places-input-component';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { draft } from '@app/ui/page/draft';
import { ownModal } from '@app/ui/popups/own-modal';
import { CatalogueService, entryNow } from './catalogue-service';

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
  /**
   * Refers to fields declared further down, which works because a computed runs only when it is
   * first read.
   */
  private readonly typed = computed(() => ({ id: this.name(), address: this.patientAddress().value() }));

  protected readonly closeModal = ownModal<Patient>();
  private readonly stored = computed(() => entryNow(this.catalogue.patients(), this.patient()));
  protected readonly name = draft(() => this.stored()?.id ?? '');
  private readonly check = new FormCheck();
  protected readonly patientAddress = form(
    draft(() => addressEntry(this.stored()?.address)),
    (address) => addressRule(address),
  );
  /**
   * Each change of the id or address yields a new object in `typed`, which resets the message to
   * empty; saving sets it until the next change.
   */
  protected readonly errMsg = linkedSignal<unknown, string>({ source: this.typed, computation: () => '' });

  protected async save(): Promise<void> {
    // The id is not part of the address form, so it is tested separately; an empty one is refused.
    if (!this.check.passes(this.patientAddress) || !this.name()) {
      return this.errMsg.set('Invalid: Patient ID or Postal Code');
    }
    const _id = this.patient()?._id;
    // A function, so that an update reads the fields after the service has awaited the latest
    // session. Adding calls it at once.
    const toSave = () => ({ id: this.name(), address: addressOf(this.patientAddress().value()) });
    const saved = await (_id
      ? this.catalogue.updatePatient(() => ({ _id, ...toSave() }))
      : this.catalogue.addNewPatient(toSave()));
    if (saved) void this.closeModal(saved);
  }
}
