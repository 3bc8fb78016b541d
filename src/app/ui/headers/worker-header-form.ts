/*
 * Decides which form the worker's header takes, and words its count of upcoming shifts.
 */
import type { UserRecord } from '@app/records/users/user-record';
import { isSet, isUnset } from '@app/records/flags';

/** Unfinished account, greeting, account that waits for approval, page title, or a bar without content. */
export type WorkerHeaderForm = 'banner' | 'greeting' | 'pending' | 'title' | 'empty' | 'none';

export function isApproved(user: UserRecord | null | undefined): boolean {
  return isSet(user?.profile_approved);
}

export function workerHeaderForm(user: UserRecord | null | undefined, subTitle?: string): WorkerHeaderForm {
  // Stands before the check of the type, so that a missing user gets the banner instead of 'none'.
  // A business with an unfinished account and no title gets it too.
  if (!subTitle && !user?.isSignupProcessComplete && !user?.profile_approved) return 'banner';
  if (user?.type !== 'staffer') return 'none';
  if (subTitle) return 'title';
  if (user.profile_approved) return 'greeting';
  return isUnset(user.profile_approved) ? 'pending' : 'empty';
}

export function upcomingCountText(count: number): string {
  return `${!count ? 'no' : count < 10 ? count : '10+'}\u00a0upcoming shifts`;
}
