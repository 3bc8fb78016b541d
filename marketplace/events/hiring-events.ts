/*
 * Moves a worker through the steps of a booking and tells the other side at each. An applicant is
 * hired or turned down; an invited worker is offered the shifts and takes or declines them; both
 * routes lead to confirmed, and cancelledBooking undoes a booking. State lives on each shift, in
 * the worker's assignment and, for applicants, in the recipient entry. A matter may hold a whole
 * group of shifts, so the loops change every shift while counters and messages run once per
 * matter.
 */
import { assign } from '../rules/assignments.ts';
import type { Market } from '../store/market.ts';
import { about, businessOf, type Matter, shortName, subject } from '../rules/matter.ts';
import { notify, tellFromTeam } from './notices.ts';
import { assignmentOf, recipientOf } from '../rules/shift-rules.ts';
import type { StoredShift } from '../store/shift-records.ts';
import type { StoredUser } from '../store/user-records.ts';

function countHire(market: Market, shift: StoredShift, { _id }: StoredUser): void {
  const { hired } = market.entities.get(shift.entity);
  // The list holds each worker once, while staffersHired below goes up with each hiring, also of
  // somebody hired before.
  if (!hired.includes(_id)) hired.push(_id);
  const business = businessOf(market, shift);
  business.staffersHired = (business.staffersHired ?? 0) + 1;
}

export function hired(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  const [first] = shifts;
  const entity = market.entities.get(first.entity);
  for (const shift of shifts) {
    const recipient = recipientOf(shift, worker._id);
    // There may be no recipient entry for this worker; the assignment is made either way.
    if (recipient) recipient.status = 'hired';
    assign(market, shift, worker, 'accepted');
  }
  // Once for the matter: a group of ten shifts counts as one hire.
  countHire(market, first, worker);
  notify(market, {
    ...subject(matter, worker._id),
    to: worker._id,
    type: 'confirm shift',
    body: `${entity.name} hired you as ${first.skill} for ${about(matter)}. Please confirm.`,
  });
}

export function turnedDown(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  for (const shift of shifts) {
    const recipient = recipientOf(shift, worker._id);
    if (recipient) recipient.status = 'rejected';
  }
  const { name } = market.entities.get(shifts[0].entity);
  tellFromTeam(market, worker._id, `${name} chose somebody else for ${about(matter)}.`, subject(matter, worker._id));
}

export function offered(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  const [first] = shifts;
  // An offer isn't counted as a hire yet; tookOffer does that.
  for (const shift of shifts) assign(market, shift, worker, 'offer');
  notify(market, {
    ...subject(matter, worker._id),
    to: worker._id,
    type: matter.group ? 'recurring shift offer' : 'shift request',
    body: `${market.entities.get(first.entity).name} would like to have you as ${first.skill} for ${about(matter)}.`,
  });
}

export function tookOffer(market: Market, matter: Matter, worker: StoredUser, responseTime?: number): void {
  const { shifts } = matter;
  const [first] = shifts;
  const entity = market.entities.get(first.entity);
  for (const shift of shifts) {
    const assignment = assignmentOf(shift, worker._id);
    if (assignment) assignment.state = 'accepted';
  }
  countHire(market, first, worker);
  // A missing or negative time leaves the average and its count alone.
  if (responseTime !== undefined && responseTime >= 0) {
    const answers = worker.hidden.answers + 1;
    const mean = worker.averageShiftResponseTime ?? 0;
    // Running mean without keeping the single times: after 3 answers averaging 60, a fourth of 100
    // gives 60 + 40 / 4 = 70. It holds only if `answers` goes up together with the mean.
    worker.averageShiftResponseTime = Math.round(mean + (responseTime - mean) / answers);
    worker.hidden.answers = answers;
  }
  tellAccepted(market, matter, worker);
  // Accepting isn't the last step: the worker is asked to confirm as well, which sets
  // isConfirmedShift.
  notify(market, {
    ...subject(matter, worker._id),
    to: worker._id,
    type: 'confirm shift',
    body: `Please confirm ${about(matter)} at ${entity.name}.`,
  });
}

/**
 * Goes out from both tookOffer and confirmed, so a business can get it twice for one booking.
 */
const tellAccepted = (market: Market, matter: Matter, worker: StoredUser) =>
  notify(market, {
    ...subject(matter, worker._id),
    to: businessOf(market, matter.shifts[0])._id,
    type: 'job Accepted',
    key: 'shift_hire_accepted',
    body: `${shortName(worker)} accepted ${about(matter)}.`,
  });

/**
 * The message goes to the business, while the subject names the worker it is about.
 */
const tellBusiness = (market: Market, matter: Matter, worker: StoredUser, body: string) =>
  notify(market, { ...subject(matter, worker._id), to: businessOf(market, matter.shifts[0])._id, type: 'admin', body });

export function declinedOffer(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  for (const shift of shifts) {
    const assignment = assignmentOf(shift, worker._id);
    if (assignment) assignment.state = 'rejected';
  }
  tellBusiness(market, matter, worker, `${shortName(worker)} declined ${about(matter)}.`);
}

export function confirmed(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  const entity = market.entities.get(shifts[0].entity);
  for (const shift of shifts) {
    const assignment = assignmentOf(shift, worker._id);
    if (!assignment) continue;
    // A worker may confirm an offer without accepting it first; this makes up for the skipped
    // step.
    if (assignment.state === 'offer') assignment.state = 'accepted';
    assignment.isConfirmedShift = true;
  }
  // Adds the worker to the list without raising staffersHired.
  if (!entity.hired.includes(worker._id)) entity.hired.push(worker._id);
  tellAccepted(market, matter, worker);
}

/** The worker gives a booking back: the place is open again. */
export function cancelledBooking(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  for (const shift of shifts) {
    const assignment = assignmentOf(shift, worker._id);
    const recipient = recipientOf(shift, worker._id);
    // Both fields change together: the rejected state takes the worker off the list that
    // editing-events.ts notifies of changes, and the cleared flag takes back the confirmation.
    if (assignment) Object.assign(assignment, { state: 'rejected', isConfirmedShift: false });
    if (recipient) recipient.status = 'rejected';
  }
  // One cancellation per matter, however many shifts it covers. The worker stays in the business's
  // hired list.
  worker.shiftsCanceled = (worker.shiftsCanceled ?? 0) + 1;
  tellBusiness(market, matter, worker, `${shortName(worker)} cancelled ${about(matter)}.`);
}
