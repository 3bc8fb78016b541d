/*
 * Runs the same measurement for two users in one browser page: first a business on its
 * notifications page, then a worker with the drawer. Each run multiplies that user's own
 * notifications, serves them by a route, signs in, and times the opening and the scrolling.
 * Between the runs the storage is cleared and the app unloaded, so the second sign-in starts
 * afresh.
 */
import { BUSINESS, WORKER, repeated } from '../marketplace.ts';
import type { Subject } from '../subject.ts';

const LIST = 'myNotificationsUpdated';

/** A thousand notifications come in one answer: to a worker's drawer, and to a business's page. */
export const measure: Subject = async ({ phone, marketplace }) => {
  const { page } = phone;
  const figures = async (what: string, email: string, card: string, open: () => Promise<unknown>) => {
    const read = await marketplace.readAs(email);
    const { _id } = await read<{ _id: string }>('/api/users/me');
    // The copies are dated 72 minutes apart, newest first: number 20 is one day old, and the last,
    // number 999, nearly fifty.
    const { notifications } = await read<{ notifications: object[] }>(`/api/notifications/${LIST}/${_id}`);
    // Twenty a day.
    const many = repeated(notifications, 1000).map((one, index) => ({
      ...one,
      created: new Date(Date.now() - index * 4_320_000).toISOString(),
    }));
    const body = JSON.stringify({ notifications: many });
    // Both runs use the same pattern. Playwright asks the route added last first, so the worker
    // gets the second body although the first route still stands.
    await page.route(new RegExp(LIST), (route) => route.fulfill({ body, contentType: 'application/json' }));
    await phone.signIn(email);
    await phone.rest();

    const usable = await phone.slowed('free line', async () => {
      await open();
      // A card may come in steps: the first is whole when the second shows.
      const shown = await phone.shown(`${card} ~ ${card}`);
      return shown - (await phone.request(LIST)).answered;
    });
    await phone.rest();
    const longest = await phone.longestTask(() => phone.scroll(12_000));
    return [
      { what: `1,000 notifications, ${what}: usable after the answer`, value: usable, unit: 'ms', most: 1000 },
      { what: `1,000 notifications, ${what}: longest task while scrolling`, value: longest, unit: 'ms', most: 50 },
    ] as const;
  };

  const onPage = await figures('page', BUSINESS, 'app-employer-notification-card', () =>
    page.evaluate(() => (location.hash = '/company-dashboard/notifications')),
  );
  const devTools = await page.context().newCDPSession(page);
  // The origin is read from the address on show, so this has to come before the move to the blank
  // page.
  await devTools.send('Storage.clearDataForOrigin', { origin: new URL(page.url()).origin, storageTypes: 'all' });
  await page.goto('about:blank');
  // No question about hours lies over the tab bar.
  await page.route(/tracker\/unconfirmed/, (route) => route.fulfill({ json: [] }));
  const inDrawer = await figures('drawer', WORKER, 'shared-notification-card', () =>
    page.getByRole('button', { name: /^Notifications/ }).click(),
  );
  return [...onPage, ...inDrawer];
};
