import type { Seconds } from '@app/core/time/time';

export type TimeControl = 'startTime' | 'endTime';

/** What is wrong with a shift's start or end; `now` null leaves the present out. Equal times are right. */
export function timeError(which: TimeControl, start: Seconds, end: Seconds, now: Seconds | null): string | null {
  if (which === 'startTime') {
    if (now !== null && start <= now) return 'Start time cannot be before the current time ';
    return end < start ? 'Start time cannot be after end time' : null;
  }
  if (end < start) return 'End time cannot be before start time';
  return now !== null && end < now ? 'End time cannot be before the current time' : null;
}
