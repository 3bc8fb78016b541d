/*
 * Decides which invoices a receipt covers and which amounts are shown for each of them.
 * `invoicesOf` turns both kinds of receipt into one list, and `receiptRows` is then applied to
 * each invoice with the receipt's charge id.
 */
import { cutDecimals, removeExtraDecimalsPlaces, type Amount } from '@app/core/money/money';
import type { EmployerInvoice, Receipt } from '@app/records/money/employer-invoice';

export interface ReceiptRow {
  label: 'Total Amount' | 'Amount Paid' | 'Amount' | 'Amount Paid from wallet';
  amount: string;
}

export function invoicesOf(receipt: Receipt): EmployerInvoice[] {
  if (receipt.isCombinedReceipt) return receipt.invoices ?? [];
  return receipt.invoice ? [receipt.invoice] : [];
}

/**
 * Decimals are cut before the comparison, so an amount that is nothing after the cut gets no row.
 */
const isSome = (amount: Amount): boolean => !cutDecimals(amount).eq(0);

/** What this charge took for the invoice; its total too where the charge was only a part of it. */
export function receiptRows(invoice: EmployerInvoice, chargeId: string): ReceiptRow[] {
  const { amountDue, paidAmount, paidFromWallet, previouslyChargeAmount: charges = [] } = invoice;
  // With charges of 30 for "a" and 20 for "b", the receipt of "b" shows 20. Without any recorded
  // charges the whole paid amount stands in.
  const chargedAmount = charges.length
    ? charges.findLast((charge) => charge.chargeId === chargeId)?.amount
    : paidAmount;
  // Something is still due, or it took more than one charge.
  const isPart = Boolean(amountDue) || charges.length > 1;
  const rows: [isShown: boolean, label: ReceiptRow['label'], amount: Amount][] = [
    [isPart || isSome(paidFromWallet), 'Total Amount', invoice.calculatedAmount],
    [isSome(paidAmount), isPart ? 'Amount Paid' : 'Amount', chargedAmount],
    [isSome(paidFromWallet), 'Amount Paid from wallet', paidFromWallet],
  ];
  return rows
    .filter(([isShown]) => isShown)
    .map(([, label, amount]) => ({ label, amount: `${removeExtraDecimalsPlaces(amount)} ${invoice.currency}D` }));
}
