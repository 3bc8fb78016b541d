import { afterEach, expect, it, vi } from 'vitest';
import { noteServerTime, nowInSeconds, recallClock } from './present';
import { HOUR, type Seconds } from './time';

const noon: Seconds = 1_800_000_000;

/** The device's clock shows this, and the app may have been closed since it was last looked at. */
function onDevice(time: Seconds, isNewStart = false): Seconds {
  vi.setSystemTime(time * 1000);
  if (isNewStart) recallClock();
  return nowInSeconds();
}

afterEach(() => {
  noteServerTime(Date.now());
  vi.useRealTimers();
});

it.each<[string, Seconds, Seconds, Seconds]>([
  ['is right', 0, HOUR, noon + HOUR],
  ['is a moment off', 20, HOUR, noon + HOUR],
  ['is ahead', 2 * HOUR, 3 * HOUR, noon + HOUR],
  ['is behind', -2 * HOUR, -HOUR, noon + HOUR],
  ['was ahead, and has been put right', 2 * HOUR, HOUR, noon + HOUR],
])('knows the time on a phone whose clock %s, after a new start too', (_name, lead, later, expected) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onDevice(noon + lead);
  noteServerTime(noon * 1000);
  expect(nowInSeconds()).toBe(Math.abs(lead) < 60 ? noon + lead : noon);
  expect([onDevice(noon + later, true), onDevice(noon + later)]).toEqual([expected, expected]);
});
