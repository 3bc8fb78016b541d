/*
 * Checks `StoredShifts` on real device storage with a fake `Store`. Its `selectSignal` gives the
 * same user id whatever is selected, and `dispatch` records what was published. The cases cover
 * the order of turns, the restoring of hours after a sign-out, messages from other tabs and a
 * failed write.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { expect, it, vi } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import { DeviceStore } from '@app/core/storage/device-store';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { Shift } from '@app/records/shifts/shift';
import { until } from '@testing/waiting';
import { StoredShifts } from './stored-shifts';
import { shiftOf } from '@testing/shifts';
import { setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';

/**
 * Without an `end` the clock still runs and nothing is unsent; `tracked(200)` has 200 both as the
 * tracker's end and as the end that waits for the server.
 */
const tracked = (end?: number) =>
  ({
    _id: 's1',
    staffersAndShifts: [
      { staffer: 'w1', tracker: { _id: 't1', start: 100, end, breaks: [] }, unsent: end && { end: { end } } },
    ],
  }) as never;

it('gives a worker back the clock-out that was still being stored when they were signed out', async () => {
  const dispatch = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: Store, useValue: { dispatch, selectSignal: () => () => 'w1' } }],
  });
  const [shifts, storage] = [TestBed.inject(StoredShifts), TestBed.inject(LocalStorageService)];
  await storage.logout();
  storage.setLoggedInUserInfo({ _id: 'w1' } as UserRecord);
  await shifts.change(() => [tracked()]);

  // Not awaited on purpose: it holds its turn for 30 ms while the sign-out is asked for. If the
  // sign-out didn't queue behind it, the clock-out would be written to a device already cleared,
  // and not be set aside for the worker.
  void shifts.change(async (): Promise<Shift[]> => {
    await new Promise((later) => setTimeout(later, 30));
    return [tracked(200)];
  });
  await shifts.signOut();
  expect(await shifts.read()).toEqual([]);

  // A list that comes from the server at the same time doesn't take their place.
  const server = shiftOf({ _id: 's2' });
  // The restore takes its turn first, so `stored` already holds the clock-out when the server's
  // shift is appended.
  await Promise.all([shifts.restore('w1'), shifts.change((stored) => [...stored, server])]);
  expect(await shifts.read()).toEqual([tracked(200), server]);
  expect(dispatch).toHaveBeenCalledWith(setTalentDashboardStoreAction({ upcomingShifts: [tracked(200)] }));
  await storage.logout();
});

it('publishes the stored shifts at a start, before the user is in the store', async () => {
  const dispatch = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: Store, useValue: { dispatch, selectSignal: () => () => null } }],
  });
  // The store knows no user yet, so `change` stores the list without publishing it; `restore`
  // publishes because it is given the id.
  await TestBed.inject(StoredShifts).change(() => [tracked()]);
  expect(dispatch).not.toHaveBeenCalled();
  await TestBed.inject(StoredShifts).restore('w1');
  expect(dispatch).toHaveBeenCalledWith(setTalentDashboardStoreAction({ upcomingShifts: [tracked()] }));
});

it('shows what another tab has stored for the same worker', async () => {
  const dispatch = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: Store, useValue: { dispatch, selectSignal: () => () => 'w1' } }],
  });
  // Creating the service is what starts the listening on the channel.
  TestBed.inject(StoredShifts);
  // Written past `StoredShifts`, so that this step itself dispatches nothing.
  await TestBed.inject(LocalStorageService).setTalentUpcomingShifts([tracked(200)]);
  // A channel object doesn't receive its own messages, so the other tab needs a second one of the
  // same name.
  const otherTab = new BroadcastChannel('storedShifts');
  otherTab.postMessage('w2');
  otherTab.postMessage('w1');
  // One publishing makes two dispatches, the list and the shift in progress, so two calls stand
  // for one message shown.
  await until(() => expect(dispatch).toHaveBeenCalledTimes(2));
  expect(dispatch).toHaveBeenCalledWith(setTalentDashboardStoreAction({ upcomingShifts: [tracked(200)] }));
  otherTab.close();
});

it('shows no change that could not be stored', async () => {
  const dispatch = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: Store, useValue: { dispatch, selectSignal: () => () => 'w1' } }],
  });
  // The write comes before the publishing in `change`, so its rejection leaves the screen as it
  // was.
  vi.spyOn(TestBed.inject(DeviceStore), 'set').mockRejectedValueOnce(new Error('The device is full'));
  await expect(TestBed.inject(StoredShifts).change(() => [tracked(200)])).rejects.toThrow('full');
  expect(dispatch).not.toHaveBeenCalled();
});
