import { Component, computed, inject, output, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { addressTypes, suiteLabel } from '@app/core/places/address-types';
import type { MapPlace } from '@app/core/places/maps/map-place';
import type { PersonalInfo } from '@app/core/store/auth-actions';
import { SignedInUser } from '@app/session/signed-in-user';
import { SelectFieldComponent } from '@app/ui/forms/select-field-component';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { draft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { whileShown } from '@app/ui/page/while-shown';
import { CountryPhoneNumbersComponent, type PhoneCountry } from '@app/ui/pickers/country-phone-numbers-component';
import { AddressMapV2Component } from '@app/ui/places/address-map-v2-component';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { personalInfoToSave, personalInformationForm, storedInformation, withPlace } from './personal-information-form';
import { UnsavedInformation } from './unsaved-information';

/** A worker's phone number and home address, and the terms. */
@Component({
  selector: 'app-personal-information-form',
  imports: [
    AddressMapV2Component,
    FormField,
    PlacesAutocompleteComponent,
    RouterLink,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    <form novalidate (submit)="$event.preventDefault(); processForm()">
      <app-text-field
        isStep
        label="Phone Number* (XXXXXXXXXX)"
        type="tel"
        autocomplete="tel-national"
        [field]="information.phoneNumber"
      >
        <button slot="start" type="button" class="flag" aria-label="Country" (click)="selectCountryForPhoneNumber()">
          <img [src]="'assets/images/' + phoneCountry() + '-flag.png'" alt="" width="26" height="18" />
          <i class="fa fa-chevron-down" aria-hidden="true"></i>
        </button>
      </app-text-field>
      <app-places-autocomplete
        [placeholder]="('ONBOARDING_STAFFER_INFORMATION.address' | translate) + '*'"
        [formatedAddress]="model().formattedAddress"
        (addressChanged)="addressUpdates($event)"
      >
        <i slot="end" class="fa fa-check" aria-hidden="true" [class.waiting]="!model().formattedAddress"></i>
      </app-places-autocomplete>
      <app-text-field isStep label="Postal Code*" autocomplete="postal-code" [field]="information.address.code" />
      <app-select-field
        label="Address Type"
        placeholder="Address type"
        [options]="addressTypes"
        [field]="information.address.type"
      />
      @if (suiteLabel(); as label) {
        <app-text-field isStep autocomplete="address-line2" [label]="label" [field]="information.address.suiteNumber" />
      }
      @if (model().formattedAddress) {
        <shared-address-map-v2
          [address]="street()"
          [googlePlace]="place()"
          (onLocationChanged)="addressUpdates($event)"
        />
      }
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
    .flag {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 44px;
      padding: 0;
      background: none;
      color: var(--r-text-3);
      font-size: 11px;
    }
    .fa-check {
      color: var(--r-success);
    }
    .waiting {
      visibility: hidden;
    }
  `,
})
export class PersonalInformationFormComponent {
  readonly formSubmitted = output<PersonalInfo>();

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly user = inject(SignedInUser).user;
  private readonly check = new FormCheck();

  protected readonly addressTypes = addressTypes;
  protected readonly model = draft(() => storedInformation(this.user()));
  protected readonly place = signal<MapPlace | null>(null);
  protected readonly street = computed(() => ({ street: this.information.formattedAddress().value() }));
  protected readonly suiteLabel = computed(() => suiteLabel(this.model().address.type));
  protected readonly phoneCountry = signal<PhoneCountry>('ca');
  readonly information = personalInformationForm(this.model);

  constructor() {
    const { kept } = inject(UnsavedInformation);
    const userId = this.user()?._id;
    whileShown(() => {
      const { typed = this.model(), place = null } = kept() ?? {};
      // The terms are accepted anew on each visit.
      this.model.set({ ...typed, termsAgreed: false });
      this.place.set(place);
      return () => userId === this.user()?._id && kept.set({ typed: this.model(), place: this.place() });
    });
  }

  processForm(): void {
    if (this.check.passes(this.information)) this.formSubmitted.emit(personalInfoToSave(this.model(), this.place()));
  }

  protected addressUpdates(place: MapPlace): void {
    if (!place.address_components) return;
    this.place.set(place);
    this.model.update((typed) => withPlace(typed, place));
    this.information.address.code().markAsTouched();
  }

  /** Only the flag changes: both countries' numbers begin with +1. */
  protected async selectCountryForPhoneNumber(): Promise<void> {
    const picker = { label: 'Country', component: CountryPhoneNumbersComponent, backdropDismiss: true };
    const close = await this.runOnce.run('phone-country', () => this.popups.open<{ country: PhoneCountry }>(picker));
    if (close?.data) this.phoneCountry.set(close.data.country);
  }
}
