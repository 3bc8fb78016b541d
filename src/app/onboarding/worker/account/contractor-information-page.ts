/*
 * Frames the sign-up form and turns its result into the request for a new account. The frame's
 * button is enabled by the form's validity and calls the form's `nextStep`; the form answers later
 * with `formSubmitted`, once the code has been entered. The page then adds what the device has
 * stored and dispatches the action, leaving the server call and the sign-in to the effects.
 */
import { Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { RunOnce } from '@app/core/async/run-once';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import type { WorkerAccount, WorkerSignupRequest } from '@app/records/onboarding/worker-signup-request';
import { UserType } from '@app/records/users/user-record';
import { StepFrameComponent } from '../../step-frame-component';
import { onBoardingStafferCreateUserAction } from '../onboarding-staffer-actions';
import { ContractorInformationFormComponent } from './contractor-information-form-component';

/** Makes a worker's account from the form and from what the pages before have kept on the device. */
@Component({
  selector: 'app-contractor-information',
  imports: [ContractorInformationFormComponent, StepFrameComponent],
  template: `
    <app-step-frame
      heading="Sign up"
      backPath=""
      button="Sign up"
      [canGoOn]="form.account().valid()"
      (goOn)="form.nextStep()"
    >
      <p class="secondary">With your email</p>
      <app-contractor-information-form #form (formSubmitted)="formSubmitted($event)" />
    </app-step-frame>
  `,
})
export class ContractorInformationPage {
  private readonly store = inject(Store);
  private readonly storage = inject(LocalStorageService);
  private readonly runOnce = inject(RunOnce);

  /** Under way from the tap on, and not only once the device's store has answered. */
  protected async formSubmitted(account: WorkerAccount): Promise<void> {
    await this.runOnce.run('worker-account', () => this.createAccount(account));
  }

  private async createAccount(account: WorkerAccount): Promise<void> {
    // Read side by side, as none depends on another. If one read fails, nothing is dispatched.
    const [sourceOfRostly, refferalCode, expertise] = await Promise.all([
      this.storage.getSingleKey<WorkerSignupRequest['sourceOfRostly']>(StorageKeys.SOURCE_OF_ROSTLY),
      this.storage.getSingleKey(StorageKeys.REFERRAL_CODE),
      this.storage.getExpertise(),
    ]);
    // The spread comes first so that the capitalised names replace the typed ones; the code from
    // the e-mail travels along in it. An empty expertise becomes 'Healthcare', and an empty
    // referral code is left out altogether.
    const credentials: WorkerSignupRequest = {
      ...account,
      firstName: capitalizeWords(account.firstName),
      lastName: capitalizeWords(account.lastName),
      type: UserType.STAFFER,
      policyVersion: 1,
      contractVersion: 2,
      contractSignedLanguage: 'en',
      expertise: expertise || 'Healthcare',
      address: { street: {} },
      ...(refferalCode && { refferalCode }),
      sourceOfRostly,
    };
    // Doesn't wait for the server: this method is done as soon as the action is dispatched.
    this.store.dispatch(onBoardingStafferCreateUserAction({ credentials }));
  }
}
