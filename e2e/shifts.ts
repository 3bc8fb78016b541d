import { expect, type Page } from '@playwright/test';
import { answer, answerHeading, arrived, button, go, press } from './screen.ts';

const DAY = 86_400_000;

export interface ShiftTerms {
  rate: string;
  start: string;
  end: string;
  position?: string;
  /** Milliseconds, where the browser's clock has been set. */
  now?: number;
}

/** Fills in a shift, a line cook's unless told otherwise, for tomorrow, and stops short of posting it. */
export async function composeShift(page: Page, terms: ShiftTerms): Promise<void> {
  const { rate, start, end, position = 'Line Cook', now = Date.now() } = terms;
  // What the clock in Toronto shows in a day's time, by its date alone.
  const tomorrow = new Date(new Date(now + DAY).toLocaleDateString('en-US', { timeZone: 'America/Toronto' }));
  const month = tomorrow.toLocaleDateString('en-US', { month: 'long' });
  const choose = (list: string, label: string) =>
    page.getByRole('combobox', { name: list }).locator('visible=true').selectOption({ label });

  await go(page, 'company-dashboard/broadcast-request');
  await choose('Job Position', position);
  await choose('Hourly Rate', rate);
  if (tomorrow.getDate() === 1) await page.getByRole('button', { name: 'Next month' }).click();
  await page.getByRole('button', { name: new RegExp(`${month} ${tomorrow.getDate()}\\D`) }).click();
  await choose('Start Time', start);
  await choose('End Time', end);
}

export async function openTracker(page: Page): Promise<void> {
  await press(page, /^Active shifts/);
  await expect(page.getByRole('heading', { level: 1, name: 'Time Tracker' })).toBeVisible();
  await arrived(page);
}

/** From any page with the worker's tabs. */
export async function clockIn(page: Page): Promise<void> {
  await openTracker(page);
  await button(page, /^Start Shift/)
    .first()
    .dblclick();
  await answerHeading(page, 'Start Shift Request');
}

/** `hours` is what the worker is asked to confirm, where the road knows it: "5:25". */
export async function clockOut(page: Page, hours = ''): Promise<void> {
  await press(page, 'Clock-out');
  await answerHeading(page, 'Are you sure you want to clock out?', 'Yes');
  await answer(page, `You are about to log ${hours}`, 'Confirm hours');
  await answerHeading(page, 'Shift ended');
  await expect(page.getByText("Today's shift completed")).toBeVisible();
}
