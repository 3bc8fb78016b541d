/*
 * Maps addresses to the areas of the app and puts all of them below one root route, whose guard
 * runs before an area's page is activated. The first match wins, so the redirect for the empty
 * address comes first and the catch-all last. Apart from the sign-in routes, each area's code is
 * loaded when it is needed.
 */
import { inject } from '@angular/core';
import type { CanActivateChildFn, Routes } from '@angular/router';
import { authRoutes } from './shell/routes/auth-routes';
import { authGuard, guestGuard, startAddress } from './session/guards';
import { splashScreenResolver } from './shell/routes/splash-screen-resolver';
import { Overlays } from './ui/popups/overlays';

const resolve = { data: splashScreenResolver };

const areas: Routes = [
  { path: '', pathMatch: 'full', redirectTo: startAddress },
  {
    path: 'auth',
    canActivateChild: [guestGuard],
    resolve,
    // Small, and on the way to the first screen: fetched apart it would only cost a round trip.
    children: authRoutes,
  },
  {
    path: 'onboarding-company',
    resolve,
    loadChildren: () => import('./shell/routes/onboarding-company-routes').then((m) => m.onboardingCompanyRoutes),
  },
  {
    path: 'onboarding-staffer',
    resolve,
    loadChildren: () => import('./shell/routes/onboarding-staffer-routes').then((m) => m.onboardingStafferRoutes),
  },
  {
    path: 'company-dashboard',
    resolve,
    loadChildren: () => import('./shell/routes/business-routes').then((m) => m.businessRoutes),
  },
  {
    path: '',
    // The empty path wraps the worker pages in a layout without adding to their address. Other
    // addresses find no child here, and matching goes on below.
    loadComponent: () =>
      import('./shell/layouts/contractor-app-layout-component').then((m) => m.ContractorAppLayoutComponent),
    children: [
      {
        path: 'talent-dashboard',
        canActivate: [authGuard],
        canActivateChild: [authGuard],
        resolve,
        loadChildren: () => import('./shell/routes/worker-routes').then((m) => m.workerRoutes),
      },
    ],
  },
  { path: 'shared', resolve, loadChildren: () => import('./shell/routes/shared-routes').then((m) => m.sharedRoutes) },
  { path: '**', redirectTo: 'auth' },
];

/**
 * Holds each navigation among the areas until the promise resolves, and never refuses one.
 * `inject` has to be called before any waiting, while the guard's injection context still exists.
 */
const afterClosingModals: CanActivateChildFn = () =>
  inject(Overlays)
    .afterClosing()
    .then(() => true);

export const routes: Routes = [{ path: '', canActivateChild: [afterClosingModals], children: areas }];
