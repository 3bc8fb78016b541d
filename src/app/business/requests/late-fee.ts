import type { Shift } from '@app/records/shifts/shift';
import { isStaffersConfirmedShifts } from '@app/records/shifts/shift-lists';
import { HOUR, type Seconds } from '@app/core/time/time';

const NEAR = 3 * HOUR;

/**
 * What it costs a business to delete or edit shifts, for the question before: "" unless somebody has confirmed one that
 * starts soon.
 */
export function lateFee(
  doing: 'deleting' | 'editing',
  shifts: readonly Pick<Shift, 'shiftStartTime' | 'staffersAndShifts'>[],
  now: Seconds,
): string {
  const isLate = shifts.some(
    ({ shiftStartTime: start, staffersAndShifts }) =>
      start > now && start - now < NEAR && isStaffersConfirmedShifts(staffersAndShifts, true).length > 0,
  );
  return isLate
    ? `As you are ${doing} a shift that will start in the next ${NEAR / HOUR} hours you will be charged a penalty equivalent to 3 hours of work.`
    : '';
}
