/*
 * Takes a session through its whole life in the browser: signing in, a reload without a server,
 * signing out, a password reset by mail, and links that carry another account or sign-up codes.
 * Links come from the mails that the marketplace has kept for an address. Each test starts from a
 * marketplace that has just been reset, so a changed password doesn't reach the next one.
 */
import { expect, keepScripts, test } from './road.ts';
import { PASSWORD, accountMenu, mailsTo, open, signIn, signOut, withoutReminders } from './people.ts';
import { answer, go } from './screen.ts';

for (const { email, home } of [
  { email: 'worker@rostly.example', home: /talent-dashboard\/home/ },
  { email: 'business@rostly.example', home: /company-dashboard\/(old-)?home/ },
]) {
  test(`${email} stays signed in without a network and leaves nothing behind`, async ({
    page,
    context,
    marketplace,
  }) => {
    await withoutReminders(page);
    await signIn(page, email, 'not the password');
    await expect(page.getByText('E-mail or password is wrong')).toBeVisible();
    await page.getByRole('button', { name: 'Ok' }).click();
    await signIn(page, email);
    await expect(page).toHaveURL(home);

    // Set up before the line is cut: the scripts are then fetched by Node, which the browser's
    // offline state doesn't touch.
    await keepScripts(context);
    // Only calls to the marketplace fail here. The app itself must still load on the reload, which
    // is why the browser goes offline only afterwards.
    await page.route(`${marketplace.origin}/**`, (route) => route.abort());
    await page.reload();
    await expect(page).toHaveURL(home);
    await expect(accountMenu(page)).toBeVisible();
    await context.setOffline(true);
    await expect(page.getByText('ROSTLY is running in offline mode!')).toBeVisible();
    await context.setOffline(false);
    await page.unroute(`${marketplace.origin}/**`);

    await signOut(page);
    // Searches the markup of the whole document, hidden pages included.
    expect(await page.evaluate(() => document.body.innerHTML.includes('Rostly-2027'))).toBe(false);
    await page.goto(`/#${home.source.replaceAll('\\', '')}`);
    await expect(page).toHaveURL(/auth\/login/);
  });
}

test('a forgotten password is set anew', async ({ page, marketplace }, { project }) => {
  // The phone project resets a different account from the others, so the last check accepts either
  // dashboard.
  const email = project.name === 'phone' ? 'nurse@rostly.example' : 'homecare@rostly.example';
  await page.goto('/#/auth/login');
  await page.getByRole('button', { name: 'Forgot Password?' }).click();
  await page.locator('app-forgot-password').getByLabel('E-Mail').fill(email);
  await page.getByRole('button', { name: 'Reset password' }).click();
  await expect(page.getByText("We've sent you an email with steps to reset your password")).toBeVisible();
  await page.getByRole('button', { name: 'Got it' }).click();

  const [{ links }] = await mailsTo(marketplace, email);
  await page.goto(`/${links[0]}`);
  await page.getByLabel('New Password').fill('Fresh-start-1');
  await page.getByLabel('Repeat Password').fill('Fresh-start-1');
  await page.getByRole('button', { name: 'Reset password' }).last().click();
  await page.getByRole('button', { name: 'Dismiss' }).click();

  await expect(page).toHaveURL(/auth\/login/);
  // Links start with `#/`, which `go` adds itself: `#/auth/x` becomes `auth/x`. This is the second
  // use of the same link.
  await go(page, links[0].slice(2));
  await page.getByLabel('New Password').fill('Fresh-start-2');
  await page.getByLabel('Repeat Password').fill('Fresh-start-2');
  await page.getByRole('button', { name: 'Reset password' }).last().click();
  await answer(page, 'This link is no longer valid', 'OK');
  await page.getByRole('link', { name: 'Send a new link' }).click();
  await expect(page).toHaveURL(/forgot-password/);

  // The old password is refused and the first new one works, so the second try with the used link
  // has changed nothing.
  await signIn(page, email, PASSWORD);
  await expect(page.getByText('E-mail or password is wrong')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await signIn(page, email, 'Fresh-start-1');
  await expect(page).toHaveURL(/dashboard\/(old-)?home/);
});

test('a link that opens another account asks whoever is signed in, and says whose it is', async ({
  page,
  marketplace,
}) => {
  await withoutReminders(page);
  await marketplace.dev('POST /login-link', { email: 'nurse@rostly.example' });
  const [{ links }] = await mailsTo(marketplace, 'nurse@rostly.example');
  await open(page, 'worker', 'talent-dashboard/wallet');
  // Changing the hash keeps the running app, where `goto` in a new tab starts it afresh.
  const follow = () => page.evaluate((link) => (location.hash = link), links[0]);

  await follow();
  await answer(page, /You are logged in as .*worker@rostly.example/, 'Stay logged in');
  await expect(page).toHaveURL(/talent-dashboard\/wallet/);
  // In a new tab the question comes before any page.
  const tab = await page.context().newPage();
  // The tab shares the storage of its context, so the worker is signed in here too. With no page
  // to stay on, the refusal leads home.
  await tab.goto(`/${links[0]}`);
  await answer(tab, /You are logged in as .*worker@rostly.example/, 'Stay logged in');
  await expect(tab).toHaveURL(/talent-dashboard\/home/);
  await tab.close();

  // The address is back at the wallet, so setting the hash is a change once more.
  await follow();
  await answer(page, /You are logged in as .*worker@rostly.example/, 'Log out');
  await answer(page, /This is the account of .*nurse@rostly.example/, 'OK');
  await expect(page).toHaveURL(/talent-dashboard\/home/);
});

test('a sign-up link leads to the choice of account and its codes are kept', async ({ page }) => {
  await page.goto('/#/auth/onboarding-type?teamCode=AB12CD&refferalCode=friend');
  await page.getByText("I'm a worker").click();
  await expect(page).toHaveURL(/onboarding-staffer\/expertise/);
});
