/*
 * Works on the requests that a business has already posted: hiring an applicant, changing a rate,
 * deleting, and refusing a rate that can't be read. Three of the roads start from `openRequest`,
 * which signs in and picks a card with applicants. They then check what the card shows afterwards,
 * or count the calls that went out.
 */
import type { Locator, Page } from '@playwright/test';
import { open } from './people.ts';
import { expect, test } from './road.ts';
import { arrived, button, callsTo, modal } from './screen.ts';

/** The first open request that somebody has applied for. */
async function openRequest(page: Page): Promise<Locator> {
  await open(page, 'business', 'company-dashboard/shift-requests/open/false');
  const cards = page.locator('app-shift-request-card');
  // `allTextContents` takes whatever is there at once, so the cards have to be loaded first.
  await expect(button(cards, /^Hire/).first()).toBeAttached();
  const texts = await cards.allTextContents();
  // The card is held by its position and not by its text, so it can still be found after its rate
  // or its count has changed.
  return cards.nth(texts.findIndex((text) => text.includes('Contractors who applied')));
}

// Without a status the connection breaks off, and with 504 an error comes in place of the real
// answer. Both leave the business unsure.
for (const status of [undefined, 504]) {
  test(`a hire whose answer is lost (${status ?? 'line cut'}) is sent once and shows as made`, async ({
    page,
    marketplace,
  }) => {
    const request = await openRequest(page);
    const pending = Number(/(\d+) Pending confirmation/.exec((await request.textContent())!)![1]);
    const hires = callsTo(page, 'POST', /\/hire$/);
    await marketplace.dev('POST /next', { call: 'POST /api/v2/jobs', lost: 'answer', status });

    await button(request, /^Hire/).first().dblclick();
    await expect(page.getByText('may or may not have gone through')).toBeVisible();
    await button(page, 'Dismiss').click();
    // The hire was made although its answer was lost: a card with 2 pending confirmations must now
    // show 3.
    await expect(request).toContainText(`${pending + 1} Pending confirmation`);
    expect(hires).toHaveLength(1);
  });
}

test('a business raises the rate of a request, and keeps the request when it says no', async ({ page }) => {
  const request = await openRequest(page);
  await button(request, /^CHANGE RATE/).click();
  await page.getByRole('spinbutton', { name: 'Rate' }).fill('77.25');
  await button(page, 'Update').click();
  await button(page, 'Pay $77.25').click();
  await button(page, 'Dismiss').click();
  await expect(request).toContainText('$77.25/hour');

  await button(request, /^DELETE SHIFT/).click();
  await button(page, 'No').click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // The window is gone and the card still stands, with the rate from before the question.
  await expect(request).toContainText('$77.25/hour');
});

test('the window of a small phone shows the fee of a late deletion, and for which shift', async ({
  page,
  isMobile,
  marketplace,
}) => {
  test.skip(!isMobile, 'Desktops have the room');
  const halfAnHour = 1800;
  // The marketplace's clock counts in seconds and the page's in milliseconds, so 1800 becomes
  // 1,800,000 there. Both go back alike and before the app opens, or the two would disagree on how
  // late the deletion is.
  await marketplace.dev('POST /clock', { advance: -halfAnHour });
  await page.clock.setFixedTime(Date.now() - halfAnHour * 1000);
  await page.setViewportSize({ width: 375, height: 553 });
  await open(page, 'business', 'company-dashboard/shift-requests/filled/false');
  await button(page, /^DELETE SHIFT Bartender/)
    .first()
    .click();
  const question = modal(page, 'STOP');
  // A ratio of 1 asks for the whole line to be on the screen, without any scrolling.
  await expect(question.getByText(/plus fee and tax\.$/)).toBeInViewport({ ratio: 1 });
  await expect(question.getByText(/^Bartender, /)).toBeInViewport({ ratio: 1 });
});

test('a rate that the browser cannot read is never taken for another', async ({ page }) => {
  const request = await openRequest(page);
  // Any PUT at all counts, so a rate read as 99 and saved from either form would show up here.
  const saves = callsTo(page, 'PUT', /./);
  const refused = async (field: Locator, press: string, fault: string) => {
    // Of the letters that some browsers let in, an "e" is one that all of them do.
    await field.fill('');
    // Typed key by key, because `fill` refuses text that isn't a number in a number field. For
    // "99e" the browser reports an empty value.
    await field.pressSequentially('99e');
    await button(page, press).click();
    await expect(page.getByText(fault)).toBeVisible();
    await expect(field).toBeFocused();
  };
  await button(request, /^CHANGE RATE/).click();
  await refused(page.getByRole('spinbutton', { name: 'Rate' }), 'Update', 'Enter the rate in digits, such as 26.50');
  await button(page, 'Cancel').click();

  await button(request, /^EDIT SHIFT/).click();
  await expect(page).toHaveURL(/edit/);
  // The address changes before the page is ready, so the form is touched only after this.
  await arrived(page);
  await refused(
    page.getByRole('spinbutton', { name: 'Hourly Rate' }),
    'SAVE',
    'Enter the rate in dollars and whole cents',
  );
  expect(saves).toEqual([]);
});
