import { buildSync } from 'esbuild';
import { AVAILABLE_SHIFTS, WORKER, repeated } from '../marketplace.ts';
import type { Subject } from '../subject.ts';

/** What a list's rules take on their first run, without any drawing: the dearest order, then the first cards. */
export const measure: Subject = async ({ phone, marketplace }) => {
  const read = await marketplace.readAs(WORKER);
  const shifts = repeated((await read<{ results: object[] }>(AVAILABLE_SHIFTS)).results, 1000);
  const answers = JSON.stringify([shifts, await read('/api/users/me')]);
  const [rules] = buildSync({
    entryPoints: ['src/testing/time-shift-rules.ts'],
    bundle: true,
    write: false,
    define: { MAIN_SERVER: '""', BUSINESS_SERVER: '""' },
  }).outputFiles;
  await phone.page.addScriptTag({ content: rules.text });
  await phone.page.evaluate((text) => void Object.assign(window, { given: JSON.parse(text) as unknown }), answers);
  // The browser starts, and clears up after reading an answer of this length.
  await phone.rest();
  const value = await phone.slowed('free line', () => phone.page.evaluate<number>('timeShiftRules(...given)'));
  return [{ what: '1,000 shifts: ready to show', value, unit: 'ms', most: 50 }];
};
