/*
 * Sets two browser pages against each other, each holding its own copy of data that the other one
 * changes. As a rule both load first, then they save in a fixed order, and the result is read
 * after a reload or on another page, so that it shows what the server holds. One scenario runs
 * over the table `PLACES`; the tests after it cover drafts, a patient who is deleted, moved
 * addresses and a page that nobody has looked at for a while. The order of the saves matters
 * throughout: the later one comes from the page with the older copy.
 */
import type { Page } from '@playwright/test';
import { enter, open } from './people.ts';
import { expect, test } from './road.ts';
import { answer, arrived, button, callsTo, go, look, modal, press } from './screen.ts';

/**
 * A page that was left can stay hidden in the document with the same labels, so only a visible
 * field counts.
 */
const field = (page: Page, name: string) => page.getByLabel(name).locator('visible=true').first();

/** What two people, or one with two phones, have open at once. Each changes one of the two fields. */
interface Place {
  /**
   * Becomes part of the test's title, so it has to be different for each entry: Playwright refuses
   * two tests with the same title in a file.
   */
  place: string;
  person: string;
  open: (page: Page) => Promise<void>;
  /**
   * Label to new value, exactly two entries. Their order counts: the first is changed on `page`,
   * the second on the other device.
   */
  fields: Record<string, string>;
  /**
   * Must not resolve before the app has confirmed the save, because the other device saves right
   * afterwards.
   */
  save: (page: Page) => Promise<void>;
}

const PLACES: Place[] = [
  {
    place: "a company's profile",
    person: 'business',
    open: (page: Page) => go(page, 'company-dashboard/business-profile-edit'),
    fields: { 'Company Description*': 'Soup and bread', Sitenotes: 'Ring the bell twice' },
    save: async (page: Page) => {
      await press(page, 'Save');
      // The address of the edit form ends in `-edit` and does not match, so this passes only once
      // the app has left the form.
      await expect(page).toHaveURL(/business-profile$/);
    },
  },
  {
    place: "a worker's profile",
    person: 'worker',
    open: (page: Page) => go(page, 'talent-dashboard/profile'),
    fields: { Bio: 'Mixes, pours and listens.', 'Phone number': '4165550123' },
    save: async (page: Page) => {
      await press(page, 'Save');
      await answer(page, 'Profile Updated Successfully');
    },
  },
  {
    place: 'a posted shift',
    person: 'business',
    // Both devices take the first shift in the list, and this is also how the shift is found again
    // after the reload. An edit that moved it in the list would break the test.
    open: async (page: Page) => {
      await go(page, 'company-dashboard/shift-requests/open/all');
      await button(page, /^EDIT SHIFT/)
        .first()
        .click();
      await arrived(page);
    },
    fields: { 'No. of Vacancies': '7', 'Hourly Rate': '26' },
    save: async (page: Page) => {
      await press(page, 'SAVE');
      await answer(page, 'Do you want to rebroadcast the shift?', 'No');
    },
  },
];

for (const place of PLACES) {
  test(`two devices change ${place.place}, and both changes stay`, async ({ page, anotherPage }) => {
    const other = await anotherPage();
    const [mine, theirs] = Object.entries(place.fields);
    // Both forms are filled from the server before anything is saved, so each one starts with the
    // old value of the other's field.
    for (const device of [page, other]) {
      await enter(device, place.person);
      await place.open(device);
    }

    await field(other, theirs[0]).fill(theirs[1]);
    await place.save(other);
    // This form still shows the old value of the field that was just saved elsewhere. With the
    // posted shift, the rate is already 26 on the server when this page saves 7 vacancies; sending
    // the whole form would undo the rate.
    await field(page, mine[0]).fill(mine[1]);
    await place.save(page);

    await page.reload();
    await place.open(page);
    for (const [name, value] of [mine, theirs]) await expect(field(page, name)).toHaveValue(value);
  });
}

test('a template is posted for the default site of that moment, and a touched shift for the one that it shows', async ({
  page,
  anotherPage,
}) => {
  const [template, broadcast] = ['company-dashboard/recurrent-shifts', 'company-dashboard/broadcast-request'];
  // The page has other radio buttons too; the sites are those whose text names a street or a road.
  const sites = page.getByRole('radio').filter({ hasText: /Street|Road/ });
  await open(page, 'business', broadcast);
  const former = await sites.and(page.locator('.radio-checked')).innerText();
  // Typing makes this a touched shift: from now on it has to keep the site that it shows, even if
  // the default changes.
  await page.getByPlaceholder('Add disclaimer here...').fill('Bring an apron');
  await go(page, template);
  await button(page, 'Tuesday').click();
  await button(page, /Select the start date/).click();
  // The 15th of next month lies ahead on whatever day the test runs.
  await button(page, 'Next month').click();
  await page.locator('ion-datetime .calendar-month:nth-child(2) [data-day="15"]:not([disabled])').first().click();
  await expect(page.getByText(`at your default address: ${former}`)).toBeVisible();
  await go(page, 'company-dashboard/home');

  const colleague = await anotherPage();
  await open(colleague, 'business', 'company-dashboard/other-addresses');
  await button(colleague, 'Set Default').first().click();
  await expect(colleague.getByText('This is your default address')).toHaveCount(1);

  await go(page, broadcast);
  await expect(page.getByPlaceholder('Add disclaimer here...')).toHaveValue('Bring an apron');
  // The draft keeps the former site, while the template, which names no site of its own, must
  // follow the new default below.
  await expect(sites.and(page.locator('.radio-checked'))).toHaveText(former);
  await go(page, template);
  await expect(page.getByText('at your default address:')).not.toContainText(former);
  const posting = page.waitForRequest(/recurrentShiftTemplate/i);
  await press(page, 'Broadcast Shift');
  const { companyAddress } = (await posting).postDataJSON() as { companyAddress: { street: string } };
  // Presence in the document is enough here, as the page may already have been left after posting.
  // The street that was sent must be the one that was shown.
  await expect(page.getByText(`at your default address: ${companyAddress.street}`)).toBeAttached();
  expect(companyAddress.street).not.toBe(former);
});

test('nobody is sent to a patient who is gone', async ({ page, anotherPage }) => {
  await open(page, 'homecare', 'company-dashboard/broadcast-request');
  const patient = page.getByRole('combobox', { name: 'Patient Information' });
  // The choice stays behind in a draft while the colleague deletes the patient.
  await patient.selectOption('P-102');
  await go(page, 'company-dashboard/home');

  const colleague = await anotherPage();
  await open(colleague, 'homecare', 'company-dashboard/patients');
  await button(colleague, /delete|remove/i)
    .nth(1)
    .click();
  await press(colleague, 'Yes');
  await expect(colleague.getByText('P-102')).toHaveCount(0);

  await go(page, 'company-dashboard/broadcast-request');
  await expect(patient).toHaveValue('');
  // Recording begins before the press. The list is read only after the message has appeared, when
  // a wrongly sent broadcast would already be in it.
  const calls = callsTo(page, 'POST', /broadcastRequest/);
  await press(page, 'BROADCAST SHIFT');
  await press(page, 'DISMISS');
  await expect(page.getByText('Choose the patient who is visited here').first()).toBeVisible();
  expect(calls).toEqual([]);
});

test("a worker's newer address outlives the next save of another field", async ({ page, anotherPage }) => {
  // Types the start of an address and takes the suggestion that begins with it. The text goes into
  // a regular expression as it is, so it must hold no special characters.
  const move = async (device: Page, typed: string) => {
    await field(device, 'Address*').fill(typed);
    await device.getByText(new RegExp(`^${typed}`)).click();
    await press(device, 'Save');
    await answer(device, 'Profile Updated Successfully');
  };
  await open(page, 'worker', 'talent-dashboard/profile');
  await move(page, '31 Lantern Avenue');
  const other = await anotherPage();
  await open(other, 'worker', 'talent-dashboard/profile');
  // This page now holds the older address, Lantern, which it saved itself, while the server has
  // Sample.
  await move(other, '12 Sample Street');

  // Only the bio is new. The address from this page's earlier save must not be sent along again,
  // and the field has to take over the newer one.
  await field(page, 'Bio').fill('Mixes, pours and listens.');
  await press(page, 'Save');
  await answer(page, 'Profile Updated Successfully');
  await expect(field(page, 'Address*')).toHaveValue(/^12 Sample Street/);
  await other.reload();
  await expect(field(other, 'Address*')).toHaveValue(/^12 Sample Street/);
});

/**
 * Chooses the address but does not save it, so the callers decide which device saves first.
 */
async function pickCompanyAddress(page: Page, address: string): Promise<void> {
  await open(page, 'business', 'company-dashboard/business-profile-edit');
  await page.getByRole('combobox', { name: 'Address*' }).fill(address);
  await page.getByRole('option', { name: address }).click();
}

test('of two devices that move the company, the last to save moves its main site too', async ({
  page,
  anotherPage,
}) => {
  const other = await anotherPage();
  await pickCompanyAddress(page, '12 Sample Street');
  await pickCompanyAddress(other, '31 Lantern Avenue');
  // `page` saves last, so Sample wins. Lantern must be nowhere in the list, or the profile and the
  // main site would have come from different devices.
  for (const device of [other, page]) {
    await press(device, 'Save');
    await expect(device).toHaveURL(/business-profile$/);
  }
  await go(page, 'company-dashboard/other-addresses');
  await expect(page.locator('.street').first()).toContainText('12 Sample Street');
  await expect(page.getByText('31 Lantern Avenue')).toHaveCount(0);
});

test('shifts begin at the company’s new address only once the server has taken it', async ({ page, marketplace }) => {
  await pickCompanyAddress(page, '12 Sample Street');
  // Reads the main site from the address list, and so leaves the edit form; the loop has to return
  // to it before the next Save.
  const site = async () => {
    await go(page, 'company-dashboard/other-addresses');
    return page.locator('.street').first().innerText();
  };
  // Saving the move takes two calls, and each is refused once. In the second round the company's
  // call goes through and the user's fails, and the old site must still stand. The address is not
  // picked again, so the form has to keep it.
  for (const call of ['PUT /api/entitys/:entityId', 'PUT /api/users/:userId']) {
    await marketplace.dev('POST /next', { call, status: 400, text: 'Not now' });
    await press(page, 'Save');
    await answer(page, 'Not now');
    expect(await site()).not.toContain('12 Sample Street');
    await go(page, 'company-dashboard/business-profile-edit');
  }
  await press(page, 'Save');
  await expect(page).toHaveURL(/business-profile$/);
  expect(await site()).toContain('12 Sample Street');
});

test('a page that a night has passed over is brought up to date when somebody looks, and nothing typed goes', async ({
  page,
  anotherPage,
  marketplace,
}) => {
  const requests = 'company-dashboard/shift-requests/open/all';
  // The fake clock has to be in place before the app loads, or the app would set its timers on the
  // real one.
  await page.clock.install();
  await open(page, 'business', requests);
  const shifts = (on: Page) => on.getByRole('article').locator('time').allTextContents();
  await expect.poll(async () => (await shifts(page)).length).toBeGreaterThan(5);
  const before = await shifts(page);
  await page.getByPlaceholder('Search by worker').fill('Nobody yet');
  await look(page, false);

  const colleague = await anotherPage();
  await enter(colleague, 'business');
  await go(colleague, requests);
  await button(colleague, /^DELETE SHIFT/)
    .nth(2)
    .click();
  await press(modal(colleague, 'delete'), 'Yes');
  await answer(colleague, 'Shift has been deleted successfully!');

  const minutes = 5;
  // The server counts in seconds and the browser in milliseconds, so five minutes are 300 here and
  // 300,000 below. Both clocks have to move by the same span.
  await marketplace.dev('POST /clock', { advance: minutes * 60 });
  await page.clock.fastForward(minutes * 60_000);
  await look(page, true);
  // The colleague's page, where the shift was deleted, gives the expected list. It must differ
  // from the earlier one, or the next check would also pass on a page that never refreshed.
  const now = await shifts(colleague);
  expect(now).not.toEqual(before);
  await expect.poll(() => shifts(page)).toEqual(now);
  await expect(page.getByPlaceholder('Search by worker')).toHaveValue('Nobody yet');
});
