/*
 * Signs businesses up from the first tap to the home page, and lets an older account accept new
 * terms. The steps build on each other: company, login, type of venue, mailed code, address,
 * agreement and logo. On the way single calls are made to fail, and the app is left and opened
 * again, to show that nothing typed or reached is lost. The agreements are checked at the end by
 * fetching the mailed PDFs and reading their text.
 */
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import type { OwnMarketplace } from '../scripts/own-marketplace.ts';
import { mailsTo, signIn } from './people.ts';
import { expect, test } from './road.ts';
import { press } from './screen.ts';
import { composeShift } from './shifts.ts';
import {
  BUSINESS_HOME,
  acceptAgreement,
  addLogo,
  beginAsBusiness,
  enterCode,
  fillCompany,
  fillCompanyLogin,
  mailedCode,
} from './signing-up.ts';

/** The text of every agreement that was mailed to the address. */
async function mailedAgreements(marketplace: OwnMarketplace, email: string): Promise<string[]> {
  // One mail may hold several links, so they are flattened into one list before the PDFs are
  // picked out.
  const links = (await mailsTo(marketplace, email))
    .flatMap((mail) => mail.links)
    .filter((link) => link.endsWith('.pdf'));
  return Promise.all(
    links.map(async (link) => {
      const pdf = await getDocument({ data: await (await fetch(link)).arrayBuffer() }).promise;
      // PDF pages are counted from 1, the array from 0. `Promise.all` keeps the pages in order,
      // whichever is read first.
      const pages = Array.from({ length: pdf.numPages }, async (_, index) =>
        (await pdf.getPage(index + 1)).getTextContent(),
      );
      const items = (await Promise.all(pages)).flatMap((content) => content.items);
      // Not every item carries text; marks of structure have no `str` and count as empty. Joined
      // pieces leave uneven gaps, so runs of white space become one blank and a phrase can be
      // matched across lines.
      return items
        .map((item) => ('str' in item ? item.str : ''))
        .join(' ')
        .replace(/\s+/g, ' ');
    }),
  );
}

test('a care home in Houston signs up, from the first tap to its home', async ({ page, marketplace }) => {
  const email = 'rosa@magnolia.example';
  await beginAsBusiness(page);

  await test.step('three steps that lose nothing', async () => {
    await press(page, 'NEXT');
    await expect(page.getByText('Please fill all the required fields')).toBeVisible();
    await press(page, 'OK');
    await expect(page.getByLabel('First Name')).toBeFocused();
    await fillCompany(page, 'Magnolia House', '26 Magnolia Drive');
    // The check of the name never reaches the server. The form must keep its values, so that a
    // second NEXT is enough.
    await marketplace.dev('POST /next', { call: 'POST /api/users/ensureCompanyName', lost: 'request' });
    await press(page, 'NEXT');
    await expect(page.getByText('Something went wrong, please try again')).toBeVisible();
    await press(page, 'OK');
    await press(page, 'NEXT');

    // Typed with blanks and capitals on purpose. The code is looked up under the plain lower-case
    // address, so the app or the server has to tidy it.
    await fillCompanyLogin(page, ' Rosa@Magnolia.example ');
    await press(page, 'BACK');
    await expect(page.getByLabel('Address*')).toHaveValue(/26 Magnolia Drive/);
    await press(page, 'NEXT');
    await expect(page.getByLabel('Repeat Password')).toHaveValue('Garden-view-7');
    await press(page, 'NEXT');

    // The venue types depend on the company type, so a choice of Hotel must not survive the change
    // to Healthcare.
    await page.getByLabel('Select Company Type').selectOption('Hospitality');
    await page.getByLabel('Select Venue Type').selectOption('Hotel');
    await page.getByLabel('Select Company Type').selectOption('Healthcare');
    await expect(page.getByLabel('Select Venue Type')).toHaveValue('');
    await page.getByLabel('Select Venue Type').selectOption('Retirement');
    await press(page, 'Save and Continue');
  });

  await test.step('a wrong code, then the mailed one', async () => {
    const code = await mailedCode(marketplace, email);
    // Picks a code that is surely wrong, even if the mailed one happens to be 000000.
    await enterCode(page, code === '000000' ? '111111' : '000000');
    await expect(page.getByText('Your verification code is invalid')).toBeVisible();
    await press(page, 'OK');
    await enterCode(page, code);
    await expect(page.getByText('WELL DONE!')).toBeVisible();
    await press(page, 'Continue');
    await expect(page.locator('app-company-information')).toHaveCount(0);
  });

  await test.step('the address, and the agreement after the app was closed', async () => {
    await expect(page.getByRole('heading', { name: 'Address Confirmation' })).toBeVisible();
    await press(page, 'NEXT');
    await expect(page).toHaveURL(/business-contract/);
    // Loads the app from its start address, as if it had been closed. It must return to the
    // agreement and not begin again.
    await page.goto('/');
    await expect(page.getByText('a corporation under the laws of Texas')).toBeVisible();
    // The legal name may differ from the one given at first; this one must appear in the mailed
    // agreement.
    await page.getByLabel('Company Name').fill('Magnolia House LLC');
    await acceptAgreement(page);
  });

  await addLogo(page);
  // A list of one: exactly one agreement may be mailed. It names the company, the law of its state
  // and the address it was accepted from, which is the local machine here.
  expect(await mailedAgreements(marketplace, email)).toEqual([
    expect.stringMatching(/^Rostly, Inc\. - General.*Magnolia House LLC.*laws of Texas.*from 127\.0\.0\.1 IP address/),
  ]);
});

test('a business with old terms is asked once to sign anew', async ({ page, marketplace }) => {
  const email = 'signup@rostly.example';
  // Puts the account at the payment step without walking through those before it. Logging out and
  // in again must lead back there.
  await marketplace.dev('PATCH /user', { email, currentNavStep: 'PAYMENT_AT_SIGNUP' });
  await signIn(page, email);
  await press(page, 'Logout');
  await expect(page).toHaveURL(/auth\/login/);
  await signIn(page, email);
  await press(page, 'Add payment details');
  // Declines one checkout only, so the same card works when the payment is begun again.
  await marketplace.dev('POST /next', {
    call: 'POST /api/users/checkout',
    status: 402,
    text: 'Your card was declined',
  });
  await press(page, 'Authorize');
  await expect(page.getByText('Your card was declined')).toBeVisible();
  await press(page, 'OK');
  await press(page, 'Add payment details');
  await press(page, 'Authorize');
  await addLogo(page);

  const post = async () => {
    await composeShift(page, { rate: '$31.50', start: '06:00 PM', end: '11:00 PM' });
    await press(page, 'BROADCAST SHIFT');
  };
  // This first post is held back until the new terms are accepted, so the shift has to be composed
  // once more afterwards.
  await post();
  await press(page, 'Review and Accept Document');
  await expect(page.getByRole('heading', { name: 'Rostly Terms and Hospitality Addendum' })).toBeVisible();
  // Sending fails once. The second Accept must finish the job, and the mailbox must still hold a
  // single agreement.
  await marketplace.dev('POST /next', { call: 'POST /api/users/contractSend', status: 422 });
  await press(page, 'Accept');
  await expect(page.getByText('Your agreement could not be sent.')).toBeVisible({ timeout: 30_000 });
  await press(page, 'OK');
  await press(page, 'Accept');
  await expect(page).toHaveURL(BUSINESS_HOME, { timeout: 30_000 });
  expect(await mailedAgreements(marketplace, email)).toEqual([expect.stringContaining('Hospitality Client Addendum')]);

  // The same shift now goes straight through: the terms are asked for once.
  await post();
  await expect(page.getByText('Successfully created the shift')).toBeVisible();
});
