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
  const evening = parseIso('2025-03-08T23:59:00', VANCOUVER)! * 1000;
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: evening });
  const address = { province: 'British_Columbia' } as Address;
  TestBed.configureTestingModule({ providers: uiTestProviders({ type: 'employer', address }) });
  @Component({ template: '' })
  class Page {
    readonly today = businessToday().today;
  }
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  const date = () => formatDay(fixture.componentInstance.today(), 'MMM D');

  vi.advanceTimersByTime(59_000);
  expect(date()).toBe('Mar 8');
  vi.advanceTimersByTime(1000);
  expect(date()).toBe('Mar 9');
  // A day of 23 hours.
  vi.advanceTimersByTime(23 * 3_600_000);
  expect(date()).toBe('Mar 10');
  fixture.destroy();
  expect(vi.getTimerCount()).toBe(0);
});
