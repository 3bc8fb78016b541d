/*
 * Gives two new workers at the hotel contrasting histories by playing, billing and paying
 * dishwasher shifts. The regular one gets a long paid past, two withdrawals and recent unpaid
 * work; the starter gets a single shift.
 */
import { withdraw } from '../events/wallet.ts';
import { hashPassword } from '../basics/passwords.ts';
import { newWorker } from '../rules/new-users.ts';
import type { Market } from '../store/market.ts';
import type { StoredUser } from '../store/user-records.ts';
import { addressIn, approvedWorker, type Cast, PASSWORD, skillsOf } from './seed-accounts.ts';
import { billed, pay } from './seed-money.ts';

const DAY = 86_400;

function instantlyPaidWorker(market: Market, name: string, firstName: string, lastName: string): StoredUser {
  const email = `${name}@rostly.example`;
  return newWorker(market, {
    ...approvedWorker(market),
    email,
    firstName,
    lastName,
    password: hashPassword(PASSWORD),
    address: addressIn('Vancouver', '77 Payday Parade', 0.01, 0.01),
    expertise: 'Hospitality',
    skills: skillsOf('dishwasher'),
    berkeleyFinancialAccount: { id: '', email },
    hasRostlyPayEnabled: true,
  });
}

/** `regular@` has three pages of invoices and of wallet entries, and both fees; `starter@` too few shifts for instant pay. */
export function seedEarnings(market: Market, { hotel: company }: Cast): void {
  const regular = instantlyPaidWorker(market, 'regular', 'Remy', 'Steady');
  const starter = instantlyPaidWorker(market, 'starter', 'Stevie', 'Green');
  const work = (worker: StoredUser, days: number, hours: number) =>
    billed(market, company, [{ skill: 'dishwasher', days, from: 9, hours, settled: [worker] }]);

  // Twenty-one shifts from 100 to 20 days ago, lasting 4 to 8 hours in turn, each billed and paid
  // before the next is played.
  for (let turn = 0; turn < 21; turn++) pay(market, company, work(regular, -100 + 4 * turn, 4 + (turn % 5)));
  // Follows the paid shifts, whose earnings these withdrawals draw on.
  for (const days of [60, 30]) market.clock.at(market.now() - days * DAY, () => withdraw(market, regular._id, 400));

  work(regular, -10, 6);
  // Set between two shifts on purpose: the one ten days ago is billed without the background check
  // and review owed, the one three days ago with both in place.
  regular.hidden.owesBackgroundCheck = true;
  market.money.owedReviews.set(regular._id, 20);
  work(regular, -3, 8);
  work(starter, -2, 5);
}
