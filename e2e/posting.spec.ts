/*
 * Posts shifts as a business would, by broadcast and by direct hire, and disturbs each posting on
 * its way: a network that drops, an answer that is lost, a missing date, a removed address, a
 * double click. Each test composes a shift first and then checks two things, that the composed
 * values survive the trouble and that the marketplace ends up with no more than one posting. The
 * rate of $33.50 serves as the mark by which a posting is found again among the others.
 */
import { enter, open } from './people.ts';
import { expect, test } from './road.ts';
import { answer, button, callsTo, go, press } from './screen.ts';
import { composeShift } from './shifts.ts';

test('a business without a card leaves one first, and loses no typing with the network', async ({ page, context }) => {
  await enter(page, 'nocard');
  await composeShift(page, { rate: '$33.50', start: '07:00 PM', end: '11:00 PM' });
  const disclaimer = page.getByPlaceholder('Add disclaimer here...');
  await disclaimer.fill('Bring your own knives');

  await page.getByRole('button', { name: 'SEND REQUEST' }).click();
  const authorize = page.getByRole('button', { name: 'Authorize' });
  await expect(authorize).toBeVisible();
  // The network goes only once the card form is open, so it is the authorization that fails and
  // not the way to it.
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
  // The double click on "Authorize" must not post twice, and the failed try before it must not
  // have left a posting.
  await expect(page.getByRole('article').filter({ hasText: 'Paying: $33.50/hour' })).toHaveCount(1);
});

test('a posting whose answer is lost is there once, and the business is told to look', async ({
  page,
  marketplace,
}) => {
  await enter(page, 'business');
  await composeShift(page, { rate: '$33.50', start: '07:00 PM', end: '11:00 PM' });

  // The marketplace carries the posting out and only the reply is dropped. A second try would
  // double it, which is why the message sends the business to its open requests.
  await marketplace.dev('POST /next', { call: 'POST /api/jobs/broadcastRequest', lost: 'answer' });
  await page.getByRole('button', { name: 'BROADCAST SHIFT' }).click();
  await expect(page.getByRole('heading', { name: 'No answer' })).toBeVisible();
  await expect(page.getByText('your open requests before you post again')).toBeVisible();
  await page.getByRole('button', { name: 'DISMISS' }).click();

  await go(page, 'company-dashboard/shift-requests/open/all');
  await expect(page.getByRole('article').filter({ hasText: 'Paying: $33.50/hour' })).toHaveCount(1);
});

test('a refused posting leads to the field at fault, on the smallest screen', async ({ page }) => {
  // Set before the sign-in, so that each page is laid out for this width from the start.
  await page.setViewportSize({ width: 320, height: 568 });
  await enter(page, 'business');
  await composeShift(page, { rate: '$33.50', start: '07:00 PM', end: '11:00 PM' });
  const card = page.locator('shared-broadcast-card');
  // The width by which the content sticks out of the card: 332 pixels of content in a box of 320
  // would give 12.
  expect(await card.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);

  // No dates are picked for "Multi Day", and that is what gets the posting refused.
  await page.getByRole('radio', { name: 'Multi Day' }).click();
  await page.getByRole('button', { name: 'BROADCAST SHIFT' }).click();
  await expect(button(page, 'DISMISS')).toBeVisible();
  // The browser's back button closes the message, and nothing that was composed goes with it.
  await page.goBack();
  await expect(button(page, 'DISMISS')).toHaveCount(0);
  // The message is gone, and the page has scrolled to the calendar and put the focus inside it.
  await expect(card.getByText('Select multiple dates')).toBeInViewport();
  await expect(card.locator('app-month-calendar :focus')).toBeInViewport();

  await page.getByRole('radio', { name: 'Single Day' }).click();
  await expect(card.getByText('Select multiple dates')).toBeHidden();
});

test('a shift whose site was removed waits until another is chosen', async ({ page }) => {
  await enter(page, 'business');
  await composeShift(page, { rate: '$33.50', start: '07:00 PM', end: '11:00 PM' });
  await page.getByRole('radio', { name: /^200 Terrace Road/ }).click();
  await go(page, 'company-dashboard/other-addresses');
  await press(page, 'DELETE');
  // Waits for the removal to be through before the composed shift is opened again.
  await expect(button(page, 'DELETE')).toHaveCount(0);

  await go(page, 'company-dashboard/broadcast-request');
  // Nothing is composed anew: the shift is still there but has lost its address, and it must not
  // go to another one unasked.
  await press(page, 'BROADCAST SHIFT');
  await answer(page, 'Select an address', 'DISMISS');
  // This is the fault beside the field. It outlasts the dismissed message and goes as soon as an
  // address is chosen.
  const fault = page.getByRole('alert').filter({ hasText: 'Select an address' });
  await expect(fault).toBeInViewport();
  await page.getByRole('radio', { name: /^100 Kettle Street/ }).click();
  await expect(fault).toBeHidden();
  await press(page, 'BROADCAST SHIFT');
  await answer(page, 'Successfully created the shift', 'DISMISS');
});

test('a worker gets one offer, at the rate that the button names, for the shift that was composed', async ({
  page,
}) => {
  await open(page, 'business', 'company-dashboard/direct-hire');
  // The 15th of next month lies ahead on whatever day the test runs.
  await press(page, 'Next month');
  // Matches a name such as "Friday January 15 2027", while the composed date has commas, as in
  // "Friday, January 15, 2027".
  await button(page, /^\w+ \w+ 15 \d+$/).click();
  const date = page.getByText(/^\w+, \w+ \d+, \d+$/);
  // Waits for the pick to arrive, since `innerText` would read the old date without complaint.
  await expect(date).toContainText(' 15, ');
  const composed = await date.innerText();
  // The home takes the page off the stack, but not what was composed there.
  await go(page, 'company-dashboard/home');
  await go(page, 'company-dashboard/direct-hire');
  await expect(date).toHaveText(composed);
  await press(page, 'SEARCH ROSTLIES');
  const offers = callsTo(page, 'POST', /createShiftRequest$/);
  const offer = page.waitForRequest(/createShiftRequest$/);
  // Asks for $19, less than the business pays.
  await button(page, /\$20\.00 Per Hour/)
    .last()
    .dblclick();
  await answer(page, 'The Rostly will be sent a notification');
  // The rate on the button counts, 20, and not the 19 that the worker asks for.
  expect((await offer).postDataJSON()).toMatchObject({ rate: 20 });
  expect(offers).toHaveLength(1);
  await go(page, 'company-dashboard/direct-hire');
  // Once the offer is sent the composed shift is dropped, so the page starts with another date.
  await expect(date).not.toHaveText(composed);
});
