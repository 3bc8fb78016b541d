/*
 * Checks that the business's day changes at its own midnight, on a page that stays open across a
 * clock change.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { parseIso } from '@app/core/time/time';
import type { Address } from '@app/records/users/user-record';
import { uiTestProviders } from '@testing/providers';
import { businessToday } from './business-today';
import { formatDay } from './calendar-days';
import { VANCOUVER } from '@testing/zones';

afterEach(() => void vi.useRealTimers());

it("goes on to the next day at the business's midnight while the page stays open", async () => {
  // `parseIso` counts in seconds, the faked clock in milliseconds.
  const evening = parseIso('2025-03-08T23:59:00', VANCOUVER)! * 1000;
  // Only `Date` is faked; real timers go on running, so waiting for the fixture can't get stuck on
  // them.
  vi.useFakeTimers({ toFake: ['Date'], now: evening });
  const address = { province: 'British_Columbia' } as Address;
  TestBed.configureTestingModule({ providers: uiTestProviders({ type: 'employer', address }) });
  @Component({ template: '' })
  class Page {
    readonly today = businessToday().today;
  }
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  const date = () => formatDay(fixture.componentInstance.today(), 'MMM D');

  // Moves the clock and then reports a change of visibility, which makes the running minute look
  // at the time again.
  const lookAfter = (seconds: number) => {
    vi.setSystemTime(Date.now() + seconds * 1000);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  // 23:59:59 is still the old day; one second more is midnight.
  lookAfter(59);
  expect(date()).toBe('Mar 8');
  lookAfter(1);
  expect(date()).toBe('Mar 9');
  // A day of 23 hours.
  lookAfter(23 * 3600);
  expect(date()).toBe('Mar 10');
});
