/*
 * These specs run the sync pass, confirmations and declines of a worker's shifts against a test
 * marketplace, with a simulated device that records popups and requests. Before each test the
 * marketplace and the phone are built anew, and cases bend one call at a time: they make it fail,
 * lose its request or answer, or hold it back. What counts afterwards is what the device stores,
 * what the store publishes, which popups appeared and how many requests went out.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { DeviceCalendar, type DeviceCalendarEvent, isSameEvent } from '@app/core/device/device-calendar';
import { resetAuthStoreAction } from '@app/core/store/auth-actions';
import { selectFutureUpcomingShiftsCount, selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import { until } from '@testing/waiting';
import { WorkerDevice } from '@testing/worker-device';
import { JobService } from '../calls/job-service';
import { isStafferConfirmedShift } from '../rules/worker-shifts';
import { ShiftConfirmation } from './shift-confirmation';
import { ShiftDecline } from './shift-decline';
import { StoredShifts } from './stored-shifts';
import { TalentSyncService } from './talent-sync-service';

const LIST = 'GET /api/jobs/findUpcomingShiftsForLimitedDays';
const CONFIRM = 'PUT /api/jobs/shifts/confirmJob';
let marketplace: TestMarketplace;
let phone: WorkerDevice;
const read = <T>(selector: (state: object) => T) => TestBed.inject(Store).selectSignal(selector)();
/**
 * Relies on the worker's own entry standing first in each stored shift.
 */
const unconfirmed = async () =>
  (await phone.stored()).find(({ staffersAndShifts: [own] }) => own.state === 'accepted' && !own.isConfirmedShift)!;

beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  marketplace = useMarketplace();
  phone = await new WorkerDevice(marketplace).setUp();
});
afterEach(async () => {
  // A pass that begins after this call also outlasts those the test left running. It comes before
  // the restoring, so it still meets the test's spies: after the offline case it asks the server
  // nothing.
  await phone.sync();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('a pass', () => {
  it("keeps and publishes the worker's shifts, and counts the later ones as well", async () => {
    const kept = await phone.stored();
    expect(kept.length).toBeGreaterThan(0);
    expect(read(selectUpcomingShifts)).toEqual(kept);
    // The published count is the kept shifts plus the server's number of later ones, so it exceeds
    // the list only if that number was added.
    expect(read(selectFutureUpcomingShiftsCount)).toBeGreaterThan(kept.length);
  });

  it('leaves the stored shifts alone when the server fails or sends no list, and asks nothing without a network', async () => {
    const kept = await phone.stored();
    await marketplace.dev('POST /next', { call: LIST, status: 500, text: 'Out of order' });
    await expect(phone.sync()).rejects.toBeTruthy();
    // An empty array stands in for the whole reply, so its `jobs` is undefined and the pass
    // rejects before it touches the stored shifts. An empty list inside `jobs` would be a valid
    // answer.
    vi.spyOn(TestBed.inject(JobService), 'findUpcomingShifts').mockResolvedValueOnce([] as never);
    await expect(phone.sync()).rejects.toThrow('no list');

    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    marketplace.seen.length = 0;
    await phone.sync();
    expect([await phone.stored(), read(selectUpcomingShifts), marketplace.seen]).toEqual([kept, kept, []]);
  });

  it('is followed by one more, however many ask for one meanwhile', async () => {
    marketplace.seen.length = 0;
    const list = phone.hold(LIST);
    const first = phone.sync();
    // The first pass must have begun by now, or the others could join it. As it is, the three
    // share the one pass still waiting: four calls, two list requests.
    await list.reached;
    const others = [phone.sync(), phone.sync(), phone.sync()];
    list.release();
    await Promise.all([first, ...others]);
    expect(phone.count(LIST)).toBe(2);
  });

  it('gives an answer that comes after the sign-out to nobody', async () => {
    const list = phone.hold(LIST, 'answer');
    const pass = phone.sync();
    await list.reached;
    TestBed.inject(Store).dispatch(resetAuthStoreAction());
    // Stands for what the next user has on the device; the late answer must not be merged into it.
    await TestBed.inject(StoredShifts).change(() => [phone.shift]);
    list.release();
    await pass;
    expect(await phone.stored()).toEqual([phone.shift]);
  });

  it("leaves one event a shift in the phone's calendar, and none of a shift that has moved or was declined", async () => {
    let events: DeviceCalendarEvent[] = [];
    // Counts every creation, also of events deleted since, so rewriting shows even where the
    // number of events stays the same.
    let written = 0;
    const calendar: DeviceCalendar = {
      isPresent: true,
      hasPermission: () => Promise.resolve(true),
      requestPermission: () => Promise.resolve(true),
      createEvent: (event) => Promise.resolve(void (events.push(event), written++)),
      deleteEvents: (event) => Promise.resolve(void (events = events.filter((other) => !isSameEvent(other, event)))),
    };
    phone = await new WorkerDevice(marketplace, [{ provide: DeviceCalendar, useValue: calendar }]).setUp();
    const count = read(selectFutureUpcomingShiftsCount) ?? 0;
    await phone.sync();
    // Polled, because a pass doesn't wait for its calendar refresh. With 5 shifts, 10 creations
    // must leave 5 events: each rewrite has removed the one before.
    await until(() => expect([written, events.length]).toEqual([2 * count, count]));
    expect(events[0]).toMatchObject({
      title: 'Rostly Shift for bartender',
      start: phone.shift.shiftStartTime,
      notes: '',
    });
    expect(events.map(({ notes }) => notes)).toContain('Unit Number: Terrace\n');

    // Makes the device hold an older version of its first shift, together with that version's
    // event. The pass skips the calendar refresh, so only the comparison of the shifts before and
    // after the fetch can remove it.
    events.push({ ...events[0], end: 1 });
    await TestBed.inject(StoredShifts).change(([first, ...rest]) => [{ ...first, shiftEndTime: 1 }, ...rest]);
    await TestBed.inject(TalentSyncService).sync(true);
    await until(() => expect(events).toHaveLength(count));

    await TestBed.inject(ShiftDecline).decline(await unconfirmed());
    // One more refresh, without the declined shift: with 5 shifts, 10 + 4 = 14 creations and 4
    // events. The pass that skipped the calendar has therefore created none.
    await until(() => expect([written, events.length]).toEqual([3 * count - 1, count - 1]));
  });
});

describe('a confirmation', () => {
  // Each row pairs a fault with the popup it must lead to; no popup means that the confirmation
  // went through. With a lost answer the server has done the deed, which fetching the shift anew
  // reveals; with a lost request it hasn't.
  it.each<[object, object | undefined]>([
    [{ lost: 'answer' }, undefined],
    [{ lost: 'request' }, { heading: 'Sorry', message: 'Something went wrong, please try again later' }],
    [{ status: 409, text: 'VACANCIES_FULL' }, { heading: 'Vacancies full' }],
    [
      { status: 409, text: 'Get a background check' },
      { specificClass: 'background-check', message: 'Get a background check' },
    ],
    [
      { status: 409, text: 'Background check' },
      { heading: 'Sorry', imgURL: 'assets/images/sorry1.png' },
    ],
  ])('that meets %o is sent once and told as it went', async (fault, message) => {
    const shift = await unconfirmed();
    await marketplace.dev('POST /next', { call: CONFIRM, ...fault });
    const confirm = () => TestBed.inject(ShiftConfirmation).confirm(shift);
    // The second call comes while the first is under way and gives false without sending anything.
    expect(await Promise.all([confirm(), confirm()])).toEqual([!message, false]);
    expect(phone.shown).toMatchObject(message ? [message] : []);
    expect([phone.count(CONFIRM), (await phone.entry(shift._id))?.isConfirmedShift]).toEqual([1, !message]);
  });
});

/**
 * Fetched from the server and not stored, so finding out about it later has to go beyond the
 * device's own list.
 */
const bookedGroup = async () =>
  (await TestBed.inject(TalentSyncService).getFurtherShifts(phone.worker)).find(
    (other) => other.recurringShift?.isTrue && !isStafferConfirmedShift(other, phone.worker),
  )!;

it.each([
  ['confirm', 'answer', true],
  ['confirm', 'request', false],
  ['decline', 'answer', true],
  ['decline', 'request', false],
] as const)('finds out what became of "%s" beyond the days on the device, its %s lost', async (deed, lost, isDone) => {
  const shift = await bookedGroup();
  phone.answers.push({ data: 'accept' });
  const call = deed === 'confirm' ? 'PUT /api/jobs/recurringShifts/confirmRecurringJob' : 'PUT /api/recurringShifts';
  await marketplace.dev('POST /next', { call, lost });
  const outcome =
    deed === 'confirm' ? TestBed.inject(ShiftConfirmation).confirm(shift) : TestBed.inject(ShiftDecline).decline(shift);
  // The question about the group's dates is one popup; a failure adds a second.
  expect([await outcome, phone.shown.length]).toEqual([isDone, isDone ? 1 : 2]);
});

it('gives no answer for a whole group without a yes to its dates', async () => {
  const shift = await bookedGroup();
  for (const answer of [{ data: 'reject' }, {}]) {
    // One answer for the confirmation and one for the decline; the empty object is a popup closed
    // without a choice.
    phone.answers.push(answer, answer);
    expect(await TestBed.inject(ShiftConfirmation).confirm(shift)).toBe(false);
    expect(await TestBed.inject(ShiftDecline).decline(shift)).toBe(false);
  }
  // The second popup is the decline's question. Both ": 3 shifts, May 3 to 17." and ": 3 shifts,
  // May 30 to Jun 2." match.
  expect(phone.shown[1].message).toMatch(/: 3 shifts, [A-Z][a-z]{2} \d+ to ([A-Z][a-z]{2} )?\d+\.$/u);

  // Without the list there are no dates to ask about, so the decline ends in an apology and sends
  // nothing.
  await marketplace.dev('POST /next', { call: LIST, status: 500, text: 'Out of order' });
  expect(await TestBed.inject(ShiftDecline).decline(shift)).toBe(false);
  expect(phone.shown.at(-1)?.heading).toBe('Sorry');
  expect(marketplace.seen.filter((call) => call.startsWith('PUT '))).toEqual([]);
});
