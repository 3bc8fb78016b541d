/*
 * Opens the addresses of each user and of a visitor one after another, and gathers whatever the
 * inspector finds wrong along with unexpected redirects. Long words are written into the
 * marketplace before each test, and the window is narrow on phones, so that text which does not
 * fit shows itself. The last two tests check the inspector: it must report planted flaws, and it
 * must not call a page settled too early.
 */
import { addressesOf, pathsByUser, writeLongWords } from './addresses.ts';
import { Inspector } from './inspector.ts';
import { open, signIn } from './people.ts';
import { expect, test } from './road.ts';

/** Pages that send their user on when an address alone leads to them, and where to. */
const LEADS_ON: Partial<Record<string, string>> = {
  // Of an older sign-up.
  '/onboarding-staffer/address-confirmation': '/onboarding-staffer/personal-information',
  // These show what the page before them has chosen.
  '/company-dashboard/file-dispute': '/company-dashboard/notifications',
  '/company-dashboard/edit-shift': '/company-dashboard/shift-requests/open/all',
  '/talent-dashboard/shift-details': '/talent-dashboard/home',
};
/**
 * Phones keep the whole table above and add one redirect.
 */
const LEADS_ON_PHONES: typeof LEADS_ON = { ...LEADS_ON, '/company-dashboard/home': '/company-dashboard/old-home' };

// A trace would copy the document at every step; a failure names its address and element.
test.use({ trace: 'off', contextOptions: { reducedMotion: 'reduce' } });

test.beforeEach(async ({ page, marketplace, isMobile }) => {
  await page.setViewportSize({ width: isMobile ? 320 : 1280, height: 800 });
  await writeLongWords(marketplace);
});

for (const { user, paths } of pathsByUser()) {
  test(`every address of ${user ? `${user}@` : 'a visitor'}`, async ({ page, marketplace, isMobile }) => {
    test.setTimeout(60_000 + paths.length * 10_000);
    const inspector = await Inspector.of(page);
    if (user) {
      await signIn(page, `${user}@rostly.example`);
      await expect(page).not.toHaveURL(/\/auth\//, { timeout: 30_000 });
      await inspector.settled();
    }

    const leadsOn = isMobile ? LEADS_ON_PHONES : LEADS_ON;
    const flaws: string[] = [];
    for (const path of paths) {
      for (const address of await addressesOf(path, marketplace)) {
        await page.goto(`/#${address}`);
        await inspector.settled();
        const reached = new URL(page.url()).hash.slice(1);
        // The route stands behind the hash, so /#/auth/login yields /auth/login. A page in the
        // table that stays where it is counts as a flaw too.
        if (reached !== (leadsOn[address] ?? address)) flaws.push(`${address} → leads to ${reached}`);
        flaws.push(...(await inspector.flaws()).map((flaw) => `${address} → ${flaw}`));
      }
    }
    // Compared as one text at the very end, so that a failure lists the flaws of all the addresses
    // and not just the first.
    expect(flaws.join('\n')).toBe('');
  });
}

test('a page with flaws does not pass', async ({ page }) => {
  const inspector = await Inspector.of(page);
  await page.goto('/#/auth/login');
  await inspector.settled();
  await page.locator('ion-content').evaluate((content) => {
    console.error('Broken');
    content.insertAdjacentHTML(
      'afterbegin',
      `<p>LOAD.failed</p><p>$NaN</p><input aria-label="Pay undefined" value="[object Object]">
       <div class="card" style="width: 100px; white-space: nowrap">A line that is longer than its card</div>
       <p style="width: 2000px">Wide</p><p style="color: #ccc; background: #fff">Pale</p>`,
    );
  });
  const flaws = (await inspector.flaws()).join('\n');
  for (const flaw of [
    'Broken',
    'LOAD.failed',
    '$NaN',
    'Pay undefined',
    '[object',
    'passes div.card',
    '"Wide"',
    'color-contrast',
  ]) {
    expect(flaws).toContain(flaw);
  }
});

test('a list is at rest only when it is whole, however late the timers come', async ({ page }) => {
  await page.addInitScript(() => {
    // The original is kept under its own name before it is replaced, or late would call itself.
    // Timers without a wait, or with 0, come after 120 ms; others keep their wait.
    const { setTimeout } = window;
    const late = (run: () => void, wait?: number) => setTimeout(run, wait || 120);
    Object.assign(window, { setTimeout: late });
  });
  const inspector = await Inspector.of(page);
  await open(page, 'business', 'company-dashboard/pay-unpaid-invoices');
  await inspector.settled();
  // Counted once without retrying, so a list that was still growing when settled returned would
  // fail here.
  expect(await page.getByRole('checkbox', { name: 'SELECT INVOICE' }).count()).toBe(4);
});
