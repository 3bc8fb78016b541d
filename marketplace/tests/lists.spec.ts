import { describe, expect, it } from 'vitest';
import type { ClientShiftsSummary } from '../../src/app/records/app-settings.ts';
import type { FriendReferral } from '../../src/app/records/users/referral.ts';
import { ok, signIn } from './test-client.ts';
import { booked, DAY, HOUR, me, news, NOW, openMarket, posted, postedGroup, requests, worked } from './test-scenes.ts';

/** Tuesday evening: a shift worked today, a filled and an open one tomorrow, an open one on Friday. */
async function week() {
  const world = await openMarket();
  const past = await worked(world, { unitNumber: 'Terrace' });
  const filled = await booked(world);
  const on = (day: number) => ({
    shiftStartTime: NOW + day * DAY + 9 * HOUR,
    shiftEndTime: NOW + day * DAY + 14 * HOUR,
  });
  const open = await posted(world, on(2));
  const friday = await posted(world, on(4));
  ok(await world.worker(`PUT /main/api/jobs/${friday}/acceptBroadcastRequest`, {}));
  return {
    ...world,
    past: { _id: past._id },
    filled: { _id: filled._id },
    open: { _id: open },
    friday: { _id: friday },
  };
}

describe('the lists', () => {
  it('of a worker show what was worked, and where', async () => {
    const { worker, business, past } = await week();
    const lists = {
      [`jobs/findPreviousShifts/${worker.id}/Ontario`]: { jobs: [past] },
      [`jobs/workHistory/${worker.id}?toSkipItems=0&pageSize=10`]: { count: 1, jobs: [past] },
      [`jobs/workHistory/${worker.id}?toSkipItems=10&pageSize=10`]: { count: 1, jobs: [] },
      [`jobs/${worker.id}/defaultJobRates`]: [],
      [`placesWorked?staffer=${worker.id}`]: [{ entity: business.entity }],
      ['placesWorked?populateCreator=true']: [
        { entityName: 'The Copper Kettle', entity: { creator: { _id: business.id } } },
      ],
    };
    for (const [path, list] of Object.entries(lists))
      expect(ok(await worker(`GET /main/api/${path}`)), path).toMatchObject(list);
  });

  it('of a business show and count each shift in its place', async () => {
    const { worker, business, past, filled, open, friday } = await week();
    const nothing = { fullyFilledShifts: 0, openRequestWithApplicants: 0, openRequestWithoutApplicants: 0 };
    const lists = {
      'jobs/upcomingStaffersGroupedByShiftDate': {
        '2027-05-05': [{ ...filled, staffersAndShifts: [{ staffer: { _id: worker.id } }] }, open],
        '2027-05-07': [{ ...friday, staffersAndShifts: [] }],
      },
      'jobs/pastShiftsGroupedByShiftDate?startDate=2027-05-01&endDate=2027-05-04': { '2027-05-04': [past] },
      'jobs/previousRostlysEmp?skip=0': [past],
      'jobs/previousRostlysEmp?skip=1': [],
      [`jobs/contractor-history/${worker.id}?showPastShifts=true`]: [past],
      [`jobs/contractor-history/${worker.id}?showPastShifts=false`]: [filled],
      [`users/${worker.id}/view-staffer-profile-data`]: { user: { firstName: 'Sam' }, jobs: [past] },
      [`v2/jobs/stats/contractor-work-history?stafferId=${worker.id}`]: {
        shifts_worked: 1,
        futureShifts: 1,
        unitsWorked: ['Terrace'],
      },
      'v2/jobs/stats/dailySummary': [
        { date: '2027-05-05', skill: 'bartender', confirmed: 1, totalVacancies: 2 },
        { date: '2027-05-07', confirmed: 0, totalVacancies: 1 },
      ],
      'v2/jobs/stats/client-shifts-summary?timezone=America/Ottawa': {
        upcomingShiftsSummary: [
          nothing,
          { ...nothing, fullyFilledShifts: 1, openRequestWithoutApplicants: 1 },
          { ...nothing, openRequestWithApplicants: 1 },
          nothing,
        ],
        completedShiftsSummary: [
          {
            totalCompletedShifts: 1,
            totalFilledVacancies: 0,
            totalCancelledContractors: 0,
            totalOpenVacancies: 0,
            totalMinutesWorked: 510,
          },
        ],
      },
      'v2/jobs/stats/predict-rate?skill=bartender&latitude=43.6&longitude=-79.4': { averageRate: 18.75 },
      'v2/jobs/stats/predict-rate?skill=bartender&latitude=49.3&longitude=-123.1': { averageRate: 19 },
    };
    for (const [path, list] of Object.entries(lists))
      expect(ok(await business(`GET /main/api/${path}`)), path).toMatchObject(list);
    expect(ok(await business('GET /main/api/jobs/openRequest/count'))).toBe(2);
    // A shift stays in its list for two hours after its end.
    expect(ok(await business('GET /main/api/jobs/closedRequest/count'))).toBe(2);
  });

  it("of a business's home hold each coming shift and each past place once", async () => {
    const world = await openMarket();
    const { clock, worker, business } = world;
    for (let day = 0; day < 40; day++) {
      await posted(world, { shiftStartTime: NOW + day * DAY + HOUR, shiftEndTime: NOW + day * DAY + 6 * HOUR });
    }
    const summary = async () =>
      ok(await business<ClientShiftsSummary>('GET /main/api/v2/jobs/stats/client-shifts-summary'));
    const open = (await summary()).upcomingShiftsSummary.map((period) => period.openRequestWithoutApplicants);
    expect(open).toEqual([1, 1, 4, 34]);

    const end = NOW + 39 * DAY;
    const shift = await posted(world, { vacancies: 3, shiftStartTime: end - 5 * HOUR, shiftEndTime: end });
    ok(await worker(`PUT /main/api/jobs/${shift}/acceptBroadcastRequest`, {}));
    ok(await business(`POST /main/api/v2/jobs/${shift}/applicants/${worker.id}/hire`, {}));
    await clock(NOW + 40 * DAY);
    const [{ totalMinutesWorked: _, ...places }] = (await summary()).completedShiftsSummary;
    expect(Object.values(places).reduce((total, count) => total + count)).toBe(30 + 3);
  });

  it('of requests follow their filters', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    await booked(world, { skill: 'host' });
    await postedGroup(world);
    const partly = await posted(world, {
      skill: 'line cook',
      shiftStartTime: NOW + 5 * DAY,
      shiftEndTime: NOW + 5.2 * DAY,
    });
    ok(await worker(`PUT /main/api/jobs/${partly}/acceptBroadcastRequest`, {}));
    ok(await business(`POST /main/api/v2/jobs/${partly}/applicants/${worker.id}/hire`, {}));
    const filters = {
      'isFilled=true': ['host'],
      'recurring=true': ['bartender'],
      'recurring=false': ['host', 'line cook'],
      'partial=-1': ['host', 'bartender'],
      'partial=1': ['host', 'line cook'],
      'partial=0&isFilled=false': ['bartender'],
      'ongoing=true': [],
      [`shiftEndTime=gte:${NOW + 2 * DAY}`]: ['bartender', 'line cook'],
      [`time-range=${NOW + 2 * DAY},${NOW + 3 * DAY}`]: ['bartender'],
    };
    for (const [filter, skills] of Object.entries(filters)) {
      expect(
        (await requests(business, `&${filter}`)).map(({ skill }) => skill),
        filter,
      ).toEqual(skills);
    }
  });
});

describe('what waits for a worker', () => {
  it('notifications are counted until viewed, and marked when read', async () => {
    const world = await openMarket();
    const { worker } = world;
    await posted(world);
    const [{ _id }] = await news(worker);
    const count = async () => ok(await worker(`GET /main/api/notifications/myNotificationCount/${worker.id}`));
    ok(await worker(`PATCH /main/api/notifications/${_id}`, { read: true }));
    expect(ok(await worker(`GET /main/api/notifications/${_id}`))).toMatchObject({ read: true });
    expect(await count()).toEqual({ count: 1 });
    ok(await worker('PUT /main/api/notifications/updateViewStatusForAll', {}));
    expect(await count()).toEqual({ count: 0 });
  });

  it('a colleague is rated, a bulletin acknowledged, a friend reminded, a dispute noted', async () => {
    const { marketplace, dev } = await openMarket();
    ok(await dev('POST /__dev/reset?seed=usual'));
    const [worker, business] = [await signIn(marketplace, 'worker'), await signIn(marketplace, 'business')];
    const colleagues = async () =>
      ok(
        await worker<{ jobs: { jobId: string; staffer: { _id: string } }[] }>(
          `GET /main/api/jobs/rateYourColleague/fetchJobsToRateYourColleague/${worker.id}`,
        ),
      ).jobs;
    const [{ jobId, staffer }, ...others] = await colleagues();
    const rate = (rating: number) =>
      worker(`POST /main/api/jobs/rateYourColleague/rate/${jobId}/${worker.id}`, {
        ratedToStaffer: staffer._id,
        rating,
      });
    expect((await rate(6)).status).toBe(422);
    ok(await rate(5));
    expect(await colleagues()).toEqual(others);

    const [{ _id: bulletinId }] = (await me(business)).entityId?.bulletins ?? [];
    ok(await worker('POST /main/api/bulletin-acknowledgments', { bulletinId }));
    expect((await me(worker)).bulletinsAcknowledgment).toEqual([{ bulletin_id: bulletinId, acknowledgment_date: NOW }]);
    const { fileUrl } = ok(
      await worker<{ fileUrl: string }>(`POST /main/api/bulletin-templates/${bulletinId}/compile`, {}),
    );
    expect((await marketplace.fetch(new Request(`http:${fileUrl}`))).status).toBe(200);

    const { refferals } = ok(await worker<{ refferals: FriendReferral[] }>('GET /main/api/refferals'));
    ok(await worker(`POST /main/api/refferals/resendInvite/${refferals[1]._id}`, {}));
    ok(await business(`POST /main/api/jobs/${jobId}/fileDispute`, { rostlyId: worker.id, message: 'Left early' }));
    expect(ok(await dev('GET /__dev/mail'))).toMatchObject([
      { to: 'support@rostly.example' },
      { to: refferals[1].email },
    ]);
  });
});
