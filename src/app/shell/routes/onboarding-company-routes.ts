/*
 * Lists the steps by which a business signs up, each page with its own guard and fetched when
 * opened. The exported table wraps them in one route that provides the store they share.
 */
import type { Routes } from '@angular/router';
import { onboardingCompanyStore } from '@app/onboarding/business/onboarding-company-store';
import { authGuard, guestGuard } from '@app/session/guards';

/**
 * Guards stand on the single pages because they differ: the first step asks `guestGuard`, the
 * later ones `authGuard`. One guard on the parent would hold for all.
 */
const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'company-information' },
  {
    path: 'company-information',
    canActivate: [guestGuard],
    loadComponent: () =>
      import('@app/onboarding/business/company-information/company-information-page').then(
        (m) => m.CompanyInformationPage,
      ),
  },
  {
    path: 'address-confirmation',
    canActivate: [authGuard],
    // `fetchFirstBusinessStep` imports this same module ahead.
    loadComponent: () =>
      import('@app/onboarding/business/business-address-confirmation-page').then(
        (m) => m.BusinessAddressConfirmationPage,
      ),
  },
  {
    path: 'business-contract',
    canActivate: [authGuard],
    loadComponent: () =>
      import('@app/onboarding/business/agreement/business-contract-page').then((m) => m.BusinessContractPage),
  },
  {
    path: 'payment-at-signup',
    canActivate: [authGuard],
    loadComponent: () => import('@app/onboarding/business/payment-at-signup-page').then((m) => m.PaymentAtSignupPage),
  },
  {
    path: 'add-company-logo',
    canActivate: [authGuard],
    loadComponent: () =>
      import('@app/onboarding/business/company-logo/add-company-logo-page').then((m) => m.AddCompanyLogoPage),
  },
];

/**
 * The empty path adds no segment, so the addresses stay as listed.
 */
export const onboardingCompanyRoutes: Routes = [{ path: '', providers: onboardingCompanyStore, children: pages }];
