import { DAY, type Seconds, formatTime, isSameDay, timeAt, UTC, wallClock, type Zone } from '@app/core/time/time';
import type { RecurrenceRule } from '@app/records/requests/posting-requests';
import type { RecurrentShiftTemplate } from '@app/records/shifts/shift';
import type { TimeOption } from '@app/records/shifts/shift-options';
import { quarterHours } from '@app/shifts/rules/quarter-hours';
import { dateAt, midnight, sameClockOn, sameReading } from '../card-dates';

export const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** A repetition as its fields hold it. The times are those of the first day; 0 where none is chosen. */
export type Recurrence = Omit<RecurrenceRule, 'endDate' | 'frequency'> & { frequency: string };

export const timesOn = (date: string, zone: Zone): TimeOption[] => quarterHours(midnight(date, zone), 0, false, zone);

export function newRecurrence(now: Seconds, zone: Zone): Recurrence {
  const at = (hour: number) => timeAt({ ...wallClock(now, zone), hour, minute: 0, second: 0 }, zone);
  return {
    frequency: 'Weekly',
    repeatInterval: '1',
    startTime: at(7),
    endTime: at(15),
    days: [],
    startDate: dateAt(now, zone),
  };
}

/** As far as the next dates are looked for: three of every fourth week. */
const DAYS_AHEAD = 3 * 4 * 7;

/** Weeks begin on Sunday. */
const weekOf = (day: Seconds): number => Math.floor((day / DAY + 4) / 7);
const isInRhythm = (day: Seconds, first: Seconds, { frequency, repeatInterval }: Recurrence): boolean =>
  frequency === 'Daily' || (weekOf(day) - weekOf(first)) % (Number(repeatInterval) || 1) === 0;

/**
 * A saved rule as it goes on from `now`. Its start date begins the count of weeks, so it is filled in with the first
 * day that can still have a shift and lies in one of the weeks that have any.
 */
export function recurrenceOf(template: RecurrentShiftTemplate, now: Seconds, zone: Zone): Recurrence {
  const { intervalType: frequency, interval, startTime, endTime, days } = template;
  const rule = { frequency, repeatInterval: String(interval), startTime, endTime, days, startDate: '' };
  const saved = frequency === 'Daily' ? withFrequency(rule, frequency) : rule;
  const first = midnight(dateAt(template.startDate, zone), UTC);
  let day = midnight(dateAt(Math.max(template.startDate, now), zone), UTC);
  while (sameClockOn(dateAt(day, UTC), startTime, zone) <= now || !isInRhythm(day, first, saved)) day += DAY;
  return startingOn(saved, dateAt(day, UTC), zone);
}

/** The first dates that a rule gives: "Tue, Jan 5". */
export function firstDates(recurrence: Recurrence): string[] {
  const first = midnight(recurrence.startDate, UTC);
  const isWanted = (day: Seconds) =>
    recurrence.days.includes(formatTime(day, 'dddd', UTC)) && isInRhythm(day, first, recurrence);
  return Array.from({ length: DAYS_AHEAD }, (_, index) => first + index * DAY)
    .filter(isWanted)
    .slice(0, 3)
    .map((day) => formatTime(day, 'ddd, MMM D', UTC));
}

export function withFrequency(recurrence: Recurrence, frequency: string): Recurrence {
  return frequency === 'Daily'
    ? { ...recurrence, frequency, repeatInterval: '1', days: WEEKDAYS }
    : { ...recurrence, frequency, days: [] };
}

/** The same clock times on another date; an end after midnight stays there. */
export function startingOn(recurrence: Recurrence, startDate: string, zone: Zone): Recurrence {
  const { startTime, endTime } = recurrence;
  const offered = new Set(timesOn(startDate, zone).map(({ value }) => value));
  const moved = (time: Seconds, nights: number): Seconds => {
    const later = time && sameClockOn(startDate, time, zone, nights);
    return offered.has(later) ? later : 0;
  };
  const isOvernight = startTime > 0 && endTime > startTime && !isSameDay(startTime, endTime, zone);
  return { ...recurrence, startDate, startTime: moved(startTime, 0), endTime: moved(endTime, Number(isOvernight)) };
}

/** Another place, and the same readings on its clocks. */
export function onOtherClocks(recurrence: Recurrence, from: Zone, to: Zone): Recurrence {
  if (from === to) return recurrence;
  const moved = (time: Seconds): Seconds => time && sameReading(time, from, to);
  return { ...recurrence, startTime: moved(recurrence.startTime), endTime: moved(recurrence.endTime) };
}

export function ruleOf(recurrence: Recurrence): RecurrenceRule {
  return { ...recurrence, frequency: recurrence.frequency === 'Daily' ? 'Daily' : 'Weekly', endDate: '' };
}
