/*
 * Checks that the page's first day moves on when the app is looked at again after midnight.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import { timeAt } from '@app/core/time/time';
import { SetAvailabilityPage } from './set-availability-page';
import { TORONTO } from '@testing/zones';

// Puts the real clock back even when an expectation has failed.
afterEach(() => vi.useRealTimers());

it('begins with the day that it is when the app comes back in the morning', async () => {
  const at = (day: number, hour: number) => timeAt({ year: 2027, month: 3, day, hour }, TORONTO) * 1000;
  // Only Date is faked: timers keep running, so waiting for the page still works.
  vi.useFakeTimers({ toFake: ['Date'], now: at(3, 22) });
  TestBed.configureTestingModule({ providers: uiTestProviders({}) });
  const page = TestBed.createComponent(SetAvailabilityPage).nativeElement as HTMLElement;
  const first = () => page.querySelector('app-set-availability-card .day')?.textContent;
  await until(() => expect(first()).toContain('March 3rd 2027'));

  // Moving the clock tells the page nothing by itself; the visibility event does.
  vi.setSystemTime(at(4, 7));
  document.dispatchEvent(new Event('visibilitychange'));
  await until(() => expect(first()).toContain('March 4th 2027'));
});
