/*
 * Works out start and end times, in Unix seconds, for shifts posted on many days, from a list of
 * dates or from a repeating rule. Unless each date brings its own times, both ways read the days
 * in the given zone and let one helper put the clock times on them. Missing or unreadable input
 * ends in a refusal.
 */
import type { RecurrenceRule, RecurringDates } from '../src/app/business/posting/posting-requests.ts';
import { calendarDays, clockTimeOn, inZone, readDay } from './dates.ts';
import type { ShiftTimes } from './posted-jobs.ts';
import { refuse } from './refusal.ts';

const WEEKS_AHEAD = 4;

/** The clock times of `start` and `end` on another day; a night shift ends on the next. */
export function timesOn(day: ReturnType<typeof inZone>, start: number, end: number): ShiftTimes {
  const first = inZone(start, day.zoneName ?? '');
  const last = inZone(end, day.zoneName ?? '');
  // The gap is counted in calendar days, not hours: 22:00 to 06:00 gives 1, so a shift on the 10th
  // ends on the 11th.
  const lastDay = day.plus({ days: calendarDays(first, last) });
  return {
    shiftStartTime: clockTimeOn(day, first).toUnixInteger(),
    shiftEndTime: clockTimeOn(lastDay, last).toUnixInteger(),
  };
}

/** One pair of times for each date, or those that were chosen date by date. */
export function recurringTimes(dates: Partial<RecurringDates>, zone: string): ShiftTimes[] {
  if (dates.distinctTimingShifts?.length) {
    return dates.distinctTimingShifts.map(({ shiftStartTime, shiftEndTime, unpaidBreak }) => ({
      shiftStartTime,
      shiftEndTime,
      unpaidBreak,
    }));
  }
  const days = (dates.jobDates ?? []).map((text) => readDay(text, 'MM/dd/yyyy', zone));
  if (!days.length) refuse(422, 'jobDates is missing or not valid');
  return days.map((day) =>
    day && dates.startTime && dates.endTime
      ? timesOn(day, dates.startTime, dates.endTime)
      : refuse(422, 'jobDates is missing or not valid'),
  );
}

/** The shifts that a repetition makes from `from` on, for the next weeks. */
export function repeatedTimes(rule: Partial<RecurrenceRule>, zone: string, from: number): ShiftTimes[] {
  const start = readDay(rule.startDate ?? '', 'MM/dd/yyyy', zone);
  if (!start || !rule.startTime || !rule.endTime) refuse(422, 'recurrentShiftTemplate is missing or not valid');
  const interval = rule.frequency === 'Daily' ? 1 : Number(rule.repeatInterval) || 1;
  const days = rule.days ?? [];
  if (rule.frequency !== 'Daily' && !days.length) refuse(422, 'days is missing or not valid');

  // An older rule is walked from the day of `from`, but its weeks are still counted from its own
  // start, which keeps the rhythm.
  const first = from > start.toUnixInteger() ? inZone(from, zone).startOf('day') : start;
  // Luxon numbers Monday 1 to Sunday 7, so the remainder leads back to a Sunday: a Wednesday start
  // goes back 3 days, a Sunday start none.
  const firstWeek = start.minus({ days: start.weekday % 7 });
  const times: ShiftTimes[] = [];
  // With an interval of 2 this walks 56 days, of which every other week counts.
  for (let index = 0; index < WEEKS_AHEAD * 7 * interval; index++) {
    const day = first.plus({ days: index });
    const week = Math.floor(calendarDays(firstWeek, day) / 7);
    const isWanted = rule.frequency === 'Daily' || (week % interval === 0 && days.includes(day.toFormat('cccc')));
    const made = timesOn(day, rule.startTime, rule.endTime);
    // The walk may begin at midnight, so a 09:00 shift is left out when `from` is 10:00 on that
    // day.
    if (isWanted && made.shiftStartTime >= from) times.push(made);
  }
  return times;
}
