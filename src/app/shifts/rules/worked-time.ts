import type { Millis, Seconds } from '@app/core/time/time';
import type { ShiftAssignment, TrackerBreak } from '@app/records/shifts/shift';

interface WorkedSpan {
  start: Seconds;
  /** Missing or 0 while the clock runs. */
  end?: Seconds | null;
  breaks?: readonly TrackerBreak[];
}

/** Time worked so far by the clock, without the breaks. Hours that are only asked for are not worked ones. */
export function totalTimeWorked(assignment: Pick<ShiftAssignment, 'tracker'> | undefined, now: Seconds): Millis {
  return assignment?.tracker ? timeWorked(assignment.tracker, now) : 0;
}

/**
 * Only what lies after the start counts, which is still ahead after an early clock-in. A break that still runs, or ran
 * when the worker clocked out, is time off to the end.
 */
export function timeWorked(span: WorkedSpan, now: Seconds): Millis {
  if (!span.start) return 0;
  const until = span.end || now;
  let worked = 0;
  let resumed = span.start;
  for (const { start, end } of span.breaks ?? []) {
    worked += Math.max(0, Math.min(start, until) - resumed);
    resumed = Math.max(resumed, end || until);
  }
  return (worked + Math.max(0, until - resumed)) * 1000;
}
