import { createFeatureSelector, createSelector } from '@ngrx/store';
import { pending } from '../pending';
import {
  hasCompletedBackgroundCheck,
  hasCompletedContractorAgreement,
  hasCompletedPersonalInformation,
  hasCompletedProfessionalInformation,
  hasCompletedQuiz,
  hasCompletedReferences,
  hasCompletedSkills,
  hasUsedAllQuizAttempts,
} from '@app/records/onboarding/onboarding-progress';
import type { AuthState } from './auth-reducer';
import type { UserRecord } from '@app/records/users/user-record';

export const AUTH_FEATURE = 'auth';

const selectAuthState = createFeatureSelector<AuthState>(AUTH_FEATURE);

export const selectUser = createSelector(selectAuthState, ({ user }) => user);
export const selectToken = createSelector(selectAuthState, ({ token }) => token);
export const selectNotificationCount = createSelector(selectAuthState, (state) => state.notificationCount);
export const selectShiftInProgress = createSelector(selectAuthState, (state) => state.shiftInProgress);
export const selectAvailableShift = createSelector(selectAuthState, (state) => state.availableShift);

export const selectUserId = ofUser((user) => user._id);
export const selectUserProvince = ofUser((user) => user.address?.province ?? null);
export const selectUserQuizzes = ofUser((user) => user.quizzes ?? null);
export const selectIsQuizSuccessful = ofUser((user) => user.isQuizSuccessful ?? null);

export const selectHasAvailedAllQuizAttempts = ofUser(hasUsedAllQuizAttempts);
export const selectHasCompletedPersonalInformation = ofUser(hasCompletedPersonalInformation);
export const selectHasCompletedContractorAgreement = ofUser(hasCompletedContractorAgreement);
export const selectHasCompletedProfessionalInformation = ofUser(hasCompletedProfessionalInformation);
export const selectHasCompletedSkills = ofUser(hasCompletedSkills);
export const selectHasCompletedReferences = ofUser(hasCompletedReferences);
export const selectHasCompletedCertificates = ofUser(() => {
  pending('tell from the credentials whether that step of onboarding is done');
  return false;
});
export const selectHasCompletedBackgroundCheck = ofUser(hasCompletedBackgroundCheck);
export const selectHasCompletedQuiz = ofUser(hasCompletedQuiz);
export const selectHasContractorByPassVSCFlowEnabled = ofUser(() => {
  pending('tell whether the worker is exempt from the record-check credentials');
  return false;
});

/** Null while nobody is signed in. */
function ofUser<T>(read: (user: UserRecord) => T) {
  return createSelector(selectUser, (user) => (user ? read(user) : null));
}
