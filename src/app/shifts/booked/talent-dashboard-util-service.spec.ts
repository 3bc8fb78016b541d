/*
 * Checks that changes and declines made through `TalentDashboardUtilService` end up together in
 * the one list of `StoredShifts`. Each test starts from a lone shift `a` and a group of `b` and
 * `c`, and signs out afterwards to empty the device.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Shift } from '@app/records/shifts/shift';
import { setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import { StoredShifts } from './stored-shifts';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { clockedIn } from './tracker-changes';

/**
 * A group id makes the shift recurring; without one it stands alone.
 */
const shift = (_id: string, groupJobId?: string): Shift =>
  ({
    _id,
    staffersAndShifts: [{ staffer: 'w1' }],
    recurringShift: { isTrue: Boolean(groupJobId), groupJobId },
  }) as Shift;
/**
 * Shared by the tests and not reset between them, so counting its calls would include earlier
 * ones.
 */
const dispatch = vi.fn();
let service: TalentDashboardUtilService;
let stored: StoredShifts;

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [{ provide: Store, useValue: { dispatch, selectSignal: () => () => 'w1' } }],
  });
  service = TestBed.inject(TalentDashboardUtilService);
  stored = TestBed.inject(StoredShifts);
  await stored.change(() => [shift('a'), shift('b', 'group'), shift('c', 'group')]);
});
afterEach(() => stored.signOut());

it('loses no change when several shifts are changed and declined at once', async () => {
  // All four start from the same list. Declining `b` takes `c` with it, so the last change finds
  // no `c` and must not bring it back; both changes to `a` must survive, though the second comes
  // with an older copy.
  await Promise.all([
    service.saveShiftInLocalStorage('a', 'w1', (entry) => ({ ...entry, isConfirmedShift: true })),
    service.updateDeclinedShiftStateInStorage(shift('b', 'group')),
    // A card that still shows the shift as it was.
    service.saveShiftInLocalStorage('a', 'w1', (entry) => ({ ...entry, covidAssessment: true }), shift('a')),
    service.saveShiftInLocalStorage('c', 'w1', (entry) => ({ ...entry, covidAssessment: true })),
  ]);
  const upcomingShifts = await stored.read();
  expect(upcomingShifts).toMatchObject([
    { _id: 'a', staffersAndShifts: [{ isConfirmedShift: true, covidAssessment: true }] },
  ]);
  expect(dispatch).toHaveBeenCalledWith(setTalentDashboardStoreAction({ upcomingShifts }));
});

it('keeps the hours that were clocked in a declined group', async () => {
  // The clock-in at 100 gives `b` hours of its own, so declining the group through `c` removes `c`
  // alone.
  await service.saveShiftInLocalStorage('b', 'w1', (entry) => clockedIn(entry, 100));
  await service.updateDeclinedShiftStateInStorage(shift('c', 'group'));
  expect((await stored.read()).map(({ _id }) => _id)).toEqual(['a', 'b']);
});
