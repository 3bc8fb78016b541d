/*
 * Follows three errands from start to end: a message to support, a declaration that stands between
 * a worker and a shift, and the FAQ without a network. The first two press their deciding button
 * twice in quick succession. The tests share no state, but within each the order counts: failures
 * are arranged before the press that meets them, and the FAQ's texts must have arrived before the
 * network goes.
 */
import { mailsTo, open, signIn } from './people.ts';
import { expect, test } from './road.ts';
import { answer, go } from './screen.ts';

test('a message to support keeps its file through a failure and is sent once', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/contact-us');
  const send = page.getByRole('button', { name: 'SEND EMAIL' });
  await send.click();
  await expect(page.getByText('This field is required')).toHaveCount(2);
  await page.getByLabel('Payment or Invoice Issues').check();
  await page.getByLabel('Message').fill('The tip is counted twice');

  // Loses the next sending, presses the button and closes the message that tells of it. The form
  // isn't filled again between the calls, so what was typed has to outlast each failure.
  const failsWith = async (words: string) => {
    await marketplace.dev('POST /next', { call: 'POST /api/appInfo/sendContactUsEmail', lost: 'request' });
    await send.click();
    await answer(page, words);
  };
  await failsWith('Failed to send email. Please try again later.');
  // The file is added after the first failure, as the second is expected to name its size as a
  // possible cause.
  await page.locator('app-contact-us input[type=file]').setInputFiles('src/assets/images/clap.png');
  await failsWith('the file may be too large');
  // The second click falls into the sending of the first and must not send another mail.
  await send.dblclick();
  await expect(page.getByText('Email sent successfully')).toBeVisible();
  // The comparison is with a whole list of one entry, so a duplicate or a mail from the failed
  // attempts would break it. The text has to end with the message and, on a line of its own, the
  // file's name.
  expect(await mailsTo(marketplace, 'support@rostly.example')).toEqual([
    expect.objectContaining({ subject: 'Payment or Invoice Issues', text: expect.stringMatching(/twice\nclap\.png$/) }),
  ]);
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.getByRole('button', { name: 'UPLOAD PHOTO' })).toBeVisible();
  await expect(page.getByLabel('Message')).toHaveValue('');
});

test('an expired declaration is signed on the way to a shift, and not asked for again', async ({ page }) => {
  await signIn(page, 'eva.lake@rostly.example');
  const openShift = () => page.getByRole('button', { name: 'Apply for shift' }).first().click();
  const apply = () => page.getByRole('button', { name: 'Apply to this shift' }).click();
  await openShift();
  await page.getByRole('button', { name: 'Review' }).click();
  await page.getByText(/^I acknowledge/).click();
  await page.getByRole('button', { name: 'Complete' }).click();
  await page.locator('shared-success-popup').getByRole('button').click();
  await apply();
  await expect(page.getByRole('heading', { name: /complete the Vulnerable Sector Check Declaration/ })).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  // Signing, too, has to bear a double click.
  await page.getByRole('button', { name: 'Sign the document' }).dblclick();
  await expect(page.getByText('Thank you for your declaration')).toBeVisible();
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(page).toHaveURL(/talent-dashboard\/home/);
  // The same way as before, now without the declaration: if its heading came up again, the request
  // wouldn't go through and the last expectation would fail.
  await openShift();
  await apply();
  await expect(page.getByText('You have successfully requested this shift')).toBeVisible();
});

test('the FAQ opens for the first time without a network, in the chosen language', async ({ page, context }) => {
  // The wait begins before the page opens, or the reply could pass unnoticed. The phrase stops
  // short of the accented letter, so the match doesn't depend on how the script writes it.
  const fetchedAhead = page.waitForResponse(
    async (reply) => reply.url().endsWith('.js') && (await reply.text()).includes('Quand suis-je pay'),
  );
  await open(page, 'nurse', 'talent-dashboard/switch-language');
  await page.getByLabel('French').check();
  await expect(page.getByRole('heading', { name: 'DÉFINIR LA LANGUE' })).toBeVisible();
  // Going offline any earlier could cut off the very file that the FAQ needs.
  await fetchedAhead;
  await context.setOffline(true);
  await go(page, 'talent-dashboard/faqs');
  await page.getByRole('button', { name: 'Quand suis-je payé?' }).click();
  await expect(page.getByText('Sept jours après le quart')).toBeVisible();
});
