import { type UserRecord, UserType } from '@app/records/users/user-record';

/**
 * The router asks for a worker's table, frame and home one after the other, and only once the server has said who is
 * signed in. Meanwhile all of them can be on their way.
 */
export async function fetchHomeOf(user: UserRecord | null): Promise<void> {
  if (user?.type !== UserType.STAFFER || !user.profile_approved) return;
  await Promise.all([
    import('./worker-routes'),
    import('../layouts/contractor-app-layout-component'),
    import('@app/worker/shifts/home/home-page'),
  ]);
}
