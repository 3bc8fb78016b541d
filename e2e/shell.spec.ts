/*
 * Checks what surrounds the pages: window title, focus, history, popups, and what happens when a
 * login or a stored session fails. Failures are arranged beforehand, either by telling the
 * marketplace how to answer a coming call or by holding a request back in the browser. The tests
 * then look at where the user ends up and whether the app can still be used from there.
 */
import type { Page } from '@playwright/test';
import { enter, signIn } from './people.ts';
import { expect, test } from './road.ts';
import { composeShift } from './shifts.ts';

/**
 * The heading and the window title must both match the same pattern. The focus is put there by
 * script, so no outline may show.
 */
async function expectHeading(page: Page, name: RegExp): Promise<void> {
  const heading = page.getByRole('heading', { level: 1, name });
  await expect(heading).toBeFocused();
  await expect(heading).toHaveCSS('outline-style', 'none');
  await expect(page).toHaveTitle(name);
}

test('each page names the window and has the focus on its heading; a refused form takes it to the field', async ({
  page,
}) => {
  await page.goto('/');
  await expectHeading(page, /^Login/);
  // Both fields are empty: both messages appear, but the focus goes to the first.
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Please enter your email address')).toBeVisible();
  await expect(page.getByText('Please enter your password')).toBeVisible();
  await expect(page.getByLabel('E-Mail')).toBeFocused();

  // The Enter key puts the focus on this button first, so the next check proves that it has moved
  // on.
  await page.getByRole('button', { name: 'Forgot Password?' }).press('Enter');
  await expectHeading(page, /^Password Recovery/);
  await page.goBack();
  await expectHeading(page, /^Login/);
  // A message greets this worker.
  await signIn(page, 'worker@rostly.example');
  await expect(page.getByRole('dialog', { name: 'Please verify your hours' })).toBeVisible();
  await expect(page).toHaveTitle(/^Welcome,/);
  // The title is already that of the page behind, while the focus stays inside the message until
  // it is closed.
  await expect(page.locator('ion-modal:focus-within')).toHaveCount(1);
  // As a phone's back button closes it.
  await page.evaluate("document.querySelector('ion-modal').dismiss(undefined, 'left')");
  await expectHeading(page, /^Welcome,/);
});

test('"Back" on a page that another site has linked to leads home', async ({ page, marketplace }) => {
  await enter(page, 'worker');
  // Puts a page outside the app into the history just before the next one, so a plain step back
  // would leave the app.
  await page.goto(marketplace.origin);
  await page.goto('/#/talent-dashboard/hello-sign');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page).toHaveURL(/talent-dashboard\/home/);
});

test('a message that leads to another page leaves the app to screen readers, at its heading', async ({ page }) => {
  await enter(page, 'business');
  await composeShift(page, { rate: '$33.50', start: '07:00 PM', end: '11:00 PM' });
  await page.getByRole('button', { name: 'BROADCAST SHIFT' }).click();
  await page.getByRole('button', { name: 'DISMISS' }).click();
  await expect(page).toHaveURL(/shift-requests/);
  await expectHeading(page, /open/i);
  // Ionic hides the outlet from screen readers while a popup is open; the mark must not outlast
  // the popup.
  await expect(page.locator('ion-router-outlet[aria-hidden]')).toHaveCount(0);
});

test('the message of a login answered with 401 stays until it is read', async ({ page, marketplace }) => {
  // Holds for one call: the same login goes through at the end of the test.
  await marketplace.dev('POST /next', { call: 'POST /auth/local', status: 401, text: 'This account is closed' });
  await signIn(page, 'worker@rostly.example');
  await expect(page.getByText('This account is closed')).toBeVisible();
  // The button is held down for a second, time enough for a message to vanish by itself.
  await page.getByRole('button', { name: 'Ok' }).click({ delay: 1000 });
  await expect(page.getByLabel('E-Mail')).toHaveValue('worker@rostly.example');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page).toHaveURL(/dashboard\/(old-)?home/);
});

for (const { link, heading, kept } of [
  { link: '/auth/reset-password/r1', heading: /^Set new password/ },
  { link: '/auth/onboarding-type?voucher=WELCOME25', heading: /^Welcome to Rostly/, kept: 'WELCOME25' },
  { link: '/talent-dashboard/wallet', heading: /^Login/ },
]) {
  test(`${link} is opened as by a visitor when the stored token has expired`, async ({ page, marketplace }) => {
    await enter(page, 'worker');
    // Unloads the app but keeps its storage. From a page of the app, the next `goto` would change
    // only the hash and start nothing anew. The 401 is ordered after this, so no call of the old
    // page can use it up.
    await page.goto('about:blank');
    await marketplace.dev('POST /next', { call: 'GET /api/users/me', status: 401 });
    await page.goto(`/#${link}`);
    await expectHeading(page, heading);
    // Takes in cookies, local storage and IndexedDB. It is polled, as the code may be saved after
    // the heading shows.
    const stored = async () => JSON.stringify(await page.context().storageState({ indexedDB: true }));
    if (kept) await expect.poll(stored).toContain(kept);
  });
}

test('the login page goes when a guard turns the way home elsewhere', async ({ page, marketplace }) => {
  const email = 'business@rostly.example';
  // A business with its sign-up unfinished, which is sent to the payment step instead of its home.
  await marketplace.dev('PATCH /user', { email, isSignupProcessComplete: false, currentNavStep: 'PAYMENT_AT_SIGNUP' });
  await signIn(page, email);
  await expect(page).toHaveURL(/payment-at-signup/);
  await expect(page.locator('app-login')).toHaveCount(0);
});

test('a login on a silent line ends after the time limit and can be tried again', async ({ page }) => {
  // Must come before the app loads, so that its timers run on this clock.
  await page.clock.install();
  // The handler never answers, so the first login hangs; `times: 1` lets the second through.
  await page.route('**/auth/local', () => undefined, { times: 1 });
  const asked = page.waitForRequest('**/auth/local');
  await signIn(page, 'worker@rostly.example');
  // The clock may jump only once the request is out, or the time limit might not be running yet.
  await asked;
  await expect(page.locator('ion-loading')).toBeVisible();
  await page.clock.fastForward(30_000);
  await expect(page.getByText('Error connecting to Rostly')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page).toHaveURL(/dashboard\/(old-)?home/);
});
