/*
 * Reads the session's state for the rest of the app. The plain selectors pick one field each; the
 * others go through `ofUser`, which derives an answer from the user's record and gives null when
 * there is none. Results are remembered, so a new notification count doesn't run the record's
 * checks again.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import {
  hasCompletedBackgroundCheck,
  hasCompletedContractorAgreement,
  personalInformationCheck,
  professionalInformationCheck,
  hasCompletedQuiz,
  referenceInformationCheck,
  skillsInformationCheck,
  hasUsedAllQuizAttempts,
} from '@app/records/onboarding/onboarding-progress';
import type { AuthState } from './auth-reducer';
import type { UserRecord } from '@app/records/users/user-record';

export const AUTH_FEATURE = 'auth';

const selectAuthState = createFeatureSelector<AuthState>(AUTH_FEATURE);

/**
 * Must stay above the first call of `ofUser`: that function is hoisted, but this constant, which
 * it reads at once, is not.
 */
export const selectUser = createSelector(selectAuthState, ({ user }) => user);
export const selectToken = createSelector(selectAuthState, ({ token }) => token);
export const selectNotificationCount = createSelector(selectAuthState, (state) => state.notificationCount);
export const selectShiftInProgress = createSelector(selectAuthState, (state) => state.shiftInProgress);
export const selectAvailableShift = createSelector(selectAuthState, (state) => state.availableShift);

export const selectUserId = ofUser((user) => user._id);
/**
 * Null has two meanings here: nobody is signed in, or the record has no province.
 */
export const selectUserProvince = ofUser((user) => user.address?.province ?? null);
export const selectUserQuizzes = ofUser((user) => user.quizzes ?? null);
export const selectIsQuizSuccessful = ofUser((user) => user.isQuizSuccessful ?? null);

/**
 * The checks run again only when the record is replaced, so their answers must depend on the
 * record alone.
 */
export const selectHasAvailedAllQuizAttempts = ofUser(hasUsedAllQuizAttempts);
export const selectHasCompletedPersonalInformation = ofUser(personalInformationCheck);
export const selectHasCompletedContractorAgreement = ofUser(hasCompletedContractorAgreement);
export const selectHasCompletedProfessionalInformation = ofUser(professionalInformationCheck);
export const selectHasCompletedSkills = ofUser(skillsInformationCheck);
export const selectHasCompletedReferences = ofUser(referenceInformationCheck);
export const selectHasCompletedBackgroundCheck = ofUser(hasCompletedBackgroundCheck);
export const selectHasCompletedQuiz = ofUser(hasCompletedQuiz);
/**
 * A missing flag gives false, but no user gives null; a comparison with `=== false` tells the two
 * apart.
 */
export const selectHasContractorByPassVSCFlowEnabled = ofUser((user) => Boolean(user.byPassVSCFlow));

/** Null while nobody is signed in. */
function ofUser<T>(read: (user: UserRecord) => T) {
  return createSelector(selectUser, (user) => (user ? read(user) : null));
}
