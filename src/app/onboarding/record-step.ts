import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';
import type { NavigationStep } from '@app/records/onboarding/navigation-step';
import { type UserRecord, UserType } from '@app/records/users/user-record';
import { whileShown } from '@app/ui/page/while-shown';
import { onBoardingStafferUpdateNavigationStepAction } from './worker/onboarding-staffer-actions';

/**
 * Keeps on the device and on the server that the worker got to this page, each time it comes on show: an app that is
 * closed here opens here. Call it in the page's constructor. Nothing is kept for a guest.
 */
export function recordStep(currentNavStep: NavigationStep, applies: () => boolean = () => true): void {
  const store = inject(Store);
  const signedIn = store.selectSignal(selectUser);
  whileShown(() => {
    if (signedIn() && applies()) store.dispatch(onBoardingStafferUpdateNavigationStepAction({ currentNavStep }));
  });
}

/** Only such a worker has a place in the sign-up that a page may move. */
export function isSigningUp(user: UserRecord | null): boolean {
  return user?.type === UserType.STAFFER && !user.profile_approved && !user.isSignupProcessComplete;
}
