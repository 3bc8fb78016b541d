/*
 * Plays a phone whose clock is wrong, sleeps or is set back, and checks which present the app
 * makes of it once the server has told its time.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { noteServerTime, nowInSeconds, timeOfReading, uncheckedReading } from './present';
import { HOUR, type Seconds } from './time';

const noon: Seconds = 1_800_000_000;

/**
 * Moves the shown time but not `performance`, so each jump looks like sleep or a reset clock.
 */
function onDevice(time: Seconds): Seconds {
  vi.setSystemTime(time * 1000);
  return nowInSeconds();
}

beforeEach(() => vi.useFakeTimers({ toFake: ['Date', 'performance'] }));
afterEach(() => {
  // The module keeps its lead between tests; this sets it to zero.
  noteServerTime(Date.now());
  vi.useRealTimers();
});

it.each<[string, Seconds]>([
  ['is right', 0],
  ['is a moment off', 20],
  ['is ahead', 2 * HOUR],
  ['is behind', -2 * HOUR],
])('knows the time on a phone whose clock %s, once the server has told it', (_name, lead) => {
  onDevice(noon + lead);
  noteServerTime(noon * 1000);
  // Within the tolerance of a minute nothing is corrected: 20 seconds ahead stay, two hours are
  // taken off.
  const known = Math.abs(lead) < 60 ? lead : 0;
  // Three hours of sleep, in which the phone counts nothing.
  expect([onDevice(noon + lead), onDevice(noon + lead + 3 * HOUR)]).toEqual([noon + known, noon + known + 3 * HOUR]);
  expect(uncheckedReading()).toBeUndefined();
});

it('no longer trusts what it knew of a clock that was set back, until the server tells its time again', () => {
  onDevice(noon + 2 * HOUR);
  noteServerTime(noon * 1000);
  // The clock falls back by 6600 seconds, so the lead is dropped and the device believed.
  expect(onDevice(noon + 600)).toBe(noon + 600);
  const reading = uncheckedReading()!;
  noteServerTime((noon + 300) * 1000);
  // The reading of noon + 600 is corrected afterwards by the new lead of 300 seconds.
  expect([timeOfReading(reading), uncheckedReading()]).toEqual([noon + 300, undefined]);
});
