import type { AvailabilityDay } from '@app/records/users/user-record';
import type { HireReply } from '@app/records/requests/shift-requests';
import { addDays, formatTime, parseIso, wallClock, type Zone } from '@app/core/time/time';

const FIRST_HOUR = 6;

/** The worker's available days without that of the shift; a start at night belongs to the evening before. */
export function withoutDayOf(
  { shiftDate, shiftStartTime }: HireReply,
  days: readonly AvailabilityDay[],
  zone: Zone,
): AvailabilityDay[] {
  const isNight = wallClock(shiftStartTime, zone).hour < FIRST_HOUR;
  const taken = formatTime(
    isNight ? addDays(shiftStartTime, -1, zone) : parseIso(shiftDate, zone),
    'MMMM Do YYYY',
    zone,
  );
  return days.filter(({ date }) => date !== taken);
}
