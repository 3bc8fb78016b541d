import { describe, expect, it } from 'vitest';
import type { ShiftTracker } from '../../src/app/records/shifts/shift.ts';
import { ok, signIn } from './test-client.ts';
import { booked, DAY, HOUR, news, NOW, openMarket, postedGroup, takesGroup, upcoming } from './test-scenes.ts';

const MINUTE = 60;

describe('paid time', () => {
  it('cannot be made longer than it was', async () => {
    const world = await openMarket();
    const { worker, business, clock } = world;
    const { _id: jobId, shiftStartTime: start, shiftEndTime: end } = await booked(world);
    const tooEarly = {
      status: 409,
      body: 'You can only clock in up to 15 minutes before, or 2 hours after the scheduled start time',
    };
    // A day ahead, with the right time in the request.
    expect(await worker('POST /main/api/tracker/start', { jobId, startTime: start })).toEqual(tooEarly);
    await clock(start + 5 * MINUTE);
    const { tracker } = ok(
      await worker<{ tracker: ShiftTracker }>('POST /main/api/tracker/start', { jobId, startTime: start + 5 * MINUTE }),
    );
    const moveStart = (startTime: number) =>
      worker('PUT /main/api/tracker/updateStartTime', { startTime, trackerId: tracker._id });
    expect(await moveStart(start - DAY)).toEqual(tooEarly);
    expect(ok(await moveStart(start))).toMatchObject({ start });
    expect(ok(await moveStart(start + HOUR))).toMatchObject({ start });

    const stop = (stopTime: number, more: object = {}) =>
      worker('POST /main/api/tracker/stop', { jobId, stopTime, ...more });
    expect((await stop(end)).status).toBe(422);
    await clock(end);
    // Typed times that are refused leave the shift running.
    expect((await stop(end, { hasAddedFromStaffer: true, startTime: end })).status).toBe(422);
    ok(await stop(end, { hasAddedFromStaffer: true, startTime: start }));
    expect(await worker(`PATCH /main/api/tracker/confirmLoggedHours/${worker.id}`, { jobId })).toEqual({
      status: 409,
      body: 'These hours are being reviewed',
    });
    expect((await business(`GET /main/api/invoicesNewModel/${business.entity}?type=employer`)).body).toBe(
      'INVOICES_NOT_FOUND',
    );
  });
});

describe('a group', () => {
  it('gives a place that came free to the next applicant, and only that one', async () => {
    const world = await openMarket();
    const { marketplace, worker, business } = world;
    const next = await signIn(marketplace, 'ada.brook');
    const group = await postedGroup(world);
    await takesGroup(worker, business, group);
    const [, second] = await upcoming(worker);
    ok(await worker(`PUT /main/api/jobs/${second._id}/rejectShift`, { rostlyId: worker.id }));

    await takesGroup(next, business, group);
    expect((await upcoming(next)).map(({ _id }) => _id)).toEqual([second._id]);
    expect(await business(`POST /main/api/v2/recurringShifts/${group}/applicants/${next.id}/hire`, {})).toMatchObject({
      status: 409,
    });
  });

  it('that was cancelled is still named in the news about it', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const group = await postedGroup(world);
    await takesGroup(worker, business, group);
    ok(await business(`POST /main/api/recurringShifts/admin/deleteShift/${group}?toDelete=future`, {}));
    ok(await worker(`POST /main/api/notifications/${worker.id}/dismissOldShiftNotifications`, { userTimeNow: NOW }));
    expect((await news(worker))[0]).toMatchObject({
      type: 'admin',
      key: 'recurrent_shift_cancelled',
      groupJobId: { _id: group, jobs: [{ isDeleted: true }, { isDeleted: true }] },
    });
    expect(await upcoming(worker)).toEqual([]);
  });
});

describe('an applicant', () => {
  it('who was turned down does not come back by withdrawing', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const group = await postedGroup(world);
    const apply = () => worker(`PUT /main/api/recurringShifts/${group}/acceptBroadcastRequest`, {});
    ok(await apply());
    const reject = () =>
      business(`PUT /main/api/recurringShifts/${group}/rejectBroadcastRequest`, { stafferId: worker.id });
    ok(await reject());
    const told = (await news(worker)).length;
    ok(await reject());
    expect(await news(worker)).toHaveLength(told);
    ok(await worker(`PUT /main/api/recurringShifts/${group}/unApplyFromBroadcast`, { shiftUnapplied: true }));
    expect(await apply()).toEqual({ status: 409, body: 'You can no longer apply for this shift' });
  });
});
