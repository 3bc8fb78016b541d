import type { Page } from '@playwright/test';
import { enter, open } from './people.ts';
import { expect, test } from './road.ts';
import { answer, arrived, button, go, modal, press } from './screen.ts';

const field = (page: Page, name: string) => page.getByLabel(name).locator('visible=true').first();

/** What two people, or one with two phones, have open at once. Each changes one of the two fields. */
interface Place {
  place: string;
  person: string;
  open: (page: Page) => Promise<void>;
  fields: Record<string, string>;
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
    open: async (page: Page) => {
      await go(page, 'company-dashboard/shift-requests/open/all');
      await button(page, 'EDIT SHIFT').first().click();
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
    for (const device of [page, other]) {
      await enter(device, place.person);
      await place.open(device);
    }

    await field(other, theirs[0]).fill(theirs[1]);
    await place.save(other);
    await field(page, mine[0]).fill(mine[1]);
    await place.save(page);

    await page.reload();
    await place.open(page);
    for (const [name, value] of [mine, theirs]) await expect(field(page, name)).toHaveValue(value);
  });
}

test('a page that a night has passed over is brought up to date when somebody looks, and nothing typed goes', async ({
  page,
  anotherPage,
  marketplace,
}) => {
  const requests = 'company-dashboard/shift-requests/open/all';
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
  await button(colleague, 'DELETE SHIFT').nth(2).click();
  await press(modal(colleague, 'delete'), 'Yes');
  await answer(colleague, 'Shift has been deleted successfully!');

  const minutes = 5;
  await marketplace.dev('POST /clock', { advance: minutes * 60 });
  await page.clock.fastForward(minutes * 60_000);
  await look(page, true);
  const now = await shifts(colleague);
  expect(now).not.toEqual(before);
  await expect.poll(() => shifts(page)).toEqual(now);
  await expect(page.getByPlaceholder('Search by worker')).toHaveValue('Nobody yet');
});

/** Puts the tab out of sight, or back. */
async function look(page: Page, isSeen: boolean): Promise<void> {
  await page.evaluate((seen) => {
    Object.defineProperty(document, 'hidden', { configurable: true, value: !seen });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isSeen);
}
