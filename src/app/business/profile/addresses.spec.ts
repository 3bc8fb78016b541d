/*
 * Checks how a company's sites change when a default is chosen, a site is deleted or the company
 * moves. The first two tables write an address book as a short string, which one helper turns into
 * records for both input and expected result. The last test runs one set of form fields through
 * the user's and the business's changes together, as a save does.
 */
import { expect, it } from 'vitest';
import type { MapPlace } from '@app/core/places/maps/map-place';
import type { Address, UserRecord, BusinessEntity } from '@app/records/users/user-record';
import { withPlace } from '@app/ui/places/address-entry';
import { type AddressBook, withDefault, withoutAddress } from './address-book';
import { businessChanges, profileFields, siteChanges } from './profile-changes';

/** The main address first; a star marks the default. */
function book(streets: string): AddressBook {
  // Only the first letter becomes the street: 'A B*' gives main A without the default and one
  // other site B with it.
  const [address, ...otherAddresses] = streets
    .split(' ')
    .map((text) => ({ street: text[0], default: text[1] === '*' }));
  return { address, otherAddresses };
}

// The chosen site and the main one trade places, so A lands third, where C was. With no site
// named, the main address takes the star and B loses it.
it.each([
  ['A* B C D', 'C', 'C* B A D'],
  ['A B* C', undefined, 'A* B C'],
  ['A* B', 'deleted meanwhile', 'A* B'],
])('of %s, making %s the default gives %s', (before, street, after) => {
  const stored = book(before);
  expect(withDefault(stored, street ? { street } : undefined)).toEqual(book(after));
  // The sites page applies one change to two lists in turn, so the input must stay as it was.
  expect(stored).toEqual(book(before));
});

// Of two sites with the same street, the first goes and the later one stays.
it.each([
  ['A* B C B', 'B', 'A* C B'],
  ['A* C', 'B', 'A* C'],
])('of %s, deleting %s leaves %s', (before, street, after) => {
  expect(withoutAddress(book(before), { street })).toEqual(book(after));
});

it('puts a picked place where the business was among the sites, and changes no other', () => {
  const [kettle, terrace] = [{ street: 'Kettle', city: 'Toronto' }, { street: 'Terrace' }];
  const place: MapPlace = { formatted_address: 'King', geometry: { location: { lat: 43, lng: -79 } } };
  const saved = (address: Address, otherAddresses: Address[], picked: MapPlace | null) => {
    const user = { address, otherAddresses, entityId: { address: kettle } } as UserRecord;
    const fields = profileFields(user);
    const typed = picked ? { ...fields, address: withPlace(fields.address, picked) } : fields;
    return {
      user: siteChanges(user, typed, kettle),
      business: businessChanges(user.entityId as BusinessEntity, typed),
    };
  };

  const untouched = saved(terrace, [kettle], null);
  expect([untouched.user, untouched.business.address]).toEqual([{ phoneNumber: '' }, kettle]);
  const asDefault = saved({ ...kettle, default: true }, [terrace], place);
  expect(asDefault.business.address).toMatchObject({ street: place, latitude: 43 });
  expect(asDefault.business.address).not.toHaveProperty('city');
  expect(asDefault.user.address).toMatchObject({ street: place, latitude: 43, default: true });
  expect(asDefault.user).not.toHaveProperty('otherAddresses');
  // No site is at Kettle here, so the user's record gets no address at all.
  expect(saved(terrace, [], place).user).toEqual({ phoneNumber: '' });
  const asOther = saved({ ...terrace, default: true }, [{ street: 'Quay' }, kettle], place).user;
  // In the list the moved site keeps its position and gets the text 'King' as street, while a main
  // address carries the whole place.
  expect(asOther.otherAddresses?.map(({ street }) => street)).toEqual(['Quay', 'King']);
  expect(asOther).not.toHaveProperty('address');
});
