import type { Routes } from '@angular/router';
import { pendingRoute } from '../shell/pending-route';
import { LoginPage } from './login/login-page';

export const authRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'login' },
  // The one page that isn't fetched apart: most people see it first, and it is there a third of a second earlier.
  { path: 'login', component: LoginPage },
  { path: 'signup', loadComponent: () => import('./signup/signup-page').then((m) => m.SignupPage) },
  pendingRoute('privacy-agreement', 'Privacy agreement'),
  {
    path: 'onboarding-type',
    loadComponent: () => import('./onboarding-type/onboarding-type-page').then((m) => m.OnboardingTypePage),
  },
  {
    path: 'reset-password/:id',
    loadComponent: () => import('./reset-password/reset-password-page').then((m) => m.ResetPasswordPage),
  },
  {
    path: 'forgot-password',
    loadComponent: () => import('./forgot-password/forgot-password-page').then((m) => m.ForgotPasswordPage),
  },
];
