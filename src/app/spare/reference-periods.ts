import type { WorkerReference, Address } from '@app/records/users/user-record';
import { formatTime, parseTime, timeAt, wallClock, UTC } from '@app/core/time/time';
import { zoneOfAddress } from '@app/core/places/clocks';

export type Side = 'start' | 'end';
export type DatePart = 'Year' | 'Month' | 'Day';

/**
 * For either side the year, the month ("01" to "12"), the day without a leading zero, and the whole date such as
 * "May 5th 2021". What is missing is empty.
 */
export type ReferencePeriod = { readonly index: number } & Readonly<Record<`${Side}${DatePart | 'Date'}`, string>>;

export type PeriodError = 'startBeforeEnd' | 'inFuture';

const DATE = 'MMMM Do YYYY';

export function referencePeriod(index: number, reference?: WorkerReference): ReferencePeriod {
  const [startYear, startMonth, startDay, startDate] = resolveDate(reference?.startDate);
  const [endYear, endMonth, endDay, endDate] = resolveDate(reference?.endDate);
  return { index, startYear, startMonth, startDay, startDate, endYear, endMonth, endDay, endDate };
}

function resolveDate(stored: string | number | undefined): string[] {
  const time = parseTime(String(stored ?? ''), DATE, UTC);
  return ['YYYY', 'MM', 'D', DATE].map((format) => (time === null ? '' : formatTime(time, format, UTC)));
}

export function getDaysInMonth(period: ReferencePeriod, side: Side): string[] {
  const year = Number(period[`${side}Year`]);
  const month = Number(period[`${side}Month`]);
  if (!year || !month) return [];
  const last = wallClock(timeAt({ year, month: month + 1, day: 0 }, UTC), UTC).day;
  return Array.from({ length: last }, (_, index) => String(index + 1));
}

/** A day that the new month lacks becomes its first. A new year asks for month and day again, but keeps the date. */
export function choosePart(before: ReferencePeriod, side: Side, part: DatePart, value: string): ReferencePeriod {
  const chosen = { ...before, [`${side}${part}`]: value };
  const hasDay = getDaysInMonth(chosen, side).includes(chosen[`${side}Day`]);
  const period = setDate(hasDay ? chosen : { ...chosen, [`${side}Day`]: '1' }, side);
  return part === 'Year' ? { ...period, [`${side}Month`]: '', [`${side}Day`]: '' } : period;
}

/** Writes the calendar day as it was chosen, whatever the zone, once it is complete. */
function setDate(period: ReferencePeriod, side: Side): ReferencePeriod {
  const [year, month, day] = [period[`${side}Year`], period[`${side}Month`], period[`${side}Day`]].map(Number);
  if (!year || !month || !day) return period;
  return { ...period, [`${side}Date`]: formatTime(timeAt({ year, month, day }, UTC), DATE, UTC) };
}

export type PeriodDates = Pick<ReferencePeriod, 'startDate' | 'endDate'>;

/** What is wrong with the complete rows, if anything; "in the future" means after today in the worker's city. */
export function validTimeStamps(
  rows: readonly PeriodDates[],
  address: Partial<Address>,
  now: number,
): PeriodError | null {
  const today = formatTime(now, 'YYYY-MM-DD', zoneOfAddress(address));
  const periods = rows.flatMap(({ startDate, endDate }) => {
    const start = parseTime(startDate, DATE, UTC);
    const end = parseTime(endDate, DATE, UTC);
    return start === null || end === null ? [] : { start, end };
  });
  if (periods.some(({ start, end }) => start >= end)) return 'startBeforeEnd';
  return periods.some(({ end }) => formatTime(end, 'YYYY-MM-DD', UTC) > today) ? 'inFuture' : null;
}
