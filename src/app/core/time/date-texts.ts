import type { RecurrentShiftTemplate, Shift } from '@app/records/shifts/shift';
import { formatTime, isSameDay, wallClock, wholeDaysBetween, type Seconds, type Zone } from './time';
import { shiftClock } from '../places/clocks';

/** One start and end time of day of a recurring group, with the dates it holds for. */
export interface FormattedRange {
  readonly range: string;
  readonly startTime: string;
  readonly endTime: string;
  readonly shiftStartTime: readonly Seconds[];
  readonly shiftEndTime: readonly Seconds[];
}

type GroupShift = Pick<Shift, 'shiftStartTime' | 'shiftEndTime' | 'timeZone'>;

/** Days that follow each other within one month. */
interface Run {
  readonly first: Seconds;
  readonly last: Seconds;
}

function ascending(times: readonly Seconds[]): Seconds[] {
  return [...times].sort((one, other) => one - other);
}

/** "Jan  05, 06 | Feb  01". A month's days stand together whatever their year. */
export function stringifyRecurringShifts(zone: Zone, times: readonly Seconds[]): string {
  const months = new Map<string, string[]>();
  for (const time of ascending(times)) {
    const month = formatTime(time, 'MMM', zone);
    months.set(month, [...(months.get(month) ?? []), formatTime(time, ' DD', zone)]);
  }
  return [...months].map(([month, days]) => `${month} ${days.join(',')}`).join(' | ');
}

/** The dates as runs of days: "Jan 5-7 & 10", "Jan 30-31 , Feb 1-2"; a single date with its year. */
export function stringifyRecurringShiftsForClient(zone: Zone, times: readonly Seconds[]): string {
  const days = ascending(times);
  if (days.length < 2) {
    return formatTime(days[0], 'MMM D, YYYY', zone);
  }
  const runs = runsOfDays(days, zone);
  let text = '';
  let monthBefore = '';
  for (const { first, last } of runs) {
    const month = formatTime(first, 'MMM', zone);
    text += text && (month === monthBefore ? ' & ' : ' , ');
    text += formatTime(first, text.includes(month) ? 'D' : 'MMM D', zone);
    text += isSameDay(first, last, zone) ? '' : formatTime(last, '-D', zone);
    monthBefore = month;
  }
  const lastRun = runs[runs.length - 1];
  // Texts that end with a long run in another month have always started with a blank.
  const blank = runs.length > 1 && !text.includes('&') && wholeDaysBetween(lastRun.first, lastRun.last, zone) > 1;
  return (blank ? ' ' : '') + text.replace(/&(?=.*&)/gu, ',');
}

function runsOfDays(days: readonly Seconds[], zone: Zone): Run[] {
  const runs: Run[] = [];
  for (const day of days) {
    const run = runs.at(-1);
    if (run && areDatesInContinuation(run.last, day, zone)) {
      runs[runs.length - 1] = { first: run.first, last: day };
    } else {
      runs.push({ first: day, last: day });
    }
  }
  return runs;
}

function areDatesInContinuation(last: Seconds, next: Seconds, zone: Zone): boolean {
  return (
    wallClock(last, zone).month === wallClock(next, zone).month &&
    (isSameDay(last, next, zone) || wholeDaysBetween(last, next, zone) === 1)
  );
}

/** "Jan 5" or "Jan 5-9". */
export function formatDateRange(first: Seconds, last: Seconds, zone: Zone): string {
  const start = formatTime(first, 'MMM D', zone);
  return isSameDay(first, last, zone) ? start : start + formatTime(last, '-D', zone);
}

/** The group with a `formattedRange` for each pair of start and end time of day that its shifts have. */
export function withDateRanges<
  S extends GroupShift,
  G extends { readonly timeZone: string; readonly jobs: readonly S[] },
>(group: G): G & { formattedRange: FormattedRange[] } {
  const { zone } = shiftClock({ ...group, shiftStartTime: 0 });
  const jobs = group.jobs.map((job) => ({
    ...job,
    formattedStartTime: formatTime(job.shiftStartTime, 'hh:mm a', zone),
    formattedEndTime: formatTime(job.shiftEndTime, 'hh:mm a', zone),
  }));
  const startTimes = new Set(jobs.map((job) => job.formattedStartTime));
  const formattedRange = [...startTimes].flatMap((startTime) => {
    const sameStart = jobs.filter((job) => job.formattedStartTime === startTime);
    return [...new Set(sameStart.map((job) => job.formattedEndTime))].map((endTime) => {
      const shifts = sameStart.filter((job) => job.formattedEndTime === endTime);
      const shiftStartTime = ascending(shifts.map((shift) => shift.shiftStartTime));
      return {
        range: stringifyRecurringShifts(zone, shiftStartTime).replaceAll(',', ' | '),
        startTime,
        endTime,
        shiftStartTime,
        shiftEndTime: shifts.map((shift) => shift.shiftEndTime),
      };
    });
  });
  return { ...group, jobs, formattedRange };
}

/** "Every Mon-Fri from Jan 05", for weekly templates with their own days. */
export function formatRecurrentShiftDates(
  template: Pick<RecurrentShiftTemplate, 'startDate' | 'intervalType' | 'days'>,
  zone: Zone,
): string {
  const days = template.intervalType === 'Weekly' ? formatDaysAfterEvery(template.days) : 'Mon-Fri';
  return `Every ${days} from ${formatTime(template.startDate, 'MMM DD', zone)}`;
}

/** What stands after "Every ": "Monday", "Mon & Wed", "Mon, Wed & Fri". */
export function formatDaysAfterEvery(days: readonly string[] | null | undefined): string {
  return days?.length === 1 ? days[0] : joinShortDays(days ?? []);
}

export function joinShortDays(days: readonly string[]): string {
  const names = days.map((day) => day.slice(0, 3));
  return names.length < 2 ? names.join('') : `${names.slice(0, -1).join(', ')} & ${names[names.length - 1]}`;
}

/** Hour and minutes with the hours after midnight counted on: 1:30 at night is "25.30". */
export function parse29HourFormat(time: Seconds, zone: Zone): string {
  const { hour, minute } = wallClock(time, zone);
  return `${hour < 6 ? hour + 24 : hour}.${String(minute).padStart(2, '0')}`;
}
