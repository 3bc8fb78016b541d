/*
 * Plays whole attendance flows, from starting a shift to clocking out and correcting hours,
 * against a simulated marketplace and a worker's device. A test queues the answers to coming
 * dialogs in phone.answers, runs a service, and then compares the dialogs in phone.shown with what
 * the device and the server have stored. Faults are planted with POST /next before the call they
 * should hit. Time moves through the played clock, so answers, faults and positions must be in
 * place before the step that uses them.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { DeviceLocation } from '@app/core/device/device-location';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { nowInSeconds } from '@app/core/time/present';
import { HOUR, formatSpan } from '@app/core/time/time';
import type { WishToGo } from '@app/records/shifts/shift';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { ShiftBreaks } from '@app/shifts/booked/shift-breaks';
import { ShiftStart } from '@app/shifts/booked/shift-start';
import { ShiftStop } from '@app/shifts/booked/shift-stop';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import type { ModalClose } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { PlayedClock } from '@testing/played-clock';
import { until } from '@testing/waiting';
import { WorkerDevice } from '@testing/worker-device';
import { TalentShiftStartService } from './clock-in/talent-shift-start-service';
import type { ChosenTimeRange, TimeSliderOptions } from './choose-time/choose-time-rules';
import { getTrackedTime, isUnverified, trackedSpan } from './hours/hours-rules';
import { TalentTrackerService } from './hours/talent-tracker-service';
import { ClockOutService } from './tracker/clock-out-service';

/**
 * LEFT carries no data, as when a dialog is closed without a choice. The flows must treat it
 * differently from YES and, in places, from NO.
 */
const [YES, NO, LEFT]: ModalClose[] = [{ data: 'accept' }, { data: 'reject' }, {}];
const STOP = 'POST /api/tracker/stop';
let marketplace: TestMarketplace;
let phone: WorkerDevice;
const startOfWork = () => phone.shift.shiftStartTime;
/**
 * Reading empties phone.shown, so each call gives just the headings since the one before. A second
 * call in the same test does not see the earlier dialogs again.
 */
const headings = () => phone.shown.splice(0).map(({ heading }) => heading);

// The marketplace has to exist before the device, which is built on it.
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  marketplace = useMarketplace();
  phone = await new WorkerDevice(marketplace).setUp();
});
// The sync comes first, while the spies and stubbed globals still stand. Restoring them earlier
// would let the last work of a test run in a different environment.
afterEach(async () => {
  await phone.sync();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('"Start Shift" with the health questions switched on', () => {
  const WELL = { p1a: false, p1b: false, p1c: false, p2a: false, p2b: false };

  it.each<[string, ModalClose, string[], number]>([
    ['passed', { data: WELL }, ['Start Shift Request'], 1],
    ['failed', { data: { ...WELL, p2a: true } }, ['COVID-19 ASSESSMENT'], 0],
    ['left', LEFT, [], 0],
  ])('when they are %s', async (_case, answer, shown, starts) => {
    vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    TestBed.inject(LocalStorageService).storeUserSetting({ enableCOVIDPopupInApp: true });
    phone.answers.push(answer);
    const start = () => TestBed.inject(TalentShiftStartService).handleShiftStart(phone.shift);
    // Two starts at once stand for a double tap. One answer is queued and at most one request is
    // expected, so the second tap must neither ask again nor start again.
    await Promise.all([start(), start()]);
    // Parts of the flow are loaded on demand, and their dialogs would be missed if the headings
    // were read before those imports had settled.
    await vi.dynamicImportSettled();
    expect([headings(), phone.count('POST /api/tracker/start')]).toEqual([shown, starts]);
    // The assessment is recorded when it was failed as well as when it was passed. Leaving it
    // gives false, and the comparison works because LEFT is passed on as the same object.
    expect((await phone.entry())?.covidAssessment).toBe(answer !== LEFT);
  });
});

it('"Start Shift" without a connection asks nothing and says that it needs one', async () => {
  const offline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await TestBed.inject(TalentShiftStartService).handleShiftStart(phone.shift);
  offline.mockRestore();
  expect(phone.shown.map(({ message }) => message)).toEqual([
    'Clocking in needs a connection. Please try again once you have one.',
  ]);
});

describe('"Clock-out"', () => {
  let typed: ModalClose<ChosenTimeRange>;
  let clock: PlayedClock;
  let later: (seconds: number) => Promise<unknown>;
  // Queues the answers for one run and taps twice at once, so a second set of dialogs would upset
  // the queue. The questions come in this order: whether to clock out, whether the clock's hours
  // are right, then after NO the time sheet, and last the confirmation of typed hours. The shift
  // is read from the device each time, so it carries the tracker as it stands now.
  async function clockOut(...answers: ModalClose[]): Promise<void> {
    phone.answers.push(...answers);
    const [shift] = await phone.stored();
    const tap = () => TestBed.inject(ClockOutService).endShiftOffline(shift, phone.worker);
    await Promise.all([tap(), tap()]);
  }

  beforeEach(async () => {
    const startTime = phone.shift.shiftStartTime;
    await TestBed.inject(ShiftStart).startShift(phone.shift, phone.worker, startTime);
    // The shift may have begun in this very second.
    clock = new PlayedClock(marketplace);
    ({ later } = clock);
    // The typed hours end 70 seconds after the start, so 120 seconds must have passed for them to
    // lie in the past.
    await later(120);
    typed = { data: { startTime: startTime + 10, endTime: startTime + 70, breaks: [] } };
  });

  it('sends and stores nothing when any question is declined or left', async () => {
    // Each list stops at a later question than the one before, with NO or LEFT as its last answer.
    // An empty queue afterwards proves that the flow got as far as that question and did not stop
    // sooner.
    for (const answers of [[NO], [LEFT], [YES, LEFT], [YES, NO, LEFT], [YES, NO, typed, NO], [YES, NO, typed, LEFT]]) {
      await clockOut(...answers);
      expect(phone.answers).toEqual([]);
    }
    await phone.sync();
    expect([phone.count(STOP), (await phone.entry())?.tracker?.state]).toEqual([0, 'played']);
  });

  it('is on the device with its time and place before anybody is asked, be it the worker or the server', async () => {
    await phone.sync();
    // Drops the requests made so far, so that the empty list expected below speaks for the
    // clock-out alone.
    marketplace.seen.length = 0;
    // A dialog that never answers holds the flow at its first question. What is stored by then
    // must have been stored before asking.
    const open = vi.spyOn(TestBed.inject(PopupService), 'open').mockReturnValue(new Promise(() => undefined));
    const [shift] = await phone.stored();
    const now = nowInSeconds();
    // Not awaited, since the open question keeps this promise from ever resolving.
    void TestBed.inject(ClockOutService).endShiftOffline(shift, phone.worker);
    await until(() => expect(open).toHaveBeenCalled());
    expect(marketplace.seen).toEqual([]);
    await phone.open();
    const wish = (await phone.entry())?.wishToGo;
    expect([wish?.at, wish?.place]).toEqual([now, { latitude: '45', longitude: '-75' }]);
  });

  it("sends the clock's hours after typed ones have failed", async () => {
    const pressed = nowInSeconds();
    // The fault is used up by the next stop request, so the second clock-out reaches the server
    // undisturbed.
    await marketplace.dev('POST /next', { call: STOP, status: 409, text: 'INVALID_STOP_TIME' });
    await clockOut(YES, NO, typed, YES);
    expect(phone.shown.at(-1)?.message).toBe('You cannot clock out before the shift starts.');
    // A refused stop has to leave the tracker running, or the worker could not try again.
    expect((await phone.entry())?.tracker?.state).toBe('played');

    await clockOut(YES, YES);
    const { tracker, manualHoursLogged } = (await phone.entryAtServer())!;
    // The second attempt accepts the clock's hours. Both flags being false shows that nothing of
    // the typed hours from the failed attempt was carried over.
    expect([headings().at(-1), tracker?.hasAddedFromStaffer, Boolean(manualHoursLogged)]).toEqual([
      'Shift ended',
      false,
      false,
    ]);
    expect(tracker?.end).toBeGreaterThanOrEqual(pressed);
  });

  /** The words of the last "Hours Confirmation!". */
  const hoursShown = () => {
    const message = phone.shown.findLast(({ heading }) => heading === 'Hours Confirmation!')?.message;
    return (message as () => string)();
  };
  // Notes the wish to go without ending the shift, which is the state after a press that came to
  // nothing. The button's name is kept because later dialogs quote it.
  const press = () => TestBed.inject(ShiftStop).noteWish(phone.shift._id, 'Save');

  it('three hours after a press that came to nothing logs the present, or that time as it was pressed', async () => {
    const { at } = await press();
    // The place is stored some time after the press. Changing the position before it has arrived
    // could give this press the later place.
    await until(async () => expect((await phone.entry())?.wishToGo?.place).toBeDefined());
    await later(3 * HOUR);
    phone.getPosition.mockResolvedValue({ latitude: 1, longitude: 1 });
    // Goes as far as the hours dialog and leaves it, to read its words while the shift runs on.
    await clockOut(YES, LEFT);
    // The clock counts in seconds and formatSpan takes milliseconds, hence the factor of 1000.
    expect(hoursShown()).toContain(`You are about to log ${formatSpan((nowInSeconds() - startOfWork()) * 1000)}hours.`);
    expect(hoursShown()).toContain('You pressed Save at');
    const opened = nowInSeconds();
    await clockOut(YES, NO, LEFT);
    const sheet = vi.mocked(TestBed.inject(PopupService)).present.mock.lastCall?.[0].componentProps;
    expect(sheet).toMatchObject({ earlier: { at, button: 'Save' } });
    // The sheet offers the earlier press, yet its end knob starts at the present: the press is a
    // proposal and not the default.
    expect((sheet?.['slider'] as TimeSliderOptions).ceil).toBeGreaterThanOrEqual(opened);
    const stop = vi.spyOn(TestBed.inject(TalentDashboardService), 'stopTimer');
    // Refusing this stop keeps the shift running, so the same test can go on to log the present.
    await marketplace.dev('POST /next', { call: STOP, status: 409, text: 'INVALID_STOP_TIME' });
    await clockOut(YES, NO, { data: { startTime: startOfWork(), endTime: at, breaks: [] } });
    expect(headings()).not.toContain('Hour adjustment request');
    const place = { latitude: '45', longitude: '-75' };
    // An end equal to the press does not count as typed, so no adjustment is asked for. It goes
    // out with the place of that press, 45 and -75, although the device is at 1 and 1 by now.
    expect(stop.mock.lastCall?.[2]).toMatchObject({ end: at, place, start: startOfWork(), isTyped: false });
    const now = nowInSeconds();
    await clockOut(YES, YES);
    expect((await phone.entryAtServer())?.tracker?.end).toBeGreaterThanOrEqual(now);
  });

  it('tells an earlier press by the clock of the server, whose time came only after it', async () => {
    const pressed = nowInSeconds();
    await phone.sync();
    // With requests being lost, the device cannot learn the server's time before the press. The
    // fault lasts until the DELETE below.
    await marketplace.dev('POST /next', { call: '', lost: 'request', isLasting: true });
    clock.ahead = 2 * HOUR;
    phone.forgetClock();
    await press();
    await until(async () => expect((await phone.entry())?.wishToGo?.place).toBeDefined());
    await marketplace.dev('DELETE /next');
    // The first answer after the fault brings the server's time, by which the stored press can
    // then be put right.
    await TestBed.inject(UserService).getUser();
    await later(HOUR);
    await clockOut(YES, NO, LEFT);
    const { earlier } = vi.mocked(TestBed.inject(PopupService)).present.mock.lastCall?.[0].componentProps as {
      earlier?: WishToGo;
    };
    // The clocks differed by 7200 seconds at the press. A difference below 10 shows that the
    // offset was taken out, with a little room for the run itself.
    expect(Math.abs((earlier?.at ?? 0) - pressed)).toBeLessThan(10);
  });

  it('gives no press the place of another one', async () => {
    // The first press finds no position and so stays without a place.
    phone.getPosition.mockRejectedValueOnce(new Error('No signal'));
    const { at } = await press();
    await later(2 * HOUR);
    let atHome!: (place: { latitude: number; longitude: number }) => void;
    // The executor runs at once when the promise is made, so atHome is set by the time it is
    // called. Holding the position back lets it arrive after the dialog has been left.
    phone.getPosition.mockReturnValue(new Promise((resolve) => (atHome = resolve)));
    await clockOut(YES, LEFT);
    atHome({ latitude: 1, longitude: 1 });
    await phone.sync();
    const { wishToGo } = (await phone.entry())!;
    // The late position belongs to the second press. The stored wish keeps the time of the first
    // one and must stay without a place.
    expect([wishToGo?.at, wishToGo?.place]).toEqual([at, undefined]);
  });

  it.each<[string, boolean]>([
    ['before: at home a server would refuse them', true],
    ['now, where they end nearer to it: the press before was made elsewhere', false],
  ])('goes with typed hours from where it was pressed %s', async (_case, wasOnSite) => {
    // With this setting the server checks the place, so a clock-out that succeeds shows which of
    // the two positions was sent.
    await marketplace.dev('PATCH /settings', { enableLocBaseShiftStart: true });
    const { latitude = 0, longitude = 0 } = phone.shift.companyAddress;
    const [site, elsewhere] = [
      { latitude, longitude },
      { latitude: 1, longitude: 1 },
    ];
    phone.getPosition.mockResolvedValue(wasOnSite ? site : elsewhere);
    await press();
    await until(async () => expect((await phone.entry())?.wishToGo?.place).toBeDefined());
    await later(2 * HOUR);
    phone.getPosition.mockResolvedValue(wasOnSite ? elsewhere : site);
    // The first press comes 120 seconds after the start and the second about two hours later. An
    // end at 70 seconds lies 50 from the first press, so that place counts. An end 600 seconds
    // before now lies some 6600 from the first, so the present place counts.
    const endTime = wasOnSite ? startOfWork() + 70 : nowInSeconds() - 600;
    await clockOut(YES, NO, { data: { startTime: startOfWork(), endTime, breaks: [] } }, YES);
    expect(headings().at(-1)).toBe('Shift ended');
    expect((await phone.entryAtServer())?.tracker?.end).toBe(endTime);
  });

  it('ends at the confirmation, unless that follows the press within minutes', async () => {
    const pressed = nowInSeconds();
    // Reading the answer is what moves the clock, so the hour passes between the press and the
    // confirmation. A getter cannot wait, which is why the promise is left alone.
    const afterAnHour = {
      get data() {
        void later(HOUR);
        return 'accept';
      },
    };
    await clockOut(YES, afterAnHour);
    // The end must be at least 3600 seconds after the press, so the time of the press was not
    // used.
    expect((await phone.entryAtServer())?.tracker?.end).toBeGreaterThanOrEqual(pressed + HOUR);
  });

  it.each<[string, () => Promise<unknown>, boolean]>([
    ['a break', () => TestBed.inject(ShiftBreaks).pauseTracker(phone.shift._id, phone.worker._id), true],
    ['a note that is saved soon', () => TestBed.inject(ShiftStop).noteWork(phone.shift._id), true],
    [
      'a note that is saved an hour later',
      async () => {
        // The note comes 3602 seconds after the press here and 2 seconds after it in the row
        // above. So soon it shows that the work went on, but an hour later it proves nothing of
        // the kind and the press is kept.
        await later(HOUR);
        await TestBed.inject(ShiftStop).noteWork(phone.shift._id);
      },
      false,
    ],
  ])('forgets an earlier press after %s', async (_case, goOn, isForgotten) => {
    await press();
    // Puts the next act clearly after the press and not in the same second.
    await later(2);
    await goOn();
    expect((await phone.entry())?.wishToGo === undefined).toBe(isForgotten);
  });

  it('lets a break end when it did where "Resume" was forgotten, and every sum follows', async () => {
    await TestBed.inject(ShiftBreaks).pauseTracker(phone.shift._id, phone.worker._id);
    const [{ start }] = (await phone.entry())!.tracker!.breaks;
    await later(6 * HOUR);
    // The break is still open after six hours. It is closed one hour after its start, so the other
    // five count as work.
    const breaks = [{ start, end: start + HOUR }];
    const [startTime, endTime] = [startOfWork(), nowInSeconds()];
    await clockOut(YES, NO, { data: { startTime, endTime, breaks } }, YES);
    const entry = (await phone.entryAtServer())!;
    expect(entry).toMatchObject({ manualHoursLogged: true, tracker: { breaks } });
    // About 6 hours and 2 minutes have passed since the start, and the hour of the break comes
    // off, which leaves about 5:02.
    const worked = (endTime - startTime - HOUR) * 1000;
    expect(getTrackedTime(entry, 'h:mm', nowInSeconds())).toBe(formatSpan(worked));
    await marketplace.dev('POST /approve-hours', { jobId: phone.shift._id, stafferId: phone.worker._id });
    const { hours_worked = 0 } = await TestBed.inject(UserService).getUser();
    const paid = hours_worked - (phone.worker.hours_worked ?? 0);
    // One hundredth of an hour is 36,000 milliseconds. 5:02 is 18,120,000, which makes 503.33 and
    // is paid as 5.03 hours, rounded down.
    expect(Math.round(paid * 100)).toBe(Math.floor(worked / 36_000));
  });

  // With location services off the flow ends before its first question, so no request about the
  // place is made. With them on, the check is made once and the question still comes, whatever the
  // result.
  it.each<[string, boolean, string[], number]>([
    ['off, ends there', false, ['Location Access'], 0],
    ['on, goes on wherever the worker is', true, ['Are you sure you want to clock out?'], 1],
  ])('in the phone app with location services %s', async (_case, isEnabled, shown, checks) => {
    vi.stubGlobal('Ionic', { platforms: ['capacitor'] });
    Object.assign(TestBed.inject(DeviceLocation), { isEnabled: () => Promise.resolve(isEnabled) });
    TestBed.inject(LocalStorageService).storeUserSetting({ enableLocBaseShiftStart: true });
    await clockOut(NO);
    await vi.dynamicImportSettled();
    expect([headings(), phone.count('POST /api/jobs/ensureLocation')]).toEqual([shown, checks]);
  });

  it('without a position says only what to do about it, and runs on', async () => {
    phone.getPosition.mockRejectedValue(new Error('User denied Geolocation'));
    // Both questions are answered before the missing position stops the flow, and the tracker has
    // to survive that.
    await clockOut(YES, YES);
    await vi.dynamicImportSettled();
    expect(headings()).toEqual(['Are you sure you want to clock out?', 'Hours Confirmation!', 'Location Access']);
    expect((await phone.entry())?.tracker?.state).toBe('played');
  });

  it("on a phone ends with the question about the app, and keeps the worker's answer", async () => {
    vi.stubGlobal('Ionic', { platforms: ['android'] });
    TestBed.inject(LocalStorageService).storeUserSetting({ enableAppRating: true });
    // The third answer is for the rating dialog, which follows the clock-out. Its review is stored
    // under the name feedback.
    await clockOut(YES, YES, { data: { rated: true, rating: 3, review: 'Slow' } });
    expect(TestBed.inject(SignedInUser).user()?.appRating).toMatchObject({
      isRated: true,
      rating: 3,
      feedback: 'Slow',
    });
  });

  it('can be forced, with the typed hours, from the third refusal of the position on', async () => {
    await marketplace.dev('PATCH /settings', { enableLocBaseShiftStart: true });
    await clockOut(YES, YES);
    await clockOut(YES, YES);
    // Both refusals are counted here, and reading them empties the list, so the headings below
    // belong to the third attempt.
    expect(headings().filter((heading) => heading === 'Error!')).toHaveLength(2);
    // The last YES answers the question that appears from the third attempt on. Before that, typed
    // hours still need their own confirmation.
    await clockOut(YES, NO, typed, YES, YES);
    expect(headings().slice(-3)).toEqual([
      'Hour adjustment request',
      'You are not at job location, Are you still want to clock out?',
      'Shift ended',
    ]);
    expect((await phone.entryAtServer())?.tracker).toMatchObject({
      end: typed.data?.endTime,
      hasAddedFromStaffer: true,
    });
  });
});

// The verify act first asks whether the tracked hours are right, and NO leads on to the time
// sheet. The other act opens the sheet directly, so it needs no answer before the typed times.
it.each<[string, 'verify' | 'askStartTime', ModalClose[]]>([
  ['Verify hours', 'verify', [NO]],
  ['Add Time', 'askStartTime', []],
])('"%s" sends typed times once the worker has heard what they may cost', async (_button, act, before) => {
  const hours = TestBed.inject(TalentTrackerService);
  const [shift] = await hours.getJobs(isUnverified);
  const { start, end } = trackedSpan(shift, shift.staffersAndShifts[0]);
  // Both ends move by 900 seconds, so the length stays the same. The times still count as changed.
  const typed = { data: { startTime: start + 900, endTime: end + 900, breaks: [] } };
  for (const answers of [[LEFT], [...before, typed, NO], [...before, typed, LEFT]]) {
    phone.answers.push(...answers);
    await hours[act](shift, phone.worker._id, vi.fn());
    expect(phone.answers).toEqual([]);
  }
  expect(phone.shown.at(-1)?.message).toContain('$20 fee');
  // After three runs that were broken off, the server must hold no request for other hours.
  expect((await phone.entryAtServer(shift._id))?.manualHoursLogged).toBeFalsy();
  phone.answers.push(...before, typed, YES);
  await hours[act](shift, phone.worker._id, vi.fn());
  expect(await phone.entryAtServer(shift._id)).toMatchObject({
    manulStartTime: start + 900,
    manulEndTime: end + 900,
    tracker: { hasLoggedHoursConfirm: false },
  });
});

it('"Edit hours" with nothing moved confirms them, and speaks of no fee; "Add Time" asks for them', async () => {
  const hours = TestBed.inject(TalentTrackerService);
  const [shift] = await hours.getJobs(isUnverified);
  const { start, end, breaks = [] } = trackedSpan(shift, shift.staffersAndShifts[0]);
  // The breaks are copied, so finding them unmoved has to rest on their times and not on the same
  // objects.
  const untouched = { data: { startTime: start, endTime: end, breaks: breaks.map((taken) => ({ ...taken })) } };
  phone.answers.push(untouched, YES);
  await hours.askStartTime(shift, phone.worker._id, vi.fn());
  expect(await phone.entryAtServer(shift._id)).toMatchObject({ manualHoursLogged: true, manulEndTime: end });
  // Cleared so that the words checked below come from the second flow alone.
  phone.shown.length = 0;
  phone.answers.push(NO, untouched, YES);
  await hours.verify(shift, phone.worker._id, vi.fn());
  expect(phone.shown.map(({ message }) => String(message)).join()).not.toContain('fee');
  expect((await phone.entryAtServer(shift._id))?.tracker?.hasLoggedHoursConfirm).toBe(true);
});

// A lost request never takes effect at the server, while a lost answer means that the server has
// already acted. That is why the breaks move in the last row and nowhere else.
it.each([
  ['is refused', { status: 409, text: 'No' }, false],
  ['is lost', { lost: 'request' }, false],
  ['loses its answer', { lost: 'answer' }, true],
])('moved breaks stay where the request for other hours %s: %o %s', async (_case, fault, areMoved) => {
  const hours = TestBed.inject(TalentTrackerService);
  const [shift] = await hours.getJobs(isUnverified);
  const { start, end } = trackedSpan(shift, shift.staffersAndShifts[0]);
  const tracker = shift.staffersAndShifts[0].tracker!;
  const former = [{ start: start + 60, end: start + HOUR }];
  await TestBed.inject(TalentDashboardService).updateBreaks(former, tracker._id!, tracker.state);
  // The server and the local shift must agree on the former break, or the sheet's change would be
  // measured against something else. The break then shrinks from 59 minutes to one.
  tracker.breaks = former;
  const breaks = [{ start: start + 60, end: start + 120 }];
  await marketplace.dev('POST /next', { call: 'POST /api/manualHoursLogged/requestFromStaffer/:me', ...fault });
  phone.answers.push({ data: { startTime: start, endTime: end, breaks } }, YES);
  await hours.askStartTime(shift, phone.worker._id, vi.fn());
  expect((await phone.entryAtServer(shift._id))?.tracker?.breaks).toEqual(areMoved ? breaks : former);
});

it('a break that is corrected once more, and lost on its way, is not told as submitted', async () => {
  const hours = TestBed.inject(TalentTrackerService);
  const [{ _id }] = await hours.getJobs(isUnverified);
  const correct = async (length: number) => {
    // The shift is found by its id and read anew, so the second correction starts from what the
    // first one left.
    const [shift] = await hours.getJobs((other) => other._id === _id);
    const { start, end } = trackedSpan(shift, shift.staffersAndShifts[0]);
    const breaks = [{ start: start + 60, end: start + 60 + length }];
    phone.answers.push({ data: { startTime: start, endTime: end, breaks } }, YES);
    await hours.askStartTime(shift, phone.worker._id, vi.fn());
    return breaks;
  };
  const former = await correct(HOUR);
  await marketplace.dev('POST /next', { call: 'PUT /api/tracker/updateBreaks', lost: 'request' });
  // Start and end are the same as before, so the break is the one thing that changes, from 3600
  // seconds to 60. Losing that request must not be reported as a success.
  await correct(60);
  expect(headings().filter((heading) => heading !== 'Confirm Logged hours')).toEqual([
    'Updated manual hours.',
    'No answer',
  ]);
  expect((await phone.entryAtServer(_id))?.tracker?.breaks).toEqual(former);
});

// When just the answer is lost, the server has confirmed the hours, and the worker is told of
// success and not of a missing answer.
it.each([
  ['request', ['Confirm Logged hours', 'No answer'], false],
  ['answer', ['Confirm Logged hours', 'Confirmation successful'], true],
])('"Verify hours" that loses its %s tells what the server has', async (lost, shown, isConfirmed) => {
  const hours = TestBed.inject(TalentTrackerService);
  const [shift] = await hours.getJobs(isUnverified);
  await marketplace.dev('POST /next', { call: 'PATCH /api/tracker/confirmLoggedHours/:me', lost });
  phone.answers.push(YES);
  await hours.verify(shift, phone.worker._id, vi.fn());
  expect(headings()).toEqual(shown);
  expect((await phone.entryAtServer(shift._id))?.tracker?.hasLoggedHoursConfirm).toBe(isConfirmed);
});
