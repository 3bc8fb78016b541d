import { type CDPSession, type Page, chromium } from 'playwright';
import { findBrowser } from './browser.ts';
import { answers, beside } from './run.ts';

const APP = 'http://127.0.0.1:4210';
const PASSWORD = 'Rostly-2027';
const BYTES_PER_SECOND = 1_600_000 / 8;

interface Figure {
  what: string;
  value: number;
  unit: string;
  most: number;
}

/** A phone of the lower middle class on a weak connection. */
async function slowDown(page: Page): Promise<CDPSession> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await session.send('Network.enable');
  const network = { offline: false, latency: 150, downloadThroughput: BYTES_PER_SECOND, uploadThroughput: 96_000 };
  await session.send('Network.emulateNetworkConditions', network);
  return session;
}

/** Milliseconds that the page's main thread worked during the action, and its longest task. */
async function workOf(page: Page, session: CDPSession, action: () => Promise<unknown>): Promise<[number, number]> {
  const busy = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0);
  };
  await session.send('Performance.enable');
  await page.evaluate(() => {
    const tasks: number[] = [];
    Object.assign(window, { tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      entryTypes: ['longtask'],
    });
  });
  const before = await busy();
  await action();
  const longest = await page.evaluate(() => Math.max(0, ...(window as unknown as { tasks: number[] }).tasks));
  return [(await busy()) - before, longest];
}

async function firstScreen(page: Page): Promise<Figure[]> {
  const session = await slowDown(page);
  let bytes = 0;
  const kinds = new Map<string, string>();
  session.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type));
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (['Script', 'Stylesheet', 'Font'].includes(kinds.get(requestId) ?? '')) bytes += encodedDataLength;
  });
  const start = Date.now();
  await page.goto(APP, { waitUntil: 'commit' });
  await page.locator('input[type=email]').fill('worker@rostly.example');
  const usable = Date.now() - start;
  await page.waitForLoadState('networkidle');
  const mark = await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? 0);
  return [
    { what: 'first screen: scripts, styles and fonts over the wire', value: bytes / 1000, unit: 'kB', most: 300 },
    { what: 'first screen: the mark is seen', value: mark, unit: 'ms', most: 1000 },
    { what: 'first screen: the login form can be used', value: usable, unit: 'ms', most: 3000 },
  ];
}

async function signIn(page: Page, email: string): Promise<void> {
  await page.goto(`${APP}/#/auth/login`);
  await page.locator('input[type=email]').fill(email);
  await page.locator('input[type=password]').fill(PASSWORD);
  await page.getByRole('button', { name: 'Login' }).click();
  await page.waitForURL(/dashboard/);
}

const browser = await chromium.launch({ executablePath: findBrowser() });
const phone = async (run: (page: Page) => Promise<Figure[]>): Promise<Figure[]> => {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  try {
    return await run(await context.newPage());
  } finally {
    await context.close();
  }
};

/** From the home to a page that is loaded, and back. */
async function navigation(page: Page, email: string, link: string, back: string): Promise<Figure[]> {
  await signIn(page, email);
  await page.waitForLoadState('networkidle');
  const go = async (route: string) => {
    await page.evaluate((hash) => (location.hash = hash), route);
    await page.waitForTimeout(1500);
  };
  // The first visit loads the page's code.
  await go(link);
  await go(back);
  const session = await slowDown(page);
  const [busy] = await workOf(page, session, () => go(link));
  // Figures of the slowed processor, told as the phone would feel them.
  return [{ what: `${email}: main thread work of going to ${link}`, value: busy, unit: 'ms', most: 100 }];
}

/** The worker's home in a marketplace of 20,000 shifts. */
async function longList(page: Page): Promise<Figure[]> {
  await signIn(page, 'worker@rostly.example');
  const session = await slowDown(page);
  await session.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: -1,
    uploadThroughput: -1,
  });
  let answered = 0;
  page.on('response', (reply) => {
    if (reply.url().includes('/available-shifts')) answered = Date.now();
  });
  await page.reload();
  const card = page.locator('app-available-shift-card').first();
  await card.waitFor();
  const usable = Date.now() - answered;
  await page.waitForTimeout(2000);
  const [, longest] = await workOf(page, session, async () => {
    for (let step = 0; step < 20; step++) {
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(100);
    }
  });
  return [
    { what: 'long list: the home is usable after the answer', value: usable, unit: 'ms', most: 1000 },
    { what: 'long list: longest task while scrolling', value: longest, unit: 'ms', most: 50 },
  ];
}

beside('node', ['scripts/e2e-server.ts'], { MARKETPLACE_WORDS: '--large' });
if (!(await answers(APP, 180))) throw new Error('The app did not start.');

const figures = [
  ...(await phone(firstScreen)),
  ...(await phone((page) =>
    navigation(
      page,
      'business@rostly.example',
      '/company-dashboard/shift-requests/open/all',
      '/company-dashboard/home',
    ),
  )),
  ...(await phone(longList)),
];
await browser.close();

console.log(`\nA phone slowed four times, 1.6 Mbit/s, 150 ms:\n`);
for (const { what, value, unit, most } of figures) {
  const isGood = value <= most;
  console.log(`${isGood ? '✓' : '✗'} ${what}: ${Math.round(value)} ${unit} (at most ${most})`);
}
process.exit(0);
