import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { chromium } from 'playwright';

const known = [
  // Chromium without its window, whose buttons and menus would take a sixth of the roads' time.
  '/usr/bin/chromium-headless-shell',
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
  '/usr/bin/google-chrome',
  '/usr/bin/google-chrome-stable',
];
const mac = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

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

/** The browser to test with: the one that CHROME_BIN names, the system's, else one that is installed now. */
export function findBrowser(): string {
  const found = [process.env['CHROME_BIN'], ...known, mac, chromium.executablePath()].find(
    (path) => path && existsSync(path),
  );
  return found ?? install();
}

function install(): string {
  console.log('Installing a browser for the tests (once)...');
  if (process.platform === 'linux' && process.getuid?.() === 0) {
    for (const name of ['chromium-headless-shell', 'chromium']) {
      if (installPackage(name) && existsSync(`/usr/bin/${name}`)) return `/usr/bin/${name}`;
    }
    console.log("The distribution has no browser to install; trying the test tool's own.");
  }
  execFileSync('playwright', ['install', 'chromium'], { stdio: 'inherit' });
  return chromium.executablePath();
}

function installPackage(name: string): boolean {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  return [['update'], ['install', '-y', '--no-install-recommends', name]].every(
    (words) => spawnSync('apt-get', words, { stdio: 'ignore', env }).status === 0,
  );
}
