import type { Page } from '@playwright/test';

const DAY = 86_400_000;

export interface ShiftTerms {
  rate: string;
  start: string;
  end: string;
}

/** Fills in a line cook's shift for tomorrow, and stops short of posting it. */
export async function composeShift(page: Page, { rate, start, end }: ShiftTerms): Promise<void> {
  // What the clock in Toronto shows in a day's time, by its date alone.
  const tomorrow = new Date(new Date(Date.now() + DAY).toLocaleDateString('en-US', { timeZone: 'America/Toronto' }));
  const month = tomorrow.toLocaleDateString('en-US', { month: 'long' });
  const choose = (list: string, label: string) =>
    page.getByRole('combobox', { name: list }).locator('visible=true').selectOption({ label });

  await page.goto('/#/company-dashboard/broadcast-request');
  await choose('Job Position', 'Line Cook');
  await choose('Hourly Rate', rate);
  if (tomorrow.getDate() === 1) await page.getByRole('button', { name: 'Next month' }).click();
  await page.getByRole('button', { name: new RegExp(`${month} ${tomorrow.getDate()}\\D`) }).click();
  await choose('Start Time', start);
  await choose('End Time', end);
}
