import { completeShifts } from '@app/records/shifts/complete-shifts';
import type { Shift } from '@app/records/shifts/shift';

/** A shift as it arrives. A test names only what it is about. */
export function shiftOf<T extends object>(fields: T): T & Shift {
  return completeShifts({ _id: '', shiftStartTime: 0, ...fields }) as unknown as T & Shift;
}
