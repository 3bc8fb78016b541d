/*
 * Holds the quiz in progress and the worker's certificates by type. Actions pass through the
 * reducer, which returns new state objects, and pages read the result through the selectors.
 * Resetting the auth store brings back the initial state, so one user's answers and certificates
 * don't stay for the next.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { resetAuthStoreAction } from '@app/core/store/auth-actions';
import type { CertificatesByType } from '@app/records/users/certificate';
import type { Quiz } from '@app/records/users/quiz';
import * as staffer from './onboarding-staffer-actions';
import { answered, scored } from './quiz/quiz-rules';

export interface OnboardingStafferState {
  onGoingQuiz: Quiz | null;
  certificates: CertificatesByType;
}

/**
 * The store setup registers the reducer under this key and selectFeature looks it up by the same
 * one; if they differed, the selectors would find no state.
 */
export const ONBOARDING_STAFFER_FEATURE = 'onboarding-staffer';

const initialState: OnboardingStafferState = { onGoingQuiz: null, certificates: {} };

export const onboardingStafferReducer = createReducer(
  initialState,
  on(staffer.onBoardingStafferSetOnGoingQuizAction, (state, { update }) => ({ ...state, onGoingQuiz: update })),
  on(staffer.onBoardingStafferAnswerQuestionAction, (state, { questionIndex, selectedAnswer }) =>
    withQuiz(state, (quiz) => answered(quiz, questionIndex, selectedAnswer)),
  ),
  on(staffer.onBoardingStafferSubmitQuizAction, (state) => withQuiz(state, scored)),
  on(staffer.onBoardingStafferQuizSubmittedAction, (state) => ({ ...state, onGoingQuiz: null })),
  on(staffer.onBoardingStafferCertificatesFetchedAction, (state, { certificates }) => ({ ...state, certificates })),
  on(resetAuthStoreAction, () => initialState),
);

const selectFeature = createFeatureSelector<OnboardingStafferState>(ONBOARDING_STAFFER_FEATURE);

export const selectOnGoingQuiz = createSelector(selectFeature, ({ onGoingQuiz }) => onGoingQuiz);
export const selectOnboardingCertificates = createSelector(selectFeature, ({ certificates }) => certificates);

function withQuiz(state: OnboardingStafferState, change: (quiz: Quiz) => Quiz): OnboardingStafferState {
  // Without a quiz, null stays null and `change` isn't called, so `answered` and `scored` can rely
  // on getting a quiz.
  return { ...state, onGoingQuiz: state.onGoingQuiz && change(state.onGoingQuiz) };
}
