/*
 * Drives a worker's dashboard pages in a browser and compares what the screen shows with what the
 * server answered or which mails went out. The profile and availability tests listen through
 * watchRecord, so they can check stored values without sending requests of their own. Failures are
 * arranged through the marketplace fixture: a POST to /next names a call and how it is to be
 * refused, delayed or lost, and must come before the action that makes that call. Steps build on
 * the state left by earlier ones, so they can't be reordered freely.
 */
import type { Page } from '@playwright/test';
import type { UserRecord } from '../src/app/records/users/user-record.ts';
import { mailsTo, open } from './people.ts';
import { expect, test } from './road.ts';
import { answer, go } from './screen.ts';

/** Gives the worker's record as the server last sent it. */
function watchRecord(page: Page): () => Partial<UserRecord> {
  // Starts as an empty object, so a read before the first response gives undefined fields instead
  // of throwing.
  let record: Partial<UserRecord> = {};
  page.on('response', async (answer) => {
    // A save is answered with the record, too.
    if (!answer.ok() || !/\/api\/users\/\w+$/u.test(answer.url())) return;
    // A body that isn't JSON leaves the record as it was. Reading the body takes a moment after
    // the response arrives, which is why many checks poll.
    record = (await answer.json().catch(() => record)) as UserRecord;
  });
  // Hands out a function, not the object: each response replaces the record, so a reference taken
  // early would go stale.
  return () => record;
}

test('a worker edits the profile', async ({ page, marketplace }) => {
  // Listening has to start before the page opens, or the user responses that arrive during loading
  // would be missed.
  const stored = watchRecord(page);
  await open(page, 'worker', 'talent-dashboard/profile');
  const bio = page.getByRole('textbox', { name: 'Bio' });
  // Waits for the success message, so that the next read of stored() comes after the save was
  // answered.
  const save = async () => {
    await page.getByRole('button', { name: 'Save' }).click();
    await answer(page, 'Profile Updated Successfully');
  };

  await test.step('saving without a change moves nobody', async () => {
    await save();
    const first = stored().address;
    // Nothing was edited, so the save has to hand the coordinates and the city back unharmed.
    expect(first).toMatchObject({ latitude: 43.6572, longitude: -79.3772, city: 'Toronto', province: 'Ontario' });
    await save();
    await save();
    // Compares the whole address after two more saves, so a small shift that adds up from save to
    // save would show.
    expect(stored().address).toEqual(first);
  });

  await test.step('switches and the resume leave the typing alone', async () => {
    // This text stays unsaved through the whole step. The switch and the upload bring fresh data
    // to the page, which must not overwrite the field.
    await bio.fill('Mixes, pours and listens.');
    await page.getByRole('switch', { name: 'Wiling to work doubles' }).check();
    // No Save button was pressed: the switch stores its value by itself.
    await expect.poll(() => stored().willingToWorkDoubles).toBe(true);
    // The file is made in memory. Its content is no more than a PDF header, so the test relies on
    // name and type, not on a readable document.
    const resume = { name: 'new-resume.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
    await page.locator('app-add-resume-form input').setInputFiles(resume);
    await expect(page.getByText('new-resume.pdf')).toBeVisible();
    await expect(bio).toHaveValue('Mixes, pours and listens.');
  });

  await test.step('a picked address keeps type, suite and typed code', async () => {
    await page.getByLabel('Address*').fill('31 Lantern');
    // Typing alone doesn't count as an address. The message stays until a suggestion is picked,
    // and the check after the pick expects it gone.
    await expect(page.getByText('Please select address from the available suggestions.')).toBeVisible();
    await page.getByText(/^31 Lantern Avenue/).click();
    await expect(page.getByLabel('Postal Code*')).toHaveValue('M6J 1H4');
    await expect(page.getByText('Please select address')).toHaveCount(0);
    // Overwrites the code that the suggestion filled in. The stored address must end in 1H5 as
    // typed, not in 1H4 as picked.
    await page.getByLabel('Postal Code*').fill('M6J 1H5');
    await page.getByRole('button', { name: /^Address Type/ }).click();
    await page.getByRole('radio', { name: 'Condo' }).click();
    await page.getByRole('button', { name: 'Select', exact: true }).click();
    // Choosing Condo makes the suite number necessary, so Save stays disabled until one is
    // entered.
    await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
    await page.getByLabel('Enter Suite Number').fill('12');
    await page.getByLabel('Phone number').fill('+14165550199');
    await save();
    // The precision of 3 digits accepts a difference below 0.0005, so roughly -79.4187 to -79.4177
    // passes.
    const address = { type: 'condo', suiteNumber: '12', code: 'M6J 1H5', longitude: expect.closeTo(-79.4182, 3) };
    // The bio was typed in the step before and is saved only now, together with the address.
    expect(stored()).toMatchObject({ bio: 'Mixes, pours and listens.', phoneNumber: '+14165550199', address });
    // A second save sends back what the first one stored. Type, suite and typed code have to
    // survive that round trip as well.
    await save();
    expect(stored()).toMatchObject({ address });
  });

  await test.step('preferences are saved at once, and go back when refused', async () => {
    await page.getByRole('button', { name: /Edit shift notice/ }).click();
    await page.getByLabel('shift notice').selectOption('45 minutes');
    // The notice is stored in hours: 45 minutes / 60 = 0.75. Waiting for it also makes sure that
    // this save is over before a refusal is arranged for the next one.
    await expect.poll(() => stored().acceptShiftXhoursBefore).toBe(0.75);
    await marketplace.dev('POST /next', { call: 'PUT /api/users/:id', status: 422, text: 'Too far' });
    await page.getByRole('button', { name: /Edit radius/ }).click();
    await page.getByLabel('radius').selectOption('200 km');
    await answer(page, 'Too far');
    await page.getByRole('button', { name: /Edit postal code/ }).click();
    // The refused 200 km must not linger: the button names the former 50 kms again.
    await expect(page.getByRole('button', { name: /Edit radius: 50 kms/ })).toBeVisible();
    await page.getByLabel('Postal code to work from').fill('M6J 1H');
    await expect(page.getByText('Invalid postal code')).toBeVisible();
    // The field still has the focus from fill, so the 4 completes M6J 1H to M6J 1H4. The closing $
    // in the next check and the stored value show that "-x" doesn't become part of the code.
    await page.keyboard.type('4-x');
    await expect(page.getByRole('button', { name: /Edit postal code: M6J 1H4$/ })).toBeVisible();
    await expect.poll(() => stored().iWillWorkInThisPostalCode).toBe('M6J 1H4');
  });

  for (const [button, file] of [
    ['Download contract', 'RostlyContractorAgreement.pdf'],
    ['Download physical Badge', 'physicalBadge.pdf'],
  ]) {
    // The wait is set up before the click, since a download that starts quickly would otherwise be
    // missed.
    const [download] = await Promise.all([
      page.waitForEvent('download'),
      page.getByRole('button', { name: button }).click(),
    ]);
    expect(download.suggestedFilename()).toBe(file);
  }
  await expect(page.locator('.place').filter({ hasText: 'The Copper Kettle' })).toContainText('Toronto');
});

test.describe('far from home', () => {
  // Applies to this group alone. Auckland is most of a day ahead of Toronto, so hours or weekdays
  // converted by the device's zone would differ from those expected below.
  test.use({ timezoneId: 'Pacific/Auckland' });

  test('a worker sets availability by date and by week', async ({ page, marketplace }) => {
    const stored = watchRecord(page);
    await open(page, 'worker', 'talent-dashboard/set-availability');
    const days = page.locator('app-set-availability-card');
    // The locator is looked up anew at each use, so the same helper serves the fourteen date cards
    // and the seven weekday cards.
    const switchOf = (index: number) => days.nth(index).getByRole('switch');
    await expect(days).toHaveCount(14);
    await expect(days.first()).toContainText(/Today.*6:00 am - 5:59 am/);
    const call = 'PUT /api/users/:id/updateStafferAvailability';

    // Holds back one answer for 1.5 seconds, so the other switches are pressed while that save is
    // still open.
    await marketplace.dev('POST /next', { call, delay: 1500 });
    for (const index of [1, 5, 3]) await switchOf(index).check();
    // All three days have to arrive, though the saves overlap and the days aren't pressed in
    // order. The save itself has a longer path than watchRecord accepts, so this waits for a later
    // response that carries the user.
    await expect.poll(() => stored().availability_schedule?.length).toBe(3);

    await marketplace.dev('POST /next', { call, status: 422, text: 'Not on that day' });
    // Uses click because check() would fail by itself when the switch springs back after the
    // refusal.
    await switchOf(2).click();
    await answer(page, 'Not on that day');
    await expect(switchOf(2)).not.toBeChecked();

    await page.getByRole('button', { name: 'Recurring', exact: true }).click();
    await expect(days).toHaveCount(7);
    await switchOf(0).check();
    await switchOf(1).check();
    // One key press moves the start by half an hour, from 6:00 to 6:30 am.
    await days.first().getByRole('slider').first().press('ArrowRight');
    await expect(days.first()).toContainText('6:30 am - 5:59 am');
    // Leaves the page straight after the change, which must still reach the server.
    await page.getByRole('button', { name: 'Home' }).last().click();
    // They come in the order in which they were saved.
    const week = () => stored().schedule?.availability.map(({ day, from, to }) => [day, from, to].join(' '));
    // Minutes follow the dot, so 6:30 is 6.3, and hours run on past midnight: 5:59 am of the next
    // day is 24 + 5 = 29, hence 29.59. Sorting makes the check independent of the saving order,
    // and it touches only the array made by map, not the record.
    await expect.poll(() => week()?.sort()).toEqual(['Monday 6.3 29.59', 'Tuesday 6 29.59']);

    await go(page, 'talent-dashboard/set-availability');
    // After a reload the choice of Recurring and the changed hours can come only from what was
    // stored.
    await page.reload();
    await expect(page.getByRole('button', { name: 'Recurring', exact: true, pressed: true })).toBeVisible();
    await expect(days.first()).toContainText('6:30 am - 5:59 am');
    await switchOf(0).uncheck();
    // With the last weekday off, the same cards show the dates again.
    await switchOf(1).click();
    await expect(page.getByRole('button', { name: 'Non Recurring', pressed: true })).toBeVisible();
    await expect(days).toHaveCount(14);
  });
});

test('a worker invites friends, one by one and from the address book', async ({ page, marketplace }) => {
  // Has to be arranged before the page opens, because the list is asked for on arrival.
  await marketplace.dev('POST /next', { call: 'GET /api/refferals/active', status: 422, text: 'Not today' });
  await open(page, 'worker', 'talent-dashboard/add-referrals');
  // Olga still shows, so one refused list doesn't take the rest of the page with it.
  await expect(page.getByRole('listitem').filter({ hasText: 'Olga Outside' })).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0);
  const invite = page.getByRole('button', { name: 'Invite', exact: true });
  await page.getByLabel('Name', { exact: true }).fill('Uma');
  await page.getByLabel('E-mail').fill('uma@elsewhere.example');
  // The request is lost on its way, so it causes no mail. The double click that follows must then
  // invite once, which leaves exactly one mail in total.
  await marketplace.dev('POST /next', { call: 'POST /api/refferals', lost: 'request' });
  await invite.click();
  await answer(page, /We got no answer/);
  await invite.dblclick();
  await expect(page.getByRole('listitem').filter({ hasText: 'Uma' })).toContainText('Invited');
  await expect(page.getByLabel('E-mail')).toHaveValue('');
  expect(await mailsTo(marketplace, 'uma@elsewhere.example')).toHaveLength(1);

  await page.getByRole('button', { name: 'Resend to Olga Outside' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await answer(page, 'Invitation successfully sent');
  expect(await mailsTo(marketplace, 'olga@elsewhere.example')).toHaveLength(1);

  // Makes 91 contacts: Bo, and Al10 to Al99.
  const names = ['Bo', ...Array.from({ length: 90 }, (_, index) => `Al${index + 10}`)];
  const localContacts = names.map((name) => ({
    name,
    phoneNumbers: [],
    emails: [`${name.toLowerCase()}@elsewhere.example`],
  }));
  const all = page.getByRole('button', { name: 'Invite All Contacts' });
  // Puts an address book on the window that can't be read: awaiting an object whose then calls its
  // second argument ends in a rejection. It is built inside the page because functions can't be
  // passed to evaluate. A full page load would drop it.
  await page.evaluate(() => {
    const localContacts = { then: (_: unknown, refuse: (reason: Error) => void) => refuse(new Error('Not allowed')) };
    Object.assign(window, { localContacts });
  });
  await go(page, 'talent-dashboard/import-referrals');
  await expect(page.getByText(/contacts couldn't be read/)).toBeVisible();
  await expect(all).toBeDisabled();
  // This list is plain data, so it can be handed over as an argument. The void keeps evaluate from
  // trying to return the window.
  await page.evaluate((handed) => void Object.assign(window, handed), { localContacts });
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('searchbox').fill('Al');
  await expect(page.getByRole('button', { name: 'Invite Al10' })).toBeVisible();
  await all.click();
  await answer(page, 'Invitation Sent');
  await expect(page).toHaveURL(/add-referrals/);
  // Al99 is the last of the ninety matches, so the whole filtered list was invited. Bo doesn't
  // match the search and gets nothing, although the button speaks of all contacts.
  expect(await mailsTo(marketplace, 'al99@elsewhere.example')).toHaveLength(1);
  expect(await mailsTo(marketplace, 'bo@elsewhere.example')).toHaveLength(0);
});

test('a worker blocks, rates, goes public and joins a team', async ({ page }) => {
  await open(page, 'worker', 'talent-dashboard/ignore-clients');
  await page.getByRole('button', { name: 'Unblock Seawall Hotel' }).click();
  await expect(page.locator('app-blocked-list')).toHaveCount(0);
  await page.getByLabel('Choose Company').selectOption('Harbour Bites');
  await page.getByRole('button', { name: 'Block', exact: true }).click();
  await answer(page, 'Client has been blocked');
  await expect(page.getByRole('button', { name: 'Unblock Harbour Bites' })).toBeVisible();
  await expect(page.getByLabel('Choose Company')).toHaveValue('');

  await go(page, 'talent-dashboard/peer-ratings');
  const cards = page.locator('app-peer-rating-card');
  // Waits for a second card because count() takes the number at that instant, and the loop below
  // rates two.
  await expect(cards.nth(1)).toBeVisible();
  const count = await cards.count();
  for (const left of [count - 1, count - 2]) {
    await cards.first().locator('label').nth(3).click();
    // A rated card leaves the list, so the first card is a new one in each round. The double click
    // may remove only one.
    await cards.first().getByRole('button', { name: 'Rate now' }).dblclick();
    await expect(cards).toHaveCount(left);
  }

  await go(page, 'talent-dashboard/public-profile');
  await page.getByRole('switch').check();
  await page.getByRole('button', { name: 'Edit user name' }).click();
  // Two dots have a meaning of their own in a path, and the name becomes part of a link, so they
  // are refused.
  await page.getByLabel('Username:').fill('..');
  await page.getByRole('button', { name: 'Save' }).click();
  await answer(page, 'Please enter a user name');
  await page.getByLabel('Username:').fill('sam r/2');
  await page.getByRole('button', { name: 'Save' }).click();
  // The blank becomes %20 and the slash %2F, which keeps the name a single path segment.
  await expect(page.getByRole('link', { name: /\/talent\/sam%20r%2F2$/ })).toBeVisible();

  // The code comes with the address, so it can be submitted without typing.
  await go(page, 'talent-dashboard/add-as-team?teamCode=sumr25');
  await page.getByRole('button', { name: 'Submit' }).click();
  await answer(page, 'You added as a team successfully');
  await page.getByLabel('Character 1').click();
  // Only the first box is clicked. The typing has to move on by itself, so the sixth box ends up
  // with the last 0 and keeps it after the refusal.
  await page.keyboard.type('nope00');
  await page.getByRole('button', { name: 'Submit' }).click();
  await answer(page, 'Sorry, Code not found');
  await expect(page.getByLabel('Character 6')).toHaveValue('0');
});

test('a nurse changes only a request for sub-skills that she has seen', async ({ page, marketplace }) => {
  const pending = '**/api/pendingSubSkills/getAllRequestsByStafferId/**';
  // Cuts off the list of pending requests. Without it the page offers a retry and no NEXT, so she
  // can't send changes to a request she hasn't seen.
  await page.route(pending, (request) => request.abort());
  await open(page, 'nurse', 'talent-dashboard/sub-skills-health-care');
  const row = (name: string) => page.getByRole('checkbox', { name: new RegExp(`^${name}`) });
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'NEXT' })).toHaveCount(0);
  await page.unroute(pending);
  await page.getByRole('button', { name: 'Try again' }).click();

  await expect(row('GERIATRIC')).toBeDisabled();
  await row('VACCINATOR').uncheck();
  await row('ICU').check();
  // The user is fetched again on returning to the app, which costs no tick.
  const reloaded = page.waitForResponse('**/api/users/me');
  // The wait for the user's response is set up before this event, or a fast answer could slip by.
  // The ticks made above are still unsaved here.
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
  await reloaded;
  await page.getByRole('button', { name: 'NEXT' }).click();
  await answer(page, 'Your request has been submitted for approval !');
  await marketplace.dev('POST /sub-skills', { email: 'nurse@rostly.example' });
  await page.reload();
  // ICU, ticked and submitted above, is locked after the reload, while VACCINATOR keeps the
  // unticked state she gave it.
  for (const name of ['ICU', 'PALLIATIVE']) await expect(row(name)).toBeDisabled();
  await expect(row('VACCINATOR')).not.toBeChecked();
});
