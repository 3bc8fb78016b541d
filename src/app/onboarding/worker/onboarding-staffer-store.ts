import { provideEffects } from '@ngrx/effects';
import { createReducer, on, provideState } from '@ngrx/store';
import { resetAuthStoreAction } from '@app/core/store/auth-actions';
import type { CertificatesByType } from '@app/records/users/certificate';
import { OnboardingStafferEffects } from './onboarding-staffer-effects';
import type { Quiz } from '@app/records/users/quiz';

export interface OnboardingStafferState {
  onGoingQuiz: Quiz | null;
  certificates: CertificatesByType;
}

const ONBOARDING_STAFFER_FEATURE = 'onboarding-staffer';

const initialState: OnboardingStafferState = { onGoingQuiz: null, certificates: {} };

const onboardingStafferReducer = createReducer(
  initialState,
  on(resetAuthStoreAction, () => initialState),
);

/** For every route table whose pages dispatch the feature's actions; its effects run once however many do. */
export const onboardingStafferStore = [
  provideState(ONBOARDING_STAFFER_FEATURE, onboardingStafferReducer),
  provideEffects(OnboardingStafferEffects),
];
