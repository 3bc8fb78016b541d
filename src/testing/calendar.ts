import { page } from 'vitest/browser';
import { untilThere } from './waiting';

/**
 * Goes to a month by the wheels of the calendar that is open. Nothing shows when Ionic has done with a scroll, its own
 * first one too: a quarter of a second after it at the latest. What is pressed before that it may take back.
 */
export async function turnWheelsTo(month: string): Promise<void> {
  await untilThere(
    () => document.querySelector('ion-datetime')?.shadowRoot?.querySelector('.calendar-body')?.scrollLeft,
  );
  for (const name of ['Show year picker', month]) {
    await new Promise((rested) => setTimeout(rested, 500));
    await page.getByRole('button', { name }).click();
  }
}
