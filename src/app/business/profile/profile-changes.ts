import type { MapPlace } from '@app/core/places/maps/map-place';
import type { UserChanges } from '@app/records/requests/user-requests';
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

/**
 * What a save sends for the business and for its user. A picked place travels whole, as the street. The user's own
 * address is the default site, which need not be the business's address: only a picked place replaces it.
 */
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
    user: { address: place ? { ...address, default: user.address?.default } : user.address, phoneNumber },
  };
}
