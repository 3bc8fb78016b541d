/*
 * Holds the worker's side menu as plain data, which `getMenuForRostly` hands out whole. The flags
 * do nothing by themselves: `visibleMenu` reads them to drop entries, and goes into a sub-menu
 * only after its parent has passed. It keeps the order, so entries show as they are listed here.
 */
import type { SideMenuItem } from './side-menu-item';

/**
 * Spread into an entry, this makes `visibleMenu` drop it while `profile_approved` is falsy. An
 * entry without it passes for approved and unapproved workers alike: of the five under Settings,
 * an unapproved one keeps Apparel/Equipment and Notifications.
 */
const approved = { forApprovedUserOnly: true };

/**
 * Some titles are also keys: `visibleMenu` compares 'Add Manual Time' letter by letter with its
 * own text, so renaming it here alone would show it to users without `enableManualHoursOnApp`.
 * Invoices and Tax need no flag, because Billing above them has it. An unapproved worker is left
 * with 7 of the 13 top entries.
 */
export const workerMenu: readonly SideMenuItem[] = [
  { title: 'Home', icon: 'fa fa-home', path: 'talent-home' },
  { title: 'Edit profile', icon: 'fa fa-user', path: 'talent-set-profile' },
  {
    title: 'Shifts',
    icon: 'fa fa-clone',
    path: 'shifts',
    expand: true,
    ...approved,
    subMenu: [
      { title: 'Available shifts', icon: 'fa fa-briefcase', path: 'talent-home', ...approved },
      { title: 'Upcoming shifts', icon: 'fa fa-arrow-up', path: 'upcoming-shifts', ...approved },
      { title: 'Confirm your shifts', icon: 'fa fa-check-square', path: 'shifts-confirmation', ...approved },
      { title: 'My Applications', icon: 'fa fa-envelope-open', path: 'my-applications', ...approved },
    ],
  },
  {
    title: 'Billing',
    icon: 'fas fa-wallet',
    path: 'talent-billing',
    expand: true,
    ...approved,
    subMenu: [
      { title: 'Add Manual Time', path: 'talent-log-hours' },
      { title: 'Invoices', path: 'talent-invoices' },
      { title: 'Reports', path: 'talent-reports' },
      { title: 'Setup Payments', path: 'setup-payment-method', ...approved },
      { title: 'RostlyPay', path: 'talent-rostly-pay' },
      { title: 'Tax', path: 'talent-contractor-tax' },
      { title: 'Unverified Hours', path: 'talent-unverified-hours' },
      { title: 'Payment Centre', path: 'talent-wallet', ...approved },
    ],
  },
  { title: 'Set Availability', icon: 'fa fa-clock', path: 'set-availability', ...approved },
  { title: 'Peer Ratings', icon: 'fas fa-star', path: 'peer-ratings', ...approved },
  { title: 'Blocked Clients', icon: 'fa fa-ban', path: 'talent-ignore-client', ...approved },
  { title: 'Referrals', icon: 'fa fa-users', path: 'talent-add-referrals', ...approved },
  { title: 'FAQ', icon: 'fa fa-question', path: 'talent-faq' },
  {
    title: 'Help',
    icon: 'fas fa-hands-helping',
    path: 'talent-help',
    expand: true,
    subMenu: [{ title: 'Help', icon: 'fa fa-question', path: 'talent-help-page' }],
  },
  {
    title: 'Settings',
    icon: 'fa fa-cog',
    path: 'settings',
    expand: true,
    subMenu: [
      { title: 'Apparel/Equipment', icon: 'fa fa-tshirt', path: 'talent-upload-equipment' },
      { title: 'Join team', icon: 'fa fa-check-square', path: 'talent-add-as-team', ...approved },
      { title: 'Notifications', icon: 'fa fa-bell', path: 'talent-notification-preferences' },
      { title: 'Public Profile', icon: 'fas fa-id-card-alt', path: 'talent-public-profile', ...approved },
      { title: 'Set Rates', icon: 'fas fa-hand-holding-usd', path: 'talent-set-skills-rate', ...approved },
    ],
  },
  { title: 'Privacy Policy', icon: 'fa fa-print', path: 'privacy-policy' },
  { title: 'Logout', icon: 'fa fa-sign-out-alt', path: 'logout' },
];
