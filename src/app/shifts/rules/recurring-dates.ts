import { formatRecurrentShiftDates, stringifyRecurringShiftsForClient } from '@app/core/time/date-texts';
import { formatTime, type Seconds } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';

type Times = Pick<Shift, 'shiftStartTime' | 'shiftEndTime' | 'timeZone'>;
type Group = Pick<Shift, 'recurringShift'> & { readonly jobs?: readonly Times[] };

/** False when some shift differs from the first one in both its start and its end time of day. */
export function checkSimilarTimings({ jobs }: { readonly jobs?: readonly Times[] }): boolean | undefined {
  if (!jobs?.length) {
    return undefined;
  }
  const [first] = jobs;
  const clock = (time: Seconds): string => formatTime(time, 'hh:mm a', first.timeZone);
  const start = clock(first.shiftStartTime);
  const end = clock(first.shiftEndTime);
  return !jobs.some((job) => clock(job.shiftStartTime) !== start && clock(job.shiftEndTime) !== end);
}

/** The days of a group: its template's rule, or the dates themselves. */
export function getDateRange({ recurringShift, jobs = [] }: Group): string | undefined {
  const template = recurringShift?.recurrentShiftTemplate?.[0];
  if (template) {
    return formatRecurrentShiftDates(template);
  }
  return jobs.length
    ? stringifyRecurringShiftsForClient(
        jobs[0].timeZone,
        jobs.map(({ shiftStartTime }) => shiftStartTime),
      )
    : undefined;
}
