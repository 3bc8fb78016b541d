/*
 * Carries the sign-up from request to outcome through three actions. The first asks the server for
 * the account and names the actions for success and failure; success passes the token on to sign
 * in, failure becomes a popup.
 */
import { Service, inject } from '@angular/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { react } from '@app/core/store/react';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { AccountCreation } from '../../account-creation';
import * as staffer from '../onboarding-staffer-actions';

/** Makes a worker's account and signs the worker in. */
@Service({ autoProvided: false })
export class AccountEffects {
  private readonly account = inject(AccountCreation);
  private readonly server = inject(OnBoardingStafferService);
  private readonly popups = inject(PopupService);

  readonly createUser$ = react(staffer.onBoardingStafferCreateUserAction, ({ credentials }) =>
    this.account.create(
      () => this.server.createUser(credentials),
      staffer.onBoardingStafferCreateUserSuccessAction,
      staffer.onBoardingStafferCreateUserFailureAction,
    ),
  );

  readonly createUserSuccess$ = react(staffer.onBoardingStafferCreateUserSuccessAction, ({ token }) =>
    this.account.signIn(token, '/talent-dashboard/home'),
  );

  readonly createUserFailure$ = react(staffer.onBoardingStafferCreateUserFailureAction, ({ error }) => {
    // The server may put its complaint under a field's name. An e-mail fault goes before a
    // password fault, and without either the whole error is turned into text.
    const fields = (error as { error?: { email?: unknown; hashedPassword?: unknown } | null }).error;
    return this.popups.showPopup('Error', serverErrorText(fields?.email ?? fields?.hashedPassword ?? error));
  });
}
