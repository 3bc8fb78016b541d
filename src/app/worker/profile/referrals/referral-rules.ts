import type { ActiveReferral, DeviceContact, FriendReferral, ReferralContact } from '@app/records/users/referral';

export type ReferralEntry = Pick<ReferralContact, 'displayName' | 'email' | 'phoneNumber'>;
type DeviceKind = Required<Pick<ReferralContact, 'isIOS' | 'isAndroid' | 'isIPad'>>;

const EMAIL =
  /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(?:\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/u;
/** Anywhere in the text, so a country code may stand before it. */
const PHONE = /\d{3}[.-]?\d{3}[.-]?\d{4}/u;

/** As typed, without what was left empty. */
export function referralEntry(displayName: string, email?: string, phoneNumber?: string): ReferralEntry {
  return { displayName, ...(email && { email }), ...(phoneNumber && { phoneNumber }) };
}

export function missingIn({ displayName, email, phoneNumber }: ReferralEntry): string | null {
  if (!displayName) return 'Please enter name';
  return email || phoneNumber ? null : 'Please enter an email or phone number';
}

export function invalidIn({ email, phoneNumber }: ReferralEntry): string | null {
  if (email && !EMAIL.test(email)) return 'Invalid Email';
  return phoneNumber && (phoneNumber.length > 15 || !PHONE.test(phoneNumber)) ? 'Invalid Number' : null;
}

export function isInvited({ email, phoneNumber }: ReferralEntry, invitations: readonly FriendReferral[]): boolean {
  return invitations.some(
    (sent) => (email && sent.email === email) || (phoneNumber && sent.phoneNumber === phoneNumber),
  );
}

/** Entries of the address book come without a `device`: they are from a phone anyway. */
export function referralContact(entry: ReferralEntry, workerId: string, device?: DeviceKind): ReferralContact {
  const isMobile = !device || device.isIOS || device.isAndroid || device.isIPad;
  const code = Math.random().toString(36).slice(2, 11);
  return { ...entry, code, ...device, reference: workerId, source: isMobile ? 'mobile' : 'web' };
}

/** By name, capitals first. Of several with one name the first stays; one without a name is left out. */
export function invitableContacts(contacts: readonly DeviceContact[], workerId: string): ReferralContact[] {
  const byName = new Map<string, ReferralContact>();
  for (const { name, emails, phoneNumbers } of contacts) {
    if (!name?.trim() || byName.has(name)) continue;
    byName.set(name, referralContact(referralEntry(name, emails.at(0), phoneNumbers.at(0)), workerId));
  }
  return [...byName.values()].sort((one, other) => (one.displayName < other.displayName ? -1 : 1));
}

export interface ReferralRow {
  name: string;
  /** What the search looks at: the name under which the friend was invited. */
  invitedAs?: string;
  status: string;
  label?: 'Active' | 'Inactive';
  /** The invitation, while it can be sent again. */
  toResend?: FriendReferral;
}

const LABELS = new Map<string, ReferralRow['label']>([
  ['Registered', 'Active'],
  ['pending', 'Inactive'],
]);

const formatStatus = (status: string): string => (status === 'Invite sent' ? 'Invited' : status);

export function referralRows(active: readonly ActiveReferral[], invitations: readonly FriendReferral[]): ReferralRow[] {
  return [
    ...active.map(({ staffer, jobsHC, jobsNonHC, referral }): ReferralRow => ({
      name: `${staffer.firstName} ${staffer.lastName}`,
      invitedAs: referral.displayName,
      status: jobsHC + jobsNonHC > 0 ? `${jobsHC + jobsNonHC} shifts completed` : '',
      label: referral.status === 'Registered' ? 'Active' : undefined,
    })),
    ...invitations.map((invitation) => ({
      name: invitation.displayName,
      invitedAs: invitation.displayName,
      status: formatStatus(invitation.status),
      label: LABELS.get(invitation.status),
      toResend: invitation.status === 'Invite sent' ? invitation : undefined,
    })),
  ];
}
