import { defineConfig } from 'vitest/config';
import { playwright } from '@vitest/browser-playwright';
import { LEAN_BROWSER } from './scripts/browser.ts';

/** Zones in which all tests run, side by side; without any they run once, by the machine's own clock. */
const zones = process.env['TIME_ZONES']?.split(' ') ?? [undefined];

export default defineConfig({
  // Found late they would reload the page under the first test.
  optimizeDeps: { include: ['hono', 'hono/cors', 'hono/jwt', 'luxon', 'big.js'] },
  test: {
    // Limits for what never comes: on a busy machine a second is no time.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 30_000 } },
    browser: {
      // Here and not in angular.json, which would start the browser without the flags.
      enabled: true,
      headless: true,
      instances: zones.map((timezoneId) => ({
        browser: 'chromium',
        name: timezoneId,
        // Without CHROME_BIN, Playwright's own browser is used.
        provider: playwright({
          launchOptions: { executablePath: process.env['CHROME_BIN'], args: LEAN_BROWSER },
          contextOptions: { timezoneId },
        }),
      })),
      viewport: { width: 390, height: 844 },
      screenshotFailures: false,
      // As HTML, an open modal drags in all of Angular: the page would stand still for half a minute at each try.
      locators: { errorFormat: 'aria' },
    },
  },
});
