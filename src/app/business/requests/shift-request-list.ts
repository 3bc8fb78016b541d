/*
 * Loads a business's shift requests and derives from them what the page shows. The address chooses
 * the list, the loaded requests are grouped by date, and the chosen date, the search and the page
 * size narrow them down to the cards on show. Everything hangs together through signals, so a
 * reload or a change put into `requests` reaches the dates, the search choices and the cards
 * without further calls. The date, the search and the page size are the state that handlers set.
 */
import { computed, inject, linkedSignal, Service, signal, type WritableSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { logError } from '@app/core/errors/log-error';
import { selectUser } from '@app/core/store/auth-selectors';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { JobService } from '@app/shifts/calls/job-service';
import { groupJobsByDate } from '@app/shifts/rules/recurring-shifts';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { parseNavParams } from '@app/core/text/texts';
import { nowInSeconds } from '@app/core/time/present';
import { Load } from '@app/ui/page/load';
import { whileShown } from '@app/ui/page/while-shown';
import { LoadingService } from '@app/ui/popups/loading-service';
import { asShift, formatJobs, nextAvailableDate, patientIdsOf, requestId, workersOf } from './listed-requests';
import { PresentRequests } from './present-requests';
import type { ListedShiftRequest, ShiftRequestListKind } from './requests-contract';

const PAGE_SIZE = 10;

/**
 * The one owner of the business's requests on show: page, cards and modals read them here, and whoever changes a
 * request puts the change here. Provided by the page.
 */
@Service({ autoProvided: false })
export class ShiftRequestList {
  private readonly jobs = inject(JobService);
  private readonly broadcasts = inject(BroadcastJobsUtilService);
  private readonly present = inject(PresentRequests);
  private readonly loading = inject(LoadingService);
  private readonly route = inject(ActivatedRoute);
  /**
   * The snapshot gives a value from the start, so `state` and `isRecurrent` can be read before the
   * route emits.
   */
  private readonly address = toSignal(this.route.paramMap, { initialValue: this.route.snapshot.paramMap });

  readonly userData = inject(Store).selectSignal(selectUser);
  readonly allClientUnits = computed(() => this.userData()?.entityId?.unitNumber ?? []);

  readonly state = computed<ShiftRequestListKind>(() => this.address().get('status') ?? 'open');
  /** "all", "true" for recurring shifts only, anything else for regular ones only. */
  readonly isRecurrent = computed(() => this.address().get('isRecurrent') ?? 'all');

  readonly requests = new Load(() => this.getJobs(), {
    // Names the list that the address asks for, such as "open/all", so a change of either part
    // counts as another list.
    per: () => `${this.state()}/${this.isRecurrent()}`,
    isLive: true,
  });
  /**
   * Empty both before the first load and after a failed one; only `requests` itself tells these
   * from a list without entries.
   */
  readonly broadcastedJobs = computed(() => this.requests.value() ?? []);

  private readonly groupedJobsByDate = computed(() => groupJobsByDate(this.broadcastedJobs()));
  readonly dateSlider = computed(() => Object.keys(this.groupedJobsByDate()));
  /** Null while all dates show. Moves on when its last shift is gone. */
  readonly lastSelectedDate = linkedSignal<string[], string | null>({
    source: this.dateSlider,
    // Without a chosen date, new dates choose none. Otherwise the choice is worked out again
    // whenever the slider's dates change.
    computation: (dates, before) => (before?.value ? nextAvailableDate(dates, before.value) : null),
  });
  readonly lastSelectedDateIndex = computed(() => {
    const index = this.dateSlider().indexOf(this.lastSelectedDate() ?? '');
    return index < 0 ? null : index;
  });

  /** What stands in the search fields. */
  readonly patientText = this.searchText();
  readonly stafferText = this.searchText();
  /**
   * The filter reads these two, while the texts above only stand in the fields.
   */
  private readonly selectedPatient = this.searchText();
  private readonly selectedStaffer = this.searchText();
  /** A new load shows everything again until somebody searches anew. */
  private readonly isFiltered = linkedSignal({ source: this.requests.begun, computation: () => false });

  /**
   * The number of requests shown from the start of the list while no date is chosen.
   */
  private readonly skipItems = signal(PAGE_SIZE);
  private readonly inScope = computed(() => {
    const date = this.lastSelectedDate();
    return date ? (this.groupedJobsByDate()[date] ?? []) : this.broadcastedJobs();
  });
  /**
   * Drawn from all requests in scope, including those beyond the page size, so a search can find
   * what isn't on show yet. The set drops repeated entries.
   */
  readonly availablePatients = computed(() => [...new Set(this.inScope().flatMap(patientIdsOf))]);
  readonly availableStaffers = computed(() => [...new Set(this.inScope().flatMap(workersOf))]);

  /**
   * Without a search, a chosen date shows in full and the whole list only up to the page size. A
   * search goes through everything in scope, ignores the page size and wants both choices met; an
   * empty choice lets every request pass.
   */
  readonly selectedDateShifts = computed(() => {
    const items = this.inScope();
    if (!this.isFiltered()) return this.lastSelectedDate() ? items : items.slice(0, this.skipItems());
    const patient = this.selectedPatient();
    const staffer = this.selectedStaffer();
    return items.filter(
      (item) => (!patient || patientIdsOf(item).includes(patient)) && (!staffer || workersOf(item).includes(staffer)),
    );
  });
  readonly canLoadMore = computed(
    () =>
      !this.lastSelectedDate() &&
      !this.selectedPatient() &&
      !this.selectedStaffer() &&
      this.skipItems() < this.broadcastedJobs().length,
  );

  constructor() {
    whileShown(() => this.selectDate(null));
  }

  /** Without a date: all of them, from a fresh list. */
  async handleSliderTabSelection(
    { selectedItem }: { selectedItem?: string | null },
    reload = !selectedItem,
  ): Promise<void> {
    // Choosing a date also resets the search and the page size. Going back to all dates here
    // leaves the page size as it was.
    if (selectedItem) this.selectDate(selectedItem);
    else this.lastSelectedDate.set(null);
    // Comes after the date is set, so that the choice can still move on if the fresh list no
    // longer has that date.
    if (reload) await this.requests.reload();
  }

  loadMoreShifts(): void {
    // Sends no request; it only shows more of what is loaded, going from 10 to 20 to 30.
    this.skipItems.update((count) => count + PAGE_SIZE);
  }

  handlePatientChange(text: string): void {
    this.selectedPatient.set(text);
    // Clearing one search keeps the filter on as long as the other still has a choice.
    this.isFiltered.set(Boolean(text || this.selectedStaffer()));
  }

  handleStafferChange(text: string): void {
    this.selectedStaffer.set(text);
    this.isFiltered.set(Boolean(text || this.selectedPatient()));
  }

  /** The place of a card's request in `broadcastedJobs`. */
  findJobIndex(item: ShiftRequestItem): number {
    // Compares by `requestId`, because a card made for one date of a group has that shift's own
    // `_id`. Gives -1 when the request has left the list.
    return this.broadcastedJobs().findIndex((entry) => requestId(entry) === requestId(item));
  }

  fetchRecurrentJobs(groupId: string): Shift[] {
    return this.broadcastedJobs().findLast((entry) => groupIdOf(entry) === groupId)?.jobs ?? [];
  }

  /**
   * The shifts of a request as the server has them now, for a question that names what they cost: a worker may just have
   * confirmed. Without an answer, as the list has them.
   */
  async presentShifts(item: ListedShiftRequest): Promise<readonly Shift[]> {
    const present = await this.loading.during(() => this.present.find(item).catch(logError));
    const groupId = groupIdOf(item);
    // A group yields its shifts, from the server or else from the list; any other request yields
    // itself as the one shift.
    return groupId ? (present?.jobs ?? this.fetchRecurrentJobs(groupId)) : [asShift(present ?? item)];
  }

  /** Puts a changed copy of a card's request in its place. */
  change(item: ShiftRequestItem, change: (entry: ListedShiftRequest) => ListedShiftRequest): void {
    // Builds a new array, which is what makes the derived signals notice. Other entries stay the
    // same objects, and an unknown id changes nothing.
    this.requests.update((items) =>
      items.map((entry) => (requestId(entry) === requestId(item) ? change(entry) : entry)),
    );
  }

  /** Keeps what the unit-number editor gave back. */
  keepUnitNumbers({ jobs, unitNumber, ...item }: ShiftRequestItem): void {
    // For a group, the unit numbers come with its `jobs`, so the entry's own `unitNumber` stays
    // untouched; a single request takes both.
    this.change(item, (entry) => ({ ...entry, jobs, ...(groupIdOf(entry) ? {} : { unitNumber }) }));
  }

  private async getJobs(): Promise<readonly ListedShiftRequest[]> {
    const reply = await this.fetch();
    // Thrown so that the load counts as failed and the earlier list stays, where an empty array
    // would wipe it.
    if (!reply?.results) throw new Error('The server sent no list');
    return formatJobs(reply.results, nowInSeconds());
  }

  private fetch(): Promise<{ results: ShiftRequestItem[] }> {
    // "all" leads to no filter, "true" asks for recurring shifts and "false" for regular ones.
    const [showRegularShifts, showRecurringShifts] = parseNavParams(this.isRecurrent());
    const filters =
      showRegularShifts === null || showRecurringShifts === null ? {} : { showRegularShifts, showRecurringShifts };
    // A status that isn't named here loads the open requests. The ongoing list takes no filters.
    switch (this.state()) {
      case 'ongoing-shifts':
        return this.jobs.getOngoingShiftsRequest(this.broadcasts.formatUrl('ongoing'));
      case 'filled':
        return this.jobs.getFilledShiftsRequest(this.broadcasts.formatUrl('filled', filters));
      default:
        return this.jobs.getOpenShiftsRequest(this.broadcasts.formatUrl('open', filters));
    }
  }

  /** A search ends when the list moves to another date. */
  private searchText(): WritableSignal<string> {
    return linkedSignal<string | null, string>({
      source: this.lastSelectedDate,
      // Only a newly chosen date empties the text; a change to no date keeps it.
      computation: (date, before) => (date ? '' : (before?.value ?? '')),
    });
  }

  private selectDate(date: string | null): void {
    this.lastSelectedDate.set(date);
    this.skipItems.set(PAGE_SIZE);
    // Needed besides the link to the date, which neither empties the texts when the date becomes
    // null nor reacts when the same date is set again.
    for (const text of [this.patientText, this.stafferText, this.selectedPatient, this.selectedStaffer]) text.set('');
    this.isFiltered.set(false);
  }
}
