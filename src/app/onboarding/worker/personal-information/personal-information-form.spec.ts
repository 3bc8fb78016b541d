import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { personalInfoToSave, personalInformationForm, storedInformation, withPlace } from './personal-information-form';

const house = { street: '12 Sample Street', type: 'home', code: 'm5b2h1', province: 'Ontario', country: 'ca' };
const stored = (address: Partial<Address>, phoneNumber = '+14165550142') => ({
  ...storedInformation({ phoneNumber, address: { ...house, ...address } } as UserRecord),
  termsAgreed: true,
});

it.each([
  ['a Canadian house', stored({}), true],
  ['a US address', stored({ code: '77002', province: 'Texas', country: 'us' }), true],
  ['a US address known by its state alone', stored({ code: '77002', province: 'Texas', country: undefined }), true],
  ['a ZIP code in Canada', stored({ code: '77002' }), false],
  ['a condo without its suite', stored({ type: 'condo' }), false],
  ['a condo with it', stored({ type: 'condo', suiteNumber: '12' }), true],
  ['a number with dashes', stored({}, '+1416-555-0142'), false],
  ['terms that are not ticked', { ...stored({}), termsAgreed: false }, false],
])('takes %s: %#', (_case, typed, isValid) => {
  const information = TestBed.runInInjectionContext(() => personalInformationForm(signal(typed)));
  expect(information().valid()).toBe(isValid);
});

it('sends a stored address with its province, and a picked one as the whole place', () => {
  const address = { street: house.street, type: 'home', code: 'm5b2h1', suiteNumber: '', province: 'Ontario' };
  expect(personalInfoToSave(stored({}), null)).toEqual({ phoneNumber: '+14165550142', address });

  const place = {
    formatted_address: '1 Main Street, Buffalo, NY 14203, USA',
    address_components: [
      { long_name: 'New York', short_name: 'NY', types: ['administrative_area_level_1', 'political'] },
      { long_name: '14203', short_name: '14203', types: ['postal_code'] },
    ],
  };
  const saved = personalInfoToSave(withPlace(stored({}), place), place);
  expect(saved.address).toEqual({ ...address, street: place, code: '14203', province: 'New_York' });
});
