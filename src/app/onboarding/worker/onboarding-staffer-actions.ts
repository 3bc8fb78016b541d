/*
 * Defines the NgRx actions by which the worker's sign-up asks for work and hears how it ended.
 * Requests for account creation, address confirmation, the profile image and approval come with a
 * success and a failure action, so that whoever reacts to the outcome needn't know who sent the
 * request. The quiz actions and the fetched certificates change the feature's state through its
 * reducer. The text in brackets is part of the action's type, by which reducers and effects tell
 * actions apart, so it has to stay unique.
 */
import { createAction, props } from '@ngrx/store';
import type { TokenReply } from '@app/core/store/auth-actions';
import type { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { WorkerSignupRequest } from '@app/records/onboarding/worker-signup-request';
import type { UserChanges } from '@app/records/requests/user-requests';
import type { CertificatesByType } from '@app/records/users/certificate';
import type { Quiz, QuizOption } from '@app/records/users/quiz';
import type { UserRecord } from '@app/records/users/user-record';

export const onBoardingStafferCreateUserAction = createAction(
  '[OnBoarding Staffer] Create User Action',
  props<{ credentials: WorkerSignupRequest }>(),
);
/**
 * The fields of TokenReply lie directly on the action beside `type`, not under a property of their
 * own.
 */
export const onBoardingStafferCreateUserSuccessAction = createAction(
  '[OnBoarding Staffer / API] Create User Success Action',
  props<TokenReply>(),
);
export const onBoardingStafferCreateUserFailureAction = createAction(
  '[OnBoarding Staffer / API] Create User Failure Action',
  props<{ error: unknown }>(),
);

/**
 * Address and step travel together, and the effect hands both to a single save. Success then leads
 * to the sign-up code check, failure to a popup.
 */
export const onBoardingStafferAddressConfirmationAction = createAction(
  '[OnBoarding Staffer] Address Confirmation Action',
  props<{ credentials: Pick<UserChanges, 'address' | 'currentNavStep'> }>(),
);
export const onBoardingStafferAddressConfirmationSuccessAction = createAction(
  '[OnBoarding Staffer / API] Address Confirmation Success Action',
);
/**
 * Carries no error: the effect that answers it shows a fixed text.
 */
export const onBoardingStafferAddressConfirmationFailureAction = createAction(
  '[OnBoarding Staffer / API] Address Confirmation Failure Action',
);

/** The worker has no right to work: blocks the account and signs out. */
export const onBoardingStafferContractNotEligibleAction = createAction(
  '[OnBoarding Staffer] Contract Not Eligible Action',
);
/** Saves in the background and tells nobody of a failure: not for anything that a worker typed. */
export const onBoardingStafferUpdateUserAction = createAction(
  '[OnBoarding Staffer] Update User Action',
  props<{ credentials: UserChanges }>(),
);
/** Dispatched by each page of the sign-up, and by the worker's home, when it is entered. */
export const onBoardingStafferUpdateNavigationStepAction = createAction(
  '[OnBoarding Staffer] Update Navigation Step Action',
  props<{ currentNavStep: NavigationStep }>(),
);

/**
 * FormData isn't plain serializable data, so NgRx's runtime check for serializable actions would
 * reject this action if it were turned on.
 */
export const onBoardingStafferAddProfileImageAction = createAction(
  '[OnBoarding Staffer] Add Profile Image Action',
  props<{ credentials: FormData }>(),
);
export const onBoardingStafferAddProfileImageSuccessAction = createAction(
  '[OnBoarding Staffer / API] Add Profile Image Success Action',
  props<{ user: UserRecord }>(),
);
export const onBoardingStafferAddProfileImageFailureAction = createAction(
  '[OnBoarding Staffer / API] Add Profile Image Failure Action',
  props<{ error: unknown }>(),
);
export const onBoardingStafferUploadMobilePictureAction = createAction(
  '[OnBoarding Staffer] Upload Mobile Picture Action',
  props<{ filePath: string; token: string }>(),
);

/**
 * Replaces a quiz that is already held, along with the answers given in it.
 */
export const onBoardingStafferSetOnGoingQuizAction = createAction(
  '[OnBoarding Staffer] Set On Going Quiz Action',
  props<{ update: Quiz }>(),
);
/**
 * Ignored by the reducer while no quiz is held, so the quiz has to be set first.
 */
export const onBoardingStafferAnswerQuestionAction = createAction(
  '[OnBoarding Staffer] Answer Question Action',
  props<{ questionIndex: number; selectedAnswer: QuizOption }>(),
);
/**
 * Scores the held quiz but leaves it in the state, so that its result can still be selected.
 */
export const onBoardingStafferSubmitQuizAction = createAction('[OnBoarding Staffer] Submit Quiz Action');
/**
 * Clears the quiz. Dispatched before the result has been read, it would leave selectOnGoingQuiz
 * with null.
 */
export const onBoardingStafferQuizSubmittedAction = createAction('[OnBoarding Staffer] Quiz Submitted Action');

export const onBoardingStafferSubmitForApprovalAction = createAction('[OnBoarding Staffer] Submit For Approval Action');
export const onBoardingStafferSubmitForApprovalSuccessAction = createAction(
  '[OnBoarding Staffer / API] Submit For Approval Success Action',
);
export const onBoardingStafferSubmitForApprovalFailureAction = createAction(
  '[OnBoarding Staffer / API] Submit For Approval Failure Action',
  props<{ error: unknown }>(),
);

export const onBoardingStafferFetchCertificatesAction = createAction(
  '[OnBoarding Staffer] Fetch Certificates Action',
  props<{ stafferId: string }>(),
);
/**
 * The reducer swaps the whole map for this one: a type that is absent from the payload disappears
 * from the state.
 */
export const onBoardingStafferCertificatesFetchedAction = createAction(
  '[OnBoarding Staffer] Certificates Fetched Action',
  props<{ certificates: CertificatesByType }>(),
);
