import { expect, it } from 'vitest';
import type { MapPlace } from '@app/core/places/maps/map-place';
import type { UserRecord } from '@app/records/users/user-record';
import { type AddressBook, withDefault, withoutAddress } from './address-book';
import { profileChanges, profileFields } from './profile-changes';

/** The main address first; a star marks the default. */
function book(streets: string): AddressBook {
  const [address, ...otherAddresses] = streets
    .split(' ')
    .map((text) => ({ street: text[0], default: text[1] === '*' }));
  return { address, otherAddresses };
}

it.each([
  ['A* B C D', 'C', 'C* B A D'],
  ['A B* C', undefined, 'A* B C'],
  ['A* B', 'deleted meanwhile', 'A* B'],
])('of %s, making %s the default gives %s', (before, street, after) => {
  const stored = book(before);
  expect(withDefault(stored, street ? { street } : undefined)).toEqual(book(after));
  expect(stored).toEqual(book(before));
});

it.each([
  ['A* B C B', 'B', 'A* C B'],
  ['A* C', 'B', 'A* C'],
])('of %s, deleting %s leaves %s', (before, street, after) => {
  expect(withoutAddress(book(before), { street })).toEqual(book(after));
});

it('replaces the default site in a profile save only by a picked place', () => {
  const site = { street: 'Terrace', default: true };
  const user = { address: site, entityId: { address: { street: 'Kettle', city: 'Toronto' } } } as UserRecord;
  const place = { formatted_address: 'King' } as MapPlace;

  const untouched = profileChanges(user, profileFields(user), null);
  expect(untouched).toMatchObject({ user: { address: site }, business: { address: { street: 'Kettle' } } });
  const picked = profileChanges(user, profileFields(user), place);
  expect(picked.user.address).toMatchObject({ street: place, city: 'Toronto', default: true });
  expect(picked.business.address).toMatchObject({ street: place, city: 'Toronto' });
});
