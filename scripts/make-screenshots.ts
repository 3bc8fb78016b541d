// Takes the README's pictures from the running app, on a freshly seeded marketplace. They are always taken on the same
// afternoon: only what looks different changes them.
import { mkdirSync } from 'node:fs';
import { chromium, type Page } from 'playwright';
import sharp from 'sharp';
import { enter, open, withoutReminders } from '../e2e/people.ts';
import { answerHeading, button, noteArrivals } from '../e2e/screen.ts';
import { findBrowser } from './browser.ts';
import { startMarketplace } from './own-marketplace.ts';
import { servedApp } from './serve-build.ts';

const FOLDER = 'docs/screenshots';
const AFTERNOON = new Date('2027-05-04T14:30-04:00');
/**
 * 2 hours and 17 minutes after `AFTERNOON`: the shift's timer is waited for with just that
 * reading, so the two times must change together with it.
 */
const LATER = new Date('2027-05-04T16:47-04:00');
/**
 * Pictures come out larger than the viewport by the scale factor: 780 × 1560 pixels here, 1920 ×
 * 1200 for `DESKTOP`.
 */
const PHONE = { viewport: { width: 390, height: 780 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true };
const DESKTOP = { viewport: { width: 1280, height: 800 }, deviceScaleFactor: 1.5 };
const IN_TORONTO = {
  timezoneId: 'America/Toronto',
  permissions: ['geolocation'],
  geolocation: { latitude: 43.65, longitude: -79.38 },
};

/**
 * The app's address has to be known first, since the marketplace is started with it as
 * `APP_ORIGINS`.
 */
const baseURL = await servedApp();
const marketplace = await startMarketplace(baseURL);
const browser = await chromium.launch({
  executablePath: await findBrowser(),
  // A headless shell would else fit the letters to whole pixels, and the words grow uneven.
  args: ['--font-render-hinting=none'],
});

/**
 * Takes one picture from a clean start: the marketplace is reset and the browser context is new,
 * so neither data nor a login carries over from the picture before. `prepare` has to bring the
 * page to the wanted state and wait until it shows.
 */
async function take(name: string, screen: object, prepare: (page: Page) => Promise<void>): Promise<void> {
  // The marketplace takes seconds, `getTime` gives milliseconds.
  await marketplace.dev(`POST /reset?now=${AFTERNOON.getTime() / 1000}`);
  const context = await browser.newContext({ baseURL, serviceWorkers: 'block', ...IN_TORONTO, ...screen });
  // Both must be done before the app is opened, because a script added to a context runs only in
  // pages that load afterwards.
  await Promise.all([marketplace.serve(context), noteArrivals(context)]);
  const page = await context.newPage();
  // Only the date stands still; the page's timers go on running, so the app still works.
  await page.clock.setFixedTime(AFTERNOON);
  await withoutReminders(page);
  await prepare(page);
  // A lazy image outside the view may never load, and waiting for it would end in a timeout.
  await page.waitForFunction(() => [...document.images].every((image) => image.complete || image.loading === 'lazy'));
  const picture = await page.screenshot({ animations: 'disabled' });
  // A palette holds at most 256 colours, which keeps the files small.
  await sharp(picture).png({ palette: true }).toFile(`${FOLDER}/${name}.png`);
  await context.close();
}

mkdirSync(FOLDER, { recursive: true });
await take('finding-a-shift', PHONE, async (page) => {
  await enter(page, 'worker');
  // It comes late, and would push the shift out of the picture.
  await button(page, 'Hide referrals').click();
  await button(page, /^Apply for shift/)
    .first()
    .waitFor();
});
await take('on-the-clock', PHONE, async (page) => {
  await open(page, 'worker', 'talent-dashboard/active-shifts');
  await button(page, /^Start Shift/)
    .first()
    .click();
  await answerHeading(page, 'Start Shift Request');
  // The server and the page each have a clock of their own, so both are moved to the same moment.
  await marketplace.dev('POST /clock', { now: LATER.getTime() / 1000 });
  await page.clock.setFixedTime(LATER);
  await page.getByRole('timer').filter({ hasText: '02:17' }).waitFor();
});
await take('wallet', PHONE, async (page) => {
  await open(page, 'worker', 'talent-dashboard/wallet');
  // `nth` counts from 0: this waits for the second row, as one row alone is not enough.
  await page.getByRole('row').nth(1).waitFor();
});
await take('hiring', DESKTOP, async (page) => {
  await open(page, 'business', 'company-dashboard/shift-requests/open/false');
  await button(page, /^Hire/).first().waitFor();
});

await browser.close();
// Ends the marketplace too, through the exit handler that `startMarketplace` sets; its running
// child process would otherwise keep this script alive.
process.exit(0);
