/*
 * Plays past shifts at two businesses, then shapes what they owe. The home care's three shifts end
 * up on one unpaid invoice, while the caterer's invoices are each paid separately and followed by
 * a credit that is turned into a refund.
 */
import { giveCredit } from '../events/business-payments.ts';
import type { Market } from '../store/market.ts';
import type { Cast } from './seed-accounts.ts';
import { billed, pay, payInPart, putTogether } from './seed-money.ts';

const DAY = 86_400;

/** At `homecare@` an invoice that can be disputed; at `caterer@` three pages of receipts, two charges and a refund. */
export function seedBilling(market: Market, { homecare, caterer, others }: Cast): void {
  const [eva, finn, ivy] = [others[4], others[5], others[8]];
  // Ended at most 32 hours ago, whatever the hour.
  const yesterday = { days: -1, from: 12, hours: 4 };
  putTogether(
    market,
    billed(market, homecare, [
      { ...yesterday, skill: 'personal support worker', settled: [eva] },
      { ...yesterday, skill: 'registered nurse', settled: [finn] },
      { ...yesterday, skill: 'personal support worker', from: 18, hours: 3, settled: [eva] },
    ]),
  );

  const lunch = { skill: 'catering server', from: 10, settled: [ivy] };
  // Starts run from 95 to 11 days ago in steps of four, with hours cycling through 4, 5 and 6.
  const lunches = Array.from({ length: 22 }, (_, turn) => ({ ...lunch, days: -95 + 4 * turn, hours: 4 + (turn % 3) }));
  const invoices = billed(market, caterer, lunches);
  // Must come before the loop, so that the last invoice has a part payment first and a card
  // payment for the rest.
  payInPart(market, invoices[invoices.length - 1], 40);
  for (const invoice of invoices) pay(market, caterer, [invoice]);

  market.clock.at(market.now() - 2 * DAY, () => giveCredit(market, caterer.user, 12.5));
  for (const note of market.money.creditNotes.by('entity', caterer.entity._id)) {
    Object.assign(note, { creditGiven: 0, creditRefund: note.creditGiven });
  }
}
