import { expect, it } from 'vitest';
import type { ShiftAssignment } from '@app/records/shifts/shift';
import { HOUR } from '@app/core/time/time';
import { lateFee } from './late-fee';

const NOW = 1_800_000_000;
const shift = (hours: number, isConfirmedShift: boolean) => ({
  shiftStartTime: NOW + hours * HOUR,
  staffersAndShifts: [{ isConfirmedShift } as ShiftAssignment],
});

it.each([
  ['confirmed and about to start', [shift(2.9, true)], true],
  ['one of a group', [shift(-20, true), shift(1, true), shift(25, true)], true],
  ['not confirmed yet', [shift(1, false)], false],
  ['in three hours or later', [shift(3, true), shift(144, true)], false],
  ['begun: it can no longer be deleted', [shift(-1, true), shift(23, true)], false],
  ['none', [], false],
])('a change to a shift costs or not: %s', (_, shifts, costs) => {
  const warning =
    'As you are editing a shift that will start in the next 3 hours you will be charged a penalty equivalent to ' +
    '3 hours of work.';
  expect(lateFee('editing', shifts, NOW)).toBe(costs ? warning : '');
});
