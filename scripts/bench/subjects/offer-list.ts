import { AVAILABLE_SHIFTS, WORKER, repeated } from '../marketplace.ts';
import type { Subject } from '../subject.ts';

/** The page of available shifts, with 2,000 of them. */
export const measure: Subject = async ({ phone, marketplace }) => {
  const { page } = phone;
  const read = await marketplace.readAs(WORKER);
  const results = repeated((await read<{ results: object[] }>(AVAILABLE_SHIFTS)).results, 2000);
  await page.route(/available-shifts\?/, (route) => route.fulfill({ json: { results } }));
  await phone.signIn(WORKER);
  await phone.go('/talent-dashboard/available-shifts', 'app-shift-card');

  const usable = await phone.slowed('free line', async () => {
    await page.reload({ waitUntil: 'commit' });
    const shown = await phone.shown('app-shift-card .actions');
    return shown - (await phone.request('/available-shifts?')).answered;
  });
  const search = page.getByRole('searchbox');
  // The first search for an element loads Playwright's own script into the page: that is no task of the app's.
  await search.waitFor();
  await phone.rest();
  const longest = await phone.longestTask(async () => {
    await search.pressSequentially('copper', { delay: 150 });
    await phone.rest();
  });
  return [
    { what: '2,000 shifts: cards show after the answer', value: usable, unit: 'ms', most: 1000 },
    { what: '2,000 shifts: longest task while searching', value: longest, unit: 'ms', most: 50 },
  ];
};
