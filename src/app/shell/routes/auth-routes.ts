import type { Routes } from '@angular/router';
import { LoginPage } from '@app/session/sign-in/login/login-page';

export const authRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'login' },
  // The one page that isn't fetched apart: most people see it first, and it is there a third of a second earlier.
  { path: 'login', component: LoginPage },
  { path: 'signup', loadComponent: () => import('@app/session/sign-in/signup/signup-page').then((m) => m.SignupPage) },
  {
    path: 'privacy-agreement',
    loadComponent: () => import('@app/content/privacy/privacy-aggrement-page').then((m) => m.PrivacyAggrementPage),
  },
  {
    path: 'onboarding-type',
    loadComponent: () =>
      import('@app/session/sign-in/onboarding-type/onboarding-type-page').then((m) => m.OnboardingTypePage),
  },
  {
    path: 'reset-password/:id',
    loadComponent: () => import('@app/session/sign-in/reset-password-page').then((m) => m.ResetPasswordPage),
  },
  {
    path: 'forgot-password',
    loadComponent: () =>
      import('@app/session/sign-in/forgot-password/forgot-password-page').then((m) => m.ForgotPasswordPage),
  },
];
