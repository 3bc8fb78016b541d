import { bigDeci, decimal, type Amount, type Decimal } from '@app/core/money/money';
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
  'rate' | 'stafferRate' | 'shiftStartTime' | 'shiftEndTime' | 'break' | 'travelTime' | 'serviceFeePercentageRate'
>;

function deductBreakByMinutes(hours: number, unpaidBreak: string): number {
  // Exact: 0.7 - 0.25 falls short of 0.45 otherwise, and the cut takes a hundredth.
  return decimal(hours)
    .minus(BREAK_HOURS.get(unpaidBreak) ?? 0)
    .toNumber();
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
  const gross = bigDeci(addTravelAllowanceInShiftTimings(hours, rateFor('staffer', shift), shift));
  return excludeServiceFee(gross, shift.serviceFeePercentageRate).toNumber();
}
