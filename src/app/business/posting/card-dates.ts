import { formatTime, type Seconds, timeAt, wallClock } from '@app/core/time/time';

/** The date of a card at a time: "MM/DD/YYYY". */
export function dateAt(time: Seconds, zone: string): string {
  return formatTime(time, 'MM/DD/YYYY', zone);
}

function partsOf(date: string): { year: number; month: number; day: number } {
  const [month, day, year] = date.split('/').map(Number);
  return { year, month, day };
}

export function midnight(date: string, zone: string): Seconds {
  return timeAt(partsOf(date), zone);
}

/** When clocks show on a date, or some days after it, what they show at `time`. */
export function sameClockOn(date: string, time: Seconds, zone: string, daysLater = 0): Seconds {
  const { year, month, day } = partsOf(date);
  const { hour, minute } = wallClock(time, zone);
  return timeAt({ year, month, day: day + daysLater, hour, minute }, zone);
}

/** In the order of the calendar. */
export function sortMultipleDates(dates: readonly string[] = []): string[] {
  const yearFirst = (date: string): string => date.slice(6) + date.slice(0, 5);
  return dates.toSorted((one, other) => yearFirst(one).localeCompare(yearFirst(other)));
}
