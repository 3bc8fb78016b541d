/*
 * Walks one user's pages in two browsers at once, each in its own time zone and with its own home
 * address, and expects the same lines with dates and times from both. The test first moves the
 * marketplace to a late evening, then turns the user's paths into addresses for timesOn to visit.
 * Each walk returns its lines keyed by address, so a difference names the page it arose on. Both
 * walks read from the same marketplace.
 */
import type { Browser, BrowserContextOptions } from '@playwright/test';
import type { OwnMarketplace } from '../scripts/own-marketplace.ts';
import { addressesOf, pathsByUser } from './addresses.ts';
import { Inspector } from './inspector.ts';
import { signIn } from './people.ts';
import { expect, test } from './road.ts';
import { noteArrivals } from './screen.ts';

/** What a worker did on an account, or is free to do, goes by the own clock: these pages say nothing of shifts. */
const OWN_TIMES = /notifications|wallet|set-availability|reports/;

const HOMES = [
  { timezoneId: 'America/Toronto', home: { city: 'Toronto', province: 'Ontario' } },
  { timezoneId: 'Asia/Tokyo', home: { city: 'Vancouver', province: 'British_Columbia' } },
];

test.use({ trace: 'off' });

for (const user of ['business', 'worker']) {
  test(`a ${user} reads the same times of a shift at home, elsewhere and abroad`, async ({ browser, marketplace }, {
    project,
  }) => {
    // Late in the evening: the shifts of the seed lie around midnight.
    const evening = new Date(new Date().toLocaleDateString('en-CA', { timeZone: 'America/Toronto' }) + 'T22:00-05:00');
    // getTime gives milliseconds and the call takes seconds. 22:00 at the fixed offset of -05:00
    // is 03:00 UTC on the next day.
    await marketplace.dev(`POST /reset?now=${evening.getTime() / 1000}`);
    const { paths } = pathsByUser().find((each) => each.user === user)!;
    const addresses = (await Promise.all(paths.map((path) => addressesOf(path, marketplace)))).flat();
    test.setTimeout(60_000 + addresses.length * 5000);

    const [athome, abroad] = await Promise.all(
      HOMES.map(({ timezoneId, home }) =>
        timesOn(browser, { ...project.use, timezoneId }, marketplace, user, addresses, home),
      ),
    );
    expect(abroad).toEqual(athome);
    // Two empty walks would be equal as well, so a minimum of lines shows that there was something
    // to compare.
    expect(Object.values(athome).flat().length).toBeGreaterThan(40);
  });
}

/** The lines with a date or a time, by page, for somebody who lives there as far as the app knows. */
async function timesOn(
  browser: Browser,
  options: BrowserContextOptions,
  marketplace: OwnMarketplace,
  user: string,
  addresses: readonly string[],
  home: object,
): Promise<Record<string, string[]>> {
  const context = await browser.newContext({ ...options, reducedMotion: 'reduce' });
  await Promise.all([marketplace.serve(context), noteArrivals(context)]);
  // Registered before the sign-in, so that the first answer about the user already carries this
  // home. Address fields that home does not name stay as the server sent them.
  await context.route('**/api/users/me', async (route) => {
    const reply = await route.fetch();
    const me = (await reply.json()) as { address?: object };
    await route.fulfill({ response: reply, json: { ...me, address: { ...me.address, ...home } } });
  });
  const page = await context.newPage();
  const inspector = await Inspector.of(page);
  await signIn(page, `${user}@rostly.example`);
  await expect(page).not.toHaveURL(/\/auth\//, { timeout: 30_000 });
  await inspector.settled();

  const found: Record<string, string[]> = {};
  for (const address of addresses) {
    if (user === 'worker' && OWN_TIMES.test(address)) continue;
    await page.goto(`/#${address}`);
    await inspector.settled();
    const text = await page.locator('body').innerText();
    // Keeps lines such as "6:00 pm" or "Mar 5". As case is ignored, "shift 12" passes too, which
    // does no harm as both walks use the same filter.
    found[address] = text.split('\n').filter((line) => /\d\d? ?[ap]m\b|\b[A-Z][a-z]{2,8}\.? \d\d?\b/i.test(line));
  }
  await context.close();
  return found;
}
