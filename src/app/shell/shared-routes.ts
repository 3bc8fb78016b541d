/*
 * Joins the routes open to both kinds of user, with `authGuard` set per route.
 */
import type { Routes } from '@angular/router';
import { authGuard } from '../session/guards';
import { pendingRoute } from './pending-route';
import { hideSplashScreen } from './splash-screen-resolver';

/** Pages that both kinds of user reach. */
export const sharedRoutes: Routes = [
  pendingRoute('privacy-policy', 'Privacy Policy', {}, { canActivate: [authGuard] }),
  pendingRoute('staffer-privacy-policy', 'Privacy Policy'),
  {
    path: 'talent-dashboard',
    canActivate: [authGuard],
    canActivateChild: [authGuard],
    resolve: { data: hideSplashScreen },
    // The guards don't hold back this script: the router fetches child routes while matching the
    // address, before `canActivate` runs.
    loadChildren: () => import('../worker/worker-routes').then((m) => m.workerRoutes),
  },
  {
    path: 'set-password/:id',
    loadComponent: () => import('../session/set-password/set-password-page').then((m) => m.SetPasswordPage),
  },
];
