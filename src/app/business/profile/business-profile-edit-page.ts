import { Component, inject, signal } from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { draft } from '@app/ui/page/draft';
import { whileShown } from '@app/ui/page/while-shown';
import { CountryPhoneNumbersComponent, type PhoneCountry } from '@app/ui/pickers/country-phone-numbers-component';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../business-frame-component';
import { profileChanges, profileFields } from './profile-changes';

@Component({
  selector: 'app-business-profile-edit',
  imports: [
    BusinessFrameComponent,
    FormField,
    FormRoot,
    IonButton,
    IonTextarea,
    PlacesAutocompleteComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    <app-business-frame column="narrow" heading="Edit Company Profile" [showBackButton]="true">
      @let fields = companyInformationForm1;
      <form [formRoot]="fields" (submit)="save()">
        <div class="card fields">
          <app-text-field
            autocomplete="organization"
            [label]="('ONBOARDING_COMPANY_INFORMATION.companyName' | translate) + '*'"
            [field]="fields.companyName"
          />
          <app-text-field
            inputmode="email"
            autocomplete="email"
            [label]="('ONBOARDING_COMPANY_INFORMATION.email' | translate) + '*'"
            [field]="fields.email"
          />
          <app-text-field
            type="tel"
            autocomplete="tel"
            [label]="('ONBOARDING_COMPANY_INFORMATION.phoneNumber' | translate) + '*'"
            [field]="fields.phoneNumber"
          >
            <button slot="start" type="button" class="icon-button" aria-label="Country" (click)="presentModal()">
              <img [src]="'assets/images/' + country() + '-flag.png'" alt="" width="26" height="18" />
            </button>
          </app-text-field>
          <app-places-autocomplete
            [placeholder]="('ONBOARDING_COMPANY_INFORMATION.address' | translate) + '*'"
            [formatedAddress]="place()?.formatted_address ?? me.user()?.entityId?.address?.street"
            (addressChanged)="place.set($event)"
          />
          <app-text-field
            [label]="('ONBOARDING_COMPANY_INFORMATION.companyDescription' | translate) + '*'"
            [field]="fields.companyDescription"
          />
          <ion-textarea
            fill="outline"
            labelPlacement="floating"
            label="Sitenotes"
            [rows]="6"
            [formField]="fields.siteNotes"
          />
        </div>
        <div class="actions">
          <ion-button fill="outline" (click)="leave()">Cancel</ion-button>
          <ion-button type="submit">Save</ion-button>
        </div>
      </form>
    </app-business-frame>
  `,
})
export class BusinessProfileEditPage {
  private readonly company = inject(CompanyDashboardService);
  private readonly users = inject(UserService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly router = inject(Router);
  protected readonly me = inject(SignedInUser);

  private readonly fields = draft(() => profileFields(this.me.user()));
  protected readonly companyInformationForm1 = form(this.fields);
  protected readonly place = signal<MapPlace | null>(null);
  /** Only a picture: both countries dial +1. */
  protected readonly country = signal<PhoneCountry>('ca');

  constructor() {
    whileShown(() => () => {
      this.fields.set(profileFields(this.me.user()));
      this.place.set(null);
    });
  }

  protected async presentModal(): Promise<void> {
    const picker = { label: 'Country', component: CountryPhoneNumbersComponent, backdropDismiss: true };
    const { data } = await this.popups.open<{ country: PhoneCountry }>(picker);
    if (data) this.country.set(data.country);
  }

  protected async save(): Promise<void> {
    const [fields, place] = [this.fields(), this.place()];
    await this.actions.run('save-business-profile', {
      send: async () => {
        // The record held here may lack a site that was added elsewhere.
        const user = await this.users.getUser();
        const changes = profileChanges(user, fields, place);
        await this.company.updateEntity(user.entityId?._id ?? '', changes.business);
        await this.users.updateUserPromise(user._id, changes.user);
      },
      reload: () => this.me.reload(),
      done: () => this.leave(),
    });
  }

  protected async leave(): Promise<void> {
    await this.router.navigateByUrl('/company-dashboard/business-profile');
  }
}
