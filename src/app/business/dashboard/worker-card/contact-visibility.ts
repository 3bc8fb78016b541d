import type { UserRecord } from '@app/records/users/user-record';
import { settings } from '@app/core/environment';

export function canViewContractorPhoneNumber(user: Pick<UserRecord, 'entityId'> | null | undefined): boolean {
  const name = (user?.entityId?.name ?? '').toUpperCase();
  return settings.contactVisibleBusinessNames.some((part) => name.includes(part));
}
