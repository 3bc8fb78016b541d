/*
 * Tests the date selects of the expiry date form and the rules for reference periods. The first
 * two tests render the component through showRows() and compare the selects with the form behind
 * them; the last calls validTimeStamps() with a fixed time.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { timeAt } from '@app/core/time/time';
import { ExpiryDateComponent } from './expiry-date-component';
import { validTimeStamps } from './reference-periods';
import { VANCOUVER } from '@testing/zones';
import { uiTestProviders } from '@testing/providers';

async function showRows(user: object) {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(ExpiryDateComponent);
  fixture.componentRef.setInput('user', user);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // A function, so that each call finds the selects present at that moment.
  return { fixture, page, selects: () => [...page.querySelectorAll('select')] };
}

it('keeps the three selects and the date together, and asks for all of them', async () => {
  const { fixture, selects } = await showRows({
    references: [{ startDate: 'May 31st 2023', endDate: 'June 2nd 2023' }],
  });
  const rows = fixture.componentInstance.expiryDateForm.referenceDetails;
  // The first three selects are the year, month and day of the first row's start.
  const [year, month, day] = selects();
  const start = () => [year.value, month.value, day.value, rows[0].startDate().value()];
  const choose = async (select: HTMLSelectElement, value: string) => {
    select.value = value;
    // Setting a value from code fires no event, so the change is sent by hand.
    select.dispatchEvent(new Event('change'));
    await fixture.whenStable();
    return start();
  };
  expect([selects().length, rows[0]().valid(), rows[1]().valid()]).toEqual([18, true, false]);
  expect(start()).toEqual(['2023', '05', '31', 'May 31st 2023']);
  // April has no 31st, so the day falls back to 1.
  expect(await choose(month, '04')).toEqual(['2023', '04', '1', 'April 1st 2023']);
  await choose(day, '15');
  // February has a 15th, so the day stays.
  expect(await choose(month, '02')).toEqual(['2023', '02', '15', 'February 15th 2023']);
  // A new year empties month and day while the date text stays, and the row is invalid until both
  // are chosen again.
  expect(await choose(year, '2024')).toEqual(['2024', '', '', 'February 15th 2024']);
  expect(rows[0]().valid()).toBe(false);
  // The emptied day isn't among February's days, so it becomes 1. The 29th can follow because 2024
  // is a leap year.
  expect(await choose(month, '02')).toEqual(['2024', '02', '1', 'February 1st 2024']);
  expect(await choose(day, '29')).toEqual(['2024', '02', '29', 'February 29th 2024']);

  fixture.componentInstance.addReference({});
  await fixture.whenStable();
  // The selects found at the start are still in use and now show an empty first row.
  expect(start()).toEqual(['', '', '', '']);
});

it('shows a worker without references the selects of a heading once it is tapped', async () => {
  const { fixture, page, selects } = await showRows({});
  expect(selects()).toHaveLength(0);
  page.querySelector('button')?.click();
  await fixture.whenStable();
  expect(selects()).toHaveLength(3);
});

// Equal days already count as startBeforeEnd, and a row without dates is skipped. 11 p.m. on May
// 20 in Vancouver is 6 a.m. on May 21 in UTC, so the third case would pass if today were taken in
// UTC.
it.each([
  ['May 5th 2026', 'May 5th 2026', 'startBeforeEnd'],
  ['May 5th 2026', 'May 20th 2026', null],
  ['May 5th 2026', 'May 21st 2026', 'inFuture'],
  ['', '', null],
])('judges the period "%s" to "%s" late on May 20 in the worker’s city', (startDate, endDate, error) => {
  const now = timeAt({ year: 2026, month: 5, day: 20, hour: 23 }, VANCOUVER);
  const address = { city: 'Burnaby', province: 'British_Columbia' };
  expect(validTimeStamps([{ startDate, endDate }], address, now)).toBe(error);
});
