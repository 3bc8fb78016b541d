/*
 * Builds ready-made situations for tests by making the same calls the app makes. `openMarket`
 * signs in a worker and a business, `booked` takes a shift from offer to confirmation, and
 * `worked` goes on from there to confirmed hours. They share one marketplace and its clock, so
 * scenes built on the same world follow one another in time.
 */
import type { Notification } from '../src/app/notifications/notification.ts';
import type { Shift } from '../src/app/shifts/shift.ts';
import { createMarketplace } from './marketplace.ts';
import { type Account, ok, signIn, visitor } from './test-client.ts';

/** A Monday, 9:00 in Toronto. */
export const NOW = Date.UTC(2027, 4, 3, 13) / 1000;
/**
 * In seconds, like `NOW`; only `createMarketplace` is given milliseconds.
 */
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/** An empty marketplace with a worker and the business that pays. */
export async function openMarket(payer = 'business') {
  const marketplace = createMarketplace({ now: () => NOW * 1000, seed: 'none' });
  const dev = visitor(marketplace);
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
  // Whole days since `NOW`, plus one. After one `worked` the clock stands 1 day and 8.5 hours past
  // `NOW`, so the next shift starts on day 2 and does not overlap the first.
  const shiftStartTime = NOW + DAY * (Math.floor((now - NOW) / DAY) + 1);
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
  // Relies on the offer being the worker's newest notification.
  const [{ job }] = await news(worker);
  if (!job) throw new Error('No offer arrived');
  ok(await worker(`PUT /main/api/jobs/shifts/confirmJob/${job._id}/${worker.id}`, {}));
  return job;
}

/** Worked as planned, hours confirmed. */
export async function worked(world: World, more: object = {}): Promise<Shift> {
  const { worker, clock } = world;
  const job = await booked(world, more);
  const { _id: jobId, shiftStartTime: startTime, shiftEndTime: stopTime } = job;
  // The clock moves before each tracker call, so the time sent is also the marketplace's present.
  // It is left at the shift's end.
  await clock(startTime);
  ok(await worker('POST /main/api/tracker/start', { jobId, startTime }));
  await clock(stopTime);
  ok(await worker('POST /main/api/tracker/stop', { jobId, stopTime }));
  ok(await worker(`PATCH /main/api/tracker/confirmLoggedHours/${worker.id}`, { jobId }));
  return job;
}
