import { formatPhoneNumber, plainPhoneNumber } from '@app/core/text/format-phone-number';
import type { UserChanges } from '@app/records/requests/user-requests';
import type { Address, UserRecord } from '@app/records/users/user-record';
import type { EntityChanges } from '@app/shifts/calls/company-dashboard-service';
import { type SentAddress, addressEntry, addressOf, addressToSend } from '@app/ui/places/address-entry';

export function profileFields(user: UserRecord | null) {
  const business = user?.entityId;
  return {
    companyName: business?.name ?? '',
    email: business?.email ?? '',
    phoneNumber: plainPhoneNumber(business?.phoneNumber ?? ''),
    address: addressEntry(business?.address),
    companyDescription: business?.description ?? '',
    siteNotes: business?.siteNotes ?? '',
  };
}

/** What a save sends for the business and for its user. A picked place travels whole, as the street. */
export function profileChanges(
  user: UserRecord,
  fields: ReturnType<typeof profileFields>,
): { business: Partial<EntityChanges>; user: UserChanges } {
  const { companyName: name, companyDescription: description, email, siteNotes } = fields;
  const { address: stored, contactPerson } = user.entityId ?? {};
  const phoneNumber = formatPhoneNumber(fields.phoneNumber);
  const sent = addressToSend(fields.address);
  const isMoved = typeof sent.street !== 'string';
  const address = isMoved ? sent : stored;
  return {
    business: { address, contactPerson, email, name, phoneNumber, siteNotes, description },
    user: { ...(isMoved ? sitesAfter(user, sent, addressOf(fields.address)) : { address: user.address }), phoneNumber },
  };
}

/** The business's address is the user's default site, or one of the others where another has been made the default. */
function sitesAfter(user: UserRecord, sent: SentAddress, address: Address): UserChanges {
  const { address: main, otherAddresses = [], entityId } = user;
  const former = entityId?.address?.street;
  const position = main?.street === former ? -1 : otherAddresses.findIndex(({ street }) => street === former);
  return position < 0
    ? { address: { ...sent, default: main?.default } }
    : { otherAddresses: otherAddresses.with(position, { ...address, default: false }) };
}
