import { DAY, type Seconds, addMonths, formatTime, timeAt, wallClock, UTC, type Zone } from '@app/core/time/time';

/** A date without a zone: days since 1 January 1970. */
export type Day = number;
export type CalendarView = 'month' | 'week' | 'day';

/** The stretch of one day that something takes, in hours on the wall clock. */
export interface DaySpan {
  day: Day;
  from: number;
  to: number;
}

/** What a calendar draws; `key` tells it from the others of its day. */
export type CalendarEntry = DaySpan & { key: string };
export type EntriesByDay<T> = ReadonlyMap<Day, readonly T[]>;

function reading(time: Seconds, zone: Zone): { day: Day; hours: number } {
  const { year, month, day, hour, minute } = wallClock(time, zone);
  return { day: Date.UTC(year, month - 1, day) / 1000 / DAY, hours: hour + minute / 60 };
}
const dateOf = (day: Day) => wallClock(day * DAY, UTC);
const sundayOf = (day: Day): Day => day - dateOf(day).weekday;
const daysFrom = (first: Day, last: Day): Day[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

export const dayOf = (time: Seconds, zone: Zone): Day => reading(time, zone).day;
export const dayStart = (day: Day, zone: Zone): Seconds => timeAt(dateOf(day), zone);
export const formatDay = (day: Day, pattern: string): string => formatTime(day * DAY, pattern, UTC);
export const isSameMonth = (one: Day, other: Day): boolean => one - dateOf(one).day === other - dateOf(other).day;

/** The date so many months, weeks or days on. */
export function stepped(date: Day, view: CalendarView, steps: number): Day {
  if (view === 'month') return addMonths(date * DAY, steps, UTC) / DAY;
  return date + steps * (view === 'week' ? 7 : 1);
}

/** Weeks begin on Sunday; a month shows only the weeks that hold it. */
export function daysShown(date: Day, view: CalendarView): Day[] {
  if (view === 'day') return [date];
  if (view === 'week') return daysFrom(sundayOf(date), sundayOf(date) + 6);
  const first = date - dateOf(date).day + 1;
  return daysFrom(sundayOf(first), sundayOf(stepped(first, 'month', 1) - 1) + 6);
}

/** The days to fetch, the last one excluded. A shift of the evening before may reach into the first one shown. */
export function rangeOf(date: Day, view: CalendarView): [from: Day, until: Day] {
  const days = daysShown(date, view);
  return [days[0] - 1, days[0] + days.length];
}

export function calendarTitle(date: Day, view: CalendarView): string {
  if (view !== 'week') return formatDay(date, view === 'day' ? 'MMMM DD, YYYY' : 'MMMM YYYY');
  const first = sundayOf(date);
  const last = sundayOf(date) + 6;
  return `${formatDay(first, 'MMM D')}-${formatDay(last, isSameMonth(first, last) ? 'D, YYYY' : 'MMM D, YYYY')}`;
}

/** One span for each day touched. An end at midnight touches the next day only where `withMidnight` says so. */
export function spansOf(start: Seconds, end: Seconds, zone: Zone, withMidnight = false): DaySpan[] {
  const first = reading(start, zone);
  const last = reading(Math.max(start, end), zone);
  return daysFrom(first.day, last.day)
    .map((day) => ({ day, from: day === first.day ? first.hours : 0, to: day === last.day ? last.hours : 24 }))
    .filter(({ day, to }) => withMidnight || day === first.day || to > 0);
}

/** Each day's entries by their start. */
export function byDay<T extends DaySpan>(entries: readonly T[]): EntriesByDay<T> {
  const days = new Map<Day, T[]>();
  for (const entry of [...entries].sort((one, other) => one.from - other.from)) {
    if (!days.get(entry.day)?.push(entry)) days.set(entry.day, [entry]);
  }
  return days;
}

/** Entries that overlap get lanes of their own. They come by their start, and each is at least half an hour wide. */
export function inLanes<T extends DaySpan>(entries: readonly T[]): { entry: T; lane: number; hours: number }[] {
  const ends: number[] = [];
  return entries.map((entry) => {
    const hours = Math.min(Math.max(entry.to - entry.from, 0.5), 24 - entry.from);
    const free = ends.findIndex((end) => end <= entry.from);
    const lane = free < 0 ? ends.length : free;
    ends[lane] = entry.from + hours;
    return { entry, lane, hours };
  });
}
