/*
 * Checks which address an entry stands for as its text, picked place and stored address change.
 * Most entries start from the stored `home` address and are changed by small steps such as `pick`,
 * `type` and `drop`, which take an entry and return a new one. The results are then read through
 * the functions for faults, for the chosen address and for what is sent.
 */
import { expect, it } from 'vitest';
import type { MapPlace } from '@app/core/places/maps/map-place';
import {
  type AddressEntry,
  addressEntry,
  addressFault,
  addressOf,
  addressToSend,
  postalCodeFault,
  withPlace,
  withText,
} from './address-entry';

/**
 * The short name defaults to the long one; the state and the country need their own, 'TX' and
 * 'US'.
 */
const part = (type: string, long_name: string, short_name = long_name) => ({
  types: [type, 'political'],
  long_name,
  short_name,
});
const houston: MapPlace = {
  formatted_address: '900 Bayou Bend, Houston, TX 77002, USA',
  address_components: [
    part('locality', 'Houston'),
    part('administrative_area_level_1', 'Texas', 'TX'),
    part('country', 'United States', 'US'),
    part('postal_code', '77002'),
  ],
  geometry: { location: { lat: 29.76, lng: -95.37 } },
};
/**
 * A point alone, without `formatted_address`: a pin whose lookup hasn't finished.
 */
const pointed: MapPlace = { geometry: houston.geometry };
const home = { street: '12 Sample Street, Toronto', city: 'Toronto', code: 'M5B 2H1', province: 'Ontario' };

const NOT_CHOSEN = 'Please select address from the available suggestions.';
const pick = (entry: AddressEntry) => withPlace(entry, houston);
const type = (text: string) => (entry: AddressEntry) => withText(entry, text);
/**
 * Makes the same change as a pin dropped on the map: the text goes, the postal code stays.
 */
const drop = (entry: AddressEntry): AddressEntry => ({ ...entry, text: '', place: pointed });

// A wrong text brings a fault but doesn't drop the picked place, so typing its address back makes
// it count again. A place without an address is dropped by the first typing, which leaves the
// stored address.
it.each<[string, ((entry: AddressEntry) => AddressEntry)[], string | null, street: string, code: string]>([
  ['the stored address', [], null, home.street, 'M5B 2H1'],
  ['a typed text', [type('900 Bayou')], NOT_CHOSEN, home.street, 'M5B 2H1'],
  ['a cleared field', [type(' ')], '(Required)', home.street, 'M5B 2H1'],
  ['a picked place', [type('900'), pick], null, houston.formatted_address!, '77002'],
  ['a picked place, cleared', [pick, type('')], '(Required)', houston.formatted_address!, '77002'],
  ['a picked place, edited', [pick, type('901 Bayou Bend')], NOT_CHOSEN, houston.formatted_address!, '77002'],
  ['and typed back', [pick, type('9'), type(houston.formatted_address!)], null, houston.formatted_address!, '77002'],
  ['the stored text typed after a pick', [pick, type(`${home.street} `)], null, home.street, 'M5B 2H1'],
  ['a pin whose address is not known yet', [drop], 'Looking up the address…', '', 'M5B 2H1'],
  ['typing in its place', [drop, type('1 Ke')], NOT_CHOSEN, home.street, 'M5B 2H1'],
])('of %s', (_case, steps, fault, street, code) => {
  // Each step gets the entry that the step before it returned, starting from the stored address.
  const entry = steps.reduce((before, step) => step(before), addressEntry(home));
  expect([addressFault(entry), addressOf(entry).street, entry.code]).toEqual([fault, street, code]);
});

// The province and postal code of `home` must not survive the pick. `coordinates` puts longitude
// first, unlike the fields above it.
it('sends a place whole, with nothing of the address before it', () => {
  expect(addressToSend(pick(addressEntry(home)))).toEqual({
    street: houston,
    city: 'Houston',
    province: 'Texas',
    country: 'us',
    code: '77002',
    latitude: 29.76,
    longitude: -95.37,
    location: { type: 'Point', coordinates: [-95.37, 29.76] },
  });
  // Without a place, the corrected code replaces the stored one while the rest stays.
  expect(addressToSend({ ...addressEntry(home), code: 'M5B 2H2' })).toEqual({ ...home, code: 'M5B 2H2' });
});

// The place is still in the entry, but the text is now the new stored street and not the place's
// address, so the stored address counts.
it('follows a reload that brings another address after a place has been saved', () => {
  const moved = { ...pick(addressEntry(home)), text: '5 New Street', stored: { street: '5 New Street' } };
  expect([addressFault(moved), addressOf(moved)]).toEqual([null, { street: '5 New Street' }]);
});

// A given country decides; without one the province does. So 77002 passes for New_York and fails
// for Ontario, where a Canadian code is expected.
it.each([
  [{ code: '77002', country: 'US' }, null],
  [{ code: '77002', province: 'New_York' }, null],
  [{ code: '77002', province: 'Ontario' }, 'Postal code is incorrect'],
  [{ code: 'm5b2h1' }, null],
  [{ code: '' }, '(Required)'],
])('checks a postal code by the country of its address: %j', (address, fault) => {
  expect(postalCodeFault(addressEntry({ street: 'A', ...address }))).toBe(fault);
});
