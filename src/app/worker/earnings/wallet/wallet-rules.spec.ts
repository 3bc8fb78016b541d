/*
 * Pins down how a typed amount is read and how a wallet entry is worded. The first table checks
 * the number that would be withdrawn next to the text the field settles on; the second lays a few
 * fields over a paid withdrawal of 5 dollars and checks the table's detail together with the
 * popup's message.
 */
import { expect, it } from 'vitest';
import type { WalletTransaction } from '@app/records/money/staffer-invoice';
import { timeAt } from '@app/core/time/time';
import { transactionMessage } from './transaction-message';
import { cleanAmount, detailOf, readAmount, settledAmount } from './wallet-rules';
import { VANCOUVER } from '@testing/zones';

// In "0,125" the comma can't group thousands after a leading 0, so it reads as 0.125 and is cut,
// not rounded, to 0.12.
it.each([
  ['12,50', 12.5, '12.50'],
  ['1,234.50', 1234.5, '1234.50'],
  ['1,234,567', 1_234_567, '1234567'],
  ['1,234', 1234, '1234'],
  ['0,125', 0.12, '0.12'],
  ['12.349', 12.34, '12.34'],
  ['-5', 5, '5'],
  ['$ 012', 12, '12'],
  ['5.', 5, '5.00'],
  [',5', 0.5, '0.50'],
  ['1.2.3', 1.3, '1.30'],
  ['.', null, ''],
  ['abc', null, ''],
])('reads "%s", typed key by key, as %s', (keys, amount, shown) => {
  // Typing "1.2.3" passes through "1.2", then "1." when the second point drops the old fraction,
  // and ends as "1.3".
  const text = [...keys].reduce((field, key) => cleanAmount(field + key), '');
  expect([readAmount(text), settledAmount(text)]).toEqual([amount, shown]);
});

// The duration is in milliseconds: 30,600,000 are 8.5 hours, hence "8:30". The detail keeps "<i>"
// as plain text, while the message has markup of its own and must escape it.
it.each<[Partial<WalletTransaction>, detail: string, message: string]>([
  [{ status: 'failed' }, 'N/A', 'withdrawal request failed'],
  [{ status: 'pending' }, 'N/A', 'withdrawal request is pending. It will be processed soon'],
  [{}, 'N/A', 'Amount $5.00 withdrawn successfully on Mar 05'],
  [
    { type: 'deposit', description: '<i>Thanks', rate: 18, duration: 30_600_000 },
    '<i>Thanks 8:30 Hrs @ $18.00 / Hr',
    'Amount $5.00 has been deposited successfully on Mar 05 as a bonus payment<br><br><b>Description:</b> &#60;i&#62;Thanks',
  ],
])('explains the entry %o', (fields, detail, message) => {
  const created_date = timeAt({ year: 2027, month: 3, day: 5 }, VANCOUVER);
  const entry: WalletTransaction = { type: 'withdraw', status: 'paid', amount: 5, created_date, ...fields };
  expect([detailOf(entry), transactionMessage(entry, VANCOUVER).message?.toString()]).toEqual([detail, message]);
});
