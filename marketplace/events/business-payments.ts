/*
 * Bills businesses and takes their money, from the wallet first and by card for the rest. An
 * invoice starts in bill, which draws on the wallet of the entity's creator; what stays due waits
 * for payByCard. Once nothing is due, both go through settle, which marks the invoice paid and
 * turns to the workers' invoices behind it, and then write a receipt. giveCredit and redeemVoucher
 * fill that same wallet, so credit counts for invoices billed afterwards, not for those already
 * open.
 */
import type { InvoiceStatus } from '../../src/app/records/money/employer-invoice.ts';
import type { Market } from '../store/market.ts';
import { invoiceTotals } from '../faces/money-faces.ts';
import type { StoredBusinessInvoice } from '../store/money-records.ts';
import { cut, smaller, sum } from '../rules/money-sums.ts';
import { need, notYours, refuse } from '../basics/refusal.ts';
import type { StoredEntity, StoredUser } from '../store/user-records.ts';
import { payOut, payWorker } from './worker-payments.ts';

const PAID: InvoiceStatus[] = ['paid', 'marked as paid', 'late cancellation penalty paid'];

export const isPaid = ({ status }: StoredBusinessInvoice): boolean => PAID.includes(status);

/**
 * Any other province, and a missing address too, falls to 'CA'.
 */
export const currencyOf = ({ address }: StoredEntity): string =>
  ['New_York', 'Texas'].includes(address?.province ?? '') ? 'US' : 'CA';

export function ownInvoice(market: Market, entity: StoredEntity, id: string | undefined): StoredBusinessInvoice {
  const invoice = market.money.businessInvoices.get(id);
  // An invoice of another entity is refused here, so callers can change what they get back.
  return invoice.entity === entity._id ? invoice : notYours();
}

/**
 * `paid` needs at least one invoice, since the entity is read from the first; they must all belong
 * to that entity.
 */
export function writeReceipt(market: Market, paid: StoredBusinessInvoice[], chargeId: string, amount: number): void {
  market.money.receipts.add({
    _id: market.newId(),
    created_date: market.clock.iso(),
    paidAmount: amount,
    chargeId,
    isCombinedReceipt: paid.length > 1,
    entity: paid[0].entity,
    invoices: paid.map(({ _id }) => _id),
  });
}

/** Nothing is due any more: the workers behind it get theirs. */
function settle(market: Market, invoice: StoredBusinessInvoice): void {
  // Relies on the wording of the status: 'late cancellation penalty unpaid' becomes 'late
  // cancellation penalty paid', anything else 'paid'.
  invoice.status = invoice.status.startsWith('late') ? 'late cancellation penalty paid' : 'paid';
  for (const id of invoice.workerInvoices) {
    const earned = market.money.workerInvoices.get(id);
    // A worker may have been paid before the business pays, so an invoice that is no longer unpaid
    // takes the other path.
    if (earned.status === 'unpaid') payWorker(market, earned, 'by business');
    else payOut(market, earned);
  }
}

/** A new invoice; what the business holds in its wallet pays first. */
export function bill(
  market: Market,
  entity: StoredEntity,
  { lines, workerInvoices, status }: Pick<StoredBusinessInvoice, 'lines' | 'workerInvoices' | 'status'>,
): StoredBusinessInvoice {
  const payer = market.users.get(entity.creator);
  const total = sum([invoiceTotals({ lines }).calculatedAmount]);
  const wallet = cut(payer.wallet ?? 0);
  const fromWallet = smaller(wallet, total);
  // With 50 in the wallet and a total of 120, the wallet drops to 0, paidFromWallet is 50 and
  // amountDue is 70.
  payer.wallet = wallet.minus(fromWallet).toNumber();
  const invoice = market.money.businessInvoices.add({
    _id: market.newId(),
    serialNo: market.money.nextSerialNo(),
    created_date: market.now(),
    status,
    entity: entity._id,
    currency: currencyOf(entity),
    lines,
    workerInvoices,
    amountDue: total.minus(fromWallet).toNumber(),
    paidAmount: 0,
    paidFromWallet: fromWallet.toNumber(),
    previouslyChargeAmount: [],
    isDisputed: false,
  });
  if (!invoice.amountDue) {
    // Looks up the worker invoices by id, so the caller must have stored them before it calls
    // bill.
    settle(market, invoice);
    writeReceipt(market, [invoice], `wallet_${invoice._id}`, invoice.paidFromWallet);
  }
  return invoice;
}

/** All of the invoices by one charge, or none. `shown` is the total that the business saw. */
export function payByCard(
  market: Market,
  entity: StoredEntity,
  ids: string[] | undefined,
  card: string | undefined,
  shown?: number,
): void {
  // The Set drops repeated ids; otherwise an invoice sent twice would count twice in the sum and
  // be settled twice.
  const invoices = [...new Set(need(ids, 'invoices'))].map((id) => ownInvoice(market, entity, id));
  if (!invoices.length) refuse(422, 'invoices is missing or not valid');
  if (invoices.some(isPaid)) refuse(409, 'This invoice is already paid');
  if (!card) refuse(409, 'No payment card on file');
  const due = sum(invoices.map(({ amountDue }) => amountDue));
  // Without `shown` the comparison is skipped.
  if (shown !== undefined && !due.eq(shown)) refuse(409, 'The amount due has changed');
  // The last of the checks: up to here no invoice has been touched, so a refusal leaves the whole
  // batch as it was.
  if (card.includes('declined')) refuse(409, 'Your card was declined');

  const chargeId = `ch_${market.newId()}`;
  for (const invoice of invoices) {
    // The amount due has to be added and recorded before it is set to 0 below.
    invoice.paidAmount = sum([invoice.paidAmount, invoice.amountDue]).toNumber();
    invoice.previouslyChargeAmount.push({ chargeId, amount: invoice.amountDue });
    invoice.amountDue = 0;
    settle(market, invoice);
  }
  // Uses the sum taken before the loop, because each amountDue is 0 by now.
  writeReceipt(market, invoices, chargeId, due.toNumber());
}

/** Money from the marketplace for a business's coming invoices. */
export function giveCredit(market: Market, payer: StoredUser, amount: number): void {
  const entity = market.entities.get(payer.entityId);
  payer.wallet = sum([payer.wallet ?? 0, amount]).toNumber();
  market.money.creditNotes.add({
    _id: market.newId(),
    type: 'credit-note-employer',
    serialNo: market.money.nextSerialNo(),
    created_date: market.now(),
    currency: currencyOf(entity),
    creditGiven: amount,
    creditRefund: 0,
    amountDue: 0,
    paidAmount: 0,
    paidFromWallet: 0,
    entity: entity._id,
  });
}

/** A voucher works once. */
export function redeemVoucher(market: Market, payer: StoredUser, sent: string | undefined): void {
  // ' spring10 ' is looked up as 'SPRING10', so vouchers have to be stored under upper-case codes.
  const code = need(sent, 'code').trim().toUpperCase();
  const amount = market.money.vouchers.get(code);
  // A used voucher is deleted, so it can't be told from a code that never existed; both get this
  // answer.
  if (!amount) refuse(409, 'Sorry, Voucher already used');
  market.money.vouchers.delete(code);
  giveCredit(market, payer, amount);
}
