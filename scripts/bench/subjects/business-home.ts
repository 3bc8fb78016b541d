/*
 * Times two heavy moments of a business's calendar: drawing the next month, and saving an export.
 * Real shifts are read, multiplied and served by routes, the month's with times that fit whatever
 * range the page asks for. Each repetition of the first figure moves one month on, so its dates
 * can't be fixed beforehand, while the export's answer is one text made in advance.
 */
import { BUSINESS, repeated } from '../marketplace.ts';
import { middleOf, type Subject } from '../subject.ts';

const DAY = 86_400;
/**
 * A browser lets a page read an answer from another origin only with this header, and an answer
 * made up here has just the headers it is given.
 */
const headers = { 'access-control-allow-origin': '*' };

/** A busy business looks at its month and exports its year: 2,000 shifts of five workers. A desktop isn't slowed down. */
export const measure: Subject = async ({ phone, marketplace }) => {
  const { page } = phone;
  const read = await marketplace.readAs(BUSINESS);
  const { results } = await read<{ results: object[] }>('/api/v2/jobs/client-shifts?preset=calendarShift');
  const upcoming = await read<Record<string, { staffersAndShifts: object[] }[]>>(
    '/api/jobs/upcomingStaffersGroupedByShiftDate',
  );
  // Dates without workers would add no rows to the export. Each remaining shift gets five, so
  // 2,000 shifts make 10,000 rows.
  const hired = Object.values(upcoming)
    .flat()
    .filter(({ staffersAndShifts }) => staffersAndShifts.length)
    .map((shift) => ({ ...shift, staffersAndShifts: repeated(shift.staffersAndShifts, 5) }));
  const year = JSON.stringify({ year: repeated(hired, 2000) });

  await page.route(/preset=calendarShift/, (route) => {
    // Times are in seconds. Shift 0 starts a day and a half after the start of the range, shift 27
    // starts 28.5 days after it, and shift 28 shares the time of shift 0. That puts 17 or 18
    // shifts on each of 28 days, every one four hours long.
    const from = Number(/time-range=(\d+)/.exec(route.request().url())![1]) + 1.5 * DAY;
    const month = repeated(results, 500).map((shift, index) => {
      const shiftStartTime = from + (index % 28) * DAY;
      return { ...shift, shiftStartTime, shiftEndTime: shiftStartTime + DAY / 6 };
    });
    return route.fulfill({ json: { results: month }, headers });
  });
  await page.setViewportSize({ width: 1280, height: 800 });
  await phone.signIn(BUSINESS);
  await phone.shown('app-event-card');
  const drawn = await middleOf(async () => {
    await phone.rest();
    // Listening starts before the click, so that a quick answer isn't missed. Without this wait,
    // cards of the month before could pass for the new ones.
    const answer = page.waitForEvent('requestfinished', (request) => request.url().includes('calendarShift'));
    await page.getByRole('button', { name: 'Next month' }).click();
    await answer;
    return (await phone.shown('app-event-card')) - (await phone.request('calendarShift')).answered;
  });

  await phone.go('/company-dashboard/full-calender', 'app-month-grid');
  await page.route(/pastShiftsGroupedByShiftDate/, (route) => route.fulfill({ body: year, headers }));
  const saved = await middleOf(async () => {
    await page.getByRole('button', { name: 'Export Completed Shifts' }).click();
    await phone.rest();
    const download = page.getByRole('button', { name: 'Download', exact: true });
    await Promise.all([page.waitForEvent('download'), download.click()]);
    return (await page.evaluate(() => performance.now())) - (await phone.request('pastShifts')).answered;
  });
  return [
    { what: 'a month of 500 shifts is drawn after the answer', value: drawn, unit: 'ms', most: 1000 },
    { what: 'an export of 10,000 rows is saved after the answer', value: saved, unit: 'ms', most: 3000 },
  ];
};
