/*
 * Hosts the agreement form for the signed-in user and carries out the decision that it emits. A
 * rejection signs the user out; an acceptance goes to the store as an action, without the decision
 * itself. While the page is shown it also prepares the PDF service and, for a user whose sign-up
 * is not complete, reports the pending step to the store. The same completeness flag picks the
 * header: a back button for a finished sign-up, a logout button otherwise.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { AgreementDecision } from '@app/records/onboarding/agreement-decision';
import { SignOut } from '@app/session/sign-out';
import { SignedInUser } from '@app/session/signed-in-user';
import { PdfGeneratorService } from '@app/ui/documents/pdf-generator-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { whileShown } from '@app/ui/page/while-shown';
import { LogoutButtonComponent } from '../../logout-button-component';
import {
  onBoardingCompanyMakePdfAndSendInEmailAction,
  onBoardingCompanySignupPendingStateAction,
} from '../onboarding-company-actions';
import { type BusinessAgreementSubmission, BusinessContractFormComponent } from './business-contract-form-component';

/** A business accepts or rejects its agreement: during sign-up, and again when the terms have changed. */
@Component({
  selector: 'app-business-contract',
  imports: [BusinessContractFormComponent, HeaderComponent, IonContent, LogoutButtonComponent],
  template: `
    @if (user()?.isSignupProcessComplete) {
      <shared-header [showBackButton]="true" />
    } @else {
      <shared-header><app-logout-button /></shared-header>
    }
    <ion-content>
      @if (user(); as user) {
        <div class="page reading">
          <app-business-contract-form [user]="user" (formSubmitted)="aggrementFormSubmitted($event)" />
        </div>
      }
    </ion-content>
  `,
})
export class BusinessContractPage {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly signOut = inject(SignOut);
  private readonly pdfs = inject(PdfGeneratorService);
  /**
   * May be empty. The template creates the form only once there is a user, which is what satisfies
   * the form's required input, and the constructor reads it with a question mark for the same
   * reason.
   */
  protected readonly user = inject(SignedInUser).user;

  constructor() {
    whileShown(() => {
      // Stands before the early return, so it runs for users who have completed their sign-up as
      // well: they too can accept, and acceptance leads to a PDF.
      this.pdfs.prepare();
      // A business that accepts changed terms later has finished signing up, so no pending step is
      // recorded for it. A user that is still undefined does not count as complete, and the action
      // below is then dispatched.
      if (this.user()?.isSignupProcessComplete) return;
      // The payload names the step at which the sign-up stands. It is a plain string that the code
      // behind the action receives as it is, so the spelling matters.
      const credentials = { signupStatePending: 'stafferContract' };
      this.store.dispatch(onBoardingCompanySignupPendingStateAction({ credentials }));
    });
  }

  /**
   * Takes the decision out of the submission, so that accepted holds exactly the remaining fields
   * and can be passed on as the action's payload. A click that arrives while the router is
   * navigating is dropped, whichever button it came from; otherwise a second click could dispatch
   * the acceptance again, or sign the user out after it.
   */
  protected async aggrementFormSubmitted({ aggrement, ...accepted }: BusinessAgreementSubmission): Promise<void> {
    // It is signed, and the next page is on its way.
    if (this.router.currentNavigation()) return;
    // On a rejection the rest of the submission, its signing time and company name included, is
    // discarded and nothing is dispatched. Every other decision takes the branch below, so a new
    // member of AgreementDecision would be treated as an acceptance until it gets a case of its
    // own.
    if (aggrement === AgreementDecision.REJECT) await this.signOut.signOut();
    else this.store.dispatch(onBoardingCompanyMakePdfAndSendInEmailAction(accepted));
  }
}
