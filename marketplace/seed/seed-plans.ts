/*
 * Turns a short description of a shift or group into stored records by acting it out. `play` works
 * out the times, posts the shifts at a moment in the past and lets workers apply, be hired and
 * confirm, an hour apart; `work` then adds attendance, settlement and ratings. Each act runs
 * inside clock.at, which has to call it at once, because the later acts read the `matter` that
 * posting has filled.
 */
import { clockIn, clockOut, settleHours } from '../events/attendance-events.ts';
import { applied, broadcast } from '../events/broadcast-events.ts';
import { homeDay, provinceZone } from '../basics/dates.ts';
import { rateBusiness, rateWorker } from '../events/feedback.ts';
import { confirmed, hired, offered } from '../events/hiring-events.ts';
import type { Market } from '../store/market.ts';
import type { Matter } from '../rules/matter.ts';
import { type PostedJob, shiftFrom, type ShiftTimes } from '../rules/posted-jobs.ts';
import { keep } from '../calls/shifts/posting-calls.ts';
import type { Company } from './seed-accounts.ts';
import type { StoredShift, StoredTemplate } from '../store/shift-records.ts';
import { assignmentOf } from '../rules/shift-rules.ts';
import { usualRate } from '../rules/skills.ts';
import type { StoredUser } from '../store/user-records.ts';

const HOUR = 3600;
const DAY = 24 * HOUR;

/** What happened to a shift, or is to come. The later stages include the earlier ones. */
export interface Plan {
  company: Company;
  skill: string;
  /** Days from today; several make a group. */
  days: number | number[];
  /** Clock time, 17.5 for half past five. */
  from: number;
  hours: number;
  /** Instead of `days` and `from`: Unix seconds. */
  startTime?: number;
  job?: Partial<PostedJob>;
  /** Differing hours of a group's shifts, by position. */
  lengths?: number[];
  template?: StoredTemplate;
  /**
   * Spread over each shift after it is built from the job, so these fields win.
   */
  change?: Partial<StoredShift>;
  applicants?: StoredUser[];
  hired?: StoredUser[];
  confirmed?: StoredUser[];
  started?: StoredUser[];
  worked?: StoredUser[];
  /** Hours settled, so there are invoices. */
  settled?: StoredUser[];
  /** Rated by the business and rating it. */
  rated?: StoredUser[];
  /** A direct offer, not yet answered. */
  offered?: StoredUser;
}

/** Those of this stage and of all later ones. */
function upTo(plan: Plan, stage: (typeof STAGES)[number]): StoredUser[] {
  // With settled: [a] and rated: [b], the stage 'confirmed' gives [a, b]. Name a person at the
  // furthest stage only: one listed at two stages comes out twice and would act twice.
  return STAGES.slice(STAGES.indexOf(stage)).flatMap((name) => plan[name] ?? []);
}
/**
 * The order carries the meaning, since upTo takes everything from a stage to the end. `offered`
 * stays out because such an offer is still unanswered.
 */
const STAGES = ['applicants', 'hired', 'confirmed', 'started', 'worked', 'settled', 'rated'] as const;

function timesOf(market: Market, { company, days, from, hours, startTime, lengths }: Plan): ShiftTimes[] {
  if (startTime) return [{ shiftStartTime: startTime, shiftEndTime: startTime + hours * HOUR }];
  const zone = provinceZone(company.entity.address?.province);
  // Keeps the date and midnight but changes the zone, so that `from` is the clock time at the
  // company. Keeping the instant instead could land on the day before in a zone further west.
  const today = homeDay(market.now()).setZone(zone, { keepLocalTime: true });
  return [days].flat().map((day, index) => {
    // 17.5 becomes hour 17 and minute 30.
    const start = today.plus({ days: day }).set({ hour: Math.floor(from), minute: (from % 1) * 60 });
    const shiftStartTime = start.toUnixInteger();
    return { shiftStartTime, shiftEndTime: shiftStartTime + (lengths?.[index] ?? hours) * HOUR };
  });
}

/** Lets a plan happen in the order of time, with everything that follows from each act. */
export function play(market: Market, plan: Plan): Matter {
  const { clock } = market;
  const poster = { market, me: plan.company.user, entity: plan.company.entity };
  const times = timesOf(market, plan);
  const [day] = [plan.days].flat();
  // At least three days before the first shift and no later than 19:00 yesterday: day -5 gives
  // eight days back less five hours, day 10 gives today's midnight less five hours. The three
  // hourly steps after it therefore also end before today. Only the first of several days counts,
  // so the earliest comes first.
  const posted = homeDay(market.now()).toUnixInteger() + Math.min(0, day - 3) * DAY - 5 * HOUR;
  const job: PostedJob = { skill: plan.skill, rate: usualRate(plan.skill), unpaidBreak: '30 minutes', ...plan.job };
  const later = (hours: number, act: () => void) => clock.at(posted + hours * HOUR, act);

  let matter: Matter = { shifts: [] };
  later(0, () => {
    const shifts = times.map((time) => ({ ...shiftFrom(poster, job, time), ...plan.change }));
    // Done before `keep`, so that the shifts are stored as an offer to one person, whatever the
    // job or `change` says.
    if (plan.offered) shifts.forEach((shift) => Object.assign(shift, { isBroadcast: false, vacancies: 1 }));
    matter = keep(poster, { shifts, isGroup: times.length > 1 }, plan.template);
    if (plan.offered) offered(market, matter, plan.offered);
    else broadcast(market, matter, false);
  });
  later(1, () => upTo(plan, 'applicants').forEach((worker) => applied(market, matter, worker, false)));
  later(2, () => upTo(plan, 'hired').forEach((worker) => hired(market, matter, worker)));
  later(3, () => upTo(plan, 'confirmed').forEach((worker) => confirmed(market, matter, worker)));
  for (const shift of matter.shifts) work(market, shift, plan);
  return matter;
}

function work(market: Market, shift: StoredShift, plan: Plan): void {
  const { clock } = market;
  const { shiftStartTime: start, shiftEndTime: end } = shift;
  const at = (time: number, workers: StoredUser[], act: (worker: StoredUser) => void) => {
    // An act whose time has not come is dropped, not put off, so a future shift gets no further
    // than confirmed even if its plan names a later stage.
    if (time <= market.now()) clock.at(time, () => workers.forEach(act));
  };
  at(start, upTo(plan, 'started'), (worker) => clockIn(market, shift, worker, start));
  at(end, upTo(plan, 'worked'), (worker) => clockOut(market, shift, worker, { stopTime: end }));
  at(end + HOUR, upTo(plan, 'settled'), (worker) => {
    // A worker without an assignment on this shift is passed over.
    const entry = assignmentOf(shift, worker._id);
    if (entry) settleHours(market, shift, entry);
  });
  at(end + 2 * HOUR, plan.rated ?? [], (worker) => {
    rateWorker(plan.company.entity, worker, [shift], 5);
    rateBusiness(shift, worker, 4);
  });
}
