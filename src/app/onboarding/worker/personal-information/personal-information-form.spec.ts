/*
 * Tests the form's rules and the two conversions around them, from a stored user to the form's
 * values and from those back to what is sent. Most values are made with storedInformation itself,
 * so a validity case also depends on that conversion.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { personalInfoToSave, personalInformationForm, storedInformation } from './personal-information-form';

/**
 * The postal code is in lower case and without a space, and still has to count as valid.
 */
const house = { street: '12 Sample Street', type: 'home', code: 'm5b2h1', province: 'Ontario', country: 'ca' };
/**
 * Ticks the terms, which storedInformation leaves unticked, so that a case fails for the reason in
 * its name. The default number becomes 4165550142 in the form.
 */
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
  ['a number of nine digits', stored({}, '+1416555014'), false],
  ['terms that are not ticked', { ...stored({}), termsAgreed: false }, false],
])('takes %s: %#', (_case, typed, isValid) => {
  // Signal forms need an injection context to be created, hence the wrapper.
  const information = TestBed.runInInjectionContext(() => personalInformationForm(signal(typed)));
  expect(information().valid()).toBe(isValid);
});

// The address counts as a home if it has a type or if the account is approved. With neither, the
// form starts with an empty address.
it.each([
  ['where their phone was', {}, ''],
  ['their home', { type: 'home' }, house.street],
  ['the address of an older account', { profile_approved: 1 }, house.street],
])(
  'begins with the stored address if it is %s: %#',
  (_case, { type, ...approval }: { type?: string; profile_approved?: number }, text) => {
    const user = { ...approval, address: { ...house, type } } as UserRecord;
    expect(storedInformation(user).address.text).toBe(text);
  },
);

it('sends the phone number and the address, with its kind and suite', () => {
  // The ten digits get their +1 back, and the address returns to the stored shape.
  expect(personalInfoToSave(stored({ type: 'condo', suiteNumber: '12' }))).toEqual({
    phoneNumber: '+14165550142',
    address: { ...house, type: 'condo', suiteNumber: '12' },
  });
});
