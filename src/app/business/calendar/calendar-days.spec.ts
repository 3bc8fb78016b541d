/*
 * Checks the calendar's date arithmetic: the days and title of each view, how shifts are split
 * into days, and how overlapping ones are placed side by side.
 */
import { expect, it } from 'vitest';
import { parseIso, UTC } from '@app/core/time/time';
import { calendarTitle, dayOf, daysShown, formatDay, inLanes, spansOf, stepped } from './calendar-days';
import { VANCOUVER } from '@testing/zones';

const day = (date: string) => dayOf(parseIso(date, UTC)!, UTC);

// Months are filled up to whole weeks from Sunday. February 2026 fits exactly into 28 days, while
// March 2025 starts on a Saturday and needs 42. A month on from 31 March is 30 April, the last day
// there is.
it.each([
  ['2026-02-10', 'month', 'February 2026', '02-01', 28, '03-10'],
  ['2025-03-31', 'month', 'March 2025', '02-23', 42, '04-30'],
  ['2025-03-08', 'week', 'Mar 2-8, 2025', '03-02', 7, '03-15'],
  ['2025-12-28', 'week', 'Dec 28-Jan 3, 2026', '12-28', 7, '01-04'],
  ['2025-03-05', 'day', 'March 05, 2025', '03-05', 1, '03-06'],
] as const)('%s as a %s is "%s"', (date, view, title, first, length, next) => {
  const days = daysShown(day(date), view);
  expect(calendarTitle(day(date), view)).toBe(title);
  expect([formatDay(days[0], 'MM-DD'), days.length]).toEqual([first, length]);
  expect(formatDay(stepped(day(date), view, 1), 'MM-DD')).toBe(next);
});

// Hours are those on the wall: the night of the clock change lasts seven hours, yet ends at 6.
// With `withMidnight`, an end at midnight adds an empty span on the next day.
it.each([
  ['an evening', '03-05T20:00', '03-05T23:30', false, ['05 20-23.5']],
  ['a night', '03-05T22:00', '03-06T02:00', false, ['05 22-24', '06 0-2']],
  ['until midnight', '03-05T18:00', '03-06T00:00', false, ['05 18-24']],
  ['until midnight, in the week', '03-05T18:00', '03-06T00:00', true, ['05 18-24', '06 0-0']],
  ['the night of a clock change', '03-08T22:00', '03-09T06:00', false, ['08 22-24', '09 0-6']],
  ['three days', '03-05T22:00', '03-07T01:00', false, ['05 22-24', '06 0-24', '07 0-1']],
])('%s stands at its own wall-clock hours', (_, start, end, withMidnight, expected) => {
  const zone = VANCOUVER;
  const spans = spansOf(parseIso(`2025-${start}`, zone)!, parseIso(`2025-${end}`, zone)!, zone, withMidnight);
  expect(spans.map(({ day, from, to }) => `${formatDay(day, 'DD')} ${from}-${to}`)).toEqual(expected);
});

it('gives overlapping shifts lanes of their own, and uses a lane again once it is free', () => {
  const spans = [
    [8, 12],
    [9, 17],
    [12, 14],
    [13, 15],
  ].map(([from, to]) => ({ day: 0, from, to }));
  // The third shift starts at 12, just as the first ends, and takes over lane 0. The fourth
  // overlaps both the second and the third, so it needs lane 2.
  expect(inLanes(spans).map(({ lane }) => lane)).toEqual([0, 1, 0, 2]);
});
