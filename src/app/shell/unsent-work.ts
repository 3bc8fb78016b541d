import type { UserRecord } from '../session/user-record';
import type { Shift, ShiftAssignment } from '../shifts/shift';

/** Shifts with hours that the server hasn't got, by the id of the worker who clocked them. */
export type UnsentWork = Record<string, Shift[]>;

/**
 * A shift on the device holds unsent work while its tracker was started without the server (no `_id` yet) or was
 * ended here: a shift leaves the device as soon as its end has been sent. A running break may be unsent as well.
 */
export function hasUnsentWork(shift: Shift, userId: string): boolean {
  const tracker = ownAssignment(shift, userId)?.tracker;
  return Boolean(tracker?.start && (!tracker._id || tracker.end || tracker.breaks?.length));
}

function ownAssignment(shift: Shift, userId: string): ShiftAssignment | undefined {
  return shift.staffersAndShifts?.find(({ staffer }) => staffer === userId);
}

export function setUnsentWorkAside(
  aside: UnsentWork | null,
  user: Pick<UserRecord, '_id'> | null,
  stored: Shift[] | null,
): UnsentWork {
  const unsent = user ? (stored ?? []).filter((shift) => hasUnsentWork(shift, user._id)) : [];
  return user && unsent.length ? { ...aside, [user._id]: unsent } : { ...aside };
}

/** The stored shifts with the worker's set-aside copies in place of their namesakes, and what stays aside. */
export function restoreUnsentWork(
  aside: UnsentWork,
  userId: string,
  stored: Shift[],
): { shifts: Shift[]; rest: UnsentWork } {
  const { [userId]: own = [], ...rest } = aside;
  const ownIds = new Set(own.map(({ _id }) => _id));
  return { shifts: [...stored.filter(({ _id }) => !ownIds.has(_id)), ...own], rest };
}
