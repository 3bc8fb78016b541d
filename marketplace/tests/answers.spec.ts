/*
 * Follows applications, offers and bookings from the first answer to payment, and checks who may
 * give which answer and when. A test opens a world with openMarket, gets a shift or group into the
 * needed state through helpers such as posted, booked or takesGroup, and then acts as worker or
 * business. Time moves only when a test calls clock, which decides whether a shift counts as
 * upcoming, running or missed. Effects are read from the other side, through notifications,
 * upcoming shifts, counters and invoices.
 */
import { describe, expect, it } from 'vitest';
import type { EmployerInvoice } from '../../src/app/records/money/employer-invoice.ts';
import type { ShiftTracker } from '../../src/app/records/shifts/shift.ts';
import type { Team } from '../../src/app/records/users/team.ts';
import { ok, signIn } from './test-client.ts';
import {
  booked,
  evening,
  HOUR,
  me,
  news,
  openMarket,
  posted,
  postedGroup,
  requests,
  takesGroup,
  upcoming,
  worked,
} from './test-scenes.ts';

/**
 * The body is the bare text. Since toEqual compares it exactly, a route that wraps the message in
 * an object would not match this constant.
 */
const NOT_YOURS = { status: 403, body: 'You are not allowed to do this' };

describe('an application', () => {
  it('is withdrawn, made again and answered from a notification', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const jobId = await posted(world);
    // Applying and hiring are functions because both happen twice, with the same request and a
    // different outcome after the withdrawal.
    const apply = () => worker(`PUT /main/api/jobs/${jobId}/acceptBroadcastRequest`, {});
    const hire = () =>
      business(`POST /main/api/v2/jobs/${jobId}/applicants/${worker.id}/hire`, { entityId: business.entity });
    ok(await worker('POST /main/api/jobs/disclaimer', { jobId, action: 'accepted' }));
    ok(await worker('POST /main/api/trainingRequest/', { jobId, entityId: business.entity }));
    ok(await apply());
    ok(await worker(`PUT /main/api/jobs/${jobId}/unApplyFromShift`, { shiftUnapplied: true }));
    // The application still exists but no longer stands, so hiring is a conflict. Applying again
    // makes the identical hire succeed.
    expect(await hire()).toEqual({ status: 409, body: 'This application was withdrawn' });
    ok(await apply());
    // Being hired is not yet the end: the state is accepted while isConfirmedShift is false, and
    // this open confirmation is the one counted below.
    expect(ok(await hire())).toMatchObject({ staffersAndShifts: [{ state: 'accepted', isConfirmedShift: false }] });
    expect(ok(await worker('GET /main/api/jobs/pendingConfirmationCount/'))).toEqual({ pendingConfirmationCount: 1 });
  });

  it('is possible again for who passed, once the rate is raised', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const jobId = await posted(world);
    const again = (body: object) => business(`PUT /business/api/jobs/rebroadcastShift/${jobId}`, body);
    ok(await worker('PUT /main/api/jobs/rejectStaffer', { jobId, stafferId: worker.id }));
    // The flag comes as the text 'false', which is truthy in JavaScript. Read carelessly, it would
    // send the shift to the worker who passed, and the empty list below would not hold.
    ok(await again({ everyone: 'false' }));
    expect(await news(worker)).toEqual([]);
    ok(await again({ everyone: true, updatedRate: '22' }));
    // The raised rate reaches the worker who had passed. It was sent as text and arrives as the
    // number 22.
    expect(await news(worker)).toMatchObject([{ type: 'broadcast request', job: { stafferRate: 22 } }]);
    ok(await worker(`PUT /main/api/jobs/${jobId}/acceptBroadcastRequest`, {}));
  });

  it("for a team's shift is taken from its members alone", async () => {
    const world = await openMarket();
    const { marketplace, business } = world;
    const [team] = ok(await business<Team[]>(`GET /main/api/teams/allTeams/${business.entity}`));
    const jobId = await posted(world, { team, broadcastToTeam: true });
    const outsider = await signIn(marketplace, 'cleo.marsh');
    const apply = () => outsider(`PUT /main/api/jobs/${jobId}/acceptBroadcastRequest`, {});
    expect(await apply()).toEqual(NOT_YOURS);
    // Withdrawing is refused as well, so membership is checked before the question of whether
    // there is an application at all.
    expect(await outsider(`PUT /main/api/jobs/${jobId}/unApplyFromShift`, {})).toEqual(NOT_YOURS);
    // Joining by the team's code is all that changes between the refused application and the
    // accepted one.
    ok(await outsider(`PUT /main/api/teams/addUserInATeam/${outsider.id}`, { code: team.code }));
    ok(await apply());
  });
});

describe('a direct offer of a group', () => {
  // The columns are the last part of the answer's route, the type of notification the business
  // gets, and how many shifts the worker then has. Two dates are offered, so accepting gives 2 and
  // rejecting 0.
  it.each([
    ['acceptShiftRequest', 'job Accepted', 2],
    ['rejectShiftRequest', 'admin', 0],
  ])('is answered once for all its shifts: %s', async (answer, type, count) => {
    const { worker, business } = await openMarket();
    // The hire request wants the times beside the job and not within it, so they are taken out and
    // renamed.
    const { shiftStartTime: startTime, shiftEndTime: endTime, ...job } = evening();
    const jobDates = ['05/04/2027', '05/05/2027'];
    // Joining with the parameter name repeats it for the second date:
    // jobDates=05/04/2027&jobDates=05/05/2027. The server has to read the repeated name as a list.
    const search = `skill=bartender&startTime=${startTime}&endTime=${endTime}&jobDates=${jobDates.join('&jobDates=')}`;
    // Searches with the skill, times and dates of the offer itself, so the worker drops out of the
    // result exactly when those shifts take up the time.
    const isFree = async () =>
      ok(await business<{ _id: string }[]>(`GET /business/api/recurringShifts/shift/searchStaffers?${search}`)).some(
        ({ _id }) => _id === worker.id,
      );
    ok(
      await business('POST /business/api/recurringShifts/shift/sendHireRequest', {
        job,
        startTime,
        endTime,
        jobDates,
        stafferId: worker.id,
      }),
    );
    const [offer] = await news(worker);
    expect(offer.type).toBe('recurring shift offer');

    ok(await worker(`PUT /main/api/recurringShifts/shift/${answer}`, { groupJobId: offer.groupJobId?._id }));
    // One notification for two shifts: the answer is given for the group, and the business must
    // not be told once per date.
    expect(await news(business)).toMatchObject([{ type }]);
    expect(await upcoming(worker)).toHaveLength(count);
    expect(await isFree()).toBe(count === 0);
  });
});

describe('a booking', () => {
  it('counts as cancelled only when it still stood and had not started', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const cancel = ({ _id }: { _id: string }) => worker(`PUT /main/api/jobs/${_id}/reject`, {});
    // The three cases run in this order so that the final count covers them together. The first
    // booking has been worked already, the second was deleted by the business, and the third still
    // stands; only the third may raise shiftsCanceled, hence 1.
    expect(await cancel(await worked(world))).toEqual({ status: 409, body: 'This shift has already started' });
    const gone = await booked(world);
    ok(await business(`DELETE /main/api/jobs/deleteShift/${gone._id}`));
    expect(await cancel(gone)).toEqual({ status: 409, body: 'Sorry, this shift is no longer available' });
    ok(await cancel(await booked(world)));
    expect((await me(worker)).shiftsCanceled).toBe(1);
  });

  it('cannot be deleted under a worker who clocked in early', async () => {
    const world = await openMarket();
    const { worker, business, clock } = world;
    const { _id: jobId, shiftStartTime, companyAddress } = await booked(world);
    const { latitude: lat = 0, longitude: lng } = companyAddress;
    // Moves the worker north of the workplace by a fraction of a degree. A thousandth of a degree
    // of latitude is about 111 metres, so 0.002 is roughly 222 metres and too far, while 0.001 is
    // accepted; the limit lies between them.
    const at = (north: number) =>
      worker(`POST /main/api/jobs/ensureLocation/${worker.id}/${jobId}`, { lat: lat + north, lng });
    expect(await at(0.002)).toEqual({ status: 409, body: 'USER_NOT_ON_JOB_LOCATION' });
    ok(await at(0.001));
    const data = { covid: {}, covidAssessment: true, jobIds: [jobId], stafferId: worker.id };
    ok(await worker('PUT /main/api/jobs/updateCOVIDAssessmentForStaffers', { data }));

    // Ten minutes before the planned start. By the clock the shift is still ahead, so the refused
    // deletion below can only rest on the tracker that the worker has started.
    const startTime = shiftStartTime - 600;
    await clock(startTime);
    const { tracker } = ok(
      await worker<{ tracker: ShiftTracker }>('POST /main/api/tracker/start', { jobId, startTime }),
    );
    expect(await business(`DELETE /main/api/jobs/deleteShift/${jobId}`)).toEqual({
      status: 409,
      body: 'This shift has already started',
    });
    ok(await worker('POST /main/api/tracker/tracker/updateTracker/stafferStillWorking', { trackerId: tracker._id }));
    // The health answers were given before the tracker existed. Starting it and updating it must
    // leave them on the worker's entry.
    expect(await upcoming(worker)).toMatchObject([
      { staffersAndShifts: [{ covidAssessment: true, tracker: { stillWorking: true } }] },
    ]);
  });

  it('is told to the business with the times at which the worker came and went', async () => {
    const world = await openMarket();
    const { worker, business, clock } = world;
    const { _id: jobId, shiftStartTime, shiftEndTime } = await booked(world);
    const [startTime, stopTime] = [shiftStartTime + 600, shiftEndTime - 900];
    // The clock is already at the end when the start is reported. The notification must therefore
    // use the time that was sent: it says 9:10 AM, ten minutes after the planned start, and not
    // the moment of the call.
    await clock(stopTime);
    ok(await worker('POST /main/api/tracker/start', { jobId, startTime }));
    expect((await news(business))[0].body).toMatch(/ started the shift on May 4, 9:10 AM\.$/);
    ok(await worker('POST /main/api/tracker/stop', { jobId, stopTime }));
    expect((await news(business))[0].body).toMatch(/ completed the shift on May 4, 5:15 PM\.$/);
  });

  it('that was missed no longer counts so once its hours are agreed to', async () => {
    const world = await openMarket();
    const { worker, dev, clock } = world;
    const { _id: jobId, shiftStartTime: start, shiftEndTime: end } = await booked(world);
    // An hour past the end without a tracker makes the booking a no-show. No call reports it;
    // moving the clock is enough.
    await clock(end + HOUR);
    expect((await me(worker)).noShows).toBe(1);
    ok(
      await worker(`PUT /main/api/manualHoursLogged/requestFromStaffer/update/${worker.id}`, {
        jobId,
        startAndEndTime: { start, end },
      }),
    );
    // Approval of the requested hours turns the record around: the no-show is taken back and the
    // shift counts as completed.
    ok(await dev('POST /__dev/approve-hours', { jobId, stafferId: worker.id }));
    expect(await me(worker)).toMatchObject({ noShows: 0, shifts_completed: 1 });
  });
});

describe('a group that was taken', () => {
  it('is worked shift by shift, paid at once and withdrawn', async () => {
    const world = await openMarket();
    const { worker, business, clock } = world;
    await takesGroup(worker, business, await postedGroup(world));
    // The list is read once, before the first shift is worked, so the loop covers both shifts even
    // though upcoming would change along the way.
    for (const { _id: jobId, shiftStartTime: startTime, shiftEndTime: stopTime } of await upcoming(worker)) {
      await clock(startTime);
      const { tracker } = ok(
        await worker<{ tracker: ShiftTracker }>('POST /main/api/tracker/start', { jobId, startTime }),
      );
      await clock(stopTime);
      // What lies before the start or after the end is not off.
      const breaks = [
        { start: startTime - HOUR, end: startTime },
        { start: startTime + HOUR, end: startTime + 1.5 * HOUR },
        { start: stopTime, end: stopTime + HOUR },
      ];
      ok(await worker('PUT /main/api/tracker/updateBreaks', { trackerId: tracker._id, breaks, state: 'played' }));
      ok(await worker('POST /main/api/tracker/stop', { jobId, stopTime }));
      // News about a single shift of the group must not carry the group, or it would look like
      // news about the whole of it.
      expect((await news(worker))[0]).not.toHaveProperty('groupJobId');
      // The worker confirms the hours of one shift at a time, and the invoices read afterwards are
      // likewise one per shift.
      ok(await worker(`PATCH /main/api/tracker/confirmLoggedHours/${worker.id}`, { jobId }));
    }

    // 4.5 hours at $20, twice.
    const { invoices } = ok(
      await business<{ invoices: EmployerInvoice[] }>(
        `GET /main/api/invoicesNewModel/${business.entity}?type=employer`,
      ),
    );
    expect(invoices.map(({ amountDue }) => amountDue)).toEqual([116.95, 116.95]);
    ok(
      await business('POST /main/api/invoicesNewModel/pay/allUnpaidInvoices', {
        invoices: invoices.map(({ _id }) => _id),
      }),
    );
    ok(await worker('POST /main/api/walletPayments/withdraw', { amount: 100 }));
    // Both invoices were settled in one call, which credits 174.60 for the two shifts. Withdrawing
    // 100 leaves 74.60 available, while the total deposit does not shrink.
    expect(ok(await worker('GET /main/api/walletPayments/stats'))).toMatchObject({
      totalDeposit: 174.6,
      availableBalance: 74.6,
    });
    expect(await requests(business, '&completed=false')).toEqual([]);
  });
});

describe('an id that says who acts', () => {
  it("is refused when it is not the caller's", async () => {
    const world = await openMarket();
    const { marketplace, worker, business } = world;
    const [nurse, hotel] = [await signIn(marketplace, 'nurse'), await signIn(marketplace, 'hotel')];
    const group = await postedGroup(world);
    const { _id: jobId } = await worked(world);
    // Strangers to the data name someone else's id: the nurse uses the worker's, the hotel the
    // company of the business. The group and the worked shift are created first so that the ids
    // are real and the answer is a refusal, not a missing record. A route that trusts the id it is
    // sent would answer with data here.
    const cases = [
      [nurse, `GET /main/api/tracker/unconfirmed?contractorId=${worker.id}`],
      [nurse, `GET /main/api/placesWorked?staffer=${worker.id}`],
      [nurse, `GET /main/api/users/list/unblocked?findListOf=entities&stafferId=${worker.id}`],
      [nurse, `GET /main/api/notifications/${(await news(worker))[0]._id}`],
      [nurse, 'GET /main/api/certificates/getMaskBrands'],
      [hotel, `GET /main/api/v2/jobs?groupJobId=${group}`],
      [hotel, `GET /main/api/v2/jobs/stats/dailySummary?entityId=${business.entity}`],
      [hotel, `GET /main/api/v2/jobs/stats/client-shifts-summary?entityId=${business.entity}`],
      [hotel, 'POST /main/api/teams/createTeam', { name: 'Ours', entityId: business.entity }],
      [hotel, 'PUT /main/api/jobs/rateStafferInJobs', { stafferId: worker.id, rating: 1, jobIds: [jobId] }],
      [hotel, `POST /main/api/jobs/${jobId}/fileDispute`, { rostlyId: worker.id, message: 'Late' }],
    ] as const;
    // The call is put on both sides of the comparison, so a failing case names its route. Rows
    // without a third entry send no body.
    for (const [send, call, body] of cases)
      expect({ call, ...(await send(call, body)) }).toEqual({ call, ...NOT_YOURS });
  });
});
