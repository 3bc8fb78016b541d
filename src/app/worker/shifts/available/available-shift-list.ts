import { computed, inject, Service, signal } from '@angular/core';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { JobSearchService } from '@app/shifts/applying/job-search-service';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import type { ShiftViewer } from './available-shift-view';
import { FILTER_OPTIONS, SORT_OPTIONS, type ShiftFilterOption, type ShiftSortOption } from './shift-choices';
import { applyFilters, sortShifts } from './shift-order';

const numOfShiftsToShowPerLoading = 6;

/** The shifts offered on the worker's home: what was loaded, what of it is wanted and how much of that shows. */
@Service({ autoProvided: false })
export class AvailableShiftList {
  private readonly applied = inject(AppliedShifts);
  private readonly search = inject(JobSearchService);

  private readonly viewer = signal<ShiftViewer | undefined>(undefined);
  private readonly results = signal<readonly OfferedShift[]>([]);
  /** What the search found, sorted: shifts equal in the next order keep this one. */
  private readonly availableShifts = signal<readonly OfferedShift[]>([]);
  /** How many of the wanted shifts have been shown so far. */
  private readonly skipItems = signal(0);
  /** Declined from their details: gone until the list is made anew. */
  private readonly declined = signal<readonly string[]>([]);
  private readonly chosenSort = signal(SORT_OPTIONS[0]);
  private readonly chosenFilter = signal(FILTER_OPTIONS[0]);
  private readonly searchText = signal('');

  /** For whom the shifts were loaded. */
  readonly worker = this.viewer.asReadonly();
  readonly selectedValue = this.chosenSort.asReadonly();
  readonly selectedFilter = this.chosenFilter.asReadonly();
  readonly clientName = this.searchText.asReadonly();

  private readonly wanted = computed(() =>
    applyFilters(this.availableShifts(), this.chosenFilter(), this.chosenSort()),
  );
  readonly availableLoadedJobs = computed(() =>
    this.wanted()
      .slice(0, this.skipItems())
      .filter((shift) => !this.declined().includes(shift._id) && !this.applied.isDeclined(shift)),
  );
  /** In stretches that fill whole rows, whether one, two or three cards stand side by side. */
  readonly parts = computed(() =>
    Array.from({ length: Math.ceil(this.availableLoadedJobs().length / numOfShiftsToShowPerLoading) }, (_, part) =>
      this.availableLoadedJobs().slice(part * numOfShiftsToShowPerLoading, (part + 1) * numOfShiftsToShowPerLoading),
    ),
  );
  readonly hasMore = computed(() => this.skipItems() < this.wanted().length);
  readonly isEmpty = computed(() => this.availableShifts().length === 0);

  /**
   * Takes the place of what was loaded before. As many shifts show as did: nobody loses their place. The records stay
   * as they came: copies of thousands would be felt. An update leaves a search alone, a new beginning ends it.
   */
  load(results: readonly OfferedShift[], worker: ShiftViewer, isUpdate = false): void {
    this.viewer.set(worker);
    this.applied.loaded(results);
    this.results.set(results);
    if (!isUpdate) this.searchText.set('');
    const text = this.searchText();
    this.loadInitialShifts(text ? this.search.doLocalSearch({ results }, text) : results, this.skipItems());
  }

  sortBy(option: ShiftSortOption): void {
    this.chosenSort.set(option);
    this.loadInitialShifts(this.availableShifts());
  }

  filterBy(option: ShiftFilterOption): void {
    this.chosenFilter.set(option);
    this.loadInitialShifts(this.availableShifts());
  }

  searchByClient(text: string): void {
    this.searchText.set(text);
    this.loadInitialShifts(this.search.doLocalSearch({ results: this.results() }, text));
  }

  showMore(): void {
    this.skipItems.update((count) => count + numOfShiftsToShowPerLoading);
  }

  /** Until the next sort, search or load. */
  dropFromView({ _id }: OfferedShift): void {
    this.declined.update((ids) => [...ids, _id]);
  }

  remove({ _id }: OfferedShift): void {
    this.loadInitialShifts(this.availableShifts().filter((shift) => shift._id !== _id));
  }

  /** The next part goes on right after the last shift that still shows. */
  filterClientFromAvailableDataSource(entityId: string): void {
    const isOther = ({ entity }: OfferedShift): boolean => entity._id !== entityId;
    const taken = this.wanted().slice(0, this.skipItems()).filter(isOther).length;
    this.results.update((shifts) => shifts.filter(isOther));
    this.availableShifts.update((shifts) => shifts.filter(isOther));
    this.skipItems.set(taken);
    if (!this.availableLoadedJobs().length) this.showMore();
  }

  private loadInitialShifts(shifts: readonly OfferedShift[], count = 0): void {
    this.declined.set([]);
    this.availableShifts.set(sortShifts(shifts, this.chosenSort(), this.viewer()));
    this.skipItems.set(Math.max(count, numOfShiftsToShowPerLoading));
  }
}
