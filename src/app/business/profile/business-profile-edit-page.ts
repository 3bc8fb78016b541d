/*
 * Edits the company's profile in a draft filled from the signed-in user's record. The form writes
 * into the draft signal, and saving reads it back from there. A save makes two requests in a fixed
 * order, first the business and then the user's own record with its sites, and hands the
 * business's earlier address from the first to the second. Success and cancelling end the same
 * way: the draft is filled from the record again and the profile page opens.
 */
import { Component, inject } from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import {
  emailRule,
  filledRule,
  phoneRule,
} from '@app/onboarding/business/company-information/company-information-forms';
import type { Address } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { TextFieldComponent } from '@app/ui/forms/text-field-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { keptDraft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { PhoneFieldComponent } from '@app/ui/pickers/phone-field-component';
import { addressRule } from '@app/ui/places/address-rule';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { BusinessFrameComponent } from '../business-frame-component';
import { businessChanges, profileFields, siteChanges } from './profile-changes';

@Component({
  selector: 'app-business-profile-edit',
  imports: [
    BusinessFrameComponent,
    FormField,
    FormRoot,
    IonButton,
    IonTextarea,
    PhoneFieldComponent,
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
          <app-phone-field
            autocomplete="tel"
            [label]="('ONBOARDING_COMPANY_INFORMATION.phoneNumber' | translate) + '*'"
            [field]="fields.phoneNumber"
          />
          <app-places-autocomplete
            [placeholder]="('ONBOARDING_COMPANY_INFORMATION.address' | translate) + '*'"
            [formField]="fields.address"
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
          <ion-button fill="outline" (click)="cancel()">Cancel</ion-button>
          <ion-button type="submit">Save</ion-button>
        </div>
      </form>
    </app-business-frame>
  `,
})
export class BusinessProfileEditPage {
  private readonly actions = inject(ActionRunner);
  private readonly router = inject(Router);
  protected readonly me = inject(SignedInUser);

  /**
   * `profileFields` turns a missing user or business into blank fields, so the form can be built
   * before there is a record. It also strips the phone number's format, which the save puts back.
   */
  private readonly fields = keptDraft('business-profile', () => profileFields(this.me.user()));
  private readonly check = new FormCheck();
  /**
   * The form edits `fields` itself and holds no copy, so setting that signal in `cancel` changes
   * what the inputs show.
   */
  protected readonly companyInformationForm1 = form(this.fields, (path) => {
    filledRule(path.companyName);
    emailRule(path.email);
    phoneRule(path.phoneNumber);
    addressRule(path.address);
  });

  protected async save(): Promise<void> {
    // Nothing is sent while a rule fails, and the user stays on the page with the entries.
    if (!this.check.passes(this.companyInformationForm1)) return;
    await this.actions.run('save-business-profile', {
      send: async () => {
        // The company first: where the server refuses its address, no shift begins there.
        let before: Address | undefined;
        // The changes are worked out from the record handed in here, not from the one the form
        // began with. Where no place was picked, `businessChanges` sends that record's address
        // back, and its contact person goes along in any case.
        await this.me.saveBusiness((now) => {
          // Has to be noted before the change is made, since afterwards the business is at its new
          // address.
          before = now.address;
          return businessChanges(now, this.fields());
        });
        // Finds the site that moves along with the company. Say the form began at Kettle, but
        // company and site have moved to Quay since: no site matches Kettle, so `before`, which is
        // Quay, finds it. If the first save throws, this one isn't reached.
        await this.me.save((now) => siteChanges(now, this.fields(), before));
      },
      // By now the record is the saved one, so the shared way out drops nothing that the user
      // entered.
      done: () => this.cancel(),
    });
  }

  protected async cancel(): Promise<void> {
    // Comes before the navigation, so that discarded entries don't stay in the draft.
    this.fields.set(profileFields(this.me.user()));
    await this.router.navigateByUrl('/company-dashboard/business-profile');
  }
}
