import { expect, it } from 'vitest';
import { formatIso, timeAt } from '@app/core/time/time';
import { newRecurrence, startingOn } from './recurrence';
import { VANCOUVER } from '@testing/zones';

const zone = VANCOUVER;
const at = (hour: number, minute = 0) => timeAt({ year: 2024, month: 1, day: 6, hour, minute }, zone);

it('keeps a night shift overnight on another date, across a clock change', () => {
  const moved = startingOn({ ...newRecurrence(at(9), zone), startTime: at(22), endTime: at(30) }, '03/09/2024', zone);
  expect(formatIso(moved.startTime, zone)).toBe('2024-03-09T22:00:00-08:00');
  expect(formatIso(moved.endTime, zone)).toBe('2024-03-10T06:00:00-07:00');
});

it('leaves a time empty that the lists do not offer', () => {
  expect(startingOn({ ...newRecurrence(at(9), zone), startTime: at(7, 10) }, '01/07/2024', zone).startTime).toBe(0);
});
