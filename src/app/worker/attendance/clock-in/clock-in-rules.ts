import { MINUTE, type Seconds } from '@app/core/time/time';

/** From when a clock-in at this moment counts, or why there can be none. Begun minutes don't count. */
export function clockInTime(shiftStartTime: Seconds, now: Seconds): { start: Seconds } | { refusal: string } {
  const minutesToStart = Math.trunc((shiftStartTime - now) / MINUTE);
  if (minutesToStart > 15) {
    return { refusal: 'You can only clock in up to 15 minutes before, or 2 hours after the scheduled start time' };
  }
  if (minutesToStart < -120) {
    return { refusal: 'You can only start this shift within 2 hours of the scheduled start time' };
  }
  return { start: minutesToStart > 0 ? shiftStartTime : now };
}
