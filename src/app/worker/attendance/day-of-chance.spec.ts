/*
 * Plays random working days of one worker in two tabs against a test marketplace, and checks that
 * the server ends up with the moments at which the buttons were pressed. A seeded generator picks
 * the acts, the faults on the line and the worker's slips. The presses go through the app's own
 * services, while the test keeps `start`, `breaks` and `end` as its expectation. Time moves only
 * through `wait`, and the device may read it shifted by `ahead`. Before the comparison, late
 * requests are carried out and the tabs sync without faults.
 */
import {
  HttpErrorResponse,
  type HttpInterceptorFn,
  type HttpRequest,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import type { ApplicationRef, EnvironmentProviders, Provider, ProviderToken } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { type Observable, concat, concatMap, ignoreElements, throwError, timer } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { DeviceStore } from '@app/core/storage/device-store';
import { HOUR } from '@app/core/time/time';
import type { TrackerBreak, WishToGo } from '@app/records/shifts/shift';
import { ShiftBreaks } from '@app/shifts/booked/shift-breaks';
import { ShiftStop } from '@app/shifts/booked/shift-stop';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import type { ModalClose, ModalOptions } from '@app/ui/popups/modal-options';
import { WorkerDevice } from '@testing/worker-device';
import type { ChosenTimeRange, TimeSliderOptions } from './choose-time/choose-time-rules';
import { TalentShiftStartService } from './clock-in/talent-shift-start-service';
import { TalentTrackerService } from './hours/talent-tracker-service';
import { ClockOutService } from './tracker/clock-out-service';

/** The seed stands in the name of a failed test: put it here to live that day again. */
const SEEDS = Array.from({ length: 5 }, () => Math.floor(Math.random() * 1_000_000));

const FAULTS = ['lost request', 'lost answer', "gateway's page", 'too busy', 'carried out late', 'slow'] as const;
type Fault = (typeof FAULTS)[number] | 'none';

/**
 * Gives the same numbers in the same order for the same seed. A draw added or left out anywhere
 * changes the rest of the day for that seed.
 */
class Chance {
  private state: number;

  constructor(seed: number) {
    this.state = seed;
  }

  /** From 0 up to, and without, the limit. */
  upTo(limit: number): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // The shift by zero makes the number unsigned; without it the remainder could be negative and
    // no index.
    return ((mixed ^ (mixed >>> 14)) >>> 0) % limit;
  }

  /** One time out of so many. */
  hits(outOf: number): boolean {
    return this.upTo(outOf) === 0;
  }

  oneOf<T>(things: readonly T[]): T {
    // The list must not be empty: a remainder by zero is NaN, and the result would be undefined.
    return things[this.upTo(things.length)];
  }
}

/** Requests that the server carries out when it comes to them. */
const late: (() => Promise<unknown>)[] = [];

/** The inputs of "Edit Logged Hours". */
interface Sheet {
  slider: TimeSliderOptions;
  breaks: readonly TrackerBreak[];
  earlier?: WishToGo;
}

/** One of a browser's tabs: an app of its own on the device's store. */
class Tab extends WorkerDevice {
  /** Of the next requests, one each. */
  faults: Fault[] = [];
  staysAfterAll = false;
  /** The hours are left open for so long before they are confirmed. */
  readsFor = 0;
  /** What is made of the hours that the clock has, where they aren't confirmed. */
  edit?: (sheet: Sheet) => ChosenTimeRange;
  /**
   * Replaced each time the tab opens, so services have to be fetched through `get` anew after a
   * reopening.
   */
  private app!: ApplicationRef;

  constructor(marketplace: TestMarketplace) {
    // Stands last among the interceptors, so the request that it holds already has its full
    // address and its authorization. Each request uses up one fault; once the list is empty,
    // requests pass untouched.
    const line: HttpInterceptorFn = (request, next) => meet(this.faults.shift(), request, next(request));
    super(marketplace, [provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor, line]))]);
  }

  override get<T>(token: ProviderToken<T>): T {
    return this.app.injector.get(token);
  }

  /** What it was about to store is lost. */
  async close(): Promise<void> {
    // From here on nothing reaches the store through this tab, so the sync that follows can finish
    // its requests but not save their results.
    this.get(DeviceStore).set = () => Promise.reject(new Error('The tab is closed'));
    // A request that the app's end cuts off would keep its turn, which the browser takes from a tab that has gone.
    await this.sync().catch(() => undefined);
    this.app.destroy();
    this.faults = [];
  }

  protected override async start(providers: (Provider | EnvironmentProviders)[]): Promise<void> {
    this.app = await createApplication({ providers });
  }

  protected override answerTo(question: ModalOptions | undefined, inputs: object): ModalClose {
    // Options are missing for the hours sheet. Without an `edit` it closes with no data, as if the
    // worker had left it.
    if (!question) return { data: this.edit?.(inputs as Sheet) };
    const isHours = question.heading === 'Hours Confirmation!';
    if (isHours) wait(this.readsFor);
    // A planned edit turns down the hours offered, which leads on to the sheet; otherwise they are
    // accepted. The "Are you sure" question gets a no only while `staysAfterAll` is set.
    const isNo = isHours ? this.edit : this.staysAfterAll && question.heading?.startsWith('Are you sure');
    return { data: isNo ? 'reject' : 'accept' };
  }
}

function meet<T>(fault: Fault | undefined, request: HttpRequest<unknown>, answer: Observable<T>): Observable<T> {
  const fails = (status: number, error?: string) => throwError(() => new HttpErrorResponse({ status, error }));
  switch (fault) {
    case 'lost request':
      // The answer is never subscribed to, so the request doesn't go out. Status 0 is what Angular
      // reports when no response came.
      return fails(0);
    case 'lost answer':
      // The server does its work, but its response is dropped and the app sees a failed
      // connection.
      return concat(answer.pipe(ignoreElements()), fails(0));
    case "gateway's page":
      return fails(404, '<html><h1>404 Not Found</h1></html>');
    case 'too busy':
      return fails(429, 'Too many requests');
    case 'carried out late':
      // Stores a function, not a running request: the app gets its 504 now, and the server hears
      // of the request only when the test calls it.
      late.push(() => carryOut(request));
      return fails(504);
    case 'slow':
      // Twenty real milliseconds, since only Date.now is replaced; the day's own clock doesn't
      // move.
      return timer(20).pipe(concatMap(() => answer));
    default:
      return answer;
  }
}

/**
 * Uses fetch directly, past the interceptors, so a late request meets no second fault.
 */
function carryOut({ method, urlWithParams, headers, body }: HttpRequest<unknown>): Promise<unknown> {
  const sent = { Authorization: headers.get('Authorization') ?? '', 'Content-Type': 'application/json' };
  return fetch(urlWithParams, { method, headers: sent, body: body === null ? undefined : JSON.stringify(body) });
}

let marketplace: TestMarketplace;
let tabs: Tab[];
let wait: (seconds: number) => void;
let present: () => number;
/** Seconds by which the device's clock is ahead. */
let ahead: number;

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Stands still but for this, or a second might pass between a press and the look at the clock.
  let now = Date.now();
  ahead = 0;
  wait = (seconds) => (now += seconds * 1000);
  // The true time in whole seconds, without `ahead`; expectations are built on this and not on the
  // device's clock.
  present = () => Math.floor(now / 1000);
  vi.spyOn(Date, 'now').mockImplementation(() => now + ahead * 1000);
  // The server gets the true time, while Date.now above gives the app the shifted one.
  marketplace = useMarketplace({ now: () => now });
  // Shared by the whole module, so requests left over from one day must not reach the next.
  late.length = 0;
});
afterEach(async () => {
  // Else the apps of a failed day would hear the taps of the tests after it.
  for (const tab of tabs) await tab.close();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it.each(SEEDS)('a day of chance in two tabs is paid as it was pressed, seed %i', async (seed) => {
  const chance = new Chance(seed);
  tabs = [new Tab(marketplace), new Tab(marketplace)];
  await tabs[0].setUp();
  await tabs[1].open();
  const { shift, worker } = tabs[0];
  const log: string[] = [];
  // A sync may fail on a planned fault, which must not end the test.
  const settle = () => Promise.allSettled(tabs.map((tab) => tab.sync()));
  const entry = () => tabs[0].entry();

  /** Gives the moment of the press. */
  async function press(what: string, act: (tab: Tab) => Promise<unknown>): Promise<number> {
    // At least one second passes, so no two presses fall on the same moment.
    wait(1 + chance.upTo(20));
    const tab = chance.oneOf(tabs);
    tab.faults = Array.from({ length: chance.upTo(8) }, () => (chance.hits(2) ? 'none' : chance.oneOf(FAULTS)));
    // Read before the act, which may itself move the clock on.
    const now = present();
    log.push(`${now}: ${what} in tab ${tabs.indexOf(tab)}, on its way: ${tab.faults.join(', ')}`);
    await act(tab);
    return now;
  }
  const clockOut = async (tab: Tab) => {
    const running = (await tab.stored()).find(({ _id }) => _id === shift._id)!;
    await tab.get(ClockOutService).endShiftOffline(running, worker);
  };

  /** One without faults, which knows what the server knows. */
  const onSecondPhone = async (last: TrackerBreak | undefined) => {
    for (const tab of tabs) tab.faults = [];
    await settle();
    await settle();
    wait(1 + chance.upTo(600));
    const { _id, breaks } = (await tabs[0].entryAtServer())!.tracker!;
    // With no break yet `last` is undefined, which also means that the worker is at work and can
    // pause.
    const isPause = last?.end !== 0;
    log.push(`${present()}: ${isPause ? 'pause' : 'resume'} on a second phone`);
    const changed = isPause
      ? [...breaks, { start: present(), end: 0 }]
      : breaks.map((taken) => ({ ...taken, end: taken.end || present() }));
    // Sends the whole list of breaks as the server has it, with one added or the open one closed.
    await tabs[0].get(TalentDashboardService).updateBreaks(changed, _id!, isPause ? 'paused' : 'played');
    return changed.at(-1)!;
  };

  let start = 0;
  // Faults can keep a press from leaving a tracker, so it is repeated; the last press gives the
  // expected start.
  while (!(await entry())?.tracker) {
    start = await press('start', (tab) => tab.get(TalentShiftStartService).handleShiftStart(shift));
  }
  const breaks: TrackerBreak[] = [];
  for (let acts = 10 + chance.upTo(20); acts > 0; acts--) {
    // Else one tab acts while the other is still sending.
    if (chance.hits(2)) {
      await settle();
      wait(chance.upTo(1200));
    }
    const last = breaks.at(-1);
    if (chance.hits(6)) {
      const tab = chance.oneOf(tabs);
      await tab.close();
      await tab.open();
      if (chance.hits(2)) {
        // Both tabs try to send what they hold before the clock jumps. The jump is one for the
        // device, so the other tab sees it too.
        await settle();
        ahead = chance.oneOf([0, 2 * HOUR, -2 * HOUR]);
        tab.forgetClock();
      }
      log.push(`tab ${tabs.indexOf(tab)} is closed and opened, the clock is ${ahead} seconds ahead`);
    } else if (late.length && chance.hits(3)) {
      log.push('a late request is carried out');
      await late.shift()!();
    } else if (chance.hits(8)) {
      for (const tab of tabs) tab.staysAfterAll = true;
      // The moment isn't kept: a clock-out that the worker takes back must leave no trace in the
      // hours.
      await press('clock-out, and "No"', clockOut);
      for (const tab of tabs) tab.staysAfterAll = false;
    } else if (!late.length && chance.hits(8)) {
      // Replaces the running break or adds a new one. With an open break last, -1 points at it and
      // the closed one takes its place; otherwise the index is the list's length, nothing is
      // removed and the new break goes to the end.
      breaks.splice(last?.end === 0 ? -1 : breaks.length, 1, await onSecondPhone(last));
      await settle();
    } else if (last?.end === 0) {
      // `last` is the object inside `breaks`, so this closes the break in the expectation as well.
      last.end = await press('resume', (tab) => tab.get(ShiftBreaks).resumeTracker(shift._id, worker._id));
    } else {
      const from = await press('pause', (tab) => tab.get(ShiftBreaks).pauseTracker(shift._id, worker._id));
      breaks.push({ start: from, end: 0 });
    }
  }
  // Empties the list and carries out what is left, oldest first, so that no old request arrives
  // after the clock-out.
  for (const request of late.splice(0)) await request();
  if (chance.hits(2)) {
    const last = breaks.at(-1);
    breaks.splice(last?.end === 0 ? -1 : breaks.length, 1, await onSecondPhone(last));
  }

  let end = 0;
  let edit: Tab['edit'];
  const slip = chance.oneOf(['none', '"Resume" was forgotten', 'the app was closed over the question']);
  log.push(`the worker's slip: ${slip}`);
  if (slip.startsWith('"Resume"') && breaks.length) {
    const taken = chance.oneOf(breaks);
    // The break shrinks to zero or one second, whatever its end was. The edit hands over this same
    // list, and reads `end` only when the sheet opens, after the clock-out has set it.
    taken.end = taken.start + chance.upTo(2);
    edit = () => ({ startTime: start, endTime: end, breaks });
  } else if (slip.startsWith('the app')) {
    end = await press('clock-out, and the end of the app', async (tab) => {
      // Notes the wish to clock out and then closes the app before a question is answered. An hour
      // later the sheet has to offer that press, whose moment is the expected end.
      await tab.get(ShiftStop).noteWish(shift._id, 'Clock-out');
      await tab.close();
      await tab.open();
    });
    wait(HOUR);
    edit = (sheet) => ({ startTime: sheet.slider.floor, endTime: sheet.earlier!.at, breaks: sheet.breaks });
  }
  const readsFor = edit || chance.hits(2) ? 0 : HOUR;
  // A refusal or a fault can leave the shift running, so the worker presses again until the entry
  // is gone from the device.
  while (await entry()) {
    const refusal = { call: 'POST /api/tracker/stop', status: 409, text: 'USER_NOT_ON_JOB_LOCATION' };
    if (chance.hits(2)) await marketplace.dev('POST /next', refusal);
    await press('clock-out', (tab) => {
      // Has to come before the next line, which sets `end`: only the first clock-out leaves the
      // hours open.
      tab.readsFor = end ? 0 : readsFor;
      // Set once and kept through repeated presses. Pressed at second 1000 and confirmed an hour
      // later, the end is 4600, as the clock moves on while the question is open.
      end ||= present() + readsFor;
      tab.edit = edit;
      return clockOut(tab);
    });
    for (const tab of tabs) tab.faults = [];
    await settle();
    await settle();
  }
  // Asks afterwards for breaks of no length and has both ways of sending that refused; the hours
  // compared below must stay as they were.
  if (chance.hits(2)) {
    log.push('other breaks are asked for and refused');
    await marketplace.dev('POST /next', { call: 'POST /api/manualHoursLogged', status: 409, text: 'No' });
    await marketplace.dev('POST /next', { call: 'PUT /api/manualHoursLogged', status: 409, text: 'No' });
    const hours = tabs[0].get(TalentTrackerService);
    const [past] = await hours.getJobs(({ _id }) => _id === shift._id);
    tabs[0].edit = ({ slider, breaks: taken }) => ({
      startTime: slider.floor,
      endTime: slider.ceil,
      breaks: taken.map((one) => ({ ...one, end: one.start })),
    });
    await hours.askStartTime(past, worker._id, () => undefined);
  }
  // A break still running at the clock-out is expected to end with the shift. The log comes with a
  // failure and tells the day act by act.
  const { tracker } = (await tabs[0].entryAtServer())!;
  expect([tracker?.start, tracker?.breaks, tracker?.end], log.join('\n')).toEqual([
    start,
    breaks.map((taken) => ({ ...taken, end: taken.end || end })),
    end,
  ]);
});
