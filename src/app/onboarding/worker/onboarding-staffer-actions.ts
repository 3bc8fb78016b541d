import { createAction, props } from '@ngrx/store';
import type { NavigationStep } from '@app/records/onboarding/navigation-step';

/** Dispatched by each page of the sign-up, and by the worker's home, when it is entered. */
export const onBoardingStafferUpdateNavigationStepAction = createAction(
  '[OnBoarding Staffer] Update Navigation Step Action',
  props<{ currentNavStep: NavigationStep }>(),
);
