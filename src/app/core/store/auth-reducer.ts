/*
 * Keeps the session's part of the store: the token, the user's record and a few values shown
 * beside them. The token and the record can arrive through separate actions, and each handler
 * copies the state and replaces only its own fields. The reset alone brings every field back to
 * its start.
 */
import { createReducer, on } from '@ngrx/store';
import type { Shift } from '@app/records/shifts/shift';
import {
  loginSuccessAction,
  resetAuthStoreAction,
  setAuthStoreAction,
  setAvailableShiftAction,
  setNotificationCountAction,
  setShiftInProgressAction,
  setTokenToStoreAction,
  updateUserStateSuccessAction,
  userInfoAfterCreateUserSuccessAction,
  userInfoAfterLoginSuccessAction,
  userInfoSuccessAction,
} from './auth-actions';
import type { UserRecord } from '@app/records/users/user-record';

export interface AuthState {
  /**
   * A login sets this before the user's record has come, so a token beside a null user is an
   * ordinary state.
   */
  token: string | null;
  user: UserRecord | null;
  /** Null until the server has told it. */
  notificationCount: number | null;
  shiftInProgress: boolean;
  availableShift: Shift | null;
}

/**
 * A reset returns this very object, so a second reset in a row changes no reference.
 */
export const initialAuthState: AuthState = {
  token: null,
  user: null,
  notificationCount: null,
  shiftInProgress: false,
  availableShift: null,
};

/**
 * Partial updates merge one level deep: a new `address` replaces the whole old one. With a null
 * user they are dropped, as `null && …` stays null.
 */
export const authReducer = createReducer(
  initialAuthState,
  on(setAuthStoreAction, (state, { token, user }): AuthState => ({ ...state, token, user })),
  on(loginSuccessAction, setTokenToStoreAction, (state, { token }): AuthState => ({ ...state, token })),
  on(
    userInfoAfterLoginSuccessAction,
    userInfoAfterCreateUserSuccessAction,
    userInfoSuccessAction,
    (state, { user }): AuthState => ({ ...state, user }),
  ),
  on(updateUserStateSuccessAction, (state, { partialUserState }): AuthState => ({
    ...state,
    user: state.user && { ...state.user, ...partialUserState },
  })),
  on(setNotificationCountAction, (state, { notificationCount }): AuthState => ({ ...state, notificationCount })),
  on(setShiftInProgressAction, (state, { shiftInProgress }): AuthState => ({ ...state, shiftInProgress })),
  on(setAvailableShiftAction, (state, { availableShift }): AuthState => ({ ...state, availableShift })),
  on(resetAuthStoreAction, () => initialAuthState),
);
