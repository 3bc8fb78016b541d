import { formatPhoneNumber, plainPhoneNumber } from '@app/core/text/format-phone-number';
import { plainEmail } from '@app/onboarding/business/company-information/company-information-forms';
import type { EntityChanges } from '@app/records/requests/user-requests';
import type { Address, UserRecord, BusinessEntity } from '@app/records/users/user-record';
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

type ProfileFields = ReturnType<typeof profileFields>;

/** A picked place travels whole, as the street. */
export function businessChanges(now: BusinessEntity, fields: ProfileFields): Partial<EntityChanges> {
  const { companyName: name, companyDescription: description, email, siteNotes } = fields;
  const picked = pickedPlace(fields);
  const phoneNumber = formatPhoneNumber(fields.phoneNumber);
  const { contactPerson } = now;
  return {
    address: picked ?? now.address,
    contactPerson,
    email: plainEmail(email),
    name,
    phoneNumber,
    siteNotes,
    description,
  };
}

/**
 * The company's address mostly is one of the sites as well, and stays one where it moves. That site still is at the
 * address that the form began with or, where the company has moved since, at the one `before` this save.
 */
export function siteChanges(
  { address: main, otherAddresses = [] }: UserRecord,
  fields: ProfileFields,
  before: Address | undefined,
) {
  const phoneNumber = formatPhoneNumber(fields.phoneNumber);
  const picked = pickedPlace(fields);
  const streets = [main, ...otherAddresses].map((site) => site?.street);
  const former = [fields.address.stored, before].find((address) => streets.includes(address?.street))?.street;
  if (picked && main?.street === former) return { phoneNumber, address: { ...picked, default: main?.default } };
  const position = otherAddresses.findIndex(({ street }) => street === former);
  if (!picked || position < 0) return { phoneNumber };
  const moved = { ...addressOf(fields.address), default: false };
  return { phoneNumber, otherAddresses: otherAddresses.with(position, moved) };
}

function pickedPlace({ address }: ProfileFields): SentAddress | undefined {
  const sent = addressToSend(address);
  return typeof sent.street === 'string' ? undefined : sent;
}
