import { findBrowser } from './browser.ts';
import { type Step, run } from './run.ts';
import { ROADS_BUILD, buildCommand } from './serve-build.ts';

const CHROME_BIN = await findBrowser();
/** On a machine in the shifts' own zone nobody would notice a time that is told by the machine's clock. */
const TIME_ZONES = 'America/Toronto Pacific/Auckland';

// What needs nothing of each other runs side by side.
const rounds: Step[][] = [
  [
    { name: 'format', command: 'prettier --check .' },
    { name: 'lint', command: 'eslint .' },
    { name: 'types', command: 'npm run --silent types' },
    { name: 'icons', command: 'npm run --silent icons' },
    { name: 'imports', command: 'depcruise src marketplace --config .dependency-cruiser.cjs' },
    { name: 'production build', command: buildCommand(ROADS_BUILD) },
  ],
  // Alone: on a busy machine a press may come before what the last one has set in motion.
  [
    {
      name: 'unit tests, in two time zones',
      command: 'ng test --no-watch --reporters dot',
      env: { CHROME_BIN, TIME_ZONES },
    },
  ],
  [{ name: 'roads through the app', command: 'playwright test', env: { CHROME_BIN, IS_BUILT: 'yes' } }],
];

let passed = 0;
for (const round of rounds) {
  const results = await Promise.all(round.map(async (step) => ({ step, failure: await timed(step) })));
  const failed = results.filter(({ failure }) => failure !== null);
  passed += results.length - failed.length;
  if (!failed.length) continue;
  for (const { step, failure } of failed) console.error(`\n✗ ${step.name}\n\n${failure}`);
  console.log(`\n${passed} passed, ${failed.length} failed`);
  process.exit(1);
}
console.log(`\n${passed} passed, 0 failed`);

async function timed(step: Step): Promise<string | null> {
  const start = Date.now();
  const failure = await run(step);
  console.log(`${failure === null ? '✓' : '✗'} ${step.name} (${Math.round((Date.now() - start) / 1000)} s)`);
  return failure;
}
