/*
 * Turns a worker's invoice into amounts, texts and decisions: what was earned and deducted,
 * whether it can be paid now and at what fee. `calculateInvoiceBreakdown` does the arithmetic on
 * the raw record, and both `formatInvoice` and the fee functions start from its result. Callers
 * pass in the time and the zone, so no clock is read here. Sums are made before formatting,
 * because the texts may carry thousands commas.
 */
import { cutDecimals, formatMoney, type Amount, type Decimal, dollars } from '@app/core/money/money';
import { calculateRostlyPayFee, contractorShiftTax, contractorTaxes } from '@app/core/money/worker-pay';
import {
  formatSpan,
  HOUR,
  parseTime,
  type Millis,
  type Seconds,
  type Zone,
  UTC,
  formatTime,
} from '@app/core/time/time';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { rateFor } from '@app/records/shifts/rates';
import type { UserRecord } from '@app/records/users/user-record';
import { paidRate } from '@app/shifts/rules/shift-earnings';
import { formatTrackedHours } from '@app/shifts/rules/shift-texts';

/**
 * Reaching the count is enough: five completed shifts qualify, four don't.
 */
const SHIFTS_BEFORE_INSTANT_PAY = 5;
/**
 * In milliseconds, as `timeTracked` is; `HOUR` counts seconds.
 */
const LONGEST_INSTANT_PAY: Millis = 14 * HOUR * 1000;

/** The shift amount is gross: each deduction stands against it, and the subtotal is what remains. */
export interface InvoiceBreakdown {
  shiftAmount: number;
  subTotal: number;
  total: number;
  backgroundCheckAmount: number;
  manualHrsReviewFee: number;
  contractorTax: number;
}

type ShownAmount = 'shiftAmount' | 'subTotal' | 'total' | 'contractorTax' | 'backgroundCheckAmount';

/**
 * Undefined when there is no first job or no staffer on it. The rules below then assume no
 * completed shifts and no instant pay.
 */
export function workerOf(invoice: StafferInvoice): UserRecord | undefined {
  return invoice.jobs.at(0)?.staffers.at(0)?.staffer;
}

const PAY_DAY = 'MM/DD/YYYY';

/** "Mar 05": the day on which the invoice is due. */
export function payDayOf({ rostlyPayScheduledDate: day }: StafferInvoice): string {
  // Parsing and formatting in one and the same zone keeps the calendar day, wherever the worker
  // is.
  return formatTime(parseTime(day, PAY_DAY, UTC), 'MMM DD', UTC);
}

const positive = (amount = 0): number => Math.max(amount, 0);
/**
 * Cuts before it adds: 1234.567 and 10.019 give 1234.56 + 10.01 = 1244.57, where adding first
 * would end in 1244.58. `reduce` has no start value, so at least one amount must be passed.
 */
const sumOf = (...amounts: Amount[]) => amounts.map((amount) => cutDecimals(amount)).reduce((a, b) => a.plus(b));
/**
 * No time gives an empty text, which the templates take as the sign to leave the line out.
 */
const hoursText = (span = 0): string => (span > 0 ? formatTrackedHours(formatSpan(span)) : '');

/** The server's amount is net of the deductions; once paid it is also net of the instant-pay fee and holds the tax. */
function calculateInvoiceBreakdown(invoice: StafferInvoice): InvoiceBreakdown {
  const backgroundCheckAmount = positive(invoice.backgroundCheckAmount);
  const manualHrsReviewFee = positive(invoice.manualHrsReviewFee);
  const contractorTax = positive(invoice.contractorTax);
  const deductions = sumOf(backgroundCheckAmount, manualHrsReviewFee, invoice.penaltyForLastShift);
  // For a paid 226.00 with a tax of 26.00 and a fee of 6.78, the gross becomes 226 + 6.78 - 26 =
  // 206.78.
  const onPayment = invoice.status === 'paid' ? sumOf(positive(invoice.rostlyPayAdminFee), -contractorTax) : 0;
  const gross = sumOf(invoice.shiftAmount, deductions, onPayment);
  // In the same example 206.78 - 6.78 leaves 200.00, and adding the tax leads back to 226.00.
  const subTotal = gross.minus(sumOf(deductions, invoice.rostlyPayAdminFee));
  return {
    shiftAmount: gross.toNumber(),
    subTotal: subTotal.toNumber(),
    total: sumOf(subTotal, contractorTax).toNumber(),
    backgroundCheckAmount,
    manualHrsReviewFee,
    contractorTax,
  };
}

/**
 * Includes holiday pay, so the overtime multiplier works on the raised rate. Without a job the
 * rate comes out as zero.
 */
function hourlyRate(invoice: StafferInvoice): Decimal {
  const job = invoice.jobs.at(0)?.job;
  return paidRate(job && rateFor('staffer', job), job?.isStatPay);
}

function calculateOvertimeRate(invoice: StafferInvoice): string {
  const overtime = invoice.jobs.at(0)?.job.overtimeSettings;
  return overtime ? formatMoney(hourlyRate(invoice).times(overtime.multiplier)) : '';
}

/** `zone` is the worker's own. */
export function eligibilityCheck(
  invoice: StafferInvoice,
  now: Seconds,
  zone: Zone,
): [isEligible: boolean, isDue: boolean] {
  const completed = workerOf(invoice)?.shifts_completed ?? 0;
  // The start of the pay day in the given zone, so that day itself already counts as due. Where
  // parsing yields no time, Infinity keeps the invoice from being due.
  const payDay = parseTime(invoice.rostlyPayScheduledDate, PAY_DAY, zone);
  return [completed >= SHIFTS_BEFORE_INSTANT_PAY, (payDay ?? Infinity) <= now];
}

function getInvoiceLabel(isEligible: boolean, isDue: boolean): string {
  // Tested first: once the pay day is reached, the count of shifts no longer matters.
  if (isDue) return 'Pay now';
  return isEligible ? 'Instant pay' : 'Pending';
}

function formatNumberIntoHumanReadableForm(breakdown: InvoiceBreakdown): Record<ShownAmount, string> {
  return {
    shiftAmount: formatMoney(breakdown.shiftAmount),
    subTotal: formatMoney(breakdown.subTotal),
    total: formatMoney(breakdown.total),
    contractorTax: formatMoney(breakdown.contractorTax),
    backgroundCheckAmount: formatMoney(breakdown.backgroundCheckAmount),
  };
}

/** An invoice with texts in place of its amounts. Nothing is ever computed from one. */
export function formatInvoice(invoice: StafferInvoice, now: Seconds, zone: Zone) {
  const [isEligible, isDue] = eligibilityCheck(invoice, now, zone);
  // The formatted texts are spread after the record and so replace the numbers of the same name:
  // 1244.57 becomes '1,244.57'. `manualHrsReviewFee` stays a number.
  const breakdown = calculateInvoiceBreakdown(invoice);
  return {
    ...invoice,
    ...formatNumberIntoHumanReadableForm(breakdown),
    eligibilityCriteria: isEligible,
    scheduledDatePassed: isDue,
    applyInvoiceLabel: getInvoiceLabel(isEligible, isDue),
    showRostlyPayFeeOnLabel: isEligible && !isDue,
    enablePayNowOption: isEligible || isDue,
    manualHrsReviewFee: breakdown.manualHrsReviewFee,
    penaltyAmount: formatMoney(invoice.penaltyForLastShift),
    rate: formatMoney(hourlyRate(invoice)),
    trackedHours: hoursText(invoice.timeTracked),
    overtimeHours: hoursText(invoice.overtime?.time),
    overtimeRate: calculateOvertimeRate(invoice),
  };
}

/** What was taken from the shift amount, in the order in which it is listed. */
export function deductionsOf(invoice: StafferInvoice): { label: string; amount: string }[] {
  const deductions = [
    ['Manual hours review fee', invoice.manualHrsReviewFee],
    ['Cancellation fee', invoice.penaltyForLastShift],
    ['Background check fee', invoice.backgroundCheckAmount],
    ['RostlyPay fee', invoice.rostlyPayAdminFee],
  ] as const;
  // A missing, zero or negative amount yields no row.
  return deductions.flatMap(([label, amount = 0]) => (amount > 0 ? [{ label, amount: formatMoney(amount) }] : []));
}

/** How the worker can have the invoice settled. */
export function settlementOf(invoice: StafferInvoice): 'pay' | 'mark' | null {
  if (invoice.status !== 'unpaid') return null;
  // Comes before the test for old invoices, so a worker without instant pay can still mark an old
  // one as paid.
  if (!workerOf(invoice)?.hasRostlyPayEnabled) return 'mark';
  return invoice.hidePayNowButtonForOldInvoices ? null : 'pay';
}

export function canBePaid(invoice: StafferInvoice): boolean {
  // Missing time counts as zero, and exactly 14 hours still passes.
  return invoice.status === 'unpaid' && (invoice.timeTracked || 0) <= LONGEST_INSTANT_PAY;
}

/**
 * Charged on the subtotal, before tax, and returned as text: 125 gives '3.75'.
 */
export function instantPayFee(invoice: StafferInvoice): string {
  return calculateRostlyPayFee(calculateInvoiceBreakdown(invoice).subTotal);
}

export function feeQuestion(invoice: StafferInvoice): string {
  const { subTotal } = calculateInvoiceBreakdown(invoice);
  const fee = instantPayFee(invoice);
  const worker = workerOf(invoice);
  const region = invoice.jobs.at(0)?.job.province;
  const isTaxed = worker?.approveContractorTaxationFromAdmin && worker.enableContractorTaxFromApp;
  const tax = contractorShiftTax(region, { subTotal });
  // `fee` is text such as '1,200.00', so `cutDecimals` has to make it a number again. For 200 in
  // Ontario this is 200 + 25.22 - 6.00 = 219.22.
  const payout = sumOf(subTotal, tax).minus(cutDecimals(fee)).toNumber();
  // Tax is mentioned when both flags are set on the worker and the province has contractor taxes.
  const rest =
    isTaxed && contractorTaxes(region)
      ? `, and the new amount including HST will be ${dollars(tax)}. You will be paid a total of ${dollars(payout)} including HST`
      : '';
  return `Please note that the Rostlypay fee for this invoice will be ${dollars(fee)}${rest}. Please confirm.`;
}
