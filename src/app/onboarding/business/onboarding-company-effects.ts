/*
 * Carries a business through sign-up by answering its actions: requests go to the server, and
 * their outcome becomes the next action or a popup. Confirming the address takes the longest path:
 * save, whitelist check, success action, then a redirect to either the agreement or the logo page.
 * The redirect effects hold the routes, so that chain need only name the next step. The user's
 * record is read and saved through the shared `SignedInUser`.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { logError } from '@app/core/errors/log-error';
import type { ApiErrorReply } from '@app/core/server/api-error';
import { react } from '@app/core/store/react';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { AccountCreation } from '../account-creation';
import * as company from './onboarding-company-actions';
import { TRY_AGAIN, createUserErrorHandler, skipsAgreement } from './sign-up-rules';

const ADDRESS_PAGE = '/onboarding-company/address-confirmation';

/** Makes a business's account, saves its address and leads from step to step. */
@Service({ autoProvided: false })
export class OnboardingCompanyEffects {
  private readonly store = inject(Store);
  private readonly runner = inject(ActionRunner);
  private readonly account = inject(AccountCreation);
  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);

  /**
   * The request is wrapped in a function, so nothing is sent until `create` calls it. The two
   * action creators handed over are those the next two effects listen for.
   */
  readonly createUser$ = react(company.onBoardingCompanyCreateUserAction, ({ credentials }) =>
    this.account.create(
      () => firstValueFrom(this.users.createUser(credentials)),
      company.onBoardingCompanyCreateUserSuccessAction,
      company.onBoardingCompanyCreateUserFailureAction,
    ),
  );

  readonly createUserSuccess$ = react(company.onBoardingCompanyCreateUserSuccessAction, async ({ token }) => {
    // The next page opens behind the welcome: however that is closed, the form is gone.
    await this.account.signIn(token, ADDRESS_PAGE);
    // Opens only once `signIn` has resolved; if that rejected, there would be no welcome.
    await this.popups.showModal({
      heading: 'WELL DONE!',
      message: 'Thank you for signing up with Rostly! Just a few more steps and you will be ready to hire',
      btn: 'Continue',
      imgURL: 'assets/images/thumbs-up.png',
    });
  });

  /**
   * The cast checks nothing at run time. An error without a body passes undefined on, for which
   * `createUserErrorHandler` has its general sentence.
   */
  readonly createUserFailure$ = react(company.onBoardingCompanyCreateUserFailureAction, ({ error }) =>
    this.popups.showPopup('Error', createUserErrorHandler((error as ApiErrorReply).error)),
  );

  readonly addressConfimation$ = react(company.onBoardingCompanyAddressConfimationAction, ({ credentials }) => {
    const fail = (error: unknown) =>
      this.store.dispatch(company.onBoardingCompanyAddressConfimationFailureAction({ error }));
    return this.runner.run('confirm-address', {
      send: () => this.me.save(credentials),
      done: () => {
        // Read after the save, since `credentials` holds only the changes while the check needs
        // the record with its email. Without a user the chain ends here.
        const user = this.me.user();
        if (user) this.store.dispatch(company.onBoardingCompanyCheckEmailWhitelistStatusAction({ user }));
      },
      failed: fail,
    });
  });

  /**
   * Either outcome is first made into an action, and the last `then` dispatches it. Because
   * `catch` stands before that dispatch, an error thrown while dispatching is not taken for a
   * failed check.
   */
  readonly checkEmailWhiteListStatus$ = react(company.onBoardingCompanyCheckEmailWhitelistStatusAction, ({ user }) =>
    firstValueFrom(this.users.checkEmailWhiteListStatus(user.email ?? ''))
      .then(({ status }) =>
        company.onBoardingCompanyAddressConfimationSuccessAction({ user, emailwhiteListStatus: status }),
      )
      .catch((error: unknown) => company.onBoardingCompanyApiCheckEmailWhitelistStatusAction({ error }))
      .then((outcome) => this.store.dispatch(outcome)),
  );

  readonly checkEmailWhiteListStatusActionFailure$ = react(
    company.onBoardingCompanyApiCheckEmailWhitelistStatusAction,
    ({ error }) => {
      // The address is saved by now and only the check has failed; confirming again repeats both.
      logError(error);
      return this.popups.showPopup('Error', TRY_AGAIN);
    },
  );

  /**
   * With a status of false, an email at a listed client domain goes on to the logo and any other
   * to the agreement. With a status of true the logo comes next whatever the domain.
   */
  readonly addressConfimationSuccess$ = react(company.onBoardingCompanyAddressConfimationSuccessAction, (saved) =>
    this.store.dispatch(
      skipsAgreement(saved.user.email, saved.emailwhiteListStatus)
        ? company.onBoardingCompanyRedirectToAddCompanyLogoAction()
        : company.onBoardingCompanyRedirectToBusinessContractAction(),
    ),
  );

  readonly addressConfimationFailure$ = react(company.onBoardingCompanyAddressConfimationFailureAction, ({ error }) => {
    // A body of `{ email: 'Taken' }` shows "Taken". A missing body, a plain text or an empty
    // `email` falls back to the general sentence, which is why the next line uses `||`.
    const { email } = ((error as ApiErrorReply).error ?? {}) as { email?: string };
    return this.popups.showPopup('Error', email || 'Something went wrong');
  });

  /**
   * The changes are part of the runner's key, so two different updates get different keys: saving
   * only the completed flag runs as `update-business:{"isSignupProcessComplete":true}`. The link
   * is not part of it.
   */
  readonly updateUser$ = react(company.onBoardingCompanyUpdateUserAction, ({ credentials, redirectLink }) =>
    this.runner.run(`update-business:${JSON.stringify(credentials)}`, {
      send: () => this.me.save(credentials),
      // `void` discards what the navigation returns, so `done` resolves to undefined with or
      // without a link.
      done: async () => void (redirectLink && (await this.nav.navigateForward(redirectLink))),
      failed: () => this.popups.showPopup('Error', TRY_AGAIN),
    }),
  );

  readonly redirectToAddressConfirmation$ = react(company.onBoardingCompanyRedirectToAddressConfirmationAction, () =>
    this.nav.navigateForward(ADDRESS_PAGE),
  );
  readonly redirectToBusinessContract$ = react(company.onBoardingCompanyRedirectToBusinessContractAction, () =>
    this.nav.navigateForward('/onboarding-company/business-contract'),
  );
  readonly redirectToPaymentAtSignup$ = react(company.onBoardingCompanyRedirectToPaymentAtSignupAction, () =>
    this.nav.navigateForward('/onboarding-company/payment-at-signup'),
  );
  readonly redirectToAddCompanyLogo$ = react(company.onBoardingCompanyRedirectToAddCompanyLogoAction, () =>
    this.nav.navigateForward('/onboarding-company/add-company-logo'),
  );
  /**
   * Sets a new root where the other steps go forward, so the back button does not lead into the
   * finished sign-up.
   */
  readonly redirectToDashboard$ = react(company.onBoardingCompanyRedirectToDashboardAction, () =>
    this.nav.navigateRoot('/company-dashboard/home'),
  );
}
