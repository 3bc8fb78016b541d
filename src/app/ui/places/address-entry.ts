import { type CountryCode, extractAddressFieldsFromGeoAPIResult, isPostalCodeValid } from '@app/core/places/addresses';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { getFormatedAddress } from '@app/core/places/picked-place';
import { findCountryFromState } from '@app/core/places/regions';
import type { Address } from '@app/records/users/user-record';

/**
 * The value of an address field, for the field, its map and its form alike. An address is what stands in its field: a
 * text counts only while it is that of the picked place or of the stored address.
 */
export interface AddressEntry {
  text: string;
  /** Comes with the address, and can be corrected. */
  code: string;
  /** Picked from the suggestions or pointed at on the map; without a text of its own while that is being looked up. */
  place: MapPlace | null;
  stored: Address | null;
}

export type SentAddress = Omit<Address, 'street'> & {
  street: string | (MapPlace & { readonly formatted_address: string });
};

export function addressEntry(stored?: Address | null): AddressEntry {
  return { text: stored?.street ?? '', code: stored?.code ?? '', place: null, stored: stored ?? null };
}

export function withPlace(entry: AddressEntry, place: MapPlace): AddressEntry {
  const { street, code = '' } = readPlace(place);
  return { ...entry, text: street, code, place };
}

/** Who types the stored text again gets the stored address back, code included. */
export function withText(entry: AddressEntry, text: string): AddressEntry {
  const place = entry.place?.formatted_address ? entry.place : null;
  const isStoredAgain = place && !isSame(text, place.formatted_address) && isSame(text, entry.stored?.street);
  return isStoredAgain ? addressEntry(entry.stored) : { ...entry, text, place };
}

/** The address that was chosen last, whatever has been typed since. */
export function addressOf(entry: AddressEntry): Address {
  return (countsPlace(entry) ? readPlace(entry.place) : entry.stored) ?? { street: '' };
}

/** What the server is sent: a place travels whole in the street's stead, and nothing beside it is of another address. */
export function addressToSend(entry: AddressEntry): SentAddress {
  const address = { ...addressOf(entry), code: entry.code };
  return countsPlace(entry) ? { ...address, street: { ...entry.place, formatted_address: address.street } } : address;
}

/** Only the fields that the place has. */
export function readPlace(place: MapPlace): Address {
  const { formatted_address: street = '', address_components: parts = [], geometry } = place;
  const { country, ...fields } = extractAddressFieldsFromGeoAPIResult(street, parts);
  const { city, latitude, longitude } = getFormatedAddress(place);
  return {
    ...fields,
    street,
    ...(country && { country }),
    ...(city && { city }),
    ...(geometry?.location && { latitude, longitude, location: { type: 'Point', coordinates: [longitude, latitude] } }),
  };
}

function countryOf({ country, province }: Address): CountryCode {
  const isAmerican = country ? /^(?:usa?|united states)$/iu.test(country) : findCountryFromState(province) !== 'Canada';
  return isAmerican ? 'us' : 'ca';
}

/** What is wrong with the text, if anything. `missing` is said of an empty one. */
export function addressFault(entry: AddressEntry, missing = '(Required)'): string | null {
  if (!entry.text.trim()) return entry.place && !entry.place.formatted_address ? 'Looking up the address…' : missing;
  const isChosen = isSame(entry.text, addressOf(entry).street);
  return isChosen ? null : 'Please select address from the available suggestions.';
}

export function postalCodeFault(entry: AddressEntry): string | null {
  if (!entry.code) return '(Required)';
  return isPostalCodeValid(entry.code, countryOf(addressOf(entry))) ? null : 'Postal code is incorrect';
}

const isSame = (text: string, address = ''): boolean => text.trim() === address.trim();

/** A reload may have brought another stored address into the field since the place was picked. */
function countsPlace(entry: AddressEntry): entry is AddressEntry & { place: MapPlace } {
  const { text, place, stored } = entry;
  return place !== null && (isSame(text, place.formatted_address) || !isSame(text, stored?.street));
}
