import { test as base, type BrowserContext, type Page } from '@playwright/test';
import { type OwnMarketplace, startMarketplace } from '../scripts/own-marketplace.ts';
import { noteArrivals } from './screen.ts';

export { expect } from '@playwright/test';

interface Fixtures {
  /** Freshly seeded, and this test's alone. */
  marketplace: OwnMarketplace;
  /** A browser of its own for a second person. */
  anotherPage: () => Promise<Page>;
}

/** Answers as late as over a real line: a road that doesn't wait for what it needs then fails each time. */
export const startLateMarketplace = (app: string): Promise<OwnMarketplace> =>
  startMarketplace(app, ['--late', process.env['LATE'] ?? '100']);

/** From now on the app's scripts come even without a network, as they do from the service worker that roads block. */
export async function keepScripts(browser: BrowserContext): Promise<void> {
  await browser.route('**/chunk-*.js', async (route) => {
    const script = await fetch(route.request().url());
    await route.fulfill({ status: script.status, contentType: 'text/javascript', body: await script.text() });
  });
}

export const test = base.extend<Fixtures, { running: OwnMarketplace }>({
  running: [
    async ({ browserName: _ }, use, { project }) => {
      const running = await startLateMarketplace(project.use.baseURL!);
      await use(running);
      running.stop();
    },
    { scope: 'worker' },
  ],
  marketplace: async ({ running }, use) => {
    await running.dev('POST /reset');
    await use(running);
  },
  context: async ({ context, marketplace }, use) => {
    await Promise.all([marketplace.serve(context), noteArrivals(context)]);
    await use(context);
  },
  anotherPage: async ({ browser, marketplace }, use, { project }) => {
    const opened: BrowserContext[] = [];
    await use(async () => {
      const context = await browser.newContext(project.use);
      opened.push(context);
      await Promise.all([marketplace.serve(context), noteArrivals(context)]);
      return context.newPage();
    });
    await Promise.all(opened.map((context) => context.close()));
  },
});
