import type { Millis, Seconds } from './time';

/** An answer's way takes seconds, and a good clock is as exact: only beyond this was a clock set wrong. */
const TOLERANCE: Millis = 60_000;
const WRONG_CLOCK = 'wrongClock';

interface WrongClock {
  /** By how much the device's clock is ahead; negative where it is behind. */
  lead: Millis;
  /** What it showed when it was last looked at. */
  seen: Millis;
}

let wrong: WrongClock | null = null;

/**
 * The present, for everything that the app decides: on a phone whose clock is ahead a shift would begin and end late,
 * and a deadline pass early. `Date.now()` is for names and measurements.
 */
export function nowInSeconds(): Seconds {
  return Math.floor((Date.now() - leadOfDevice()) / 1000);
}

/** Compares the clocks whenever the server tells its time; what it told counts until it tells another. */
export function noteServerTime(time: Millis): void {
  const seen = Date.now();
  const lead = seen - time;
  keep(Math.abs(lead) > TOLERANCE ? { lead, seen } : null);
}

/** At the start of the app: a shift may be worked to its end without a network. */
export function recallClock(): void {
  const [lead, seen] = (localStorage.getItem(WRONG_CLOCK) ?? '').split(' ').map(Number);
  wrong = lead && seen ? { lead, seen } : null;
}

function leadOfDevice(): Millis {
  if (!wrong) return 0;
  const seen = Date.now();
  // Time doesn't run backwards: a clock that was ahead has been put right.
  if (wrong.lead > 0 && seen < wrong.seen - TOLERANCE) keep(null);
  else if (seen > wrong.seen + TOLERANCE) keep({ ...wrong, seen });
  return wrong?.lead ?? 0;
}

function keep(next: WrongClock | null): void {
  if (next) localStorage.setItem(WRONG_CLOCK, `${next.lead} ${next.seen}`);
  else if (wrong) localStorage.removeItem(WRONG_CLOCK);
  wrong = next;
}
