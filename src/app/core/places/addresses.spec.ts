/*
 * Runs the address functions on tables of Canadian and US examples: moving the postal code to the
 * end, reading a place's components, checking codes and building the display line. The cases
 * centre on digits and names that could be mistaken for a code or a city.
 */
import { expect, it } from 'vitest';
import { addressLine } from './address-line';
import { extractAddressFieldsFromGeoAPIResult, isPostalCodeValid, updateUserStreet } from './addresses';

// House numbers such as 12345 look like ZIP codes. In the third row the last match, 77001-1234, is
// taken as the code; in the "Unit 4" row only the given 77001 counts, so 12345 stays. The row with
// M5B 2H1 replaces an outdated ending.
it.each([
  [{ street: '1 King St W, Toronto, ON M5H 1A1, Canada' }, '1 King St W, Toronto, ON , Canada , M5H 1A1'],
  [{ street: '1 King St W, Toronto, ON , Canada', code: 'M5H1A1' }, '1 King St W, Toronto, ON , Canada , M5H1A1'],
  [{ street: '12345 Main St, Houston, TX 77001-1234, USA' }, '12345 Main St, Houston, TX , USA , 77001-1234'],
  [{ street: '12345 Main St, Houston, TX , USA', code: '77001' }, '12345 Main St, Houston, TX , USA , 77001'],
  [{ street: '12 Sample Street, Toronto, M5V 2T6', code: 'M5V 2T6' }, '12 Sample Street, Toronto , M5V 2T6'],
  [{ street: '1 King St W, ON , Canada , M5H 1A1', code: 'M5B 2H1' }, '1 King St W, ON , Canada , M5B 2H1'],
  [{ street: 'Unit 4, 12345 Main St, TX , USA', code: '77001' }, 'Unit 4, 12345 Main St, TX , USA , 77001'],
  [{ street: '12345 Main St, ' }, '12345 Main St'],
])('puts the postal code at the end and keeps the house number: %#', (address, line) => {
  expect(updateUserStreet(address)).toBe(line);
  // The result goes in again as the street, because a line that is already finished must not gain
  // a second code.
  expect(updateUserStreet({ ...address, street: line })).toBe(line);
});

it('takes the address fields out of a place', () => {
  const component = (types: string[], long_name: string, short_name = long_name) => ({ types, long_name, short_name });
  expect(
    extractAddressFieldsFromGeoAPIResult('5 Rue Une, Montréal, QC H2X 1Y4, Canada', [
      component(['administrative_area_level_1', 'political'], 'Québec', 'QC'),
      component(['country', 'political'], 'Canada', 'CA'),
      component(['postal_code_prefix', 'postal_code'], 'H2X 1Y4'),
    ]),
  ).toEqual({ street: '5 Rue Une, Montréal, QC , Canada', province: 'Quebec', country: 'ca', code: 'H2X 1Y4' });
  // Here there are no accents to strip, only the blank that must become an underscore, as the
  // region tables have it.
  const [{ province }] = [
    extractAddressFieldsFromGeoAPIResult('', [component(['administrative_area_level_1'], 'British Columbia')]),
  ];
  expect(province).toBe('British_Columbia');
});

// Any country but "us" is checked by the Canadian pattern, also a missing one. The whole trimmed
// code must match, so six digits fail although five of them would pass.
it.each([
  ['m5h1a1', 'ca', true],
  [' M5H 1A1 ', undefined, true],
  ['77001', 'ca', false],
  ['77001-1234', 'us', true],
  ['770011', 'us', false],
  ['', 'us', null],
])('checks the code "%s" for %s', (code, country, valid) => {
  expect(isPostalCodeValid(code, country)).toBe(valid);
});

// Only the text behind the street's first comma is searched for code and city. "1 Toronto Street"
// therefore still gets its city, while "Montréal" behind a comma counts as Montreal.
it.each([
  [{ street: '1 King St W, Toronto, ON M5H 1A1, Canada', code: 'M5H 1A1', city: 'Toronto' }, 'as it is'],
  [{ street: '1 Toronto Street', code: 'M5H 1A1', city: 'Toronto' }, '1 Toronto Street, M5H 1A1, Toronto'],
  [{ street: '8 Rue Sainte-Anne, Montréal', city: 'Montreal' }, 'as it is'],
  [{ street: '', city: 'New_York' }, 'New York'],
  [undefined, ''],
])('the line for %o is "%s"', (address, line) => {
  expect(addressLine(address)).toBe(line === 'as it is' ? address?.street : line);
});
