import { nowInSeconds, timeOfReading, uncheckedReading } from '@app/core/time/present';
import type { Seconds } from '@app/core/time/time';
import type { PressPlace, Shift, ShiftAssignment, TrackerBreak } from '@app/records/shifts/shift';
import { type EntryChange, clockedIn, withOwnEntry } from './tracker-changes';

/**
 * A change by a press that is made now. Where the server hasn't told its time since the app was opened, the entry also
 * keeps what the device's clock showed, for `byServersClock`.
 */
export function pressed(change: (entry: ShiftAssignment, at: Seconds) => ShiftAssignment): EntryChange {
  const now = nowInSeconds();
  const shown = uncheckedReading();
  return (entry) => {
    if (shown === undefined) return change(entry, now);
    // A clock that is behind must not bring the presses out of their order, nor two of them together.
    const at = Math.max(now, latestTime(entry) + 1);
    const changed = change(entry, at);
    return changed === entry ? entry : { ...changed, readings: [...(entry.readings ?? []), { at, shown }] };
  };
}

/** The same for a clock-in, which its rules may have moved to the scheduled start. */
export function begun(shift: Shift, start: Seconds, place?: PressPlace): EntryChange {
  const isScheduled = start === shift.shiftStartTime;
  const isTold = isScheduled || uncheckedReading() === undefined;
  return (entry) => {
    const changed = clockedIn(entry, start, place);
    return isTold || entry.tracker ? changed : { ...changed, readings: [{ at: start, shown: start * 1000 }] };
  };
}

/** The worker's presses once the server has told its time: none of them lies ahead. */
export function byServersClock(shift: Shift, worker: string): Shift {
  return withOwnEntry(shift, worker, ({ readings = [], ...entry }) => {
    const now = nowInSeconds();
    const told = (time: Seconds): Seconds => {
      const reading = readings.find(({ at }) => at === time);
      return reading ? Math.min(timeOfReading(reading.shown), now) : time;
    };
    const toldBreaks = (breaks: readonly TrackerBreak[]) =>
      breaks.map(({ start, end }) => ({ start: told(start), end: told(end) }));
    const { tracker, unsent, wishToGo } = entry;
    const { start, breaks, end } = unsent ?? {};
    // Who clocks in early begins with the shift.
    const startTold = start && (told(start) === start ? start : Math.max(told(start), shift.shiftStartTime));
    return {
      ...entry,
      ...(wishToGo && { wishToGo: { ...wishToGo, at: Math.min(told(wishToGo.at), now) } }),
      ...(tracker && {
        tracker: { ...tracker, start: startTold ?? tracker.start, breaks: toldBreaks(tracker.breaks ?? []) },
      }),
      ...(unsent && {
        unsent: {
          ...unsent,
          ...(startTold && { start: startTold }),
          ...(breaks && { breaks: toldBreaks(breaks) }),
          ...(end && { end: { ...end, end: Math.min(told(end.end), now) } }),
        },
      }),
    };
  });
}

function latestTime({ tracker, wishToGo }: ShiftAssignment): Seconds {
  const breaks = tracker?.breaks ?? [];
  return Math.max(0, tracker?.start ?? 0, wishToGo?.at ?? 0, ...breaks.flatMap(({ start, end }) => [start, end]));
}
