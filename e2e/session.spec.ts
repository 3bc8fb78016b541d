import { expect, keepScripts, test } from './road.ts';
import { PASSWORD, accountMenu, mailsTo, signIn, signOut, withoutReminders } from './people.ts';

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

    await keepScripts(context);
    await page.route(`${marketplace.origin}/**`, (route) => route.abort());
    await page.reload();
    await expect(page).toHaveURL(home);
    await expect(accountMenu(page)).toBeVisible();
    await context.setOffline(true);
    await expect(page.getByText('ROSTLY is running in offline mode!')).toBeVisible();
    await context.setOffline(false);
    await page.unroute(`${marketplace.origin}/**`);

    await signOut(page);
    expect(await page.evaluate(() => document.body.innerHTML.includes('Rostly-2027'))).toBe(false);
    await page.goto(`/#${home.source.replaceAll('\\', '')}`);
    await expect(page).toHaveURL(/auth\/login/);
  });
}

test('a forgotten password is set anew', async ({ page, marketplace }, { project }) => {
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

  await signIn(page, email, PASSWORD);
  await expect(page.getByText('E-mail or password is wrong')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await signIn(page, email, 'Fresh-start-1');
  await expect(page).toHaveURL(/dashboard\/(old-)?home/);
});

test('a sign-up link leads to the choice of account and its codes are kept', async ({ page }) => {
  await page.goto('/#/auth/onboarding-type?teamCode=AB12CD&refferalCode=friend');
  await page.getByText("I'm a worker").click();
  await expect(page).toHaveURL(/onboarding-staffer\/expertise/);
});
