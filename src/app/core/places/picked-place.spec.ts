/*
 * Checks how a picked place becomes an address: spaces in the city and province turn into
 * underscores, while the street and the postal code keep theirs.
 */
import { expect, it } from 'vitest';
import { getFormatedAddress } from './picked-place';

it('reads a picked place', () => {
  // Long and short name are the same here, so this test doesn't tell which of them is read.
  const part = (name: string, ...types: string[]) => ({ long_name: name, short_name: name, types });
  const place = {
    formatted_address: '1 Main St, New Westminster',
    address_components: [
      part('New Westminster', 'locality', 'political'),
      part('British Columbia', 'administrative_area_level_1'),
      part('V3L 1A1', 'postal_code'),
    ],
    geometry: { location: { lat: 49.2, lng: -122.9 } },
  };
  expect(getFormatedAddress(place)).toEqual({
    street: '1 Main St, New Westminster',
    city: 'New_Westminster',
    province: 'British_Columbia',
    code: 'V3L 1A1',
    latitude: 49.2,
    longitude: -122.9,
    default: false,
  });
});
