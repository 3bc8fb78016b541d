/*
 * Carries out what follows when a business changes or cancels shifts. Both paths gather the
 * workers concerned, one entry per worker, and send each a message from the team. Cancelling also
 * bills the late penalty where one is due and marks the shifts as deleted.
 */
import type { Market } from '../store/market.ts';
import { about, type Matter, subject } from '../rules/matter.ts';
import { cancelledLate } from './money.ts';
import { tellFromTeam } from './notices.ts';
import type { StoredShift } from '../store/shift-records.ts';
import { hasStarted, isConfirmed } from '../rules/shift-rules.ts';

/** Seconds before the start from which a cancellation costs. */
const LATE = 3 * 3600;

/** To cancel or change a shift this near to its start costs the business, once somebody has confirmed. Workers get none of it. */
export const isLateForWorkers = (shift: StoredShift, now: number): boolean =>
  shift.shiftStartTime - now < LATE && !hasStarted(shift, now) && shift.assignments.some(isConfirmed);

/**
 * The Set matters for groups: a worker booked on five of the shifts is told once. Workers whose
 * assignment was rejected are left out, unless they still count as interested applicants.
 */
const concerned = (shifts: StoredShift[], alsoApplicants: boolean): string[] => [
  ...new Set(
    shifts.flatMap(({ assignments, recipients }) => [
      ...assignments.filter(({ state }) => state !== 'rejected').map(({ staffer }) => staffer),
      ...(alsoApplicants
        ? recipients.filter(({ status }) => status === 'interested').map(({ staffer }) => staffer)
        : []),
    ]),
  ),
];

export function edited(
  market: Market,
  matter: Matter,
  key?: 'recurrent_shift_modified' | 'recurrent_shift_extended',
): void {
  const { shifts } = matter;
  // An empty matter has no first shift to take the business from.
  if (!shifts.length) return;
  const { name } = market.entities.get(shifts[0].entity);
  for (const worker of concerned(shifts, false)) {
    // Keys belong to group news; a single shift goes out without one, whatever `key` says.
    const more = { ...subject(matter, worker), key: matter.group ? (key ?? 'recurrent_shift_modified') : undefined };
    tellFromTeam(market, worker, `${name} changed ${about(matter)}.`, more);
  }
}

/**
 * Needs at least one shift, as the business's name comes from the first.
 */
export function deleted(market: Market, matter: Matter, kind: 'single' | 'future' | 'specific', reason?: string): void {
  const { shifts } = matter;
  const now = market.now();
  const { name } = market.entities.get(shifts[0].entity);
  for (const shift of shifts) {
    // Two hours before the start with one confirmed worker costs; exactly three hours before does
    // not. This runs before the shifts are marked, so the copy kept on the invoice still shows the
    // shift as not deleted.
    if (isLateForWorkers(shift, now)) cancelledLate(market, shift);
  }
  // Applicants hear of a cancellation too, though edited leaves them out.
  const told = concerned(shifts, true);
  for (const shift of shifts) shift.isDeleted = true;
  const key = { single: undefined, future: 'recurrent_shift_cancelled', specific: 'recurrent_shift_modified' } as const;
  for (const worker of told) {
    const why = reason ? ` Reason: ${reason}` : '';
    tellFromTeam(market, worker, `${name} cancelled ${about(matter)}.${why}`, {
      ...subject(matter, worker),
      key: key[kind],
    });
  }
}
