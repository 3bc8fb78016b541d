/*
 * Carries an accepted agreement through a chain of actions: make the PDF, mail it, then go on
 * according to the outcome. Each step dispatches the action that starts the next one, so the
 * mailing effect also works for a request that comes from elsewhere. Someone still signing up ends
 * at the logo step, whether or not the mail went out. Someone who had finished signing up returns
 * to the dashboard on success and stays on the page on failure.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { react } from '@app/core/store/react';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { ContractEmailRequest } from '@app/records/requests/user-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { PdfGeneratorService, agreementPdfStyles } from '@app/ui/documents/pdf-generator-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import * as company from '../onboarding-company-actions';
import { TRY_AGAIN } from '../sign-up-rules';

/**
 * Shared by the effect that mails and by the one that makes the PDF, which checks it; the two must
 * use the same key.
 */
const SENDING = 'send-agreement';

/** Turns an accepted agreement into a PDF, has it mailed and moves on. */
@Service({ autoProvided: false })
export class AgreementEffects {
  private readonly store = inject(Store);
  private readonly runner = inject(ActionRunner);
  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);
  private readonly pdfs = inject(PdfGeneratorService);
  private readonly popups = inject(PopupService);

  readonly updateUserSignupPendingState$ = react(company.onBoardingCompanySignupPendingStateAction, ({ credentials }) =>
    firstValueFrom(this.users.updateUserSignupPendingState(this.me.user()?._id ?? '', credentials)),
  );

  readonly makePDFAndSendInEmail$ = react(company.onBoardingCompanyMakePdfAndSendInEmailAction, async (accepted) => {
    const user = this.me.user();
    // The PDF is made under a key of its own, so that run alone wouldn't notice a mail still under
    // way. This check keeps a second acceptance from starting another document meanwhile.
    if (!user || this.runner.isRunning(SENDING)) return;
    await this.runner.run('make-agreement', {
      send: () => this.requestFor(user, accepted),
      // The finished request, file included, is handed on in the action; nothing is kept in this
      // class between the steps.
      done: (credentials) => this.store.dispatch(company.onBoardingCompanySendContractToEmailAction({ credentials })),
      failed: () => this.popups.showPopup('Error', TRY_AGAIN),
    });
  });

  readonly sendContractToEmail$ = react(company.onBoardingCompanySendContractToEmailAction, ({ credentials }) => {
    // The success action needs just the version and the date, so the file isn't carried any
    // further.
    const signing = { contractVersion: credentials.clientNewContract, contract_signed: credentials.contract_signed };
    return this.runner.run(SENDING, {
      send: () => firstValueFrom(this.users.sendContractToEmail(credentials)),
      done: () => this.store.dispatch(company.onBoardingCompanySendContractToEmailSuccessAction(signing)),
      failed: (error) => this.store.dispatch(company.onBoardingCompanySendContractToEmailFailureAction({ error })),
      unknown: {
        message:
          'We got no answer from Rostly, so your agreement may or may not have reached us. ' +
          'Please check your connection and accept it again.',
      },
    });
  });

  readonly sendContractToEmailSuccess$ = react(
    company.onBoardingCompanySendContractToEmailSuccessAction,
    ({ contractVersion, contract_signed }) => {
      const user = this.me.user();
      // Also taken when there is no user. In that case and during a sign-up, the record isn't
      // changed here.
      if (!user?.isSignupProcessComplete) return this.goOnToLogo();
      // Builds a new array and leaves the user's own untouched. The signing is added at the end,
      // and a missing list counts as empty.
      const contractSignedDates = [...(user.contractSignedDates ?? []), { contractVersion, contract_signed }];
      this.me.change({ contractVersion, contractSignedDates });
      this.store.dispatch(company.onBoardingCompanyRedirectToDashboardAction());
    },
  );

  /** A sign-up goes on all the same; who signs anew stays to try again. */
  readonly sendContractToEmailFailure$ = react(company.onBoardingCompanySendContractToEmailFailureAction, async () => {
    // The next step waits for the popup's promise.
    await this.popups.showPopup('Error', 'Your agreement could not be sent.');
    if (!this.me.user()?.isSignupProcessComplete) this.goOnToLogo();
  });

  /**
   * The common way on for a sign-up, after a sent agreement and after a failed one.
   */
  private goOnToLogo(): void {
    const credentials = { currentNavStep: NavigationStep.DISPLAY_PICTURE_SIGNUP };
    this.store.dispatch(company.onBoardingCompanyRedirectToAddCompanyLogoAction());
    this.store.dispatch(company.onBoardingCompanyUpdateUserAction({ credentials }));
  }

  private async requestFor(user: UserRecord, accepted: company.AcceptedAgreement): Promise<ContractEmailRequest> {
    const { companyName, variant, clientNewContract, clientAcceptedContract, contract_signed } = accepted;
    // The document's code, with its long texts, is loaded once an agreement has been accepted and
    // not with these effects.
    const { buildClientAgreementContent } = await import('./agreement-document');
    // The new signing date replaces the one on the user's record, so the document shows this
    // signing and not an earlier one. The variant is the one that was accepted: for Hamilton,
    // Ohio, leaving it out could produce the Canadian text for someone who was shown the American
    // one.
    const content = buildClientAgreementContent({ ...user, contract_signed }, companyName, variant);
    const file = await firstValueFrom(this.pdfs.generatePDFandConvertToBase64({ content, styles: agreementPdfStyles }));
    const state = user.address?.province === 'New_York' && { contract_state: companyName };
    return { file, user, ...state, clientNewContract, clientAcceptedContract, contract_signed };
  }
}
