import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { workerAssignments } from '../../team/rating/staffer-rating';

/** A worker still to be rated in one skill, by the latest such shift. */
export interface MissingRatingEntry
  extends
    Pick<Shift, 'skill' | 'shiftStartTime' | 'shiftEndTime' | 'timeZone'>,
    Partial<Pick<Shift, 'companyAddress'>> {
  jobId: string;
  staffer: UserRecord;
  /** Kilometres. */
  distanceFromShift?: number;
  entityName: string;
}

/** Earliest first. */
export function makeSeparateJobObjectsForEachStaffer(shifts: readonly Shift[]): MissingRatingEntry[] {
  const entries = new Map<string, MissingRatingEntry>();
  for (const shift of shifts) {
    const { _id: jobId, skill, shiftStartTime, shiftEndTime, timeZone, companyAddress } = shift;
    const facts = { jobId, skill, shiftStartTime, shiftEndTime, timeZone, companyAddress };
    for (const { state, staffer, distanceFromShift } of workerAssignments(shift)) {
      const key = `${staffer._id} ${skill}`;
      const isLatest = shiftStartTime > (entries.get(key)?.shiftStartTime ?? -Infinity);
      if (state !== 'complete' || staffer.account?.deactivate || !isLatest) continue;
      entries.set(key, { ...facts, staffer, distanceFromShift, entityName: shift.entity.name });
    }
  }
  return [...entries.values()].sort((one, other) => one.shiftStartTime - other.shiftStartTime);
}

/** The colour of a tile that counts a worker's lapses. A single no-show weighs as much as many of the others. */
export function tileColour(count: number, isNoShow: boolean, isHome: boolean): string {
  const weight = isNoShow && count ? Infinity : count;
  if (isHome) return weight >= 5 ? '#202c3a' : weight >= 3 ? '#e04318' : '#fb4c15';
  return weight >= 3 ? 'red' : weight >= 1 ? '#ff8b00' : '#6db200';
}
