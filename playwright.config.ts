import { defineConfig } from '@playwright/test';

const executablePath = process.env['CHROME_BIN'];

/** Roads through the whole app, on its production build and a marketplace of its own (see scripts/e2e-server.ts). */
export default defineConfig({
  testDir: 'e2e',
  timeout: 60_000,
  expect: { timeout: 10_000 },
  fullyParallel: true,
  workers: 4,
  reporter: process.env['CI'] ? 'dot' : 'list',
  use: {
    baseURL: 'http://127.0.0.1:4210',
    launchOptions: executablePath ? { executablePath } : {},
    serviceWorkers: 'block',
    trace: 'retain-on-failure',
  },
  projects: [
    { name: 'phone', use: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true } },
    { name: 'desktop', use: { viewport: { width: 1280, height: 800 } } },
  ],
  webServer: {
    command: 'node scripts/e2e-server.ts',
    url: 'http://127.0.0.1:4210',
    timeout: 120_000,
    reuseExistingServer: !process.env['CI'],
  },
});
