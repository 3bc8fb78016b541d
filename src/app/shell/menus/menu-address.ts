import type { UserRecord } from '@app/records/users/user-record';
import type { SideMenuItem } from './side-menu-item';

const workerPages = new Map<string, string>(
  Object.entries({
    'talent-home': 'home',
    'upcoming-shifts': 'upcoming-shifts',
    'shifts-confirmation': 'shifts-confirmation',
    'my-applications': 'my-applications',
    'talent-log-hours': 'log-hours',
    'talent-invoices': 'invoices',
    'talent-reports': 'reports',
    'setup-payment-method': 'payment-method-setup',
    'talent-rostly-pay': 'rostly-pay',
    'talent-contractor-tax': 'contractor-tax',
    'talent-unverified-hours': 'unverified-hours',
    'talent-wallet': 'wallet',
    'set-availability': 'set-availability',
    'peer-ratings': 'peer-ratings',
    'talent-ignore-client': 'ignore-clients',
    'talent-add-referrals': 'add-referrals',
    'talent-faq': 'faqs',
    'talent-help-page': 'help',
    'talent-upload-equipment': 'upload-equipment',
    'talent-add-as-team': 'add-as-team',
    'talent-notification-preferences': 'notification-preferences',
    'talent-public-profile': 'public-profile',
    'talent-set-skills-rate': 'set-skills-rate',
    'privacy-policy': 'privacy-policy',
  }),
);
const otherPages = new Map<string, string>(
  Object.entries({
    'privacy-agreement': 'shared/privacy-policy',
    'company-tasks': 'company-dashboard/tasks',
  }),
);

/** The page that an entry opens from the worker's frame; none for sub-menus, sign-out and what only businesses have. */
export function workerAddress({ path }: SideMenuItem, user: UserRecord): string | undefined {
  if (path === 'talent-set-profile') {
    return user.profile_approved ? 'talent-dashboard/profile' : 'onboarding-staffer/onboarding-dashboard';
  }
  const page = workerPages.get(path);
  return page ? `talent-dashboard/${page}` : otherPages.get(path);
}

/** The entry whose page, or one of whose sub-menu's pages, is open. */
export function currentEntry(
  items: readonly SideMenuItem[],
  addressOf: (item: SideMenuItem) => string | undefined,
  url: string,
): SideMenuItem | undefined {
  const open = pageOf(url);
  const leadsThere = (item: SideMenuItem) => {
    const address = addressOf(item);
    return address !== undefined && pageOf(address) === open;
  };
  return items.find((item) => item.subMenu?.some(leadsThere) || leadsThere(item));
}

/** The list filter that ends the address of a request list makes no other page, nor does the phones' home. */
function pageOf(url: string): string {
  return url
    .replace(/[?#].*$/, '')
    .replace(/^\//, '')
    .replace('company-dashboard/old-home', 'company-dashboard/home')
    .replace(/^(company-dashboard\/shift-requests\/[^/]+)\/.*$/, '$1');
}
