import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { OnboardingStafferEffects } from './onboarding-staffer-effects';
import { ONBOARDING_STAFFER_FEATURE, onboardingStafferReducer } from './onboarding-staffer-state';

/**
 * For every route table whose pages dispatch the feature's actions; its effects run once however many do. What only the
 * sign-up's own pages dispatch is answered by `signUpStore`: the worker's home starts without it.
 */
export const onboardingStafferStore = [
  provideState(ONBOARDING_STAFFER_FEATURE, onboardingStafferReducer),
  provideEffects(OnboardingStafferEffects),
];
