/*
 * Checks how the date fields of a reference follow each choice and how a period is judged against
 * today. The first test drives the component through its `choose` method, the second calls the
 * check directly with a fixed time.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { timeAt } from '../shell/time';
import { ExpiryDateComponent } from './expiry-date-component';
import { getDaysInMonth, validTimeStamps } from './reference-periods';
import { uiTestProviders } from './test-providers';

it('keeps day, list and text of a date together', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(ExpiryDateComponent);
  fixture.componentRef.setInput('user', { references: [{ startDate: 'May 31st 2023', endDate: 'June 2nd 2023' }] });
  await fixture.whenStable();
  const dates = fixture.componentInstance;
  // Reads the row afresh on each call, as every choice may change it.
  const start = () => {
    const { year, month, day, date } = dates.rows()[0].start;
    return [year, month, day, date];
  };
  expect(start()).toEqual(['2023', '05', '31', 'May 31st 2023']);
  dates.choose(0, 'start', 'month', '04');
  // April has no 31st, so the day goes back to 1.
  expect(start()).toEqual(['2023', '04', '1', 'April 1st 2023']);
  dates.choose(0, 'start', 'day', '15');
  dates.choose(0, 'start', 'year', '2024');
  expect(start()).toEqual(['2024', '', '', 'April 15th 2024']);
  dates.choose(0, 'start', 'month', '02');
  expect(start()).toEqual(['2024', '02', '1', 'February 1st 2024']);
  // February has 29 days in the leap year 2024.
  expect([2023, 2024].map((year) => getDaysInMonth({ year: String(year), month: '02' }).length)).toEqual([28, 29]);
});

// A period must end after the day it starts, and may end today but not tomorrow.
it.each([
  ['May 5th 2026', 'May 5th 2026', 'startBeforeEnd'],
  ['May 5th 2026', 'May 20th 2026', null],
  ['May 5th 2026', 'May 21st 2026', 'inFuture'],
])('judges the period %s to %s late on May 20 in the worker’s city', (startDate, endDate, error) => {
  // 23:00 in Vancouver is already 06:00 on May 21 in UTC. Taking today from UTC would let the
  // third period pass.
  const now = timeAt({ year: 2026, month: 5, day: 20, hour: 23 }, 'America/Vancouver');
  const address = { city: 'Burnaby', province: 'British_Columbia' };
  expect(validTimeStamps([{ startDate, endDate }], address, now)).toBe(error);
});
