/*
 * Checks the order, the paging and the declining of offered shifts against `AvailableShiftList`
 * itself, with no page around it. Each test loads small made-up shifts, calls the list as the page
 * would and compares the ids that show. The list keeps a count of shown shifts that outlives a
 * load, so the steps within a test build on each other and their order matters. `AppliedShifts` is
 * shared through the injector, which lets a test apply for a shift from outside the list.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { AvailableShiftList } from './available-shift-list';
import { viewOf } from './available-shift-view';
import { FILTER_OPTIONS, SORT_OPTIONS } from './shift-choices';

/**
 * Stands at 0, 0, so the longitude given to `at` alone decides how far away a shift is.
 */
const worker = { _id: 'w', address: { street: '', latitude: 0, longitude: 0 } } as UserRecord;

/** "c3" belongs to business "c". */
const shift = (id: string, fields: Partial<OfferedShift> = {}): OfferedShift =>
  ({
    _id: id,
    entity: { _id: id[0], name: `Inn (${id[0]})` },
    shiftStartTime: 1,
    rate: 20,
    recurringShift: { isTrue: false },
    isABroadcastRequest: { interestedStaffers: [] },
    ...fields,
  }) as unknown as OfferedShift;

/**
 * Without a longitude the distance is unknown, and such a shift comes last whether near or far
 * goes first.
 */
const at = (longitude?: number) => ({ companyAddress: { street: '', latitude: 0, longitude } });

describe('the list of available shifts', () => {
  let list: AvailableShiftList;
  const shown = () => list.availableLoadedJobs().map(({ _id }) => _id);
  const load = (...shifts: OfferedShift[]) => list.load(shifts, worker);

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [AvailableShiftList] });
    list = TestBed.inject(AvailableShiftList);
  });

  // Ties show that sorting is stable: "late" and "equal" both start at 2 and keep their loaded
  // order under "Soonest", as do "equal" and "early", both at a rate of 30, in either order of
  // rates.
  it.each([
    ['Soonest', 'late equal early unknown'],
    ['Hourly rate low to high', 'unknown late equal early'],
    ['Hourly rate high to low', 'equal early late unknown'],
    ['Distance near to far', 'equal late early unknown'],
    ['Distance far to near', 'early late equal unknown'],
    ['Only training shifts', 'early'],
  ])('sorts by "%s"', (value, order) => {
    load(
      shift('unknown', { shiftStartTime: 9, rate: 10, ...at() }),
      shift('late', { shiftStartTime: 2, rate: 15, ...at(2) }),
      shift('equal', { shiftStartTime: 2, rate: 30, ...at(1) }),
      shift('early', { shiftStartTime: 3, rate: 30, isTrainingShift: true, ...at(30) }),
    );
    list.sortBy(SORT_OPTIONS.find((option) => option.value === value)!);
    expect(shown().join(' ')).toBe(order);
  });

  // Six of the nine show at first: a1, b1, a2, c1, c2, c3. Hiding "a" leaves four, and the count
  // drops to 4. The next step raises it to 10, which reaches past the six that remain, so c4 is
  // not skipped and nothing more is left.
  it('goes on after the last shown shift when a business is hidden, and at once when none is left', () => {
    load(...['a1', 'b1', 'a2', 'c1', 'c2', 'c3', 'c4', 'a3', 'd1'].map((id) => shift(id)));
    list.filterClientFromAvailableDataSource('a');
    expect(shown()).toEqual(['b1', 'c1', 'c2', 'c3']);
    list.showMore();
    expect([shown(), list.hasMore()]).toEqual([['b1', 'c1', 'c2', 'c3', 'c4', 'd1'], false]);

    load(...['a1', 'a2', 'a3', 'a4', 'a5', 'a6', 'b1'].map((id) => shift(id)));
    // Choosing a filter sets the count back to 6, while the load before it had kept 10. Only so is
    // b1 still out of sight when "a" is hidden, and the list must reach for it by itself.
    list.filterBy(FILTER_OPTIONS[1]);
    list.filterClientFromAvailableDataSource('a');
    expect(shown()).toEqual(['b1']);
  });

  it('keeps the place on a reload, and what the worker applied for through every new order', () => {
    const shifts = Array.from({ length: 20 }, (_, index) => shift(`a${index}`));
    load(...shifts);
    list.showMore();
    const applied = TestBed.inject(AppliedShifts);
    applied.set(shifts[3], true);
    const isApplied = () =>
      applied.isApplied(
        viewOf(
          list.availableLoadedJobs().find(({ _id }) => _id === 'a3')!,
          worker,
          0,
        ),
      );
    // Differs in case from "Inn (a)" and has an unclosed bracket, which would break a search that
    // took the text for a pattern. Searching also brings the count from 12 back to 6.
    list.searchByClient('inn (A');
    expect([shown().length, isApplied()]).toEqual([6, true]);
    applied.set(shifts[3], false);
    list.sortBy(SORT_OPTIONS[1]);
    expect(isApplied()).toBe(false);

    list.showMore();
    // The new a3 names the worker among those interested, which must win over the withdrawal made
    // above. The load keeps the count of 12 and clears the search text.
    load(...shifts.with(3, shift('a3', { isABroadcastRequest: { interestedStaffers: ['w'] } as never })));
    expect([shown().length, isApplied(), list.clientName()]).toEqual([12, true, '']);
  });

  it('brings a shift declined in its details back with the next order, one declined on its card with the next search', () => {
    load(shift('a1'), shift('a2'), shift('b1'));
    list.dropFromView(list.availableLoadedJobs()[0]);
    expect(shown()).toEqual(['a2', 'b1']);
    list.sortBy(SORT_OPTIONS[0]);
    expect(shown()).toEqual(['a1', 'a2', 'b1']);
    // `remove` takes a1 out of the found shifts but not out of the loaded results. A sort works on
    // the former and leaves it out; a search starts from the latter, so even an empty one brings
    // it back.
    list.remove(list.availableLoadedJobs()[0]);
    list.sortBy(SORT_OPTIONS[1]);
    expect(shown()).toEqual(['a2', 'b1']);
    list.searchByClient('');
    expect(shown()).toEqual(['a1', 'a2', 'b1']);
    list.searchByClient('nobody');
    expect(list.isEmpty()).toBe(true);
  });
});
