import { formatTime, type Seconds, timeAt, wallClock, type Zone } from '@app/core/time/time';
import type { TimeOption } from '@app/records/shifts/shift-options';

const QUARTERS = [0, 15, 30, 45];

/**
 * The quarter hours of a day by the clock, from an hour on, and unless `sameDayOnly` those of the next day up to
 * 11:00 AM. When clocks go forward, the skipped hour shows the readings that follow it: places in the list never
 * shift.
 */
export function quarterHours(day: Seconds, firstHour: number, sameDayOnly: boolean, zone: Zone): TimeOption[] {
  const { year, month, day: date } = wallClock(day, zone);
  const optionsOf = (first: number, last: number, offset: number): TimeOption[] =>
    Array.from({ length: last - first + 1 }, (_, index) => first + index).flatMap((hour) =>
      QUARTERS.map((minute) => {
        const value = timeAt({ year, month, day: date + offset, hour, minute }, zone);
        return { value, formatted: formatTime(value, 'hh:mm A', zone) };
      }),
    );
  const today = optionsOf(firstHour, 23, 0);
  if (sameDayOnly) return today;
  return [...today, { formatted: 'Next Day' }, ...optionsOf(0, 11, 1).slice(0, -3)];
}
