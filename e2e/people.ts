import { expect, type Locator, type Page, type Response } from '@playwright/test';
import type { OwnMarketplace } from '../scripts/own-marketplace.ts';
import { arrived, go } from './screen.ts';

export const PASSWORD = 'Rostly-2027';

export async function signIn(page: Page, email: string, password = PASSWORD): Promise<void> {
  await go(page, 'auth/login');
  await page.getByLabel(/e-?mail/i).fill(email);
  await page.getByLabel(/^\W*password/i).fill(password);
  await page.getByRole('button', { name: 'Login' }).click();
}

/** Signs a seeded account in, `worker` or `business` say, and returns on its first page. */
export async function enter(page: Page, name: string): Promise<void> {
  await signIn(page, `${name}@rostly.example`);
  await page.waitForURL(({ hash }) => !hash.includes('/auth/'), { waitUntil: 'commit' });
  await arrived(page);
}

/** The same, and on to the address. */
export async function open(page: Page, name: string, address: string): Promise<void> {
  await enter(page, name);
  await go(page, address);
}

/** The worker's home doesn't ask for hours to be verified. */
export async function withoutReminders(page: Page): Promise<void> {
  await page.route('**/api/tracker/unconfirmed*', (route) =>
    route.fulfill({ json: [], headers: { 'Access-Control-Allow-Origin': '*' } }),
  );
}

/** Holds the way out: the side menu or, on desktops, the menu beside the business's name. */
export function accountMenu(page: Page): Locator {
  return page.getByRole('button', { name: /^(Open menu|Account)$/ }).last();
}

export async function signOut(page: Page): Promise<void> {
  await accountMenu(page).click();
  await page.getByText(/log ?out/i).click();
  await expect(page).toHaveURL(/auth\/login/);
}

/** The answer to the next change of the signed-in user. A fault that is prepared earlier may meet that very change. */
export function userSaved(page: Page): Promise<Response> {
  return page.waitForResponse((reply) => reply.request().method() === 'PUT' && reply.url().includes('/api/users/'));
}

interface Mail {
  links: string[];
  code?: string;
}

/** What the marketplace has mailed to the address, the newest first. */
export function mailsTo(marketplace: OwnMarketplace, address: string): Promise<Mail[]> {
  return marketplace.dev(`GET /mail?to=${encodeURIComponent(address)}`);
}
