import { HOUR, type Millis, type Seconds, formatSpan } from '@app/core/time/time';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import { timeWorked, totalTimeWorked } from '@app/shifts/rules/worked-time';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import type { Span } from '../choose-time/choose-time-rules';

/** A shorter shift is announced as this long. */
const LEAST_HOURS: Millis = 4 * HOUR * 1000;

/** Manual time can be asked for until 24 hours, to the nearest hour, after the end. */
export function isOpenToManualTime(shift: Shift, worker: string, now: Seconds): boolean {
  const entry = assignmentOf(shift.staffersAndShifts, worker);
  const hasWorked = Boolean(entry?.isConfirmedShift) && (entry?.state === 'accepted' || entry?.state === 'complete');
  return hasWorked && shift.shiftEndTime < now && Math.round((now - shift.shiftEndTime) / HOUR) < 25;
}

export function isUnverified(shift: Shift, worker: string): boolean {
  const entry = assignmentOf(shift.staffersAndShifts, worker);
  return entry?.state === 'complete' && !entry.tracker?.hasLoggedHoursConfirm;
}

/** The hours that were asked for, else the tracked ones; "0" without either. */
export function getTrackedTime(entry: ShiftAssignment | undefined, pattern: 'h:mm' | 'hh:mm:ss', now: Seconds): string {
  const { tracker, manulStartTime: start, manulEndTime: end } = entry ?? {};
  const isAskedFor = start && end && !tracker?.hasLoggedHoursConfirm;
  const span = isAskedFor ? { start, end, breaks: tracker?.breaks } : tracker;
  return span ? formatSpan(timeWorked(span, now), pattern) : '0';
}

export function hoursToLog(entry: ShiftAssignment | undefined, now: Seconds): string {
  return formatSpan(Math.max(totalTimeWorked(entry, now), LEAST_HOURS));
}

/** The shift's own times stand in for what the tracker lacks. */
export function trackedSpan(shift: Shift, entry: ShiftAssignment | undefined): Span {
  const { start, end, breaks } = entry?.tracker ?? {};
  return { start: start || shift.shiftStartTime, end: end || shift.shiftEndTime, breaks };
}
