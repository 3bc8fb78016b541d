/*
 * Leads a newcomer through skills, a letter for the police and dated credentials, and an approved
 * worker through a contract, a rate and a new photo. The steps of the first test share one page
 * and build on each other, so their order matters: the count of uploads runs on from step to step.
 * Refusals and lost answers are ordered from the marketplace just before the press that is to meet
 * them, and the same action is then repeated or its outcome checked.
 */
import type { Page } from '@playwright/test';
import { mailsTo, open } from './people.ts';
import { expect, test } from './road.ts';
import { go } from './screen.ts';

const NEWCOMER = 'newcomer@rostly.example';
const WORKER = 'worker@rostly.example';
const PICTURE = 'src/assets/images/profile.png';

/**
 * Of several visible matches the last in the document wins, so an equal button further up is not
 * pressed by mistake. The exact option concerns names given as strings; a regular expression
 * matches as it is written.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
const text = (page: Page, words: string | RegExp) => page.getByText(words).filter({ visible: true }).last();

async function press(page: Page, name: string | RegExp): Promise<void> {
  await button(page, name).click();
}

/** Presses a modal's button and waits until it has closed. */
async function answer(page: Page, name: string): Promise<void> {
  // The handle is taken before the click because a locator is looked up anew at each use and could
  // then find another modal or none. The handle stays with this one element, and waiting for
  // hidden also ends when the element leaves the document.
  const modal = await page
    .locator('ion-modal')
    .filter({ has: page.getByRole('button', { name, exact: true }) })
    .last()
    .elementHandle();
  await page.locator('ion-modal').getByRole('button', { name, exact: true }).last().click();
  await modal?.waitForElementState('hidden');
}

async function upload(page: Page): Promise<void> {
  // The wait has to begin before the press, or a chooser that opens at once would be missed.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Upload file')]);
  await chooser.setFiles(PICTURE);
}

test('a nurse names her skills, uploads dated credentials and replaces a rejected one', async ({
  page,
  marketplace,
}) => {
  const address = { street: '5 Main St, Hamilton, ON, Canada', city: 'Hamilton', province: 'Ontario', code: 'L8P 1A1' };
  await marketplace.dev('PATCH /user', { email: NEWCOMER, expertise: 'Healthcare', address });
  await open(page, 'newcomer', 'onboarding-staffer/skills-and-experience');

  await test.step('skills and sub-skills outlive a refused save', async () => {
    await press(page, 'Select Your Skills');
    await page.getByRole('searchbox').fill('registered n');
    await page.getByRole('checkbox', { name: 'registered nurse' }).click();
    await press(page, 'Done');
    await press(page, 'Select Your Sub Skills');
    await press(page, /^acute care/i);
    await press(page, 'Next');
    await expect(text(page, 'You missed entering the experience')).toBeVisible();
    await answer(page, 'Dismiss');
    await press(page, /^Length of Service as/);
    await press(page, '3 months');
    await answer(page, 'Select');
    // Applies to the next matching call, so it has to come before the press. The first Next is
    // then refused with the text, and the second goes through without the skills being chosen
    // again.
    await marketplace.dev('POST /next', { call: 'PUT /api/users/:me', status: 422, text: 'Not today' });
    await press(page, 'Next');
    await expect(text(page, 'Not today')).toBeVisible();
    await answer(page, 'Dismiss');
    await expect(button(page, 'Remove Acute care')).toBeVisible();
    await press(page, 'Next');
    await expect(page).toHaveURL(/onboarding-dashboard/);
  });

  await test.step('the letter for the police', async () => {
    await text(page, /^\s*Credentials\s*$/).click();
    await expect(text(page, '0/ 23 uploaded')).toBeVisible();
    await press(page, 'Click here');
    // Both begin together: the download may start before the modal has finished closing.
    const [letter] = await Promise.all([page.waitForEvent('download'), answer(page, 'Download')]);
    expect(letter.suggestedFilename()).toBe('VSCRequestLetter.pdf');
  });

  await test.step('a licence goes out only with a day that lies ahead', async () => {
    await press(page, /^Nursing License/);
    await upload(page);
    await answer(page, 'Close');
    await upload(page);
    await answer(page, 'Done');
    await expect(text(page, 'Please select a valid expiry date')).toBeVisible();
    await answer(page, 'Upload');
    await upload(page);
    const years = page.locator('ion-picker-column.year-column');
    // Taken from the wheel itself and not from today's date: if the wheel stands at 2030, one step
    // must bring it to 2031.
    const next = String(Number(await years.locator('.option-active').textContent()) + 1);
    // By key: a click scrolls its target into view first, and that turns the wheel.
    await years.getByRole('slider').press('ArrowUp');
    await expect(years.locator('.option-active')).toHaveText(next);
    await answer(page, 'Done');
    await expect(text(page, /^Expiry Date:/)).toContainText(next);
    // Three pictures have been chosen by now, one before Close, one before the refused Done and
    // one after it, yet a single credential may stand.
    await expect(page.getByRole('button', { name: 'Delete Credential' })).toHaveCount(1);
    await press(page, 'Done');
    await expect(text(page, '1/ 23 uploaded')).toBeVisible();
  });

  await test.step('a rejected record check is replaced, though the answer is lost', async () => {
    await press(page, /^Vulnerable Sector Check/);
    await upload(page);
    await answer(page, 'Done');
    await expect(text(page, /^Issue Date:/)).toBeVisible();
    // The rejection is made on the server while the modal is still open, so the list has to show
    // it once Done has been pressed.
    await marketplace.dev('POST /credential', {
      email: NEWCOMER,
      type: 'Vulnerable Sector Check',
      isApproved: false,
      reason: 'Too dark',
    });
    await press(page, 'Done');
    await press(page, /^Vulnerable Sector Check.*Reupload/);
    await press(page, 'Reason for rejection');
    await expect(text(page, 'Too dark')).toBeVisible();
    await answer(page, 'Ok');
    await press(page, 'Retake photo');
    // Ordered after the reason has been read and before the new picture goes out, so that the loss
    // hits the replacement.
    await marketplace.dev('POST /next', { call: 'PUT /api/certificates/update', lost: 'answer' });
    await upload(page);
    await answer(page, 'Done');
    await expect(text(page, 'We got no answer')).toBeVisible();
    await answer(page, 'Dismiss');
    // The page must show what became of the credentials and not merely that the call failed: one
    // record check, and no trace of the rejection.
    await expect(page.getByRole('button', { name: 'Edit issue date' })).toHaveCount(1);
    await expect(page.getByText('Not approved')).toHaveCount(0);
  });

  await test.step('a deleted file no longer counts', async () => {
    await press(page, 'Delete Credential');
    await answer(page, 'Yes');
    // The licence alone made 1 in the earlier step, so with the record check deleted the count is
    // back at 1.
    await expect(text(page, '1/ 23 uploaded')).toBeVisible();
    await press(page, 'Next');
    await answer(page, 'Got it');
    await expect(page).toHaveURL(/onboarding-dashboard/);
  });
});

test('an approved worker signs anew once, sets a rate and retakes a photo', async ({ page, marketplace }) => {
  await marketplace.dev('PATCH /user', { email: WORKER, contractVersion: 2 });
  await open(page, 'worker', 'talent-dashboard/staffer-contract');
  // Mail may have been sent to this worker before, so the test compares counts: 3 now must become
  // 4 after signing.
  const mailed = (await mailsTo(marketplace, WORKER)).length;
  await marketplace.dev('POST /next', { call: 'POST /api/users/contractSend/all', status: 422, text: 'Not today' });
  await press(page, 'Accept');
  await expect(text(page, 'Not today')).toBeVisible({ timeout: 30_000 });
  await answer(page, 'Dismiss');
  // Neither the refused attempt above nor the second half of this double click may send a
  // contract, as the mails may grow by just one.
  await button(page, 'Accept').dblclick();
  await expect(page).toHaveURL(/talent-dashboard\/home/);
  expect(await mailsTo(marketplace, WORKER)).toHaveLength(mailed + 1);

  await go(page, 'talent-dashboard/set-skills-rate');
  await expect(page.getByRole('heading', { name: 'Set your rates' })).toBeFocused();
  const rate = page.locator('app-rate-slider').nth(1);
  const before = (await rate.locator('.amount').textContent()) ?? '';
  await marketplace.dev('POST /next', { call: 'PUT /api/users/:me/updateSkillsRate', status: 422, text: 'Not today' });
  await rate.getByRole('slider').press('ArrowRight');
  await answer(page, 'Dismiss');
  // After the refusal the slider must fall back to the amount read before the key was pressed. The
  // next key press makes the change that is meant to last.
  await expect(rate.locator('.amount')).toHaveText(before);
  await rate.getByRole('slider').press('ArrowRight');
  // The wait runs while the page is being left, so the test passes only if the save is answered in
  // spite of the departure.
  await Promise.all([page.waitForResponse(/updateSkillsRate/), go(page, 'talent-dashboard/upload-equipment')]);

  await press(page, /Shirt.*Reupload/);
  await press(page, 'Retake photo');
  await upload(page);
  await answer(page, 'Dismiss');
  await expect(button(page, /Shirt.*In review/)).toBeVisible();
});
