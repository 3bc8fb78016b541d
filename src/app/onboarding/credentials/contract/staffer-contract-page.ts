/*
 * Hosts the contract form for the signed-in user and acts on the answer it emits. The form is
 * rendered only once there is a user, so the handler always gets a real worker record. From there
 * control goes one of three ways: signing out, dispatching the not-eligible action, or handing the
 * worker to the signing service.
 */
import { Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { AgreementDecision } from '@app/records/onboarding/agreement-decision';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { UserRecord } from '@app/records/users/user-record';
import { SignOut } from '@app/session/sign-out';
import { SignedInUser } from '@app/session/signed-in-user';
import { whileShown } from '@app/ui/page/while-shown';
import { recordStep } from '../../record-step';
import { backPathOf } from '../../step-basics';
import { StepFrameComponent } from '../../step-frame-component';
import { onBoardingStafferContractNotEligibleAction } from '../../worker/onboarding-staffer-actions';
import { NO_PROOF } from './contract-rules';
import { ContractSigningService } from './contract-signing-service';
import { CONTRACT_TITLE } from './contract-texts';
import { type ContractAnswer, StafferContractFormComponent } from './staffer-contract-form-component';
import { StafferUtilService } from './staffer-util-service';

/** A worker accepts or rejects the contract: during sign-up, and again when there is a new version. */
@Component({
  selector: 'app-staffer-contract',
  imports: [StafferContractFormComponent, StepFrameComponent],
  template: `
    <app-step-frame help="stafferContract" button="" [heading]="title" [backPath]="backPathOf(user())">
      @if (user(); as worker) {
        <app-staffer-contract-form [user]="worker" (formSubmitted)="aggrementFormSubmitted(worker, $event)" />
      }
    </app-step-frame>
  `,
})
export class StafferContractPage {
  private readonly signing = inject(ContractSigningService);
  private readonly signOut = inject(SignOut);
  private readonly store = inject(Store);
  protected readonly user = inject(SignedInUser).user;

  protected readonly title = CONTRACT_TITLE;
  protected readonly backPathOf = backPathOf;

  constructor() {
    // inject() works only during construction, so the service is fetched here and captured by the
    // callback that runs later.
    const documents = inject(StafferUtilService);
    recordStep(NavigationStep.STAFFER_CONTRACT);
    // Readies only the PDF generator; the contract document itself is imported and built when
    // contractPdf() is first needed.
    whileShown(() => documents.prepare());
  }

  protected async aggrementFormSubmitted(worker: UserRecord, { aggrement, eligible }: ContractAnswer): Promise<void> {
    // Rejection is tested first because a worker may pick "None" and then reject, and that answer
    // carries NO_PROOF too.
    if (aggrement === AgreementDecision.REJECT) await this.signOut.signOut();
    else if (eligible === NO_PROOF) this.store.dispatch(onBoardingStafferContractNotEligibleAction());
    else await this.signing.accept(worker);
  }
}
