/*
 * Checks the rules used when posting shifts: the lists of quarter hours, the request list
 * addresses, required training, saved unit numbers and the messages for bad times. Times are read
 * as Toronto wall-clock text, so the lists can be tested on days when the clocks change.
 */
import { describe, expect, it } from 'vitest';
import { parseTime } from '@app/core/time/time';
import { onSavedUnitNumber, requestListUrl, withRequiredTraining } from './posting-rules';
import { quarterHours } from './quarter-hours';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { timeError } from './time-errors';
import { TORONTO } from '@testing/zones';

const ZONE = TORONTO;
/**
 * Text that can't be parsed becomes NaN, which equals no real time in a comparison.
 */
const at = (text: string): number => parseTime(text, 'YYYY-MM-DD HH:mm', ZONE) ?? NaN;

describe('time lists', () => {
  // From six there are 18 hours of 4 quarters, 72 entries, then the divider and 45 entries up to
  // 11:00 AM: 118. From midnight it is 96 + 1 + 45 = 142, and from 14 on one day 10 × 4 = 40.
  it.each([
    ['from six', 6, false, 118, '06:00 AM', '11:00 AM'],
    ['a whole day', 0, false, 142, '12:00 AM', '11:00 AM'],
    ['one day only', 14, true, 40, '02:00 PM', '11:45 PM'],
  ])('%s', (_case, first, sameDayOnly, length, start, end) => {
    const list = quarterHours(at('2026-06-10 14:20'), first, sameDayOnly, ZONE);
    expect([list.length, list[0].formatted, list.at(-1)?.formatted]).toEqual([length, start, end]);
    const divider = list.findIndex(({ value }) => value === undefined);
    // Without a divider findIndex gives -1, so this looks at the first entry of the list instead.
    expect(list[divider + 1].formatted).toBe(sameDayOnly ? start : '12:00 AM');
  });

  it.each(['2026-03-08', '2026-11-01'])('follow the clock on %s, when it changes', (day) => {
    const list = quarterHours(at(`${day} 12:00`), 0, false, ZONE);
    // Index 36 is 9 × 4 quarters after midnight, and 60 is 15 × 4. Both must hold even though the
    // day has 23 or 25 hours.
    expect(list[36]).toEqual({ value: at(`${day} 09:00`), formatted: '09:00 AM' });
    expect(list[60]).toEqual({ value: at(`${day} 15:00`), formatted: '03:00 PM' });
  });
});

it('writes the addresses of the request lists', () => {
  const filters = { showRegularShifts: true, showRecurringShifts: true };
  const list = '/api/v2/jobs/client-shifts?preset=clientShift';
  expect(requestListUrl('ongoing', {}, 7200)).toBe(`${list}&ongoing=true`);
  // 7200 seconds less two hours gives the bound 0.
  expect(requestListUrl('filled', filters, 7200)).toBe(`${list}&isFilled=true&shiftEndTime=gte:0`);
  expect(requestListUrl('open', { ...filters, showRecurringShifts: false }, 7200)).toBe(
    `${list}&isFilled=false&recurring=true&shiftEndTime=gte:0`,
  );
});

it('adds the training sub-skills for nurses only', () => {
  // The chosen skill stays in front, and "er", being in both lists, comes out once.
  expect(withRequiredTraining(['icu', 'er'], 'registered nurse', ['er'])).toEqual(['er', 'icu']);
  expect(withRequiredTraining(['icu'], 'bartender', ['er'])).toEqual([]);
});

it('puts saved unit numbers into a group or a single shift', () => {
  const jobs = [{ _id: 'a' }, { _id: 'b', unitNumber: '2' }];
  const item = (isTrue: boolean) => ({ recurringShift: { isTrue }, unitNumber: '1', jobs }) as ShiftRequestItem;
  const payload = [{ jobId: 'a', unitNumber: '7' }];
  const saved = { jobs: [{ _id: 'a', unitNumber: '7' }, jobs[1]] };
  // A group keeps its own number and changes only job "a"; a single shift takes the new number
  // itself as well.
  expect(onSavedUnitNumber({ payload }, item(true))).toMatchObject({ ...saved, unitNumber: '1' });
  expect(onSavedUnitNumber({ payload }, item(false))).toMatchObject({ ...saved, unitNumber: '7' });
});

// Offsets are minutes from now. A start at exactly now is already refused, while a start equal to
// the end passes.
it.each([
  [0, 60, 'Start time cannot be before the current time ', null],
  [60, 60, null, null],
  [120, 60, 'Start time cannot be after end time', 'End time cannot be before start time'],
  [-60, -30, 'Start time cannot be before the current time ', 'End time cannot be before the current time'],
])('checks a start in %i and an end in %i minutes', (start, end, ...messages) => {
  const now = at('2026-06-10 14:20');
  const errors = (['startTime', 'endTime'] as const).map((which) =>
    timeError(which, now + start * 60, now + end * 60, now),
  );
  expect(errors).toEqual(messages);
});
