/*
 * Pins the wording of shift texts: lengths, starts, tracked hours, the line for an invoice and the
 * address of a profile picture. Times are fixed numbers and `now` is an argument, so the results
 * don't depend on the day of the run.
 */
import { expect, it } from 'vitest';
import { getProfilePic } from '@app/records/users/profile-picture';
import { DAY, HOUR } from '@app/core/time/time';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import {
  formatDuration,
  formatTrackedHours,
  getJobDescription,
  getJobDuration,
  humanizeShiftTime,
} from './shift-texts';

// 30 hours are 1.25 days, which `toFixed(1)` turns into 1.3.
it.each([
  [8, '8.0 hour shift'],
  [7.5, '7.5 hour shift'],
  [24, '1 day shift'],
  [30, '1.3 days shift'],
  [36, '1.5 days shift'],
])('calls %d hours "%s"', (hours, text) => {
  expect(getJobDuration(1000, 1000 + hours * HOUR)).toBe(text);
  // Start and end may come in either order.
  expect(getJobDuration(1000 + hours * HOUR, 1000)).toBe(text);
});

it('words starts, needs and tracked hours', () => {
  expect(humanizeShiftTime(DAY, false, 0)).toBe('in a day');
  expect([humanizeShiftTime(0, false, 0), humanizeShiftTime(DAY, true, 0)]).toEqual(['Now', 'In Progress']);
  // A text without " needed" gives an empty string, a missing one undefined.
  expect(['4 hours needed today', '8.0 hour shift', undefined].map(formatDuration)).toEqual(['4 hours', '', undefined]);
  expect(formatTrackedHours('27:05')).toBe('27H 05M');
});

it('describes the shift of an invoice in its own zone', () => {
  // 04:30 UTC is 11:30 PM on March 8 in Toronto. The clocks go forward that night, so six hours
  // later they show 6:30 AM, not 5:30.
  const start = Date.parse('2025-03-09T04:30:00Z') / 1000;
  const invoice = {
    entity: { name: 'The Inn' },
    jobs: [
      {
        job: { shiftStartTime: start, shiftEndTime: start + 6 * HOUR, timeZone: 'America/Toronto' },
        skill: 'line cook',
        rate: 21.5,
        staffers: [{ staffer: { firstName: 'Ann', lastName: 'Lee' } }],
      },
    ],
  } as unknown as StafferInvoice;
  expect(getJobDescription(invoice)).toBe(
    'Ann Lee as line cook @ The Inn Saturday March 8th (11:30pm - 06:30am) $21.50/hr',
  );
});

it('asks only the image host for other sizes', () => {
  // The size is expected right after these 46 characters, before the file name.
  const prefix = `https://images.example.com/${'a'.repeat(18)}/`;
  expect(prefix).toHaveLength(46);
  expect(getProfilePic({ url: `${prefix}me.jpg` }, 'w_300')).toBe(`${prefix}w_300/me.jpg`);
  expect(getProfilePic({ url: 'https://elsewhere.example.com/some/long/path/to/me.jpg' })).toMatch(/to\/me\.jpg$/u);
  // A picture marked with an error gets the placeholder even though it has a URL.
  expect([undefined, {}, { url: prefix, error: 'gone' }].map((picture) => getProfilePic(picture))).toEqual(
    Array(3).fill('assets/images/rostly-gray.png'),
  );
});
