/*
 * Checks how a recurrence moves to another date and how a saved rule resumes, with times read on
 * Vancouver's clocks. The last test opens one two-weekly rule at four moments and compares the
 * start date and next three dates.
 */
import { expect, it } from 'vitest';
import { formatIso, timeAt } from '@app/core/time/time';
import { firstDates, newRecurrence, recurrenceOf, startingOn } from './recurrence';
import { VANCOUVER } from '@testing/zones';

const zone = VANCOUVER;
const at = (hour: number, minute = 0) => timeAt({ year: 2024, month: 1, day: 6, hour, minute }, zone);

// Hour 30 is 6 AM the next day, which makes the shift overnight. The clocks go forward during the
// new night, so the offset changes while the readings stay.
it('keeps a night shift overnight on another date, across a clock change', () => {
  const moved = startingOn({ ...newRecurrence(at(9), zone), startTime: at(22), endTime: at(30) }, '03/09/2024', zone);
  expect(formatIso(moved.startTime, zone)).toBe('2024-03-09T22:00:00-08:00');
  expect(formatIso(moved.endTime, zone)).toBe('2024-03-10T06:00:00-07:00');
});

// The lists go in quarter hours, so 7:10 has no match.
it('leaves a time empty that the lists do not offer', () => {
  expect(startingOn({ ...newRecurrence(at(9), zone), startTime: at(7, 10) }, '01/07/2024', zone).startTime).toBe(0);
});

/**
 * January 6 is a Saturday, the last day of its week, so the week from January 7 is skipped and the
 * 15th comes next.
 */
const everyOtherWeek = {
  _id: 't',
  intervalType: 'Weekly' as const,
  interval: 2,
  days: ['Monday', 'Saturday'],
  startDate: at(17),
  startTime: at(17),
  endTime: at(23),
};

it.each([
  ['before its first shift', 1, 9, '01/06/2024', ['Sat, Jan 6', 'Mon, Jan 15', 'Sat, Jan 20']],
  ['in a week without shifts', 9, 9, '01/14/2024', ['Mon, Jan 15', 'Sat, Jan 20', 'Mon, Jan 29']],
  ['in a week with shifts, after their hour', 15, 18, '01/16/2024', ['Sat, Jan 20', 'Mon, Jan 29', 'Sat, Feb 3']],
  ['after the last shift of a week', 20, 18, '01/28/2024', ['Mon, Jan 29', 'Sat, Feb 3', 'Mon, Feb 12']],
])('goes on in the same weeks when it is opened %s', (_when, day, hour, startDate, dates) => {
  const now = timeAt({ year: 2024, month: 1, day, hour }, zone);
  const recurrence = recurrenceOf(everyOtherWeek, now, zone);
  expect([recurrence.startDate, firstDates(recurrence)]).toEqual([startDate, dates]);
});
