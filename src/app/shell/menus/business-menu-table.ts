/*
 * Holds the business side menu as plain data, in the order in which it is listed, with sub-menus
 * nested one level deep. The table is the same for every business: what a user may not see is
 * filtered out later, and counts are added to copies of the entries. Each entry carries its own
 * address, unlike the worker's, whose addresses are looked up by `path`. Logout has no address,
 * which the business layout takes as the request to sign out.
 */
import type { SideMenuItem } from './side-menu-item';

/**
 * Spread into an entry, `at('home')` adds `navigateUrl: 'company-dashboard/home'`. There is no
 * leading slash; `currentEntry` strips the one in the router's address before it compares the two.
 * A page outside the business area, such as the privacy policy, has to write its `navigateUrl` in
 * full.
 */
const at = (page: string) => ({ navigateUrl: `company-dashboard/${page}` });

/**
 * Titles are more than labels: `menu-rules` finds "Direct Hire", "Requests", "Open Requests" and
 * "Filled Requests" by their exact text, so a renamed entry loses its condition or its count.
 * `path` has to be unique among the top entries, because the side menu finds the opened sub-menu
 * by it; it also tells the two entries called "Notifications" apart. The closing `/all` of a
 * request list is a filter that is ignored when the current entry is marked, so
 * `shift-requests/open/true` still belongs to "Open Requests".
 */
export const businessMenu: readonly SideMenuItem[] = [
  { title: 'Home', icon: 'fa fa-home', path: 'company-home', ...at('home') },
  {
    title: 'Hire a rostly',
    icon: 'fa fa-bullhorn',
    path: 'hire-rostly',
    ...at('broadcast-request'),
    subMenu: [
      {
        title: 'New Broadcast',
        icon: 'fa fa-bullhorn',
        path: 'company-broadcast-request',
        ...at('broadcast-request'),
      },
      {
        title: 'Shift-Loader Pro',
        icon: 'fa fa-calendar',
        path: 'multi-shift-builder',
        ...at('multi-shift-builder'),
      },
      { title: 'Direct Hire', icon: 'fa fa-search', path: 'company-direct-hire', ...at('direct-hire') },
      { title: 'Recurring Shifts', icon: 'fa fa-tasks', path: 'company-recurrent-shifts', ...at('recurrent-shifts') },
    ],
  },
  { title: 'Patients', icon: 'fas fa-tasks', path: 'patients', ...at('patients'), forHomeCareClientOnly: true },
  { title: 'Notifications', icon: 'fa fa-bell', path: 'company-notifications', ...at('notifications') },
  {
    title: 'Requests',
    icon: 'fab fa-shirtsinbulk',
    path: 'company-requests',
    ...at('shift-requests/open/all'),
    subMenu: [
      {
        title: 'Open Requests',
        icon: 'fa fa-bullhorn',
        path: 'company-open-request',
        ...at('shift-requests/open/all'),
      },
      {
        title: 'Filled Requests',
        icon: 'fa fa-bell',
        path: 'company-filled-request',
        ...at('shift-requests/filled/all'),
      },
      {
        title: 'Shifts Calender',
        icon: 'fa fa-calendar',
        path: 'company-filled-request-calendar',
        ...at('full-calender'),
        mobHidden: true,
      },
    ],
  },
  {
    title: 'Ongoing shifts',
    icon: 'fa fa-bullseye',
    path: 'ongoing-shifts',
    ...at('shift-requests/ongoing-shifts/all'),
  },
  {
    title: 'Previous Rostlies',
    icon: 'fa fa-address-book',
    path: 'company-previous-rostlies',
    ...at('previous-rostlies'),
  },
  {
    title: 'Billing',
    icon: 'fas fa-money-bill',
    path: 'company-billing',
    ...at('payment-history'),
    subMenu: [
      { title: 'Payment History', icon: 'fa fa-history', path: 'company-payment-history', ...at('payment-history') },
      { title: 'Invoices', icon: 'fa fa-search', path: 'company-invoices', ...at('invoices') },
      { title: 'Credit Notes', icon: 'fa fa-sticky-note', path: 'company-credit-notes', ...at('credit-notes') },
      { title: 'Credit Cards', icon: 'fa fa-credit-card', path: 'company-credit-cards', ...at('credit-cards') },
      {
        title: 'Account Statement',
        icon: 'fa fa-download',
        path: 'company-account-statement',
        ...at('account-statement'),
      },
    ],
  },
  { title: 'Wallet', icon: 'fab fa-google-wallet', path: 'company-wallet', ...at('wallet') },
  { title: 'Teams', icon: 'fa fa-users', path: 'company-teams', ...at('teams') },
  {
    title: 'Settings',
    icon: 'fa fa-wrench',
    path: 'settings',
    ...at('business-profile'),
    subMenu: [
      { title: 'Business Profile', icon: 'fa fa-suitcase', path: 'company-profile', ...at('business-profile') },
      { title: 'Block Rostlies', icon: 'fa fa-ban', path: 'company-block-rostlies', ...at('block-rostlies') },
      { title: 'Addresses', icon: 'fa fa-address-book', path: 'company-other-addresses', ...at('other-addresses') },
      {
        title: 'Notifications',
        icon: 'fa fa-bell',
        path: 'company-notification-preferences',
        ...at('notification-preferences'),
      },
      { title: 'Auto Hire', icon: 'fa fa-street-view', path: 'company-auto-hire', ...at('auto-hire') },
      {
        title: 'Credential Requirement',
        icon: 'fa fa-file',
        path: 'company-certificate-requirement',
        ...at('credential-requirement'),
      },
      { title: 'Tasks', icon: 'fas fa-tasks', path: 'company-tasks', ...at('tasks'), forHomeCareClientOnly: true },
    ],
  },
  { title: 'FAQ', icon: 'fa fa-question', path: 'company-faq', ...at('faqs') },
  { title: 'Contact Us', icon: 'fa fa-envelope', path: 'company-contact-us', ...at('contact-us') },
  { title: 'Privacy Policy', icon: 'fa fa-print', path: 'privacy-agreement', navigateUrl: 'shared/privacy-policy' },
  { title: 'Logout', icon: 'fa fa-sign-out-alt', path: 'logout' },
];
