/*
 * Measures how the app performs for its users and prints a report of figures against their limits.
 * The code at the bottom starts the server script, waits until the app answers, then runs four
 * measurements one after another, each in a browser context of its own with the processor slowed
 * through a DevTools session. Each hands back figures, which gather in one list. The marketplace's
 * own answer times come last, once the browser is closed, and the report is printed when all are
 * known.
 */
import { buildSync } from 'esbuild';
import { type CDPSession, type Page, chromium } from 'playwright';
import { AVAILABLE_SHIFTS, PASSWORD, answerTime, availableShifts, readAs } from './bench-marketplace.ts';
import { findBrowser } from './browser.ts';
import { answers, beside } from './run.ts';

const APP = 'http://127.0.0.1:4210';
const WORKER = 'worker@rostly.example';
const BUSINESS = 'business@rostly.example';
/**
 * The protocol wants bytes where lines are sold in bits: 1.6 Mbit/s is 200,000 bytes a second, so
 * 300 kB take at least 1.5 s.
 */
const BYTES_PER_SECOND = 1_600_000 / 8;

interface Figure {
  what: string;
  value: number;
  unit: string;
  /** Left out: a figure to watch, without a limit. */
  most?: number;
}

/** A phone of the lower middle class on a weak connection. */
async function slowDown(page: Page): Promise<CDPSession> {
  // Callers get this session back because they go on using it: for network events, for metrics, or
  // to change the network conditions again.
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await session.send('Network.enable');
  const network = { offline: false, latency: 150, downloadThroughput: BYTES_PER_SECOND, uploadThroughput: 96_000 };
  await session.send('Network.emulateNetworkConditions', network);
  return session;
}

/** Milliseconds of scripts, styles and layout during the action. */
async function workOf(session: CDPSession, action: () => Promise<unknown>): Promise<number> {
  await session.send('Performance.enable');
  // The browser's counters are running totals in seconds, so the work of an action is the
  // difference of two readings: 0.80 s before and 0.85 s after give 50 ms.
  const worked = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    const parts = metrics.filter(({ name }) => /^(Script|Layout|RecalcStyle)Duration$/.test(name));
    return parts.reduce((sum, { value }) => sum + 1000 * value, 0);
  };
  const before = await worked();
  await action();
  return (await worked()) - before;
}

/** The longest time for which the main thread answered nobody during the action. */
async function longestTask(page: Page, action: () => Promise<unknown>): Promise<number> {
  await page.evaluate(() => {
    // The list hangs on `window` because the second `evaluate` below can't see this closure. It
    // would not survive a reload, so the action must stay on the same document.
    const tasks: number[] = [];
    Object.assign(window, { tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      entryTypes: ['longtask'],
    });
  });
  await action();
  // The browser reports only tasks of more than 50 ms, so 0 means that none was that long.
  return page.evaluate(() => Math.max(0, ...(window as unknown as { tasks: number[] }).tasks));
}

async function firstScreen(page: Page): Promise<Figure[]> {
  const session = await slowDown(page);
  let bytes = 0;
  // The event that tells a request's size doesn't tell its type, so the type is remembered from
  // the earlier response event under the same id. Both listeners stand before `goto`, or the first
  // files would go uncounted.
  const kinds = new Map<string, string>();
  session.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type));
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (['Script', 'Stylesheet', 'Font'].includes(kinds.get(requestId) ?? '')) bytes += encodedDataLength;
  });
  await page.goto(APP, { waitUntil: 'commit' });
  // The function runs again until it returns something truthy, here the page's own clock, which
  // started with the navigation. The result is therefore the time from there to a visible email
  // field.
  const shown = await page.waitForFunction(
    () => document.querySelector('input[type=email]')?.checkVisibility() && performance.now(),
  );
  const usable = Number(await shown.jsonValue());
  // Files may still be loading when the form shows; `bytes` is read only after the network has
  // gone quiet.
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
/**
 * A new context for each run starts without cache, storage or login, so no measurement profits
 * from an earlier one. It is closed even when the run throws. Service workers are blocked because
 * requests they handle would pass by `page.route`.
 */
const phone = async (run: (page: Page) => Promise<Figure[]>): Promise<Figure[]> => {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  try {
    return await run(await context.newPage());
  } finally {
    await context.close();
  }
};

/** Going to pages whose code is loaded already. */
async function navigation(page: Page): Promise<Figure[]> {
  await signIn(page, BUSINESS);
  await page.waitForLoadState('networkidle');
  // Setting the hash changes the view without loading the document again. The fixed wait is part
  // of the measured action, so work that follows within 1.5 s is counted too.
  const go = async (view: string) => {
    await page.evaluate((hash) => (location.hash = hash), `/company-dashboard/${view}`);
    await page.waitForTimeout(1500);
  };
  const [plain, list, other] = ['invoices', 'shift-requests/open/all', 'teams'];
  // The first round, still at full speed, loads the code of each view. It ends on a third view, so
  // that going to the plain one afterwards is a real change of address.
  for (const view of [plain, list, other]) await go(view);
  const session = await slowDown(page);
  return [
    { what: 'to a plain page: main thread work', value: await workOf(session, () => go(plain)), unit: 'ms', most: 100 },
    { what: 'to the list of requests: main thread work', value: await workOf(session, () => go(list)), unit: 'ms' },
  ];
}

/** The worker's home with more shifts than anybody will read. */
async function longList(page: Page): Promise<Figure[]> {
  const results = await availableShifts(await readAs(WORKER), 2000);
  // The browser keeps 250 resource entries by default and drops later ones; the entry for the
  // shifts is needed below. An init script runs again on reload, before the page's own code.
  await page.addInitScript(() => performance.setResourceTimingBufferSize(1000));
  await page.route(/available-shifts/, (route) => route.fulfill({ json: { results, totalRecords: results.length } }));
  await signIn(page, WORKER);
  const session = await slowDown(page);
  // Lifts the network limits that `slowDown` has just set, since -1 means unthrottled. The
  // processor stays slowed.
  await session.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: -1,
    uploadThroughput: -1,
  });
  await page.reload({ waitUntil: 'commit' });
  // By the page's own clock, frame by frame: this script hears of things up to half a second late.
  const shown = await page.waitForFunction(() => {
    if (!document.querySelector('app-available-shift-card')?.checkVisibility()) return false;
    const answer = performance.getEntriesByType('resource').find(({ name }) => name.includes('/available-shifts'));
    // Both times count from the same navigation: an answer complete at 1,200 ms and a card visible
    // at 1,900 ms give 700.
    return performance.now() - (answer as PerformanceResourceTiming).responseEnd;
  });
  const usable = Number(await shown.jsonValue());
  await page.waitForTimeout(2000);
  // The question about hours lies over the list.
  await page.locator('ion-modal').evaluate((modal) => {
    // Taken out of its object, the method has lost its `this`, hence the `call` with the modal.
    const { dismiss } = modal as unknown as { dismiss: (data: string) => Promise<boolean> };
    return dismiss.call(modal, 'reject');
  });
  await page.waitForTimeout(2000);
  // Wheel events go to whatever lies under the pointer, so it is first put over the list, halfway
  // across the 390 pixels.
  await page.mouse.move(195, 500);
  const longest = await longestTask(page, async () => {
    // Twenty turns of 600 pixels ask for 12,000 pixels in about two seconds.
    for (let step = 0; step < 20; step++) {
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(100);
    }
  });
  const content = page.locator('app-talent-home ion-content');
  const scrolled = await content.evaluate(async (element) => {
    const inner = await (element as unknown as { getScrollElement(): Promise<HTMLElement> }).getScrollElement();
    return inner.scrollTop;
  });
  // Had the wheel moved nothing, the longest task would be a good figure for no work at all.
  if (!scrolled) throw new Error('The list did not scroll.');
  return [
    { what: '2,000 shifts: the home is usable after the answer', value: usable, unit: 'ms', most: 1000 },
    { what: '2,000 shifts: longest task while scrolling', value: longest, unit: 'ms', most: 50 },
  ];
}

/** What a list's rules take on their first run, without any drawing: the dearest order, then the first cards. */
async function listRules(page: Page): Promise<Figure[]> {
  const worker = await readAs(WORKER);
  const [shifts, user] = [await availableShifts(worker, 1000), await worker('/api/users/me')];
  // An entry module as text, bundled in memory: `resolveDir` lets its relative imports resolve as
  // if it lay in that folder. It hangs `timeRules` on `window`, where the page can call it.
  const contents = `
    import { viewOf } from './available-shift-view';
    import { SORT_KEYS, SORT_OPTIONS } from './shift-choices';
    import { sortShifts } from './shift-order';
    import { setDefaultZone } from '../../../shell/time';
    // As at sign-in, long before any list.
    setDefaultZone('America/Toronto');
    window.timeRules = ({ shifts, user }) => {
      const start = performance.now();
      const byDistance = SORT_OPTIONS.find(({ degree }) => SORT_KEYS[degree] === 'proximity');
      for (const shift of sortShifts(shifts, byDistance, user).slice(0, 6)) viewOf(shift, user, Date.now() / 1000);
      return performance.now() - start;
    };`;
  const stdin = { contents, resolveDir: 'src/app/worker/shifts/available' };
  const [rules] = buildSync({ stdin, bundle: true, write: false, define: { MARKETPLACE: '""' } }).outputFiles;
  await page.addScriptTag({ content: `${rules.text}; window.given = ${JSON.stringify({ shifts, user })}` });
  // Only now, so that loading the bundle and parsing the shifts are done at full speed.
  // `timeRules` is then called just once, as a second call would find code that has already run.
  await slowDown(page);
  const value = await page.evaluate<number>('timeRules(given)');
  return [{ what: '1,000 shifts: ready to show', value, unit: 'ms', most: 50 }];
}

/** Not slowed down: the marketplace runs on the developer's machine. */
async function largeMarketplace(): Promise<Figure[]> {
  const lists = [
    ['available shifts', WORKER, AVAILABLE_SHIFTS],
    ['open requests', BUSINESS, '/api/v2/jobs/client-shifts?preset=clientShift&isFilled=false'],
  ];
  const figures: Figure[] = [];
  for (const [list, email, path] of lists) {
    // The sign-in is over before `answerTime` begins, so it isn't part of the time. The lists take
    // turns and don't compete.
    const value = await answerTime(await readAs(email), path);
    figures.push({ what: `marketplace of 20,000 shifts: ${list}`, value, unit: 'ms', most: 50 });
  }
  return figures;
}

beside('node', ['scripts/e2e-server.ts'], { MARKETPLACE_WORDS: '--large' });
if (!(await answers(APP, 180))) throw new Error('The app did not start.');

const figures: Figure[] = [];
for (const measure of [firstScreen, navigation, listRules, longList]) figures.push(...(await phone(measure)));
await browser.close();
figures.push(...(await largeMarketplace()));

console.log(`\nA phone slowed four times, 1.6 Mbit/s, 150 ms:\n`);
for (const { what, value, unit, most } of figures) {
  // The unrounded value is compared, so 50.4 against a limit of 50 prints as 50 ms and still gets
  // a cross.
  const mark = most === undefined ? '·' : value <= most ? '✓' : '✗';
  const limit = most === undefined ? '' : ` (at most ${most})`;
  console.log(`${mark} ${what}: ${Math.round(value)} ${unit}${limit}`);
}
// The exit code is 0 whatever the marks say; a missed limit shows only in the report.
process.exit(0);
