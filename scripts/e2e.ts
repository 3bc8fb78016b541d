/*
 * Finds a browser first, then runs the tests in it and passes on their exit code.
 */
import { spawnSync } from 'node:child_process';
import { findBrowser } from './browser.ts';

const { status } = spawnSync('playwright', ['test', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: { ...process.env, CHROME_BIN: await findBrowser() },
});
process.exit(status ?? 1);
