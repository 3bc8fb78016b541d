import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { chromium } from 'playwright';

/** Chromium without a window. A full browser draws some of the pages that are open at a time only once a second. */
const SHELL = '/usr/bin/chromium-headless-shell';
const FULL_BROWSERS = [
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
  '/usr/bin/google-chrome',
  '/usr/bin/google-chrome-stable',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  chromium.executablePath(),
];

// A second list of features takes the place of Playwright's, so those of its own that the tests need are named again.
const FEATURES_OFF = [
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'MediaRouter',
  'OptimizationHints',
  'PaintHolding',
  // A process for the next page, which a new test can't take.
  'SpareRendererForSitePerProcess',
  'ThirdPartyStoragePartitioning',
  // The address bar's suggestions are two web pages that every window loads, seen or not.
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxPopup',
];

/** For tests. The address bar and an emulated graphics card would take a third of their time. */
export const LEAN_BROWSER = [
  '--disable-gpu',
  '--disable-software-rasterizer',
  `--disable-features=${FEATURES_OFF.join()}`,
];

/** The browser to test with: the one that CHROME_BIN names, else a headless shell, else what there is. */
export async function findBrowser(): Promise<string> {
  const named = process.env['CHROME_BIN'];
  if (named && existsSync(named)) return named;
  return (await findShell()) ?? (await installShell()) ?? findFullBrowser();
}

async function findShell(): Promise<string | undefined> {
  if (existsSync(SHELL)) return SHELL;
  // Where the test tool keeps its own, only the running one tells.
  const own = await chromium.launchServer().catch(() => undefined);
  await own?.close();
  return own?.process().spawnfile;
}

function installShell(): Promise<string | undefined> {
  console.log('Installing a browser for the tests (once)...');
  if (!installPackage('chromium-headless-shell')) {
    spawnSync('playwright', ['install', '--only-shell', 'chromium'], { stdio: 'ignore' });
  }
  return findShell();
}

function findFullBrowser(): string {
  const find = () => FULL_BROWSERS.find((path) => existsSync(path));
  const found = find() ?? (installPackage('chromium') ? find() : undefined);
  if (!found) {
    throw new Error(
      'No browser to test in. Name one in CHROME_BIN, or see why `npx playwright install --only-shell chromium` fails.',
    );
  }
  console.log('Testing in a full browser: tests may take longer or fail for want of frames.');
  return found;
}

function installPackage(name: string): boolean {
  if (process.platform !== 'linux' || process.getuid?.() !== 0) return false;
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  return [['update'], ['install', '-y', '--no-install-recommends', name]].every(
    (words) => spawnSync('apt-get', words, { stdio: 'ignore', env }).status === 0,
  );
}
