import { buildSync } from 'esbuild';
import { AVAILABLE_SHIFTS, WORKER, repeated } from '../marketplace.ts';
import type { Subject } from '../subject.ts';

const contents = `
  import { viewOf } from './available-shift-view';
  import { SORT_KEYS, SORT_OPTIONS } from './shift-choices';
  import { sortShifts } from './shift-order';
  import { setDefaultZone } from '@app/core/time/time';
  // As at sign-in, long before any list.
  setDefaultZone('America/Toronto');
  window.timeRules = ({ shifts, user }) => {
    const start = performance.now();
    const byDistance = SORT_OPTIONS.find(({ degree }) => SORT_KEYS[degree] === 'proximity');
    for (const shift of sortShifts(shifts, byDistance, user).slice(0, 6)) viewOf(shift, user, Date.now() / 1000);
    return performance.now() - start;
  };`;

/** What a list's rules take on their first run, without any drawing: the dearest order, then the first cards. */
export const measure: Subject = async ({ phone, marketplace }) => {
  const read = await marketplace.readAs(WORKER);
  const shifts = repeated((await read<{ results: object[] }>(AVAILABLE_SHIFTS)).results, 1000);
  const given = JSON.stringify({ shifts, user: await read('/api/users/me') });
  const stdin = { contents, resolveDir: 'src/app/worker/shifts/available' };
  const [rules] = buildSync({
    stdin,
    bundle: true,
    write: false,
    define: { MAIN_SERVER: '""', BUSINESS_SERVER: '""' },
  }).outputFiles;
  await phone.page.addScriptTag({ content: `${rules.text}; window.given = ${given}` });
  const value = await phone.slowed('free line', () => phone.page.evaluate<number>('timeRules(given)'));
  return [{ what: '1,000 shifts: ready to show', value, unit: 'ms', most: 50 }];
};
