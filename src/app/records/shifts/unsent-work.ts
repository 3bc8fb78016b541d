import type { UserRecord } from '../users/user-record';
import type { Shift, ShiftAssignment } from './shift';

/** Shifts with hours or times that only the device knows, by the id of the worker who clocked them. */
export type UnsentWork = Record<string, Shift[]>;

export function hasUnsentWork(shift: Shift, userId: string): boolean {
  return ownAssignment(shift, userId)?.unsent !== undefined;
}

/** The clock runs or is paused; the server may be yet to hear of it. */
export function isClockedIn(shift: Shift, userId: string): boolean {
  const { isShiftStarted, tracker } = ownAssignment(shift, userId) ?? {};
  if (!isShiftStarted || !tracker || shift.isDeleted) return false;
  return tracker.state === 'played' || tracker.state === 'paused';
}

export function checkForShiftsInProgress(userId: string, shifts: readonly Shift[]): boolean {
  return shifts.some((shift) => isClockedIn(shift, userId));
}

function ownAssignment(shift: Shift, userId: string): ShiftAssignment | undefined {
  // The server sends some assignments with the worker's whole record.
  return shift.staffersAndShifts.find(
    ({ staffer }) => (typeof staffer === 'string' ? staffer : staffer?._id) === userId,
  );
}

export function setUnsentWorkAside(
  aside: UnsentWork | null | undefined,
  user: Pick<UserRecord, '_id'> | null | undefined,
  stored: Shift[] | null | undefined,
): UnsentWork {
  const isKept = (shift: Shift, id: string) => hasUnsentWork(shift, id) || ownAssignment(shift, id)?.wishToGo;
  const unsent = user ? (stored ?? []).filter((shift) => isKept(shift, user._id)) : [];
  if (!user || !unsent.length) return { ...aside };
  // What an earlier sign-out set aside may not have been given back yet.
  return { ...aside, [user._id]: putInPlace(aside?.[user._id] ?? [], unsent) };
}

/** The stored shifts with the worker's set-aside copies in place of their namesakes, and what stays aside. */
export function restoreUnsentWork(
  aside: UnsentWork,
  userId: string,
  stored: Shift[],
): { shifts: Shift[]; rest: UnsentWork } {
  const { [userId]: own = [], ...rest } = aside;
  return { shifts: putInPlace(stored, own), rest };
}

/** The shifts with the newer copies in place of their namesakes. */
function putInPlace(shifts: Shift[], newer: Shift[]): Shift[] {
  const ids = new Set(newer.map(({ _id }) => _id));
  return [...shifts.filter(({ _id }) => !ids.has(_id)), ...newer];
}
