/*
 * Drives the forms of the worker's and the business's sign-up, in pieces that a test puts together
 * in the order of the app's pages. Worker steps that start from the dashboard go through one
 * wrapper, which opens a row, does its page and checks the mark on return; the others expect their
 * page to be open already. Helpers for mailed codes, choice popups and file uploads are shared by
 * both sides. Most pieces wait for a visible result before they go on, since the next locator
 * could otherwise match the page or popup that is just leaving.
 */
import { expect, type Locator, type Page, test } from '@playwright/test';
import { QUIZ } from '../marketplace/data/quiz-data.ts';
import type { OwnMarketplace } from '../scripts/own-marketplace.ts';
import { mailsTo } from './people.ts';
import { answer, arrived, button, go, press } from './screen.ts';

/** The steps of the two sign-ups that more than one road takes. */

export const PICTURE = 'src/assets/images/hospitality-worker.png';
/**
 * Made in memory, so no such file is needed on disk. `describeWork` looks for its name on the
 * page.
 */
export const RESUME = { name: 'maya.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
/**
 * Matches both `company-dashboard/home` and `company-dashboard/old-home`.
 */
export const BUSINESS_HOME = /company-dashboard\/(old-)?home/;

/**
 * Waits for exactly one mail, so the address must not have had any before. A mail without a code
 * gives an empty string, for which `enterCode` fills in nothing.
 */
export async function mailedCode(marketplace: OwnMarketplace, email: string): Promise<string> {
  await expect.poll(() => mailsTo(marketplace, email)).toHaveLength(1);
  return (await mailsTo(marketplace, email))[0].code ?? '';
}

export async function enterCode(page: Page, digits: string): Promise<void> {
  // The labels count from 1: for "40", `Digit 1` gets 4 and `Digit 2` gets 0.
  for (const [index, digit] of [...digits].entries()) await page.getByLabel(`Digit ${index + 1}`).fill(digit);
  // The double click sends a second press right after the first, and the road must come through
  // it. Other steps below do the same.
  await button(page, 'Submit').dblclick();
}

/**
 * For lists that open as an alert. It waits until the alert has gone, because the next choice
 * looks for any alert and would find two.
 */
export async function choose(page: Page, select: Locator, name: string): Promise<void> {
  await select.click();
  const choices = page.locator('ion-alert');
  await choices.getByRole('radio', { name, exact: true }).click();
  await press(choices, 'Select');
  await expect(choices).toHaveCount(0);
}

/**
 * Ionic keeps earlier pages in the document, hidden, with file inputs of their own. Hence the
 * search leaves those out and takes the last one remaining. The file is set directly, without the
 * system's file dialog.
 */
export const upload = (page: Page, file: Parameters<Locator['setInputFiles']>[0]): Promise<void> =>
  page.locator('.ion-page:not(.ion-page-hidden) input[type=file]').last().setInputFiles(file);

export async function beginAsWorker(page: Page, address = 'auth/onboarding-type'): Promise<void> {
  await go(page, address);
  await page.getByText("I'm a worker").click();
  await page.getByRole('button', { name: "I'm a hospitality worker" }).click();
}

/** Maya Lindqvist's. */
export async function fillAccount(page: Page, email: string): Promise<void> {
  // Typed with stray spaces and odd capitals, unlike the name in the comment above.
  await page.getByLabel('First Name').fill(' mAYA ');
  await page.getByLabel('Last Name').fill('lindqvist');
  await page.getByLabel('E-Mail Address').fill(email);
  // Labels match by part of their text; the asterisk keeps "Repeat Password" out.
  await page.getByLabel('*Password').fill('Harbour-7');
  await page.getByLabel('Repeat Password').fill('Harbour-7');
  await page.getByRole('checkbox', { name: /By proceeding/ }).check();
  // Checked between the two boxes: the first consent alone must not open the way.
  await expect(button(page, 'Sign up')).toBeDisabled();
  await page.getByRole('checkbox', { name: /I also agree/ }).check();
}

export async function readIntroduction(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Complete my account' }).click();
  // The first slide is already showing, so four presses lead from 2 to 5. Each waits for its slide
  // before the next press.
  for (let slide = 2; slide <= 5; slide++) {
    await press(page, 'Next');
    await expect(page.getByRole('img', { name: `${slide} of 5` })).toBeVisible();
  }
  await press(page, 'Create my account');
}

/**
 * Only the start of the link's name has to match, so a row is found whatever text follows. The
 * name is used as a pattern.
 */
export const row = (page: Page, name: string): Locator => page.getByRole('link', { name: new RegExp(`^${name}`) });

/** Opens a row of the worker's dashboard, does its page, and finds the row marked. */
export function doStep(page: Page, name: string, work: () => Promise<void>, mark = 'Done'): Promise<void> {
  return test.step(name, async () => {
    await row(page, name).click();
    // Must come before `arrived`, which would return at once while the address is still the
    // dashboard's.
    await expect(page.getByRole('heading', { level: 1, name: 'Your Profile' })).toBeHidden();
    await arrived(page);
    await work();
    // The row is on the dashboard, so `work` has to end with whatever leads back there.
    await expect(row(page, name).getByRole('img', { name: mark })).toBeVisible();
  });
}

/** All of "Personal information" but its terms. */
export async function fillPersonalInformation(page: Page): Promise<void> {
  await page.getByLabel('Phone Number').fill('4165550142');
  await page.getByLabel('Address*').fill('12 Sample');
  // Only part of the address is typed; the postal code comes with the chosen suggestion, and the
  // next line waits for it.
  await page.getByRole('option', { name: /12 Sample Street/ }).click();
  await expect(page.getByLabel('Postal Code')).toHaveValue('M5B 2H1');
  await choose(page, page.getByRole('button', { name: /^Address Type/ }), 'Condo');
  await page.getByLabel('Enter Suite Number').fill('1204');

  await page.getByRole('link', { name: 'Upload profile picture' }).click();
  // The link opens another view. Without this wait, `upload` could pick a file input of the form
  // before it.
  await expect(button(page, 'Upload file')).toBeVisible();
  await upload(page, PICTURE);
  await expect(page.getByRole('link', { name: 'Change your picture' })).toBeVisible();
}

/** All of "Professional information". */
export async function describeWork(page: Page): Promise<void> {
  await page.getByLabel('brief description').fill('Five years in busy kitchens.');
  await upload(page, RESUME);
  await expect(page.getByText('maya.pdf')).toBeVisible();
}

export function acceptTerms(page: Page): Promise<void> {
  // The long wait for the PDF is part of the work, because the check of the mark in `doStep` has
  // only the usual time.
  return doStep(page, 'Rostly Terms', async () => {
    await page.getByRole('radio', { name: 'Canadian Passport' }).click();
    await page.locator('input[name=agreeAll]').check();
    await button(page, 'Accept').dblclick();
    // It is made into a PDF first.
    await expect(row(page, 'Rostly Terms')).toBeVisible({ timeout: 90_000 });
  });
}

export function becomeDishwasher(page: Page): Promise<void> {
  return doStep(page, 'Skills', async () => {
    await press(page, 'Select Your Skills');
    await page.getByRole('checkbox', { name: 'dishwasher' }).click();
    await press(page, 'Done');
    // The field bears the name of the skill, so the skill has to be chosen first.
    await page.getByRole('button', { name: /^Length of Service as dishwasher/ }).click();
    await press(page, '6 months');
    await answer(page, '6 months', 'Select');
    await press(page, 'Next');
  });
}

export function nameReferences(page: Page): Promise<void> {
  return doStep(page, 'References', async () => {
    for (const [index, name] of ['Rita', 'Tom', 'Uma'].entries()) {
      const reference = page.getByRole('group', { name: `Reference ${index + 1}` });
      await choose(page, reference.getByLabel('Type'), 'Personal');
      await choose(page, reference.getByLabel('How do you know them?'), 'Friend');
      await reference.getByLabel('Contact person').fill(`${name} Former`);
      await reference.getByLabel('E-mail').fill(`${name.toLowerCase()}@mill.example`);
      await reference.getByLabel('Phone Number').fill(`416555030${index}`);
      // Opens the calendar. It is then looked for on the whole page, so it must be gone before the
      // next reference opens its own, which `answer` sees to.
      await reference.locator('button.field').first().click();
      // Today where the worker is; this browser's clock may be a day ahead.
      await page.locator('ion-modal .datetime-ready .calendar-day:enabled').last().click();
      await answer(page, 'Select', 'Select');
    }
    await button(page, 'Next').dblclick();
  });
}

/** All the apparel that is asked of a dishwasher. */
export function showShoes(page: Page): Promise<void> {
  const show = async () => {
    await page.getByRole('button', { name: /Non-slip Shoes/ }).click();
    await expect(button(page, 'Upload file')).toBeVisible();
    await upload(page, PICTURE);
    await answer(page, 'File uploaded successfully');
  };
  // An uploaded picture leaves the row "In review", not "Done".
  return doStep(page, 'Apparel', show, 'In review');
}

export function requestBackgroundCheck(page: Page): Promise<void> {
  return doStep(page, 'Background Check', async () => {
    const birth = page.getByRole('group', { name: 'Date of birth' }).getByRole('combobox');
    // The first list is the year and the second the month.
    await birth.nth(0).selectOption('1995');
    await birth.nth(1).selectOption('March');
    await button(page, 'Confirm').click();
    await page.locator('ion-modal').filter({ hasText: 'Request Sent' }).getByRole('button').last().click();
  });
}

/**
 * `index` counts from 0, the page from 1: 0 is the question `Q1/12:`. The 12 is fixed here and has
 * to agree with the length of the quiz. For a wrong answer it takes the first option that isn't
 * correct.
 */
export async function pickAnswer(page: Page, index: number, isCorrect: boolean): Promise<void> {
  const name = QUIZ.questions[index].options.find((choice) => choice.isCorrect === isCorrect)?.option;
  const question = page.getByRole('radiogroup', { name: `Q${index + 1}/12:` });
  await question.getByRole('radio', { name, exact: true }).check();
}

/** From the open details of the first shift on the home, for which the waiver is still to be signed. */
export async function applyForTheFirstTime(page: Page): Promise<void> {
  // The first try only brings up the request to sign. After the waiver, the shift is opened again
  // from the list and the second try goes through.
  await press(page, 'Apply to this shift');
  await answer(page, 'Please sign the Waiver of Liability', 'Ok');
  await press(page, 'Sign the document');
  await answer(page, 'Thank you');
  await button(page, /^Apply for shift/)
    .first()
    .click();
  await press(page, 'Apply to this shift');
  await answer(page, 'You have successfully requested this shift');
}

export async function beginAsBusiness(page: Page): Promise<void> {
  await go(page, 'auth/onboarding-type');
  await page.getByText("I'm a company").click();
}

/** Rosa Vega's, with a street of the local address book. */
export async function fillCompany(page: Page, name: string, street: string): Promise<void> {
  await page.getByLabel('First Name').fill('rosa');
  await page.getByLabel('Last Name').fill('vega');
  await page.getByLabel('Company Name').fill(name);
  await page.getByLabel('Phone Number').fill('7135550142');
  await page.getByLabel('Address*').fill(street);
  // The address is taken from the suggestions, so `street` must be one that they offer.
  await page.getByRole('option', { name: street }).click();
}

export async function fillCompanyLogin(page: Page, email: string): Promise<void> {
  await page.getByLabel('E-Mail Address').fill(email);
  // Tied to the start of the label, as "Repeat Password" contains the word too.
  await page.getByLabel(/^Password/).fill('Garden-view-7');
  await page.getByLabel('Repeat Password').fill('Garden-view-7');
}

export async function acceptAgreement(page: Page): Promise<void> {
  await button(page, 'Accept').dblclick();
  // It is made into a PDF first.
  await expect(page).toHaveURL(/add-company-logo/, { timeout: 90_000 });
}

export async function addLogo(page: Page): Promise<void> {
  await press(page, 'Upload Photo');
  // Goes to the input of the picture chooser itself, not through `upload`, which would take the
  // last one on the open page.
  await page.locator('shared-choose-picture input[type=file]').setInputFiles('src/assets/images/clap.png');
  await press(page, 'Save and Continue');
  // "Continue" in this popup is what leads to the home.
  await answer(page, 'YOU ARE ALL SET!', 'Continue');
  await expect(page).toHaveURL(BUSINESS_HOME);
}
