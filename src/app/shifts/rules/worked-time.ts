import type { Millis, Seconds } from '@app/core/time/time';
import type { ShiftAssignment } from '@app/records/shifts/shift';

/**
 * Time worked so far, without the breaks. Only what lies after the tracker's start counts, which is still ahead after
 * an early clock-in. A break that still runs, or ran when the worker clocked out, is time off to the end.
 */
export function totalTimeWorked(assignment: Pick<ShiftAssignment, 'tracker'> | undefined, now: Seconds): Millis {
  const tracker = assignment?.tracker;
  if (!tracker?.start) {
    return 0;
  }
  const until = tracker.end || now;
  let worked = 0;
  let resumed = tracker.start;
  for (const { start, end } of tracker.breaks ?? []) {
    worked += Math.max(0, Math.min(start, until) - resumed);
    resumed = Math.max(resumed, end || until);
  }
  return (worked + Math.max(0, until - resumed)) * 1000;
}
