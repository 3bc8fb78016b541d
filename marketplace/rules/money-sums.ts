import Big from 'big.js';
import type { InvoiceLine } from '../../src/app/records/money/employer-invoice.ts';
import type { StoredShift, StoredTracker } from '../store/shift-records.ts';

type Amount = Big | number;

const HOUR = 3600;
const SHORTEST_PAID = 4 * HOUR;
const HOLIDAY_FACTOR = 1.5;
const INSTANT_FEE = 0.03;
/** Where every invoice is paid out at once. */
const AUTOMATIC_FEE = { upTo: 200, is: 5 };

/** Percent. */
const SALES_TAX: Record<string, number> = {
  Ontario: 13,
  Nova_Scotia: 15,
  Saskatchewan: 11,
  British_Columbia: 5,
  Quebec: 5,
  Alberta: 5,
  Manitoba: 5,
  New_York: 8.875,
  Texas: 8.875,
};

/** Toward zero, to two decimals. */
export const cut = (amount: Amount): Big => new Big(amount).round(2, Big.roundDown);

export const sum = (amounts: Amount[]): Big => amounts.reduce<Big>((total, amount) => total.plus(amount), new Big(0));

export const smaller = (a: Big, b: Big): Big => (a.lt(b) ? a : b);

const taxPercent = (province: string): number => SALES_TAX[province] ?? 0;

export const taxOn = ({ province }: StoredShift, amount: Amount): Big =>
  cut(new Big(amount).times(taxPercent(province)).div(100));

/** Harmonised where the province's own tax is in it. */
export const taxName = ({ province }: StoredShift): string => (taxPercent(province) >= 13 ? 'HST' : 'GST');

/** "30 minutes", "1 hour", "No break"; seconds. */
export function breakLength(unpaidBreak: string): number {
  const [, count = 0, unit] = /^(\d+) (minute|hour)/.exec(unpaidBreak) ?? [];
  return Number(count) * (unit === 'hour' ? HOUR : 60);
}

/** Seconds of break between the start and the end; one that was never ended lasts to the end. */
export function timeOff({ start, end, breaks }: StoredTracker): number {
  let [off, until] = [0, start];
  for (const pause of [...breaks].sort((one, other) => one.start - other.start)) {
    const over = Math.min(pause.end || end, end);
    off += Math.max(0, over - Math.max(pause.start, until));
    until = Math.max(until, over);
  }
  return off;
}

/** Paid time in milliseconds: the longer of the breaks taken and the agreed one is off. */
export function paidTime(shift: StoredShift, tracker: StoredTracker): number {
  const { start, end } = tracker;
  const taken = timeOff(tracker);
  return Math.max(SHORTEST_PAID, end - start - Math.max(taken, breakLength(shift.break.unpaid))) * 1000;
}

/** Dollars per hour. */
export const hourlyRate = ({ rate, isStatPay }: StoredShift): Big =>
  cut(isStatPay ? new Big(rate).times(HOLIDAY_FACTOR) : rate);

export const hoursOf = (time: number): Big => cut(new Big(time).div(HOUR * 1000));

export const shiftPay = (shift: StoredShift, time: number): Big =>
  cut(hourlyRate(shift).times(hoursOf(time).plus(cut(shift.travelTime))));

export const overtimeRate = (shift: StoredShift): Big =>
  cut(hourlyRate(shift).times(shift.overtimeSettings?.multiplier ?? 1));

/** What a business pays for an amount of work: the marketplace's fee and the tax come on top. */
export function charges(shift: StoredShift, amount: Big): Pick<InvoiceLine, 'shiftAmount' | 'rostlyFee' | 'shiftTax'> {
  const fee = cut(amount.times(shift.commission ?? 0).div(100));
  return {
    shiftAmount: amount.toNumber(),
    rostlyFee: fee.toNumber(),
    shiftTax: taxOn(shift, amount.plus(fee)).toNumber(),
  };
}

/** What of an amount of work reaches the worker. */
export const earning = (shift: StoredShift, amount: Big): Big =>
  amount.minus(cut(amount.times(cut(shift.serviceFeePercentageRate ?? 0))));

export const instantFee = (amount: Amount): Big => new Big(amount).times(INSTANT_FEE).round(2, Big.roundHalfUp);

export const automaticFee = (amount: Amount): Big =>
  new Big(amount).lte(AUTOMATIC_FEE.upTo) ? smaller(new Big(AUTOMATIC_FEE.is), new Big(amount)) : instantFee(amount);
