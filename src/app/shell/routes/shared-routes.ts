import type { Routes } from '@angular/router';
import { authGuard } from '@app/session/guards';
import { pendingRoute } from './pending-route';
import { splashScreenResolver } from './splash-screen-resolver';

/** Pages that both kinds of user reach. */
export const sharedRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/auth' },
  pendingRoute('privacy-policy', 'Privacy Policy', {}, { canActivate: [authGuard] }),
  pendingRoute('staffer-privacy-policy', 'Privacy Policy'),
  {
    path: 'talent-dashboard',
    canActivate: [authGuard],
    canActivateChild: [authGuard],
    resolve: { data: splashScreenResolver },
    loadChildren: () => import('./worker-routes').then((m) => m.workerRoutes),
  },
  {
    path: 'set-password/:id',
    loadComponent: () => import('@app/session/sign-in/set-password/set-password-page').then((m) => m.SetPasswordPage),
  },
];
