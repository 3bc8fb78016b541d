// `npm run bench` measures every file of `subjects/`, `npm run bench -- first-screen` only that one. With APP_URL it
// takes the app that is served there (`node scripts/e2e-server.ts`) instead of building one.
import { readdirSync } from 'node:fs';
import { basename } from 'node:path';
import { chromium } from 'playwright';
import { findBrowser } from '../browser.ts';
import { startMarketplace } from '../own-marketplace.ts';
import { servedApp } from '../serve-build.ts';
import { BenchMarketplace } from './marketplace.ts';
import { Phone } from './phone.ts';
import type { Figure, Subject } from './subject.ts';

/**
 * A subject's name is its file name without the ending, so a new file in the folder is picked up
 * without being registered.
 */
const known = readdirSync(new URL('subjects', import.meta.url)).map((file) => basename(file, '.ts'));
const asked = process.argv.slice(2);
// `every` holds for an empty list, so giving no names passes. A wrong name ends the run before the
// app is prepared.
if (!asked.every((name) => known.includes(name))) {
  console.error(`The subjects are: ${known.join(', ')}`);
  process.exit(1);
}

const executablePath = await findBrowser();
const app = await servedApp();

async function figuresOf(name: string): Promise<Figure[]> {
  // The import comes first because a subject may export flags that the browser needs at launch.
  const { measure, flags } = (await import(`./subjects/${name}.ts`)) as { measure: Subject; flags?: string[] };
  const browser = await chromium.launch({ executablePath, args: flags });
  const marketplace = await startMarketplace(app, ['--large']);
  const newPhone = (serviceWorkers?: 'allow') => Phone.open(browser, app, marketplace, serviceWorkers);
  try {
    // The `await` matters: without it `finally` would close the browser while the subject is still
    // measuring.
    return await measure({ phone: await newPhone(), marketplace: new BenchMarketplace(marketplace), newPhone });
  } finally {
    await browser.close();
    marketplace.stop();
  }
}

console.log('\nA phone four times slower than this machine, 1.6 Mbit/s, 150 ms:');
/**
 * One missed limit is enough to turn the exit code to 1, but the remaining subjects still run.
 */
let isMissed = false;
for (const name of asked.length ? asked : known) {
  console.log(`\n${name}`);
  for (const { what, value, unit, most } of await figuresOf(name)) {
    const mark = most === undefined ? '·' : value <= most ? '✓' : '✗';
    console.log(`${mark} ${what}: ${Math.round(value)} ${unit}${most === undefined ? '' : ` (at most ${most})`}`);
    isMissed ||= mark === '✗';
  }
}
process.exit(isMissed ? 1 : 0);
