/*
 * Checks where an address finally leads for visitors, workers and businesses, using the real route
 * table with its guards and redirects. Each case goes through `open`, which signs somebody in if
 * fields are given, navigates and returns the router's address afterwards. Only the sign-out
 * service and the questions to the user are replaced. The tables are thus the contract for the
 * guards: a changed redirect shows up as a different end address.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Questions } from '@app/ui/page/questions';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { routes } from './app.routes';
import { setAuthStoreAction } from './core/store/auth-actions';
import { authReducer } from './core/store/auth-reducer';
import { SignOut } from './session/sign-out';
import type { UserRecord } from './records/users/user-record';
import { LocalStorageService } from './core/storage/local-storage-service';

/**
 * Nothing in these tests resets it, so unless the runner clears mocks, a call from an earlier case
 * would count in the last test too.
 */
const turnAway = vi.fn();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes),
      provideIonicAngular(),
      provideTranslateService(),
      provideStore({ auth: authReducer }),
      { provide: SignOut, useValue: { turnAway } },
      // To a login link.
      { provide: Questions, useValue: { ask: () => Promise.resolve('yes') } },
    ],
  });
});
// `open` hands a user to this service; a record left there could make the next visitor case start
// signed in.
afterEach(() => TestBed.inject(LocalStorageService).logout());

/** Where somebody ends who opens the address. */
async function open(address: string, fields?: Partial<UserRecord>): Promise<string> {
  // Being signed in takes both steps: the record goes into the storage service, and the token with
  // the user into the store. Without fields neither is touched, and a visitor opens the address.
  if (fields) {
    const user = { _id: 'u1', ...fields } as UserRecord;
    TestBed.inject(LocalStorageService).setLoggedInUserInfo(user);
    TestBed.inject(Store).dispatch(setAuthStoreAction({ token: 't', user }));
  }
  const router = TestBed.inject(Router);
  // The promise settles after redirects and lazy loading, so the address read next is the final
  // one.
  await router.navigateByUrl(address);
  return router.url;
}

// The unknown address shows the fallback at work: `**` redirects to `auth`, and from there a
// visitor ends at the login page.
describe('an address opened by', () => {
  it.each([
    ['', '/auth/login'],
    ['/an/old/link', '/auth/login'],
    ['/talent-dashboard/wallet', '/auth/login'],
    ['/company-dashboard', '/auth/login'],
    ['/onboarding-staffer', '/onboarding-staffer/expertise'],
    ['/onboarding-staffer/quiz', '/auth/login'],
    ['/onboarding-company', '/onboarding-company/company-information'],
    ['/shared', '/auth/login'],
    ['/shared/privacy-policy', '/auth/login'],
    ['/shared/staffer-privacy-policy', '/shared/staffer-privacy-policy'],
    ['/shared/set-password', '/auth/login'],
  ])('a visitor: %s leads to %s', async (address, end) => expect(await open(address)).toBe(end));

  // The step matters only while the worker isn't approved: STAFFER_QUIZ then leads to the quiz,
  // and an unknown step to the first page, expertise. The login link keeps its address although a
  // worker is signed in, because the replaced question answers yes.
  it.each([
    ['', true, undefined, '/talent-dashboard/home'],
    ['/auth/signup', true, undefined, '/talent-dashboard/home'],
    ['/auth/login?token=abc', true, undefined, '/auth/login?token=abc'],
    ['/onboarding-staffer/onboarding-dashboard', true, undefined, '/talent-dashboard/home'],
    ['/onboarding-staffer/background-check', true, undefined, '/onboarding-staffer/background-check'],
    ['/shared/talent-dashboard', true, undefined, '/shared/talent-dashboard/home'],
    ['/auth', false, 'STAFFER_QUIZ', '/onboarding-staffer/quiz'],
    ['/auth', false, 'no step that we know', '/onboarding-staffer/expertise'],
    ['/company-dashboard/home', false, 'confirmAddress', '/onboarding-staffer/personal-information'],
  ])('a worker: %s (approved %s, at %s) leads to %s', async (address, profile_approved, currentNavStep, end) => {
    expect(await open(address, { type: 'staffer', profile_approved, currentNavStep })).toBe(end);
  });

  // The same step gives two results: PAYMENT_AT_SIGNUP leads to payment while signing up is
  // unfinished and is ignored once it is complete. Steps arrive in two spellings, and
  // `navigation.onBoardingComplete` opens the dashboard even while the flag is false.
  it.each([
    ['/auth', true, 'PAYMENT_AT_SIGNUP', '/company-dashboard/old-home'],
    ['/auth', false, 'PAYMENT_AT_SIGNUP', '/onboarding-company/payment-at-signup'],
    ['/company-dashboard', false, 'CONFIRM_ADDRESS', '/onboarding-company/address-confirmation'],
    ['/company-dashboard/home', false, 'navigation.displayPictureSignup', '/onboarding-company/add-company-logo'],
    ['/company-dashboard/home', false, 'navigation.onBoardingComplete', '/company-dashboard/old-home'],
    ['/company-dashboard/notifications', false, 'BUSINESS_CONTRACT', '/company-dashboard/notifications'],
    ['/company-dashboard/wallet/extra', true, undefined, '/company-dashboard/old-home'],
  ])('a business: %s (signed up %s, at %s) leads to %s', async (address, isSignupProcessComplete, step, end) => {
    expect(await open(address, { type: 'employer', isSignupProcessComplete, currentNavStep: step })).toBe(end);
  });
});

it('has no side for a user of another type', async () => {
  // The cast lets a type through that the record doesn't allow, to reach the branch for neither
  // workers nor businesses.
  await open('/auth', { type: 'admin' as never });
  expect(turnAway).toHaveBeenCalledOnce();
});
