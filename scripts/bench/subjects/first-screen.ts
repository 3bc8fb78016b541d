/*
 * Loads the app from nothing over the weak line and takes three figures from that one visit: code
 * fetched, first paint and a usable form.
 */
import type { Subject } from '../subject.ts';

/** A first visit, with all that the login page fetches while nobody touches it. */
export const measure: Subject = async ({ phone }) => {
  const { page } = phone;
  let usable = NaN;
  const weight = await phone.codeLoaded(() =>
    phone.slowed('weak line', async () => {
      // "commit" returns as soon as the answer begins, so the wait for the form runs alongside the
      // loading.
      await page.goto('/', { waitUntil: 'commit' });
      usable = await phone.shown('input[type=email]');
      await page.waitForLoadState('networkidle');
    }),
  );
  const mark = await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0].startTime);
  return [
    { what: 'scripts, styles and fonts over the wire', value: weight, unit: 'kB', most: 250 },
    { what: 'the mark is seen', value: mark, unit: 'ms', most: 1000 },
    { what: 'the login form can be used', value: usable, unit: 'ms', most: 3000 },
  ];
};
