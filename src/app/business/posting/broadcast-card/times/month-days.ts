import { addMonths, formatTime, type Seconds, startOfDay, timeAt, wallClock, type Zone } from '@app/core/time/time';
import { dateAt } from '../../card-dates';

export interface MonthDay {
  day: number;
  date: string;
  /** "Sat". */
  weekday: string;
  /** For screen readers. */
  name: string;
  isDisabled: boolean;
}

/** The first moment of a month, some months after the one that `now` lies in. */
export function monthAfter(now: Seconds, months: number, zone: Zone): Seconds {
  const { year, month } = wallClock(now, zone);
  return addMonths(timeAt({ year, month }, zone), months, zone);
}

/** Days before today can't be chosen. */
export function getDates(month: Seconds, now: Seconds, zone: Zone): MonthDay[] {
  const today = startOfDay(now, zone);
  const { year, month: number } = wallClock(month, zone);
  const count = new Date(Date.UTC(year, number, 0)).getUTCDate();
  return Array.from({ length: count }, (_, index) => {
    const time = timeAt({ year, month: number, day: index + 1 }, zone);
    return {
      day: index + 1,
      date: dateAt(time, zone),
      weekday: formatTime(time, 'ddd', zone),
      name: formatTime(time, 'dddd MMMM D YYYY', zone),
      isDisabled: time < today,
    };
  });
}
