/*
 * Turns the body a business sends into drafts, checks them, stores them and announces the result.
 * The routes differ mainly in how they build a draft; after that, open postings go through `post`
 * and direct offers through `offer`. Both run their checks before `keep` writes to the market, and
 * only then call the event function. `checkCard` and `keep` are exported because repeating
 * templates go through the same check and the same storing.
 */
import type { RecurringDates } from '../../../src/app/records/requests/posting-requests.ts';
import { broadcast } from '../../events/broadcast-events.ts';
import type { Calls } from '../calls.ts';
import { offered } from '../../events/hiring-events.ts';
import { recurringTimes } from '../../rules/job-dates.ts';
import type { Matter } from '../../rules/matter.ts';
import { placeOf, type PostedJob, type Poster, shiftFrom, type ShiftTimes } from '../../rules/posted-jobs.ts';
import { notYours, refuse } from '../../basics/refusal.ts';
import type { StoredShift, StoredTemplate } from '../../store/shift-records.ts';
import { checkIsFree } from '../../rules/shift-rules.ts';
import { areOnTerms } from '../../faces/user-faces.ts';

/** Posting asks for a card that works, unless payments are off for the business or it is exempt. */
export function checkCard({ me }: Poster): void {
  // The default card has to be among the stored ones, and an id containing "declined" does not
  // count. With no cards `some` gives false, so only a customer status or the exemption lets the
  // poster through.
  const { cards, defaultCard, isCardExempt } = me.hidden;
  const isGood = cards.some(({ id }) => id === defaultCard && !id.includes('declined'));
  if (!isGood && !me.customer?.status && !isCardExempt) refuse(409, 'PAYMENT FAILURE');
}

/** Shifts that are ready to be kept; `isGroup` ties them together. */
interface Draft {
  shifts: StoredShift[];
  /**
   * This flag decides, not the number of shifts: a recurring posting with one date still gets a
   * group.
   */
  isGroup: boolean;
}

/**
 * The body carries its times beside the other job fields, so one object serves as both job and
 * times.
 */
const single = (poster: Poster, job: PostedJob): Draft => ({
  shifts: [shiftFrom(poster, job, job as ShiftTimes)],
  isGroup: false,
});

const group = (poster: Poster, job: PostedJob, dates: Partial<RecurringDates>): Draft => ({
  shifts: recurringTimes(dates, placeOf(poster, job).timeZone).map((times) => shiftFrom(poster, job, times)),
  isGroup: true,
});

/**
 * The group is added first because its shifts are stored with the new id: three dates give one
 * group and three shifts. The returned value is what the event functions take.
 */
export function keep({ market, entity }: Poster, { shifts, isGroup }: Draft, template?: StoredTemplate): Matter {
  if (!isGroup) return { shifts: shifts.map((shift) => market.shifts.add(shift)) };
  const { _id } = market.groups.add({ _id: market.newId(), entity: entity._id, template: template?._id });
  return { group: _id, shifts: shifts.map((shift) => market.shifts.add({ ...shift, group: _id })) };
}

/** All drafts are made before the first is kept: a fault in one keeps none. */
function post(poster: Poster, drafts: Draft[]): void {
  // Handlers turn a missing list into an empty one, so both cases are refused here.
  if (!drafts.length) refuse(422, 'jobs is missing or not valid');
  checkCard(poster);
  for (const draft of drafts) broadcast(poster.market, keep(poster, draft), false);
}

function offer(poster: Poster, draft: Draft, job: PostedJob, worker: unknown): void {
  const { market } = poster;
  // A worker named by the caller comes first; otherwise the first entry of `staffersAndShifts`
  // decides.
  const id = worker ?? job.staffersAndShifts?.[0]?.staffer;
  const staffer = market.users.get(typeof id === 'string' ? id : undefined);
  if (staffer.type !== 'staffer' || !staffer.profile_approved) refuse(422, 'staffer is missing or not valid');
  if (!areOnTerms(staffer, poster.me)) notYours();
  checkCard(poster);
  checkIsFree(market, staffer._id, draft.shifts);
  // A direct offer has one place, whatever was sent: a job with 3 vacancies is kept with 1.
  const shifts = draft.shifts.map((shift) => ({ ...shift, isBroadcast: false, vacancies: 1 }));
  offered(market, keep(poster, { ...draft, shifts }), staffer);
}

/** A business posts shifts or offers them to one worker. */
export function postingCalls(calls: Calls): void {
  calls.business('business', 'POST /api/jobs/broadcastRequest', (call) => {
    post(call, [single(call, call.sent.record<PostedJob>())]);
  });

  calls.business('business', 'POST /api/recurringShifts/broadcastRequest', (call) => {
    const { job = {}, ...dates } = call.sent.record<RecurringDates & { job: PostedJob }>();
    post(call, [group(call, job, dates)]);
  });

  calls.business('business', 'POST /api/jobs/createMutipleDaysShiftWithDifferentSkills', (call) => {
    const { jobs = [] } = call.sent.record<{ jobs: PostedJob[] }>();
    // Two jobs, one of them recurring on three dates, give two drafts and four shifts after a
    // single card check.
    const draft = (job: PostedJob) => (job.recurringData ? group(call, job, job.recurringData) : single(call, job));
    post(call, jobs.map(draft));
  });

  calls.business('main', 'POST /api/jobs/create-individual-shifts', (call) => {
    const { shifts = [] } = call.sent.record<{ shifts: PostedJob[] }>();
    post(
      call,
      shifts.map((job) => single(call, job)),
    );
  });

  calls.business('business', 'POST /api/jobs/createShiftRequest', (call) => {
    const job = call.sent.record<PostedJob>();
    offer(call, single(call, job), job, undefined);
  });

  calls.business('business', 'POST /api/recurringShifts/shift/sendHireRequest', (call) => {
    const {
      job = {},
      stafferId,
      ...dates
    } = call.sent.record<RecurringDates & { job: PostedJob; stafferId: string }>();
    offer(call, group(call, job, dates), job, stafferId);
  });
}
