/*
 * Takes shifts from the call for workers to the application. broadcast gives each suitable worker
 * a recipient record on the shift and sends out the offers; applied, withdrew and passedOn then
 * move the status of that record. The shift's `interested` list holds the ids of applicants beside
 * it, so applying and withdrawing write to both. An application can lead straight to hiring when
 * the business has auto-hire on.
 */
import { distanceTo } from '../rules/assignments.ts';
import { hired } from './hiring-events.ts';
import type { Market } from '../store/market.ts';
import { about, businessOf, type Matter, one, shortName, subject } from '../rules/matter.ts';
import { notify } from './notices.ts';
import type { StoredRecipient, StoredShift } from '../store/shift-records.ts';
import { isBooked, isFilled, isHiredOn, recipientOf } from '../rules/shift-rules.ts';
import { areOnTerms } from '../faces/user-faces.ts';
import type { StoredUser } from '../store/user-records.ts';

/** Approved, skilled, of the province, on terms with the business, and of the team if one is asked for. */
export function suitableWorkers(market: Market, shift: StoredShift): StoredUser[] {
  const business = businessOf(market, shift);
  // When no team is found, the last condition of the filter lets workers through whatever their
  // team.
  const team = market.accounts.teams.find(shift.team);
  return market.users
    .by('province', shift.province)
    .filter(
      (worker) =>
        worker.profile_approved &&
        worker.skills?.some(({ name, has }) => has && name === shift.skill) &&
        areOnTerms(worker, business) &&
        (!team || team.staffers.includes(worker._id)),
    );
}

const newRecipient = (shift: StoredShift, worker: StoredUser): StoredRecipient => ({
  staffer: worker._id,
  status: 'pending',
  distanceFromShift: distanceTo(shift, worker),
});

/** Posted, or sent out again: every suitable worker hears of it. */
export function broadcast(market: Market, matter: Matter, everyone: boolean): void {
  const { shifts } = matter;
  // Collects ids over all shifts, so a worker who suits five shifts of a group gets one
  // notification, not five.
  const told = new Set<string>();
  for (const shift of shifts) {
    for (const worker of suitableWorkers(market, shift)) {
      if (!recipientOf(shift, worker._id)) shift.recipients.push(newRecipient(shift, worker));
    }
    // Goes through all recipients, not just those added above. Earlier ones may have fallen out
    // with the business since, which is why the terms are checked again.
    for (const recipient of shift.recipients) {
      const { staffer, status } = recipient;
      // Hired directly, so never an applicant: the offer would ask to apply.
      if (status !== 'hired' && isHiredOn(shift, staffer)) continue;
      if (!areOnTerms(market.users.get(staffer), businessOf(market, shift))) continue;
      // With `everyone` false, workers who declined or were hired are left in peace. With true
      // they hear of it again, and one who declined starts over as pending.
      if (!everyone && (status === 'rejected' || status === 'hired')) continue;
      if (status === 'rejected') {
        recipient.status = 'pending';
        // An application from before the refusal goes too, so the worker has to apply anew.
        shift.interested = shift.interested.filter((id) => id !== staffer);
      }
      told.add(staffer);
    }
    market.shifts.changed(shift);
  }
  // The text takes the business name and the skill from the first shift, so a matter needs at
  // least one.
  const [first] = shifts;
  const { name } = market.entities.get(first.entity);
  for (const worker of told) {
    notify(market, {
      ...subject(matter, worker),
      to: worker,
      type: matter.group ? 'recurring broadcast offer' : 'broadcast request',
      body: `${name} is looking for ${one(first.skill)} for ${about(matter)}.`,
      isOffer: true,
    });
  }
}

export function applied(market: Market, matter: Matter, worker: StoredUser, acceptedFee: boolean): void {
  const { shifts } = matter;
  const [first] = shifts;
  for (const shift of shifts) {
    let recipient = recipientOf(shift, worker._id);
    // A worker may apply without having been sent the offer; the record is made now, and the same
    // object gets its status below.
    if (!recipient) shift.recipients.push((recipient = newRecipient(shift, worker)));
    // Applying again must not turn a hired worker back into an applicant.
    if (recipient.status !== 'hired') recipient.status = 'interested';
    if (!shift.interested.includes(worker._id)) shift.interested.push(worker._id);
    market.shifts.changed(shift);
  }
  // invitationSent guards this, so later applications do not mark the background check as owed
  // again.
  if (acceptedFee && !worker.rcmpVerification?.invitationSent) {
    worker.rcmpVerification = { ...worker.rcmpVerification, invitationSent: true };
    worker.hidden.owesBackgroundCheck = true;
  }
  notify(market, {
    ...subject(matter, worker._id),
    to: businessOf(market, first)._id,
    type: 'broadcast request',
    body: `Your request for ${one(first.skill)} for ${about(matter)} is responded by ${shortName(worker)}.`,
  });
  // All or nothing: in a group of four, one filled shift or one clash with the worker's bookings
  // leaves the decision to the business.
  const isFree = shifts.every((shift) => !isFilled(shift) && !isBooked(market, worker._id, shift));
  // Comes last, so the application is recorded and the business told of it before the hire
  // follows.
  if (isFree && meetsAutoHire(businessOf(market, first), worker)) hired(market, matter, worker);
}

/**
 * Missing figures count as 0 on both sides: a worker without a rating passes when no minimum is
 * set, but fails a minimum of 4.
 */
const meetsAutoHire = (business: StoredUser, worker: StoredUser): boolean =>
  Boolean(business.enableAutoHire) &&
  (worker.aggregated_rating ?? 0) >= (business.minimumRateAutoHire ?? 0) &&
  (worker.shifts_completed ?? 0) >= (business.minimumStafferCountAutoHire ?? 0) &&
  (worker.total_earned ?? 0) >= (business.minimumEarningAutoHire ?? 0);

/** The worker takes an application back. */
export function withdrew(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  for (const shift of shifts) {
    const recipient = recipientOf(shift, worker._id);
    // Only an open application can be taken back; a hired or declined worker's record stays as it
    // is.
    if (recipient?.status !== 'interested') continue;
    recipient.status = 'pending';
    shift.interested = shift.interested.filter((id) => id !== worker._id);
    market.shifts.changed(shift);
  }
}

/** The worker does not want the offer: it goes from the list and from the notifications. */
export function passedOn(market: Market, matter: Matter, worker: StoredUser): void {
  const { shifts } = matter;
  for (const shift of shifts) {
    const recipient = recipientOf(shift, worker._id);
    // The record is kept as rejected, not removed, so that a broadcast with `everyone` false
    // passes this worker over.
    if (recipient) recipient.status = 'rejected';
    else shift.recipients.push({ ...newRecipient(shift, worker), status: 'rejected' });
  }
  dropOffers(market, shifts, worker);
}

/** The worker's notifications that offer these shifts go, and their buttons with them. */
export function dropOffers(market: Market, shifts: StoredShift[], worker: StoredUser): void {
  const ids = new Set(shifts.map(({ _id }) => _id));
  for (const { _id, isOffer, shift } of market.notifications.by('to', worker._id)) {
    // Only offers are removed; other notifications about the same shift, such as the one to
    // confirm hours, stay.
    if (isOffer && shift && ids.has(shift)) market.notifications.remove(_id);
  }
}
