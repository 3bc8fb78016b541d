/*
 * Pins the exact texts, blanks included, in which shift dates are shown: runs of days, days by
 * month, groups split by time of day, recurring templates and hours counted past midnight. The
 * times are made and read in Toronto's zone, so the device's own zone doesn't matter.
 */
import { describe, expect, it } from 'vitest';
import {
  formatDaysAfterEvery,
  formatDateRange,
  formatRecurrentShiftDates,
  withDateRanges,
  parse29HourFormat,
  stringifyRecurringShifts,
  stringifyRecurringShiftsForClient,
} from './date-texts';
import { timeAt } from './time';
import { TORONTO } from '@testing/zones';

const on = (month: number, day: number, hour = 9, year = 2025): number => timeAt({ year, month, day, hour }, TORONTO);
const january = (...days: number[]): number[] => days.map((day) => on(1, day));

describe('date texts', () => {
  // Runs are first joined by " & " within a month and by " , " across months, then every "&" but
  // the last turns into a comma: "Jan 6 & 13 & 20 & 27" ends as "Jan 6 , 13 , 20 & 27". The
  // leading blank needs several runs, no "&" and a last run of three days or more, so "Feb 2-4"
  // brings it and "Feb 1-2" doesn't. March 8 to 10 spans a day of 23 hours, which still counts as
  // one day.
  it.each([
    [january(5), 'Jan 5, 2025'],
    [january(5, 6), 'Jan 5-6'],
    [january(9, 5, 7, 6, 8), 'Jan 5-9'],
    [january(5, 7, 9), 'Jan 5 , 7 & 9'],
    [january(5, 6, 7, 10), 'Jan 5-7 & 10'],
    [january(6, 13, 20, 27), 'Jan 6 , 13 , 20 & 27'],
    [[...january(30, 31), on(2, 1), on(2, 2)], 'Jan 30-31 , Feb 1-2'],
    [[...january(5), on(2, 7)], 'Jan 5 , Feb 7'],
    [[...january(5, 6, 7), on(2, 2), on(2, 3), on(2, 4)], ' Jan 5-7 , Feb 2-4'],
    [[on(1, 5, 8), on(1, 5, 17)], 'Jan 5'],
    [[on(3, 8), on(3, 9), on(3, 10)], 'Mar 8-10'],
    [[], ''],
  ])('writes dates as runs of days: %#', (times, text) => {
    // Sorting must happen on a copy: the caller's array keeps its order.
    const given = [...times];
    expect(stringifyRecurringShiftsForClient(TORONTO, times)).toBe(text);
    expect(times).toEqual(given);
  });

  it('groups days by month, whatever their year', () => {
    expect(stringifyRecurringShifts(TORONTO, [on(2, 1), ...january(7, 5, 6)])).toBe('Jan  05, 06, 07 | Feb  01');
    // Days are sorted by time, not by number: January 3rd of 2026 joins the January of 2025 and
    // stands after the 5th.
    expect(stringifyRecurringShifts(TORONTO, [on(1, 5), on(2, 1), on(1, 3, 9, 2026)])).toBe('Jan  05, 03 | Feb  01');
  });

  it('splits a group by its start and end times of day', () => {
    const shift = (day: number, start: number, hours: number) => {
      const shiftStartTime = on(1, day, start);
      return { shiftStartTime, shiftEndTime: shiftStartTime + hours * 3600, timeZone: TORONTO };
    };
    const group = withDateRanges({
      timeZone: TORONTO,
      jobs: [shift(6, 9, 8), shift(5, 9, 8), shift(7, 22, 8), shift(8, 9, 4)],
    });
    // Ranges follow the first appearance of their start time, then of their end time. Both 9:00
    // groups therefore come before the night shift of the 7th, which is listed under the day it
    // starts.
    expect(group.formattedRange.map(({ range, startTime, endTime }) => [range, startTime, endTime])).toEqual([
      ['Jan  05 |  06', '09:00 am', '05:00 pm'],
      ['Jan  08', '09:00 am', '01:00 pm'],
      ['Jan  07', '10:00 pm', '06:00 am'],
    ]);
    expect(group.formattedRange[0].shiftStartTime).toEqual(january(5, 6));
  });

  it('describes templates and ranges', () => {
    const days = ['Monday', 'Wednesday', 'Friday'];
    expect([[], days.slice(0, 1), days.slice(0, 2), days].map(formatDaysAfterEvery)).toEqual([
      '',
      'Monday',
      'Mon & Wed',
      'Mon, Wed & Fri',
    ]);
    const template = { startDate: on(1, 5), days };
    // A daily template ignores its own `days`.
    expect(formatRecurrentShiftDates({ ...template, intervalType: 'Daily' }, TORONTO)).toBe(
      'Every Mon-Fri from Jan 05',
    );
    expect(formatRecurrentShiftDates({ ...template, intervalType: 'Weekly' }, TORONTO)).toBe(
      'Every Mon, Wed & Fri from Jan 05',
    );
    expect([formatDateRange(on(1, 5), on(1, 9), TORONTO), formatDateRange(on(1, 5), on(1, 5, 17), TORONTO)]).toEqual([
      'Jan 5-9',
      'Jan 5',
    ]);
  });

  it('counts the hours after midnight on from 24', () => {
    // The count turns at 6:00: five in the morning still belongs to the night before, as 29.00.
    const times = [0.5, 5, 6, 9.5].map((hour) => on(1, 5, 0) + hour * 3600);
    expect(times.map((time) => parse29HourFormat(time, TORONTO))).toEqual(['24.30', '29.00', '6.00', '9.30']);
  });
});
