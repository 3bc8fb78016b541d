import type { Market } from '../store/market.ts';
import { refuse } from '../basics/refusal.ts';
import type { StoredAssignment, StoredRecipient, StoredShift } from '../store/shift-records.ts';

export const isHired = ({ state }: StoredAssignment): boolean => state === 'accepted' || state === 'complete';

export const isConfirmed = (assignment: StoredAssignment): boolean =>
  isHired(assignment) && assignment.isConfirmedShift;

/** Who confirms first gets the place: hired alone does not fill it. */
export const isFilled = ({ assignments, vacancies }: StoredShift): boolean =>
  assignments.filter(isConfirmed).length >= vacancies;

export const isOver = ({ shiftEndTime }: StoredShift, now: number): boolean => shiftEndTime <= now;
export const hasStarted = ({ shiftStartTime }: StoredShift, now: number): boolean => shiftStartTime <= now;

/** Also when somebody clocked in early: from then on it can't be taken back. */
export const hasBegun = (shift: StoredShift, now: number): boolean =>
  hasStarted(shift, now) || shift.assignments.some(({ isShiftStarted }) => isShiftStarted);

export const isOngoing = ({ shiftStartTime, shiftEndTime }: StoredShift, now: number): boolean =>
  shiftStartTime - 15 * 60 <= now && now <= shiftEndTime;

export const assignmentOf = ({ assignments }: StoredShift, worker: string): StoredAssignment | undefined =>
  assignments.find(({ staffer }) => staffer === worker);

export const recipientOf = ({ recipients }: StoredShift, worker: string): StoredRecipient | undefined =>
  recipients.find(({ staffer }) => staffer === worker);

export function isHiredOn(shift: StoredShift, worker: string): boolean {
  const assignment = assignmentOf(shift, worker);
  return assignment !== undefined && isHired(assignment);
}

/** A team's shift is for its members, and for those who were when it was sent out. */
export const isMeantFor = (market: Market, shift: StoredShift, worker: string): boolean =>
  !shift.team ||
  recipientOf(shift, worker) !== undefined ||
  Boolean(market.accounts.teams.find(shift.team)?.staffers.includes(worker));

export const byStart = (a: StoredShift, b: StoredShift): number => a.shiftStartTime - b.shiftStartTime;
export const newestFirst = (a: StoredShift, b: StoredShift): number => b.shiftStartTime - a.shiftStartTime;

/** The group's shifts that still stand, by start. */
export const shiftsOfGroup = (market: Market, group: string | undefined): StoredShift[] =>
  market.shifts
    .by('group', group)
    .filter(({ isDeleted }) => !isDeleted)
    .sort(byStart);

/** Those that still stand; of a cancelled group all, for the news about it. */
export function lastKnownShifts(market: Market, group: string): StoredShift[] {
  const standing = shiftsOfGroup(market, group);
  return standing.length ? standing : market.shifts.by('group', group).sort(byStart);
}

/** Those that are not over, so the first may be the running one. */
export const comingShifts = (market: Market, group: string | undefined): StoredShift[] =>
  shiftsOfGroup(market, group).filter((shift) => !isOver(shift, market.now()));

/** Booked elsewhere at that time; offers don't count. */
export const isBooked = (market: Market, worker: string, { _id, shiftStartTime, shiftEndTime }: StoredShift): boolean =>
  market.shifts
    .by('worker', worker)
    .some(
      (other) =>
        other._id !== _id &&
        !other.isDeleted &&
        other.shiftStartTime < shiftEndTime &&
        shiftStartTime < other.shiftEndTime &&
        assignmentOf(other, worker)?.state === 'accepted',
    );

/** Nobody is hired for two places at once. */
export function checkIsFree(market: Market, worker: string, shifts: StoredShift[]): void {
  if (shifts.some((shift) => isBooked(market, worker, shift))) refuse(409, 'Already booked in this time frame');
}
