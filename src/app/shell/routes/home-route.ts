import { isPhone } from '@app/core/device/platform';
import { type UserRecord, UserType } from '@app/records/users/user-record';

/**
 * The router asks for a table of routes, its frame and the home one after the other, and only once the server has said
 * who is signed in. Meanwhile all of them can be on their way.
 */
export async function fetchHomeOf(user: UserRecord | null): Promise<void> {
  if (user?.type === UserType.EMPLOYER) await fetchBusinessHome();
  if (user?.type === UserType.STAFFER && user.profile_approved) await fetchWorkerHome();
}

/** For somebody who is about to sign in: workers hold a phone, businesses sit at a desk. */
export function fetchLikelyHome(): Promise<unknown> {
  return isPhone() ? fetchWorkerHome() : fetchBusinessHome();
}

/** Where a business begins once it has an account. */
export function fetchFirstBusinessStep(): Promise<unknown> {
  return import('@app/onboarding/business/business-address-confirmation-page');
}

export function fetchWorkerHome(): Promise<unknown> {
  return Promise.all([
    import('./worker-routes'),
    import('../layouts/contractor-app-layout-component'),
    import('@app/worker/shifts/home/home-page'),
  ]);
}

function fetchBusinessHome(): Promise<unknown> {
  return Promise.all([
    import('./business-routes'),
    import('../layouts/client-app-layout-component'),
    isPhone()
      ? import('@app/business/dashboard/home/old-company-dashboard-page')
      : import('@app/business/dashboard/home/company-dashboard-page'),
  ]);
}
