import { Component, computed, effect, inject, input, output, signal } from '@angular/core';
import { type Field, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addressTypes, suiteLabel } from '@app/core/places/address-types';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { updateCountryFlag } from '@app/core/places/regions';
import type { UserRecord } from '@app/records/users/user-record';
import { AddResumeFormComponent } from '@app/ui/documents/add-resume-form-component';
import { SelectFieldComponent } from '@app/ui/forms/select-field-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { draft } from '@app/ui/page/draft';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { ProfileChanges } from '../profile-changes';
import { profileForm, profileToSave, storedProfile, withPlace } from './profile-form';

const SAVE = 'save-profile';

/** Address, phone and bio, saved together. */
@Component({
  selector: 'app-profile-form',
  imports: [
    AddResumeFormComponent,
    FormField,
    IonButton,
    IonSpinner,
    PlacesAutocompleteComponent,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = personalInformationForm;
    <form novalidate (submit)="$event.preventDefault(); saveChanges()">
      <div class="pair">
        <app-places-autocomplete
          #street
          [placeholder]="('ONBOARDING_STAFFER_INFORMATION.address' | translate) + '*'"
          [formatedAddress]="model().formattedAddress"
          [errorText]="streetFault()"
          (input)="fields.formattedAddress().value.set(street.text())"
          (addressChanged)="extractFields($event)"
        />
        <app-text-field label="Postal Code*" autocomplete="postal-code" [field]="fields.address.code" />
      </div>
      <div class="pair">
        <app-select-field
          label="Address Type"
          placeholder="Address type"
          [options]="addressTypes"
          [field]="fields.address.type"
        />
        @if (suiteLabel(); as label) {
          <app-text-field autocomplete="address-line2" [label]="label" [field]="fields.address.suiteNumber" />
        }
      </div>

      <h3>Contact Details</h3>
      <app-text-field
        type="tel"
        autocomplete="tel"
        label="Phone number"
        placeholder="+1xxxxxxx"
        [field]="fields.phoneNumber"
      >
        <img slot="start" [src]="selectedFlag()" alt="" width="26" height="18" />
      </app-text-field>

      <h3>Professional Information</h3>
      <app-add-resume-form [userData]="userData()" (fileSubmitted)="resumeSubmitted.emit($event)" />
      <div>
        @let bioFault = faultOf(fields.bio);
        <textarea
          class="field"
          rows="4"
          aria-label="Bio"
          placeholder="*Provide us with a brief description of your professional background"
          [attr.aria-invalid]="!!bioFault"
          [attr.aria-describedby]="bioFault ? 'bio-fault' : null"
          [formField]="fields.bio"
        ></textarea>
        @if (bioFault) {
          <p id="bio-fault" class="field-error" role="alert">{{ bioFault }}</p>
        }
      </div>

      <ion-button type="submit" [disabled]="fields().invalid()">
        Save
        @if (isSaving()) {
          <ion-spinner slot="end" aria-hidden="true" />
        }
      </ion-button>
    </form>
  `,
  styleUrl: './editor.scss',
})
export class ProfileFormComponent {
  readonly userData = input.required<UserRecord>();
  readonly success = input.required<Message>();
  readonly resumeSubmitted = output<FormData>();

  private readonly actions = inject(ActionRunner);
  private readonly changes = inject(ProfileChanges);

  private readonly stored = computed(() => storedProfile(this.userData()));
  private readonly place = signal<MapPlace | null>(null);
  protected readonly model = draft(this.stored);
  protected readonly personalInformationForm = profileForm(this.model);
  protected readonly addressTypes = addressTypes;
  protected readonly suiteLabel = computed(() => suiteLabel(this.model().address.type));
  protected readonly selectedFlag = computed(() => updateCountryFlag(this.userData().address?.province));
  /** Only a pick moves the worker: whoever typed an address on would be told that it is saved, and find the old one. */
  protected readonly streetFault = computed(() => {
    const { formattedAddress } = this.model();
    const isKnown = [this.stored().formattedAddress, this.place()?.formatted_address].includes(formattedAddress);
    const fault = this.faultOf(this.personalInformationForm.formattedAddress);
    return fault || (isKnown ? '' : 'Please select address from the available suggestions.');
  });
  protected readonly isSaving = computed(() => this.actions.isRunning(SAVE));

  constructor() {
    // "Save" is off while a field is at fault, so each says why at once: also about what was stored.
    effect(() => {
      const form = this.personalInformationForm();
      if (form.invalid()) form.markAsTouched();
    });
  }

  protected faultOf(field: Field<string>): string {
    return field().errors()[0]?.message ?? '';
  }

  protected extractFields(place: MapPlace): void {
    this.place.set(place);
    this.model.update((typed) => withPlace(typed, place));
  }

  protected async saveChanges(): Promise<void> {
    if (this.personalInformationForm().invalid()) return;
    const place = this.place();
    const { send, reload } = this.changes.saving(profileToSave(this.model(), place ?? this.stored().formattedAddress));
    let isSaved = false;
    await this.actions.run(SAVE, {
      overlay: false,
      send,
      after: () => (isSaved = true),
      reload: async () => {
        await reload?.();
        if (isSaved && place === this.place()) this.showStoredStreet();
      },
      done: { message: 'Profile Updated Successfully', ...this.success() },
      failed: { heading: 'Error', message: 'Unable to update profile' },
    });
  }

  private showStoredStreet(): void {
    this.place.set(null);
    this.personalInformationForm.formattedAddress().value.set(this.stored().formattedAddress);
  }
}
