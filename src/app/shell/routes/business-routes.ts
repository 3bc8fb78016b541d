/*
 * Ties each address of the business side to a page whose code is fetched when the address is
 * opened. One parent without a path holds the pages together: it brings the frame, the store's
 * providers and `authGuard`, and each child adds its own page and, where needed, header data or
 * further guards. On the way to a page the parent's child guard comes first, then the child's own
 * guards, then the page's code. The child paths are all different, so their order doesn't decide
 * which one matches.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { isPhone } from '@app/core/device/platform';
import { onboardingCompanyStore } from '@app/onboarding/business/onboarding-company-store';
import { authGuard, signupStepGuard } from '@app/session/guards';
import { BELL, MENU_AND_BELL } from './route-data';

/** Phones have a home of their own. Turned away here, they load none of the other's code and keep no step back to it. */
const desktopHomeGuard: CanActivateFn = () => !isPhone() || inject(Router).parseUrl('/company-dashboard/old-home');

/**
 * The redirect needs `full`, since an empty path otherwise matches the start of every address and
 * would send them all to 'home'. The second entry uses just that: it matches any address, takes no
 * segment from it and leaves the whole rest to its children. A bare address thus becomes 'home',
 * and on a phone `desktopHomeGuard` turns that into 'old-home'.
 */
export const businessRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'home' },
  {
    path: '',
    // The guard stands in `canActivateChild`, so it is asked about the child that is opened, also
    // when the user moves from one child to another inside the frame. The providers stand here and
    // not on the children so that the pages share one injector, and with it whatever state those
    // providers hold.
    loadComponent: () => import('../layouts/client-app-layout-component').then((m) => m.ClientAppLayoutComponent),
    canActivateChild: [authGuard],
    providers: onboardingCompanyStore,
    children: [
      {
        path: 'home',
        // The order of the two guards matters: when both turn the user away, the router follows
        // the one listed first, so an answer of `signupStepGuard` wins over the phone's redirect.
        // `fetchBusinessHome` imports this same module ahead of the router; if the page moves,
        // both places must change.
        loadComponent: () =>
          import('@app/business/dashboard/home/company-dashboard-page').then((m) => m.CompanyDashboardPage),
        data: MENU_AND_BELL,
        canActivate: [signupStepGuard, desktopHomeGuard],
      },
      {
        path: 'old-home',
        // Leaves out `desktopHomeGuard` on purpose of the redirect's target: that guard sends
        // phones here, and asked again here it would send them to this same address without end.
        // Nothing keeps a desktop from opening this page by its address.
        loadComponent: () =>
          import('@app/business/dashboard/home/old-company-dashboard-page').then((m) => m.OldCompanyDashboardPage),
        data: MENU_AND_BELL,
        canActivate: [signupStepGuard],
      },
      {
        path: 'notifications',
        // From here on the children have no guards of their own, so the parent's `authGuard` alone
        // decides, and `signupStepGuard` isn't asked. A page that must wait for a signup step has
        // to name that guard itself, as the two homes do.
        loadComponent: () => import('@app/notifications/notifications-page').then((m) => m.NotificationsPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'missing-ratings',
        loadComponent: () =>
          import('@app/business/dashboard/ratings/missing-ratings-page').then((m) => m.MissingRatingsPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'file-dispute',
        loadComponent: () => import('@app/business/billing/disputes/file-dispute-page').then((m) => m.FileDisputePage),
        data: MENU_AND_BELL,
      },
      {
        path: 'faqs',
        // `FetchedAhead` looks for this flag in the route's own data and skips routes without it.
        // It is added to a copy, because inside `MENU_AND_BELL` it would have every page that uses
        // that constant fetched ahead.
        loadComponent: () => import('@app/content/faq/faqs-page').then((m) => m.FaqsPage),
        data: { ...MENU_AND_BELL, isFetchedAhead: true },
      },
      {
        path: 'switch-language',
        loadComponent: () => import('@app/content/switch-language-page').then((m) => m.SwitchLanguagePage),
        data: MENU_AND_BELL,
      },
      {
        path: 'shift-requests/:status/:isRecurrent',
        // Both parameters are part of the match: 'shift-requests/open/false' comes here,
        // 'shift-requests/open' matches nothing. They arrive as text, so the second one is 'false'
        // and not false, and a bare truth test on it would succeed.
        loadComponent: () =>
          import('@app/business/requests/shift-requests/shift-requests-page').then((m) => m.ShiftRequestsPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'invoices',
        loadComponent: () => import('@app/business/billing/invoices/invoices-page').then((m) => m.InvoicesPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'view-invoice/:id',
        // The id is required, so 'view-invoice' alone doesn't match, and it reaches the page as
        // text even when it is a number.
        loadComponent: () => import('@app/business/billing/invoices/view-invoice-page').then((m) => m.ViewInvoicePage),
        data: MENU_AND_BELL,
      },
      {
        path: 'previous-rostlies',
        loadComponent: () =>
          import('@app/business/team/previous-hires/previous-rostlys-page').then((m) => m.PreviousRostlysPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'payment-history',
        loadComponent: () =>
          import('@app/business/billing/receipts/payment-history-page').then((m) => m.PaymentHistoryPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'view-receipt/:id',
        // `BELL` has no `showMenu`, so a header that reads the flag finds it undefined and treats
        // it as off.
        loadComponent: () => import('@app/business/billing/receipts/view-receipt-page').then((m) => m.ViewReceiptPage),
        data: BELL,
      },
      {
        path: 'credit-notes',
        loadComponent: () =>
          import('@app/business/billing/credit-notes/credit-notes-page').then((m) => m.CreditNotesPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'credit-cards',
        loadComponent: () => import('@app/business/billing/credit-cards-page').then((m) => m.CreditCardsPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'account-statement',
        loadComponent: () =>
          import('@app/business/billing/statement/account-statement-page').then((m) => m.AccountStatementPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'wallet',
        pathMatch: 'full',
        // With `full` this matches only when nothing follows 'wallet'. Children with a path of
        // their own, added below it, would not be reached while it stands.
        loadComponent: () => import('@app/business/billing/business-wallet-page').then((m) => m.BusinessWalletPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'teams',
        loadComponent: () => import('@app/business/team/teams/teams-page').then((m) => m.TeamsPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'add-team',
        loadComponent: () => import('@app/business/team/teams/add-team-page').then((m) => m.AddTeamPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'edit-team/:id',
        loadComponent: () => import('@app/business/team/teams/edit-team-page').then((m) => m.EditTeamPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'invoice-file-dispute/:id',
        // Unlike 'file-dispute', this address carries an id, and it loads a different page; a link
        // without the id doesn't fall back to the other one.
        loadComponent: () =>
          import('@app/business/billing/disputes/invoice-file-dispute-page').then((m) => m.InvoiceFileDisputePage),
        data: MENU_AND_BELL,
      },
      {
        path: 'business-profile',
        loadComponent: () => import('@app/business/profile/business-profile-page').then((m) => m.BusinessProfilePage),
        data: MENU_AND_BELL,
      },
      {
        path: 'business-profile-edit',
        loadComponent: () =>
          import('@app/business/profile/business-profile-edit-page').then((m) => m.BusinessProfileEditPage),
        data: BELL,
      },
      {
        path: 'block-rostlies',
        loadComponent: () => import('@app/business/team/block-rostlies-page').then((m) => m.BlockRostliesPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'auto-hire',
        loadComponent: () => import('@app/business/team/auto-hire/auto-hire-page').then((m) => m.AutoHirePage),
        data: MENU_AND_BELL,
      },
      {
        path: 'other-addresses',
        loadComponent: () => import('@app/business/profile/other-addresses-page').then((m) => m.OtherAddressesPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'notification-preferences',
        loadComponent: () =>
          import('@app/notifications/notification-preferances-page').then((m) => m.NotificationPreferancesPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'contact-us',
        loadComponent: () => import('@app/content/support/contact-us-page').then((m) => m.ContactUsPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'broadcast-request',
        loadComponent: () =>
          import('@app/business/posting/broadcast-request/broadcast-request-page').then((m) => m.BroadcastRequestPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'multi-shift-builder',
        loadComponent: () =>
          import('@app/business/posting/bulk/multi-shift-builder-page').then((m) => m.MultiShiftBuilderPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'patients',
        loadComponent: () => import('@app/business/requests/catalogues/patients-page').then((m) => m.PatientsPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'direct-hire',
        loadComponent: () => import('@app/business/posting/direct-hire/direct-hire-page').then((m) => m.DirectHirePage),
        data: MENU_AND_BELL,
      },
      {
        path: 'edit-shift',
        // There is no id in this address, so the page can't learn from a path parameter which
        // shift is meant.
        loadComponent: () => import('@app/business/posting/edit-shift/edit-shift-page').then((m) => m.EditShiftPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'view-profile/:id',
        loadComponent: () => import('@app/business/team/view-profile-page').then((m) => m.ViewProfilePage),
        data: BELL,
      },
      {
        path: 'pay-unpaid-invoices',
        loadComponent: () =>
          import('@app/business/billing/pay-invoices/pay-unpaid-invoices-page').then((m) => m.PayUnpaidInvoicesPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'full-calender',
        loadComponent: () =>
          import('@app/business/dashboard/export/full-calender-page').then((m) => m.FullCalenderPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'credential-requirement',
        // Address and module go by different names here. Links depend on the address, so renaming
        // the module's side leaves them working, while renaming the path doesn't.
        loadComponent: () =>
          import('@app/business/team/certificate-requirement-page').then((m) => m.CertificateRequirementPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'business-contract',
        // `onboardingCompanyRoutes` loads this page too. Both tables provide
        // `onboardingCompanyStore`, so the page finds the same providers at either address. It has
        // no header data, and the parent has none to pass down, so both header flags are
        // undefined.
        loadComponent: () =>
          import('@app/onboarding/business/agreement/business-contract-page').then((m) => m.BusinessContractPage),
      },
      {
        path: 'tasks',
        loadComponent: () => import('@app/business/requests/catalogues/tasks-page').then((m) => m.TasksPage),
        data: MENU_AND_BELL,
      },
      {
        path: 'recurrent-shifts',
        loadComponent: () =>
          import('@app/business/posting/recurrence/recurrent-shifts-page').then((m) => m.RecurrentShiftsPage),
      },
      {
        path: 'edit-password',
        loadComponent: () =>
          import('@app/business/profile/business-edit-password-page').then((m) => m.BusinessEditPasswordPage),
      },
    ],
  },
];
