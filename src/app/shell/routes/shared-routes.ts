/*
 * Joins the pages outside the two sides' own tables with the entrance to the worker's side. Guards
 * and providers are set per route, since some pages open without signing in.
 */
import type { Routes } from '@angular/router';
import { onboardingStafferStore } from '@app/onboarding/worker/onboarding-staffer-store';
import { authGuard } from '@app/session/guards';
import { splashScreenResolver } from './splash-screen-resolver';

/** Pages that both kinds of user reach. */
export const sharedRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/auth' },
  {
    path: 'privacy-policy',
    loadComponent: () => import('@app/onboarding/privacy-policy-page').then((m) => m.PrivacyPolicyPage),
    canActivate: [authGuard],
    providers: onboardingStafferStore,
  },
  {
    path: 'staffer-privacy-policy',
    // The same page as above, without guard or store.
    loadComponent: () => import('@app/onboarding/privacy-policy-page').then((m) => m.PrivacyPolicyPage),
  },
  {
    path: 'talent-dashboard',
    canActivate: [authGuard],
    canActivateChild: [authGuard],
    resolve: { data: splashScreenResolver },
    // `canActivate` covers entering the dashboard, `canActivateChild` also the moves between its
    // pages.
    loadChildren: () => import('./worker-routes').then((m) => m.workerRoutes),
  },
  {
    path: 'set-password/:id',
    loadComponent: () => import('@app/session/sign-in/set-password-page').then((m) => m.SetPasswordPage),
  },
];
