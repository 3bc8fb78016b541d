import { expect, type Locator, type Page } from '@playwright/test';

export const button = (within: Page | Locator, name: string | RegExp): Locator =>
  within.getByRole('button', { name, exact: true });

export const modal = (page: Page, text: string): Locator => page.locator('ion-modal').filter({ hasText: text });

export const dollars = async (shown: Locator): Promise<number> =>
  Number((await shown.innerText()).replace(/[^\d.]/g, ''));

/** Presses a button of the modal with this text, and waits until it has gone. */
export async function answer(page: Page, text: string, name = 'Dismiss'): Promise<void> {
  await button(modal(page, text), name).click();
  await expect(modal(page, text)).toHaveCount(0);
}

/** Counts the posts from now on. */
export function countRequests(page: Page, part: string): () => number {
  let count = 0;
  page.on('request', (request) => request.method() === 'POST' && request.url().includes(part) && count++);
  return () => count;
}
