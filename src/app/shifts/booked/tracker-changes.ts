import type { Seconds } from '@app/core/time/time';
import type {
  Shift,
  ShiftAssignment,
  ShiftTracker,
  TrackerBreak,
  UnsentChanges,
  UnsentEnd,
} from '@app/records/shifts/shift';
import { assignmentOf } from '../rules/worker-shifts';

/** What happens to a worker's entry of a stored shift. Each change gives a new entry. */
export type EntryChange = (entry: ShiftAssignment) => ShiftAssignment;

export function withOwnEntry(shift: Shift, worker: string, change: EntryChange): Shift {
  const own = assignmentOf(shift.staffersAndShifts, worker);
  if (!own) return shift;
  return { ...shift, staffersAndShifts: shift.staffersAndShifts.map((entry) => (entry === own ? change(own) : entry)) };
}

/**
 * The entry with these changes shown in it and noted as unsent. Doing it twice changes nothing more. An end is only
 * noted: until the server has accepted it the clock runs on there, and would have to run on here after a refusal.
 */
export function withUnsent(entry: ShiftAssignment, changes: UnsentChanges): ShiftAssignment {
  const { start, breaks, confirmation } = changes;
  let shown = noted(entry, changes);
  if (confirmation) shown = { ...shown, isConfirmedShift: true };
  if (start) {
    const tracker: ShiftTracker = shown.tracker ?? { start, breaks: [], state: '', location: null };
    shown = { ...shown, isShiftStarted: true, tracker: { ...tracker, start } };
  }
  return breaks?.length && shown.tracker ? { ...shown, tracker: withBreaks(shown.tracker, breaks) } : shown;
}

export function clockedIn(entry: ShiftAssignment, start: Seconds): ShiftAssignment {
  return entry.tracker ? entry : withUnsent(entry, { ...entry.unsent, start });
}

export function paused(entry: ShiftAssignment, now: Seconds): ShiftAssignment {
  if (entry.tracker?.state !== 'played') return entry;
  // A device's clock may have been set back since the last break.
  const start = Math.max(now, entry.tracker.breaks?.at(-1)?.end ?? 0);
  return withUnsent(entry, { ...entry.unsent, breaks: put(entry.unsent?.breaks ?? [], [{ start, end: 0 }]) });
}

export function resumed(entry: ShiftAssignment, now: Seconds): ShiftAssignment {
  if (entry.tracker?.state !== 'paused') return entry;
  const running = (entry.tracker.breaks ?? []).filter(({ end }) => !end);
  const breaks = closed(put(entry.unsent?.breaks ?? [], running), now);
  return withUnsent({ ...entry, tracker: { ...entry.tracker, state: 'played' } }, { ...entry.unsent, breaks });
}

export function clockedOut(entry: ShiftAssignment, end: UnsentEnd): ShiftAssignment {
  return entry.tracker && !entry.tracker.end ? noted(entry, { ...entry.unsent, end }) : entry;
}

export function stopped(entry: ShiftAssignment, { start, end, isTyped }: UnsentEnd): ShiftAssignment {
  const { tracker } = entry;
  if (!tracker) return entry;
  return {
    ...entry,
    state: 'complete',
    tracker: {
      ...tracker,
      start: start ?? tracker.start,
      end,
      state: 'stopped',
      breaks: closed(tracker.breaks ?? [], end),
      hasAddedFromStaffer: isTyped ?? tracker.hasAddedFromStaffer,
    },
  };
}

/** The server has the start, and answered with its tracker. What was done since lies on top of that. */
export function startAccepted(entry: ShiftAssignment, tracker: ShiftTracker): ShiftAssignment {
  const { start, ...later } = entry.unsent ?? {};
  // Somebody else may have clocked the worker in at a later time: then the earlier one is still to be told.
  const isEarlier = start !== undefined && start < tracker.start;
  return withUnsent({ ...entry, isShiftStarted: true, tracker }, isEarlier ? { ...later, start } : later);
}

/** A tracker that the server never had goes, with all that was done on it. */
export function startTakenBack(entry: ShiftAssignment): ShiftAssignment {
  if (entry.tracker?._id) return settled(entry, 'start');
  const { tracker: _tracker, ...rest } = entry;
  return noted({ ...rest, isShiftStarted: false }, { confirmation: entry.unsent?.confirmation });
}

/** The server has the end. */
export function endAccepted(entry: ShiftAssignment, end: UnsentEnd): ShiftAssignment {
  return settled(stopped(entry, end), 'end');
}

/** Only what was sent is done with: a break that has ended since stays unsent. */
export function breaksSettled(entry: ShiftAssignment, sent: readonly TrackerBreak[]): ShiftAssignment {
  const breaks = entry.unsent?.breaks?.filter(
    ({ start, end }) => !sent.some((b) => b.start === start && b.end === end),
  );
  return noted(entry, { ...entry.unsent, breaks });
}

export function settled(entry: ShiftAssignment, change: 'start' | 'end' | 'confirmation'): ShiftAssignment {
  return noted(entry, { ...entry.unsent, [change]: undefined });
}

function noted({ unsent: _before, ...entry }: ShiftAssignment, changes: UnsentChanges): ShiftAssignment {
  const left = Object.entries(changes).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return left.length ? { ...entry, unsent: Object.fromEntries(left) } : entry;
}

function withBreaks(tracker: ShiftTracker, unsent: readonly TrackerBreak[]): ShiftTracker {
  const known = tracker.breaks ?? [];
  // A break that was ended on another device stays ended.
  const over = known.filter(({ start, end }) => end > start);
  const breaks = joined(put(put(known, unsent), over));
  if (tracker.end) return { ...tracker, breaks: closed(breaks, tracker.end) };
  return { ...tracker, breaks, state: breaks.at(-1)?.end === 0 ? 'paused' : 'played' };
}

/** A break is known by its start. */
function put(breaks: readonly TrackerBreak[], newer: readonly TrackerBreak[]): TrackerBreak[] {
  const others = breaks.filter(({ start }) => !newer.some((other) => other.start === start));
  return [...others, ...newer].sort((one, other) => one.start - other.start);
}

/** Breaks of two devices may overlap; no minute is taken off twice. */
function joined(breaks: readonly TrackerBreak[]): TrackerBreak[] {
  return breaks.reduce<TrackerBreak[]>((before, next) => {
    const last = before.at(-1);
    if (!last || (last.end && last.end <= next.start)) return [...before, next];
    return [...before.slice(0, -1), { ...last, end: next.end && Math.max(last.end, next.end) }];
  }, []);
}

function closed(breaks: readonly TrackerBreak[], at: Seconds): TrackerBreak[] {
  return breaks.map((taken) => (taken.end ? taken : { ...taken, end: Math.max(at, taken.start) }));
}
