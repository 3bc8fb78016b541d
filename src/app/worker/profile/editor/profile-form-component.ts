/*
 * Edits a worker's address, phone number and bio as one form over a kept draft. The draft starts
 * from the stored record, the form's fields write into it, and saving turns it back into changes
 * for the signed-in user. After a save the address is read back from the record, while the other
 * fields stay as typed. A résumé takes its own way: it is only passed on to the host and is no
 * part of the save.
 */
import { Component, computed, effect, inject, input, output } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addressTypes, suiteLabel } from '@app/core/places/address-types';
import { findCountryFromState } from '@app/core/places/regions';
import { shownFault } from '@app/ui/forms/shown-fault';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { AddResumeFormComponent } from '@app/ui/documents/add-resume-form-component';
import { SelectFieldComponent } from '@app/ui/forms/select-field-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { keptDraft } from '@app/ui/page/draft';
import { PhoneFieldComponent } from '@app/ui/pickers/phone-field-component';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { profileForm, profileToSave, storedProfile } from './profile-form';

/**
 * The same key starts the save and drives the spinner, so both must use it.
 */
const SAVE = 'save-profile';

/** Address, phone and bio, saved together. */
@Component({
  selector: 'app-profile-form',
  imports: [
    AddResumeFormComponent,
    FormField,
    IonButton,
    IonSpinner,
    PhoneFieldComponent,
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
          [placeholder]="('ONBOARDING_STAFFER_INFORMATION.address' | translate) + '*'"
          [formField]="fields.address"
        />
        <app-text-field label="Postal Code*" autocomplete="postal-code" [field]="fields.address.code" />
      </div>
      <div class="pair">
        <app-select-field
          label="Address Type"
          placeholder="Address type"
          [options]="addressTypes"
          [field]="fields.type"
        />
        @if (suiteLabel(); as label) {
          <app-text-field autocomplete="address-line2" [label]="label" [field]="fields.suiteNumber" />
        }
      </div>

      <h3>Contact Details</h3>
      <app-phone-field autocomplete="tel" label="Phone number" [country]="country()" [field]="fields.phoneNumber" />

      <h3>Professional Information</h3>
      <app-add-resume-form [userData]="userData()" (fileSubmitted)="resumeSubmitted.emit($event)" />
      <div>
        @let bioFault = shownFault(fields.bio);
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
  private readonly me = inject(SignedInUser);

  /**
   * The stored profile is read inside a function because a required input has no value yet while
   * the fields are being initialised.
   */
  protected readonly model = keptDraft('profile', () => storedProfile(this.userData()));
  /**
   * Works on the draft itself and keeps no copy, so a change to either shows in the other.
   */
  protected readonly personalInformationForm = profileForm(this.model);
  protected readonly shownFault = shownFault;
  protected readonly addressTypes = addressTypes;
  /**
   * Follows the type chosen in the draft. If there is no label for it, the template leaves the
   * suite field out.
   */
  protected readonly suiteLabel = computed(() => suiteLabel(this.model().type));
  /**
   * Taken from the stored record, not from the draft: picking an address in another country
   * doesn't change the phone field until the record itself changes. Whatever isn't found to be in
   * the United States counts as 'ca'.
   */
  protected readonly country = computed(() =>
    findCountryFromState(this.userData().address?.province) === 'United States' ? 'usa' : 'ca',
  );
  protected readonly isSaving = computed(() => this.actions.isRunning(SAVE));

  constructor() {
    // "Save" is off while a field is at fault, so each says why at once: also about what was stored.
    effect(() => {
      // Reads the validity inside the effect, so it runs again when the form becomes invalid
      // later, and not just for what was stored.
      const form = this.personalInformationForm();
      if (form.invalid()) form.markAsTouched();
    });
  }

  protected async saveChanges(): Promise<void> {
    // Holds for a submit that reaches the form by any way, not just through the button.
    if (this.personalInformationForm().invalid()) return;
    await this.actions.run(SAVE, {
      overlay: false,
      // Passed as a function, so the draft is read when the save asks for it.
      send: () => this.me.save(() => profileToSave(this.model())),
      // The server may write the address in other words.
      after: () => {
        // Prefers the signed-in user's record, which the save works on; the input is only the
        // fallback if there is none.
        const { address } = storedProfile(this.me.user() ?? this.userData());
        // Replaces the address alone. Taking over the whole stored profile would discard what was
        // typed in the other fields during the save.
        this.model.update((model) => ({ ...model, address }));
      },
      done: { message: 'Profile Updated Successfully', ...this.success() },
      failed: { heading: 'Error', message: 'Unable to update profile' },
    });
  }
}
