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
    // A clock that is behind must not bring the breaks out of their order, nor two presses together.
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
    const told = (time: Seconds, shown = readings.find(({ at }) => at === time)?.shown): Seconds =>
      shown === undefined ? time : Math.min(timeOfReading(shown), now);
    // Who clocks in early begins with the shift.
    const toldStart = (time: Seconds) => (told(time) === time ? time : Math.max(told(time), shift.shiftStartTime));
    const toldBreaks = (breaks: readonly TrackerBreak[]) =>
      breaks.map(({ start, end }) => ({ start: told(start), end: end && Math.max(told(start), told(end)) }));

    const { tracker, unsent, wishToGo } = entry;
    const changed = { ...entry };
    if (wishToGo) {
      changed.wishToGo = { ...wishToGo, at: Math.min(told(wishToGo.at, wishToGo.shown), now), shown: undefined };
    }
    if (tracker) changed.tracker = { ...tracker, start: toldStart(tracker.start), breaks: toldBreaks(tracker.breaks) };
    if (unsent) {
      const { start, breaks, end } = unsent;
      changed.unsent = {
        ...unsent,
        ...(start && { start: toldStart(start) }),
        ...(breaks && { breaks: toldBreaks(breaks) }),
        ...(end && {
          end: {
            ...end,
            end: Math.min(told(end.end, end.shown), now),
            shown: undefined,
            ...(end.start && { start: toldStart(end.start) }),
          },
        }),
      };
    }
    return changed;
  });
}

/** As soon as the server has: until then the device's own clock tells them all. */
export function toldByNow(shift: Shift, worker: string): Shift {
  return uncheckedReading() === undefined ? byServersClock(shift, worker) : shift;
}

function latestTime({ tracker, readings = [] }: ShiftAssignment): Seconds {
  const breaks = tracker?.breaks ?? [];
  const times = [...breaks.flatMap(({ start, end }) => [start, end]), ...readings.map(({ at }) => at)];
  return Math.max(0, tracker?.start ?? 0, ...times);
}
