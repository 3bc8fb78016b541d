import type { Millis, Seconds } from '@app/core/time/time';
import type { ShiftAssignment } from '@app/records/shifts/shift';

/**
 * Time worked so far, without the breaks. A break that still runs, or ran when the worker clocked out, is time off
 * to the end.
 */
export function totalTimeWorked(assignment: Pick<ShiftAssignment, 'tracker'> | undefined, now: Seconds): Millis {
  const tracker = assignment?.tracker;
  if (!tracker?.start) {
    return 0;
  }
  const breaks = tracker.breaks ?? [];
  let worked = 0;
  let resumed = tracker.start;
  for (const { start, end } of breaks) {
    worked += resumed ? start - resumed : 0;
    resumed = end;
  }
  const isRunning = !breaks.length || tracker.state === 'played';
  const until = tracker.end || (isRunning ? now : 0);
  return (worked + (resumed && until ? until - resumed : 0)) * 1000;
}
