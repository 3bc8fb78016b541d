import { expect } from 'vitest';
import { page } from 'vitest/browser';
import { isPhone } from '@app/core/device/platform';

/** Returns when the app knows of the new width: the browser tells it only with its next frame. */
export async function resizeWindow(width: number): Promise<void> {
  await page.viewport(width, 844);
  await expect.poll(isPhone).toBe(width <= 767);
}
