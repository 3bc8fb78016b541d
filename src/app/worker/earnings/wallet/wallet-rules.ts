import { cutDecimals, dollars } from '@app/core/money/money';
import { formatSpan } from '@app/core/time/time';
import type { WalletSort, WalletTransaction } from '@app/records/money/staffer-invoice';

export interface SortOption extends WalletSort {
  label: string;
}

export const SORT_OPTIONS: readonly SortOption[] = [
  { label: 'Payments first', sortColumn: 'type', sortOrder: 'asc' },
  { label: 'Withdrawals first', sortColumn: 'type', sortOrder: 'desc' },
  { label: 'Shift length (Long - Short)', sortColumn: 'duration', sortOrder: 'desc' },
  { label: 'Shift length (Short - Long)', sortColumn: 'duration', sortOrder: 'asc' },
  { label: 'Shift rate (High - Low)', sortColumn: 'rate', sortOrder: 'desc' },
  { label: 'Shift rate (Low - High)', sortColumn: 'rate', sortOrder: 'asc' },
];

export function detailOf({ type, description, rate = 0, duration }: WalletTransaction): string {
  if (type !== 'deposit') return type === 'withdraw' ? 'N/A' : '';
  return [description, rate > 0 && `${formatSpan(duration)} Hrs @ ${dollars(rate)} / Hr`].filter(Boolean).join(' ');
}

/** What may stand in the amount field. Commas stay: what one means shows only when the rest has been typed. */
export function cleanAmount(typed: string): string {
  const [whole, ...fractions] = typed.replace(/[^\d.,]/gu, '').split('.');
  return fractions.length ? `${whole}.${fractions.at(-1)}` : whole;
}

/** A single comma is the decimal point where there is no other and it doesn't group thousands: "12,50", but "1,250". */
function withDecimalPoint(text: string): string {
  const isGrouped = /^[1-9]\d{0,2},\d{3}$/u.test(text);
  return /^\d*,\d*$/u.test(text) && !isGrouped ? text.replace(',', '.') : text.replaceAll(',', '');
}

/** The dollars of a cleaned text, cut to cents; null without a digit. */
export function readAmount(text: string): number | null {
  return /\d/u.test(text) ? cutDecimals(withDecimalPoint(text)).toNumber() : null;
}

/** The field's text once it is left: exactly what would be withdrawn. */
export function settledAmount(text: string): string {
  const amount = readAmount(text);
  if (amount === null) return '';
  return withDecimalPoint(text).includes('.') ? amount.toFixed(2) : String(amount);
}
