// Unit tests: all of them, or those of the folders and files that are named.
import { spawnSync } from 'node:child_process';
import { findBrowser } from './browser.ts';

const tests = process.argv
  .slice(2)
  .map((path) => (path.endsWith('.ts') ? path : `${path.replace(/\/$/, '')}/**/*.spec.ts`));
const { status } = spawnSync('ng', ['test', '--no-watch', ...tests.flatMap((path) => ['--include', path])], {
  stdio: 'inherit',
  env: { ...process.env, CHROME_BIN: await findBrowser() },
});
process.exit(status ?? 1);
