import type { UserRecord } from '../../../session/user-record';
import { settings } from '../../../shell/environment';

export function canViewContractorPhoneNumber(user: Pick<UserRecord, 'entityId'> | null | undefined): boolean {
  const name = (user?.entityId?.name ?? '').toUpperCase();
  return settings.contactVisibleBusinessNames.some((part) => name.includes(part));
}
