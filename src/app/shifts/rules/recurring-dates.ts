import { stringifyRecurringShiftsForClient } from '@app/core/time/date-texts';
import { formatTime, type Seconds } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift } from '@app/records/shifts/shift';
import { templateOf } from './recurring-shifts';

type Times = Pick<Shift, 'shiftStartTime' | 'shiftEndTime' | 'timeZone'>;
type Starts = Pick<Shift, 'shiftStartTime' | 'timeZone'>;
type Group = Pick<Shift, 'recurringShift'> & { readonly jobs?: readonly Starts[] };

/** False as soon as one shift starts or ends at another time of day than the first one. */
export function checkSimilarTimings({ jobs }: { readonly jobs?: readonly Times[] }): boolean | undefined {
  if (!jobs?.length) {
    return undefined;
  }
  const [first] = jobs;
  const { zone } = shiftClock(first);
  const clock = (time: Seconds): string => formatTime(time, 'hh:mm a', zone);
  const start = clock(first.shiftStartTime);
  const end = clock(first.shiftEndTime);
  return jobs.every((job) => clock(job.shiftStartTime) === start && clock(job.shiftEndTime) === end);
}

/** The days of a group: the dates themselves or, where it renews itself and has many, the first and the last. */
export function getDateRange({ recurringShift, jobs = [] }: Group): string | undefined {
  if (!jobs.length) return undefined;
  if (templateOf({ recurringShift })) return firstToLastDay(jobs);
  return stringifyRecurringShiftsForClient(
    shiftClock(jobs[0]).zone,
    jobs.map(({ shiftStartTime }) => shiftStartTime),
  );
}

/** "Mar 25 to 27", "Dec 30 to Jan 26"; a single day as "Mar 25". */
export function firstToLastDay(shifts: readonly Starts[]): string {
  const inOrder = [...shifts].sort((one, other) => one.shiftStartTime - other.shiftStartTime);
  const first = inOrder[0];
  const last = inOrder[inOrder.length - 1];
  const from = shiftClock(first).start;
  const to = shiftClock(last).start;
  if (from('MMM D') === to('MMM D')) return from('MMM D');
  return `${from('MMM D')} to ${to(from('MMM YYYY') === to('MMM YYYY') ? 'D' : 'MMM D')}`;
}
