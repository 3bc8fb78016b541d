import type { Shift } from '@app/records/shifts/shift';
import { isStaffersConfirmedShifts } from '@app/records/shifts/shift-lists';
import { HOUR, type Seconds } from '@app/core/time/time';

/** Hours before the start from which a change costs, and the hours that it then costs. The FAQ names both. */
const NEAR = 3;
const PAID = 3;

/**
 * What it costs a business to delete or edit shifts, for the question before: the work of some hours for each worker who
 * has confirmed one that starts soon; "" for none.
 */
export function lateFee(
  doing: 'deleting' | 'editing',
  shifts: readonly Pick<Shift, 'shiftStartTime' | 'staffersAndShifts'>[],
  now: Seconds,
): string {
  const confirmed = shifts
    .filter(({ shiftStartTime: start }) => start > now && start - now < NEAR * HOUR)
    .flatMap(({ staffersAndShifts }) => isStaffersConfirmedShifts(staffersAndShifts, true)).length;
  if (!confirmed) return '';
  const each = confirmed > 1 ? `, ${PAID} for each of the ${confirmed} confirmed workers` : '';
  return (
    `As you are ${doing} a shift that will start in the next ${NEAR} hours you will be charged a penalty equivalent to ` +
    `${PAID * confirmed} hours of work${each}, plus fee and tax.`
  );
}
