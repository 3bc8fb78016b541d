/*
 * Checks the pure rules of attendance at their edges: when a clock-in counts, which typed hours
 * are accepted, what the time sheet offers, and how hours are shown. Shifts, entries and trackers
 * are built by small helpers from hours on one day in Vancouver, and the present is passed in as
 * an argument, so no test depends on the real clock.
 */
import { expect, it } from 'vitest';
import { HOUR, MINUTE, timeAt } from '@app/core/time/time';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import { checkChosenTimes, sliderFor } from './choose-time/choose-time-rules';
import { clockInTime } from './clock-in/clock-in-rules';
import { getTrackedTime, hoursToLog, isOpenToManualTime, isUnverified, trackedSpan } from './hours/hours-rules';
import { VANCOUVER } from '@testing/zones';

const timeZone = VANCOUVER;
/**
 * Hours run on past midnight: at(30) is 6:00 on the next day, and at(19.25) is 19:15.
 */
const at = (hours: number) => timeAt({ year: 2027, month: 6, day: 8 }, timeZone) + hours * HOUR;
const tracker = (from: number, to?: number) => ({
  start: at(from),
  end: to && at(to),
  breaks: [],
  state: 'stopped' as const,
});
const entry = (fields: Partial<ShiftAssignment> = {}): ShiftAssignment => ({
  staffer: 'me',
  state: 'complete',
  active: true,
  isConfirmedShift: true,
  ...fields,
});
const shift = (from: number, to: number, own = entry()) =>
  ({ shiftStartTime: at(from), shiftEndTime: at(to), timeZone, staffersAndShifts: [own] }) as unknown as Shift;

// The limits go by whole minutes: 930 seconds early is accepted, 960 is not. The early one counts
// from 9:00, while 30 seconds early keeps its own time. At the other end 2 hours and 59 seconds
// pass, and one second more is refused.
it.each<[number, object]>([
  [-16 * MINUTE, { refusal: expect.stringContaining('15 minutes before') as string }],
  [-15.5 * MINUTE, { start: at(9) }],
  [-30, { start: at(9) - 30 }],
  [2 * HOUR + 59, { start: at(11) + 59 }],
  [2 * HOUR + MINUTE, { refusal: expect.stringContaining('within 2 hours') as string }],
])('a clock-in %i seconds after the start gives %o', (late, time) => {
  expect(clockInTime(at(9), at(9) + late)).toEqual(time);
});

// Each row gives the shift, the typed hours and the result. For the shift from 22 to 30, an end at
// 47 is a day too late, so 24 hours come off and 23 remains. Exactly a day, 7 to 31, is refused
// and not cut to nothing.
it.each<[string, [number, number], [number, number], [number, number] | string]>([
  ['from the start to two hours over', [9, 17], [9, 19], [9, 19]],
  ['a quarter more', [9, 17], [9, 19.25], 'over time'],
  ['before the start', [9, 17], [8.75, 17], 'early start'],
  ['without length', [9, 17], [12, 12], 'no length'],
  ['with the end on the wrong day', [22, 30], [22, 47], [22, 23]],
  ['of more than 14 hours within a day', [7, 20], [7, 21.25], [7, 21.25]],
  ['of exactly a day', [7, 20], [7, 31], 'over time'],
  ['from a tracked start before the shift', [9.1, 17], [9, 17], [9, 17]],
  ['that were tracked so', [9.1, 14], [9, 18], [9, 18]],
  ['up to an earlier press', [9.1, 14], [9, 19.5], [9, 19.5]],
])('typed hours %s', (_case, [from, to], [start, end], expected) => {
  // Times already shown are accepted even outside the usual limits: 18:00 passes for a shift that
  // ended at 14:00. The press at 19:30 is accepted too, but it does not open the time before it,
  // since 19:15 is refused for a shift until 17:00.
  const shown = { start: at(9), end: at(18) };
  const chosen = { startTime: at(start), endTime: at(end), breaks: [] };
  expect(checkChosenTimes(chosen, shift(from, to), shown, at(19.5))).toEqual(
    typeof expected === 'string' ? expected : { start: at(expected[0]), end: at(expected[1]), breaks: [] },
  );
});

it("offers the shift's whole days up to the present, also for a tracker that never ended", () => {
  const span = trackedSpan(shift(22, 30), entry({ tracker: tracker(22.5) }));
  const offered = { floor: at(22.5), ceil: at(30), min: at(0) };
  expect(sliderFor(span, timeZone, at(60))).toEqual({ ...offered, max: at(48) - 1 });
  expect(sliderFor(span, timeZone, at(31))).toEqual({ ...offered, max: at(31) });
  // An end before the start is raised to the start, so the knobs never cross.
  const early = { start: at(9), end: at(8.9) };
  expect(sliderFor(early, timeZone, at(8.9))).toMatchObject({ floor: at(9), ceil: at(9), max: at(9) });
});

// The window closes 24 and a half hours after the end: 1469 minutes are inside, 1470 are not.
it.each<[number, Partial<ShiftAssignment>, boolean]>([
  [-1, {}, false],
  [24 * 60 + 29, { state: 'accepted' }, true],
  [24 * 60 + 30, {}, false],
  [60, { isConfirmedShift: false }, false],
  [60, { state: 'offer' }, false],
])('%i minutes after the end with %o manual time is open: %s', (minutes, fields, isOpen) => {
  expect(isOpenToManualTime(shift(9, 17, entry(fields)), 'me', at(17) + minutes * MINUTE)).toBe(isOpen);
});

it('shows requested hours before tracked ones, and announces at least four', () => {
  const short = entry({ tracker: tracker(9, 12.25) });
  expect(getTrackedTime(entry(), 'h:mm', at(20))).toBe('0');
  expect(getTrackedTime(short, 'hh:mm:ss', at(20))).toBe('03:15:00');
  const typed = { ...short, manulStartTime: at(9), manulEndTime: at(17.5) };
  expect(getTrackedTime(typed, 'h:mm', at(20))).toBe('8:30');
  // The first break began before the work, so just its half hour from 9:00 counts. With the full
  // hour at noon, 8:30 becomes 7:00.
  const breaks = [
    { start: at(8), end: at(9.5) },
    { start: at(12), end: at(13) },
  ];
  expect(getTrackedTime({ ...typed, tracker: { ...tracker(9, 12.25), breaks } }, 'h:mm', at(20))).toBe('7:00');
  // This sum goes by the tracked 3:15, raised to four hours, and not by the requested 8:30.
  expect(hoursToLog(typed, at(20))).toBe('4:00');
  expect([hoursToLog(short, at(20)), hoursToLog(entry({ tracker: tracker(9, 16.75) }), at(20))]).toEqual([
    '4:00',
    '7:45',
  ]);
  expect(isUnverified(shift(9, 17), 'me')).toBe(true);
});
