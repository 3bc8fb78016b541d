import type { UnpaidBreakConfig } from '../../../shifts/app-settings';
import { quarterHours } from '../../../shifts/quarter-hours';
import type { UnpaidBreak } from '../../../shifts/shift';
import type { TimeOption } from '../../../shifts/shift-options';
import { isSameDay, MINUTE, nowInSeconds, parseTime, type Seconds, wallClock } from '../../../shell/time';
import type { BroadcastCardState } from '../broadcast-card-state';

export const DATE_PATTERN = 'MM/DD/YYYY';
const QUARTER = 15 * MINUTE;

export interface TimeRules {
  zone: string;
  /** Empty for a business whose breaks don't follow the length of the shift. */
  breaks: readonly UnpaidBreakConfig[];
}

export type CommonTimes = Pick<BroadcastCardState, 'singleDayStartTime' | 'singleDayEndTime'>;

export const readDate = (date: string, zone: string): Seconds => parseTime(date, DATE_PATTERN, zone) ?? nowInSeconds();

export function startTimesOf(date: string, zone: string): TimeOption[] {
  return quarterHours(readDate(date, zone), 0, true, zone);
}

/** All of the date, and the next day's up to 11:00 AM. */
export function endTimesOf(date: string, zone: string): TimeOption[] {
  return quarterHours(readDate(date, zone), 0, false, zone);
}

export function timesAfter(start: Seconds, times: readonly TimeOption[]): TimeOption[] {
  return times.filter(({ value }) => value === undefined || value > start);
}

/** From a quarter of an hour after the start to 11:00 AM of the day after. */
export function endTimesAfter(start: Seconds, zone: string): TimeOption[] {
  const first = start + QUARTER;
  return timesAfter(start, quarterHours(first, wallClock(first, zone).hour, false, zone));
}

export const firstTime = (times: readonly TimeOption[]): TimeOption =>
  times.find(({ value }) => value !== undefined) ?? times[0];

/** 07:00 AM to 03:00 PM. */
export function defaultTimes(date: string, zone: string): Required<CommonTimes> {
  const singleDayStartTime = startTimesOf(date, zone)[28];
  return { singleDayStartTime, singleDayEndTime: endTimesAfter(singleDayStartTime.value!, zone)[31] };
}

/**
 * The same clock times on another date. An end after midnight comes to lie early on that date, before the start: the
 * page refuses to post it until somebody picks the end again.
 */
export function timesOn(
  date: string,
  { singleDayStartTime, singleDayEndTime }: CommonTimes,
  zone: string,
): CommonTimes {
  const start = singleDayStartTime?.value;
  if (start !== undefined && isSameDay(start, readDate(date, zone), zone)) {
    return { singleDayStartTime, singleDayEndTime };
  }
  const times = startTimesOf(date, zone);
  const likeBefore = (old?: TimeOption) => times.find(({ formatted }) => formatted === old?.formatted);
  return { singleDayStartTime: likeBefore(singleDayStartTime), singleDayEndTime: likeBefore(singleDayEndTime) };
}

/** What the last rule says that the shift is long enough for. */
export function unpaidBreakOf(
  start: TimeOption | undefined,
  end: TimeOption | undefined,
  rules: readonly UnpaidBreakConfig[],
): UnpaidBreak | '' {
  const minutes = Math.round(((end?.value ?? 0) - (start?.value ?? 0)) / MINUTE);
  const rule = rules.findLast(({ shiftTimeInMinutes }) => shiftTimeInMinutes <= minutes);
  return (rule?.breakTime ?? '') as UnpaidBreak | '';
}
