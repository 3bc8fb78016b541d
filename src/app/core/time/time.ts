import { DateTime, IANAZone } from 'luxon';
import { readingPattern, timeWriter, withoutOrdinals } from './time-patterns';

/** A moment: whole Unix seconds. */
export type Seconds = number;
export type Millis = number;

declare const isZone: unique symbol;
/** Whose clock tells a time: no plain text fits. `core/places/clocks.ts` says which zone is whose. */
export type Zone = string & { readonly [isZone]: true };
/** For dates without a time, such as a birthday: no clock has a say in them. */
export const UTC = 'UTC' as Zone;

/** Clock readings in some zone; `month` counts from 1. Left out parts are 0 (or the first). */
export interface WallClock {
  readonly year: number;
  readonly month: number;
  readonly day?: number;
  readonly hour?: number;
  readonly minute?: number;
  readonly second?: number;
}

export const MINUTE = 60;
export const HOUR = 3600;
/** A day of 24 hours; calendar days can have 23 or 25: step them with `addDays`. */
export const DAY = 86_400;
const DAYS_IN_MONTH = 30.436875;

interface ZoneClock {
  readonly zone: IANAZone;
  /** Offset in seconds for each UTC day, or null for a day on which the clocks change. */
  readonly days: Map<number, number | null>;
}

const clocks = new Map<string, ZoneClock | null>();

function clockOf(name: string): ZoneClock | null {
  let clock = clocks.get(name);
  if (clock === undefined) {
    const zone = IANAZone.create(name);
    clock = zone.isValid ? { zone, days: new Map() } : null;
    clocks.set(name, clock);
  }
  return clock;
}

/** The zone that a record names; null where the browser doesn't know it. */
export function zoneNamed(name: string | null | undefined): Zone | null {
  return name && clockOf(name) ? (name as Zone) : null;
}

const SUMMER_SINCE: Seconds = Date.UTC(2026, 10, 1) / 1000;
/** These keep their summer clocks since November 1, 2026. Older devices would still turn them back. */
const ALWAYS_SUMMER = new Map<string, Seconds>([
  ['America/Vancouver', -7 * HOUR],
  ['America/Edmonton', -6 * HOUR],
  ['America/Winnipeg', -5 * HOUR],
]);

/** Seconds to add to UTC to get the clock reading in the zone. */
function offsetAt(time: Seconds, zone: Zone): number {
  const summer = time >= SUMMER_SINCE ? ALWAYS_SUMMER.get(zone) : undefined;
  if (summer !== undefined) return summer;
  const clock = clockOf(zone);
  if (!clock) return 0;
  const day = Math.floor(time / DAY);
  let offset = clock.days.get(day);
  if (offset === undefined) {
    const first = clock.zone.offset(day * DAY * 1000);
    offset = first === clock.zone.offset((day + 1) * DAY * 1000) ? first * MINUTE : null;
    clock.days.set(day, offset);
  }
  return offset ?? clock.zone.offset(time * 1000) * MINUTE;
}

/**
 * A time as text, for example `formatTime(start, 'dddd MMMM Do YYYY hh:mm A', zone)`. Letters that are
 * no part of the pattern go in square brackets. A missing time gives an empty text.
 */
export function formatTime(time: Seconds | null | undefined, pattern: string, zone: Zone): string {
  if (time === null || time === undefined || !Number.isFinite(time)) {
    return '';
  }
  return timeWriter(pattern)(new Date((time + offsetAt(time, zone)) * 1000));
}

/** "2025-03-14T09:00:00-04:00": the clock reading in the zone and its offset from UTC. */
export function formatIso(time: Seconds, zone: Zone): string {
  const minutes = Math.round(offsetAt(time, zone) / MINUTE);
  const offset = formatSpan(Math.abs(minutes) * 60_000, 'hh:mm');
  return `${formatTime(time, 'YYYY-MM-DDTHH:mm:ss', zone)}${minutes < 0 ? '-' : '+'}${offset}`;
}

/** The time that a text gives in the pattern; null unless the whole text fits and names a real date. */
export function parseTime(text: string | null | undefined, pattern: string, zone: Zone): Seconds | null {
  const plain = text && withoutOrdinals(text, pattern);
  if (!plain) {
    return null;
  }
  const read = DateTime.fromFormat(plain, readingPattern(pattern), { zone: 'utc', locale: 'en-US' });
  return read.isValid ? timeAt(read, zone) : null;
}

/** As the server tells its own times: read without the date library, whose first use costs a slow phone 15 ms. */
const SERVER_TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(?:\.\d+)?Z$/;

/** The time of an ISO text; without an offset of its own the text is read in the zone. */
export function parseIso(text: string | null | undefined, zone: Zone): Seconds | null {
  const told = SERVER_TIME.test(text ?? '') ? Date.parse(text!) : NaN;
  if (told) return Math.floor(told / 1000);
  const read = DateTime.fromISO(text ?? '', { zone: 'utc', setZone: true });
  if (!read.isValid) {
    return null;
  }
  const ownOffset = /(?:Z|[+-]\d\d(?::?\d\d)?)$/i.test(text?.split('T')[1] ?? '');
  return ownOffset ? Math.floor(read.toSeconds()) : timeAt(read, zone);
}

export function wallClock(time: Seconds, zone: Zone): Required<WallClock> & { readonly weekday: number } {
  const local = new Date((time + offsetAt(time, zone)) * 1000);
  return {
    year: local.getUTCFullYear(),
    month: local.getUTCMonth() + 1,
    day: local.getUTCDate(),
    hour: local.getUTCHours(),
    minute: local.getUTCMinutes(),
    second: local.getUTCSeconds(),
    /** 0 is Sunday. */
    weekday: local.getUTCDay(),
  };
}

/**
 * The time at which clocks in the zone show the reading. Parts past their range run over (day 32, hour 25). A
 * reading skipped in spring counts from the clock before the change; of one that comes twice the first is taken.
 */
export function timeAt(clock: WallClock, zone: Zone): Seconds {
  const { year, month, day = 1, hour = 0, minute = 0, second = 0 } = clock;
  const reading = Date.UTC(year, month - 1, day, hour, minute, second) / 1000;
  const before = offsetAt(reading - DAY, zone);
  const after = offsetAt(reading + DAY, zone);
  const late = reading - after;
  return before !== after && offsetAt(reading - before, zone) !== before && offsetAt(late, zone) === after
    ? late
    : reading - before;
}

export function startOfDay(time: Seconds, zone: Zone): Seconds {
  const { year, month, day } = wallClock(time, zone);
  return timeAt({ year, month, day }, zone);
}

/** The last second of the day. */
export function endOfDay(time: Seconds, zone: Zone): Seconds {
  return addDays(startOfDay(time, zone), 1, zone) - 1;
}

/** The same clock reading some days later (or earlier), across clock changes too. */
export function addDays(time: Seconds, days: number, zone: Zone): Seconds {
  const clock = wallClock(time, zone);
  return timeAt({ ...clock, day: clock.day + days }, zone);
}

/** The same day and reading some months later; January 31 plus one month is the last day of February. */
export function addMonths(time: Seconds, months: number, zone: Zone): Seconds {
  const clock = wallClock(time, zone);
  const month = clock.month + months;
  const lastDay = new Date(Date.UTC(clock.year, month, 0)).getUTCDate();
  return timeAt({ ...clock, month, day: Math.min(clock.day, lastDay) }, zone);
}

export function isSameDay(one: Seconds, other: Seconds, zone: Zone): boolean {
  return startOfDay(one, zone) === startOfDay(other, zone);
}

/** Difference of the clock readings in whole days, cut toward zero: 9:00 to 8:00 on the next day is 0. */
export function wholeDaysBetween(from: Seconds, to: Seconds, zone: Zone): number {
  return Math.trunc((to + offsetAt(to, zone) - from - offsetAt(from, zone)) / DAY) + 0;
}

/** Length in months of average length, with fractions. */
export function monthsIn(span: Millis): number {
  return span / 1000 / DAY / DAYS_IN_MONTH;
}

/**
 * A length as text, the last unit rounded and the hours not limited to 24: 27:30. "hh" writes at least two digits
 * of them.
 */
export function formatSpan(span: Millis | null | undefined, pattern: 'h:mm' | 'hh:mm' | 'hh:mm:ss' = 'h:mm'): string {
  const unit = pattern === 'hh:mm:ss' ? 1 : MINUTE;
  const seconds = Math.round(Math.abs(span || 0) / 1000 / unit) * unit;
  const hours = String(Math.floor(seconds / HOUR)).padStart(pattern === 'h:mm' ? 1 : 2, '0');
  const rest = [Math.floor(seconds / MINUTE) % 60, seconds % 60].slice(0, unit === 1 ? 2 : 1);
  return (span || 0) < 0 && seconds ? `-${clockText(hours, rest)}` : clockText(hours, rest);
}

function clockText(hours: string, rest: readonly number[]): string {
  return [hours, ...rest.map((value) => String(value).padStart(2, '0'))].join(':');
}

/** A span in words without direction: "a few seconds", "an hour", "3 months". */
export function humanizeSpan(span: Millis): string {
  const seconds = Math.abs(span) / 1000;
  const days = seconds / DAY;
  const steps: readonly (readonly [count: number, limit: number, one: string, many: string])[] = [
    [Math.round(seconds / MINUTE), 45, 'a minute', 'minutes'],
    [Math.round(seconds / HOUR), 22, 'an hour', 'hours'],
    [Math.round(days), 26, 'a day', 'days'],
    [Math.round(days / DAYS_IN_MONTH), 11, 'a month', 'months'],
    [Math.round(days / DAYS_IN_MONTH / 12), Infinity, 'a year', 'years'],
  ];
  if (Math.round(seconds) < 45) {
    return 'a few seconds';
  }
  const [count, , one, many] = steps.find(([amount, limit]) => amount < limit)!;
  return count <= 1 ? one : `${count} ${many}`;
}

/** "in 2 hours" for a span ahead, "2 hours ago" for one behind. */
export function humanizeFromNow(span: Millis): string {
  return span > 0 ? `in ${humanizeSpan(span)}` : `${humanizeSpan(span)} ago`;
}
