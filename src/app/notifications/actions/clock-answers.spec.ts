/*
 * Presses "Yes" on a simulated worker's phone with a started shift, and checks what the phone
 * still stores about clocking out. A mere wish to leave must go, while a clock-out that couldn't
 * be sent must stay.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import type { Notification } from '@app/records/notification';
import { ShiftStart } from '@app/shifts/booked/shift-start';
import { ShiftStop } from '@app/shifts/booked/shift-stop';
import { WorkerDevice } from '@testing/worker-device';
import { ClockAnswers } from './clock-answers';

const STOP = 'POST /api/tracker/stop';
const STILL_WORKING = 'POST /api/tracker/tracker/updateTracker/stafferStillWorking';
let marketplace: TestMarketplace;
let phone: WorkerDevice;

beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  marketplace = useMarketplace();
  phone = await new WorkerDevice(marketplace).setUp();
  await phone.get(ShiftStart).startShift(phone.shift, phone.worker, phone.shift.shiftStartTime);
  // The shift may have begun in this very second.
  const now = Date.now.bind(Date);
  // One minute ahead, so that a clock-out falls after the start. The real function was bound
  // first, as calling `Date.now` in here would call this mock again.
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 60_000);
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('"Yes" to "Still Working ?" forgets an earlier press, and keeps a clock-out that waits on the device', async () => {
  // Reads the shift from the phone at each press, so the second one works with the state of that
  // moment.
  const goOn = async () => {
    const [job] = await phone.stored();
    const screen = { isDrawer: false, reload: vi.fn(), leaveFor: vi.fn(), change: vi.fn() };
    await phone.get(ClockAnswers).goOn({ notification: { job } as Notification, job, reader: phone.worker, screen });
  };
  const stop = phone.get(ShiftStop);
  await stop.noteWish(phone.shift._id, 'Clock-out');
  expect((await phone.entry())?.wishToGo).toBeDefined();
  await goOn();
  expect((await phone.entry())?.wishToGo).toBeUndefined();

  // From here on the request gets lost, which turns the clock-out into unsent work.
  await marketplace.dev('POST /next', { call: '', lost: 'request', isLasting: true });
  const { at: end } = await stop.noteWish(phone.shift._id, 'Clock-out');
  expect(await stop.stop(phone.shift._id, { end })).toBe('unsent');
  await goOn();
  expect((await phone.entry())?.unsent?.end?.end).toBe(end);
  expect([phone.count(STILL_WORKING), phone.count(STOP)]).toEqual([2, 1]);
});
