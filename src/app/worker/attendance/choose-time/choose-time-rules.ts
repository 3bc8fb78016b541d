import { HOUR, type Seconds, addDays, endOfDay, startOfDay, type Zone } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { Shift, TrackerBreak } from '@app/records/shifts/shift';

/** Where the two knobs stand at first, and the ends of their range. */
export interface TimeSliderOptions {
  floor: Seconds;
  ceil: Seconds;
  min: Seconds;
  max: Seconds;
}

export interface ChosenTimeRange {
  startTime: Seconds;
  endTime: Seconds;
  breaks: readonly TrackerBreak[];
}

export interface Span {
  start: Seconds;
  end: Seconds;
  /** Time off in between. */
  breaks?: readonly TrackerBreak[];
}

export type SpanFault = 'early start' | 'over time' | 'no length';

/** The whole days, where the shift is, on which the span lies, up to the present. */
export function sliderFor({ start, end }: Span, zone: Zone, now: Seconds): TimeSliderOptions {
  // After an early clock-in the start is still ahead.
  const ceil = Math.max(start, end);
  const max = Math.max(ceil, Math.min(endOfDay(ceil, zone), now));
  return { floor: start, ceil, min: startOfDay(start, zone), max };
}

export function isSameHours(one: Span, other: Span): boolean {
  return timesOf(one).join() === timesOf(other).join();
}

/** A break that runs is time off to the end. */
function timesOf({ start, end, breaks = [] }: Span): Seconds[] {
  return [start, end, ...breaks.flatMap((taken) => [taken.start, taken.end || end])];
}

/**
 * The span to send for what a worker has chosen, or what is wrong with it. What nobody has moved was never typed, nor was
 * the end at an `earlier` press.
 */
export function checkChosenTimes(
  { startTime: start, endTime, breaks }: ChosenTimeRange,
  shift: Pick<Shift, 'shiftStartTime' | 'shiftEndTime' | 'timeZone'>,
  shown: Span,
  earlier = shown.end,
): Span | SpanFault {
  const chosen = { start, end: endTime, breaks };
  if ([shown.end, earlier].some((end) => isSameHours(chosen, { ...shown, end }))) return chosen;
  if (start < shift.shiftStartTime && start !== shown.start) return 'early start';
  // On a range of two days, so long a span is a knob on the wrong day.
  const dayBefore = addDays(endTime, -1, shiftClock(shift).zone);
  const end = endTime - start > 14 * HOUR && dayBefore > start ? dayBefore : endTime;
  if (end <= start) return 'no length';
  return end > shift.shiftEndTime + 2 * HOUR ? 'over time' : { ...chosen, end };
}
