/*
 * Declares the calls by which a business checks, hires, turns down and rates workers or files a
 * dispute, and by which a worker passes on an offer. Except for rating, a call resolves its shift
 * or group into a matter, makes sure that the caller may act on it, and hands it to shared steps,
 * so one shift and a repeated group follow the same path. The checks come before the event
 * functions that carry out the outcome, and a failed check ends the call with a refusal.
 */
import type { BusinessCall, Calls } from './calls.ts';
import { fileDispute, rateWorker } from './feedback.ts';
import { matterOfGroup, matterOfShift, unapply } from './finding-calls.ts';
import { hired, turnedDown } from './hiring-events.ts';
import type { Market } from './market.ts';
import type { Matter } from './matter.ts';
import { need, needNumber, notYours, refuse } from './refusal.ts';
import { workedShift } from './shift-faces.ts';
import { assignmentOf, hasStarted, isBooked, isFilled, isHired, isOver, recipientOf } from './shift-rules.ts';
import type { StoredUser } from './user-records.ts';

/**
 * One shift is enough: whoever is hired for a single shift of a group counts as working here.
 */
const worksHere = (matter: Matter, worker: string): boolean =>
  matter.shifts.some((shift) => {
    const assignment = assignmentOf(shift, worker);
    return assignment !== undefined && isHired(assignment);
  });

/**
 * One foreign shift refuses the whole matter. The matter is returned so that callers can wrap the
 * lookup in the check.
 */
export function checkOwn({ entity }: BusinessCall, matter: Matter): Matter {
  return matter.shifts.every((shift) => shift.entity === entity._id) ? matter : notYours();
}

/**
 * Any clash refuses everything: in a group of five shifts, one booked time is enough.
 */
function checkIsFree(market: Market, { shifts }: Matter, worker: string): void {
  if (shifts.some((shift) => isBooked(market, worker, shift))) refuse(409, 'Already booked in this time frame');
}

function hire(market: Market, matter: Matter, worker: StoredUser): void {
  const now = market.now();
  // A group loses the shifts that `hasStarted` reports, so with two of five begun the hire covers
  // three; a single shift stays open until `isOver` reports it.
  const shifts = matter.shifts.filter((shift) => !shift.isDeleted && !(matter.group ? hasStarted : isOver)(shift, now));
  if (!shifts.length) refuse(409, 'Sorry, this shift is no longer available');
  // Tested before the application, so that a worker already hired gets this answer whatever the
  // recipient's status says.
  if (worksHere({ shifts }, worker._id)) refuse(409, 'This worker is already hired');
  if (!shifts.every((shift) => recipientOf(shift, worker._id)?.status === 'interested')) {
    refuse(409, 'This application was withdrawn');
  }
  if (shifts.some(isFilled)) refuse(409, 'Vacancies are Full');
  checkIsFree(market, { shifts }, worker._id);
  // The narrowed list goes on, so shifts that were filtered out above stay out of the hire.
  hired(market, { ...matter, shifts }, worker);
}

/** A business turns an applicant down; a worker with the own id passes the offer on. */
function reject(market: Market, me: StoredUser, matter: Matter, worker: unknown): void {
  // Without a string id the caller is meant, so a worker may leave it out.
  const staffer = market.users.get(typeof worker === 'string' ? worker : me._id);
  if (me.type === 'staffer') {
    if (staffer !== me) notYours();
    return unapply(market, matter, me, false);
  }
  // Both kinds of user reach this function, so ownership is tested against the caller's
  // `entityId`; `checkOwn` needs a business call.
  if (!matter.shifts.every((shift) => shift.entity === me.entityId)) notYours();
  if (worksHere(matter, staffer._id)) refuse(409, 'This worker is already hired');
  turnedDown(market, matter, staffer);
}

/** A business answers its applicants and rates its workers. */
export function hiringCalls(calls: Calls): void {
  // Only asks and hires nobody: a clash is answered with 409, a free worker with an empty object.
  calls.business('main', 'PUT /api/jobs/:jobId/isStafferAvailableToAcceptJob', (call) => {
    const { staffer_id } = call.sent.record<{ staffer_id: string }>();
    const matter = checkOwn(call, matterOfShift(call.market, call.path['jobId']));
    checkIsFree(call.market, matter, need(staffer_id, 'staffer_id'));
  });

  calls.business('main', 'POST /api/v2/jobs/:jobId/applicants/:userId/hire', (call) => {
    const { market, path } = call;
    const matter = checkOwn(call, matterOfShift(market, path['jobId']));
    hire(market, matter, market.users.get(path['userId']));
    return workedShift(market, matter.shifts[0]);
  });

  // From a notification; of the entry only the worker counts.
  calls.business('main', 'PUT /api/jobs/:jobId', (call) => {
    const { market, path, sent } = call;
    const { stafferAndShift } = sent.record<{ stafferAndShift: { staffer?: string } }>();
    const matter = checkOwn(call, matterOfShift(market, path['jobId']));
    hire(market, matter, market.users.get(need(stafferAndShift?.staffer, 'staffer')));
    return workedShift(market, matter.shifts[0]);
  });

  calls.business('main', 'POST /api/v2/recurringShifts/:groupId/applicants/:userId/hire', (call) => {
    const matter = checkOwn(call, matterOfGroup(call.market, call.path['groupId']));
    hire(call.market, matter, call.market.users.get(call.path['userId']));
  });

  calls.user('main', 'PUT /api/jobs/rejectStaffer', ({ market, me, sent }) => {
    const { jobId, stafferId } = sent.record<{ jobId: string; stafferId: string }>();
    reject(market, me, matterOfShift(market, jobId), stafferId);
  });

  calls.user('main', 'PUT /api/recurringShifts/:groupId/rejectBroadcastRequest', ({ market, me, path, sent }) => {
    reject(market, me, matterOfGroup(market, path['groupId']), sent.record()['stafferId']);
  });

  calls.business('main', 'PUT /api/jobs/rateStafferInJobs', ({ market, entity, sent }) => {
    const { stafferId, rating, jobIds = [] } = sent.record<{ stafferId: string; rating: number; jobIds: string[] }>();
    // Shifts of another business are dropped without a refusal, so a mixed list still rates the
    // worker for the caller's own.
    const shifts = jobIds.map((id) => market.shifts.get(id)).filter((shift) => shift.entity === entity._id);
    rateWorker(entity, market.users.get(stafferId), shifts, needNumber(rating, 'rating'));
  });

  calls.business('main', 'POST /api/jobs/:jobId/fileDispute', (call) => {
    const { rostlyId, message } = call.sent.record<{ rostlyId: string; message: string }>();
    const [shift] = checkOwn(call, matterOfShift(call.market, call.path['jobId'])).shifts;
    fileDispute(call.market, shift, need(rostlyId, 'rostlyId'), need(message, 'message'));
  });
}
