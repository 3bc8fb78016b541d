import { createAction, props } from '@ngrx/store';
import type { Shift } from '@app/records/shifts/shift';
import type { Patient, LoginCredentials, UserRecord } from '@app/records/users/user-record';

/** What is needed to forget a device at the server after the session has gone from the state. */
export interface EndedSession {
  apiUrl: string;
  token: string;
  /** A phone's push token. */
  deviceToken?: string;
  userId?: string;
}

export interface TokenReply {
  token: string;
}

// The type strings are compared letter for letter, their double and trailing blanks included.

export const loginAction = createAction('[Auth] Login Action', props<{ credentials: LoginCredentials }>());
export const loginSuccessAction = createAction('[Auth / API] Login Success Action', props<TokenReply>());
export const loginFailureAction = createAction('[Auth / API] Login Failure Action', props<{ error: unknown }>());

export const userInfoAfterLoginAction = createAction('[Auth] User Info After Login Action');
export const userInfoAfterLoginSuccessAction = createAction(
  '[Auth / API]  User Info  After Login Success Action',
  props<{ user: UserRecord }>(),
);
export const userInfoAfterCreateUserAction = createAction(
  '[Auth] User Info After Create User Action',
  (payload: { successRoute?: string } = {}) => payload,
);
export const userInfoAfterCreateUserSuccessAction = createAction(
  '[Auth / API]  User Info  After Create User Success Action',
  props<{ user: UserRecord; successRoute?: string }>(),
);

export const userInfoAction = createAction(
  '[Auth] User Info Action',
  (payload: { redirectLink?: string } = {}) => payload,
);
export const userInfoWithoutLoaderAction = createAction('[Auth] User Info Action without loader');
export const userInfoSuccessAction = createAction(
  '[Auth / API]  User Info Success Action',
  props<{ user: UserRecord; redirectLink?: string }>(),
);
export const userInfoFailureAction = createAction(
  '[Auth / API]  User Info Failure Action',
  props<{ error: unknown; afterSignIn?: boolean }>(),
);

export const addPatientAction = createAction('[Auth] Add Patient', props<{ patient: Patient }>());
export const updatePatientAction = createAction('[Auth] Update Patient', props<{ patient: Patient }>());
export const removePatientAction = createAction('[Auth] Remove Patient', props<{ patient: Patient }>());

export const setAuthStoreAction = createAction(
  '[Auth]  Set Store Action',
  props<{ token: string | null; user: UserRecord | null }>(),
);
export const setTokenToStoreAction = createAction('[Auth]  Set Token To Store Action', props<TokenReply>());
export const setNotificationCountAction = createAction(
  '[Auth]  Set setNotificationCountAction Action',
  props<{ notificationCount: number }>(),
);
export const setShiftInProgressAction = createAction(
  '[Auth]  Set setShiftInProgressAction Action',
  props<{ shiftInProgress: boolean }>(),
);
export const setAvailableShiftAction = createAction(
  '[Auth]  Set setAvailableShiftAction Action',
  props<{ availableShift: Shift }>(),
);

export const updateUserStateSuccessAction = createAction(
  '[Auth] Update User State Success Action',
  props<{ partialUserState: Partial<UserRecord> }>(),
);

/**
 * `keepsPage`: nobody was signed in, so the page and the messages on show belong to no session. `hasExpired`: the
 * server ended the session, and whoever is sent to the login page in the middle of something is to know why.
 */
interface SignOutManner {
  keepsPage?: boolean;
  hasExpired?: boolean;
}
export const logOutAction = createAction(
  '[Auth] logOut Action',
  (payload: SignOutManner & { session?: EndedSession } = {}) => payload,
);
export const resetAuthStoreAction = createAction(
  '[Auth]  Reset Store Action ',
  (payload: SignOutManner = {}) => payload,
);
export const removeDeviceTokenAction = createAction(
  '[Auth]  Remove Device Token Action ',
  (payload: { session?: EndedSession } = {}) => payload,
);
export const clearCacheAction = createAction('[Auth]  Clear Cache Action ');
/** The device is cleared and the login page open: the next session may begin. */
export const loggedOutAction = createAction('[Auth] Logged Out Action');
export const blockUserAction = createAction('[Auth] Block User Action');

export const redirectToLoginAction = createAction('[Auth]  Redirect To Login Action');
export const redirectToDashboardAction = createAction(
  '[Auth]  Redirect To Dashboard Action',
  props<{ user: UserRecord }>(),
);

export const signupQuizFailureAction = createAction(
  '[OnBoarding Staffer / API] Signup Quiz Failure Action',
  props<{ error: unknown }>(),
);
export const userHasPassedOnboardingIntroStepsAction = createAction(
  '[Auth] User has passed through the onboarding intro steps',
);
