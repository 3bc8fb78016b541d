/*
 * Plays a worker's shift through ShiftStart, ShiftBreaks and ShiftStop against a test marketplace,
 * spoils chosen calls on the way, and compares what the phone holds with what the server holds.
 * Most cases walk to a state, plant a fault or hold a call, take a step, sync, and then compare
 * `phone.entry()` with `phone.entryAtServer()`. The marketplace, phone and clock are shared
 * variables that are made anew before each test, so the helpers that read them work only while a
 * test runs. A fault marked `isLasting` stays until 'DELETE /next'.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { DeviceStore } from '@app/core/storage/device-store';
import { resetAuthStoreAction } from '@app/core/store/auth-actions';
import { selectShiftInProgress } from '@app/core/store/auth-selectors';
import { nowInSeconds } from '@app/core/time/present';
import { HOUR } from '@app/core/time/time';
import type { UnsentChanges } from '@app/records/shifts/shift';
import { until } from '@testing/waiting';
import { PlayedClock } from '@testing/played-clock';
import { WorkerDevice } from '@testing/worker-device';
import { TalentDashboardService } from '../calls/talent-dashboard-service';
import { ShiftBreaks } from './shift-breaks';
import { ShiftStart } from './shift-start';
import { ShiftStop } from './shift-stop';
import { StoredShifts } from './stored-shifts';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { withUnsent } from './tracker-changes';

const START = 'POST /api/tracker/start';
const BREAKS = 'PUT /api/tracker/updateBreaks';
const STOP = 'POST /api/tracker/stop';
const LIST = 'GET /api/jobs/findUpcomingShiftsForLimitedDays';
const DEAD_LINE = { lost: 'request', isLasting: true };
const MANUAL_HOURS = 'POST /api/manualHoursLogged/requestFromStaffer';

let marketplace: TestMarketplace;
let phone: WorkerDevice;
let clock: PlayedClock;
const later = (seconds: number) => clock.later(seconds);

/**
 * Start takes the shift's own start time, so the tracker's start can be compared with
 * `shiftStartTime` however late the call arrives. Stop first lets a minute pass, which puts its
 * end after whatever came before and makes two presses differ by at least 60 seconds.
 */
const steps = {
  start: () => TestBed.inject(ShiftStart).startShift(phone.shift, phone.worker, phone.shift.shiftStartTime),
  pause: () => TestBed.inject(ShiftBreaks).pauseTracker(phone.shift._id, phone.worker._id),
  resume: () => TestBed.inject(ShiftBreaks).resumeTracker(phone.shift._id, phone.worker._id),
  stop: async () => {
    await later(60);
    return TestBed.inject(ShiftStop).stop(phone.shift._id, { end: nowInSeconds() });
  },
};
type Step = keyof typeof steps;
/**
 * Pause and resume share a call because the breaks go as a whole list. A count of BREAKS therefore
 * covers both.
 */
const CALLS: Record<Step, string> = { start: START, pause: BREAKS, resume: BREAKS, stop: STOP };

/**
 * Each step is followed by a sync, so on a good line the server has it before the next step
 * begins.
 */
async function walk(...way: Step[]): Promise<void> {
  for (const step of way) await steps[step]().then(() => phone.sync());
}
const next = (call: string, fault: object) => marketplace.dev('POST /next', { call, ...fault });
const isInProgress = () => TestBed.inject(Store).selectSignal(selectShiftInProgress)();
const goOffline = () => vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
/**
 * Writes changes into the stored entry without going through a step, so nothing is sent until the
 * next `sync`.
 */
const prepare = (changes: UnsentChanges, shiftId = phone.shift._id) =>
  TestBed.inject(TalentDashboardUtilService).saveShiftInLocalStorage(shiftId, phone.worker._id, (entry) =>
    withUnsent(entry, changes),
  );

beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  marketplace = useMarketplace();
  phone = await new WorkerDevice(marketplace).setUp();
  clock = new PlayedClock(marketplace);
});
// The last sync runs while the spies and stubs still stand, and its failure is ignored because
// some tests end with work that cannot go.
afterEach(async () => {
  await phone.sync().catch(() => undefined);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('worked hours on a bad line', () => {
  // Each fault takes the step itself and comes back once the trouble has struck. Recovery is left
  // to the sync in the test.
  const faults = {
    'a lost request': (step: Step) => meet(step, { lost: 'request' }),
    'a lost answer': (step: Step) => meet(step, { lost: 'answer' }),
    "a gateway's page": (step: Step) => meet(step, { status: 404, text: '<html><h1>404 Not Found</h1></html>' }),
    'a restart': (step: Step) => interrupt(step, () => Promise.resolve()),
    'a sign-out': (step: Step) =>
      interrupt(step, async () => {
        TestBed.inject(Store).dispatch(resetAuthStoreAction());
        await TestBed.inject(StoredShifts).signOut();
        // With nothing stored after the sign-out, the reopened phone has no copy of the step from
        // which to send it again.
        expect(await phone.stored()).toEqual([]);
      }),
  };
  // The step may return before its call has gone out, so the wait is for a call beyond those
  // already counted. Before a resume, for instance, the pause has already brought BREAKS to 1, and
  // a wait for more than 0 would end at once.
  async function meet(step: Step, fault: object): Promise<void> {
    const sent = phone.count(CALLS[step]);
    await next(CALLS[step], fault);
    await steps[step]();
    await until(() => expect(phone.count(CALLS[step])).toBeGreaterThan(sent));
  }
  // The step is not awaited, since its call is held and it might not settle. Waiting for `reached`
  // makes sure that the app is left in the middle of the call and not before it.
  async function interrupt(step: Step, leave: () => Promise<void>): Promise<void> {
    const { reached } = phone.hold(CALLS[step]);
    void steps[step]();
    await reached;
    await leave();
    await phone.open();
  }

  // In each row: the step under test, the steps before it, the tracker's state afterwards, and the
  // number of breaks the server must then have.
  const ways: [Step, Step[], string, number][] = [
    ['start', [], 'played', 0],
    ['pause', ['start'], 'paused', 1],
    ['resume', ['start', 'pause'], 'played', 1],
    ['stop', ['start', 'pause', 'resume'], 'stopped', 1],
  ];
  const names = Object.keys(faults) as (keyof typeof faults)[];

  // Four steps times five faults give 20 cases. The fault is put second in each row because the
  // title fills its two places with the first two values, and the parameters follow the same
  // order.
  it.each(ways.flatMap(([step, ...rest]) => names.map((fault) => [step, fault, ...rest] as const)))(
    'a %s with %s ends the same on both sides',
    async (step, fault, before, state, breaks) => {
      await walk(...before);
      await faults[fault](step);
      await phone.sync();

      const atServer = await phone.entryAtServer();
      const hasEnded = step === 'stop';
      // An ended shift leaves the device; the last thing shown of it must be what the server has.
      const shown = (await phone.entry()) ?? TestBed.inject(ShiftStop).lastEnded()?.staffersAndShifts[0];
      // Where the phone has neither a stored entry nor a last ended shift, there is nothing to
      // compare, and the checks of the server's side still count.
      if (shown) expect(shown.tracker).toEqual(atServer?.tracker);
      expect(atServer?.tracker).toMatchObject({ start: phone.shift.shiftStartTime, state });
      expect(atServer?.tracker?.breaks).toHaveLength(breaks);
      expect((await phone.entry())?.unsent).toBeUndefined();
      expect([isInProgress(), Boolean(await phone.entry())]).toEqual([!hasEnded, !hasEnded]);
    },
  );

  it('keeps a resume unsent that is made while the pause is on its way', async () => {
    await walk('start');
    // Holding the answer means that the server has the pause while the phone does not know it yet.
    // The resume then changes the stored list, so the acceptance of the list that was sent must
    // not clear the newer one.
    const pause = phone.hold(BREAKS, 'answer');
    await steps.pause();
    await pause.reached;
    await steps.resume();
    expect((await phone.entry())?.tracker?.state).toBe('played');
    pause.release();
    await phone.sync();
    expect((await phone.entryAtServer())?.tracker?.state).toBe('played');
    await phone.sync();
    // One call for the pause and one for the resume. The second sync would make it 3 if the resume
    // were still kept as unsent after its acceptance.
    expect(phone.count(BREAKS)).toBe(2);
  });

  it.each<[Step, Step[], string]>([
    ['start', [], 'played'],
    ['stop', ['start'], 'stopped'],
  ])('lets no older list undo a %s', async (step, before, state) => {
    await walk(...before);
    // The server has made up this list before the step, and the phone gets it only afterwards, so
    // it shows the shift as it was without the step.
    const list = phone.hold(LIST, 'answer');
    const pass = phone.sync();
    await list.reached;
    await steps[step]();
    // The next request for the list is held as well. Otherwise a fresh list could repair the entry
    // before the check and hide that the old one had undone the step.
    const following = phone.hold(LIST);
    list.release();
    await pass;
    expect((await phone.entry())?.tracker?.state).toBe(state);
    following.release();
  });

  it('sends no start in a pass while the screen is sending it', async () => {
    const start = phone.hold(START);
    const started = steps.start();
    await start.reached;
    const lists = phone.count(LIST);
    const pass = phone.sync();
    // A further list request shows that the pass is under way while the screen still holds the
    // shift's turn. Only then may the start be released, or the two would not overlap.
    await until(() => expect(phone.count(LIST)).toBeGreaterThan(lists));
    await phone.stored();
    start.release();
    await Promise.all([started, pass]);
    expect(phone.count(START)).toBe(1);
  });

  it('sends the breaks before the stop, and no stop while they fail', async () => {
    await walk('start');
    const offline = goOffline();
    await walk('pause', 'resume');
    // A 503 is no refusal, so the breaks stay on the device and the error ends the pass before it
    // comes to the stop. That is why STOP is still at 0 after the sync.
    await next(BREAKS, { status: 503, text: 'Out of order', isLasting: true });
    expect(await steps.stop()).toBe('unsent');
    offline.mockRestore();
    await phone.sync();
    expect(phone.count(STOP)).toBe(0);
    await marketplace.dev('DELETE /next');
    await phone.sync();
    // In `toMatchObject` the array `[{}]` asks for exactly one break, whatever its fields.
    expect((await phone.entryAtServer())?.tracker).toMatchObject({ state: 'stopped', breaks: [{}] });
  });

  it('moves no end that has arrived unnoticed, when the worker clocks out again', async () => {
    await walk('start');
    await next(STOP, { lost: 'answer' });
    await next(LIST, { lost: 'request', isLasting: true });
    // The first stop reaches the server but its answer is lost, and with the list failing too the
    // phone cannot find out. The second press comes a minute later and must send no new end, or
    // the count below would be 2.
    expect([await steps.stop(), await steps.stop()]).toEqual(['unsent', 'unsent']);
    await marketplace.dev('DELETE /next');
    expect(await steps.stop()).toBe('ended');
    expect(phone.count(STOP)).toBe(1);
    const shown = TestBed.inject(ShiftStop).lastEnded()?.staffersAndShifts[0].tracker;
    expect(shown).toEqual((await phone.entryAtServer())?.tracker);
  });

  it.each<[string, Step[], () => void, string]>([
    ['goes', ['start'], () => undefined, 'ended'],
    ['waits where a break may have ended elsewhere', ['start', 'pause', 'resume'], () => undefined, 'unsent'],
    ['waits where the server is still to tell the time', ['start'], () => phone.forgetClock(), 'unsent'],
  ])('a stop %s while the list of shifts alone fails', async (_case, before, spoil, outcome) => {
    await walk(...before);
    // Without the list the phone cannot see what was done elsewhere. A stop with breaks sends the
    // whole break list first, which could overwrite an end set on another phone, so that case has
    // to wait for the list.
    await next(LIST, { status: 500, isLasting: true });
    spoil();
    expect(await steps.stop()).toBe(outcome);
    expect(phone.count(STOP)).toBe(outcome === 'ended' ? 1 : 0);
    await marketplace.dev('DELETE /next');
    await phone.sync();
    expect((await phone.entryAtServer())?.tracker?.state).toBe('stopped');
  });

  it('sends a day from where it was worked, and keeps the time of an end that is refused', async () => {
    await walk('start');
    await next('', DEAD_LINE);
    await steps.pause();
    await steps.resume();
    expect(await steps.stop()).toBe('unsent');
    // The end of the first press is read here, because the second press passes one that is at
    // least a minute later. After the refusal, `wishToGo` must still hold the first.
    const { end } = (await phone.entry())!.unsent!.end!;
    // From here on no position can be had, so the stop can go only with the place that was stored
    // when it was first pressed.
    phone.getPosition.mockRejectedValue(new Error('At home'));
    await marketplace.dev('DELETE /next');
    await next(STOP, { status: 409, text: 'USER_NOT_ON_JOB_LOCATION' });
    expect(await steps.stop()).toBe('refused and told');
    await until(() => expect(phone.shown.at(-1)?.message).toBe('You cannot clock out outside your job location.'));
    const { tracker, unsent, wishToGo } = (await phone.entry())!;
    expect([tracker?.state, unsent, wishToGo]).toEqual(['played', undefined, { at: end, button: 'Clock-out' }]);
  });

  it('lets no late pause swallow the rest of the shift', async () => {
    await walk('start');
    // Holding the call gives time to read the break list as the pause sent it, with the break
    // still open.
    const pause = phone.hold(BREAKS);
    const sent = steps.pause();
    await pause.reached;
    const late = TestBed.inject(TalentDashboardService);
    const { _id: trackerId, breaks } = (await phone.entry())!.tracker!;
    pause.release();
    await sent;
    await walk('resume');
    // Repeats the pause's list after the resume, as if the server had carried out the two in the
    // wrong order. The stop has no unsent breaks then, yet it must send the list again before the
    // end, or the break would run on to the end of the shift.
    await late.updateBreaks(breaks, trackerId!, 'paused');
    expect(await steps.stop()).toBe('ended');
    const atServer = (await phone.entryAtServer())?.tracker;
    expect(atServer?.breaks[0].end).toBeLessThan(atServer?.end ?? 0);
  });

  it('sends a break after the business has stopped the clock, and tells which end counts', async () => {
    await walk('start');
    await next('', DEAD_LINE);
    await steps.pause();
    await steps.resume();
    const [{ start }] = (await phone.entry())!.tracker!.breaks;
    expect(await steps.stop()).toBe('unsent');
    const place = { latitude: '45', longitude: '-75' };
    await later(150);
    // The business's end lies 150 seconds after the worker's own clock-out, so the two cannot be
    // mistaken for each other in the checks.
    const end = nowInSeconds();
    await marketplace.dev('DELETE /next');
    await TestBed.inject(TalentDashboardService).stopTimer(phone.shift._id, phone.worker._id, { end, place });
    await phone.sync();
    expect((await phone.entryAtServer())?.tracker).toMatchObject({ end, breaks: [{ start }] });
    const told = () => phone.shown.filter(({ message }) => String(message).includes('That counts, not your clock-out'));
    await until(() => expect(told()).toHaveLength(1));
    // Another pass must not tell the worker a second time.
    await phone.sync();
    expect(told()).toHaveLength(1);
  });

  // The two numbers are how far the phone's clock is ahead before and after the app was closed.
  // The expected minutes are the same in all four rows, because the times must not depend on that
  // clock.
  it.each<[string, number, number]>([
    ['was ahead and is put right', 2 * HOUR, 0],
    ['was behind and is put right', -2 * HOUR, 0],
    ['stays ahead', 2 * HOUR, 2 * HOUR],
    ['was right and is set back', 0, -3 * HOUR],
  ])('are told by the server on a phone whose clock %s while the app is closed', async (_case, before, after) => {
    clock.ahead = before;
    await later(0);
    await phone.sync();
    await walk('start', 'pause');
    await later(600);
    await walk('resume');
    await phone.open();
    clock.ahead = after;
    phone.forgetClock();
    await next('', DEAD_LINE);
    await later(600);
    await steps.pause();
    const stop = TestBed.inject(ShiftStop);
    const wish = () => stop.noteWish(phone.shift._id, 'Clock-out');
    await wish();
    // This wish is made at minute 20 and given up. If it survived, the end would come out as 20
    // and not 40.
    await stop.forgetWish(phone.shift._id);
    await later(600);
    await steps.resume();
    await later(600);
    // Once when it is pressed, once when the hours are confirmed.
    await wish();
    const { at: end, shown } = await wish();
    expect(await stop.stop(phone.shift._id, { end, shown })).toBe('unsent');
    await later(600);
    await marketplace.dev('DELETE /next');
    await phone.sync();
    const { start, breaks, end: ended } = (await phone.entryAtServer())!.tracker!;
    // Minutes count from the first pause: resume at 10, second pause at 20, second resume at 30,
    // clock-out at 40. The ten minutes that pass before the line is back must add nothing.
    // Rounding absorbs the odd seconds between steps.
    const minutes = [...breaks.flatMap((taken) => [taken.start, taken.end]), ended!].map((time) =>
      Math.round((time - breaks[0].start) / 60),
    );
    expect([start, minutes]).toEqual([phone.shift.shiftStartTime, [0, 10, 20, 30, 40]]);
  });

  it('end without a break where the server leaves the empty list out', async () => {
    // The real `fetch` is taken out before the stub replaces it, or the stub would call itself.
    // Passing `reply` as the second argument carries its status and headers over to the new
    // response.
    const { fetch } = globalThis;
    vi.stubGlobal('fetch', async (...call: Parameters<typeof fetch>) => {
      const reply = await fetch(...call);
      return new Response((await reply.text()).replaceAll('"breaks":[],', ''), reply);
    });
    await walk('start');
    expect(await steps.stop()).toBe('ended');
    expect((await phone.entryAtServer())?.tracker?.end).toBeTruthy();
  });

  it('keep a break as it was ended on another phone', async () => {
    await walk('start', 'pause');
    const { _id, breaks } = (await phone.entryAtServer())!.tracker!;
    await later(600);
    // The break ends after ten minutes on the other phone, while this one still has it open. The
    // stop an hour later must keep those ten minutes and not close the break at the time of the
    // clock-out.
    const ended = [{ ...breaks[0], end: nowInSeconds() }];
    await TestBed.inject(TalentDashboardService).updateBreaks(ended, _id!, 'played');
    await later(HOUR);
    expect(await steps.stop()).toBe('ended');
    expect((await phone.entryAtServer())?.tracker?.breaks).toEqual(ended);
    expect(TestBed.inject(ShiftStop).lastEnded()?.staffersAndShifts[0].tracker?.breaks).toEqual(ended);
  });

  it.each([
    [500, true],
    [429, true],
    [409, false],
  ])('after a %i a pause is kept: %s', async (status, isKept) => {
    await walk('start');
    await next(BREAKS, { status, text: 'These hours are already settled' });
    await walk('pause');
    await phone.sync();
    // The fault strikes once. A kept pause is sent again by the second sync and both sides say
    // 'paused'; a refused one is dropped on the phone as well, and the server's own sentence is
    // shown.
    const state = isKept ? 'paused' : 'played';
    expect([(await phone.entry())?.tracker?.state, (await phone.entryAtServer())?.tracker?.state]).toEqual([
      state,
      state,
    ]);
    await until(() =>
      expect(phone.shown.map(({ message }) => message)).toEqual(isKept ? [] : ['These hours are already settled']),
    );
  });

  it('keeps a pause whose token was no longer taken', async () => {
    await walk('start');
    await prepare({ breaks: [{ start: nowInSeconds(), end: 0 }] });
    // A 401 speaks of the session and not of the break, so it must not count as a refusal that
    // discards the change.
    await next(BREAKS, { status: 401 });
    await phone.sync();
    expect((await phone.entry())?.unsent?.breaks).toHaveLength(1);
  });

  it('tells a pause that could not be stored, and leaves the clock running', async () => {
    await walk('start');
    // Planted after the start has been stored, and for one write only, so it is the pause that
    // fails.
    vi.spyOn(TestBed.inject(DeviceStore), 'set').mockRejectedValueOnce(new Error('The device is full'));
    expect(await steps.pause()).toBe(false);
    expect(phone.shown[0].message).toContain('the clock still runs');
    expect((await phone.entry())?.tracker?.state).toBe('played');
  });
});

describe('a clock-in', () => {
  // The spoilers are functions because the table is built before `beforeEach` has given `phone`
  // and `marketplace` a value.
  it.each<[string, () => unknown]>([
    ['is refused', () => next(START, { status: 409, text: 'No' })],
    ['has no position', () => phone.getPosition.mockRejectedValueOnce(new Error('denied'))],
    ['has no network', goOffline],
  ])('that %s leaves nothing behind', async (_case, spoil) => {
    await spoil();
    await expect(steps.start()).rejects.toBeTruthy();
    const { tracker, unsent, isShiftStarted } = (await phone.entry())!;
    expect([tracker, unsent, isShiftStarted, isInProgress()]).toEqual([undefined, undefined, false, false]);
  });

  it('on a phone whose clock nobody has checked begins when the server says', async () => {
    await later(600);
    const now = nowInSeconds();
    // `now` is taken before the clock is put an hour ahead. A start that followed the phone's
    // clock would be about 3600 seconds off, far beyond the 60 allowed.
    clock.ahead = HOUR;
    phone.forgetClock();
    await TestBed.inject(ShiftStart).startShift(phone.shift, phone.worker, nowInSeconds());
    expect((await phone.entryAtServer())!.tracker!.start - now).toBeLessThan(60);
  });

  it('that is refused has the shift fetched anew', async () => {
    await next(START, { status: 409, text: 'Sorry, this shift is no longer available' });
    const lists = phone.count(LIST);
    await expect(steps.start()).rejects.toThrow('no longer available');
    await until(() => expect(phone.count(LIST)).toBeGreaterThan(lists));
  });

  it('on a dead line waits on the device with its place, and its clock runs', async () => {
    await next(START, { lost: 'request' });
    await next(LIST, { lost: 'request' });
    // The position is given once, for the press, and refused afterwards. The sync can therefore
    // send the start only with the place stored beside it.
    phone.getPosition.mockResolvedValueOnce({ latitude: 1, longitude: 1 }).mockRejectedValue(new Error('At home'));
    expect(await steps.start()).toBe('unsent');
    expect([isInProgress(), (await phone.entry())?.tracker?.state]).toEqual([true, 'played']);
    await phone.sync();
    expect((await phone.entryAtServer())?.tracker?.start).toBe(phone.shift.shiftStartTime);
  });
});

describe('a pass over a prepared list', () => {
  it('sends a whole shift in its order, the typed hours once, and then lets it go', async () => {
    const start = phone.shift.shiftStartTime;
    await later(60);
    const end = nowInSeconds();
    await prepare({ start, breaks: [{ start: start + 1, end: start + 9 }], end: { start, end, isTyped: true } });
    await next(STOP, { lost: 'request' });
    await phone.sync();
    await phone.sync();
    const sent = marketplace.seen.filter((call) => /tracker|manualHours/.test(call));
    // Takes the '/main' prefix and a trailing 24-character id off, so that the calls can be
    // compared with the constants. The first pass runs as far as the lost stop. The second sends
    // the breaks again because an end is waiting, but not the start, which has its tracker, nor
    // the typed hours, which are marked as logged.
    expect(sent.map((call) => call.replace(' /main', ' ').replace(/\/\w{24}$/, ''))).toEqual([
      START,
      BREAKS,
      MANUAL_HOURS,
      STOP,
      BREAKS,
      STOP,
    ]);
    expect(await phone.entryAtServer()).toMatchObject({ manulEndTime: end, tracker: { start, end, breaks: [{}] } });
    expect(await phone.entry()).toBeUndefined();
  });

  it("tells the server of a start earlier than the business's", async () => {
    await walk('start');
    // Five minutes before the start the server already has. As the tracker has an id by now, the
    // change goes as a correction of the start time and not as a second clock-in.
    const start = phone.shift.shiftStartTime - 300;
    await prepare({ start });
    await phone.sync();
    expect([(await phone.entryAtServer())?.tracker?.start, (await phone.entry())?.unsent]).toEqual([start, undefined]);
  });
});
