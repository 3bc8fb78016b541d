import type { BrowserContext, Page } from '@playwright/test';
import type { TrackerBreaksUpdate } from '../src/app/records/requests/tracker-requests.ts';
import { enter } from './people.ts';
import { expect, startLateMarketplace, test as road } from './road.ts';
import { button, go } from './screen.ts';
import { clockIn, openTracker } from './shifts.ts';
import { WebHost } from './web-host.ts';

const UNSENT = 'Saved on this device, not sent yet';
/** The service worker fetches some 500 files of a version, one after the other. */
const WHOLE_APP = { timeout: 90_000 };

/** These roads change what is served, so each has a host of its own, and a marketplace that lets that host's app in. */
const test = road.extend<{ host: WebHost }>({
  host: async ({ browserName: _ }, use) => {
    const host = new WebHost();
    await host.start();
    await use(host);
    await host.stop();
  },
  baseURL: ({ host }, use) => use(host.origin),
  marketplace: async ({ host }, use) => {
    const marketplace = await startLateMarketplace(host.origin);
    await use(marketplace);
    marketplace.stop();
  },
});

const entryScript = (page: Page) => page.locator('script[src^=main-]');
const home = (page: Page) => page.locator('app-contractor-header');

/** Closes the app, and opens it as its icon does. */
async function restart(context: BrowserContext): Promise<Page> {
  await Promise.all(context.pages().map((page) => page.close()));
  const page = await context.newPage();
  await page.goto('/');
  return page;
}

async function setOnline(context: BrowserContext, host: WebHost, isOnline: boolean): Promise<void> {
  host.setReachable(isOnline);
  await context.setOffline(!isOnline);
  // Without a network all comes from the service worker. It may collect its garbage at any moment, so here it always does.
  await context.serviceWorkers()[0].evaluate((isOnline) => {
    const worker = globalThis as { collecting?: number };
    clearInterval(worker.collecting);
    if (!isOnline) worker.collecting = setInterval(gc!, 10);
  }, isOnline);
}

/** Settles when the service worker says this of a newer version. */
const told = (page: Page, news: 'VERSION_DETECTED' | 'VERSION_READY' | 'VERSION_INSTALLATION_FAILED') =>
  page.evaluate(
    (news) =>
      new Promise<void>((resolve) =>
        navigator.serviceWorker.addEventListener('message', ({ data }: MessageEvent<{ type: string }>) => {
          if (data.type === news) resolve();
        }),
      ),
    news,
  );

/** The scripts that the page asked for and didn't get. */
const missedScripts = (page: Page) =>
  page.evaluate(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const missed = files.filter(({ name, responseStatus }) => name.endsWith('.js') && responseStatus !== 200);
    return missed.map(({ name }) => name);
  });

/** On this machine's address the service worker answers nothing until it has all its files. */
const isStored = (page: Page) =>
  page.evaluate(async () => Boolean(navigator.serviceWorker.controller) && (await fetch('index.html')).ok);

test.describe('with the service worker', () => {
  test.use({
    serviceWorkers: 'allow',
    permissions: ['geolocation'],
    geolocation: { latitude: 43.65, longitude: -79.38 },
  });

  // Its versions, the pages that it serves, and what it couldn't fetch: nothing else tells why a stored file is missing.
  test.afterEach(async ({ context }, { status, expectedStatus }) => {
    if (status === expectedStatus) return;
    const state = async () => (await fetch('ngsw/state')).text();
    for (const page of context.pages()) console.log(await missedScripts(page), await page.evaluate(state));
  });

  test('served below a folder it stores itself, too, and opens without a network', async ({ context, page, host }) => {
    const address = await host.moveBelow('app');
    await page.goto(address);
    await expect.poll(() => isStored(page), WHOLE_APP).toBe(true);
    // The marketplace's server may be on the same host, with pages of its own.
    expect((await page.goto(`${address}main/card-form`))?.status()).toBe(404);
    await setOnline(context, host, false);
    await page.goto(address);
    await expect(button(page, 'Login')).toBeVisible();
    // Of a message that nobody has seen yet.
    expect(await page.evaluate(async () => (await fetch('assets/images/sorry1.png')).status)).toBe(200);
  });

  test('a new version that is lost on the way leaves the stored one, which opens without a network', async ({
    context,
    page,
    host,
  }) => {
    await page.goto('/');
    await expect.poll(() => isStored(page), WHOLE_APP).toBe(true);
    await host.release();
    const [begun, lost] = [told(page, 'VERSION_DETECTED'), told(page, 'VERSION_INSTALLATION_FAILED')];
    await page.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')));
    await begun;
    await setOnline(context, host, false);
    await lost;
    await expect(button(await restart(context), 'Login')).toBeVisible();
  });

  test('hours clocked without a network outlive two new versions', async ({ context, page, host, marketplace }) => {
    test.setTimeout(400_000);
    let [atTheBreak, entry] = ['', ''];

    await test.step('the app stores itself; clock in', async () => {
      await go(page, 'auth/login');
      await expect.poll(() => isStored(page), WHOLE_APP).toBe(true);

      await enter(page, 'nurse');
      await clockIn(page);
      await expect(page.getByRole('timer')).toBeVisible();
      await expect(page.getByText(UNSENT)).toHaveCount(0);
    });

    await test.step('without a network it opens on the running shift, and takes a break', async () => {
      await setOnline(context, host, false);
      page = await restart(context);
      await expect(home(page)).toContainText(/Nora.*\d\supcoming\sshifts/s);
      // The service worker's own word for a fetch of its own that failed.
      for (const url of ['ngsw.json', `${marketplace.origin}/__dev/clock`]) {
        expect(await page.evaluate(async (url) => (await fetch(url)).status, url)).toBe(504);
      }
      await openTracker(page);
      expect(await missedScripts(page)).toEqual([]);
      await button(page, 'Pause').click();
      await expect(page.getByText(UNSENT)).toBeVisible();
      atTheBreak = await page.getByRole('timer').innerText();
    });

    await test.step('the open app changes to a new version at the home, with the break still unsent', async () => {
      const before = await entryScript(page).getAttribute('src');
      entry = await host.release();
      await marketplace.dev('POST /next', { call: 'PUT /api/tracker/updateBreaks', lost: 'request', isLasting: true });
      const fetched = told(page, 'VERSION_READY');
      // Under a second debugger, one that slows it down say, the page takes itself for online all along: no event comes.
      const isUnaware = await page.evaluate(() => navigator.onLine);
      await setOnline(context, host, true);
      if (isUnaware) await page.evaluate(() => void dispatchEvent(new Event('online')));
      await fetched;
      // Not under the worker's hands; and a page that the host no longer has still opens.
      await go(page, 'talent-dashboard/wallet');
      await expect(page.locator('app-wallet-card')).toBeVisible();
      await expect(entryScript(page)).toHaveAttribute('src', before!);

      await page.goto('/#/talent-dashboard/home');
      await expect(entryScript(page)).toHaveAttribute('src', entry);
      await expect(home(page)).toContainText('Nora');
      await openTracker(page);
      await expect(page.getByRole('timer')).toHaveText(atTheBreak);
      await expect(page.getByText(UNSENT)).toBeVisible();
    });

    await test.step('the new version opens without a network too, and ends the break', async () => {
      await setOnline(context, host, false);
      page = await restart(context);
      await expect(entryScript(page)).toHaveAttribute('src', entry);
      await openTracker(page);
      expect(await missedScripts(page)).toEqual([]);
      await expect(page.getByText(UNSENT)).toBeVisible();
      await button(page, 'Resume').click();
      await expect(page.getByRole('timer')).not.toHaveText(atTheBreak);
    });

    await test.step('a restarted app ends on the next version by itself, and sends the break', async () => {
      await page.close();
      entry = await host.release();
      await setOnline(context, host, true);
      page = await restart(context);
      await expect(entryScript(page)).toHaveAttribute('src', entry, WHOLE_APP);
      await expect(home(page)).toContainText('Nora');

      const accepted = page.waitForResponse((reply) => reply.url().endsWith('/updateBreaks') && reply.ok());
      await marketplace.dev('DELETE /next');
      await openTracker(page);
      const { state, breaks } = (await accepted).request().postDataJSON() as TrackerBreaksUpdate;
      expect([state, breaks.map(({ start, end }) => end >= start)]).toEqual(['played', [true]]);
      await expect(page.getByRole('timer')).toBeVisible();
      await expect(page.getByText(UNSENT)).toHaveCount(0);
    });
  });
});

test('without a service worker, a page that went with the old version opens in the new one', async ({ page, host }) => {
  await go(page, 'auth/login');
  await expect(button(page, 'Login')).toBeVisible();
  const entry = await host.release();
  await page.goto('/#/onboarding-staffer/are-you-ready');
  await expect(entryScript(page)).toHaveAttribute('src', entry);
  await expect(page.getByLabel('How did you hear')).toBeVisible();
});
