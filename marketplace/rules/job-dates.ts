import type { RecurrenceRule, RecurringDates } from '../../src/app/records/requests/posting-requests.ts';
import type { RecurrentShiftTemplate } from '../../src/app/records/shifts/shift.ts';
import { calendarDays, clockTimeOn, inZone, readDay } from '../basics/dates.ts';
import type { ShiftTimes } from './posted-jobs.ts';
import { refuse } from '../basics/refusal.ts';

const WEEKS_AHEAD = 4;

/** The clock times of `start` and `end` on another day; a night shift ends on the next. */
export function timesOn(day: ReturnType<typeof inZone>, start: number, end: number): ShiftTimes {
  const first = inZone(start, day.zoneName ?? '');
  const last = inZone(end, day.zoneName ?? '');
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

/** How often a repetition comes: every day, or on some days of every Nth week. */
const intervalOf = ({ frequency, repeatInterval }: Partial<RecurrenceRule>): number =>
  frequency === 'Daily' ? 1 : Number(repeatInterval) || 1;

/** The rule as it is kept and read back. */
export function ruleFields(rule: Partial<RecurrenceRule>, zone: string): Omit<RecurrentShiftTemplate, '_id'> {
  const day = readDay(rule.startDate ?? '', 'MM/dd/yyyy', zone);
  if (!day || !rule.startTime || !rule.endTime) refuse(422, 'recurrentShiftTemplate is missing or not valid');
  return {
    intervalType: rule.frequency ?? 'Weekly',
    interval: intervalOf(rule),
    days: rule.days ?? [],
    startDate: timesOn(day, rule.startTime, rule.endTime).shiftStartTime,
    startTime: rule.startTime,
    endTime: rule.endTime,
  };
}

/** The shifts that a repetition makes from `from` on, for its next weeks. */
export function repeatedTimes(
  { intervalType, interval, days, startDate, startTime, endTime }: Omit<RecurrentShiftTemplate, '_id'>,
  zone: string,
  from: number,
): ShiftTimes[] {
  const isDaily = intervalType === 'Daily';
  if (!isDaily && !days.length) refuse(422, 'days is missing or not valid');
  const start = inZone(startDate, zone).startOf('day');
  const first = inZone(Math.max(from, startDate), zone);
  const until = first.plus({ weeks: WEEKS_AHEAD }).toUnixInteger();
  const firstWeek = start.minus({ days: start.weekday % 7 });
  const times: ShiftTimes[] = [];
  for (let index = 0; index <= WEEKS_AHEAD * 7; index++) {
    const day = first.startOf('day').plus({ days: index });
    const week = Math.floor(calendarDays(firstWeek, day) / 7);
    const isWanted = isDaily || (week % Number(interval) === 0 && days.includes(day.toFormat('cccc')));
    const made = timesOn(day, startTime, endTime);
    if (isWanted && made.shiftStartTime >= from && made.shiftStartTime < until) times.push(made);
  }
  return times.length ? times : refuse(422, 'recurrentShiftTemplate is missing or not valid');
}
