/*
 * Plays a worker's clock-ins, breaks and clock-outs through the real services against a test
 * marketplace, and checks which hours arrive there. The line can be cut with `deadLine` and mended
 * with `goodLine`, and the played clock can jump or run ahead. What was pressed on a dead line
 * waits on the phone until a later `phone.sync` sends it. The phone and the clock are built on the
 * marketplace, so each test sets that up first.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { DeviceStore } from '@app/core/storage/device-store';
import { nowInSeconds } from '@app/core/time/present';
import { HOUR } from '@app/core/time/time';
import type { UnsentEnd } from '@app/records/shifts/shift';
import { PlayedClock } from '@testing/played-clock';
import { until } from '@testing/waiting';
import { WorkerDevice } from '@testing/worker-device';
import { ShiftBreaks } from './shift-breaks';
import { ShiftStart } from './shift-start';
import { ShiftStop } from './shift-stop';

let marketplace: TestMarketplace;
let phone: WorkerDevice;
let clock: PlayedClock;
const later = (seconds: number) => clock.later(seconds);

/**
 * Lasting, so requests go on being lost until `goodLine` removes the rule.
 */
const deadLine = () => marketplace.dev('POST /next', { call: '', lost: 'request', isLasting: true });
const goodLine = () => marketplace.dev('DELETE /next');
const start = () => TestBed.inject(ShiftStart).startShift(phone.shift, phone.worker, phone.shift.shiftStartTime);
const pause = () => TestBed.inject(ShiftBreaks).pauseTracker(phone.shift._id, phone.worker._id);
const resume = () => TestBed.inject(ShiftBreaks).resumeTracker(phone.shift._id, phone.worker._id);
const press = () => TestBed.inject(ShiftStop).noteWish(phone.shift._id, 'Clock-out');
const stop = (end: UnsentEnd) => TestBed.inject(ShiftStop).stop(phone.shift._id, end);
/**
 * Asks the server, so hours that merely wait on the phone don't pass for delivered ones.
 */
const tracked = async () => (await phone.entryAtServer())!.tracker!;

beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  marketplace = useMarketplace();
  phone = await new WorkerDevice(marketplace).setUp();
  clock = new PlayedClock(marketplace);
});
afterEach(async () => {
  // A sync that fails here must neither fail a finished test nor keep the mocks from being
  // restored.
  await phone.sync().catch(() => undefined);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it.each(['good', 'dead'])('a clock-out brings all that it holds to the server, on a %s line', async (line) => {
  // The real function is kept before the stub replaces it; calling the global one from inside the
  // stub would never end.
  const { fetch } = globalThis;
  const sent: unknown[] = [];
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => {
    if (url.endsWith('/api/tracker/stop')) sent.push(JSON.parse(init?.body as string));
    return fetch(url, init);
  });
  await start();
  await later(HOUR);
  if (line === 'dead') await deadLine();
  const end = nowInSeconds();
  await stop({ end, reason: 'The kitchen closed' } as UnsentEnd);
  await goodLine();
  await phone.sync();
  // A dead line may have seen earlier attempts, so the last request counts: it must still carry
  // the time of the press and the reason.
  expect(sent.at(-1)).toMatchObject({ stopTime: end, reason: 'The kitchen closed' });
});

it.each([
  ['still without an answer', 'unsent'],
  ['soon accepted', 'ended'],
  ['soon refused', 'refused and told'],
])('a clock-out that ran into its time limit goes with the next pass: %s', async (_case, told) => {
  await start();
  await phone.sync();
  await later(HOUR);
  await deadLine();
  // Holds the first clock-out request open, so that the clock can move while `stop` waits for it.
  const silence = phone.hold('POST /api/tracker/stop');
  const end = nowInSeconds();
  const outcome = stop({ end });
  await silence.reached;
  // Thirty seconds exceed the 25 of `PATIENCE`, so `stop` gives the following pass no more than
  // the 5 seconds of `A_MOMENT`.
  await later(30);
  // Set before the first request is let go, so that the pass halts at its fetch while the line is
  // mended and a refusal prepared.
  const pass = phone.hold('GET /api/jobs/findUpcomingShiftsForLimitedDays');
  silence.release();
  await pass.reached;
  await goodLine();
  const isRefused = told === 'refused and told';
  if (isRefused) await marketplace.dev('POST /next', { call: 'POST /api/tracker/stop', status: 409, text: 'No' });
  // Left on hold in the unsent case: `stop` gives up waiting and finds the end still on the
  // device.
  if (told !== 'unsent') pass.release();
  expect(await outcome).toBe(told);
  pass.release();
  await phone.sync();
  // A refusal leaves the clock running, which the server shows as an end of 0.
  expect((await tracked()).end).toBe(isRefused ? 0 : end);
  await until(() => expect(phone.shown.map(({ message }) => message)).toEqual(isRefused ? ['No'] : []));
});

/**
 * Phones out there hold clock-outs in this form. Whoever renames or moves a field of it converts the older form where
 * `LocalStorageService` reads the two keys, and leaves this test as it is.
 */
it.each(['upcomingShifts', 'unsentWork'])('hours that wait in `%s` as stored today reach the server', async (key) => {
  const begin = phone.shift.shiftStartTime;
  const [pausedAt, resumedAt, end] = [begin + 600, begin + 1200, begin + HOUR];
  // Moves the clock to ten minutes after the end, so that all the stored presses lie in the past.
  await later(end + 600 - nowInSeconds());
  const place = { latitude: '45', longitude: '-75' };
  const breaks = [{ start: pausedAt, end: resumedAt }];
  // Times are in seconds, but `shown` is the same moment in milliseconds.
  const clocked = {
    isShiftStarted: true,
    tracker: { start: begin, breaks, state: 'played', location: null },
    unsent: { start: begin, startPlace: place, breaks, end: { end, shown: end * 1000, place } },
    wishToGo: { at: end, shown: end * 1000, button: 'Clock-out', place },
    readings: [pausedAt, resumedAt].map((at) => ({ at, shown: at * 1000 })),
  };
  const stored = [{ ...phone.shift, staffersAndShifts: [{ ...(await phone.entry()), ...clocked }] }];
  // Written straight to the device, so that no service reshapes it first. `upcomingShifts` is a
  // plain list, while `unsentWork` holds a list for each worker's id.
  await phone.get(DeviceStore).set(key, key === 'unsentWork' ? { [phone.worker._id]: stored } : stored);
  await phone.open();
  await phone.sync();
  expect(await tracked()).toMatchObject({ start: begin, breaks, end });
  expect(await phone.entry()).toBeUndefined();
});

it('an end is no later than the moment in which the server hears of it, on a clock that was set ahead', async () => {
  await start();
  await later(HOUR);
  clock.ahead = 2 * HOUR;
  await deadLine();
  await stop({ end: nowInSeconds() });
  await later(600);
  await goodLine();
  await phone.sync();
  const { end } = await tracked();
  // `Date.now()` runs two hours fast here; taking off `clock.ahead` gives the true moment.
  expect(end).toBeLessThanOrEqual(Date.now() / 1000 - clock.ahead);
});

it('no break ends before it began, on a clock that is put right before the server tells its time', async () => {
  await start();
  await later(HOUR);
  clock.ahead = 2 * HOUR;
  phone.forgetClock();
  await deadLine();
  await pause();
  await later(600);
  await resume();
  // If the pause came at true time T, the fast clock read T + 7200 and the resume T + 7800, yet
  // the sync comes at about T + 1200. Both ends of the break must be brought back without changing
  // their order.
  clock.ahead = 0;
  await later(600);
  await goodLine();
  await phone.sync();
  const [{ start: begin, end }] = (await tracked()).breaks;
  expect(end).toBeGreaterThanOrEqual(begin);
  expect(end).toBeLessThanOrEqual(nowInSeconds());
});

it('the end is the press, though the server tells the time while a question is still open', async () => {
  await start();
  await later(HOUR);
  const pressed = nowInSeconds();
  clock.ahead = 2 * HOUR;
  phone.forgetClock();
  const wish = await press();
  // Makes sure that the press was really noted with the wrong time, or the last check would prove
  // nothing.
  expect(wish.at - pressed).toBeGreaterThan(HOUR);
  await phone.sync();
  await later(120);
  // Passes on the press as first noted, uncorrected; `shown` keeps the clock's reading from which
  // the true time can be worked out.
  await stop({ end: wish.at, shown: wish.shown });
  expect(Math.abs((await tracked()).end! - pressed)).toBeLessThan(10);
});
