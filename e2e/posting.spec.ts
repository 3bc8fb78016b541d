import { expect, test } from '@playwright/test';
import { signIn } from './people.ts';
import { composeShift } from './shifts.ts';

test('a business without a card leaves one first, and loses no typing with the network', async ({ page, context }, {
  project,
}) => {
  test.skip(project.name !== 'phone', 'The business is without a card only once.');
  await signIn(page, 'nocard@rostly.example');
  await expect(page).toHaveURL(/dashboard\/home/);
  await composeShift(page, { rate: '$33.50', start: '07:00 PM', end: '11:00 PM' });
  const disclaimer = page.getByPlaceholder('Add disclaimer here...');
  await disclaimer.fill('Bring your own knives');

  await page.getByRole('button', { name: 'SEND REQUEST' }).click();
  const authorize = page.getByRole('button', { name: 'Authorize' });
  await expect(authorize).toBeVisible();
  await context.setOffline(true);
  await authorize.click();
  // The first message since the app started: it has to be there without a network.
  await expect(page.getByText('An error occured while adding your card')).toBeVisible();
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(disclaimer).toHaveValue('Bring your own knives');

  await context.setOffline(false);
  await page.getByRole('button', { name: 'SEND REQUEST' }).click();
  await authorize.dblclick();
  await expect(page.getByText('Successfully created the shift')).toBeVisible();
  await page.getByRole('button', { name: 'DISMISS' }).click();
  await expect(page.getByRole('article').filter({ hasText: 'Paying: $33.5/hour' })).toHaveCount(1);
});
