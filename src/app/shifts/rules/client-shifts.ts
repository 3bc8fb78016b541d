import { HOME_ZONE } from '@app/core/places/regions';
import { addDays, isSameDay, startOfDay, wallClock, type Seconds } from '@app/core/time/time';
import { type CalendarJobStatus, eventStyleByJobStatus, evaluateJobStatus } from './calendar-job-status';
import { checkSimilarTimings, getDateRange } from './recurring-dates';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { rateOf } from './shift-earnings';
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
      const isGroup = Boolean(item.recurringShift?.isTrue && item.jobs?.length);
      const jobStatus = evaluateJobStatus(item);
      const shared = {
        ...item,
        formattedRate: rateOf(item, isGroup),
        similarTimings: isGroup ? checkSimilarTimings(item) : true,
        ...(isGroup && { dateRange: getDateRange(item) }),
        jobStatus,
      };
      return (isGroup ? (item.jobs ?? []) : [item]).map(({ shiftStartTime, shiftEndTime }) => ({
        ...shared,
        shiftStartTime,
        shiftEndTime,
        startTime: optimizeTime(shiftStartTime),
        endTime: optimizeTime(shiftEndTime),
        className: eventStyleByJobStatus(jobStatus, shiftStartTime < now),
      }));
    })
    .sort((one, other) => one.shiftStartTime - other.shiftStartTime);
}

/** Today's shifts, those of the rest of the week (up to Saturday), and all later ones. */
export function groupClientShiftsByDuration(
  items: readonly ShiftRequestItem[],
  now: Seconds,
  zone = HOME_ZONE,
): GroupedClientShifts {
  const today = startOfDay(now, zone);
  const nextWeek = addDays(today, 7 - wallClock(today, zone).weekday, zone);
  const coming = formatGroupedClientShifts(items, now).filter(({ shiftStartTime }) => shiftStartTime >= today);
  const isToday = ({ shiftStartTime }: FormattedClientShift): boolean => isSameDay(shiftStartTime, now, zone);
  const later = coming.filter((shift) => !isToday(shift));
  return {
    today: coming.filter(isToday),
    inWeek: later.filter(({ shiftStartTime }) => shiftStartTime < nextWeek),
    inMonth: later.filter(({ shiftStartTime }) => shiftStartTime >= nextWeek),
  };
}
