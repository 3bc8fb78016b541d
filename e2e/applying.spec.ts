/*
 * Plays a worker who applies for a shift while the network fails, and one who uses a phone's back
 * button. The first test runs once for each row of a table: the marketplace is told to spoil the
 * next application, the app must admit that it does not know the outcome, and the shifts loaded
 * afterwards must show what the server really holds.
 */
import { enter, withoutReminders } from './people.ts';
import { expect, test } from './road.ts';

const APPLY = 'PUT /api/jobs/:jobId/acceptBroadcastRequest';

// When only the answer is lost, the server has taken the application, so the button turns to
// Unapply. A lost request changes nothing there.
for (const [what, fault, button] of [
  ['loses its answer', { lost: 'answer' }, 'Unapply'],
  ['goes through but is answered with 504', { lost: 'answer', status: 504 }, 'Unapply'],
  ['never arrives', { lost: 'request' }, 'Apply for shift'],
] as const) {
  test(`an application that ${what} has no invented outcome`, async ({ page, marketplace }) => {
    await withoutReminders(page);
    await enter(page, 'worker');
    const card = page.getByRole('article').filter({ hasText: 'Harbour Bites' });
    await page.getByRole('button', { name: 'Search by Company Name' }).click();
    await page.getByRole('searchbox').fill('harbour');
    await card.getByRole('button', { name: 'Apply for shift' }).click();

    // Armed only now, just before the tap that sends the application.
    await marketplace.dev('POST /next', { call: APPLY, ...fault });
    await page.getByRole('button', { name: 'Apply to this shift' }).dblclick();
    await expect(page.getByText('this may or may not have gone through')).toBeVisible();
    await page.getByRole('button', { name: 'Dismiss' }).click();

    // The shifts that are loaded anew end the search.
    await expect(page.getByRole('searchbox')).toHaveValue('');
    await page.getByRole('searchbox').fill('harbour');
    await expect(card.getByRole('button', { name: button })).toBeVisible();
  });
}

test("a phone's back button leaves an offer, and never the home", async ({ page }) => {
  // Ionic reads these settings from the address; `persistConfig` keeps them for later page loads,
  // which no longer carry them.
  await page.goto('/?ionic:hardwareBackButton=true&ionic:persistConfig=true');
  const goBack = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await withoutReminders(page);
  await enter(page, 'worker');
  await page.getByRole('button', { name: 'Apply for shift' }).first().click();
  const offer = page.locator('ion-modal', { hasText: 'Apply to this shift' });
  await expect(offer).toBeVisible();
  await goBack();
  await expect(offer).toHaveCount(0);
  // Nothing is open now, so this press could leave the home. That an offer opens again shows it
  // did not.
  await goBack();
  await page.getByRole('button', { name: 'Apply for shift' }).first().click();
  await expect(offer).toBeVisible();
});
