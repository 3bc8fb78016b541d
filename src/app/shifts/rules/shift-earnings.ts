import { bigDeci, decimal, type Amount, type Decimal } from '@app/core/money/money';
import { type Flag, isSet } from '@app/records/flags';
import { rateFor } from '@app/records/shifts/rates';
import type { Shift } from '@app/records/shifts/shift';

const BREAK_HOURS = new Map<string, number>(
  Object.entries({
    '15 minutes': 0.25,
    '30 minutes': 0.5,
    '45 minutes': 0.75,
    '1 hour': 1,
    '2 hour': 2,
  }),
);

/** What a shift's pay depends on. */
export type PaidShift = Pick<
  Shift,
  | 'rate'
  | 'stafferRate'
  | 'shiftStartTime'
  | 'shiftEndTime'
  | 'break'
  | 'travelTime'
  | 'serviceFeePercentageRate'
  | 'isStatPay'
  | 'jobs'
>;

function deductBreakByMinutes(hours: number, unpaidBreak: string): number {
  // Exact: 0.7 - 0.25 falls short of 0.45 otherwise, and the cut takes a hundredth.
  return decimal(hours)
    .minus(BREAK_HOURS.get(unpaidBreak) ?? 0)
    .toNumber();
}

/** A statutory holiday is paid half as much again. */
export function paidRate(rate: Amount, isStatPay: Flag): Decimal {
  return decimal(rate).times(isSet(isStatPay) ? 1.5 : 1);
}

/** Pay for the hours and, at the same rate, for those of the transit allowance. */
function addTravelAllowanceInShiftTimings(hours: Amount, rate: Amount, shift: Pick<Shift, 'travelTime'>): Decimal {
  return bigDeci(rate).times(bigDeci(hours).plus(bigDeci(shift.travelTime)));
}

/** `feeFraction` counts with two decimals. */
function excludeServiceFee(amount: Decimal, feeFraction: Amount): Decimal {
  return amount.minus(bigDeci(amount.times(bigDeci(feeFraction))));
}

/** What the worker can expect to be paid for the shift. */
export function getcalculatedPotentialEarning(shift: PaidShift): number {
  const length = (shift.shiftEndTime - shift.shiftStartTime) / 3600;
  const hours = deductBreakByMinutes(length, shift.break?.unpaid ?? '');
  // A group has the times of its first shift, but is marked for a holiday among any of them.
  const { isStatPay } = shift.jobs?.at(0) ?? shift;
  const rate = paidRate(rateFor('staffer', shift), isStatPay);
  const gross = bigDeci(addTravelAllowanceInShiftTimings(hours, rate, shift));
  return excludeServiceFee(gross, shift.serviceFeePercentageRate).toNumber();
}

/** Pay for all shifts of a group, on the group's terms: "1234.50". A day's own break and transit allowance come first. */
export function evaluatePotentialEarning(group: PaidShift): string {
  const { stafferRate, rate, serviceFeePercentageRate } = group;
  const terms = { stafferRate, rate, serviceFeePercentageRate };
  return (group.jobs ?? [])
    .map((job) => ({ travelTime: group.travelTime, ...job, ...terms, break: job.break ?? group.break }))
    .reduce((sum, job) => sum.plus(getcalculatedPotentialEarning(job)), decimal(0))
    .toFixed(2);
}
