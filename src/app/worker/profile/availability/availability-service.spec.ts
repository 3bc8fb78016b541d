import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { uiTestProviders } from '@testing/providers';
import { nowInSeconds } from '@app/core/time/present';
import type { AvailabilityUpdate } from '@app/records/requests/user-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { availabilityRows, entryOf } from './availability-rules';
import { AvailabilityService } from './availability-service';

afterEach(() => vi.useRealTimers());

it('saves a burst of moves once, lets none revive a day that was switched off, and loses nothing to a failed reload', async () => {
  const sent: unknown[] = [];
  const updateStafferAvailability = (_id: string, { schedule }: AvailabilityUpdate) =>
    Promise.resolve(sent.push(schedule?.availability.map(({ day, from }) => [day, from].join(' '))));
  TestBed.configureTestingModule({
    providers: [uiTestProviders({}), { provide: UserService, useValue: { updateStafferAvailability } }],
  });
  vi.spyOn(TestBed.inject(SignedInUser), 'reload').mockRejectedValue(new Error('No network'));
  const days = TestBed.inject(AvailabilityService);
  const calendar = { isWeekly: true, now: nowInSeconds(), zone: days.zone() };
  const [monday, tuesday] = availabilityRows([], calendar);
  const from = (row: typeof monday, steps: number) =>
    entryOf(row, { lower: row.slider.min + steps * 1800, upper: row.slider.max }, calendar);
  vi.useFakeTimers();

  for (const steps of [1, 2]) {
    days.setNewTime(from(monday, steps), true);
    await vi.advanceTimersByTimeAsync(700);
  }
  expect(sent).toEqual([]);
  await vi.advanceTimersByTimeAsync(100);
  days.toggleAvailability({ isActive: true, availability: from(tuesday, 0) }, true);
  await vi.advanceTimersByTimeAsync(0);
  days.setNewTime(from(monday, 3), true);
  days.toggleAvailability({ isActive: false, availability: from(monday, 3) }, true);
  await vi.advanceTimersByTimeAsync(2000);
  expect(sent).toEqual([['Monday 7.00'], ['Monday 7.00', 'Tuesday 6.00'], ['Tuesday 6.00']]);
});
