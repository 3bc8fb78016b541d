/*
 * Checks which address the router ends at when the guards stand before the sign-in area and the
 * two dashboards. Each row gives the user, the address asked for, the address expected and, for
 * some login links, the answer to the question. The same user is put into the store and into the
 * storage stub, because guestGuard and authGuard read the former and signupStepGuard the latter.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { expect, it } from 'vitest';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { authReducer, initialAuthState } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import { Questions } from '@app/ui/page/questions';
import { authGuard, guestGuard, signupStepGuard } from './guards';

@Component({ template: '' })
class AnyPage {}

/**
 * Matches whatever address a guard redirects to, so that the navigation succeeds without the real
 * pages.
 */
const anyPage = { path: '**', component: AnyPage };
const worker = { type: 'staffer', profile_approved: 1, isSignupProcessComplete: true };
const newWorker = (currentNavStep: string) => ({ type: 'staffer', currentNavStep });
const business = (currentNavStep: string) => ({ type: 'employer', currentNavStep });

// A business at CONFIRM_ADDRESS meets two guards: guestGuard turns /auth/login into
// /company-dashboard, and signupStepGuard turns that into the address page. In the row with "no"
// nothing was opened before, so router.navigated is false and the guard leads to "/". The row with
// "left" has no user, so the question isn't asked and its answer has no effect.
it.each([
  [null, '/talent-dashboard', '/auth'],
  [null, '/auth/login', '/auth/login'],
  [worker, '/auth/reset-password/r1', '/talent-dashboard'],
  [worker, '/auth/login?token=t1', '/auth/login?token=t1', 'yes'],
  [worker, '/auth/login?token=t1', '/', 'no'],
  [null, '/auth/login?token=t1', '/auth/login?token=t1', 'left'],
  [worker, '/auth/onboarding-type?token=t1', '/talent-dashboard'],
  [newWorker('quizGuide'), '/auth/login', '/onboarding-staffer/quiz'],
  [newWorker('unheard of'), '/auth/login', '/onboarding-staffer/expertise'],
  [newWorker('confirmAddress'), '/company-dashboard', '/onboarding-staffer/personal-information'],
  [business('CONFIRM_ADDRESS'), '/auth/login', '/onboarding-company/address-confirmation'],
  [business('navigation.displayPictureSignup'), '/company-dashboard', '/onboarding-company/add-company-logo'],
  [business('navigation.onBoardingComplete'), '/auth/login', '/company-dashboard'],
  [{ ...business('PAYMENT_AT_SIGNUP'), isSignupProcessComplete: true }, '/auth/login', '/company-dashboard'],
])('leads %j from %s to %s', async (user, asked, opened, answer?: string) => {
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        { [AUTH_FEATURE]: authReducer },
        { initialState: { [AUTH_FEATURE]: { ...initialAuthState, user } } as object },
      ),
      provideRouter([
        { path: 'auth', canActivateChild: [guestGuard], children: [anyPage] },
        { path: 'talent-dashboard', canActivate: [authGuard], component: AnyPage },
        { path: 'company-dashboard', canActivate: [authGuard, signupStepGuard], component: AnyPage },
        anyPage,
      ]),
      { provide: Questions, useValue: { ask: () => Promise.resolve(answer) } },
      { provide: LocalStorageService, useValue: { getLoggedInUserInfo: () => Promise.resolve(user) } },
    ],
  });
  const router = TestBed.inject(Router);
  // The promise settles after the redirects that the guards return, so one await covers rows with
  // several of them.
  await router.navigateByUrl(asked);
  expect(router.url).toBe(opened);
});
