/*
 * Drives the calendar through a host that picks a day on the first tap and takes it back on the
 * second, then compares the host's day with what looks filled on screen. The steps build on each
 * other: the wheels lead to April, the arrow back to March, and only there is a day tapped.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { turnWheelsTo } from '@testing/calendar';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { DayCalendarComponent } from './day-calendar-component';

/** A second tap takes the pick back. */
@Component({
  imports: [DayCalendarComponent],
  template: `<app-day-calendar [day]="day()" (picked)="day.set($event === day() ? undefined : $event)" />`,
})
class Host {
  readonly day = signal<string | undefined>('2027-03-14');
}

it('marks the picked day alone, and stays in its month when that is taken back', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const { day } = TestBed.createComponent(Host).componentInstance;
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  // Any computed background but a fully transparent one counts as filled.
  const isFilled = (name: string) =>
    getComputedStyle(page.getByRole('button', { name }).element()).backgroundColor !== 'rgba(0, 0, 0, 0)';

  await turnWheelsTo('April');
  await expect.element(page.getByText('April 2027')).toBeVisible();
  await press('Hide year picker');
  await expect.element(page.getByText('April 2027')).toBeVisible();
  // April 14 shares its day of the month with the picked March 14, yet being led there must
  // neither pick nor fill it.
  await until(() => expect([day(), isFilled('Wednesday, April 14')]).toEqual(['2027-03-14', false]));
  await press('Previous month');
  await until(() => expect(isFilled('Sunday, March 14')).toBe(true));

  await press('Tuesday, March 16');
  await until(() => expect([day(), isFilled('Tuesday, March 16')]).toEqual(['2027-03-16', true]));
  // The same day is emitted again, so the host sets `undefined`; the fill must go while March
  // stays on show.
  await press('Tuesday, March 16');
  await until(() => expect([day(), isFilled('Tuesday, March 16')]).toEqual([undefined, false]));
  await expect.element(page.getByText('March 2027')).toBeVisible();
});
