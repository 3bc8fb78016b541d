/*
 * Writes invoices and wallet statements as PDFs and the yearly report as plain text. A worker
 * invoice's amount holds its tax once it is paid, so the PDF and the report take their totals from
 * one helper that knows both cases. The shift amount on the worker's PDF is not read from the
 * invoice but worked back from that total.
 */
import { inZone } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { about } from '../rules/matter.ts';
import { invoiceTotals } from './money-faces.ts';
import type { StoredBusinessInvoice, StoredWalletEntry, StoredWorkerInvoice } from '../store/money-records.ts';
import { hoursOf, sum } from '../rules/money-sums.ts';
import { pdfOf } from '../basics/pdf.ts';
import type { StoredShift } from '../store/shift-records.ts';

/** Invoices and statements to keep: PDFs in base64, and the text of the yearly report. */

const ENTRIES_ON_A_PAGE = 20;

const money = (amount: number): string => `$${amount.toFixed(2)}`;

const work = (market: Market, shift: StoredShift): string =>
  `${shift.skill}, ${about({ shifts: [shift] })}, ${market.entities.get(shift.entity).name}`;

export function businessInvoicePdf(market: Market, invoice: StoredBusinessInvoice): string {
  const { shiftAmount, rostlyFee, shiftTax, calculatedAmount } = invoiceTotals(invoice);
  const lines = invoice.lines.map(({ shift, timeTracked, rate, ...line }) => {
    // Each line needs a shift with at least one assignment; the first one's worker gives the name.
    const { firstName, lastName } = market.users.get(shift.assignments[0].staffer);
    const amounts = `${money(line.shiftAmount)} + fee ${money(line.rostlyFee)} + tax ${money(line.shiftTax)}`;
    return `${firstName} ${lastName}, ${work(market, shift)}: ${hoursOf(timeTracked).toFixed(2)} h at ${money(rate)}, ${amounts}`;
  });
  return pdfOf(`Invoice ${invoice.serialNo}`, [
    `${market.entities.get(invoice.entity).name}. ${invoice.currency}D, ${invoice.status}`,
    ...lines,
    `Shifts ${money(shiftAmount)}, fee ${money(rostlyFee)}, tax ${money(shiftTax)}`,
    `Total ${money(calculatedAmount)}`,
    `Paid ${money(invoice.paidAmount)}, from the wallet ${money(invoice.paidFromWallet)}, due ${money(invoice.amountDue)}`,
  ]);
}

/** What reaches the worker, or has: a paid invoice already holds its tax. */
const totalOf = ({ status, shiftAmount, contractorTax }: StoredWorkerInvoice): number =>
  status === 'paid' ? shiftAmount : sum([shiftAmount, contractorTax]).toNumber();

export function workerInvoicePdf(market: Market, invoice: StoredWorkerInvoice): string {
  const { backgroundCheckAmount, manualHrsReviewFee, penaltyForLastShift, rostlyPayAdminFee, contractorTax } = invoice;
  // The amounts are positive here; the minus sign is added on printing, where those of 0 are left
  // out.
  const deductions: [string, number][] = [
    ['Background check fee', backgroundCheckAmount],
    ['Manual hours review fee', manualHrsReviewFee],
    ['Cancellation fee', penaltyForLastShift],
    ['RostlyPay fee', rostlyPayAdminFee],
  ];
  const total = totalOf(invoice);
  // Undoes what payment did to the amount. A paid invoice of 107 with a tax of 12 and a fee of 5
  // shows 107 - 12 + 5 = 100 as its shift amount, and the lines printed below that lead back to
  // 107.
  const gross = sum([total, -contractorTax, ...deductions.map(([, amount]) => amount)]).toNumber();
  return pdfOf(`Invoice ${invoice.serialNo}`, [
    `${work(market, invoice.shift)}: ${hoursOf(invoice.timeTracked).toFixed(2)} h. ${invoice.currency}D, ${invoice.status}`,
    `Shift amount ${money(gross)}`,
    ...deductions.filter(([, amount]) => amount > 0).map(([name, amount]) => `${name} -${money(amount)}`),
    ...(contractorTax > 0 ? [`${invoice.taxName} ${money(contractorTax)}`] : []),
    `Total ${money(total)}`,
  ]);
}

/** Entries come oldest first; the page has room for the newest. */
export function walletPdf(entries: StoredWalletEntry[], days: number, zone: string): string {
  // Of 25 entries the last 20 are shown, newest first, and a closing line counts the other 5. With
  // 20 or fewer the second slice is empty and that line is left out.
  const shown = entries.slice(-ENTRIES_ON_A_PAGE).reverse();
  const earlier = entries.slice(0, -ENTRIES_ON_A_PAGE);
  return pdfOf(`Wallet, last ${days} days`, [
    ...shown.map(({ created_date, type, status, amount, description }) => {
      // A deposit without a description reads as Payment; a withdrawal's description is not used.
      const kind = type === 'deposit' ? (description ?? 'Payment') : 'Withdrawal';
      return `${inZone(created_date, zone).toFormat('LLL dd, yyyy')}   ${kind}, ${status}: ${money(amount)}`;
    }),
    ...(earlier.length ? [`and ${earlier.length} earlier ones`] : []),
    ...(entries.length ? [] : ['No transactions']),
  ]);
}

export function yearlyReport(market: Market, invoices: StoredWorkerInvoice[]): string {
  const lines = invoices.map(
    (invoice) =>
      `Invoice ${invoice.serialNo}, ${work(market, invoice.shift)}: ${money(totalOf(invoice))}, ${invoice.status}`,
  );
  // The total covers invoices of every status, as the lines above it do.
  return [...lines, `Total ${money(sum(invoices.map(totalOf)).toNumber())}`].join('\n');
}
