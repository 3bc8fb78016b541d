import { type BrowserContext, expect, type Locator, type Page } from '@playwright/test';

type Within = Page | Locator;

export const button = (within: Within, name: string | RegExp): Locator =>
  within.getByRole('button', { name, exact: true });

export const press = (within: Within, name: string | RegExp): Promise<void> => button(within, name).click();

export const modal = (page: Page, text: string | RegExp): Locator =>
  page.locator('ion-modal, ion-alert').filter({ hasText: text });

/** Presses a button of the popup with this text, and waits until it has gone. */
export const answer = (page: Page, text: string | RegExp, name = 'Dismiss'): Promise<void> =>
  close(modal(page, text), name);

/** The same for the popup with exactly this heading. */
export const answerHeading = (page: Page, heading: string, name = 'Dismiss'): Promise<void> =>
  close(page.locator('ion-modal', { has: page.getByRole('heading', { name: heading, exact: true }) }), name);

async function close(popup: Locator, name: string): Promise<void> {
  await press(popup, name);
  await expect(popup).toHaveCount(0);
}

export const dollars = async (shown: Locator): Promise<number> =>
  Number((await shown.innerText()).replace(/[^\d.]/g, ''));

/** The calls to this address from now on. */
export function callsTo(page: Page, method: string, address: RegExp): string[] {
  const calls: string[] = [];
  page.on('request', (call) => call.method() === method && address.test(call.url()) && calls.push(call.url()));
  return calls;
}

/** Goes to an address of the app, as a link does. */
export async function go(page: Page, address: string): Promise<void> {
  if (page.url() !== 'about:blank') await arrived(page);
  await page.goto(`/#/${address}`);
  await arrived(page);
}

/**
 * Returns when the page of the present address has slid in. Until then the page before it answers to the same labels,
 * and the focus is still to move to the new heading.
 */
export async function arrived(page: Page): Promise<void> {
  await page.waitForFunction(() => {
    const isAlone = (outlet: Element) => outlet.querySelectorAll(':scope > :not(.ion-page-hidden)').length <= 1;
    return (
      document.documentElement.dataset['entered'] === location.hash.split('?')[0] &&
      [...document.querySelectorAll('ion-router-outlet')].every(isAlone)
    );
  });
  await page.evaluate(() => new Promise(requestAnimationFrame));
}

/** What `arrived` goes by; for every browser before the app is opened in it. */
export async function noteArrivals(browser: BrowserContext): Promise<void> {
  await browser.addInitScript(() => {
    const note = ({ target }: Event) => {
      if (!(target instanceof Element && target.matches('ion-router-outlet > *'))) return;
      document.documentElement.dataset['entered'] = location.hash.split('?')[0];
    };
    document.addEventListener('ionViewDidEnter', note, true);
  });
}

/** Puts the tab out of sight, or back. */
export async function look(page: Page, isSeen: boolean): Promise<void> {
  await page.evaluate((seen) => {
    Object.defineProperty(document, 'hidden', { configurable: true, value: !seen });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isSeen);
}
