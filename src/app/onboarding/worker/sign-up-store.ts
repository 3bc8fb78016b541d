import { provideEffects } from '@ngrx/effects';
import { AccountEffects } from './account/account-effects';
import { ApprovalEffects } from './dashboard/approval-effects';
import { onboardingStafferStore } from './onboarding-staffer-store';
import { PictureEffects } from './picture/picture-effects';
import { QuizEffects } from './quiz/quiz-effects';

/** All that the pages of the worker's sign-up dispatch. */
export const signUpStore = [
  ...onboardingStafferStore,
  provideEffects(AccountEffects, PictureEffects, QuizEffects, ApprovalEffects),
];
