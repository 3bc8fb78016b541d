/*
 * Checks distances as text and the choice of the nearest patient, including places without
 * coordinates.
 */
import { expect, it } from 'vitest';
import type { Address } from '@app/records/users/user-record';
import { calculateDistanceFromShift, evaluateClosestShiftLocation } from './distances';

const place = (latitude: number, longitude: number, street = ''): Address => ({ street, latitude, longitude });

// One degree along the equator is 6373 × π / 180, about 111.23 km. A missing place gives NaN
// inside, which becomes an empty text.
it.each([
  [place(0, 0), place(0, 1), '111.23'],
  [place(43.65, -79.38), place(43.65, -79.38), '0.00'],
  [place(43.65, -79.38), place(45.5, -73.57), '504.08'],
  [place(43.65, -79.38), undefined, ''],
])('measures the way between places: %#', (one, other, kilometres) => {
  expect(calculateDistanceFromShift(one, other)).toBe(kilometres);
});

it('finds the nearest patient, the first of equals, skipping those without a position', () => {
  const closest = (...addresses: Address[]) =>
    evaluateClosestShiftLocation(
      { homecareShift: { isTrue: true, patients: addresses.map((address, id) => ({ id: String(id), address })) } },
      place(0, 0),
    );
  // "near" and "as near" are both 111.23 km away; only a strictly smaller distance replaces the
  // earlier one. `closestPostalCode` carries the street.
  expect(closest(place(0, 2, 'far'), { street: 'nowhere' }, place(0, 1, 'near'), place(1, 0, 'as near'))).toEqual({
    proximity: 111.23,
    closestPostalCode: 'near',
  });
  expect(closest()).toEqual({ proximity: Infinity, closestPostalCode: '' });
});
