/*
 * Puts a worker on a shift, as an offer or already accepted, and measures how far the worker's
 * address is from it. The distance is worked out when the entry is made and stored with it.
 */
import type { Market } from '../store/market.ts';
import { distance } from '../data/places.ts';
import type { StoredAssignment, StoredShift } from '../store/shift-records.ts';
import type { StoredUser } from '../store/user-records.ts';

export function distanceTo(shift: StoredShift, worker: StoredUser): number {
  const homes = shift.isMultiAddressShift ? (shift.homecareShift.patients ?? []) : [];
  // Without patients the company's address is used, so the minimum below is never taken of an
  // empty list.
  const places = homes.length ? homes.map(({ address }) => address) : [shift.companyAddress];
  return Math.min(...places.map((place) => distance(place, worker.address)));
}

/** A worker has at most one entry on a shift: a turned-down one is used again. */
export function assign(
  market: Market,
  shift: StoredShift,
  worker: StoredUser,
  state: 'offer' | 'accepted',
): StoredAssignment {
  const fresh: StoredAssignment = {
    _id: market.newId(),
    staffer: worker._id,
    state,
    active: true,
    isConfirmedShift: false,
    isShiftStarted: false,
    covidAssessment: false,
    comments: {},
    invoices: [],
    distanceFromShift: distanceTo(shift, worker),
  };
  // An earlier entry goes with its comments and invoices; the new one stands last under a fresh
  // id.
  shift.assignments = [...shift.assignments.filter(({ staffer }) => staffer !== worker._id), fresh];
  market.shifts.changed(shift);
  market.running.add(shift._id);
  return fresh;
}
