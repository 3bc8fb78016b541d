import type { UserRecord } from '../../../session/user-record';

/** Businesses whose name contains one of these, written in capitals, see phone numbers and e-mail addresses. */
export const contactVisibleBusinessNames: string[] = ['THE COPPER KETTLE'];

export function canViewContractorPhoneNumber(user: Pick<UserRecord, 'entityId'> | null | undefined): boolean {
  const name = (user?.entityId?.name ?? '').toUpperCase();
  return contactVisibleBusinessNames.some((part) => name.includes(part));
}
