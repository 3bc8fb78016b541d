/*
 * Checks the home of a business on desktops and on phones, which differ, so each test skips the
 * kind of device that lacks its page. On desktops a posted shift is followed through the lists and
 * the calendar, and spreadsheets are exported. On phones workers are rated from a list that grows
 * and renews itself. The last test, for both, hires an applicant again from past shifts.
 */
import { readFile } from 'node:fs/promises';
import { open, signIn } from './people.ts';
import { expect, test } from './road.ts';
import { button, callsTo, go } from './screen.ts';
import { composeShift } from './shifts.ts';

test('a posted shift stands in the lists and in all three views', async ({ page, isMobile, marketplace }) => {
  test.skip(isMobile, 'Phones have a home of their own');
  // The month's view shows nothing of the next month when this one ends on a Saturday.
  const now = Date.parse('2027-05-04T14:30-04:00');
  // The server takes seconds where `Date.parse` gives milliseconds. Server and page must agree on
  // the time, or the shift could fall on different days in the two, so both are set before anyone
  // signs in.
  await marketplace.dev(`POST /reset?now=${now / 1000}`);
  await page.clock.setFixedTime(now);
  await signIn(page, 'business@rostly.example');
  await expect(page.getByRole('heading', { name: /\d+ Open requests/ })).toBeVisible();
  await composeShift(page, { rate: '$33.50', start: '04:15 AM', end: '09:15 AM', now });
  await page.getByRole('button', { name: 'BROADCAST SHIFT' }).click();
  await expect(page.getByText('Successfully created the shift')).toBeVisible();
  await button(page, 'DISMISS').click();
  await expect(page).toHaveURL(/shift-requests/);
  await page.getByRole('link', { name: 'Home' }).click();
  await expect(page.locator('app-upcoming-shift-card', { hasText: '04:15 am' })).toContainText('line cook x1');

  // The posted shift is on May 5, a day after the fixed date. The views that follow keep to the
  // day chosen here.
  await page.getByLabel('Period:').selectOption('Day');
  await button(page, 'Next day').click();
  const popup = page.getByRole('dialog', { name: 'Shift' });
  for (const [period, title] of [
    ['Day', 'May 05, 2027'],
    ['Week', 'May 2-8, 2027'],
    ['Month', 'May 2027'],
  ]) {
    await page.getByLabel('Period:').selectOption(period);
    // Until then the same event stands in the view before.
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    // The day's view holds nothing but that day. Week and month show others as well, so the search
    // is narrowed to the right one.
    const within = period === 'Day' ? page : page.getByRole('group', { name: 'Wednesday, May 5', exact: true });
    const event = within.getByRole('button', { name: /LC x1\s*, open/ }).first();
    await event.press('Enter');
    await expect(popup).toContainText('04:15 am - 09:15 am');
    // The last popup stays open, because its link to the details is used after the loop.
    if (period === 'Month') break;
    await page.keyboard.press('Escape');
    // Closing by keyboard must return the focus to the event that opened the popup.
    await expect(event).toBeFocused();
  }
  await button(page, 'See details').click();
  await expect(page).toHaveURL(/shift-requests\/open\/all/);
});

test('a business saves both spreadsheets, and is told when it cannot', async ({ page, isMobile, marketplace }) => {
  test.skip(isMobile, 'The menu of phones does not offer it');
  await marketplace.dev('POST /next', { call: 'GET /api/v2/jobs/client-shifts', status: 500 });
  await signIn(page, 'business@rostly.example');
  // Both parts of the home that lack their shifts offer another try. A failure must not pass for
  // an empty list, which the next line checks.
  await expect(button(page, 'Try again')).toHaveCount(2);
  await expect(page.getByText('No upcoming shifts')).toBeHidden();

  await go(page, 'company-dashboard/full-calender');
  const saved = async (name: string) => {
    // Waiting and clicking start together, so the download cannot slip by between them.
    const [file] = await Promise.all([page.waitForEvent('download'), button(page, name).click()]);
    // An xlsx file is a zip archive, which keeps the names of its entries uncompressed. Read as
    // latin1, one character per byte, it shows the sheet's path without being unpacked.
    expect(await readFile(await file.path(), 'latin1')).toContain('xl/worksheets/sheet1.xml');
    return file.suggestedFilename();
  };
  expect(await saved('Export Upcoming Shifts')).toMatch(/^filled_requests_calendar_export_\d+\.xlsx$/);
  // The completed shifts need a further step, and only its Download button yields the file.
  await button(page, 'Export Completed Shifts').click();
  expect(await saved('Download')).toMatch(/^completed_requests_calendar_export_\d+\.xlsx$/);

  await marketplace.dev('POST /next', { call: 'GET /api/jobs/pastShiftsGroupedByShiftDate', status: 500 });
  await button(page, 'Export Completed Shifts').click();
  await button(page, 'Download').click();
  await expect(page.getByText('Unable to export the shifts right now')).toBeVisible();
});

test('on a phone a business rates its workers, two cards at a time', async ({ page, isMobile }) => {
  test.skip(!isMobile, 'Desktops have a home of their own');
  // Installed before the page loads, so that the app's timers run on the clock that is moved
  // forward later.
  await page.clock.install();
  await signIn(page, 'business@rostly.example');
  await expect(page).toHaveURL(/old-home/);
  const cards = page.locator('app-missing-rating-card:visible');
  for (const count of [2, 4]) {
    await expect(cards).toHaveCount(count);
    await button(page, 'Load More').click();
  }
  // Two, four, then five: the last load had a single card left to add.
  await expect(cards).toHaveCount(5);
  const stars = cards.last().getByRole('radio', { name: '3 stars' });
  await stars.check();
  // Listening must start before the clock jumps, since the jump itself sets off the request.
  const renewed = page.waitForResponse(/fetchJobsForCompanyToRateStaffers/);
  // Five minutes pass at once, enough for the list to renew itself. The loaded cards and the stars
  // that were ticked but not sent must outlive that.
  await page.clock.fastForward('05:00');
  await (await renewed).finished();
  // Time to draw it.
  await page.clock.runFor(500);
  await expect(cards).toHaveCount(5);
  await expect(stars).toBeChecked();

  await cards.first().getByRole('radio', { name: '5 stars' }).check();
  await button(page, /^Rate Now/)
    .first()
    .dblclick();
  // After a rating the list is back at its first two cards. The full page then shows four, one
  // less than five, so the double click rated only one worker.
  await expect(cards).toHaveCount(2);
  await go(page, 'company-dashboard/missing-ratings');
  await expect(cards).toHaveCount(4);
});

test("from an applicant's past shifts a business hires again, once", async ({ page }) => {
  await open(page, 'business', 'company-dashboard/shift-requests/open/false');
  const applicant = page.locator('.workers > article', { has: button(page, /^Hire/) }).first();
  await applicant.getByRole('button', { name: 'Show history' }).click();
  await applicant.getByRole('button', { name: /^\d+ Shifts? See Details/ }).click();
  await expect(page.getByRole('heading', { name: 'Past Shifts with The Copper Kettle' })).toBeVisible();

  // Set up before the double click, so that a second hire would be counted.
  const hires = callsTo(page, 'POST', /\/hire$/);
  await button(page, 'Hire again').first().dblclick();
  await page.getByRole('button', { name: 'Dismiss' }).click();
  expect(hires).toHaveLength(1);
});
