/*
 * Plays notifications in a browser from both sides: the list page of a business, and the drawer
 * and popup on a worker's home. A road signs in, lets `card` scroll to the notification it needs,
 * presses a button there or in the popup, and answers the message that follows. Faults are
 * prepared through `marketplace.dev` shortly before the step that should meet them, and waits for
 * a request are set up before the click that causes it. The last test is about a notification
 * setting instead.
 */
import type { Locator, Page } from '@playwright/test';
import { enter, open, userSaved, withoutReminders } from './people.ts';
import { expect, test } from './road.ts';
import { answerHeading, button, callsTo, go } from './screen.ts';

test.use({ permissions: ['geolocation'], geolocation: { latitude: 43.65, longitude: -79.38 } });

const drawer = (page: Page) => page.locator('app-notification-list');
const popup = (page: Page) => page.locator('app-notification-popup');
/**
 * Only the start of the name is matched, because more may follow the word while something is
 * unread.
 */
const tab = (page: Page) => button(page, /^Notifications/).locator('visible=true');

async function openDrawer(page: Page, name: string): Promise<void> {
  // Has to come before the sign-in, as a route catches only the requests made after it is set.
  await withoutReminders(page);
  // The drawer shows what the home has stored of them.
  const settings = page.waitForResponse(/\/api\/settings\//);
  await enter(page, name);
  await settings;
  await tab(page).click();
  await expect(drawer(page)).toBeVisible();
}

/** Scrolls down to the first card with this text: cards are drawn as they come near. */
async function card(page: Page, text: RegExp, having?: string): Promise<Locator> {
  const cards = page.locator('shared-notification-card, app-employer-notification-card');
  // Without `having` the second filter is undefined and leaves nothing out. The locator searches
  // again at each use, so a card that loses its `having` button no longer matches.
  const found = cards.filter({ hasText: text, has: having ? button(page, having) : undefined }).first();
  await expect(cards.first()).toBeAttached();
  // `count` doesn't wait, so each round looks once and, if the card isn't there, brings the last
  // drawn one into view to get more drawn. The scroll then fails within 300 ms, and the next round
  // starts 50 ms later.
  await expect(async () => {
    if (!(await found.count())) await cards.last().evaluate((last) => last.scrollIntoView());
    await found.scrollIntoViewIfNeeded({ timeout: 300 });
  }).toPass({ intervals: [50] });
  return found;
}

async function details(page: Page, text: RegExp): Promise<Locator> {
  // The popup is found on the whole page, not by its card, so an earlier one must have closed
  // before the next opens.
  await button(await card(page, text), /^See details/).click();
  return popup(page);
}

test('a business hires from a notification, the worker confirms, the business sees the credentials', async ({
  page,
  anotherPage,
  marketplace,
}) => {
  await open(page, 'business', 'company-dashboard/notifications');
  const hires = callsTo(page, 'POST', /applicants\/\w+\/hire$/);
  const applicant = await card(page, /responded by Sam/, 'Hire');
  await marketplace.dev('POST /next', { call: 'PUT /api/jobs/:id/isStaffer', status: 409, text: 'Busy' });
  await button(applicant, 'Hire').click();
  await answerHeading(page, 'Sorry!');
  await button(applicant, 'Hire').dblclick();
  await answerHeading(page, 'Request Approved!');
  await expect(applicant).toHaveCount(0);
  // Three clicks, one POST: the refused `isStaffer` call stopped the first try before its hire,
  // and the double click after it counts once.
  expect(hires).toHaveLength(1);
  // The title is still scrolled out of sight, so the hire hasn't thrown the list back to its top.
  await expect(page.getByRole('heading', { level: 1 })).not.toBeInViewport();

  const worker = await anotherPage();
  await openDrawer(worker, 'worker');
  const confirmed = worker.waitForResponse((reply) => reply.url().includes('/confirmJob/') && reply.ok());
  await button(await details(worker, /hired you as line cook for the shift/), 'Confirm').dblclick();
  // Reopening the details before the answer could still show the state from before the
  // confirmation.
  await confirmed;
  await expect(button(await details(worker, /hired you as line cook for the shift/), 'Close')).toBeVisible();
  // Checked after "Close" is visible, since a popup that is still empty would have no "Confirm"
  // either.
  await expect(button(popup(worker), 'Confirm')).toHaveCount(0);

  await page.reload();
  await button(await card(page, /Sam/i, 'View Credentials'), 'View Credentials').click();
  await expect(page.locator('app-view-certificate-modal')).toBeVisible();
});

test('a worker answers direct offers; the badge stays gone', async ({ page, marketplace }) => {
  await openDrawer(page, 'worker');
  await expect(drawer(page).getByRole('heading', { name: 'Message of the day' })).toBeVisible();
  const offer = /Copper.*would like to have you/;
  const group = /would like to have you.*shifts/;

  await marketplace.dev('POST /next', { call: 'PUT /api/recurringShifts', status: 409, text: 'Not now' });
  await button(await details(page, group), 'Cancel Shift').click();
  await expect(page.getByText('Not now')).toBeVisible();
  await answerHeading(page, 'Sorry');
  await button(await details(page, group), 'Cancel Shift').click();
  await answerHeading(page, 'Job rejected');

  // The confirmation reaches the marketplace and only its answer is lost, so the popup must offer
  // "Close" afterwards although the page could only say "No answer".
  await marketplace.dev('POST /next', { call: 'PUT /api/jobs/:id/acceptHireRequest', lost: 'answer' });
  await button(await details(page, offer), 'Confirm').click();
  await answerHeading(page, 'No answer');
  await expect(button(await details(page, offer), 'Close')).toBeVisible();
  await expect(button(popup(page), 'Cancel Shift')).toHaveCount(0);
  await button(popup(page), 'Close').click();

  // Closing the drawer marks everything as seen. The reload has to wait for that reply, or it
  // could cut the request off and bring the badge back.
  const marked = page.waitForResponse(
    (reply) => reply.url().includes('updateViewStatusForAll') && reply.status() === 200,
  );
  await button(page, 'Close Notifications').click();
  await marked;
  await page.reload();
  // A string has to match the whole name, so anything added to "Notifications" fails here, though
  // `tab` would still find the button.
  await expect(tab(page)).toHaveAccessibleName('Notifications');
});

test('a worker declines, and leaves the drawer for other pages', async ({ page }) => {
  await openDrawer(page, 'worker');
  for (const hire of [/hired you as line cook for 3 shifts/, /hired you as event server/]) {
    await button(await details(page, hire), 'Decline Shift').click();
    await answerHeading(page, 'Job rejected');
  }
  await button(page, 'Close Notifications').click();
  await expect(drawer(page)).toHaveCount(0);

  await tab(page).click();
  const group = /looking for a bartender for 3 shifts/;
  await button(await details(page, group), 'Apply').click();
  await expect(page).toHaveURL(/shift-details/);
  await expect(button(page.locator('app-detail'), 'Apply')).toBeEnabled();
  await expect(drawer(page)).toHaveCount(0);

  // While one page slides over another both can be visible, and `tab` could then match two
  // buttons.
  await expect(page.locator('app-talent-home')).toBeHidden();
  await tab(page).click();
  await button(await details(page, /verify your hours/), 'Verify Hours').click();
  await expect(page).toHaveURL(/unverified-hours/);
  await expect(page.locator('page-shift-details')).toBeHidden();
  await expect(drawer(page)).toHaveCount(0);

  await tab(page).click();
  // The offer is still listed: "Apply" in the popup only led to the shift's page, where nothing
  // was pressed.
  await button(await details(page, group), 'Decline').click();
  await expect(page.getByText(group)).toHaveCount(0);
  await expect(page.locator('ion-loading')).toHaveCount(0);

  // Leaving with the browser's back button marks the notifications too, just as closing the drawer
  // does. The request alone is awaited, not its reply.
  const marked = page.waitForRequest(/updateViewStatusForAll/);
  await page.goBack();
  await marked;
  await expect(drawer(page)).toHaveCount(0);
});

test('"Still Working ?" ends the shift once, and says why not', async ({ page, marketplace }) => {
  await openDrawer(page, 'hana.field');
  // The marketplace refuses with a bare code, and the page has to turn it into a sentence.
  await marketplace.dev('POST /next', {
    call: 'POST /api/tracker/stop',
    status: 400,
    text: 'USER_NOT_ON_JOB_LOCATION',
  });
  await button(await details(page, /Still Working/), 'No').click();
  await expect(page.getByText('You cannot clock out outside your job location.')).toBeVisible();
  await answerHeading(page, 'Sorry');
  await button(await details(page, /Still Working/), 'No').dblclick();
  await answerHeading(page, 'End Shift Request');
  await expect(button(await details(page, /Still Working/), 'Close')).toBeVisible();
  await expect(button(popup(page), 'No')).toHaveCount(0);
});

test('a failed load is not an empty list, and only "Yes" clears', async ({ page, marketplace }) => {
  await enter(page, 'business');
  // Prepared after the sign-in, so that no call made on the first page can use it up.
  await marketplace.dev('POST /next', { call: 'GET /api/notifications/myNotificationsUpdated', status: 500 });
  await go(page, 'company-dashboard/notifications');
  await expect(button(page, 'Try again')).toBeVisible();
  await expect(page.getByText('No Notifications Found.')).toHaveCount(0);
  const listed = page.waitForResponse(
    (reply) => reply.url().includes('myNotificationsUpdated') && reply.status() === 200,
  );
  await button(page, 'Try again').click();
  const { notifications } = (await (await listed).json()) as { notifications: { _id: string }[] };

  // Takes an id from the list just received, so there must be at least four notifications. An
  // address with an id shows that one alone, without the button to clear.
  await go(page, `company-dashboard/notifications?id=${notifications[3]._id}`);
  await expect(page.locator('app-employer-notification-card')).toHaveCount(1);
  await expect(button(page, 'Clear Previous Notifications')).toHaveCount(0);

  await go(page, 'company-dashboard/notifications');
  const clearings = callsTo(page, 'POST', /dismissOld/);
  const clear = button(page, 'Clear Previous Notifications');
  // It stands below the last one.
  await expect(async () => {
    // `evaluateAll` runs even when nothing matches, so a missing end doesn't block the round.
    // Cards drawn on the way push the end further down, hence the repeated scrolling.
    await page.locator('app-list-end').evaluateAll((ends) => ends.at(0)?.scrollIntoView());
    await expect(clear).toBeVisible({ timeout: 500 });
  }).toPass();
  for (const choice of ['No', 'Yes']) {
    // Sends the click straight to the button, with no scrolling or check of its position, which
    // can still shift as cards are drawn.
    await clear.dispatchEvent('click');
    await answerHeading(page, 'Dismiss Notifications', choice);
  }
  await expect.poll(() => clearings.length).toBe(1);
});

test('a switch is saved, and goes back when that fails', async ({ page, marketplace }) => {
  await open(page, 'worker', 'talent-dashboard/notification-preferences');
  const sms = page.getByRole('switch', { name: 'SMS' });
  // Read rather than assumed, so the test holds whichever way the account's switch stands.
  const checked = await sms.isChecked();
  await marketplace.dev('POST /next', { call: 'PUT /api/users/', status: 409, text: 'Not now' });
  await sms.click();
  await answerHeading(page, 'Sorry');
  await expect(sms).toBeChecked({ checked });

  // Set up only after the refused change is over, as it accepts a reply of any status.
  const saved = userSaved(page);
  await sms.click();
  // The change carries this one field and nothing else of the user: a switch that was on sends `{
  // enableSMS: false }`.
  expect((await saved).request().postDataJSON()).toEqual({ enableSMS: !checked });
  await page.reload();
  await expect(sms).toBeChecked({ checked: !checked });
});
