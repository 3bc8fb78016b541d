import type { Shift, ShiftRequestItem, ShiftTracker } from '@app/records/shifts/shift';
import { pluralizeText } from '@app/core/text/texts';
import { DAY, formatTime, HOUR, MINUTE, type Seconds } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';

/** Of a group's line, its id is that of the group and its times those of its first shift. */
export type AttendedShift = Shift & Partial<Pick<ShiftRequestItem, 'hiredStaffers'>>;

export interface ShiftAttendance {
  isShiftLate: boolean;
  /** Only while the worker hasn't clocked in. */
  shiftTimingDescription?: string;
  clockInTime?: string;
  clockOutTime?: string;
}

const LATEST_CLOCK_IN = 15;

export function attendanceOn(shift: AttendedShift, workerId: string, now: Seconds): ShiftAttendance {
  const { shiftStartTime } = shift;
  const tracker = trackerOf(shift, workerId);
  if (!tracker) return untilStart(shiftStartTime - now);
  const clockOf = (time: Seconds | null | undefined) =>
    time ? formatTime(time, 'hh:mm a', shiftClock(shift).zone) : undefined;
  return {
    isShiftLate: Boolean(tracker.start) && wholeMinutes(tracker.start - shiftStartTime) > LATEST_CLOCK_IN,
    clockInTime: clockOf(tracker.start),
    clockOutTime: clockOf(tracker.end),
  };
}

const wholeMinutes = (span: Seconds): number => Math.trunc(span / MINUTE);

/** The workers of a group come with the trackers of its first shift, also when another of its shifts is shown. */
function trackerOf(shift: AttendedShift, workerId: string): ShiftTracker | undefined {
  const tracker = shift.hiredStaffers?.find(({ _id }) => _id === workerId)?.tracker;
  const isOfAnother = tracker?.job && tracker.job !== shift._id && groupIdOf(shift) !== shift._id;
  return isOfAnother ? undefined : tracker;
}

function untilStart(span: Seconds): ShiftAttendance {
  const minutes = wholeMinutes(span);
  if (minutes < 0) {
    return { isShiftLate: true, shiftTimingDescription: `${pluralizeText(-minutes, 'minute')} late` };
  }
  const length =
    minutes > DAY / MINUTE
      ? pluralizeText(Math.trunc(span / DAY), 'day')
      : minutes < 60
        ? pluralizeText(minutes, 'minute')
        : pluralizeText(Math.trunc(span / HOUR), 'hour');
  return { isShiftLate: false, shiftTimingDescription: `Shift will start in ${length}` };
}
