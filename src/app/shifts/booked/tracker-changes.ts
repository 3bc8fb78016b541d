import { timeOfReading } from '@app/core/time/present';
import { MINUTE, type Seconds } from '@app/core/time/time';
import type {
  PressPlace,
  Shift,
  ShiftAssignment,
  ShiftTracker,
  TrackerBreak,
  TrackerState,
  UnsentChanges,
  UnsentEnd,
  WishToGo,
} from '@app/records/shifts/shift';
import { assignmentOf } from '../rules/worker-shifts';

/** What happens to a worker's entry of a stored shift. Each change gives a new entry. */
export type EntryChange = (entry: ShiftAssignment) => ShiftAssignment;

/** Whoever presses again this much later has worked on meanwhile. */
const A_WHILE: Seconds = 5 * MINUTE;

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
  const { start, breaks } = changes;
  let shown = noted(entry, changes);
  if (start) {
    const tracker: ShiftTracker = shown.tracker ?? { start, breaks: [], state: 'played', location: null };
    shown = { ...shown, isShiftStarted: true, tracker: { ...tracker, start } };
  }
  if (breaks?.length && shown.tracker) shown = { ...shown, tracker: withBreaks(shown.tracker, breaks) };
  return hasGoneOn(shown) ? wishingToGo(shown) : shown;
}

/** Done again once the device knows its place, it adds that. */
export function clockedIn(entry: ShiftAssignment, start: Seconds, startPlace?: PressPlace): ShiftAssignment {
  if (entry.tracker?._id) return entry;
  return withUnsent(entry, { start, ...entry.unsent, ...(startPlace && { startPlace }) });
}

export function paused(entry: ShiftAssignment, now: Seconds): ShiftAssignment {
  if (entry.tracker?.state !== 'played' || entry.unsent?.end) return entry;
  // An end that another device has told may be a moment ahead.
  const start = Math.max(now, entry.tracker.breaks.at(-1)?.end ?? 0);
  return withUnsent(entry, { ...entry.unsent, breaks: put(entry.unsent?.breaks ?? [], [{ start, end: 0 }]) });
}

export function resumed(entry: ShiftAssignment, now: Seconds): ShiftAssignment {
  if (entry.tracker?.state !== 'paused' || entry.unsent?.end) return entry;
  const running = entry.tracker.breaks.filter(({ end }) => !end);
  const breaks = closed(put(entry.unsent?.breaks ?? [], running), now);
  return withUnsent({ ...entry, tracker: { ...entry.tracker, state: 'played' } }, { ...entry.unsent, breaks });
}

/** Within minutes the press still tells when the work ended, however often it is repeated. */
export function isJustNow(wish: WishToGo, now: Seconds): boolean {
  const at = wish.shown === undefined ? wish.at : timeOfReading(wish.shown);
  return Math.abs(now - at) <= A_WHILE;
}

/** After a press that came to nothing the worker has taken a break or come back from one, here or on another device. */
function hasGoneOn({ wishToGo, tracker }: ShiftAssignment): boolean {
  return Boolean(wishToGo && tracker?.breaks.some(({ start, end }) => Math.max(start, end) > wishToGo.at));
}

/** Only a clock that had begun by then can have ended then: after an early clock-in its start is still ahead. */
export function wishingToGo({ wishToGo: _before, ...entry }: ShiftAssignment, wish?: WishToGo): ShiftAssignment {
  const { tracker } = entry;
  return wish && tracker && !tracker.end && wish.at > tracker.start ? { ...entry, wishToGo: wish } : entry;
}

export function clockedOut(entry: ShiftAssignment, end: UnsentEnd): ShiftAssignment {
  return entry.tracker && !entry.tracker.end ? noted(entry, { ...entry.unsent, end }) : entry;
}

/** The clock runs on. The time of the press stays; the place may be what was wrong with it. */
export function endRefused(entry: ShiftAssignment): ShiftAssignment {
  const end = entry.unsent?.end;
  const { at, shown } = end && !end.isTyped ? { at: end.end, shown: end.shown } : (entry.wishToGo ?? {});
  return withoutUnsent(wishingToGo(entry, at ? { at, shown, button: 'Clock-out' } : undefined), 'end');
}

export function stopped(entry: ShiftAssignment, pressed: UnsentEnd): ShiftAssignment {
  const { tracker } = entry;
  if (!tracker) return entry;
  const { start = tracker.start, end, isTyped } = pressed;
  return {
    ...entry,
    state: 'complete',
    tracker: {
      ...tracker,
      start,
      end,
      state: 'stopped',
      breaks: closed(breaksToSend(tracker, pressed), end),
      hasAddedFromStaffer: isTyped ?? tracker.hasAddedFromStaffer,
    },
  };
}

/** The server has the start, and answered with its tracker. What was done since lies on top of that. */
export function startAccepted(entry: ShiftAssignment, tracker: ShiftTracker): ShiftAssignment {
  const { start, startPlace: _place, ...later } = entry.unsent ?? {};
  // Somebody else may have clocked the worker in at a later time: then the earlier one is still to be told.
  const isEarlier = start !== undefined && start < tracker.start;
  return withUnsent({ ...entry, isShiftStarted: true, tracker }, isEarlier ? { ...later, start } : later);
}

/** A tracker that the server never had goes, with all that was done on it. */
export function startRefused(entry: ShiftAssignment): ShiftAssignment {
  if (entry.tracker?._id) return withoutUnsent(entry, 'start');
  const { tracker: _tracker, wishToGo: _wish, ...rest } = entry;
  return noted({ ...rest, isShiftStarted: false }, {});
}

/** The server has the end. */
export function endAccepted(entry: ShiftAssignment, end: UnsentEnd): ShiftAssignment {
  return withoutUnsent(wishingToGo(stopped(entry, end)), 'end');
}

/** Time off lies between the start and the end: what a server were told beyond them it might take off the pay. */
export function breaksToSend(tracker: ShiftTracker, pressed?: UnsentEnd): TrackerBreak[] {
  const { start = tracker.start, end = tracker.end, breaks = tracker.breaks } = pressed ?? {};
  return within(breaks, start, end);
}

export function stateWith(breaks: readonly TrackerBreak[]): TrackerState {
  return breaks.at(-1)?.end === 0 ? 'paused' : 'played';
}

/** Only what was sent is done with: a break that has ended since stays unsent. */
export function breaksAccepted(entry: ShiftAssignment, sent: readonly TrackerBreak[]): ShiftAssignment {
  return noted(entry, { ...entry.unsent, breaks: entry.unsent?.breaks?.filter((taken) => !isAmong(sent, taken)) });
}

export function breaksRefused(entry: ShiftAssignment, sent: readonly TrackerBreak[]): ShiftAssignment {
  const { tracker, ...rest } = breaksAccepted(entry, sent);
  if (!tracker) return rest;
  const breaks = tracker.breaks.filter((taken) => !isAmong(sent, taken));
  return { ...rest, tracker: withBreaks({ ...tracker, breaks }, []) };
}

export function withoutUnsent(entry: ShiftAssignment, change: 'start' | 'end'): ShiftAssignment {
  const { start, startPlace, end, ...others } = entry.unsent ?? {};
  return noted(entry, change === 'start' ? { ...others, end } : { ...others, start, startPlace });
}

function noted({ unsent: _before, ...entry }: ShiftAssignment, changes: UnsentChanges): ShiftAssignment {
  const left = Object.entries(changes).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return left.length ? { ...entry, unsent: Object.fromEntries(left) } : entry;
}

function isAmong(breaks: readonly TrackerBreak[], { start, end }: TrackerBreak): boolean {
  return breaks.some((other) => other.start === start && other.end === end);
}

function withBreaks(tracker: ShiftTracker, unsent: readonly TrackerBreak[]): ShiftTracker {
  // A break that was ended on another device stays ended.
  const over = tracker.breaks.filter(({ start, end }) => end > start);
  const breaks = within(joined(put(put(tracker.breaks, unsent), over)), tracker.start, tracker.end);
  if (tracker.end) return { ...tracker, breaks: closed(breaks, tracker.end) };
  return { ...tracker, breaks, state: stateWith(breaks) };
}

function within(breaks: readonly TrackerBreak[], from: Seconds, to?: Seconds | null): TrackerBreak[] {
  const until = to || Infinity;
  return breaks
    .filter(({ start, end }) => start <= until && (!end || end >= from))
    .map(({ start, end }) => ({ start: Math.max(start, from), end: Math.min(end, until) }));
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
