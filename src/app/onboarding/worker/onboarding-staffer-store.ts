import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { AccountEffects } from './account/account-effects';
import { ApprovalEffects } from './dashboard/approval-effects';
import { OnboardingStafferEffects } from './onboarding-staffer-effects';
import { ONBOARDING_STAFFER_FEATURE, onboardingStafferReducer } from './onboarding-staffer-state';
import { PictureEffects } from './picture/picture-effects';
import { QuizEffects } from './quiz/quiz-effects';

/** For every route table whose pages dispatch the feature's actions; its effects run once however many do. */
export const onboardingStafferStore = [
  provideState(ONBOARDING_STAFFER_FEATURE, onboardingStafferReducer),
  provideEffects(OnboardingStafferEffects, AccountEffects, PictureEffects, QuizEffects, ApprovalEffects),
];
