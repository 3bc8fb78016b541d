/*
 * Keeps a worker's money as a list of deposits and withdrawals and derives the balance from it on
 * each request. Withdrawals start as pending and turn paid when the list is next read after the
 * transfer time, which is why the statistics and the failing of a withdrawal both read through the
 * same function. Taking money out checks the derived balance first; failing a withdrawal frees its
 * amount again.
 */
import type { WalletStatistics, WalletTransaction } from '../../src/app/records/money/staffer-invoice.ts';
import type { Market } from '../store/market.ts';
import type { StoredWalletEntry } from '../store/money-records.ts';
import { cut, sum } from '../rules/money-sums.ts';
import { refuse } from '../basics/refusal.ts';

/** Seconds until a withdrawal has arrived. */
const TRANSFER = 86_400;

/** A worker's entries, oldest first. */
export function walletOf(market: Market, worker: string): StoredWalletEntry[] {
  const entries = market.money.wallet.by('staffer', worker);
  for (const entry of entries) {
    // A withdrawal made at 1,000,000 reads as pending at 1,086,399 and as paid from 1,086,400 on.
    if (entry.status === 'pending' && entry.created_date + TRANSFER <= market.now()) entry.status = 'paid';
  }
  return entries.sort((a, b) => a.created_date - b.created_date);
}

export const deposit = (
  market: Market,
  staffer: string,
  entry: Pick<WalletTransaction, 'amount' | 'description' | 'rate' | 'duration' | 'invoice'>,
): StoredWalletEntry =>
  market.money.wallet.add({
    ...entry,
    _id: market.newId(),
    staffer,
    type: 'deposit',
    status: 'paid',
    created_date: market.now(),
  });

export function walletStatistics(market: Market, worker: string): WalletStatistics {
  const entries = walletOf(market, worker);
  const totalDeposit = sum(entries.filter(({ type }) => type === 'deposit').map(({ amount }) => amount));
  // Pending withdrawals count against the balance at once, failed ones not at all: deposits of 100
  // with withdrawals of 30 pending and 20 failed leave 70.
  const withdrawals = entries.filter(({ type, status }) => type === 'withdraw' && status !== 'failed');
  const last = withdrawals.at(-1);
  return {
    availableBalance: totalDeposit.minus(sum(withdrawals.map(({ amount }) => amount))).toNumber(),
    totalDeposit: totalDeposit.toNumber(),
    lastWithdrawAmount: last?.amount ?? 0,
    lastWithdrawCreatedDate: last?.created_date,
  };
}

export function withdraw(market: Market, staffer: string, wanted: unknown): StoredWalletEntry {
  // Input that is no finite number becomes 0 and is refused below; the text "12.5" enters the cut
  // as 12.5.
  const amount = cut(Number.isFinite(Number(wanted)) ? Number(wanted) : 0);
  if (amount.lte(0)) refuse(422, 'Sorry, amount should be greater than 0');
  if (amount.gt(walletStatistics(market, staffer).availableBalance)) {
    refuse(409, 'Sorry, you cannot withdraw more than your available balance');
  }
  return market.money.wallet.add({
    _id: market.newId(),
    staffer,
    type: 'withdraw',
    status: 'pending',
    amount: amount.toNumber(),
    created_date: market.now(),
  });
}

/** The newest withdrawal comes back. */
export function failWithdrawal(market: Market, staffer: string): void {
  const last = walletOf(market, staffer).findLast(({ type, status }) => type === 'withdraw' && status !== 'failed');
  if (!last) refuse(409, 'This worker has not withdrawn anything');
  last.status = 'failed';
}
