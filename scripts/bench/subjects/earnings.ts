/*
 * Measures what one more page costs a list that already holds 500 entries. A route cuts pages of
 * ten from one multiplied answer and notes in `sent` how far the app has come; the scrolling loop
 * watches that number. A flag in the session storage shortens the app's two-second timers until
 * the 500 are reached, and both lists go through the same steps.
 */
import { WORKER, repeated } from '../marketplace.ts';
import type { Phone } from '../phone.ts';
import type { Subject } from '../subject.ts';

const LOADED = 500;

/** Scrolls through 50 pages without their two seconds of waiting, then measures the next one as it really comes. */
async function onePageMore(phone: Phone, list: { call: RegExp; field: string; address: string; entry: string }) {
  const { page } = phone;
  let entries: object[] | undefined;
  let sent = 0;
  await page.route(list.call, async (route) => {
    const skip = Number(/skip(?:Items)?=(\d+)/i.exec(route.request().url())![1]);
    // Only the first request reaches the server. Its entries are multiplied to 510, one page more
    // than is loaded beforehand, and later requests take their slice of them.
    entries ??= repeated(((await (await route.fetch()).json()) as Record<string, object[]>)[list.field], LOADED + 10);
    sent = skip + 10;
    // The request with skip 490 brings `sent` to 500. The flag goes before that answer is given,
    // so a timer set on its arrival already waits its full two seconds.
    if (sent === LOADED) await page.evaluate(() => sessionStorage.removeItem('hurry'));
    const count = entries.length;
    return route.fulfill({ json: { [list.field]: entries.slice(skip, sent), count, total: count } });
  });
  const scrollUntil = async (count: number): Promise<void> => {
    while (sent < count) await page.mouse.wheel(0, 600).then(() => page.waitForTimeout(100));
  };

  await page.evaluate(() => sessionStorage.setItem('hurry', 'yes'));
  await page.evaluate((hash) => (location.hash = hash), list.address);
  await phone.shown(list.entry);
  // Wheel events go to whatever lies under the mouse, so it has to be over the list.
  await page.mouse.move(195, 500);
  await scrollUntil(LOADED);
  return phone.longestTask(async () => {
    await scrollUntil(LOADED + 10);
    await phone.rest();
  });
}

/** A worker who has scrolled far down the invoices and the wallet. */
export const measure: Subject = async ({ phone }) => {
  await phone.signIn(WORKER);
  // The question about hours lies over the home.
  await phone.page.evaluate(() => (location.hash = '/talent-dashboard/reports'));
  await phone.page.reload();
  await phone.shown('app-worker-frame ion-select');
  // This comes after the reload, which would throw the replacement away. The flag is looked up at
  // every call, so it can be set and removed without touching the timers again.
  await phone.page.evaluate(() => {
    const later = setTimeout;
    const hurried = (work: () => void, wait: number) =>
      later(work, wait === 2000 && sessionStorage.getItem('hurry') ? 200 : wait);
    Object.assign(window, { setTimeout: hurried });
  });

  const invoices = await onePageMore(phone, {
    call: /invoicesNewModel\?/,
    field: 'invoices',
    address: '/talent-dashboard/invoices?showTab=invoices',
    entry: 'app-invoice-card',
  });
  const wallet = await onePageMore(phone, {
    call: /walletPayments\?/,
    field: 'walletTransactions',
    address: '/talent-dashboard/wallet',
    entry: 'app-transaction-row',
  });
  return [
    { what: '500 invoices, one page more: longest task', value: invoices, unit: 'ms', most: 50 },
    { what: '500 wallet entries, one page more: longest task', value: wallet, unit: 'ms', most: 50 },
  ];
};
