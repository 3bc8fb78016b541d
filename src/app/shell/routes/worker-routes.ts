/*
 * Maps the addresses of the worker's pages to components whose code is fetched only when a page is
 * first opened. The exported array holds a single route without a path, which supplies the store's
 * providers and has the page table as its children. For an address such as `home`, the router
 * passes through that wrapper, finds the entry, runs its guard if it has one, fetches the
 * component and gives it the entry's `data`. The table takes no account of where it is mounted:
 * its paths are relative, so the parent route decides what stands before them.
 */
import type { Routes } from '@angular/router';
import { authGuard } from '@app/session/guards';
import { BELL, MENU_AND_BELL } from './route-data';
import { onboardingStafferStore } from '@app/onboarding/worker/onboarding-staffer-store';

/**
 * The first entry needs `pathMatch: 'full'`. An empty path is a prefix of every address, so with
 * prefix matching it would claim `wallet` or `faqs` as well. The redirect target has no leading
 * slash and therefore stays below the parent: under a parent `x`, the address `x` becomes
 * `x/home`.
 */
const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'home' },
  {
    path: 'home',
    // The literal path inside `import()` lets the bundler split the page into a script of its own,
    // so keep it a plain string and don't build it from variables. `then` picks the named export,
    // which means that renaming the class has to be followed here. If the script can't be fetched,
    // the promise rejects and the navigation fails; a later navigation tries again, while a
    // component that did arrive is kept.
    loadComponent: () => import('@app/worker/shifts/home/home-page').then((m) => m.HomePage),
    data: MENU_AND_BELL,
  },
  {
    path: 'notifications',
    loadComponent: () => import('@app/notifications/notifications-page').then((m) => m.NotificationsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'set-skills-rate',
    loadComponent: () => import('@app/worker/profile/rates/set-skills-rate-page').then((m) => m.SetSkillsRatePage),
    data: MENU_AND_BELL,
  },
  {
    path: 'add-referrals',
    loadComponent: () => import('@app/worker/profile/referrals/refferal-page').then((m) => m.RefferalPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'import-referrals',
    // This entry takes `BELL` where its neighbours take `MENU_AND_BELL`, so copying a neighbour's
    // `data` over it would change what the page is given.
    loadComponent: () =>
      import('@app/worker/profile/referrals/import-referrals-page').then((m) => m.ImportReferralsPage),
    data: BELL,
  },
  {
    path: 'active-shifts',
    loadComponent: () => import('@app/worker/attendance/tracker/clock-in-out-page').then((m) => m.ClockInOutPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'set-availability',
    loadComponent: () =>
      import('@app/worker/profile/availability/set-availability-page').then((m) => m.SetAvailabilityPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'upcoming-shifts',
    loadComponent: () => import('@app/worker/shifts/upcoming/upcoming-shifts-page').then((m) => m.UpcomingShiftsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'available-shifts',
    loadComponent: () => import('@app/worker/shifts/offers/available-shifts-page').then((m) => m.AvailableShiftsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'recurring-shifts',
    loadComponent: () => import('@app/worker/shifts/offers/recurring-shifts-page').then((m) => m.RecurringShiftsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'covid-assessment',
    loadComponent: () => import('@app/worker/attendance/covid-assessment-page').then((m) => m.CovidAssessmentPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'peer-ratings',
    loadComponent: () => import('@app/worker/profile/peer-ratings/peer-ratings-page').then((m) => m.PeerRatingsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'shifts-confirmation',
    loadComponent: () =>
      import('@app/worker/attendance/confirmation/shifts-confirmation-page').then((m) => m.ShiftsConfirmationPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'faqs',
    // The spread makes a new object with one more key. Setting `isFetchedAhead` on `MENU_AND_BELL`
    // itself would mark every route that shares the constant, because they all refer to the same
    // object.
    loadComponent: () => import('@app/content/faq/faqs-page').then((m) => m.FaqsPage),
    data: { ...MENU_AND_BELL, isFetchedAhead: true },
  },
  {
    path: 'help',
    loadComponent: () => import('@app/content/support/help-page').then((m) => m.HelpPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'privacy-policy',
    loadComponent: () => import('@app/onboarding/privacy-policy-page').then((m) => m.PrivacyPolicyPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'notification-preferences',
    loadComponent: () =>
      import('@app/notifications/notification-preferances-page').then((m) => m.NotificationPreferancesPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'switch-language',
    loadComponent: () => import('@app/content/switch-language-page').then((m) => m.SwitchLanguagePage),
    data: MENU_AND_BELL,
  },
  {
    path: 'add-as-team',
    loadComponent: () => import('@app/worker/profile/add-as-team-page').then((m) => m.AddAsTeamPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'upload-equipment',
    // No `data` is set here, so whoever reads the route's data has to cope with the keys of
    // `MENU_AND_BELL` being absent.
    loadComponent: () => import('@app/worker/profile/upload-equipment-page').then((m) => m.UploadEquipmentPage),
  },
  {
    path: 'ignore-clients',
    loadComponent: () => import('@app/worker/profile/ignore-clients-page').then((m) => m.IgnoreClientsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'public-profile',
    loadComponent: () => import('@app/worker/profile/public-profile-page').then((m) => m.PublicProfilePage),
    data: MENU_AND_BELL,
  },
  {
    path: 'contractor-tax',
    loadComponent: () => import('@app/worker/earnings/settings/contractor-tax-page').then((m) => m.ContractorTaxPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'rostly-pay',
    loadComponent: () => import('@app/worker/earnings/settings/rostly-pay-page').then((m) => m.RostlyPayPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'reports',
    loadComponent: () => import('@app/worker/earnings/settings/reports-page').then((m) => m.ReportsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'unverified-hours',
    loadComponent: () =>
      import('@app/worker/attendance/hours/unverified-hours-page').then((m) => m.UnverifiedHoursPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'log-hours',
    loadComponent: () => import('@app/worker/attendance/hours/log-hours-page').then((m) => m.LogHoursPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'profile',
    loadComponent: () => import('@app/worker/profile/settings/profile-setting-page').then((m) => m.ProfileSettingPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'invoices',
    loadComponent: () => import('@app/worker/earnings/invoices/talent-invoices-page').then((m) => m.TalentInvoicesPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'wallet',
    loadComponent: () => import('@app/worker/earnings/wallet/talent-wallet-page').then((m) => m.TalentWalletPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'hello-sign',
    loadComponent: () => import('@app/content/waiver/hello-sign-page').then((m) => m.HelloSignPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'sub-skills-health-care',
    loadComponent: () =>
      import('@app/worker/profile/sub-skills/sub-skills-health-care-page').then((m) => m.SubSkillsHealthCarePage),
    data: MENU_AND_BELL,
  },
  {
    path: 'my-applications',
    loadComponent: () => import('@app/worker/shifts/offers/my-applications-page').then((m) => m.MyApplicationsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'visa-direct',
    loadComponent: () =>
      import('@app/worker/earnings/card-payout/visa-direct-setup-page').then((m) => m.VisaDirectSetupPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'payment-method-setup',
    loadComponent: () =>
      import('@app/worker/earnings/settings/payment-method-setup-page').then((m) => m.PaymentMethodSetupPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'shift-details',
    loadComponent: () => import('@app/worker/shifts/offer-details/shift-details-page').then((m) => m.ShiftDetailsPage),
    data: MENU_AND_BELL,
  },
  {
    path: 'upload-file/:type',
    // `:type` takes exactly one segment: `upload-file/photo` gives the parameter `type` the value
    // `photo`, while `upload-file` alone or `upload-file/photo/2` doesn't match this entry. The
    // table accepts any text there, so telling valid types from others is left to the page. By
    // default the router runs `canActivate` again when a path parameter changes, so going from one
    // type to another passes the guard once more.
    loadComponent: () => import('@app/worker/profile/upload/upload-file-page').then((m) => m.UploadFilePage),
    data: MENU_AND_BELL,
    canActivate: [authGuard],
  },
  {
    path: 'image-picker',
    loadComponent: () => import('@app/worker/profile/upload/image-picker-page').then((m) => m.ImagePickerPage),
    data: MENU_AND_BELL,
    canActivate: [authGuard],
  },
  {
    path: 'staffer-contract',
    // Guarded like its neighbours but without `data`: the two settings are independent, and adding
    // one doesn't bring the other.
    loadComponent: () =>
      import('@app/onboarding/credentials/contract/staffer-contract-page').then((m) => m.StafferContractPage),
    canActivate: [authGuard],
  },
  {
    path: 'sign-declaration',
    loadComponent: () => import('@app/content/sign-declaration-page').then((m) => m.SignDeclarationPage),
    data: MENU_AND_BELL,
    canActivate: [authGuard],
  },
];

/**
 * Providers on a route get an injector of their own, made when the route is first used and shared
 * by all its children. Placing them on this wrapper gives the pages one common set; repeated on
 * each page, they would create separate instances. The empty path takes nothing from the address,
 * so `home` remains `home` and isn't pushed a level deeper. Code outside these routes can't inject
 * what is provided only here.
 */
export const workerRoutes: Routes = [{ path: '', providers: onboardingStafferStore, children: pages }];
