import { provideEffects } from '@ngrx/effects';
import { createReducer, provideState } from '@ngrx/store';
import { AgreementEffects } from './agreement/agreement-effects';
import { CompanyLogoEffects } from './company-logo/company-logo-effects';
import { OnboardingCompanyEffects } from './onboarding-company-effects';

/** Where a sign-up stands is part of the user's record, not of this state. */
interface OnboardingCompanyState {
  isLoading: boolean;
}

/** For every route table whose pages dispatch the feature's actions; its effects run once however many do. */
export const onboardingCompanyStore = [
  provideState('onboarding-company', createReducer<OnboardingCompanyState>({ isLoading: false })),
  provideEffects(OnboardingCompanyEffects, AgreementEffects, CompanyLogoEffects),
];
