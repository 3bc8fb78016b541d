import { homeDay } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { seedAccounts } from './seed-accounts.ts';
import { seedBilling } from './seed-billing.ts';
import { seedCrowd } from './seed-crowd.ts';
import { seedEarnings } from './seed-earnings.ts';
import { seedMoney, withoutNews } from './seed-money.ts';
import { seedManyNotifications, seedNotifications } from './seed-notifications.ts';
import { seedPapers } from './seed-papers.ts';
import { seedPosting } from './seed-posting.ts';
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
    withoutNews(market, () => {
      seedEarnings(market, cast);
      seedBilling(market, cast);
    });
    seedNotifications(market, cast);
    seedPosting(market, cast);
  });
  seedPresent(market, cast);
  if (size !== 'large') return;
  atMidnight(() => {
    seedCrowd(market, cast);
    seedManyNotifications(market, cast);
  });
}
