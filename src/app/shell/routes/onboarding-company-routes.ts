import type { Routes } from '@angular/router';
import { authGuard, guestGuard } from '@app/session/guards';
import { pendingRoute } from './pending-route';

const forSignedIn = { canActivate: [authGuard] };

export const onboardingCompanyRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'company-information' },
  pendingRoute('company-information', 'Your business', {}, { canActivate: [guestGuard] }),
  pendingRoute('address-confirmation', 'Your address', {}, forSignedIn),
  pendingRoute('business-contract', 'Agreement', {}, forSignedIn),
  pendingRoute('payment-at-signup', 'Your card', {}, forSignedIn),
  pendingRoute('add-company-logo', 'Your logo', {}, forSignedIn),
];
