/*
 * Takes one recurring template through its whole life in a single test: posting, a change of the
 * template, a change of specific dates, and the cancellation of one date. The steps build on each
 * other, since the start time goes from 10 to 9 to 8 PM and the last window tells the changes
 * apart by it. Before each sending step a refusal is provoked first.
 */
import { open } from './people.ts';
import { expect, test } from './road.ts';
import { callsTo } from './screen.ts';

test('a template is posted, changed both ways, and one date cancelled', async ({ page }) => {
  test.slow();
  // Collects both kinds of change, to the template and to specific shifts, so the count is 0
  // before the first and 2 after the second.
  const sent = callsTo(page, 'PUT', /Template|bulkEdit/);
  // Names are matched exactly, so "Dismiss" and "Dismiss!" are different buttons. Of several with
  // one name the last in the document is pressed.
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  const choose = (name: string, label: string) =>
    page.getByRole('combobox', { name }).locator('visible=true').first().selectOption({ label });
  const read = async (text: string) => {
    await expect(page.getByText(text)).toBeVisible();
    await press('Dismiss');
    await expect(page.getByText(text)).toBeHidden();
  };
  await open(page, 'hotel', 'company-dashboard/recurrent-shifts');

  await choose('Hourly rate', '$44.00');
  await choose('Start Time', '10:00 PM');
  // Picked by position, counted from 0. The preview further down expects this end to read 04:00
  // AM.
  await page.getByRole('combobox', { name: 'End Time' }).selectOption({ index: 97 + 16 });
  await page.getByRole('button', { name: /Select the start date/ }).click();
  await page.getByRole('button', { name: 'Next month' }).click();
  await page
    .locator('ion-datetime .calendar-month:nth-child(2) [data-day="15"]')
    .and(page.locator(`[data-month="${nextMonth()}"]`))
    .click();
  await press('Broadcast Shift');
  await expect(page.getByText('This field is required')).toBeVisible();
  await press('Tuesday');
  await page.getByRole('button', { name: 'Broadcast Shift' }).dblclick();
  await read('Successfully created the shift');
  const card = page.getByRole('article').filter({ hasText: '$44.00/hour' });
  await expect(card).toHaveCount(1);
  const edit = () => card.getByRole('button', { name: 'EDIT SHIFT' }).click();

  await edit();
  await press('Save');
  const question = page.getByRole('heading', { name: 'Are you sure you want to save these changes?' });
  await expect(question).toBeVisible();
  await expect(page.getByText('penalty equivalent to 3 hours')).toBeHidden();
  // Going back closes the question without saving.
  await page.goBack();
  await expect(question).toBeHidden();
  await choose('Start Time', '09:00 PM');
  // Tuesday is the only day chosen, so this press leaves none and the save is refused. The press
  // after the refusal puts it back.
  await press('Tuesday');
  await press('Save');
  await press('Dismiss!');
  await expect(page.getByText('This field is required')).toBeInViewport();
  await press('Tuesday');
  await press('Save');
  expect(sent).toHaveLength(0);
  await press('Yes, proceed');
  await read('Successfully edit the recurring template');

  await edit();
  await press('Change specific shifts');
  await press('Save');
  await expect(page.getByText('No changes has been made yet')).toBeVisible();
  await choose('Start Time', '08:00 PM');
  await press('Save');
  await expect(page.getByRole('dialog').getByRole('row').or(page.locator('ion-modal tbody tr')).last()).toContainText(
    /08:00 PM\s*04:00 AM/,
  );
  await press('Yes, proceed');
  await read('Successfully edit the recurring shifts');
  expect(sent).toHaveLength(2);

  const dates = page.locator('ion-modal tbody tr');
  await card.getByRole('button', { name: 'DELETE SHIFT' }).click();
  await expect(dates.first()).toContainText('08:00 PM');
  // The specific change reached the first date, while the second keeps the template's 09:00 PM.
  await expect(dates.nth(1)).toContainText('09:00 PM');
  const count = await dates.count();
  await dates.first().getByRole('checkbox').check();
  await press('Cancel Shifts');
  await expect(page.getByText('Please provide a cancellation reason')).toBeVisible();
  await page.getByRole('textbox', { name: 'cancellation reason' }).fill('Closed that night');
  await press('Cancel Shifts');
  await read('Shift has been deleted successfully!');
  await card.getByRole('button', { name: 'DELETE SHIFT' }).click();
  await expect(dates).toHaveCount(count - 1);
});

/** In Vancouver, from 1. */
function nextMonth(): number {
  // November gives 11 % 12 + 1 = 12 and December 12 % 12 + 1 = 1. The time zone is named because
  // the test's machine may already be in another month.
  return (Number(new Date().toLocaleDateString('en-US', { month: 'numeric', timeZone: 'America/Vancouver' })) % 12) + 1;
}
