/*
 * Decides whether a user may see contractors' phone numbers, by looking for the id of the user's
 * business in the settings.
 */
import type { UserRecord } from '@app/records/users/user-record';
import { settings } from '@app/core/environment';

export function canViewContractorPhoneNumber(user: Pick<UserRecord, 'entityId'> | null | undefined): boolean {
  return settings.contactVisibleBusinessIds.includes(user?.entityId?._id ?? '');
}
