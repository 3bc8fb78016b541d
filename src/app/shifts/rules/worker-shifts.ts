/*
 * Answers questions about a worker's place in shifts: which ones are theirs to see, whether they
 * are confirmed or clocked in, and which sub-skills they lack. Almost everything goes through
 * `workerId`, since an assignment names its worker by id or by a whole record. The list filters
 * share `filterOwn`, which adds the rule on time to their own rule on the assignment. Nothing here
 * changes its input; lists come back as new arrays.
 */
import type { BusinessEntity, UserRecord } from '@app/records/users/user-record';
import { isSet, isUnset } from '@app/records/flags';
import { DAY, type Seconds } from '@app/core/time/time';
import { groupIdOf } from './recurring-shifts';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';

type Assigned = Pick<Shift, 'staffersAndShifts'>;
type Assignments = readonly ShiftAssignment[] | null | undefined;
/**
 * Without a worker, sub-skills are taken as none.
 */
type Worker = Pick<UserRecord, 'subSkills'> | null | undefined;

export function workerId(assignment: Pick<ShiftAssignment, 'staffer'>): string {
  return typeof assignment.staffer === 'string' ? assignment.staffer : assignment.staffer?._id;
}

/** A worker's first assignment in the list. */
export function assignmentOf(assignments: Assignments, id: string): ShiftAssignment | undefined {
  // Takes the first match whatever its state, so a rejected assignment can be the answer.
  return assignments?.find((assignment) => workerId(assignment) === id);
}

/** Shifts stay while they lie ahead or run, and past their end while the worker is clocked in. */
function filterOwn<S extends Pick<Shift, 'staffersAndShifts' | 'shiftEndTime'>>(
  shifts: readonly S[] | null | undefined,
  id: string,
  isWanted: (assignment: ShiftAssignment) => boolean,
  now: Seconds,
  latestEnd = Infinity,
): S[] {
  return (shifts ?? []).filter(({ staffersAndShifts, shiftEndTime }) => {
    // Id and rule are tested together, so an unwanted assignment doesn't hide a later one of the
    // same worker that fits.
    const own = staffersAndShifts.find((assignment) => workerId(assignment) === id && isWanted(assignment));
    // A shift that ends exactly now counts as ended and needs the clock-in. `latestEnd` is
    // exclusive and applies only to ends that lie ahead, so a long-running shift isn't lost to it.
    return own && (shiftEndTime > now ? shiftEndTime < latestEnd : own.isShiftStarted);
  });
}

/** With `isConfirmedWithinDay` only confirmed shifts that end within 24 hours. */
export function filterUserUpcomingJobs<S extends Pick<Shift, 'staffersAndShifts' | 'shiftEndTime'>>(
  shifts: readonly S[] | null | undefined,
  id: string,
  now: Seconds,
  isConfirmedWithinDay = false,
): S[] {
  // An offer counts as well as an accepted shift. With the flag, an end exactly 24 hours ahead is
  // already too late.
  return filterOwn(
    shifts,
    id,
    ({ state, isConfirmedShift }) =>
      (state === 'accepted' || state === 'offer') && (!isConfirmedWithinDay || Boolean(isConfirmedShift)),
    now,
    isConfirmedWithinDay ? now + DAY : Infinity,
  );
}

/** Confirmed shifts for which the health questions are still open. */
export function filterUserConfirmedJobs<S extends Pick<Shift, 'staffersAndShifts' | 'shiftEndTime'>>(
  shifts: readonly S[] | null | undefined,
  id: string,
  now: Seconds,
): S[] {
  // Unlike the upcoming shifts, offers don't count here. `isUnset` asks for a stated no: an
  // undefined `covidAssessment` doesn't bring the shift in.
  return filterOwn(
    shifts,
    id,
    ({ state, isConfirmedShift, covidAssessment }) =>
      state === 'accepted' && isSet(isConfirmedShift) && isUnset(covidAssessment),
    now,
  );
}

/**
 * Undefined while there is no list, false when the list has no started assignment of this worker.
 */
export function hasStafferStartedAJob(id: string, assignments: Assignments): boolean | undefined {
  return assignments?.some((assignment) => workerId(assignment) === id && Boolean(assignment.isShiftStarted));
}

export function isStafferConfirmedShift(
  shift: Assigned,
  worker: Pick<UserRecord, '_id'> | null | undefined,
): boolean | undefined {
  // Undefined means that the question can't be answered: nobody is assigned, or the worker has no
  // id.
  if (!shift.staffersAndShifts.length || !worker?._id) {
    return undefined;
  }
  return Boolean(assignmentOf(shift.staffersAndShifts, worker._id)?.isConfirmedShift);
}

/** What a worker's shifts leave the device by: their group, or themselves. */
export function storedShiftKey(shift: Pick<Shift, '_id' | 'recurringShift'>): string {
  return groupIdOf(shift) ?? shift._id;
}

/** The list with the shift in the place of its namesake, or at the end. */
export function putShift(shifts: readonly Shift[], shift: Shift): Shift[] {
  // `map` alone would drop a shift that isn't in the list yet, so `some` decides first. Replacing
  // in place keeps the order.
  return shifts.some(({ _id }) => _id === shift._id)
    ? shifts.map((other) => (other._id === shift._id ? shift : other))
    : [...shifts, shift];
}

export function unapprovedStafferFromPreviousApp(
  user: Pick<UserRecord, 'type' | 'isSignupProcessComplete' | 'profile_approved'> | null | undefined,
): boolean {
  // A missing `profile_approved` counts as not approved, whereas a missing
  // `isSignupProcessComplete` is let through. Other types of user, and no user, give false.
  return user?.type === 'staffer' && (isUnset(user.isSignupProcessComplete) || !user.profile_approved);
}

export function verifyCreator(entity: BusinessEntity | string | null | undefined): boolean {
  // `typeof null` is "object" too, hence the `?.`. An entity given only by its id has no creator
  // to look at and gives false.
  return typeof entity === 'object' && Boolean(entity?.creator);
}

/** In the shift's order. */
export function getMissingSubSkills(worker: Worker, shift: Pick<Shift, 'subSkills'>): string[] {
  return (shift.subSkills ?? []).filter((subSkill) => !worker?.subSkills?.includes(subSkill));
}

/**
 * True for a shift that lists no sub-skills, even without a worker.
 */
export function hasRequiredSubSkills(worker: Worker, shift: Pick<Shift, 'subSkills'>): boolean {
  return getMissingSubSkills(worker, shift).length === 0;
}
