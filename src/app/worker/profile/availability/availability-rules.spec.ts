/*
 * Checks how stored availability becomes rows with sliders and how a moved slider becomes an entry
 * again. All times are built and read in one named zone, so the results don't hang on the
 * machine's own. The cases gather where a day isn't plain: hours after midnight, the turn of the
 * week and the nights when clocks change.
 */
import { expect, it } from 'vitest';
import { formatTime, timeAt } from '@app/core/time/time';
import {
  type Calendar,
  availabilityRows,
  entryOf,
  parse12HourFormat,
  storedEntries,
  withChanges,
} from './availability-rules';
import { VANCOUVER } from '@testing/zones';

const zone = VANCOUVER;
const at = (month: number, day: number, hour = 12) => timeAt({ year: 2025, month, day, hour }, zone);
const shown = (time: number) => formatTime(time, 'MM-DD HH:mm', zone);
/**
 * A full day in 29-hour values: hours after midnight count on from 24, so 29.59 is 05:59 of the
 * next morning.
 */
const whole = { from: 6, to: 29.59 };

// Both 18.3 and "18.30" come to 1830 hundredths, hence hour 18 and minute 30. The 2 lies before 6,
// so it counts as 26 and falls on the 7th.
it.each([
  [6, '01-06 06:00'],
  [18.3, '01-06 18:30'],
  ['18.30', '01-06 18:30'],
  [24, '01-07 00:00'],
  [26.3, '01-07 02:30'],
  [29.3, '01-07 05:30'],
  [29.59, '01-07 05:59'],
  [2, '01-07 02:00'],
])('%j on January 6th is %s', (value, time) => {
  expect(shown(parse12HourFormat(value, at(1, 6), zone))).toBe(time);
});

// Weekly rows begin with the Monday after today: a Sunday is 1 day away from it, and a Monday 7,
// so January 6th leads to the 13th. Dated rows begin with today.
it.each([
  ['late in the evening', false, at(1, 5, 23), 'January 5th 2025', 14],
  ['on a Sunday', true, at(1, 5, 23), 'January 6th 2025', 7],
  ['on a Monday', true, at(1, 6, 0), 'January 13th 2025', 7],
  ['before clocks go forward', false, at(3, 1), 'March 1st 2025', 14],
  ['before clocks go forward', true, at(3, 1), 'March 3rd 2025', 7],
  ['before clocks go back', true, at(10, 22), 'October 27th 2025', 7],
])('%s (weekly: %s) every day runs from 06:00 to 05:59', (_, isWeekly, now, first, count) => {
  const rows = availabilityRows([], { isWeekly, now, zone });
  expect([rows[0].date, rows[0].isToday]).toEqual([first, !isWeekly]);
  // The edges are compared by the clock because a day with a clock change is an hour shorter or
  // longer in seconds.
  const hours = rows.map(({ slider }) => [slider.min, slider.max].map((time) => formatTime(time, 'HH:mm', zone)));
  expect(hours).toEqual(Array.from({ length: count }, () => ['06:00', '05:59']));
});

it('writes a weekday in 29 hours, and leaves an untouched one alone even where its hour is skipped that week', () => {
  // The coming week is March 3rd to 9th. Clocks jump from 02:00 to 03:00 on the 9th, so Saturday's
  // 26.3, meaning 02:30 that night, names a time that doesn't exist.
  const calendar: Calendar = { isWeekly: true, now: at(3, 1), zone };
  const availability = [
    { day: 'Saturday', from: 18, to: 26.3 },
    { day: 'Tuesday', ...whole },
  ];
  const stored = storedEntries({ schedule: { availability } }, calendar);
  const [monday, tuesday] = availabilityRows(stored, calendar);
  // The upper end is 00:30 on Tuesday, which still belongs to Monday's row and is therefore
  // written as 24.30.
  const window = { lower: at(3, 3, 18), upper: at(3, 4, 0) + 1800 };
  const changes = [
    { isActive: true, availability: entryOf(monday, window, calendar) },
    { isActive: false, availability: entryOf(tuesday, window, calendar) },
  ];
  // Saturday is in none of the changes, so its texts pass through without being turned into times
  // and back. Monday is new and comes last; Tuesday is gone.
  expect(withChanges(stored, changes, true)).toMatchObject([
    { day: 'Saturday', from: '18.00', to: '26.30' },
    { day: 'Monday', from: '18.00', to: '24.30' },
  ]);
});

it('drops dates that have passed', () => {
  const days = ['January 4th 2025', 'January 5th 2025'].map((date) => ({ date, from: 1, to: 2 }));
  // Entries are looked up by the date of each row, and the rows start at the 5th, so nothing asks
  // for the 4th.
  expect(storedEntries({ availability_schedule: days }, { isWeekly: false, now: at(1, 5), zone })).toMatchObject([
    { date: 'January 5th 2025', isToday: true, from: 1, to: 2 },
  ]);
});
