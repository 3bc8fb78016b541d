import { parse29HourFormat } from '@app/core/time/date-texts';
import { type Seconds, addDays, formatTime, startOfDay, timeAt, wallClock, type Zone } from '@app/core/time/time';
import type { AvailabilityUpdate } from '@app/records/requests/user-requests';

/** Which days are meant: the next fourteen, or the seven of every week. */
export interface Calendar {
  isWeekly: boolean;
  now: Seconds;
  zone: Zone;
}

interface NamedDay {
  day: string;
  /** "MMMM Do YYYY". For a weekday, its date in the coming week. */
  date: string;
  /** An ISO time in UTC. */
  rawDate: string;
  isToday: boolean;
}

/** One row. A day runs from 06:00 to 05:59 of the next morning. */
export interface AvailabilityDay extends NamedDay {
  slider: { min: Seconds; max: Seconds; floor: Seconds; ceil: Seconds; ticked: boolean };
}

/** A day that is on. Its times are Unix seconds or, in the weekly schedule, 29-hour values such as "26.30". */
export interface AvailabilityEntry extends NamedDay {
  from: number | string;
  to: number | string;
}

export interface DayChange {
  isActive: boolean;
  availability: AvailabilityEntry;
}

export interface TimeWindow {
  lower: Seconds;
  upper: Seconds;
}

const DATE = 'MMMM Do YYYY';

function daysOf({ isWeekly, now, zone }: Calendar): (NamedDay & { time: Seconds })[] {
  const untilMonday = 7 - ((wallClock(now, zone).weekday + 6) % 7);
  return Array.from({ length: isWeekly ? 7 : 14 }, (_, index) => {
    const time = isWeekly ? addDays(startOfDay(now, zone), untilMonday + index, zone) : addDays(now, index, zone);
    const day = formatTime(time, 'dddd', zone);
    const date = formatTime(time, DATE, zone);
    return { time, day, date, rawDate: new Date(time * 1000).toISOString(), isToday: !isWeekly && index === 0 };
  });
}

/** The time that a 29-hour value names on the day of `date`: by the clock, so also on a night when clocks change. */
export function parse12HourFormat(value: number | string, date: Seconds, zone: Zone): Seconds {
  const hundredths = Math.round(Number(value) * 100);
  const hour = Math.floor(hundredths / 100);
  const fraction = hundredths % 100;
  const minute = fraction === 0 || fraction === 30 ? fraction : 59;
  return timeAt({ ...wallClock(date, zone), hour: hour < 6 ? hour + 24 : hour, minute, second: 0 }, zone);
}

/** What the record holds for the calendar's days, in their order; days that have passed drop out. */
export function storedEntries(record: AvailabilityUpdate, calendar: Calendar): AvailabilityEntry[] {
  const { isWeekly } = calendar;
  // The server answers "18.30" with 18.3.
  const asSent = (time: unknown) => (isWeekly ? Number(time).toFixed(2) : Number(time));
  return daysOf(calendar).flatMap(({ time, ...named }) => {
    const stored = isWeekly
      ? record.schedule?.availability.findLast(({ day }) => String(day).includes(named.day))
      : record.availability_schedule?.findLast(({ date }) => date === named.date);
    if (!stored) return [];
    const whole = isWeekly ? [6, 29.59] : [6, 29.59].map((value) => parse12HourFormat(value, time, calendar.zone));
    return { ...named, from: asSent(stored['from'] ?? whole[0]), to: asSent(stored['to'] ?? whole[1]) };
  });
}

export const keyOf = ({ day, date }: NamedDay, isWeekly: boolean): string => (isWeekly ? day : date);

/** A changed day keeps its place, a new one comes last. */
export function withChanges(
  entries: readonly AvailabilityEntry[],
  changes: readonly DayChange[],
  isWeekly: boolean,
): AvailabilityEntry[] {
  const byDay = new Map(entries.map((entry) => [keyOf(entry, isWeekly), entry]));
  for (const { isActive, availability } of changes) {
    if (isActive) byDay.set(keyOf(availability, isWeekly), availability);
    else byDay.delete(keyOf(availability, isWeekly));
  }
  return [...byDay.values()];
}

export function availabilityRows(entries: readonly AvailabilityEntry[], calendar: Calendar): AvailabilityDay[] {
  const { isWeekly, zone } = calendar;
  return daysOf(calendar).map(({ time, ...named }) => {
    const at = (value: number | string) => parse12HourFormat(value, time, zone);
    const read = isWeekly ? at : Number;
    const min = at(6);
    const max = at(29.59);
    const entry = entries.find((other) => keyOf(other, isWeekly) === keyOf(named, isWeekly));
    const [floor, ceil] = entry ? [read(entry.from), read(entry.to)] : [min, max];
    return { ...named, slider: { min, max, floor, ceil, ticked: Boolean(entry) } };
  });
}

export function entryOf(
  { day, date, rawDate }: AvailabilityDay,
  { lower, upper }: TimeWindow,
  calendar: Calendar,
): AvailabilityEntry {
  const { isWeekly, now, zone } = calendar;
  const written = (time: Seconds) => (isWeekly ? parse29HourFormat(time, zone) : time);
  const isToday = isWeekly ? day === formatTime(now, 'dddd', zone) : date === formatTime(now, DATE, zone);
  return { day, date, rawDate, isToday, from: written(lower), to: written(upper) };
}

export function availabilityUpdate(entries: readonly AvailabilityEntry[], isWeekly: boolean): AvailabilityUpdate {
  const availability = entries.map((entry) => ({ ...entry }));
  return isWeekly ? { schedule: { availability } } : { availability_schedule: availability };
}
