/*
 * Checks that grouping by day goes by calendar days in the given zone, with the label on the first
 * entry of each day only.
 */
import { expect, it } from 'vitest';
import { formatIso, timeAt } from '@app/core/time/time';
import type { Notification } from '@app/records/notification';
import { groupedByDay } from './notification-days';
import { VANCOUVER } from '@testing/zones';

it('labels the days by midnight and keeps each where it first stood', () => {
  const midnight = timeAt({ year: 2027, month: 3, day: 12 }, VANCOUVER);
  // -90,000 seconds is 25 hours: 23:00 on 10 March, two calendar days back, so it gets a date.
  const list = [-1, 0, -90_000, -3600, 60].map(
    (offset) => ({ _id: String(offset), created: formatIso(midnight + offset, VANCOUVER) }) as Notification,
  );
  expect(groupedByDay(list, midnight + 600, VANCOUVER).map(({ notification, day }) => [notification._id, day])).toEqual(
    [
      ['-1', 'Yesterday'],
      ['-3600', undefined],
      ['0', 'Today'],
      ['60', undefined],
      ['-90000', 'Mar 10, 2027'],
    ],
  );
});
