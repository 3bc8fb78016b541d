/*
 * Times the worker's home with 2,000 shifts, first until it is usable and then while it scrolls.
 * Real shifts are read from the marketplace, repeated, and given to the page in place of the
 * server's answer. The route must stand before the sign-in, and the modal must go before
 * scrolling.
 */
import { AVAILABLE_SHIFTS, WORKER, repeated } from '../marketplace.ts';
import type { Subject } from '../subject.ts';

/** The worker's home with more shifts than anybody will read. */
export const measure: Subject = async ({ phone, marketplace }) => {
  const { page } = phone;
  const read = await marketplace.readAs(WORKER);
  const results = repeated((await read<{ results: object[] }>(AVAILABLE_SHIFTS)).results, 2000);
  await page.route(/available-shifts\?/, (route) => route.fulfill({ json: { results, totalRecords: results.length } }));
  await phone.signIn(WORKER);

  // Only the processor is slowed here; `longestTask` below scales its own result, so it stays
  // outside.
  const usable = await phone.slowed('free line', async () => {
    await page.reload({ waitUntil: 'commit' });
    const shown = await phone.shown('app-available-shift-card .actions');
    return shown - (await phone.request('/available-shifts?')).answered;
  });

  // The question about hours lies over the list.
  await page.locator('ion-modal').evaluate((modal) => (modal as unknown as { dismiss(): Promise<boolean> }).dismiss());
  await phone.rest();
  const longest = await phone.longestTask(() => phone.scroll(12_000));
  return [
    { what: '2,000 shifts: the home is usable after the answer', value: usable, unit: 'ms', most: 1000 },
    { what: '2,000 shifts: longest task while scrolling', value: longest, unit: 'ms', most: 50 },
  ];
};
