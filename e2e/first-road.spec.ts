/*
 * Plays both sides of a hire in two pages side by side: the business posts a shift, the worker
 * applies, the business hires, and the worker is asked to confirm. Each step needs what the one
 * before it left in the marketplace. The rate links them, as both sides find the shift by it.
 * Deciding buttons are pressed twice, and the checks that follow expect a single shift and a
 * single applicant.
 */
import { enter } from './people.ts';
import { expect, test } from './road.ts';
import { go } from './screen.ts';
import { composeShift } from './shifts.ts';

test('a business posts a shift, a worker applies, the business hires', async ({ anotherPage }) => {
  // The form takes "06:00 PM" while the card shows "6:00 pm - 11:00 pm", so the entered and the
  // displayed forms are kept apart.
  const { rate, start, end, times } = {
    rate: '$31.50',
    start: '06:00 PM',
    end: '11:00 PM',
    times: '6:00 pm - 11:00 pm',
  };
  const [business, worker] = await Promise.all([anotherPage(), anotherPage()]);

  await enter(business, 'business');
  await test.step('post a shift for tomorrow', async () => {
    await composeShift(business, { rate, start, end });
    // However fast somebody taps.
    await business.getByRole('button', { name: 'BROADCAST SHIFT' }).dblclick();
    await expect(business.getByText('Successfully created the shift')).toBeVisible();
    await business.getByRole('button', { name: 'DISMISS' }).click();
    await expect(business).toHaveURL(/shift-requests\/open/);
  });

  await enter(worker, 'worker');
  await test.step('find it, read its details, apply', async () => {
    await worker.getByRole('button', { name: 'Verify' }).click();
    await expect(worker).toHaveURL(/unverified-hours/);
    await go(worker, 'talent-dashboard/home');
    const card = worker.getByRole('article').filter({ hasText: rate });
    // Also shows that the double click on broadcasting created one shift and not two.
    await expect(card).toHaveCount(1);
    await expect(card).toContainText(times);
    await card.getByRole('button', { name: 'Apply for shift' }).click();
    await worker.getByRole('button', { name: 'Apply to this shift' }).dblclick();
    await expect(worker.getByText('You have successfully requested this shift!')).toBeVisible();
    await worker.getByRole('button', { name: 'Dismiss' }).click();
  });

  await test.step('look at the applicant and the credentials, hire', async () => {
    // This page was loaded before the worker applied, so it is fetched anew to show the applicant.
    await business.reload();
    const request = business.getByRole('article').filter({ hasText: `Paying: ${rate}/hour` });
    await expect(request).toContainText('1 Interested contractors');
    await expect(request).toContainText('Sam Rivers');
    await request.getByRole('button', { name: 'View Credentials' }).click();
    await expect(business.locator('ion-modal')).toContainText('Smart Serve');
    await business.locator('ion-modal').getByRole('button', { name: /close/i }).click();
    await request.getByRole('button', { name: 'Hire' }).dblclick();
    await expect(business.getByText('Request Approved')).toBeVisible();
    await business.locator('ion-modal').getByRole('button').last().click();
    await expect(request).toContainText('1 Pending confirmation');
  });

  await test.step('the worker counts the shift and is asked to confirm it', async () => {
    const unconfirmed = worker.locator('app-notice-card', { hasText: 'unconfirmed' });
    // Read before the reload, while the notice still shows the state before the hire. Its text
    // must differ afterwards, whatever number it began with.
    const before = await unconfirmed.textContent();
    await worker.reload();
    await expect(unconfirmed).toBeVisible();
    await expect(unconfirmed).not.toHaveText(before ?? '');
    await expect(unconfirmed).toContainText('Confirm your shifts');
  });
});
