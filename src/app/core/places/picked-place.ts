/*
 * Turns a picked map place into address fields. It starts from a blank address and overwrites what
 * the place supplies, so a missing part stays empty, and missing coordinates stay 0.
 */
import type { Address } from '@app/records/users/user-record';
import type { MapPlace } from './maps/map-place';

const withUnderscores = (name: string): string => name.replaceAll(' ', '_');

/** The place that somebody picked as an address; a blank one without a place. */
export function getFormatedAddress(
  place?: MapPlace | 'ZERO_RESULTS' | null,
): Required<Pick<Address, 'city' | 'province' | 'street' | 'code' | 'latitude' | 'longitude' | 'default'>> {
  const address = { city: '', province: '', street: '', code: '', latitude: 0, longitude: 0, default: false };
  if (!place || place === 'ZERO_RESULTS') return address;
  for (const { types, long_name: name } of place.address_components ?? []) {
    // Both types are required: a locality that isn't also political leaves the city blank.
    if (types.includes('locality') && types.includes('political')) address.city = withUnderscores(name);
    if (types.includes('administrative_area_level_1')) address.province = withUnderscores(name);
    // With both a full code and a prefix in the list, the later one wins.
    if (types.includes('postal_code') || types.includes('postal_code_prefix')) address.code = name;
  }
  address.street = place.formatted_address ?? '';
  const location = place.geometry?.location;
  return location ? { ...address, latitude: location.lat, longitude: location.lng } : address;
}
