import type { MapPlace } from '@app/core/places/maps/map-place';
import { getFormatedAddress } from '@app/core/places/picked-place';
import type { AddressChange, UserChanges } from '@app/records/requests/user-requests';
import type { UserRecord } from '@app/records/users/user-record';
import type { EntityChanges } from '@app/shifts/calls/company-dashboard-service';

export function profileFields(user: UserRecord | null) {
  const business = user?.entityId;
  return {
    companyName: business?.name ?? '',
    email: business?.email ?? '',
    phoneNumber: business?.phoneNumber ?? '+1',
    companyDescription: business?.description ?? '',
    siteNotes: business?.siteNotes ?? '',
  };
}

/** What a save sends for the business and for its user. A picked place travels whole, as the street. */
export function profileChanges(
  user: UserRecord,
  fields: ReturnType<typeof profileFields>,
  place: MapPlace | null,
): { business: Partial<EntityChanges>; user: UserChanges } {
  const { companyName: name, companyDescription: description, email, phoneNumber, siteNotes } = fields;
  const { address: stored, contactPerson } = user.entityId ?? {};
  const { street = '', city = '', code = '', province = '', longitude, latitude } = stored ?? {};
  const address = { street: place ?? street, city, code, longitude, latitude, province };
  return {
    business: { address, contactPerson, email, name, phoneNumber, siteNotes, description },
    user: { ...sitesAfter(user, street, place && { ...address, street: place }), phoneNumber },
  };
}

/** The business's address is the user's default site, or one of the others where another has been made the default. */
function sitesAfter(
  user: UserRecord,
  former: string,
  moved: (AddressChange & { street: MapPlace }) | null,
): UserChanges {
  if (!moved) return { address: user.address };
  const { address, otherAddresses = [] } = user;
  const position = address?.street === former ? -1 : otherAddresses.findIndex(({ street }) => street === former);
  return position < 0
    ? { address: { ...moved, default: address?.default } }
    : { otherAddresses: otherAddresses.with(position, getFormatedAddress(moved.street)) };
}
