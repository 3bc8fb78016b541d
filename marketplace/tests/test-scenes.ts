/*
 * Sets up a marketplace with signed-in accounts and brings shifts to the stage a test wants to
 * start from. `openMarket` gives the `World` that most of the scenes work on; `worked` builds on
 * `booked`, which reads the clock to find a free day. Ids of new shifts are taken from the
 * worker's newest notification, so a scene must read them before another notification arrives. The
 * steps go through the same calls as the apps use, and `ok` ends the test at a refusal.
 */
import type { Notification } from '../../src/app/records/notification.ts';
import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import type { Shift, ShiftRequestItem } from '../../src/app/records/shifts/shift.ts';
import { createMarketplace } from '../marketplace.ts';
import { type Account, ok, type Send, signIn, visitor } from './test-client.ts';

/** A Monday, 9:00 in Toronto. */
export const NOW = Date.UTC(2027, 4, 3, 13) / 1000;
/**
 * In seconds, like the times in the calls; only the `now` option takes milliseconds.
 */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/** An empty marketplace with a worker and the business that pays. */
export async function openMarket(payer = 'business') {
  const marketplace = createMarketplace({ now: () => NOW * 1000, seed: 'none' });
  const dev = visitor(marketplace);
  // Sets the clock to an absolute time in seconds, not by a distance.
  const clock = (now: number) => dev('POST /__dev/clock', { now });
  const worker = await signIn(marketplace, 'worker');
  const business = await signIn(marketplace, payer);
  const change = async (name: string, fields: object) =>
    ok(await dev('PATCH /__dev/user', { email: `${name}@rostly.example`, ...fields }));
  return { marketplace, dev, clock, worker, business, change };
}
export type World = Awaited<ReturnType<typeof openMarket>>;

/** Newest first. */
export const news = async (user: Account): Promise<Notification[]> =>
  ok(await user<{ notifications: Notification[] }>(`GET /main/api/notifications/myNotificationsUpdated/${user.id}`))
    .notifications;

/** Posted, offered and confirmed: from 9:00 to 17:30 on the day after the marketplace's present one. */
export async function booked({ dev, worker, business }: World, more: object = {}): Promise<Shift> {
  const { now } = ok(await dev<{ now: number }>('GET /__dev/clock'));
  // Counts the full days since `NOW` and adds one. At `NOW` itself that gives 9:00 on 4 May; after
  // that shift, with the clock at 17:30, one full day has passed and the next booking falls on 5
  // May. Repeated bookings therefore don't overlap.
  const shiftStartTime = NOW + DAY * (Math.floor((now - NOW) / DAY) + 1);
  // `more` is spread last and overrides any field. The end is not recalculated, so whoever moves
  // the start must pass the end too.
  const offer = {
    skill: 'bartender',
    rate: 17.5,
    shiftStartTime,
    shiftEndTime: shiftStartTime + 8.5 * HOUR,
    timeZone: 'America/Toronto',
    unpaidBreak: '30 minutes',
    travelTime: '1',
    staffersAndShifts: [{ staffer: worker.id, state: 'offer', active: true }],
    ...more,
  };
  ok(await business('POST /business/api/jobs/createShiftRequest', offer));
  const [{ job }] = await news(worker);
  // Guards against a newest notification that carries no shift.
  if (!job) throw new Error('No offer arrived');
  ok(await worker(`PUT /main/api/jobs/shifts/confirmJob/${job._id}/${worker.id}`, {}));
  // This is the shift as the notification showed it before the confirming call, so it does not
  // reflect the confirmation.
  return job;
}

/** Worked as planned, hours confirmed. */
export async function worked(world: World, more: object = {}): Promise<Shift> {
  const { worker, clock } = world;
  const job = await booked(world, more);
  // Takes the times from the shift itself, so overrides in `more` are followed.
  const { _id: jobId, shiftStartTime: startTime, shiftEndTime: stopTime } = job;
  await clock(startTime);
  ok(await worker('POST /main/api/tracker/start', { jobId, startTime }));
  // The clock stays at the shift's end afterwards, which lets the next `booked` move on a day.
  await clock(stopTime);
  ok(await worker('POST /main/api/tracker/stop', { jobId, stopTime }));
  ok(await worker(`PATCH /main/api/tracker/confirmLoggedHours/${worker.id}`, { jobId }));
  return job;
}

/** A bartender's evening on the day after `NOW`, as the posting calls take it. */
export const evening = (more: object = {}) => ({
  skill: 'bartender',
  rate: 20,
  shiftStartTime: NOW + DAY + 8 * HOUR,
  shiftEndTime: NOW + DAY + 13 * HOUR,
  timeZone: 'America/Toronto',
  ...more,
});

/** Posts an evening and gives its id. */
export async function posted({ business, worker }: World, more: object = {}): Promise<string> {
  ok(await business('POST /business/api/jobs/broadcastRequest', evening(more)));
  // Gives an empty string if the newest notification has no shift.
  return (await news(worker))[0].job?._id ?? '';
}

/** Posts two evenings as a group and gives its id. */
export async function postedGroup({ business, worker }: World): Promise<string> {
  const startTime = NOW + DAY + 8 * HOUR;
  const job = { skill: 'bartender', rate: 20, timeZone: 'America/Toronto', homecareShift: { isTrue: false } };
  // The dates are written month first: 4 and 5 May. `startTime` is 17:00 in Toronto on the first
  // of them, and the end follows five hours later.
  const dates = { jobDates: ['05/04/2027', '05/05/2027'], startTime, endTime: startTime + 5 * HOUR };
  ok(await business('POST /business/api/recurringShifts/broadcastRequest', { ...dates, job }));
  // A group is announced under `groupJobId`, not `job`.
  return (await news(worker))[0].groupJobId?._id ?? '';
}

/** Applies to a group, is hired and confirms. */
export async function takesGroup(worker: Account, business: Send, group: string): Promise<void> {
  // The order is fixed: the hire needs the application and the confirmation needs the hire.
  ok(await worker(`PUT /main/api/recurringShifts/${group}/acceptBroadcastRequest`, { stafferId: worker.id }));
  ok(await business(`POST /main/api/v2/recurringShifts/${group}/applicants/${worker.id}/hire`, {}));
  ok(await worker(`PUT /main/api/jobs/recurringShifts/confirmRecurringJob/${group}/${worker.id}`, {}));
}

export const upcoming = async (worker: Account): Promise<Shift[]> =>
  ok(
    await worker<{ jobs: Shift[] }>(
      `GET /main/api/jobs/findUpcomingShiftsForLimitedDays/${worker.id}/Ontario?storeShifts=true`,
    ),
  ).jobs;

/**
 * `filter` is appended to the query as it stands, so it must begin with an ampersand, as in
 * `&isFilled=true`.
 */
export const requests = async (business: Send, filter = ''): Promise<ShiftRequestItem[]> =>
  ok(await business<{ results: ShiftRequestItem[] }>(`GET /main/api/v2/jobs/client-shifts?preset=clientShift${filter}`))
    .results;

export const me = async (user: Send): Promise<UserRecord> => ok(await user<UserRecord>('GET /main/api/users/me'));
