/*
 * Checks the time rules right at their limits, where a second more or less turns the answer. The
 * present is handed in as a fixed number, so the results don't depend on when the tests run.
 */
import { expect, it } from 'vitest';
import { formatTime, HOUR, MINUTE, DAY } from './time';
import {
  checkDisputeButtonCondition,
  isAvailableToday,
  isShiftOngoing,
  not12monthsPassed,
  not14daysPast,
} from './time-checks';
import { TORONTO } from '@testing/zones';

const now = 1_750_000_000;
/**
 * The average month: 365.2425 days / 12.
 */
const MONTH = 30.436875 * DAY;

it.each([
  ['a shift 15 minutes before its start', isShiftOngoing(now + 15 * MINUTE, now + HOUR, now), true],
  ['a shift a second earlier', isShiftOngoing(now + 15 * MINUTE + 1, now + HOUR, now), false],
  ['a shift at its very end', isShiftOngoing(now - HOUR, now, now), true],
  ['14 days', not14daysPast(now + 14 * DAY, now), true],
  ['14 days and a second', not14daysPast(now + 14 * DAY + 1, now), false],
  ['a span backwards', not14daysPast(now, now + 30 * DAY), true],
  ['11 months', not12monthsPassed(now - 11 * MONTH, now), true],
  ['11.5 months', not12monthsPassed(now - 11.5 * MONTH, now), false],
])('tells whether the time of %s holds', (_, answer, expected) => {
  expect(answer).toBe(expected);
});

// The limit itself is excluded: after exactly 48 hours with a card, or 120 without one, the answer
// is already no.
it.each([
  [true, 48 * HOUR - 1, true],
  [true, 48 * HOUR, false],
  [false, 119 * HOUR, true],
  [false, 120 * HOUR, false],
])('with a card on file: %s, %i seconds after the end: dispute %s', (hasCreditCard, since, allowed) => {
  expect(checkDisputeButtonCondition({ shiftEndTime: now - since }, { customer: { hasCreditCard } }, now)).toBe(
    allowed,
  );
  // An end of 0 counts as missing, which gives undefined and not a refusal.
  expect(checkDisputeButtonCondition({ shiftEndTime: 0 }, {}, now)).toBeUndefined();
});

it('finds today among dates, weekday texts and weekday lists', () => {
  const day = formatTime(now, 'dddd', TORONTO);
  const other = formatTime(now + DAY, 'dddd', TORONTO);
  // `day` may be a text or a list, and anything else means not available.
  const weekly = (value: unknown) =>
    isAvailableToday({ type: 'staffer', schedule: { availability: [{ day: value }] } }, now);
  expect([weekly(day), weekly([other, day]), weekly(other), weekly(undefined)]).toEqual([true, true, false, false]);
  // Dates are compared as texts, so this pattern must be the one that `isAvailableToday` writes.
  // These users have no address, so `ownZone` must give them the same date as Toronto.
  const dated = (time: number) => [{ date: formatTime(time, 'MMMM Do YYYY', TORONTO) }];
  expect(isAvailableToday({ type: 'staffer', availability_schedule: dated(now) }, now)).toBe(true);
  expect(isAvailableToday({ type: 'staffer', availability_schedule: dated(now + DAY) }, now)).toBe(false);
  expect(isAvailableToday({ type: 'employer', availability_schedule: dated(now) }, now)).toBeUndefined();
});
