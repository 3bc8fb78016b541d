import { defineConfig } from '@playwright/test';
import { LEAN_BROWSER } from './scripts/browser.ts';
import { ROADS_PORT } from './scripts/roads-port.ts';

const APP = `http://127.0.0.1:${ROADS_PORT}`;

/** Roads through the whole app, on its production build (scripts/e2e-server.ts), each with a marketplace of its own. */
export default defineConfig({
  testDir: 'e2e',
  timeout: 150_000,
  expect: { timeout: 20_000 },
  fullyParallel: true,
  workers: '75%',
  reporter: process.env['CI'] ? 'dot' : 'list',
  use: {
    baseURL: APP,
    launchOptions: {
      executablePath: process.env['CHROME_BIN'],
      // So that new-version.spec.ts can collect garbage while the service worker answers.
      args: [...LEAN_BROWSER, '--js-flags=--expose-gc'],
    },
    serviceWorkers: 'block',
    actionTimeout: 30_000,
    // Recording every road would take a third of the run: `--trace on` records the one that is looked into.
    screenshot: 'only-on-failure',
  },
  projects: [
    { name: 'phone', use: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true } },
    {
      name: 'desktop',
      // The worker's side has one layout for all widths; a business's frame and home are others on a desktop.
      testIgnore:
        /(applying|clocks|credentials|earnings|first-visit|new-version|whole-life|worker-profile|worker-sign-up|workers-day|your-shifts)\.spec/,
      use: { viewport: { width: 1280, height: 800 } },
    },
  ],
  webServer: {
    command: 'node scripts/e2e-server.ts',
    url: APP,
    timeout: 300_000,
    reuseExistingServer: !process.env['CI'],
  },
});
