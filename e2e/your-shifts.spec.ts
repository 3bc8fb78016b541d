/*
 * Drives a worker's and a newcomer's screens in a browser, against a marketplace that tests can
 * steer. Each test opens a page as one person, acts on the cards it finds there and waits for the
 * screen to change. `marketplace.dev('POST /next', ...)` sets a refusal for a coming call, so an
 * action is tried twice: once refused, once accepted. The refusal has to be set before the click
 * that is to meet it.
 */
import { open } from './people.ts';
import { expect, test } from './road.ts';
import { press } from './screen.ts';

test('a worker confirms and declines shifts, and rates a business', async ({ page, marketplace }) => {
  await open(page, 'worker', 'talent-dashboard/upcoming-shifts');
  const cards = page.locator('app-upcoming-shift-card');
  const toConfirm = cards.filter({ hasText: 'Confirm Shift' });
  await expect(cards.filter({ hasText: 'Your shift starts: Now' })).toBeVisible();
  await expect(page.getByRole('status', { name: 'Loading' })).toHaveCount(0);
  // `count` reads once and does not wait, so the checks above must first see a card and the end of
  // loading; a count taken too early would make the later comparisons meaningless.
  const [all, unconfirmed] = [await cards.count(), await toConfirm.count()];
  // Two quick clicks, as an impatient person makes them: the confirmation has to survive the
  // second.
  await toConfirm.first().getByRole('button', { name: 'Confirm Shift' }).dblclick();
  await expect.poll(() => toConfirm.count()).toBeLessThan(unconfirmed);
  await toConfirm.last().getByRole('button', { name: 'Decline Shift' }).click();
  await press(page, 'Decline all');
  await expect.poll(() => cards.count()).toBeLessThan(all);

  await page.getByText('Past shifts').click({ force: true });
  const unrated = page.locator('app-work-history-card').filter({ hasText: 'Rate now' });
  await expect(unrated.first()).toContainText(/Time tracked: \d\d:\d\d:\d\d/);
  const count = await unrated.count();
  // The locator is looked up anew on each call: after a refusal it finds the same card again.
  const rate = () => unrated.first().getByRole('button', { name: 'Rate now' }).click();
  await unrated
    .first()
    .getByRole('radio', { name: /^4 star/ })
    .check({ force: true });
  await marketplace.dev('POST /next', { call: 'PUT /api/jobs/:id/rateCompanyInJob', status: 409, text: 'Not today' });
  await rate();
  await expect(page.getByText('Not today')).toBeVisible();
  await press(page, 'Dismiss');
  await expect(unrated).toHaveCount(count);
  await rate();
  await expect(unrated).toHaveCount(count - 1);
  await page.getByRole('button', { name: 'See full details' }).first().click();
  await expect(page.getByRole('dialog', { name: 'Shift details' })).toBeVisible();
});

test('a worker withdraws an application', async ({ page, marketplace }) => {
  await open(page, 'worker', 'talent-dashboard/my-applications');
  const cards = page.locator('app-shift-card');
  await expect(cards.first()).toBeVisible();
  // The open parenthesis would be an error in a search that took the text as a pattern.
  await page.getByRole('searchbox').fill('no such (place');
  await expect(page.getByText('No application found')).toBeVisible();
  await page.getByRole('searchbox').fill('');
  const first = (await cards.first().textContent()) ?? '';

  await marketplace.dev('POST /next', { call: 'PUT /api/', status: 409, text: 'Too late' });
  await cards.first().getByRole('button', { name: 'Unapply' }).click();
  await expect(page.getByText('Too late')).toBeVisible();
  await press(page, 'Dismiss');
  await cards.first().getByRole('button', { name: 'Unapply' }).click();
  await expect.poll(() => cards.allTextContents()).not.toContain(first);
});

test('a newcomer hears that training was asked for only when it was', async ({ page, marketplace }) => {
  await open(page, 'newcomer', 'talent-dashboard/available-shifts');
  const training = page.getByRole('button', { name: 'Training Required' }).first();
  // Scrolls on until a card that asks for training appears; the short limit inside lets a miss
  // lead to another scroll.
  await expect(async () => {
    await page.locator('app-shift-card').last().scrollIntoViewIfNeeded();
    await page.mouse.wheel(0, 600);
    await expect(training).toBeVisible({ timeout: 500 });
  }).toPass();
  await marketplace.dev('POST /next', { call: 'POST /api/trainingRequest', status: 409, text: 'No places left' });
  // The first pass meets the refusal set above, the second gets the real answer.
  for (const outcome of ['No places left', 'Request Received.']) {
    await training.click();
    await press(page, 'Sign up!');
    await expect(page.getByText(outcome)).toBeVisible();
    await page.getByRole('button', { name: /^(Dismiss|Ok)$/ }).click();
  }
});
