/*
 * Pays workers' invoices and tells when the next payment is due. Paying takes a fee off if it
 * happens before the pay day, adds the tax on what is left, writes the result into the invoice and
 * then puts it into the worker's wallet with a notice. A paid invoice's amount includes its tax,
 * so both functions that set that status add the tax in the same step. Points in time are Unix
 * seconds, tracked time is in milliseconds.
 */
import { inZone, provinceZone, readDay } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { subject } from '../rules/matter.ts';
import type { StoredWorkerInvoice } from '../store/money-records.ts';
import { automaticFee, hourlyRate, instantFee, sum, taxOn } from '../rules/money-sums.ts';
import { notify } from './notices.ts';
import { refuse } from '../basics/refusal.ts';
import type { StoredUser } from '../store/user-records.ts';
import { deposit, walletOf } from './wallet.ts';

const SHIFTS_BEFORE_INSTANT_PAY = 5;
const LONGEST_INSTANT_PAY = 14 * 3_600_000;

export const chargesTax = ({ approveContractorTaxationFromAdmin, enableContractorTaxFromApp }: StoredUser): boolean =>
  Boolean(approveContractorTaxationFromAdmin && enableContractorTaxFromApp);

/** The start of the day on which the invoice is due, where the worker lives; Unix seconds. */
function payDay(market: Market, { staffer, rostlyPayScheduledDate }: StoredWorkerInvoice): number {
  const zone = provinceZone(market.users.get(staffer).address?.province);
  // Where readDay yields nothing, Infinity stands in: such an invoice never falls due, and paying
  // it counts as early.
  return readDay(rostlyPayScheduledDate, 'MM/dd/yyyy', zone)?.toUnixInteger() ?? Infinity;
}

/** Its business paid, the worker had it paid out at once, or has all of them so. */
type Way = 'by business' | 'instantly' | 'automatically';

const EARLY_FEES: Partial<Record<Way, typeof instantFee>> = { instantly: instantFee, automatically: automaticFee };

export function payWorker(market: Market, invoice: StoredWorkerInvoice, how: Way): void {
  const { staffer } = invoice;
  const isEarly = market.now() < payDay(market, invoice);
  // 'by business' has no entry in the table, so it costs no fee even before the pay day.
  const fee = (isEarly && EARLY_FEES[how]?.(invoice.shiftAmount)) || 0;
  const rest = sum([invoice.shiftAmount]).minus(fee);
  // The tax is worked out after the fee: 100 with a fee of 5 and a tax of 12 on the remaining 95
  // is paid as 107.
  const tax = chargesTax(market.users.get(staffer)) ? taxOn(invoice.shift, rest) : 0;
  Object.assign(invoice, {
    status: 'paid',
    rostlyPayAdminFee: Number(fee),
    contractorTax: Number(tax),
    shiftAmount: rest.plus(tax).toNumber(),
  });
  payOut(market, invoice);
}

/** The worker's own mark moves no money, and changes no sum: a paid invoice's amount holds its tax. */
export function markAsPaid(invoice: StoredWorkerInvoice): void {
  const { shiftAmount, contractorTax } = invoice;
  // Needs an unpaid invoice, since a second run would add the tax again.
  Object.assign(invoice, { status: 'paid', shiftAmount: sum([shiftAmount, contractorTax]).toNumber() });
}

/** What a paid invoice says, once. */
export function payOut(
  market: Market,
  { _id, serialNo, shift, staffer, shiftAmount: amount, timeTracked }: StoredWorkerInvoice,
): void {
  // The deposit carries the invoice's id, and finding it here stops a second deposit and notice.
  if (walletOf(market, staffer).some(({ invoice }) => invoice === _id)) return;
  deposit(market, staffer, { amount, rate: hourlyRate(shift).toNumber(), duration: timeTracked, invoice: _id });
  notify(market, {
    ...subject({ shifts: [shift] }, staffer),
    to: staffer,
    type: 'invoice',
    body: `Your invoice ${serialNo} is paid: $${amount.toFixed(2)}.`,
  });
}

export function canBePaidNow(market: Market, invoice: StoredWorkerInvoice): boolean {
  const { shifts_completed: completed = 0 } = market.users.get(invoice.staffer);
  // With fewer than five completed shifts the pay day must have come; the limit of 14 hours holds
  // in both cases.
  const isOpen = completed >= SHIFTS_BEFORE_INSTANT_PAY || payDay(market, invoice) <= market.now();
  return isOpen && invoice.timeTracked <= LONGEST_INSTANT_PAY;
}

export function checkUnpaid({ status }: StoredWorkerInvoice): void {
  if (status === 'paid') refuse(409, 'This invoice is already paid');
}

/** When and to which amount the worker is paid next, or was last. */
export function outlook(market: Market, invoices: StoredWorkerInvoice[]) {
  const unpaid = invoices.filter(({ status }) => status === 'unpaid');
  const days = (unpaid.length ? unpaid : invoices).map((invoice) => payDay(market, invoice)).sort((a, b) => a - b);
  // The nearest day still ahead, else the latest one past: of 10, 20 and 30, a present of 20 or of
  // 35 gives 30. With no invoices this is undefined, and the && below then keeps invoices[0] from
  // being read.
  const day = days.find((time) => time > market.now()) ?? days.at(-1);
  return {
    balance: sum(unpaid.flatMap(({ shiftAmount, contractorTax }) => [shiftAmount, contractorTax])).toNumber(),
    paymentDate: day && writtenDay(day, provinceZone(market.users.get(invoices[0].staffer).address?.province)),
  };
}

/** "May 3rd - 2027". */
function writtenDay(time: number, zone: string): string {
  const date = inZone(time, zone);
  // 11, 12 and 13 take th, though 21, 22 and 23 take st, nd and rd.
  const isTeen = date.day > 10 && date.day < 14;
  const ending = (isTeen ? undefined : { 1: 'st', 2: 'nd', 3: 'rd' }[date.day % 10]) ?? 'th';
  return `${date.toFormat('LLL d')}${ending} - ${date.year}`;
}
