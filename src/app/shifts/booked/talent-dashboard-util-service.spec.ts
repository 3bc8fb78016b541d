import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { Shift } from '@app/records/shifts/shift';
import { setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';

const shift = (_id: string, groupJobId?: string): Shift =>
  ({ _id, recurringShift: { isTrue: Boolean(groupJobId), groupJobId } }) as Shift;
const dispatch = vi.fn();
let service: TalentDashboardUtilService;
let storage: LocalStorageService;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [{ provide: Store, useValue: { dispatch, selectSignal: () => () => 'w1' } }],
  });
  service = TestBed.inject(TalentDashboardUtilService);
  storage = TestBed.inject(LocalStorageService);
  storage.setTalentUpcomingShifts([shift('a'), shift('b', 'group'), shift('c', 'group')]);
});
afterEach(() => storage.logout());

it('loses no change when several shifts are saved and declined at once', async () => {
  await Promise.all([
    service.saveShiftInLocalStorage({ ...shift('a'), unitNumber: '7' }),
    service.saveShiftInLocalStorage(shift('d')),
    service.updateDeclinedShiftStateInStorage(shift('b', 'group')),
    service.saveShiftInLocalStorage(shift('e')),
  ]);
  const stored = await storage.getTalentUpcomingShifts();
  expect(stored.map(({ _id, unitNumber }) => _id + (unitNumber ?? ''))).toEqual(['a7', 'd', 'e']);
  expect(dispatch).toHaveBeenCalledExactlyOnceWith(
    setTalentDashboardStoreAction({ upcomingShifts: [{ ...shift('a'), unitNumber: '7' }, shift('d')] }),
  );
});

it('keeps the hours that were clocked in a declined group', async () => {
  const worked = {
    ...shift('b', 'group'),
    staffersAndShifts: [{ staffer: 'w1', tracker: { start: 100, breaks: [] } }],
  } as unknown as Shift;
  await service.saveShiftInLocalStorage(worked);
  await service.updateDeclinedShiftStateInStorage(shift('c', 'group'));
  expect(await storage.getTalentUpcomingShifts()).toEqual([shift('a'), worked]);
});

it('ticks for the last caller only', () => {
  vi.useFakeTimers();
  const [first, second] = [vi.fn(), vi.fn()];
  service.startInterval(first, 1000);
  service.startInterval(second, 1000);
  vi.advanceTimersByTime(2000);
  service.stopInterval();
  vi.advanceTimersByTime(2000);
  vi.useRealTimers();
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 2]);
});
