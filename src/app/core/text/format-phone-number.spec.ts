/*
 * Runs each typed number through both functions and compares the plain and the stored form.
 */
import { expect, it } from 'vitest';
import { formatPhoneNumber, plainPhoneNumber } from './format-phone-number';

// In 1234567890 only nine digits follow the 1, so it isn't taken for a country code.
it.each([
  ['416 555 0142', '4165550142', '+14165550142'],
  ['416-555-0300', '4165550300', '+14165550300'],
  ['+1 (416) 555-0142', '4165550142', '+14165550142'],
  ['1.416.555.0142', '4165550142', '+14165550142'],
  ['+44 20 7946 0018', '+442079460018', '+442079460018'],
  ['1234567890', '1234567890', '+11234567890'],
  ['', '', ''],
])('reads %s', (typed, plain, stored) => {
  expect([plainPhoneNumber(typed), formatPhoneNumber(typed)]).toEqual([plain, stored]);
});
