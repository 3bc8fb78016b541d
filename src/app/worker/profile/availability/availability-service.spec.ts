/*
 * Drives the availability service with fake timers against a user service held in memory. Every
 * save is noted as weekday and start time and becomes the record that me() returns next, so the
 * list of saves shows when the service wrote and what it merged.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { uiTestProviders } from '@testing/providers';
import { nowInSeconds } from '@app/core/time/present';
import type { AvailabilityUpdate } from '@app/records/requests/user-requests';
import { UserService } from '@app/session/user-service';
import { availabilityRows, entryOf } from './availability-rules';
import { AvailabilityService } from './availability-service';
import { of } from 'rxjs';

// Runs after a failed test too, so fake timers don't leak into the next one.
afterEach(() => vi.useRealTimers());

it('saves a burst of moves once, lets none revive a day that was switched off, and keeps the days of another device', async () => {
  const sent: unknown[] = [];
  const held: AvailabilityUpdate = {};
  const updateStafferAvailability = (_id: string, { schedule }: AvailabilityUpdate) => {
    held.schedule = schedule;
    return Promise.resolve(sent.push(schedule?.availability.map(({ day, from }) => [day, from].join(' '))));
  };
  // The record is put together at each call, so it holds whatever was saved or changed by then.
  const me = () => of({ _id: 'u1', ...held });
  TestBed.configureTestingModule({
    providers: [uiTestProviders({}), { provide: UserService, useValue: { me, updateStafferAvailability } }],
  });
  const days = TestBed.inject(AvailabilityService);
  const calendar = { isWeekly: true, now: nowInSeconds(), zone: days.zone() };
  const [monday, tuesday] = availabilityRows([], calendar);
  const from = (row: typeof monday, steps: number) =>
    entryOf(row, { lower: row.slider.min + steps * 1800, upper: row.slider.max }, calendar);
  vi.useFakeTimers();

  // The second move comes 700 ms after the first and starts the wait again, so nothing has been
  // sent after 1400 ms. Another 100 ms bring one save with the last position: 2 steps of 1800
  // seconds after 06:00 are 7.00.
  for (const steps of [1, 2]) {
    days.setNewTime(from(monday, steps), true);
    await vi.advanceTimersByTimeAsync(700);
  }
  expect(sent).toEqual([]);
  await vi.advanceTimersByTimeAsync(100);
  days.toggleAvailability({ isActive: true, availability: from(tuesday, 0) }, true);
  // No time needs to pass here, because a switched day is saved without the wait that a move has.
  await vi.advanceTimersByTimeAsync(0);
  days.setNewTime(from(monday, 3), true);
  // Monday's move is still waiting when the day is switched off, and it must not bring the day
  // back later.
  days.toggleAvailability({ isActive: false, availability: from(monday, 3) }, true);
  // Friday goes straight into the record, past the service, so the last save can contain it only
  // if the record is read again before writing.
  held.schedule = { availability: [...(held.schedule?.availability ?? []), { day: 'Friday', from: 8, to: 12 }] };
  await vi.advanceTimersByTimeAsync(2000);
  expect(sent).toEqual([['Monday 7.00'], ['Monday 7.00', 'Tuesday 6.00'], ['Tuesday 6.00', 'Friday 8.00']]);
});
