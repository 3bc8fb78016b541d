/*
 * Drives the pages on which a business manages its workers, its sites and its own account, through
 * a real browser. Each test signs in with `open`, works the page by roles and labels as a person
 * would, and reads the outcome in a dialog through `answer`. Where failure matters,
 * `marketplace.dev('POST /next', …)` is sent first, so that the next matching call is refused or
 * loses its answer, and the test then repeats the action or reads what the page shows. Double
 * clicks stand for impatient users: the checks after them expect a single effect.
 */
import type { Page } from '@playwright/test';
import { PASSWORD, mailsTo, open, userSaved } from './people.ts';
import { expect, test } from './road.ts';
import { answer, callsTo, go } from './screen.ts';

/**
 * A string name matches part of a button's name in any letter case, so tests that need one exact
 * button call `getByRole` themselves with `exact: true`.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name });
const ticked = (page: Page) => page.getByRole('checkbox', { checked: true });

test('a business creates a team, adds a previous hire to it and removes it', async ({ page }) => {
  await open(page, 'business', 'company-dashboard/teams');
  await button(page, 'Add new team').click();
  await page.getByLabel('Team Name').fill('Brunch');
  await button(page, 'Select Rostly').click();
  // Eva is ticked before the search hides everybody. Finish is then pressed with no one in view,
  // so the team must keep a member whom the filter hides.
  await tick(page, 'Eva Lake').check();
  await page.getByRole('searchbox').fill('nobody');
  await expect(page.getByText('No Staffer Found')).toBeVisible();
  await button(page, 'Finish').dblclick();
  await answer(page, 'Team created successfully');
  await expect(page.getByRole('link', { name: 'Brunch' })).toHaveCount(1);

  await go(page, 'company-dashboard/previous-rostlies');
  const card = page.locator('app-previous-hire-card', { hasText: 'SAM R' }).first();
  // The same worker is added twice to the same team. The first round updates it and the second is
  // turned down, which is why two ticks, Eva and Sam, are expected on the team's page later.
  for (const outcome of ['Team updated Successfully', 'Contractor already exist in the team']) {
    await card.getByRole('button', { name: 'Add to Team' }).click();
    await page.getByRole('combobox', { name: 'Team' }).selectOption('Brunch');
    await button(page, 'SUBMIT').click();
    await answer(page, outcome);
  }

  await go(page, 'company-dashboard/teams');
  await page.getByRole('link', { name: 'Brunch' }).click();
  await expect(tick(page, 'Eva Lake')).toBeChecked();
  await expect(tick(page, 'Sam Rivers')).toBeChecked();
  await expect(ticked(page)).toHaveCount(2);
  await button(page, 'Remove Team').click();
  await button(page, 'Yes').click();
  await answer(page, 'Team deleted successfully!');
  // A check for something hidden also passes on a list that has not loaded yet. Waiting for
  // another team first proves that the list is there.
  await expect(page.getByRole('link', { name: 'Friday crew' })).toBeVisible();
  await expect(page.getByRole('link', { name: 'Brunch' })).toBeHidden();
});

test('without teams nobody can be added, and the profile of a worker who is gone leads back', async ({ page }) => {
  await open(page, 'caterer', 'company-dashboard/previous-rostlies');
  await button(page, 'Add to Team').first().click();
  await answer(page, 'No team found');
  await page.goto('/#/company-dashboard/view-profile/000000000000000000000000');
  await expect(page).toHaveURL(/previous-rostlies$/);
});

test('only an untick costs a member their place', async ({ page, anotherPage, marketplace }) => {
  const colleague = await anotherPage();
  // Both pages load the team before either changes it, so each will save from a copy that lacks
  // the other's edit.
  for (const each of [page, colleague]) {
    await open(each, 'business', 'company-dashboard/teams');
    await each.getByRole('link', { name: 'Summer terrace' }).click();
  }
  await tick(page, 'Cleo Marsh').uncheck();
  // The search still says "ada" when the team is saved, so members out of view must not be
  // dropped.
  await page.getByRole('searchbox').fill('ada');
  await tick(page, 'Ada').check();
  await tick(colleague, 'Ben Stone').check();
  // The colleague saves first, with Cleo still ticked, and this page second, without Ben's new
  // tick. If a save sent the whole list instead of the changes, the second one would throw Ben out
  // again.
  for (const each of [colleague, page]) {
    await button(each, 'Update Team').click();
    await answer(each, 'Team updated Successfully');
  }

  // After a reload the ticks come from the server. Cleo was unticked, Ada and Ben were added, and
  // Gus was touched by nobody, so three remain.
  await page.reload();
  for (const name of ['Ada', 'Ben Stone', 'Gus Shore']) await expect(tick(page, name)).toBeChecked();
  await expect(ticked(page)).toHaveCount(3);

  await button(page, 'Share Link').click();
  await page.getByLabel('Email').fill('not an address');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Email is invalid')).toBeVisible();
  await expect(page.getByLabel('Email')).toHaveValue('not an address');
  await page.getByLabel('Email').fill('friend@rostly.example');
  await page.keyboard.press('Enter');
  await answer(page, 'the email is successfully sent');
  const [mail] = await mailsTo(marketplace, 'friend@rostly.example');
  expect(mail.links).toEqual(['#/talent-dashboard/add-as-team?teamCode=SUMR25']);
});

test('a rating goes out once and takes only its own card', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/previous-rostlies');
  await expect(page.getByRole('heading', { name: 'PREVIOUS HIRES', level: 1 })).toBeFocused();
  // The locator is looked up anew at each use: once a card is rated and gone, `first()` means the
  // next one.
  const unrated = page.locator('app-rate-now').filter({ visible: true });
  await unrated.first().getByRole('radio', { name: '4 stars' }).check();
  const before = await unrated.count();
  // Only the next such call is refused. The stars are not chosen again for the second attempt, so
  // the choice has to survive the refusal.
  await marketplace.dev('POST /next', { call: 'PUT /api/jobs/rateStafferInJobs', status: 400, text: 'Not now' });
  await button(page, /^Rate Now/)
    .first()
    .click();
  await answer(page, 'Not now');

  // Recording starts after the refused attempt, so that one is not counted, and before the double
  // click, so that no request is missed.
  const sent = callsTo(page, 'PUT', /./);
  await button(page, /^Rate Now/)
    .first()
    .dblclick();
  // This waits until the card has gone. The count of requests below does not wait, so it has to
  // come second.
  await expect(unrated).toHaveCount(before - 1);
  expect(sent).toHaveLength(1);
});

test('the auto-hire switch shows what the server holds', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/auto-hire');
  const autoHire = page.getByRole('switch');
  await autoHire.click();
  await page.getByRole('radio', { name: '10+' }).check();
  await page.getByRole('radio', { name: '$1000+' }).check();
  // The wait is set up before the click and not awaited here: awaited now it would hang, and set
  // up later it could miss the request.
  const saving = page.waitForRequest((request) => request.method() === 'PUT');
  await button(page, 'Update').click();
  // The choices mean "more than": "10+" is sent as 11 and "$1000+" as 1001. The rate, which nobody
  // chose, goes out as 0.
  const rules = { minimumRateAutoHire: 0, minimumStafferCountAutoHire: 11, minimumEarningAutoHire: 1001 };
  expect((await saving).postDataJSON()).toEqual(rules);
  // The save must be over before the next refusal is ordered, or the refusal could hit this call
  // instead of the switch.
  await (await saving).response();

  await marketplace.dev('POST /next', { call: 'PUT /api/users', status: 400, text: 'Not now' });
  await autoHire.click();
  await answer(page, 'Not now');
  // The refused click tried to turn the switch off, so it has to return to on, the state that the
  // server kept.
  await expect(autoHire).toBeChecked();
});

test('no address is lost between the address list and the profile', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/other-addresses');
  const sites = page.locator('app-other-addresses section');
  const field = page.getByLabel('Enter Address');
  await field.fill('31 Lantern');
  await page.getByRole('option').first().click();
  await marketplace.dev('POST /next', { call: 'PUT /api/users', status: 400, text: 'Not now' });
  await button(page, 'SAVE').click();
  await answer(page, 'Not now');
  // The address is not typed again, so the form must have kept it through the refusal. Though the
  // button is clicked twice, the list below must hold exactly three sites, with one Lantern.
  await button(page, 'SAVE').dblclick();
  await expect(field).toHaveValue('');
  await expect(sites).toHaveText([/Kettle.*default address/s, /Terrace/, /Lantern/]);
  const saved = userSaved(page);
  await sites.last().getByRole('button', { name: 'Set Default' }).click();
  await saved;

  await go(page, 'company-dashboard/business-profile-edit');
  await page.getByLabel('Company Description').fill('Now with brunch');
  const [email, phone] = [page.getByLabel('E-Mail Address'), page.getByLabel('Phone Number')];
  // The valid values are kept, because the email and phone are spoiled next and have to be put
  // back before the form can be saved.
  const valid = [await email.inputValue(), await phone.inputValue()];
  await email.fill('nomail');
  await phone.fill('12');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText(/^(Email is invalid|Invalid Phone number)$/)).toHaveCount(2);
  await email.fill(valid[0]);
  await phone.fill(valid[1]);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Now with brunch')).toBeVisible();
  await go(page, 'company-dashboard/other-addresses');
  // Lantern, the new default, has changed places with Kettle, the old one. Saving the profile in
  // between must not bring the former address back as the default.
  await expect(sites).toHaveText([/Lantern.*default address/s, /Terrace/, /Kettle/]);
  // The first DELETE on the page belongs to Terrace, not to the default site. The double click
  // must not take Kettle as well.
  await button(page, 'DELETE').first().dblclick();
  await expect(sites).toHaveText([/Lantern/, /Kettle/]);
  // As it goes, it takes the focus from the field behind it.
  await expect(page.locator('ion-loading')).toHaveCount(0);

  await field.fill('48 Birch');
  await page.getByRole('option').first().click();
  // Here the server does its work and only the answer is lost. The page has to show Birch and
  // empty the field all the same, or a second SAVE would add the site twice.
  await marketplace.dev('POST /next', { call: 'PUT /api/users', lost: 'answer' });
  await button(page, 'SAVE').click();
  await answer(page, 'We got no answer');
  await expect(sites).toHaveText([/Lantern/, /Kettle/, /Birch/]);
  await expect(field).toHaveValue('');
});

test('a business blocks a worker, and changes its password', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/block-rostlies');
  await button(page, 'Select Rostly').click();
  await page.getByRole('searchbox').fill('sto');
  await expect(button(page, 'Ada')).toBeHidden();
  await button(page, 'Ben Stone').click();
  await button(page, 'Block Rostly').dblclick();
  await answer(page, 'Rostly has been blocked');
  await button(page, /Unblock\s*Ben/).click();
  await expect(button(page, /Unblock\s*Ben/)).toBeHidden();

  // The block takes effect although its answer never arrives. The page must then list Ben as
  // blocked and have nobody selected any more.
  await marketplace.dev('POST /next', { call: 'POST /api/users/blockbyId/:', lost: 'answer' });
  await button(page, 'Select Rostly').click();
  await button(page, 'Ben Stone').click();
  await button(page, 'Block Rostly').click();
  await answer(page, 'We got no answer');
  await expect(button(page, /Unblock\s*Ben/)).toBeVisible();
  await expect(button(page, 'Select Rostly')).toBeVisible();

  await go(page, 'company-dashboard/edit-password');
  const current = page.getByLabel('Current Password');
  await current.fill('wrong');
  // The new password is typed once. Only the current one is corrected after the refusal, so these
  // two fields must keep their text until the save succeeds.
  for (const label of ['New Password', 'Repeat Password']) await page.getByLabel(label).fill('Another-2028');
  await button(page, 'Save').click();
  await answer(page, 'Unable to update password', 'Ok');
  await current.fill(PASSWORD);
  await button(page, 'Save').click();
  await answer(page, 'Password successfully updated');
  await expect(page).toHaveURL(/business-profile$/);
  // Ionic can keep a page in the document after it has been left, so any password field that is
  // still there has to be empty.
  for (const field of await page.locator('input[type=password]').all()) await expect(field).toHaveValue('');
});

test('a home-care business reads care notes, and its masks stay out of other requirements', async ({ page }) => {
  await open(page, 'homecare', 'company-dashboard/previous-rostlies');
  await button(page, 'View Care Notes').click();
  await answer(page, 'Ate well and took a short walk');

  await go(page, 'company-dashboard/credential-requirement');
  // The select opens an alert with radio buttons. Its closing is awaited because it would
  // otherwise lie over whatever is clicked next.
  const choose = async (name: string) => {
    await page.locator('ion-select').first().click();
    await page.getByRole('radio', { name, exact: true }).click();
    await page.getByRole('button', { name: 'OK', exact: true }).click();
    await expect(page.locator('ion-alert')).toBeHidden();
  };
  await choose('N95');
  // Choosing N95 selects both mask models by itself. The value of an `ion-select` is a property of
  // the element, here an array, so it is read as one.
  await expect(page.locator('ion-select').last()).toHaveJSProperty('value', ['1860', '1870+']);
  await choose('CPR');
  const saving = page.waitForRequest((request) => request.method() === 'POST');
  await button(page, 'Set certificate requirement').click();
  // After the change to CPR the masks must be gone from the request, or the certificate would be
  // saved with reference numbers that belong to N95.
  expect((await saving).postDataJSON()).toMatchObject({ type: 'CPR', issuerCompany: '', referenceNumber: [] });
  await answer(page, 'Credential Requirement set successfully');
});
