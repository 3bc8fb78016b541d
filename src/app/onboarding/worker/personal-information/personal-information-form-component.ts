/*
 * Holds the form in which a worker edits contact details, built on one model signal that the
 * fields write to. The surrounding page asks for a check through processForm; if it passes,
 * formSubmitted fires and the page collects the values with toSave. Nothing is sent to the server
 * from here. The address field, the postal code and the map share the same address entry, so a
 * change made in one of them is seen by the others.
 */
import { Component, computed, inject, output } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { addressTypes, suiteLabel } from '@app/core/places/address-types';
import type { UserChanges } from '@app/records/requests/user-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { SelectFieldComponent } from '@app/ui/forms/select-field-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { keptDraft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { whileShown } from '@app/ui/page/while-shown';
import { PhoneFieldComponent } from '@app/ui/pickers/phone-field-component';
import { AddressMapV2Component } from '@app/ui/places/address-map-v2-component';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { personalInfoToSave, personalInformationForm, storedInformation } from './personal-information-form';

/** A worker's phone number and home address, and the terms. */
@Component({
  selector: 'app-personal-information-form',
  imports: [
    AddressMapV2Component,
    FormField,
    PhoneFieldComponent,
    PlacesAutocompleteComponent,
    RouterLink,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    <form novalidate (submit)="$event.preventDefault(); processForm()">
      <app-phone-field
        isStep
        label="Phone Number* (XXXXXXXXXX)"
        autocomplete="tel-national"
        [field]="information.phoneNumber"
      />
      <app-places-autocomplete
        isStep
        [placeholder]="('ONBOARDING_STAFFER_INFORMATION.address' | translate) + '*'"
        [formField]="information.address"
      />
      <app-text-field isStep label="Postal Code*" autocomplete="postal-code" [field]="information.address.code" />
      <app-select-field
        label="Address Type"
        placeholder="Address type"
        [options]="addressTypes"
        [field]="information.type"
      />
      @if (suiteLabel(); as label) {
        <app-text-field isStep autocomplete="address-line2" [label]="label" [field]="information.suiteNumber" />
      }
      <shared-address-map-v2 [formField]="information.address" />
      <label class="consent">
        <input type="checkbox" [formField]="information.termsAgreed" />
        <span>I accept the <a routerLink="/shared/privacy-policy">terms and conditions</a></span>
      </label>
      <button type="submit" hidden>Next</button>
    </form>
  `,
  styleUrl: '../consent.scss',
  styles: `
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px;
    }
  `,
})
export class PersonalInformationFormComponent {
  /**
   * Carries no value: the listener fetches the changes through toSave. It fires only after the
   * check has passed.
   */
  readonly formSubmitted = output();

  private readonly user = inject(SignedInUser).user;
  private readonly check = new FormCheck();

  protected readonly addressTypes = addressTypes;
  /**
   * The signal behind the form, the suite label and toSave. It must be declared before
   * information, because personalInformationForm receives it as soon as that field is initialised.
   */
  protected readonly model = keptDraft('personal-information', () => storedInformation(this.user()));
  /**
   * An empty label removes the suite field from the template. The form's rule asks the same
   * function whether a suite is required, so a field that isn't shown can't block the form: a
   * condo needs a suite, a house does not.
   */
  protected readonly suiteLabel = computed(() => suiteLabel(this.model().type));
  /**
   * Public because the page reads its validity to decide whether the worker can go on.
   */
  readonly information = personalInformationForm(this.model);

  /**
   * The reset goes through the form field, so it also unticks a model that already holds true. The
   * form then stays invalid until the box is ticked again.
   */
  constructor() {
    // The terms are accepted anew on each visit.
    whileShown(() => this.information.termsAgreed().value.set(false));
  }

  /**
   * Reached from the form's own submit, for which the hidden button is there, and from the page's
   * button. An invalid form emits nothing.
   */
  processForm(): void {
    if (this.check.passes(this.information)) this.formSubmitted.emit();
  }

  /**
   * Converts the model as it stands at the moment of the call and checks nothing itself, so call
   * it after formSubmitted.
   */
  toSave(): UserChanges {
    return personalInfoToSave(this.model());
  }
}
