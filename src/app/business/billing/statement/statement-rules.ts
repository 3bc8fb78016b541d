/*
 * Turns the raw items of a statement into what its page shows. `newestFirst` prepares the list,
 * `totalsOf` adds up all of it, and `boxesOf` words a single item. Invoices and credit notes share
 * one list, and `isCreditNote` separates them wherever their fields differ.
 */
import { decimal, removeExtraDecimalsPlaces } from '@app/core/money/money';
import type { Seconds } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { Address } from '@app/records/users/user-record';
import type { CreditNote, StatementItem } from '@app/records/money/employer-invoice';
import { sumOfCut } from '../invoice-rules';

export interface TransactionBox {
  /** A key of the section ACCOUNT_STATEMENT. */
  heading: string;
  val: string;
  /**
   * Router commands; a box without them is plain text.
   */
  link?: readonly string[];
}

export interface StatementTotals {
  invoiceTotalAmount: string;
  paidTotalAmount: string;
  accountBalanceTotalAmount: string;
}

const isCreditNote = (item: StatementItem): item is CreditNote => item.type === 'credit-note-employer';

/** An invoice stands at the start of its first shift. */
function sortTime(item: StatementItem): Seconds {
  // Credit notes and invoices without a shift fall back to their creation date, which is compared
  // in seconds too.
  return (isCreditNote(item) ? undefined : item.jobs?.at(0)?.job.shiftStartTime) ?? Number(item.created_date);
}

export function newestFirst(items: readonly StatementItem[]): StatementItem[] {
  // Of items with the same `_id` the last one is kept, so nothing is counted or drawn twice.
  const once = new Map(items.map((item) => [item._id, item]));
  return [...once.values()].sort((one, other) => sortTime(other) - sortTime(one));
}

/** Penalties that are still unpaid are no part of the balance. */
export function totalsOf(items: readonly StatementItem[]): StatementTotals {
  const open = items.filter(({ status }) => status === 'unpaid' || status === 'partially paid');
  const balance = sumOfCut(open.map(({ amountDue }) => amountDue));
  // Payments count for every item, the balance only for open ones. With 40 due, 50 paid and 10
  // paid from the wallet, the totals are 100.00 invoiced, 60.00 paid and 40.00 balance.
  const paid = sumOfCut(items.flatMap(({ paidAmount, paidFromWallet }) => [paidAmount, paidFromWallet]));
  return {
    invoiceTotalAmount: balance.plus(paid).toFixed(2),
    paidTotalAmount: paid.toFixed(2),
    accountBalanceTotalAmount: balance.toFixed(2),
  };
}

/** `currency`: " USD" or " CAD". `town`: the company's, whose clock dates its documents. */
export function boxesOf(item: StatementItem, currency: string, town?: Address): TransactionBox[] {
  const shift = isCreditNote(item) ? undefined : item.jobs?.at(0)?.job;
  // The shift is spread last, so its own start time replaces the creation date. For a credit note
  // there is nothing to spread and the creation date stays.
  const clock = shiftClock({ companyAddress: town, shiftStartTime: Number(item.created_date), ...shift });
  const date = { heading: 'Date', val: clock.start('Do MMM, YYYY') };
  const number = { heading: 'Invoice No.', val: String(item.serialNo) };
  // Both kinds give six boxes in matching places, with dashes where a credit note has no value, so
  // the columns line up.
  if (isCreditNote(item)) {
    return [
      date,
      { ...number, link: ['/company-dashboard/credit-notes'] },
      { heading: 'Status', val: '-' },
      { heading: 'Amount added to wallet', val: decimal(item.creditGiven || item.creditRefund).toFixed(2) + currency },
      { heading: 'Amount Paid', val: '-' },
      { heading: 'Paid from wallet', val: '-' },
    ];
  }
  return [
    date,
    { ...number, link: ['/company-dashboard/view-invoice', item._id] },
    { heading: 'Status', val: item.status },
    { heading: 'Amount Balance', val: removeExtraDecimalsPlaces(item.amountDue) + currency },
    { heading: 'Amount Paid', val: removeExtraDecimalsPlaces(item.paidAmount) + currency },
    { heading: 'Paid from wallet', val: removeExtraDecimalsPlaces(item.paidFromWallet) + currency },
  ];
}
