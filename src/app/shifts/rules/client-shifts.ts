/*
 * Turns a business's requests into a flat list of single shifts sorted by start, then deals them
 * out into today, this week and later. Because the sorting happens before the dealing, each list
 * stays in order without another sort. Both steps use the clock of the shift's own place, so one
 * moment can fall on different days for two shifts.
 */
import { addDays, startOfDay, wallClock, type Seconds } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import { type CalendarJobStatus, eventStyleByJobStatus, evaluateJobStatus } from './calendar-job-status';
import { checkSimilarTimings, getDateRange } from './recurring-dates';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { optimizeTime } from './shift-texts';

/** One coming shift of a business; the shifts of a group come one by one, each with the group's fields. */
export type FormattedClientShift = ShiftRequestItem & {
  readonly startTime: string;
  readonly endTime: string;
  readonly formattedRate: number;
  readonly similarTimings?: boolean;
  readonly dateRange?: string;
  readonly jobStatus: CalendarJobStatus;
  readonly className: string;
};

export interface GroupedClientShifts {
  readonly today: FormattedClientShift[];
  readonly inWeek: FormattedClientShift[];
  readonly inMonth: FormattedClientShift[];
}

/** By start, earliest first. */
function formatGroupedClientShifts(items: readonly ShiftRequestItem[], now: Seconds): FormattedClientShift[] {
  return items
    .flatMap((item) => {
      // A group without jobs is treated as a single shift, so it still yields one entry.
      const isGroup = Boolean(item.recurringShift.isTrue && item.jobs?.length);
      // Judged once for the whole item and without the ongoing flag, so "ongoing" does not arise
      // here.
      const jobStatus = evaluateJobStatus(item);
      const shared = {
        ...item,
        formattedRate: item.rate,
        similarTimings: isGroup ? checkSimilarTimings(item) : true,
        ...(isGroup && { dateRange: getDateRange(item) }),
        jobStatus,
      };
      const { zone } = shiftClock(item);
      // The job gives only its two times; all other fields, the id included, are the group's. The
      // class name is worked out per job because some may be past and others not.
      return (isGroup ? (item.jobs ?? []) : [item]).map(({ shiftStartTime, shiftEndTime }) => ({
        ...shared,
        shiftStartTime,
        shiftEndTime,
        startTime: optimizeTime(shiftStartTime, zone),
        endTime: optimizeTime(shiftEndTime, zone),
        className: eventStyleByJobStatus(jobStatus, shiftStartTime < now),
      }));
    })
    .sort((one, other) => one.shiftStartTime - other.shiftStartTime);
}

/** Today's shifts, those of the rest of the week (up to Saturday), and all later ones: by the days where they are. */
export function groupClientShiftsByDuration(items: readonly ShiftRequestItem[], now: Seconds): GroupedClientShifts {
  const groups: GroupedClientShifts = { today: [], inWeek: [], inMonth: [] };
  for (const shift of formatGroupedClientShifts(items, now)) {
    const { zone } = shiftClock(shift);
    const today = startOfDay(now, zone);
    // Midnight after Saturday. On Thursday, March 6, weekday is 4, so 3 days are added and the
    // bound is March 9; on Saturday it is tomorrow, which leaves inWeek empty.
    const nextWeek = addDays(today, 7 - wallClock(today, zone).weekday, zone);
    // Compares with midnight, not with now, so a shift that began earlier today is still listed.
    if (shift.shiftStartTime < today) continue;
    if (shift.shiftStartTime < addDays(today, 1, zone)) groups.today.push(shift);
    else groups[shift.shiftStartTime < nextWeek ? 'inWeek' : 'inMonth'].push(shift);
  }
  return groups;
}
