import { inject } from '@angular/core';
import { type CanActivateChildFn, type CanActivateFn, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { routeOfStep } from '@app/records/onboarding/navigation-step';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { selectUser } from '@app/core/store/auth-selectors';
import { pendingSignupRoute } from '@app/records/onboarding/pending-signup-route';
import { Questions } from '@app/ui/page/questions';
import { storeLinkCodes } from './link-codes';
import { beforeLoginLink } from './login-link';
import { SignOut } from './sign-out';
import { type UserRecord, UserType } from '@app/records/users/user-record';

const currentUser = (): UserRecord | null => inject(Store).selectSignal(selectUser)();

/** Where the empty address leads. The guard below would send a worker to the same page, in a second navigation. */
export function startAddress(): string {
  const user = currentUser();
  return user?.type === UserType.STAFFER && user.profile_approved ? 'talent-dashboard/home' : 'auth';
}

/** Sends a signed-in user away from the sign-in area. A login link reaches its page if they agree. */
export const guestGuard: CanActivateChildFn = async (route, { url }) => {
  const user = currentUser();
  if (!user) return true;
  const router = inject(Router);
  if (url.includes('auth/login') && route.queryParamMap.has('token')) {
    const answer = await inject(Questions).ask(beforeLoginLink(user));
    // Whoever stays, stays on the page where they are.
    return answer === 'yes' || (router.navigated ? false : router.parseUrl('/'));
  }
  switch (user.type) {
    case UserType.STAFFER:
      return router.parseUrl(user.profile_approved ? '/talent-dashboard' : routeOfStep(user.currentNavStep));
    case UserType.EMPLOYER:
      return router.parseUrl('/company-dashboard');
    default:
      void inject(SignOut).turnAway(user);
      return false;
  }
};

/** Lets only a signed-in user in. Whoever followed a team's invitation is led back to it after the login. */
export const authGuard: CanActivateChildFn & CanActivateFn = ({ queryParamMap }) => {
  if (currentUser()) return true;
  storeLinkCodes(queryParamMap, inject(LocalStorageService));
  return inject(Router).parseUrl('/auth');
};

/** Onboarding pages are for signed-in users who aren't approved yet. */
export const unapprovedUserGuard: CanActivateChildFn & CanActivateFn = () => {
  const user = currentUser();
  return user && !user.profile_approved ? true : inject(Router).parseUrl('/');
};

/** Sends a user with an unfinished sign-up from the business home to the page where it stopped. */
export const signupStepGuard: CanActivateFn = async () => {
  const router = inject(Router);
  const user = await inject(LocalStorageService).getLoggedInUserInfo();
  const route = user && pendingSignupRoute(user);
  return route ? router.parseUrl(route) : true;
};
