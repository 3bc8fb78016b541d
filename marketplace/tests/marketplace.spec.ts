import { describe, expect, it } from 'vitest';
import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import type { RecurrentShiftTemplate, Shift, ShiftTracker } from '../../src/app/records/shifts/shift.ts';
import { createMarketplace } from '../marketplace.ts';
import { ok, type Send, signIn, visitor } from './test-client.ts';
import { me, news, requests } from './test-scenes.ts';

/** A Monday, 10:00 in Toronto. */
const NOW = Date.UTC(2027, 4, 3, 14) / 1000;
const HOUR = 3600;
const DAY = 24 * HOUR;

const start = () => createMarketplace({ now: () => NOW * 1000, seed: 'none' });

const job = (more: object = {}) => ({
  'isABroadcastRequest.isTrue': true,
  skill: 'bartender',
  rate: 17.5,
  vacancies: 1,
  shiftStartTime: NOW + DAY,
  shiftEndTime: NOW + DAY + 8.5 * HOUR,
  timeZone: 'America/Toronto',
  unpaidBreak: '30 minutes',
  travelTime: '1',
  shiftNotes: '<b>Black shirt</b><script>steal()</script>',
  homecareShift: { isTrue: false },
  ...more,
});

async function market() {
  const marketplace = start();
  const send = visitor(marketplace);
  return {
    marketplace,
    worker: await signIn(marketplace, 'worker'),
    business: await signIn(marketplace, 'business'),
    dev: send,
    clock: (now: number) => send('POST /__dev/clock', { now }),
  };
}

const firstAvailable = async (worker: Send): Promise<Shift> =>
  ok(
    await worker<{ results: Shift[] }>(
      'GET /main/api/v2/jobs/available-shifts?showRecurringOnly=false&showMyApplications=false',
    ),
  ).results[0];

interface Upcoming {
  jobs: Shift[];
  futureCount: number;
}

describe('the road of a single shift', () => {
  it('leads from the post to the settled hours', async () => {
    const { worker, business, clock } = await market();
    ok(await business('POST /business/api/jobs/broadcastRequest', job()));

    const shift = await firstAvailable(worker);
    expect(shift).toMatchObject({
      skill: 'bartender',
      travelTime: 1,
      break: { unpaid: '30 minutes' },
      shiftNotes: '<b>Black shirt</b>',
      entity: { name: 'The Copper Kettle' },
      recurringShift: { isTrue: false },
    });
    expect((await news(worker))[0]).toMatchObject({ type: 'broadcast request', creator: business.id });

    ok(await worker(`PUT /main/api/jobs/${shift._id}/acceptBroadcastRequest`, { stafferId: worker.id }));
    expect((await news(business))[0].body).toContain('is responded by');
    const open = '&isFilled=false';
    const [request] = await requests(business, open);
    expect(request).toMatchObject({ _id: shift._id, isFilled: false, jobs: [{ _id: shift._id }] });
    expect(request.isABroadcastRequest.broadcastedTo).toContainEqual(
      expect.objectContaining({ staffer: worker.id, status: 'interested' }),
    );
    expect(request.isABroadcastRequest.broadcastedStaffer?.[0]).not.toHaveProperty('phoneNumber');

    ok(await business(`PUT /main/api/jobs/${shift._id}/isStafferAvailableToAcceptJob`, { staffer_id: worker.id }));
    ok(await business(`POST /main/api/v2/jobs/${shift._id}/applicants/${worker.id}/hire`, {}));
    expect(await requests(business, open)).toHaveLength(1);

    expect((await news(worker))[0].type).toBe('confirm shift');
    const confirmed = ok(await worker<Shift>(`PUT /main/api/jobs/shifts/confirmJob/${shift._id}/${worker.id}`, {}));
    expect(confirmed.staffersAndShifts[0]).toMatchObject({ isConfirmedShift: true, staffer: { _id: worker.id } });
    expect(await requests(business, open)).toEqual([]);
    expect((await news(business))[0]).toMatchObject({ type: 'job Accepted', key: 'shift_hire_accepted' });

    await clock(shift.shiftStartTime + 60);
    const { tracker } = ok(
      await worker<{ tracker: ShiftTracker }>('POST /main/api/tracker/start', {
        jobId: shift._id,
        userId: worker.id,
        startTime: shift.shiftStartTime,
      }),
    );
    const breaks = [{ start: shift.shiftStartTime + HOUR, end: 0 }];
    ok(await worker('PUT /main/api/tracker/updateBreaks', { breaks, trackerId: tracker._id, state: 'paused' }));
    await clock(shift.shiftEndTime + 60);
    expect((await news(worker))[0]).toMatchObject({ type: 'job started', body: 'Still Working ?' });
    ok(
      await worker('POST /main/api/tracker/stop', {
        jobId: shift._id,
        userId: worker.id,
        stopTime: shift.shiftEndTime,
      }),
    );

    const [unconfirmed] = ok(await worker<ShiftTracker[]>('GET /main/api/tracker/unconfirmed'));
    expect(unconfirmed).toMatchObject({ state: 'stopped', breaks: [{ end: shift.shiftEndTime }] });
    const hours = { jobId: shift._id, startAndEndTime: { start: 1, end: 2 } };
    ok(await worker(`PATCH /main/api/tracker/confirmLoggedHours/${worker.id}`, hours));
    expect(ok(await worker('GET /main/api/tracker/unconfirmed'))).toEqual([]);

    const rating = { stafferId: worker.id, rating: 4, jobIds: [shift._id] };
    expect(ok(await business('GET /main/api/jobs/fetchJobsForCompanyToRateStaffers?skip=0'))).toHaveLength(1);
    ok(await business('PUT /main/api/jobs/rateStafferInJobs', rating));
    expect(ok(await business('GET /main/api/jobs/fetchJobsForCompanyToRateStaffers?skip=0'))).toEqual([]);
    ok(await worker(`PUT /main/api/jobs/${shift._id}/rateCompanyInJob`, { rating: 5 }));
  });
});

describe('the road of a group', () => {
  it('is walked once for all its shifts, also across a change of the clocks', async () => {
    const { worker, business, clock } = await market();
    // The Sunday of these three is the one on which the clocks go back.
    const first = Date.UTC(2027, 10, 6, 22) / 1000;
    ok(
      await business('POST /business/api/recurringShifts/broadcastRequest', {
        startTime: first,
        endTime: first + 9 * HOUR,
        jobDates: ['11/06/2027', '11/07/2027', '11/08/2027'],
        job: job({ vacancies: 2 }),
      }),
    );
    const item = await firstAvailable(worker);
    const group = item.recurringShift.groupJobId as string;
    expect(item).toMatchObject({ jobs: { length: 3 }, from: first });
    expect(item.jobs?.map((shift) => (shift.shiftStartTime - first) / HOUR)).toEqual([0, 25, 49]);

    ok(await worker(`PUT /main/api/recurringShifts/${group}/acceptBroadcastRequest`, { stafferId: worker.id }));
    const [request] = await requests(business);
    expect(request).toMatchObject({ _id: { groupJobId: group }, jobs: { length: 3 } });
    ok(await business(`POST /main/api/v2/recurringShifts/${group}/applicants/${worker.id}/hire`, {}));
    ok(await worker(`PUT /main/api/jobs/recurringShifts/confirmRecurringJob/${group}/${worker.id}`, {}));

    const [{ groupJobId, job: newsJob }] = await news(worker);
    expect(groupJobId).toMatchObject({ _id: group, jobs: { length: 3 } });
    expect(newsJob?.recurringShift.groupJobId).toBe(group);

    await clock(first - HOUR);
    const path = `GET /main/api/jobs/findUpcomingShiftsForLimitedDays/${worker.id}/Ontario`;
    const near = ok(await worker<Upcoming>(`${path}?storeShifts=true&withDeleted=false`));
    expect(near).toMatchObject({ futureCount: 0, jobs: { length: 3 } });
    expect(near.jobs[0].recurringShift.groupJobId).toEqual({ _id: group, recurrentShiftTemplateId: null });

    ok(await worker(`PUT /main/api/recurringShifts/${group}/rejectShift`, { stafferId: worker.id }));
    expect(ok(await worker<Upcoming>(`${path}?storeShifts=true`)).jobs).toEqual([]);
    expect((await me(worker)).shiftsCanceled).toBe(1);
  });

  it('keeps the clock of the place, whatever the zone is called', async () => {
    const { business } = await market();
    const startTime = Date.UTC(2027, 4, 4, 16) / 1000;
    const companyAddress = { street: '500 Seawall Street, Vancouver', province: 'British_Columbia' };
    ok(
      await business('POST /business/api/recurringShifts/broadcastRequest', {
        startTime,
        endTime: startTime + 15 * HOUR,
        jobDates: ['05/04/2027', '05/05/2027'],
        job: job({ companyAddress, timeZone: 'America/Seawall' }),
      }),
    );
    const [{ jobs = [], timeZone }] = await requests(business);
    expect(timeZone).toBe('America/Vancouver');
    expect(jobs.map(({ shiftDate, shiftEndTime }) => [shiftDate, shiftEndTime - startTime])).toEqual([
      ['2027-05-04T09:00:00-07:00', 15 * HOUR],
      ['2027-05-05T09:00:00-07:00', 39 * HOUR],
    ]);
  });

  it('made by a template follows the template', async () => {
    const { worker, business } = await market();
    const rule = {
      frequency: 'Weekly',
      repeatInterval: '2',
      startTime: NOW + HOUR,
      endTime: NOW + 6 * HOUR,
      days: ['Tuesday', 'Friday'],
      startDate: '05/03/2027',
      endDate: '',
    };
    ok(
      await business('POST /business/api/recurrentShiftTemplate/', {
        ...job({ rate: '18' }),
        recurrentShiftTemplate: rule,
      }),
    );
    const days = async () => (await firstAvailable(worker))?.jobs?.map(({ shiftDate }) => shiftDate.slice(5, 10));
    const made = await days();
    expect(made).toEqual(['05-04', '05-07', '05-18', '05-21']);
    const item = await firstAvailable(worker);
    const template = item.recurringShift.groupShift?.recurrentShiftTemplateId as RecurrentShiftTemplate;
    expect(template).toMatchObject({ intervalType: 'Weekly', interval: 2, days: rule.days });

    const change = { recurrentShiftTemplate: { ...rule, days: ['Tuesday'], broadcastType: 'hired' } };
    ok(await business(`PUT /main/api/recurrentShiftTemplate/${template._id}`, change));
    expect((await days())?.slice(0, 2)).toEqual(['05-04', '05-18']);

    const group = item.recurringShift.groupJobId as string;
    ok(await worker(`PUT /main/api/recurringShifts/${group}/acceptBroadcastRequest`, {}));
    ok(await business(`POST /main/api/v2/recurringShifts/${group}/applicants/${worker.id}/hire`, {}));
    expect(await days()).toBeUndefined();
    const again = { recurrentShiftTemplate: { ...rule, broadcastType: 'broadcast' } };
    ok(await business(`PUT /main/api/recurrentShiftTemplate/${template._id}`, again));
    expect((await days())?.slice(0, 2)).toEqual(['05-04', '05-07']);
    expect((await news(worker)).slice(0, 2)).toMatchObject([
      { type: 'recurring broadcast offer' },
      { type: 'admin', key: 'recurrent_shift_modified', groupJobId: { _id: group } },
    ]);
  });
});

describe('direct hire', () => {
  it('finds, offers, is accepted and confirmed', async () => {
    const { worker, business } = await market();
    const { shiftStartTime, shiftEndTime } = job();
    const search = `skill=bartender&shiftStartTime=${shiftStartTime}&shiftEndTime=${shiftEndTime}&certificates=&certificates=`;
    const found = ok(
      await business<UserRecord[]>(`GET /business/api/jobs/${business.entity}/searchStaffersForJob?${search}`),
    );
    expect(found.map(({ _id }) => _id)).toContain(worker.id);

    const offer = job({ staffersAndShifts: [{ staffer: worker.id, state: 'offer', active: true }] });
    ok(await business('POST /business/api/jobs/createShiftRequest', offer));
    const [{ type, job: shift }] = await news(worker);
    expect({ type, state: shift?.staffersAndShifts[0].state }).toEqual({ type: 'shift request', state: 'offer' });
    ok(
      await worker(`PUT /main/api/jobs/${shift?._id}/acceptHireRequest`, {
        stafferId: worker.id,
        shiftResponseTime: 6000,
      }),
    );
    ok(await worker(`PUT /main/api/jobs/shifts/confirmJob/${shift?._id}/${worker.id}`, {}));
    expect((await me(worker)).averageShiftResponseTime).toBe(6000);
    expect(await business('POST /business/api/jobs/createShiftRequest', offer)).toEqual({
      status: 409,
      body: 'Already booked in this time frame',
    });
  });
});

describe('refusals', () => {
  it('come with their exact texts', async () => {
    const { marketplace, worker, business, clock } = await market();
    const declined = await signIn(marketplace, 'declined');
    const nocard = await signIn(marketplace, 'nocard');
    const rival = await signIn(marketplace, 'ada.brook');
    const post = 'POST /business/api/jobs/broadcastRequest';
    const cases: [Send, string, unknown, number, string | object][] = [
      [declined, post, job(), 409, 'PAYMENT FAILURE'],
      [nocard, post, job(), 409, 'PAYMENT FAILURE'],
      [business, post, job({ vacancies: 0 }), 422, 'Vacancies must be at least 1'],
      [business, post, job({ rate: 0 }), 422, 'The rate must be above 0'],
      [business, post, job({ shiftEndTime: NOW }), 422, 'End time cannot be before start time'],
      [business, post, job({ shiftStartTime: NOW - DAY }), 422, 'Start time cannot be before the current time'],
      [worker, post, job(), 403, 'You are not allowed to do this'],
      [visitor(marketplace), post, job(), 401, 'Please sign in again'],
    ];
    for (const [send, call, body, status, text] of cases) {
      expect(await send(call, body)).toEqual({ status, body: text });
    }

    ok(await business(post, job({ subSkills: ['wine service', 'Latte Art'] })));
    const picky = await firstAvailable(worker);
    expect(await worker(`PUT /main/api/jobs/${picky._id}/acceptBroadcastRequest`, {})).toEqual({
      status: 409,
      body: 'You do not have the required subskills (Latte Art) to work this shift.',
    });
    ok(await business(`DELETE /main/api/jobs/deleteShift/${picky._id}`));

    ok(await business(post, job()));
    const { _id } = await firstAvailable(worker);
    const apply = `PUT /main/api/jobs/${_id}/acceptBroadcastRequest`;
    const hire = (user: { id: string }) => `POST /main/api/v2/jobs/${_id}/applicants/${user.id}/hire`;
    const confirm = (user: { id: string }) => `PUT /main/api/jobs/shifts/confirmJob/${_id}/${user.id}`;
    const leave = `PUT /main/api/jobs/${_id}/unApplyFromShift`;
    const trackerStart = { jobId: _id, userId: worker.id, startTime: NOW + HOUR };
    const steps: [Send, string, unknown, number, string | object | undefined][] = [
      [business, hire(worker), {}, 409, 'This application was withdrawn'],
      [worker, apply, { stafferId: rival.id }, 403, 'You are not allowed to do this'],
      [worker, apply, {}, 200, {}],
      [worker, apply, {}, 200, {}],
      [rival, apply, {}, 200, {}],
      [business, hire(worker), {}, 200, undefined],
      [business, hire(worker), {}, 409, 'This worker is already hired'],
      [business, hire(rival), {}, 200, undefined],
      [worker, leave, { shiftUnapplied: true }, 409, 'You are already hired for this shift'],
      [worker, confirm(worker), {}, 200, undefined],
      [worker, confirm(worker), {}, 200, undefined],
      [rival, confirm(rival), {}, 409, 'VACANCIES_FULL'],
      [
        worker,
        'POST /main/api/tracker/start',
        trackerStart,
        409,
        'You can only clock in up to 15 minutes before, or 2 hours after the scheduled start time',
      ],
      [worker, 'POST /main/api/tracker/stop', { jobId: _id, stopTime: NOW + DAY }, 409, 'This shift has not started'],
      [
        business,
        `PUT /business/api/jobs/editShift/${_id}`,
        { rate: 17 },
        409,
        { message: 'Minimum allowed rate is $17.5' },
      ],
      [
        business,
        `PUT /business/api/jobs/rebroadcastShift/${_id}`,
        { everyone: true, updatedRate: '17.5' },
        409,
        'Minimum rate allowed is $ 17.5',
      ],
    ];
    for (const [send, call, body, status, text] of steps) {
      const reply = await send(call, body);
      expect({ call, ...reply }).toMatchObject({ call, status, ...(text === undefined ? {} : { body: text }) });
    }

    await clock(NOW + DAY);
    ok(await worker('POST /main/api/tracker/start', { ...trackerStart, startTime: NOW + DAY }));
    const stop = { jobId: _id, userId: worker.id, stopTime: NOW + DAY };
    expect(await worker('POST /main/api/tracker/stop', stop)).toEqual({ status: 409, body: 'INVALID_STOP_TIME' });
    expect(await business(`DELETE /main/api/jobs/deleteShift/${_id}`)).toEqual({
      status: 409,
      body: 'This shift has already started',
    });
  });
});

describe('who sees what', () => {
  it('tells workers the address of a patient only once they are hired', async () => {
    const marketplace = start();
    const nurse = await signIn(marketplace, 'nurse');
    const homecare = await signIn(marketplace, 'homecare');
    const { patients = [], tasks = [] } = (await me(homecare)).entityId?.homecareClient ?? {};
    const patient = { ...patients[0], address: { ...patients[0].address, suiteNumber: '7b' } };
    const care = { isTrue: true, patients: [{ ...patient, tasks: [tasks[0]] }] };
    const visit = job({ skill: 'personal support worker', homecareShift: care, companyAddress: patient.address });
    ok(await homecare('POST /business/api/jobs/broadcastRequest', visit));

    const seen = await firstAvailable(nurse);
    expect(seen.homecareShift.patients?.[0].address.street).toBe(patient.address.code);
    expect(seen.companyAddress.street).toBe(patient.address.code);
    expect(JSON.stringify(seen)).not.toMatch(/Willow|"7b"/);
    expect(seen.entity.homecareClient).not.toHaveProperty('patients');
    expect(seen.homecareShift.patients?.[0].tasks?.[0]).toMatchObject({ name: 'Morning wash', isCompleted: false });

    ok(await nurse(`PUT /main/api/jobs/${seen._id}/acceptBroadcastRequest`, {}));
    ok(await homecare(`POST /main/api/v2/jobs/${seen._id}/applicants/${nurse.id}/hire`, {}));
    const { jobs } = ok(
      await nurse<Upcoming>(`GET /main/api/jobs/findUpcomingShiftsForLimitedDays/${nurse.id}/Ontario?storeShifts=true`),
    );
    expect(jobs[0].homecareShift.patients?.[0].address.street).toBe(patient.address.street);
  });
});
