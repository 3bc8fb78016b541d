/*
 * Pins the referral rules: the fault a typed entry gets, when an entry counts as invited, and how
 * an address book becomes a list to invite from. Entries are built through referralEntry, so empty
 * fields drop out here as they do in use.
 */
import { expect, it } from 'vitest';
import { invalidIn, invitableContacts, isInvited, missingIn, referralContact, referralEntry } from './referral-rules';

it.each([
  ['', 'a@b.ca', '', 'Please enter name'],
  [' ', '', '', 'Please enter an email or phone number'],
  ['Al', 'a..b@c.ca', '12', 'Invalid Email'],
  ['Al', 'a@b.c', '', 'Invalid Email'],
  ['Al', '"a b"@[10.0.0.1]', '', null],
  ['Al', '', '+1 416-555.0100', null],
  ['Al', '', 'cell 4165550100', null],
  ['Al', '', '416 555 0100', 'Invalid Number'],
  ['Al', '', 'phone 4165550100', 'Invalid Number'],
])('%j, %j, %j: %s', (name, email, phone, fault) => {
  const entry = referralEntry(name, email, phone);
  // Missing fields are asked about first, and only null passes on to the format check. A nameless
  // entry therefore ends at the name, whatever its address looks like.
  expect(missingIn(entry) ?? invalidIn(entry)).toBe(fault);
});

it.each([
  ['al@b.ca', '4165550100', true],
  ['Al@b.ca', '', false],
  ['', '4165550100', false],
])('%j, %j has been invited: %s', (email, phone, isKnown) => {
  // Without a phone number, so the last row shows that a typed number doesn't match an absent one.
  // The second row shows that capitals count in an address.
  const sent = [{ _id: '1', displayName: 'Al', email: 'al@b.ca', status: 'Invite sent' }];
  expect(isInvited(referralEntry('Al', email, phone), sent)).toBe(isKnown);
});

it('lists each named contact once, capitals first, with its first number and address', () => {
  const contacts = [
    { name: 'ada', phoneNumbers: [], emails: ['', 'second@b.ca'] },
    { name: 'Zoe', phoneNumbers: ['(416) 1', '2'], emails: ['z@b.ca'] },
    { phoneNumbers: ['3'], emails: [] },
    { name: 'Zoe', phoneNumbers: ['4'], emails: [] },
  ];
  // The code is random, so only its shape can be checked.
  const common = { source: 'mobile', reference: 'w1', code: expect.stringMatching(/^[a-z\d]{1,9}$/u) as unknown };
  expect(invitableContacts(contacts, 'w1')).toStrictEqual([
    { displayName: 'Zoe', phoneNumber: '(416) 1', email: 'z@b.ca', ...common },
    { displayName: 'ada', ...common },
  ]);
  // A device with no flag set means the web, whereas the contacts above came without a device and
  // count as mobile.
  expect(referralContact({ displayName: 'Al' }, 'w1', { isIOS: false, isAndroid: false, isIPad: false }).source).toBe(
    'web',
  );
});
