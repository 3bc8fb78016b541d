import { getTimezoneByCity } from '../shell/regions';
import { formatTime, parseTime, timeAt, wallClock } from '../shell/time';

/** Year, month ("01" to "12") and day without a leading zero; a missing part is empty. */
export interface DayParts {
  readonly year: string;
  readonly month: string;
  readonly day: string;
}

const DATE = 'MMMM Do YYYY';

/** A stored date such as "May 5th 2021"; all empty for another text. */
export function resolveDate(text: string | undefined): DayParts {
  const time = parseTime(text, DATE, 'UTC');
  if (time === null) return { year: '', month: '', day: '' };
  const [year, month, day] = formatTime(time, 'YYYY MM D', 'UTC').split(' ');
  return { year, month, day };
}

/** The calendar day as it was chosen, whatever the zone; empty while a part is missing. */
export function dateText({ year, month, day }: DayParts): string {
  if (!year || !month || !day) return '';
  return formatTime(timeAt({ year: Number(year), month: Number(month), day: Number(day) }, 'UTC'), DATE, 'UTC');
}

export function getDaysInMonth({ year, month }: Pick<DayParts, 'year' | 'month'>): string[] {
  if (!year || !month) return [];
  const last = wallClock(timeAt({ year: Number(year), month: Number(month) + 1, day: 0 }, 'UTC'), 'UTC').day;
  return Array.from({ length: last }, (_, index) => String(index + 1));
}

export type PeriodError = 'startBeforeEnd' | 'inFuture';

/** What is wrong with the rows, if anything; "in the future" means after today in the worker's city. */
export function validTimeStamps(
  rows: readonly { readonly startDate: string; readonly endDate: string }[],
  { city, province }: { city?: string; province?: string },
  now: number,
): PeriodError | null {
  const today = formatTime(now, 'YYYY-MM-DD', getTimezoneByCity(city, province));
  const periods = rows.map(({ startDate, endDate }) => ({
    start: parseTime(startDate, DATE, 'UTC') ?? 0,
    end: parseTime(endDate, DATE, 'UTC') ?? 0,
  }));
  if (periods.some(({ start, end }) => start >= end)) return 'startBeforeEnd';
  return periods.some(({ end }) => formatTime(end, 'YYYY-MM-DD', 'UTC') > today) ? 'inFuture' : null;
}
