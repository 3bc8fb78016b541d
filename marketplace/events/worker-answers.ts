/*
 * Checks whether a worker's answer to a set of shifts may still stand, then hands over to the
 * event functions that carry it out. Apart from taking back interest, each answer is first
 * narrowed to the shifts it can still concern, is refused or ends quietly if none remain, and
 * passes on just those. A refusal never returns, so the lines after a check can rely on it, and
 * the order of the checks decides which message the worker gets.
 */
import { applied, passedOn, withdrew } from './broadcast-events.ts';
import { cancelledBooking, confirmed, declinedOffer, tookOffer } from './hiring-events.ts';
import type { Market } from '../store/market.ts';
import { businessOf, type Matter } from '../rules/matter.ts';
import { notYours, refuse } from '../basics/refusal.ts';
import type { StoredShift } from '../store/shift-records.ts';
import {
  assignmentOf,
  checkIsFree,
  hasStarted,
  isConfirmed,
  isFilled,
  isHiredOn,
  isMeantFor,
  isOver,
  recipientOf,
} from '../rules/shift-rules.ts';
import { areOnTerms } from '../faces/user-faces.ts';
import type { StoredUser } from '../store/user-records.ts';

/** What a worker may answer to shifts, offers and bookings, and when it is too late. */

const gone = (): never => refuse(409, 'Sorry, this shift is no longer available');

const isComing = (shift: StoredShift, now: number): boolean => !shift.isDeleted && !isOver(shift, now);

export function apply(market: Market, matter: Matter, worker: StoredUser, acceptedFee: boolean): void {
  if (!worker.profile_approved) refuse(403, 'Your profile is pending approval.');
  const shifts = matter.shifts.filter((shift) => isComing(shift, market.now()));
  // One state for each coming shift, undefined where the worker is no recipient.
  const states = shifts.map((shift) => recipientOf(shift, worker._id)?.status);
  if (states.includes('rejected')) refuse(409, 'You can no longer apply for this shift');
  // Applying again to shifts already applied for or hired on ends quietly. The length is tested
  // because every is true for an empty list; without it, a matter with no coming shifts would end
  // here instead of being refused as gone.
  if (states.length && states.every((state) => state === 'interested' || state === 'hired')) return;
  if (!shifts.some((shift) => shift.isBroadcast && !isFilled(shift))) gone();
  // The check above proves that there is a first shift; audience, terms and subskills are judged
  // by it for the whole matter.
  if (!isMeantFor(market, shifts[0], worker._id) || !areOnTerms(worker, businessOf(market, shifts[0]))) notYours();
  const missing = (shifts[0].subSkills ?? []).filter((name) => !worker.subSkills?.includes(name));
  if (missing.length) refuse(409, `You do not have the required subskills (${missing.join(', ')}) to work this shift.`);
  applied(market, { ...matter, shifts }, worker, acceptedFee);
}

export function unapply(market: Market, matter: Matter, worker: StoredUser, isWithdrawn: boolean): void {
  if (matter.shifts.some((shift) => isHiredOn(shift, worker._id))) refuse(409, 'You are already hired for this shift');
  if (!matter.shifts.some((shift) => isMeantFor(market, shift, worker._id))) notYours();
  if (isWithdrawn) withdrew(market, matter, worker);
  else passedOn(market, matter, worker);
}

export function takeOffer(market: Market, matter: Matter, worker: StoredUser, responseTime?: number): void {
  if (matter.shifts.every(({ isDeleted }) => isDeleted)) gone();
  // Of three offered shifts with one already over, the other two are taken.
  const shifts = matter.shifts.filter(
    (shift) => assignmentOf(shift, worker._id)?.state === 'offer' && isComing(shift, market.now()),
  );
  if (!shifts.length) refuse(409, 'This offer is no longer open');
  checkIsFree(market, worker._id, shifts);
  tookOffer(market, { ...matter, shifts }, worker, responseTime);
}

/** Says that the worker will come; an offer is taken by that as well. */
export function confirm(market: Market, matter: Matter, worker: StoredUser): void {
  const held = matter.shifts.flatMap((shift) => {
    const entry = assignmentOf(shift, worker._id);
    return entry && entry.state !== 'rejected' ? [{ shift, entry }] : [];
  });
  const open = held.filter(({ shift, entry }) => !isConfirmed(entry) && isComing(shift, market.now()));
  // Nothing is left to confirm: a repeat by a worker who has confirmed ends quietly, anything else
  // is refused.
  if (!open.length) return held.some(({ entry }) => isConfirmed(entry)) ? undefined : gone();
  const shifts = open.map(({ shift }) => shift);
  if (shifts.some(isFilled)) refuse(409, 'VACANCIES_FULL');
  const { rcmpVerification, byPassRCMPVerification } = worker;
  const isChecked = rcmpVerification?.verified || rcmpVerification?.invitationSent || byPassRCMPVerification;
  if (!isChecked && shifts.some(({ vunerableCheckRequired }) => vunerableCheckRequired)) {
    refuse(409, 'This shift requires a valid background check');
  }
  // Shifts already accepted are left out of the check for free time; those still on offer go
  // through it.
  const offers = open.filter(({ entry }) => entry.state === 'offer').map(({ shift }) => shift);
  checkIsFree(market, worker._id, offers);
  confirmed(market, { ...matter, shifts }, worker);
}

/** Says no to an offer, or gives a booking back before it starts. */
export function leave(market: Market, matter: Matter, worker: StoredUser): void {
  // Having no entry is treated like a rejected one, so both drop out.
  const held = matter.shifts.filter((shift) => (assignmentOf(shift, worker._id)?.state ?? 'rejected') !== 'rejected');
  if (!held.length) refuse(409, 'This offer is no longer open');
  if (held.every(({ isDeleted }) => isDeleted)) gone();
  // A mix of offers and bookings goes the way of a cancelled booking.
  const isOffer = held.every((shift) => assignmentOf(shift, worker._id)?.state === 'offer');
  if (isOffer) return declinedOffer(market, { ...matter, shifts: held }, worker);
  // Shifts begun by the clock or by the entry's own flag stay as they are: with three held and one
  // begun, two are given back.
  const open = held.filter(
    (shift) => !hasStarted(shift, market.now()) && !assignmentOf(shift, worker._id)?.isShiftStarted,
  );
  if (!open.length) refuse(409, 'This shift has already started');
  cancelledBooking(market, { ...matter, shifts: open }, worker);
}
