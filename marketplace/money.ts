import type { Market } from './market.ts';
import type { StoredAssignment, StoredShift } from './shift-records.ts';

/**
 * Hours are settled, once: the notification "invoice", both invoices, the counters and instant pay.
 * `manualHoursLogged` is still true when an administrator agreed to other hours (review fee), `isStopForced`
 * after a forced clock-out (pay 5 days later), the worker's `hidden.owesBackgroundCheck` until a fee was taken.
 */
export function hoursSettled(_market: Market, _shift: StoredShift, _assignment: StoredAssignment): void {}

/** A business cancels or changes a booked shift within 3 hours of its start: the penalty invoice. */
export function cancelledLate(_market: Market, _shift: StoredShift): void {}
