/*
 * Hosts the sign-up form and turns its finished record into the action that creates the account.
 * The form emits once the e-mailed code is entered; the page then reads a referral code from
 * device storage, adds the fixed sign-up values and dispatches. The server's answer is not awaited
 * here, since the work ends with the dispatch.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { formatPhoneNumber } from '@app/core/text/format-phone-number';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { UserType } from '@app/records/users/user-record';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { onBoardingCompanyCreateUserAction } from '../onboarding-company-actions';
import { type CompanyInformation, CompanyInformationFormComponent } from './company-information-form-component';

/** Where a business's sign-up begins. */
@Component({
  selector: 'app-company-information',
  imports: [CompanyInformationFormComponent, HeaderComponent, IonContent],
  template: `
    <shared-header [isCompany]="true" />
    <ion-content>
      <app-company-information-form (formSubmitted)="onCompanyInformationSubmitted($event)" />
    </ion-content>
  `,
})
export class CompanyInformationPage {
  private readonly store = inject(Store);
  private readonly storage = inject(LocalStorageService);
  private readonly runOnce = inject(RunOnce);
  /**
   * A signal, read when the account is created, so a language switched while filling in the form
   * still counts.
   */
  private readonly language = inject(TranslateService).currentLang;

  /** Under way from the tap on, and not only once the device's store has answered. */
  protected async onCompanyInformationSubmitted(record: CompanyInformation): Promise<void> {
    await this.runOnce.run('business-account', () => this.createAccount(record));
  }

  /**
   * Runs inside the `RunOnce` key above, which spans the storage read as well as the dispatch. If
   * that read fails, nothing is dispatched.
   */
  private async createAccount(record: CompanyInformation): Promise<void> {
    const refferalCode = await this.storage.getSingleKey(StorageKeys.REFERRAL_CODE);
    // The record is spread first so that the tidied names and phone number replace the typed ones.
    // Password and code pass through unchanged. Without a stored referral code its key is left out
    // altogether, and the contract language falls back to "en" when none is set.
    const credentials = {
      ...record,
      firstName: capitalizeWords(record.firstName),
      lastName: capitalizeWords(record.lastName),
      phoneNumber: formatPhoneNumber(record.phoneNumber),
      type: UserType.EMPLOYER,
      currentNavStep: NavigationStep.CONFIRM_ADDRESS,
      policyVersion: 1,
      contractVersion: 1,
      contractSignedLanguage: this.language() ?? 'en',
      ...(refferalCode && { refferalCode }),
    };
    this.store.dispatch(onBoardingCompanyCreateUserAction({ credentials }));
  }
}
