import { expect, type Locator, type Page } from '@playwright/test';
import type { OwnMarketplace } from '../scripts/own-marketplace.ts';

export const PASSWORD = 'Rostly-2027';

export async function signIn(page: Page, email: string, password = PASSWORD): Promise<void> {
  await page.goto('/#/auth/login');
  await page.getByLabel(/e-?mail/i).fill(email);
  await page.getByLabel(/^\W*password/i).fill(password);
  await page.getByRole('button', { name: 'Login' }).click();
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

interface Mail {
  links: string[];
  code?: string;
}

/** What the marketplace has mailed to the address, the newest first. */
export function mailsTo(marketplace: OwnMarketplace, address: string): Promise<Mail[]> {
  return marketplace.dev(`GET /mail?to=${encodeURIComponent(address)}`);
}
