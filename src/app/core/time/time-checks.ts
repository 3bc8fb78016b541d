import type { UserRecord } from '@app/records/users/user-record';
import type { Shift } from '@app/records/shifts/shift';
import { DAY, formatTime, HOUR, MINUTE, monthsIn, type Seconds } from './time';
import { ownZone } from '../places/clocks';

/** From 15 minutes before the start to the end, both included. */
export function isShiftOngoing(start: Seconds, end: Seconds, now: Seconds): boolean {
  return now >= start - 15 * MINUTE && now <= end;
}

/** The latest start and the earliest end that a shift under way may have. */
export function evaluateOngoingTimeBounds(now: Seconds): [latestStart: Seconds, earliestEnd: Seconds] {
  return [now + 15 * MINUTE, now - 2 * HOUR];
}

/** At most 14 days from the earlier to the later time. */
export function not14daysPast(later: Seconds, earlier: Seconds): boolean {
  return Math.ceil((later - earlier) / DAY) < 15;
}

/** Begun months count as whole ones, so this ends after 11 months. */
export function not12monthsPassed(time: Seconds, now: Seconds): boolean {
  return Math.ceil(monthsIn((now - time) * 1000)) < 12;
}

/** Whether a worker has marked today as available, by date or by weekday; undefined for other users. */
export function isAvailableToday(
  user: Pick<UserRecord, 'type' | 'address' | 'availability_schedule' | 'schedule'>,
  now: Seconds,
): boolean | undefined {
  if (user.type !== 'staffer') {
    return undefined;
  }
  const zone = ownZone(user);
  const today = formatTime(now, 'MMMM Do YYYY', zone);
  const weekday = formatTime(now, 'dddd', zone);
  return (
    (user.availability_schedule ?? []).some(({ date }) => date === today) ||
    (user.schedule?.availability ?? []).some(
      ({ day }) => (typeof day === 'string' || Array.isArray(day)) && day.includes(weekday),
    )
  );
}

/** A business can dispute hours for 48 hours after the shift's end, without a card on file for 120. */
export function checkDisputeButtonCondition(
  shift: Pick<Shift, 'shiftEndTime'> | null | undefined,
  user: Pick<UserRecord, 'customer'> | null | undefined,
  now: Seconds,
): boolean | undefined {
  if (!shift?.shiftEndTime || !user) {
    return undefined;
  }
  return now - shift.shiftEndTime < (user.customer?.hasCreditCard ? 48 : 120) * HOUR;
}
