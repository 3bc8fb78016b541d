/*
 * Checks the account form's rules by changing one or two fields of a valid entry and comparing the
 * complete, ordered list of faults.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { accountForm } from './account-form';

const good = {
  firstName: ' mary ANN ',
  lastName: 'O’Neil',
  email: 'mary@example.ca',
  password: 'ABCDEFG1#',
  confirmPassword: 'ABCDEFG1#',
  privacyAcceptance: true,
  contactAcceptance: true,
};
const WEAK: unknown = expect.stringContaining('minimum 8');

it.each([
  [{}, []],
  [{ firstName: 'Łukasz', lastName: 'Nguyễn'.normalize('NFD'), email: ' mary.ann@example.ca ' }, []],
  [{ firstName: '' }, ['Please enter first name']],
  [{ lastName: 'Jr.' }, ['Invalid last name']],
  [{ email: 'mary@example.c' }, ['Invalid email address']],
  [{ email: 'mary..ann@example.ca' }, ['Invalid email address']],
  [{ password: 'weak' }, [WEAK, 'Must match']],
  [{ password: 'abcdefg1', confirmPassword: 'abcdefg1' }, [WEAK, 'weakPassword']],
  [{ contactAcceptance: false }, ['required']],
])('finds in %j the faults %j', (typed, faults) => {
  // Signal forms need an injection context to be created.
  const account = TestBed.runInInjectionContext(() => accountForm(() => 'Must match'));
  account().value.set({ ...good, ...typed });
  const found = account().errorSummary();
  // Faults without a message are known by their kind: 'abcdefg1' in both fields gives the long
  // sentence once, then the bare `weakPassword` of the second field.
  expect(found.map(({ kind, message }) => message ?? kind)).toEqual(faults);
});
