/*
 * Picks the page for an unfinished sign-up by first translating the stored step, then letting
 * finished users through, then looking in the map for the user's kind.
 */
import { NavigationStep, navigationStepRoutes, readNavigationStep } from './navigation-step';
import { type UserRecord, UserType } from '../users/user-record';

const businessSteps: Readonly<Partial<Record<string, string>>> = {
  [NavigationStep.CONFIRM_ADDRESS]: '/onboarding-company/address-confirmation',
  [NavigationStep.BUSINESS_CONTRACT]: '/onboarding-company/business-contract',
  [NavigationStep.PAYMENT_AT_SIGNUP]: '/onboarding-company/payment-at-signup',
  [NavigationStep.DISPLAY_PICTURE_SIGNUP]: '/onboarding-company/add-company-logo',
};

/** The page where an unfinished sign-up goes on; undefined when the business home may open. */
export function pendingSignupRoute(
  user: Pick<UserRecord, 'type' | 'isSignupProcessComplete' | 'currentNavStep'>,
): string | undefined {
  const step = readNavigationStep(user.currentNavStep) ?? '';
  if (user.isSignupProcessComplete || step === NavigationStep.STAFFER_PENDING_STEPS) return undefined;
  if (user.type === UserType.EMPLOYER) return businessSteps[step];
  // Business steps give a worker no page, except `CONFIRM_ADDRESS`, which both kinds share and
  // which leads to the worker's own page here.
  return step in businessSteps && step !== NavigationStep.CONFIRM_ADDRESS ? undefined : navigationStepRoutes[step];
}
