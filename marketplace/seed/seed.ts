import { homeDay } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { seedAccounts } from './seed-accounts.ts';
import { seedCrowd } from './seed-crowd.ts';
import { seedMoney } from './seed-money.ts';
import { seedPapers } from './seed-papers.ts';
import { seedPresent, seedShifts } from './seed-shifts.ts';

/** "none": the accounts alone. "large": 20,000 shifts and 5,000 workers beside the usual ones. */
export type SeedSize = 'usual' | 'large' | 'none';

/**
 * Made as if at the last midnight: a day's marketplace is the same after each restart, ids included, so that open
 * pages go on. Only what is under way depends on the hour.
 */
export function seed(market: Market, size: SeedSize): void {
  const atMidnight = <T>(make: () => T): T => market.clock.at(homeDay(market.now()).toUnixInteger(), make);
  const cast = atMidnight(() => {
    const people = seedAccounts(market);
    seedPapers(market, people);
    return people;
  });
  if (size === 'none') return;
  atMidnight(() => {
    seedShifts(market, cast);
    seedMoney(market, cast);
  });
  seedPresent(market, cast);
  if (size === 'large') atMidnight(() => seedCrowd(market, cast));
}
