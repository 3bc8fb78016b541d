/*
 * Declares the NgRx actions through which the pages and effects of business sign-up talk to each
 * other, from making the account to the dashboard. A request action carries what is to be sent,
 * and its `/ API` counterparts carry the answer or the error, which effects turn into the next
 * step. The redirect actions carry nothing, since the effects that hear them hold the routes.
 * Errors travel as `unknown`, so whoever reads one has to narrow it first.
 */
import { createAction, props } from '@ngrx/store';
import type { TokenReply } from '@app/core/store/auth-actions';
import type { BusinessSignupCredentials, ContractEmailRequest, UserChanges } from '@app/records/requests/user-requests';
import type { UserRecord } from '@app/records/users/user-record';
import type { AgreementVariant } from './agreement/agreement-rules';

/**
 * The three contract fields are picked from the email request, so a change of their types there
 * reaches this payload too.
 */
export interface AcceptedAgreement extends Pick<
  ContractEmailRequest,
  'clientNewContract' | 'clientAcceptedContract' | 'contract_signed'
> {
  companyName: string;
  /** The one that was on the screen. */
  variant?: AgreementVariant;
}

// The type strings are compared letter for letter, their double blanks and spelling included.
// The action that picks a logo on a phone lies with the picture chooser.

export const onBoardingCompanyCreateUserAction = createAction(
  '[OnBoarding Company] Create User Action',
  props<{ credentials: BusinessSignupCredentials }>(),
);
export const onBoardingCompanyCreateUserSuccessAction = createAction(
  '[OnBoarding Company / API] Create User Success Action',
  props<TokenReply>(),
);
export const onBoardingCompanyCreateUserFailureAction = createAction(
  '[OnBoarding Company / API] Create User Failure Action',
  props<{ error: unknown }>(),
);

/**
 * Starts a chain: the changes are saved, the email is checked against the whitelist, and only then
 * does the success action follow.
 */
export const onBoardingCompanyAddressConfimationAction = createAction(
  '[OnBoarding Company] Address Confimation Action',
  props<{ credentials: UserChanges }>(),
);
/**
 * Comes after the whitelist check, not straight after the save, because `emailwhiteListStatus`
 * helps to choose between the agreement and the logo page.
 */
export const onBoardingCompanyAddressConfimationSuccessAction = createAction(
  '[OnBoarding Company / API] Address Confimation Success Action',
  props<{ user: UserRecord; emailwhiteListStatus: boolean }>(),
);
/**
 * Reports a failed save; a failed whitelist check has its own action.
 */
export const onBoardingCompanyAddressConfimationFailureAction = createAction(
  '[OnBoarding Company / API] Address Confimation Failure Action',
  props<{ error: unknown }>(),
);
export const onBoardingCompanyCheckEmailWhitelistStatusAction = createAction(
  '[OnBoarding Company] Check Email Whitelist Status Action',
  props<{ user: UserRecord }>(),
);
/**
 * Carries the error of a failed check. Its type string differs from that of the request above only
 * by `/ API`, so the two are easily confused in a log.
 */
export const onBoardingCompanyApiCheckEmailWhitelistStatusAction = createAction(
  '[OnBoarding Company / API] Check Email Whitelist Status Action',
  props<{ error: unknown }>(),
);

export const onBoardingCompanySignupPendingStateAction = createAction(
  '[OnBoarding Company] Signup Pending State Action',
  props<{ credentials: { signupStatePending: string } }>(),
);
export const onBoardingCompanyMakePdfAndSendInEmailAction = createAction(
  '[OnBoarding Company] Make PDF And Send In Email Action',
  props<AcceptedAgreement>(),
);
export const onBoardingCompanySendContractToEmailAction = createAction(
  '[OnBoarding Company] Send Contract To Email Action',
  props<{ credentials: ContractEmailRequest }>(),
);
export const onBoardingCompanySendContractToEmailSuccessAction = createAction(
  '[OnBoarding Company / API] Send Contract To Email Success Action',
  props<{ contractVersion: number; contract_signed: string }>(),
);
export const onBoardingCompanySendContractToEmailFailureAction = createAction(
  '[OnBoarding Company / API] Send Contract To Email Failure Action',
  props<{ error: unknown }>(),
);

/**
 * With a `redirectLink` the effect navigates there once the save has succeeded. The payment page
 * gives one; the logo effect leaves it out, and the user stays on the page.
 */
export const onBoardingCompanyUpdateUserAction = createAction(
  '[OnBoarding Company] Update User Action',
  props<{ credentials: UserChanges; redirectLink?: string }>(),
);
/**
 * `FormData` is not plain data: NgRx's strict check for serializable actions would refuse this one
 * if it were switched on.
 */
export const onBoardingCompanySignupAddLogoAction = createAction(
  '[OnBoarding Company] Signup Add Logo Action',
  props<{ credentials: FormData }>(),
);
/**
 * Both ways of uploading end here. `user` is the record from the upload's reply, though
 * `addLogoSuccess$` decides by the session's user instead.
 */
export const onBoardingCompanySignupAddLogoSuccessAction = createAction(
  '[OnBoarding Company / API] Signup Add Logo Success Action',
  props<{ user: UserRecord }>(),
);
export const onBoardingCompanySignupAddLogoFailureAction = createAction(
  '[OnBoarding Company / API] Signup Add Logo Failure Action',
  props<{ error: unknown }>(),
);
export const onBoardingCompanyUploadMobilePictureAction = createAction(
  '[OnBoarding Company] Upload Mobile Picture Action',
  props<{ filePath: string; token: string }>(),
);

export const onBoardingCompanyRedirectToAddressConfirmationAction = createAction(
  '[OnBoarding Company]  Redirect To Address Confirmation Action',
);
export const onBoardingCompanyRedirectToBusinessContractAction = createAction(
  '[OnBoarding Company]  Redirect To Business Contract Action',
);
export const onBoardingCompanyRedirectToPaymentAtSignupAction = createAction(
  '[OnBoarding Company]  Redirect To Payment At Signup Action',
);
export const onBoardingCompanyRedirectToAddCompanyLogoAction = createAction(
  '[OnBoarding Company]  Redirect To Add Company Logo Action',
);
export const onBoardingCompanyRedirectToDashboardAction = createAction(
  '[OnBoarding Company]  Redirect To Dashboard Action',
);
