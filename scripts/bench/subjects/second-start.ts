import type { BrowserContext, Page } from 'playwright';
import { WORKER } from '../marketplace.ts';
import { WEAK_LINE } from '../phone.ts';
import { type Subject, middleOf } from '../subject.ts';

/**
 * With developer tools attached, as Playwright's are, the first `new Error` makes the browser parse the whole entry
 * script a second time for its line numbers. No phone does that; so they are noted in the first pass.
 */
export const flags = ['--js-flags=--no-enable-lazy-source-positions'];

/**
 * A signed-in worker opens the app again, in a new window: the service worker has the code, and all that the server is
 * asked goes over the weak line. The home shows when its greeting and its tab bar do.
 */
export const measure: Subject = async ({ newPhone }) => {
  let phone = await newPhone('allow');
  await phone.signIn(WORKER);
  await phone.page.evaluate(() => navigator.serviceWorker.ready);
  // The service worker answers once it has stored the whole app.
  await phone.page.reload();
  await phone.shown('app-available-shift-card');
  await weakenServiceWorkersLine(phone.page.context());

  const offers: number[] = [];
  const home = await middleOf(async () => {
    phone = await phone.restarted();
    return phone.slowed('weak line', async () => {
      const shown = await start(phone.page);
      offers.push(await phone.shown('app-available-shift-card'));
      const { sent, answered } = await phone.request('/api/users/me');
      if (answered - sent < WEAK_LINE.latency) throw new Error('The server was not asked over the weak line.');
      return shown;
    });
  });
  return [
    { what: 'the home shows', value: home, unit: 'ms', most: 1500 },
    { what: 'its first offer shows', value: offers.sort((one, other) => one - other)[2], unit: 'ms' },
  ];
};

/** Gives the time at which the home shows. The page looks for itself: Playwright would load a script of its own into it. */
async function start(page: Page): Promise<number> {
  await page.addInitScript(() => {
    const look = () => {
      const tabs = document.querySelector('app-talent-home:not(.ion-page-invisible):has(h1) app-bottom-bar');
      if (tabs?.checkVisibility()) console.info(`home at ${performance.now()}`);
      else requestAnimationFrame(look);
    };
    document.addEventListener('ionViewWillEnter', () => requestAnimationFrame(look), { capture: true, once: true });
  });
  const said = page.waitForEvent('console', (line) => line.text().startsWith('home at '));
  await page.goto('/', { waitUntil: 'commit' });
  return Number((await said).text().split(' ')[2]);
}

/** Every request passes through the service worker, which a window's line doesn't hold back. */
async function weakenServiceWorkersLine(context: BrowserContext): Promise<void> {
  const browser = await context.browser()!.newBrowserCDPSession();
  const { targetInfos } = await browser.send('Target.getTargets');
  const { targetId } = targetInfos.find(({ type }) => type === 'service_worker')!;
  const { sessionId } = await browser.send('Target.attachToTarget', { targetId });
  const commands = [{ method: 'Network.enable' }, { method: 'Network.emulateNetworkConditions', params: WEAK_LINE }];
  for (const [id, command] of commands.entries()) {
    await browser.send('Target.sendMessageToTarget', { sessionId, message: JSON.stringify({ id, ...command }) });
  }
}
