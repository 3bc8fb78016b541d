import { type Amount, cutDecimals, type Decimal, decimal, removeExtraDecimalsPlaces } from '@app/core/money/money';
import { getUserName } from '@app/core/text/texts';
import { formatSpan, HOUR, type Seconds } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { EmployerInvoice, InvoiceLine, InvoiceStatus } from '@app/records/money/employer-invoice';
import type { Shift } from '@app/records/shifts/shift';
import type { Address, UserRecord } from '@app/records/users/user-record';

const PAID: readonly InvoiceStatus[] = ['paid', 'marked as paid', 'late cancellation penalty paid'];
const UNPAID: readonly InvoiceStatus[] = ['unpaid', 'partially paid', 'late cancellation penalty unpaid'];

/** What the server is asked for under each filter. */
export const STATUS_LISTS = { all: 'all', unpaid: UNPAID.join(), paid: PAID.join() } as const;
export type InvoiceFilter = keyof typeof STATUS_LISTS;

const DISPUTE_HOURS = { withCard: 48, withoutCard: 120 };

export const isPaid = (status: InvoiceStatus): boolean => PAID.includes(status);

export function isAmericanBusiness(address: Pick<Address, 'city' | 'province'> | undefined): boolean {
  return address?.city === 'New_York' || address?.province === 'Texas';
}

/** The exact sum of the amounts, each cut to cents first. */
export function sumOfCut(amounts: readonly Amount[]): Decimal {
  return amounts.filter(Boolean).reduce<Decimal>((sum, amount) => sum.plus(cutDecimals(amount)), decimal(0));
}

/** What one payment of these invoices takes: here the sum is cut, not its parts. */
export function totalDue(invoices: readonly Pick<EmployerInvoice, 'amountDue'>[]): number {
  return cutDecimals(invoices.reduce((sum, { amountDue }) => sum.plus(decimal(amountDue)), decimal(0))).toNumber();
}

function lineView(line: InvoiceLine) {
  return {
    ...line,
    shiftAmount: removeExtraDecimalsPlaces(line.shiftAmount),
    rostlyFee: removeExtraDecimalsPlaces(line.rostlyFee),
    shiftTax: removeExtraDecimalsPlaces(line.shiftTax),
    sumOfAmounts: sumOfCut([line.shiftAmount, line.rostlyFee, line.shiftTax]).toNumber(),
  };
}

/** A copy with texts in place of the amounts, as it is shown and as the server takes it for a PDF. */
export function invoiceView(invoice: EmployerInvoice) {
  return {
    ...invoice,
    jobs: (invoice.jobs ?? []).map(lineView),
    timeTracked: formatSpan(invoice.timeTracked),
    shiftAmount: removeExtraDecimalsPlaces(invoice.shiftAmount),
    rostlyFee: removeExtraDecimalsPlaces(invoice.rostlyFee),
    shiftTax: removeExtraDecimalsPlaces(invoice.shiftTax),
    calculatedAmount: removeExtraDecimalsPlaces(invoice.calculatedAmount),
    paidAmount: removeExtraDecimalsPlaces(invoice.paidAmount),
    paidFromWallet: removeExtraDecimalsPlaces(invoice.paidFromWallet),
  };
}

/** When a line was worked, in its shift's own zone: "Mar 3rd", "Tuesday March 3rd", "09:00am" and "05:30pm". */
export function lineTimes(job: InvoiceLine['job']) {
  const { start, end } = shiftClock(job);
  return { shortDay: start('MMM Do'), day: start('dddd MMMM Do'), start: start('hh:mma'), end: end('hh:mma') };
}

/** Those who worked the shift or, where it was cancelled late, were booked for it. Each name ends in a comma. */
export function stafferWorkedForTheJob(shift: Shift | undefined): string {
  const assignments = shift?.staffersAndShifts ?? [];
  const deciding = shift?.isABroadcastRequest.isTrue ? shift.invoice : assignments.at(0)?.invoices?.at(0);
  const isPenalty = deciding?.status?.startsWith('late cancellation penalty');
  return assignments
    .filter(({ state }) => state === 'complete' || (state === 'accepted' && isPenalty))
    .map(({ staffer }) => `${getUserName(staffer as UserRecord)},`)
    .join('');
}

/** Counted from the end of the first line's shift. */
export function isDisputable(invoice: EmployerInvoice, hasCreditCard: boolean, now: Seconds): boolean {
  const end = invoice.jobs?.at(0)?.job.shiftEndTime;
  const hours = hasCreditCard ? DISPUTE_HOURS.withCard : DISPUTE_HOURS.withoutCard;
  return !invoice.isDisputed && end !== undefined && now - end < hours * HOUR;
}

export function payButtonOf(invoice: EmployerInvoice, hasCreditCard: boolean): 'Retry Payment' | 'Pay Now' | null {
  const { status, timeTracked, travelTime } = invoice;
  if (status === 'partially paid' && timeTracked) return 'Retry Payment';
  return status === 'unpaid' && hasCreditCard && (timeTracked || travelTime) ? 'Pay Now' : null;
}
