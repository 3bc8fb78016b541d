import { defineConfig } from 'vitest/config';
import { playwright } from '@vitest/browser-playwright';

// CHROME_BIN names the browser to test with; without it Playwright's own is used.
const executablePath = process.env['CHROME_BIN'];

export default defineConfig({
  // Found late they would reload the page under the first test.
  optimizeDeps: { include: ['hono', 'hono/cors', 'hono/jwt', 'luxon', 'big.js'] },
  test: {
    // Limits for what never comes: on a busy machine a second is no time.
    testTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    browser: {
      screenshotFailures: false,
      provider: playwright({ launchOptions: { ...(executablePath ? { executablePath } : {}) } }),
    },
  },
});
