import { defineConfig } from 'vitest/config';
import { playwright } from '@vitest/browser-playwright';

// CHROME_BIN names the browser to test with; without it Playwright's own is used.
const executablePath = process.env['CHROME_BIN'];

export default defineConfig({
  test: {
    testTimeout: 10_000,
    browser: {
      screenshotFailures: false,
      provider: playwright({ launchOptions: { ...(executablePath ? { executablePath } : {}) } }),
    },
  },
});
