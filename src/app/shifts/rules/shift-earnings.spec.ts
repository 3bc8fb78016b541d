/*
 * Runs the pay calculation over a table of shifts and compares each result exactly, which also
 * pins where fractions are cut. A row gives just the fields that matter to its case; `shift` fills
 * in eight hours at a rate of 20, and `night` gives real Toronto times, so that a change of the
 * clocks shows in the pay.
 */
import { expect, it } from 'vitest';
import { timeAt } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';
import { getcalculatedPotentialEarning, type PaidShift } from './shift-earnings';
import { TORONTO } from '@testing/zones';

const HOUR = 3600;
/**
 * The spread comes last, so the times from `night` win over the start of 0 and the end worked out
 * from `hours`.
 */
const shift = (fields: Partial<PaidShift> & { hours?: number; unpaid?: string }): PaidShift => ({
  shiftStartTime: 0,
  shiftEndTime: (fields.hours ?? 8) * HOUR,
  break: fields.unpaid === undefined ? undefined : { unpaid: fields.unpaid },
  rate: 20,
  ...fields,
});
/** From 10 PM to 6 AM in Toronto. */
const night = (month: number, day: number) => ({
  shiftStartTime: timeAt({ year: 2025, month, day, hour: 22 }, TORONTO),
  shiftEndTime: timeAt({ year: 2025, month, day: day + 1, hour: 6 }, TORONTO),
});

// In the second row, 8.5 hours less 0.5 and plus 1 of transit make 9 at 17.50, or 157.50; the fee
// of 4.725 is cut to 4.72, which leaves 152.78. In the row on cut cents, 0.33 hours at 18.99 make
// 6.2667, so 6.26.
it.each<[string, Parameters<typeof shift>[0], number]>([
  [
    'a break, transit hours and a fee',
    { hours: 8.5, unpaid: '30 minutes', stafferRate: 17.5, travelTime: 1, serviceFeePercentageRate: 0.1 },
    141.75,
  ],
  [
    'what the invoice will say',
    { hours: 8.5, unpaid: '30 minutes', stafferRate: 17.5, travelTime: 1, serviceFeePercentageRate: 0.03 },
    152.78,
  ],
  ['a night of 8 hours', night(6, 14), 160],
  ['7 hours when the clocks go forward', night(3, 8), 140],
  ['9 hours when they go back', night(11, 1), 180],
  ['a shift as long as its break', { hours: 1, unpaid: '1 hour' }, 0],
  ['42 minutes less a break of 15', { hours: 0.7, unpaid: '15 minutes' }, 9],
  ['a two-hour break', { unpaid: '2 hour' }, 120],
  ['no break', { unpaid: 'No break' }, 160],
  ['an unknown break', { unpaid: '20 minutes' }, 160],
  ['a break named like a member of every object', { unpaid: 'constructor' }, 160],
  ['a fee cut to two decimals', { hours: 10, serviceFeePercentageRate: 0.155 }, 170],
  ['cents cut, never rounded', { hours: 1 / 3, stafferRate: 18.999 }, 6.26],
  ['transit hours as text', { travelTime: '2' }, 200],
  ["the worker's rate, not the business's", { stafferRate: 18 }, 144],
  ['a holiday half as much again', { isStatPay: true, serviceFeePercentageRate: 0.1 }, 216],
  ['a group whose second day is a holiday', { isStatPay: true, jobs: [{ isStatPay: false } as Shift] }, 160],
])('pays %s', (_, fields, earning) => {
  expect(getcalculatedPotentialEarning(shift(fields))).toBe(earning);
});
