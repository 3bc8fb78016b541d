/*
 * Serves a worker's side of the market: listing open shifts, applications and past workplaces, and
 * answering broadcasts and offers. The lists start from an index of the market's shifts and are
 * narrowed by filters. The answering calls turn an id into a matter, single or group, and leave
 * the actual change to the worker-answers events; where the body names a worker and is read, that
 * id must first match the caller. Training requests and disclaimers are only logged, while
 * bulletin acknowledgments are kept on the worker's own record.
 */
import type { Calls } from '../calls.ts';
import { documentAddress } from '../../store/files.ts';
import type { Market } from '../../store/market.ts';
import { businessOf, matterOfGroup, matterOfShift } from '../../rules/matter.ts';
import { checkIsMe, need } from '../../basics/refusal.ts';
import { availableItems } from '../../faces/shift-faces.ts';
import type { StoredShift } from '../../store/shift-records.ts';
import { assignmentOf, isFilled, isMeantFor, isOver, recipientOf } from '../../rules/shift-rules.ts';
import { industryOf } from '../../rules/skills.ts';
import { areOnTerms } from '../../faces/user-faces.ts';
import type { StoredUser } from '../../store/user-records.ts';
import { apply, leave, takeOffer, unapply } from '../../events/worker-answers.ts';

/**
 * Decides whether an open shift belongs in the worker's list. A worker who was turned down or
 * hired no longer sees it, but one whose status is 'interested' still does, as does one with no
 * recipient entry, provided isMeantFor and areOnTerms agree.
 */
function canSee(market: Market, shift: StoredShift, worker: StoredUser): boolean {
  if (!shift.isBroadcast || shift.isDeleted || isOver(shift, market.now()) || isFilled(shift)) return false;
  const recipient = recipientOf(shift, worker._id);
  const isAnswered = recipient?.status === 'rejected' || recipient?.status === 'hired';
  return !isAnswered && isMeantFor(market, shift, worker._id) && areOnTerms(worker, businessOf(market, shift));
}

function availableShifts(market: Market, worker: StoredUser, industry: string | undefined): StoredShift[] {
  // Only skills marked as held count. If none is left, the skill filter is skipped and shifts of
  // every skill in the province can appear.
  const skills = (worker.skills ?? []).filter(({ has }) => has).map(({ name }) => name);
  return market.shifts
    .by('province', worker.address?.province)
    .filter(
      (shift) =>
        (!skills.length || skills.includes(shift.skill)) &&
        (!industry || industryOf(shift.skill) === industry) &&
        canSee(market, shift, worker),
    );
}

/**
 * Does not ask whether the shift is filled or still broadcast, so an application stays listed
 * after the places are taken, until the shift is deleted or over or the status changes.
 */
const applications = (market: Market, worker: StoredUser): StoredShift[] =>
  market.shifts
    .by('applicant', worker._id)
    .filter(
      (shift) =>
        recipientOf(shift, worker._id)?.status === 'interested' && !shift.isDeleted && !isOver(shift, market.now()),
    );

/** A worker finds shifts and answers offers. */
export function findingCalls(calls: Calls): void {
  calls.worker('main', 'GET /api/v2/jobs/available-shifts', ({ market, me, query }) => {
    // The 'skills' value is compared with the industry of a shift's skill, not with the skill
    // itself. It has no effect on the list of applications.
    const found = query.flag('showMyApplications')
      ? applications(market, me)
      : availableShifts(market, me, query.text('skills'));
    // A shift counts as recurring when it carries a group.
    const wanted = query.flag('showRecurringOnly') ? found.filter(({ group }) => group) : found;
    const results = availableItems(market, wanted, me);
    // The total is counted after all filters, so it equals the length of the list sent along.
    return { results, totalRecords: results.length };
  });

  calls.worker('main', 'GET /api/placesWorked', ({ market, me, query }) => {
    checkIsMe(me, query.text('staffer'));
    // Being hired is not enough: the worker's own assignment must be complete for the workplace to
    // count.
    const worked = market.shifts
      .by('worker', me._id)
      .filter((shift) => assignmentOf(shift, me._id)?.state === 'complete');
    // The set removes repeats: three completed shifts at one entity give one entry, placed where
    // that entity first appeared.
    return [...new Set(worked.map(({ entity }) => entity))].map((id) => {
      if (!query.flag('populateCreator')) return { entity: id };
      const { _id, name, creator } = market.entities.get(id);
      const { profileUrl, companyType, address } = market.users.get(creator);
      // Picked field by field so that only the city of the creator's address goes out, not the
      // street.
      const shown = { _id: creator, profileUrl, companyType, address: { city: address?.city } };
      return { entityName: name, entity: { _id, name, creator: shown } };
    });
  });

  calls.worker('main', 'POST /api/jobs/disclaimer', ({ market, me, sent }) => {
    const { jobId, action } = sent.record<{ jobId: string; action: string }>();
    market.logs.push({ kind: 'disclaimer', worker: me._id, shift: market.shifts.get(jobId)._id, action });
  });

  calls.worker('main', 'PUT /api/jobs/:jobId/acceptBroadcastRequest', ({ market, me, path, query, sent }) => {
    checkIsMe(me, sent.record()['stafferId']);
    // A fee flag that was not sent is passed on as not accepted.
    apply(market, matterOfShift(market, path['jobId']), me, query.flag('acceptedRcmpFee') ?? false);
  });

  calls.worker(
    'main',
    'PUT /api/recurringShifts/:groupId/acceptBroadcastRequest',
    ({ market, me, path, query, sent }) => {
      checkIsMe(me, sent.record()['stafferId']);
      apply(market, matterOfGroup(market, path['groupId']), me, query.flag('acceptedRcmpFee') ?? false);
    },
  );

  calls.worker('main', 'PUT /api/jobs/:jobId/unApplyFromShift', ({ market, me, path, sent }) => {
    const { rostlyId, shiftUnapplied } = sent.record<{ rostlyId: string; shiftUnapplied: boolean }>();
    checkIsMe(me, rostlyId);
    // Boolean turns a missing shiftUnapplied into false, so the event gets a definite answer.
    unapply(market, matterOfShift(market, path['jobId']), me, Boolean(shiftUnapplied));
  });

  calls.worker('main', 'PUT /api/recurringShifts/:groupId/unApplyFromBroadcast', ({ market, me, path, sent }) => {
    const { stafferId, shiftUnapplied } = sent.record<{ stafferId: string; shiftUnapplied: boolean }>();
    checkIsMe(me, stafferId);
    unapply(market, matterOfGroup(market, path['groupId']), me, Boolean(shiftUnapplied));
  });

  offerCalls(calls);
  preparingCalls(calls);
}

/**
 * One body shape for several answers: the single offer takes its shift from the path and does not
 * read groupJobId, and the group refusal does not read shiftResponseTime.
 */
interface OfferAnswer {
  stafferId: string;
  groupJobId: string;
  /** Milliseconds since the offer. */
  shiftResponseTime: number;
}

function offerCalls(calls: Calls): void {
  calls.worker('main', 'PUT /api/jobs/:jobId/acceptHireRequest', ({ market, me, path, sent }) => {
    const { stafferId, shiftResponseTime } = sent.record<OfferAnswer>();
    checkIsMe(me, stafferId);
    takeOffer(market, matterOfShift(market, path['jobId']), me, shiftResponseTime);
  });

  calls.worker('main', 'PUT /api/recurringShifts/shift/acceptShiftRequest', ({ market, me, sent }) => {
    const { groupJobId, stafferId, shiftResponseTime } = sent.record<OfferAnswer>();
    checkIsMe(me, stafferId);
    // The path holds no id here, so the group must be named in the body, and need() guards against
    // a body without it.
    takeOffer(market, matterOfGroup(market, need(groupJobId, 'groupJobId')), me, shiftResponseTime);
  });

  // The body is a copy of the whole shift: nothing in it counts.
  calls.worker('main', 'PUT /api/jobs/:jobId/reject', ({ market, me, path }) =>
    leave(market, matterOfShift(market, path['jobId']), me),
  );

  calls.worker('main', 'PUT /api/recurringShifts/shift/rejectShiftRequest', ({ market, me, sent }) => {
    const { groupJobId, stafferId } = sent.record<OfferAnswer>();
    checkIsMe(me, stafferId);
    leave(market, matterOfGroup(market, need(groupJobId, 'groupJobId')), me);
  });
}

/** Training and documents a business asks for. */
function preparingCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/trainingRequest', ({ market, me, sent }) => {
    const { entityId, jobId } = sent.record<{ entityId: string; jobId: string }>();
    // Looked up with find and read with ?. below, so a request that matches no shift is still
    // logged, just without a shift id. The entity is read without such allowance.
    const shift = market.shifts.find(jobId);
    market.logs.push({
      kind: 'training',
      worker: me._id,
      shift: shift?._id,
      entity: market.entities.get(entityId)._id,
    });
  });

  calls.worker('main', 'POST /api/bulletin-acknowledgments', ({ market, me, sent }) => {
    const { bulletinId } = sent.record<{ bulletinId: string }>();
    const known = me.bulletinsAcknowledgment ?? [];
    // A repeated acknowledgment changes nothing, so the date of the first one stands.
    if (known.some(({ bulletin_id }) => bulletin_id === bulletinId)) return;
    const entry = { bulletin_id: need(bulletinId, 'bulletinId'), acknowledgment_date: market.now() };
    // Assigned as a new list: for a worker without any acknowledgments, known is a fresh array
    // that the record does not hold, and pushing to it would be lost.
    me.bulletinsAcknowledgment = [...known, entry];
  });

  calls.worker('main', 'POST /api/bulletin-templates/:bulletinId/compile', ({ market }) => ({
    fileUrl: documentAddress(market, 'bulletin.pdf'),
  }));
}
