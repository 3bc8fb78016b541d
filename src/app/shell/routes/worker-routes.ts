import type { Routes } from '@angular/router';
import { onboardingStafferStore } from '@app/onboarding/worker/onboarding-staffer-store';
import { authGuard } from '@app/session/guards';
import { BELL, MENU_AND_BELL, pendingRoute } from './pending-route';

const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'home' },
  {
    path: 'home',
    loadComponent: () => import('@app/worker/shifts/home/home-page').then((m) => m.HomePage),
    data: MENU_AND_BELL,
  },
  pendingRoute('notifications', 'Notifications', MENU_AND_BELL),
  pendingRoute('set-skills-rate', 'Set Rates', MENU_AND_BELL),
  pendingRoute('add-referrals', 'Referrals', MENU_AND_BELL),
  pendingRoute('import-referrals', 'Import contacts', BELL),
  pendingRoute('active-shifts', 'Time tracker', MENU_AND_BELL),
  pendingRoute('set-availability', 'Set Availability', MENU_AND_BELL),
  pendingRoute('upcoming-shifts', 'Upcoming shifts', MENU_AND_BELL),
  pendingRoute('available-shifts', 'Available shifts', MENU_AND_BELL),
  pendingRoute('recurring-shifts', 'Recurring shifts', MENU_AND_BELL),
  pendingRoute('covid-assessment', 'COVID assessment', MENU_AND_BELL),
  pendingRoute('peer-ratings', 'Peer Ratings', MENU_AND_BELL),
  pendingRoute('shifts-confirmation', 'Confirm your shifts', MENU_AND_BELL),
  pendingRoute('faqs', 'FAQ', MENU_AND_BELL),
  pendingRoute('help', 'Help', MENU_AND_BELL),
  pendingRoute('privacy-policy', 'Privacy Policy', MENU_AND_BELL),
  pendingRoute('notification-preferences', 'Notification settings', MENU_AND_BELL),
  pendingRoute('switch-language', 'Language', MENU_AND_BELL),
  pendingRoute('add-as-team', 'Join team', MENU_AND_BELL),
  pendingRoute('upload-equipment', 'Apparel/Equipment'),
  pendingRoute('ignore-clients', 'Blocked Clients', MENU_AND_BELL),
  pendingRoute('public-profile', 'Public Profile', MENU_AND_BELL),
  pendingRoute('contractor-tax', 'Tax', MENU_AND_BELL),
  pendingRoute('rostly-pay', 'RostlyPay', MENU_AND_BELL),
  pendingRoute('reports', 'Reports', MENU_AND_BELL),
  pendingRoute('unverified-hours', 'Unverified Hours', MENU_AND_BELL),
  pendingRoute('log-hours', 'Add Manual Time', MENU_AND_BELL),
  pendingRoute('profile', 'Edit profile', MENU_AND_BELL),
  pendingRoute('invoices', 'Invoices', MENU_AND_BELL),
  pendingRoute('wallet', 'Payment Centre', MENU_AND_BELL),
  {
    path: 'hello-sign',
    loadComponent: () => import('@app/content/waiver/hello-sign-page').then((m) => m.HelloSignPage),
    data: MENU_AND_BELL,
  },
  pendingRoute('sub-skills-health-care', 'Sub-skills', MENU_AND_BELL),
  pendingRoute('my-applications', 'My Applications', MENU_AND_BELL),
  pendingRoute('visa-direct', 'Card payout', MENU_AND_BELL),
  pendingRoute('payment-method-setup', 'Setup Payments', MENU_AND_BELL),
  pendingRoute('shift-details', 'Shift details', MENU_AND_BELL),
  pendingRoute('upload-file/:type', 'Upload', MENU_AND_BELL, { canActivate: [authGuard] }),
  pendingRoute('image-picker', 'Choose a picture', MENU_AND_BELL, { canActivate: [authGuard] }),
  pendingRoute('staffer-contract', 'Worker agreement', {}, { canActivate: [authGuard] }),
  pendingRoute('sign-declaration', 'Declaration', MENU_AND_BELL, { canActivate: [authGuard] }),
];

export const workerRoutes: Routes = [{ path: '', providers: onboardingStafferStore, children: pages }];
