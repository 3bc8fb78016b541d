/*
 * Changes shifts after they have been posted, singly, as a group and through a template, and
 * checks what the worker and the business see afterwards. The helpers bring a world to the point
 * where a shift is posted or taken; the test then edits it and reads the result through requests,
 * upcoming and news. Much depends on the clock: what may be changed freely beforehand is
 * restricted once a shift has begun or its worker has clocked in. Several edits go through two
 * routes, one for a single shift and one for chosen shifts of a group, which must keep the same
 * rules but word their refusals in different shapes.
 */
import { describe, expect, it } from 'vitest';
import { ok, signIn } from './test-client.ts';
import {
  booked,
  DAY,
  evening,
  HOUR,
  news,
  NOW,
  openMarket,
  posted,
  postedGroup,
  requests,
  takesGroup,
  upcoming,
} from './test-scenes.ts';

describe('several shifts in one call', () => {
  // The two routes do the same under different names for the list, so the second column becomes
  // the key of the body.
  it.each([
    ['POST /business/api/jobs/createMutipleDaysShiftWithDifferentSkills', 'jobs'],
    ['POST /main/api/jobs/create-individual-shifts', 'shifts'],
  ])('are posted all or none: %s', async (call, list) => {
    const { business } = await openMarket();
    // The first shift is fine and the second has a rate of 0. Both must be checked before either
    // is saved, otherwise the bartender shift would be left behind.
    expect((await business(call, { [list]: [evening(), evening({ rate: 0 })] })).status).toBe(422);
    expect(await requests(business)).toEqual([]);
    ok(await business(call, { [list]: [evening(), evening({ skill: 'host' })] }));
    expect(await requests(business)).toMatchObject([{ skill: 'bartender' }, { skill: 'host' }]);
  });
});

describe('an edit', () => {
  it('changes a shift and tells its worker', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const { _id } = await booked(world);
    const change = {
      rate: 19,
      vacancies: 2,
      shiftNotes: 'Ring<script>x</script>',
      address: '9 New Road',
      postalCode: 'M4B 1B3',
    };
    ok(await business(`PUT /business/api/jobs/editShift/${_id}`, change));
    ok(await business('PUT /business/api/jobs/editShiftUnitNumber/job', [{ jobId: _id, unitNumber: 'Terrace' }]));
    // The worker sees the fields under other names than the business sends: rate becomes
    // stafferRate, and vacancies moves into isABroadcastRequest. The province was not part of the
    // edit and has to remain beside the new street and code.
    expect((await news(worker))[0]).toMatchObject({
      type: 'admin',
      job: {
        stafferRate: 19,
        shiftNotes: 'Ring',
        unitNumber: 'Terrace',
        isABroadcastRequest: { vacancies: 2 },
        companyAddress: { street: '9 New Road', code: 'M4B 1B3', province: 'Ontario' },
      },
    });
  });

  it('is refused in the form that its page reads', async () => {
    const world = await openMarket();
    const { marketplace, business } = world;
    const stranger = await signIn(marketplace, 'hotel');
    const id = await posted(world);
    const notYours = 'You are not allowed to do this';
    // The same refusal has two shapes, an object with a message or the bare text, depending on the
    // route. For a rebroadcast it even depends on the body: without a new rate it is an object,
    // with everyone and updatedRate it is text. Unifying them would break the caller that reads
    // the other shape.
    const cases = [
      [business, `editShift/${id}`, { vacancies: 0 }, 422, { message: 'Vacancies must be at least 1' }],
      [business, 'editShift/unknown', {}, 404, { message: 'Not found' }],
      [stranger, `editShift/${id}`, {}, 403, { message: notYours }],
      [stranger, `rebroadcastShift/${id}`, { everyone: 'false' }, 403, { message: notYours }],
      [stranger, `rebroadcastShift/${id}`, { everyone: true, updatedRate: '30' }, 403, notYours],
      [business, 'editShiftUnitNumber/job', {}, 422, 'jobs is missing or not valid'],
    ] as const;
    for (const [send, path, sent, status, body] of cases) {
      expect(await send(`PUT /business/api/jobs/${path}`, sent)).toEqual({ status, body });
    }
  });

  it('takes no pay back once a shift has begun, and changes the rest', async () => {
    const world = await openMarket();
    const { worker, business, clock } = world;
    const edit = (path: string, sent: object) => business(`PUT /business/api/${path}`, sent);
    const refusal = 'The transit allowance of a shift that has started cannot be lowered';
    const group = await postedGroup(world);
    // Sets the allowance of the whole group to 2 before anybody is hired; the attempts to lower it
    // are measured against this.
    ok(await edit(`recurringShifts/admin/editShift/${group}`, { travelTime: '2' }));
    await takesGroup(worker, business, group);
    const [{ _id, shiftStartTime, shiftEndTime }] = await upcoming(worker);
    const chosen = (unpaidBreak: string, transitAllowance: string) =>
      business(`PUT /main/api/recurringShifts/bulkEdit/${group}`, {
        jobs: [{ _id, shiftDate: '04 May,27', shiftStartTime, shiftEndTime, unpaidBreak, transitAllowance }],
      });
    // Before the start the break may still grow, so this fixes the values that hold once the shift
    // runs: 30 minutes unpaid and an allowance of 2.
    ok(await chosen('30 minutes', '2'));
    await clock(shiftStartTime + HOUR);

    // Through the single route 2 may not become 1, and through the bulk route it may not become 0.
    // Both would take pay from a worker who is already working.
    expect(await edit(`jobs/editShift/${_id}`, { travelTime: '1' })).toEqual({
      status: 409,
      body: { message: refusal },
    });
    expect(await chosen('30 minutes', '0')).toEqual({ status: 409, body: refusal });
    // A longer unpaid break lowers the pay too and is refused, whereas cutting it from 30 to 15
    // minutes raises the pay and passes.
    expect(await chosen('2 hour', '2')).toEqual({
      status: 409,
      body: 'The unpaid break of a shift that has started cannot be made longer',
    });
    ok(await chosen('15 minutes', '2'));
    ok(await edit(`jobs/editShift/${_id}`, { shiftNotes: 'Side door' }));
    // An edit of the whole group is not refused because of the running shift. That shift keeps its
    // 2 while the later one drops to 1, and the note reaches both.
    ok(await edit(`recurringShifts/admin/editShift/${group}`, { travelTime: '1', shiftNotes: 'Back door' }));
    const [{ jobs }] = await requests(business);
    expect(jobs?.map(({ travelTime, shiftNotes }) => [travelTime, shiftNotes])).toEqual([
      [2, 'Back door'],
      [1, 'Back door'],
    ]);
  });

  it('lets no shift begin later once its worker has clocked in, who could not clock out any more', async () => {
    const world = await openMarket();
    const { worker, business, clock } = world;
    const group = await postedGroup(world);
    await takesGroup(worker, business, group);
    const [{ _id, shiftStartTime, shiftEndTime }] = await upcoming(worker);
    await clock(shiftStartTime);
    ok(await worker('POST /main/api/tracker/start', { jobId: _id, startTime: shiftStartTime }));

    // Moves the shift by whole days and lengthens its end by some seconds; the bulk variant below
    // takes the same two arguments, so both routes face the same changes.
    const single = (day: number, longer: number) =>
      business(`PUT /business/api/jobs/editShift/${_id}`, {
        shiftStartTime: shiftStartTime + day * DAY,
        shiftEndTime: shiftEndTime + day * DAY + longer,
      });
    const chosen = (day: number, longer: number) =>
      business(`PUT /main/api/recurringShifts/bulkEdit/${group}`, {
        jobs: [
          {
            _id,
            shiftDate: `0${4 + day} May,27`,
            shiftStartTime,
            shiftEndTime: shiftEndTime + longer,
            unpaidBreak: 'No break',
            transitAllowance: '0',
          },
        ],
      });
    const refusal = 'A shift whose worker has clocked in cannot begin later';
    expect(await single(1, 0)).toEqual({ status: 409, body: { message: refusal } });
    expect(await chosen(1, 0)).toEqual({ status: 409, body: refusal });
    ok(await single(0, HOUR));
    // The length is added to the end read at the beginning, not to the one just saved, so the
    // shift now ends two hours later than planned, not three.
    ok(await chosen(0, 2 * HOUR));
    const stopTime = shiftEndTime + 2 * HOUR;
    await clock(stopTime);
    // Clocking out at the new end must work, which shows that the extensions left the running
    // tracker usable.
    ok(await worker('POST /main/api/tracker/stop', { jobId: _id, stopTime }));
  });

  it('of a group reaches all its shifts, or the listed ones', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const group = await postedGroup(world);
    await takesGroup(worker, business, group);
    ok(await business(`PUT /business/api/recurringShifts/admin/editShift/${group}`, { vacancies: 2 }));
    ok(
      await business(`PUT /business/api/recurringShifts/rebroadcastShift/${group}`, {
        everyone: true,
        updatedRate: '23',
      }),
    );
    // With two vacancies and one worker the group is open again, so isFilled is false. The
    // business sees the new rate next to the initial 20.
    expect(await requests(business)).toMatchObject([{ rate: 23, initialRate: 20, isFilled: false }]);
    expect((await news(worker))[0].type).toBe('recurring broadcast offer');
    const [first, second] = await upcoming(worker);
    // The old rate is shown to the business only; what the worker receives must not carry it.
    expect(second).not.toHaveProperty('initialRate');

    // The times come on today's date.
    const times = { shiftStartTime: NOW, shiftEndTime: NOW + 4 * HOUR };
    const jobs = [
      { _id: second._id, shiftDate: '07 May,27', ...times, unpaidBreak: '15 minutes', transitAllowance: '2' },
    ];
    ok(await business(`PUT /main/api/recurringShifts/bulkEdit/${group}`, { jobs }));
    expect(ok(await worker(`GET /main/api/v2/jobs?groupJobId=${group}&format=simple`))).toMatchObject({
      data: [
        { shiftStartTime: first.shiftStartTime, travelTime: 0 },
        { shiftStartTime: NOW + 4 * DAY, break: { unpaid: '15 minutes' }, travelTime: 2 },
      ],
    });
    expect((await news(worker))[0].key).toBe('recurrent_shift_modified');

    // Two hours before the moved shift begins, the same edit is sent once more. This time the
    // business finds a late cancellation penalty among its invoices, and exactly one.
    await world.clock(NOW + 4 * DAY - 2 * HOUR);
    ok(await business(`PUT /main/api/recurringShifts/bulkEdit/${group}`, { jobs }));
    const bills = `GET /main/api/invoicesNewModel/${business.entity}?type=employer&filterByStatus=all&toSkipItems=0&pageSize=5`;
    expect(ok(await business(bills))).toMatchObject({ invoices: [{ status: 'late cancellation penalty unpaid' }] });

    // Once it runs, only that one stands.
    await world.clock(NOW + 4 * DAY + HOUR);
    ok(await business(`PUT /main/api/recurringShifts/bulkEdit/${group}`, { jobs }));
    expect(ok(await business<{ invoices: unknown[] }>(bills)).invoices).toHaveLength(1);
  });
});

describe('a template', () => {
  it('takes its hired worker along to other days, and leaves an ordinary group when it goes', async () => {
    const { worker, business } = await openMarket();
    // The first day is NOW's own date, a Monday. Tuesday therefore gives 4 May, and the later
    // change to Friday gives 7 May, which is NOW + 4 * DAY.
    const rule = {
      frequency: 'Weekly',
      repeatInterval: '1',
      startTime: NOW,
      endTime: NOW + 5 * HOUR,
      startDate: '05/03/2027',
    };
    ok(
      await business(
        'POST /business/api/recurrentShiftTemplate/',
        evening({ recurrentShiftTemplate: { ...rule, days: ['Tuesday'] } }),
      ),
    );
    const [{ groupJobId: group }] = await news(worker);
    await takesGroup(worker, business, group?._id ?? '');

    // The path leaves out its first segment because the change goes through /main and the deletion
    // through /business.
    const template = `api/recurrentShiftTemplate/${group?.recurrentShiftTemplateId?._id}`;
    ok(
      await business(`PUT /main/${template}`, {
        recurrentShiftTemplate: { ...rule, days: ['Friday'], broadcastType: 'hired' },
      }),
    );
    // With broadcastType 'hired' the worker moves to the Friday without applying again, but
    // isConfirmedShift is false, so the new day is not confirmed on the worker's behalf.
    expect(await upcoming(worker)).toMatchObject([
      { shiftStartTime: NOW + 4 * DAY, staffersAndShifts: [{ state: 'accepted', isConfirmedShift: false }] },
    ]);

    ok(await business(`DELETE /business/${template}`));
    // Deleting the template must not delete its shifts: four remain in the group. The reference to
    // the template is an empty list afterwards, not a missing field.
    expect(await requests(business)).toMatchObject([
      { jobs: { length: 4 }, recurringShift: { groupShift: { recurrentShiftTemplateId: [] } } },
    ]);
  });
});
