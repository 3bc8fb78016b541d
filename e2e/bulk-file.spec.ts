/*
 * Takes a business through posting shifts from a CSV file: a wrong file type, a wrong separator, a
 * faulty rate, a lost answer and at last success. The header comes from the app's own template,
 * and the rows differ only in their rate, by which the posted shifts are recognised at the end.
 */
import { readFile } from 'node:fs/promises';
import { open } from './people.ts';
import { expect, test } from './road.ts';
import { go } from './screen.ts';

/**
 * Worked out when the tests load, so the shifts lie ahead on whatever day they run. The form is
 * month, day, year, such as 05/07/2027.
 */
const IN_THREE_DAYS = new Date(Date.now() + 3 * 86_400_000).toLocaleDateString('en-US', {
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
});
/**
 * The values go by their place under the template's header, so the empty ones at the end must keep
 * their commas.
 */
const row = (rate: string) => `line cook,,1,30 minutes,${rate},terrace,${IN_THREE_DAYS},09:00 AM,03:00 PM,,,,,,,,,`;

test('a file goes from faulty to posted, and a lost answer stops the run', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/multi-shift-builder');
  const press = (name: string) => page.getByRole('button', { name }).click();

  const download = page.waitForEvent('download');
  await press('Download template');
  const [header] = (await readFile(await (await download).path(), 'utf8')).split('\n');
  const upload = (name: string, ...rates: string[]) =>
    page
      .locator('input[type=file]')
      .setInputFiles({ name, mimeType: 'text/csv', buffer: Buffer.from([header, ...rates.map(row)].join('\r\n')) });

  await upload('shifts.txt', '41');
  await expect(page.getByText('The file could not be processed')).toBeVisible();
  // The same good row, but with semicolons, as some spreadsheet programs save it.
  await page.locator('input[type=file]').setInputFiles({
    name: 'shifts.csv',
    mimeType: 'text/csv',
    buffer: Buffer.from([header, row('41')].join('\n').replaceAll(',', ';')),
  });
  await expect(page.getByText('Separate the columns by commas.')).toBeVisible();
  await press('Go back');
  // The first row is sound and the second has no number for a rate, hence one error.
  await upload('shifts.csv', '41', 'abc');
  await expect(page.getByText('1 ERRORS FOUND')).toBeVisible();
  await expect(page.getByRole('cell', { name: /Invalid floating point number\s*abc/ })).toBeInViewport();
  await press('Broadcast Shifts');
  await expect(page.getByText('Please resolve all errors in csv file')).toBeVisible();
  await press('DISMISS');
  await press('Calendar');
  await expect(page.getByRole('button', { name: 'Next month' })).toBeVisible();
  await press('Go back');

  await upload('shifts.csv', '41', '42', '43');
  await marketplace.dev('POST /next', { call: 'POST /api/jobs/broadcastRequest', lost: 'answer' });
  await press('Broadcast Shifts');
  await press('DISMISS');
  await expect(page.getByText('Row 1 is uncertain')).toBeVisible();
  await press('Go back');

  // The row with 41 is left out: it was posted although its answer got lost, and sending it again
  // would double the shift.
  await upload('shifts.csv', '42', '43');
  await page.getByRole('button', { name: 'Broadcast Shifts' }).dblclick();
  await expect(page.getByText('2 shifts have been created')).toBeVisible();
  await go(page, 'company-dashboard/shift-requests/open/all');
  // Three in all: 41 from the run that stopped, 42 and 43 from the second.
  await expect(page.getByRole('article').filter({ hasText: /Unit: Terrace.*\$4[123]\.00\/hour/s })).toHaveCount(3);
});
