/*
 * Checks the text of lateFee against lists of shifts placed around a fixed present, including both
 * edges of the three-hour window.
 */
import { expect, it } from 'vitest';
import type { ShiftAssignment } from '@app/records/shifts/shift';
import { HOUR } from '@app/core/time/time';
import { lateFee } from './late-fee';

const NOW = 1_800_000_000;
/**
 * Hours count from NOW, negative for a shift that has begun; each flag makes one assignment.
 */
const shift = (hours: number, ...confirmed: boolean[]) => ({
  shiftStartTime: NOW + hours * HOUR,
  staffersAndShifts: confirmed.map((isConfirmedShift) => ({ isConfirmedShift }) as ShiftAssignment),
});

// In the group case the shifts at -20 and 25 hours drop out; the other two have 2 + 1 confirmed
// workers, so 3 × 3 = 9 hours. A start in exactly 3 hours is already free.
it.each([
  ['confirmed and about to start', [shift(2.9, true, false)], '3 hours of work'],
  [
    'several workers, some on one of a group',
    [shift(-20, true), shift(1, true, false, true), shift(2, true), shift(25, true)],
    '9 hours of work, 3 for each of the 3 confirmed workers',
  ],
  ['not confirmed yet', [shift(1, false)], ''],
  ['in three hours or later', [shift(3, true), shift(144, true)], ''],
  ['begun: it can no longer be deleted', [shift(-1, true), shift(23, true)], ''],
  ['none', [], ''],
])('a change to a shift costs what is billed for it: %s', (_, shifts, cost) => {
  const warning =
    'As you are editing a shift that will start in the next 3 hours you will be charged a penalty equivalent to ' +
    `${cost}, plus fee and tax.`;
  // An empty cost makes the expected text empty as well.
  expect(lateFee('editing', shifts, NOW)).toBe(cost && warning);
});
