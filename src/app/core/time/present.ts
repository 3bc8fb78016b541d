import type { Millis, Seconds } from './time';

/** An answer's way takes seconds, and a good clock is as exact: only beyond this was a clock set wrong. */
const TOLERANCE: Millis = 60_000;

/**
 * By how much the device's clock is ahead, negative where it is behind. Nothing until the server has told its time:
 * while the app was closed the clock may have been put right, or wrong.
 */
let lead: Millis | undefined;
/** What the device showed at the last look, and how long it had been awake then. */
let last = { shown: 0, awake: 0 };

/**
 * The present, for everything that the app decides: on a phone whose clock is ahead a shift would begin and end late,
 * and a deadline pass early. `Date.now()` is for names and measurements.
 */
export function nowInSeconds(): Seconds {
  return timeOfReading(Date.now());
}

/** When the device's clock showed this, by what is known of it now. */
export function timeOfReading(reading: Millis): Seconds {
  return Math.floor((reading - (knownLead() ?? 0)) / 1000);
}

/** For what is to be told anew by the server's clock: nothing where that has told it already. */
export function uncheckedReading(): Millis | undefined {
  return knownLead() === undefined ? Date.now() : undefined;
}

/** Compares the clocks whenever the server tells its time; what it told counts until it tells another. */
export function noteServerTime(time: Millis): void {
  look();
  const found = Date.now() - time;
  lead = Math.abs(found) > TOLERANCE ? found : 0;
}

function knownLead(): Millis | undefined {
  // Time doesn't run backwards. How far a clock was set ahead can't be told: a phone that sleeps counts nothing.
  if (look() < -TOLERANCE) lead = undefined;
  return lead;
}

/** How much further the clock has gone since the last look than the device was awake. */
function look(): Millis {
  const before = last;
  last = { shown: Date.now(), awake: performance.now() };
  return last.shown - before.shown - (last.awake - before.awake);
}
