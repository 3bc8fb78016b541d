/*
 * Fills a market in a fixed order: accounts come first because the cast they return is passed to
 * each later step. Papers are seeded before the early return, so they exist at each size.
 */
import type { Market } from './market.ts';
import { seedAccounts } from './seed-accounts.ts';
import { seedMoney } from './seed-money.ts';
import { seedPapers } from './seed-papers.ts';
import { seedCrowd } from './seed-crowd.ts';
import { seedShifts } from './seed-shifts.ts';

/** "none": the accounts alone. "large": 20,000 shifts and 5,000 workers beside the usual ones. */
export type SeedSize = 'usual' | 'large' | 'none';

export function seed(market: Market, size: SeedSize): void {
  const cast = seedAccounts(market);
  seedPapers(market, cast);
  if (size === 'none') return;
  seedShifts(market, cast);
  seedMoney(market, cast);
  if (size === 'large') seedCrowd(market, cast);
}
