/*
 * Drives the app in a browser while files or calls go missing, and expects it to recover by itself
 * or at the next press. Losses come about in two ways: `page.route` aborts what the browser asks
 * for, and `marketplace.dev('POST /next', …)` arranges the fate of a coming call to the server.
 * Such an arrangement has to be made before the press that causes the call. The steps of the last
 * test build on one signed-in page, apart from the newcomer's, so they need their order.
 */
import type { Page } from '@playwright/test';
import { signIn, withoutReminders } from './people.ts';
import { expect, test } from './road.ts';
import { answer, button, callsTo, go, press } from './screen.ts';
import { beginAsWorker, enterCode, fillAccount, mailedCode } from './signing-up.ts';

test.use({ permissions: ['geolocation'], geolocation: { latitude: 43.65, longitude: -79.38 } });

const SOON = { timeout: 5000 };
/**
 * Three times as long as `SOON`: an expectation with `SOON` fails if the app waits for the delayed
 * answer before it goes on.
 */
const SILENCE = { delay: 15_000, isLasting: true };

/** Does something while the app's own files are lost. What people type and press still reaches the marketplace. */
async function withLostScripts(page: Page, act: () => Promise<unknown>): Promise<void> {
  // What the page is still loading has to be in first. Otherwise the abort would also hit files
  // that were asked for before `act`.
  await page.waitForLoadState('networkidle');
  // The pattern holds the page's own origin, so calls to another origin still get through.
  const app = `${new URL(page.url()).origin}/**`;
  await page.route(app, (route) => route.abort());
  await act();
  await page.unroute(app);
}

test('the first page comes with its looks, texts and icons, whatever is lost on the way', async ({ page }) => {
  // Each of these is lost once: `delete` returns true for the first request, which is aborted, and
  // a second request for the same file no longer finds its name here.
  const lost = new Set(['main-', 'en.json', 'icons-first']);
  let areStylesLost = true;
  await page.route('**/*', (route) => {
    const name = [...lost].find((file) => route.request().url().includes(file));
    // The styles go by the flag instead of the set, so they stay lost through repeated requests
    // until the test clears it.
    const isLost = name ? lost.delete(name) : areStylesLost && route.request().url().includes('styles-');
    return isLost ? route.abort() : route.fallback();
  });
  await page.goto('/#/auth/forgot-password');
  await expect(page.getByText('This is taking long')).toBeVisible();
  // Attached, not visible: the heading is already in the document, but the page isn't shown as
  // long as its styles are missing.
  await expect(page.getByRole('heading', { name: 'Password Recovery' })).toBeAttached();
  areStylesLost = false;
  await press(page, 'Try again');
  await expect(page.getByRole('heading', { name: 'Password Recovery' })).toBeVisible();
  await expect(page.getByText('This is taking long')).toBeHidden();

  await go(page, 'auth/login');
  await expect(page.getByText('Forgot Password?')).toBeVisible();
  // The check is false while the font that covers this character is still loading, hence the poll.
  await expect.poll(() => page.evaluate(() => document.fonts.check('1em Icons', '\uf061'))).toBe(true);
  // An empty set proves that all three files were really asked for and lost. Without this the test
  // could pass with nothing aborted.
  expect(lost.size).toBe(0);
});

test("a team's invitation that is lost after the sign-up is brought at the next start", async ({
  page,
  marketplace,
}) => {
  const joins = callsTo(page, 'PUT', /addUserInATeam/);
  await beginAsWorker(page, 'auth/onboarding-type?teamCode=SUMR25');
  await fillAccount(page, 'maya@mill.example');
  await press(page, 'Sign up');
  // Arranged between the sign-up and the code, so that the call which follows the code is the one
  // that gets lost.
  await marketplace.dev('POST /next', { call: 'PUT /api/teams/addUserInATeam', lost: 'request' });
  await enterCode(page, await mailedCode(marketplace, 'maya@mill.example'));
  await expect(page).toHaveURL(/talent-dashboard/);
  // The first round sees the lost call and reloads; the second sees the call made again by the
  // restarted app. The length is exact, so a third call by then would fail it.
  for (const count of [1, 2]) {
    await expect.poll(() => joins).toHaveLength(count);
    await page.reload();
  }
});

test('a first visit over a weak line has no dead button', async ({ page, anotherPage, marketplace }) => {
  await withoutReminders(page);

  await test.step('a wrong password leaves the invitation by which somebody came', async () => {
    await page.goto('/#/talent-dashboard/add-as-team?teamCode=SUMR25');
    await marketplace.dev('POST /next', { call: 'POST /auth/local', status: 401, text: 'Not your password' });
    await signIn(page, 'worker@rostly.example', 'mistyped');
    await answer(page, 'Not your password', 'Ok');
    // Signs in again without opening the invitation's address anew. The team code below can
    // therefore only come from what the app kept through the failure.
    await signIn(page, 'worker@rostly.example');
    await expect(page).toHaveURL(/add-as-team\?teamCode=SUMR25/);
  });

  await test.step('a login whose page is lost leads there once the line is back', async () => {
    const newcomer = await anotherPage();
    await signIn(newcomer, 'newcomer@rostly.example', 'mistyped');
    await press(newcomer, 'Ok');
    await withLostScripts(newcomer, async () => {
      await signIn(newcomer, 'newcomer@rostly.example');
      await expect(newcomer.getByText("This page can't be opened")).toBeVisible();
    });
    await answer(newcomer, "This page can't be opened", 'Try again');
    await expect(newcomer).toHaveURL(/onboarding-staffer/);
  });

  await test.step('what a button needs is lost, told of, and there at the next press', async () => {
    await go(page, 'talent-dashboard/home');
    // The first button leads to the second, so the press after the loss, at the end of a round, is
    // also what brings up the button of the next round.
    for (const name of [/^Apply for shift/, 'Apply to this shift']) {
      const apply = button(page, name).first();
      await expect(apply).toBeVisible();
      await withLostScripts(page, async () => {
        // Two presses, since the message has to come again and the button has to stay usable after
        // a first failure.
        for (const _ of [1, 2]) {
          await apply.click();
          await answer(page, "This can't be opened yet", 'OK');
        }
      });
      await apply.click();
    }
    await answer(page, 'You have successfully requested this shift!');
  });

  await test.step("a notification's button doesn't wait until the notification is marked", async () => {
    await marketplace.dev('POST /next', { call: 'PUT /api/notifications', ...SILENCE });
    await button(page, /^Notifications/)
      .locator('visible=true')
      .click();
    await press(page.locator('shared-notification-card', { hasText: 'verify your hours' }), /^See details/);
    await press(page, 'Verify Hours');
    await expect(page).toHaveURL(/unverified-hours/, SOON);
  });

  await test.step('a withdrawal is told at once, however long the wallet takes', async () => {
    await go(page, 'talent-dashboard/wallet');
    await press(page, 'Withdraw');
    await page.getByLabel('Amount').fill('10');
    // Arranged just before the confirmation, so that the silence falls on the reading of the
    // payments that follows it.
    await marketplace.dev('POST /next', { call: 'GET /api/walletPayments', ...SILENCE });
    await press(page, 'Confirm Withdraw');
    await expect(page.getByText('Amount has been successfully withdrawn')).toBeVisible(SOON);
  });
});
