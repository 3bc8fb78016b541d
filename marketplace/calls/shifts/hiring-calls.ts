/*
 * Lets a business hire or turn down applicants, rate workers and file disputes, and provides
 * checkOwn, the ownership test that the editing calls share. Hiring narrows a matter down to the
 * shifts that can really be filled and hands only those to the hired event. The two reject calls
 * are open to every kind of user and branch on the caller's type, because a worker can use them to
 * pass on an offer.
 */
import type { BusinessCall, Calls } from '../calls.ts';
import { fileDispute, rateWorker } from '../../events/feedback.ts';
import { hired, turnedDown } from '../../events/hiring-events.ts';
import type { Market } from '../../store/market.ts';
import { type Matter, matterOfGroup, matterOfShift } from '../../rules/matter.ts';
import { checkIsMe, need, needNumber, notYours, refuse } from '../../basics/refusal.ts';
import { workedShift } from '../../faces/shift-faces.ts';
import { checkIsFree, hasStarted, isFilled, isHiredOn, isOver, recipientOf } from '../../rules/shift-rules.ts';
import type { StoredUser } from '../../store/user-records.ts';
import { unapply } from '../../events/worker-answers.ts';

/**
 * One foreign shift refuses the whole matter. The matter is handed back so that the check can be
 * wrapped around a lookup; an empty list of shifts passes.
 */
export function checkOwn({ entity }: BusinessCall, matter: Matter): Matter {
  return matter.shifts.every((shift) => shift.entity === entity._id) ? matter : notYours();
}

/** A group may have grown since the worker was hired or applied: what is still open counts. */
function hire(market: Market, matter: Matter, worker: StoredUser): void {
  const now = market.now();
  // A shift of a group drops out once it has started, a single one only when it is over, so a
  // single shift can still be filled while it runs.
  const coming = matter.shifts.filter((shift) => !shift.isDeleted && !(matter.group ? hasStarted : isOver)(shift, now));
  if (!coming.length) refuse(409, 'Sorry, this shift is no longer available');
  // Each step narrows the one before, and the first to come up empty decides the message. Take a
  // group of four applied for, with one started, one already hired on and one full: three are
  // coming, two are open, both are wanted, and one is hired for.
  const open = coming.filter((shift) => !isHiredOn(shift, worker._id));
  if (!open.length) refuse(409, 'This worker is already hired');
  const wanted = open.filter((shift) => recipientOf(shift, worker._id)?.status === 'interested');
  if (!wanted.length) refuse(409, 'This application was withdrawn');
  const shifts = wanted.filter((shift) => !isFilled(shift));
  if (!shifts.length) refuse(409, 'Vacancies are Full');
  // Only the remaining shifts are compared with the worker's other work, so a full or withdrawn
  // one cannot stand in the way.
  checkIsFree(market, worker._id, shifts);
  hired(market, { ...matter, shifts }, worker);
}

/** A business turns an applicant down; a worker with the own id passes the offer on. */
function reject(market: Market, me: StoredUser, matter: Matter, worker: string | undefined): void {
  if (me.type === 'staffer') {
    checkIsMe(me, worker);
    return unapply(market, matter, me, false);
  }
  // These calls come from a user and not through a business call, so ownership is tested against
  // the user's entityId instead of with checkOwn.
  if (!matter.shifts.every((shift) => shift.entity === me.entityId)) notYours();
  const applicant = market.users.get(worker);
  // A single hired shift stops the rejection of the whole group.
  if (matter.shifts.some((shift) => isHiredOn(shift, applicant._id))) refuse(409, 'This worker is already hired');
  // A missing recipient counts as rejected, which leaves only shifts where the applicant still has
  // another status. If there are none, the call ends quietly.
  const asked = matter.shifts.filter(
    (shift) => (recipientOf(shift, applicant._id)?.status ?? 'rejected') !== 'rejected',
  );
  if (asked.length) turnedDown(market, { ...matter, shifts: asked }, applicant);
}

/** A business answers its applicants and rates its workers. */
export function hiringCalls(calls: Calls): void {
  calls.business('main', 'PUT /api/jobs/:jobId/isStafferAvailableToAcceptJob', (call) => {
    const { staffer_id } = call.sent.record<{ staffer_id: string }>();
    const matter = checkOwn(call, matterOfShift(call.market, call.path['jobId']));
    checkIsFree(call.market, need(staffer_id, 'staffer_id'), matter.shifts);
  });

  calls.business('main', 'POST /api/v2/jobs/:jobId/applicants/:workerId/hire', (call) => {
    checkIsMe(call.entity, call.sent.record()['entityId']);
    const { market, path } = call;
    const matter = checkOwn(call, matterOfShift(market, path['jobId']));
    hire(market, matter, market.users.get(path['workerId']));
    // Built after hire(), so the answer shows the shift as it stands once the worker is on it.
    return workedShift(market, matter.shifts[0]);
  });

  calls.business('main', 'POST /api/v2/recurringShifts/:groupId/applicants/:workerId/hire', (call) => {
    checkIsMe(call.entity, call.sent.record()['entityId']);
    const matter = checkOwn(call, matterOfGroup(call.market, call.path['groupId']));
    hire(call.market, matter, call.market.users.get(call.path['workerId']));
  });

  calls.user('main', 'PUT /api/jobs/rejectStaffer', ({ market, me, sent }) => {
    const { jobId, stafferId } = sent.record<{ jobId: string; stafferId: string }>();
    reject(market, me, matterOfShift(market, jobId), stafferId);
  });

  calls.user('main', 'PUT /api/recurringShifts/:groupId/rejectBroadcastRequest', ({ market, me, path, sent }) => {
    reject(market, me, matterOfGroup(market, path['groupId']), sent.record<{ stafferId: string }>().stafferId);
  });

  calls.business('main', 'PUT /api/jobs/rateStafferInJobs', (call) => {
    const { market, entity, sent } = call;
    const { stafferId, rating, jobIds = [] } = sent.record<{ stafferId: string; rating: number; jobIds: string[] }>();
    // The shifts may come from different postings, so they are wrapped in a matter without a group
    // just to pass checkOwn. An unsent jobIds gives an empty list, which passes too.
    const { shifts } = checkOwn(call, { shifts: jobIds.map((id) => market.shifts.get(id)) });
    rateWorker(entity, market.users.get(stafferId), shifts, needNumber(rating, 'rating'));
  });

  calls.business('main', 'POST /api/jobs/:jobId/fileDispute', (call) => {
    const { rostlyId, message } = call.sent.record<{ rostlyId: string; message: string }>();
    const [shift] = checkOwn(call, matterOfShift(call.market, call.path['jobId'])).shifts;
    fileDispute(call.market, shift, need(rostlyId, 'rostlyId'), need(message, 'message'));
  });
}
