import { bigDeci, cutDecimals, formatMoney, type Amount } from './money';
import { plainRegion } from '../places/regions';

const INSTANT_PAY_FEE = 0.03;

/** Percent. */
const SALES_TAXES = new Map<string, number>(
  Object.entries({
    British_Columbia: 5,
    Ontario: 13,
    Quebec: 5,
    New_York: 8.875,
    Texas: 8.875,
    Alberta: 5,
    Saskatchewan: 11,
    Manitoba: 5,
    Nova_Scotia: 15,
  }),
);

/** The fee for being paid at once, as text: "3.70". */
export function calculateRostlyPayFee(amount: Amount): string {
  return formatMoney(cutDecimals(amount).times(INSTANT_PAY_FEE));
}

/** Sales tax in percent; 0 for a region without one. */
export function contractorTaxes(region: string | null | undefined): number {
  return SALES_TAXES.get(plainRegion(region)) ?? 0;
}

/** Sales tax on what a worker's invoice pays after the instant-pay fee. */
export function contractorShiftTax(region: string | null | undefined, invoice: { readonly subTotal?: Amount }): number {
  const net = cutDecimals(invoice.subTotal).minus(bigDeci(calculateRostlyPayFee(invoice.subTotal)));
  return cutDecimals(net.times(cutDecimals(contractorTaxes(region), 4)).div(100)).toNumber();
}
