import { computed, inject, Service, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, Subject } from 'rxjs';
import { selectUser } from '@app/core/store/auth-selectors';
import { BroadcastJobsUtilService } from '@app/shifts/posting/broadcast-jobs-util-service';
import { JobService } from '@app/shifts/calls/job-service';
import { RecurrentShiftService } from '@app/shifts/posting/recurrent-shift-service';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { Latest } from '@app/core/async/latest';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { parseNavParams } from '@app/core/text/texts';
import { nowInSeconds } from '@app/core/time/time';
import { formatJobs, nextAvailableDate, patientsOf, requestId, workersOf } from './listed-requests';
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
  private readonly groups = inject(RecurrentShiftService);
  private readonly loading = inject(LoadingService);
  /** Only the newest load may change the list. */
  private readonly loads = new Latest();
  private isLeft = false;
  private readonly left = new Subject<void>();

  readonly userData = inject(Store).selectSignal(selectUser);
  readonly allClientUnits = computed(() => this.userData()?.entityId?.unitNumber ?? []);

  readonly state = signal<ShiftRequestListKind>('open');
  /** "all", "true" for recurring shifts only, anything else for regular ones only. */
  readonly isRecurrent = signal('all');

  readonly broadcastedJobs = signal<readonly ListedShiftRequest[]>([]);
  readonly isLoaded = signal(false);
  /** The last load failed: the list, if there is one, may be old. */
  readonly hasFailed = signal(false);

  private readonly groupedJobsByDate = computed(() => this.groups.groupJobsByDate(this.broadcastedJobs()));
  readonly dateSlider = computed(() => Object.keys(this.groupedJobsByDate()));
  /** Null while all dates show. */
  readonly lastSelectedDate = signal<string | null>(null);
  readonly lastSelectedDateIndex = computed(() => {
    const index = this.dateSlider().indexOf(this.lastSelectedDate() ?? '');
    return index < 0 ? null : index;
  });

  /** What stands in the search fields. */
  readonly patientText = signal('');
  readonly stafferText = signal('');
  private readonly selectedPatient = signal('');
  private readonly selectedStaffer = signal('');
  /** A new load shows everything again until somebody searches anew. */
  private readonly isFiltered = signal(false);

  private readonly skipItems = signal(PAGE_SIZE);
  private readonly inScope = computed(() => {
    const date = this.lastSelectedDate();
    return date ? (this.groupedJobsByDate()[date] ?? []) : this.broadcastedJobs();
  });
  readonly availablePatients = computed(() => [...new Set(this.inScope().flatMap(patientsOf))]);
  readonly availableStaffers = computed(() => [...new Set(this.inScope().flatMap(workersOf))]);

  readonly selectedDateShifts = computed(() => {
    const items = this.inScope();
    if (!this.isFiltered()) return this.lastSelectedDate() ? items : items.slice(0, this.skipItems());
    const [patient, staffer] = [this.selectedPatient(), this.selectedStaffer()];
    return items.filter(
      (item) => (!patient || patientsOf(item).includes(patient)) && (!staffer || workersOf(item).includes(staffer)),
    );
  });
  readonly canLoadMore = computed(
    () =>
      !this.lastSelectedDate() &&
      !this.selectedPatient() &&
      !this.selectedStaffer() &&
      this.skipItems() < this.broadcastedJobs().length,
  );

  /** Shows a list from its beginning. */
  async open(state: ShiftRequestListKind, isRecurrent: string): Promise<void> {
    this.isLeft = false;
    this.state.set(state);
    this.isRecurrent.set(isRecurrent);
    this.selectDate(null);
    await this.getJobs();
  }

  /** Ends the wait for an answer, overlay included; nothing loads until the list is opened again. */
  leave(): void {
    this.isLeft = true;
    this.loads.end();
    this.left.next();
  }

  /** Never fails to its caller. The date and the number of cards stay; after a failure the whole list does. */
  async getJobs(): Promise<void> {
    if (this.isLeft) return;
    const isNewest = this.loads.begin();
    try {
      const reply = await this.loading.during(() => Promise.race([this.fetch(), firstValueFrom(this.left)]));
      if (!isNewest()) return;
      if (!reply?.results) throw new Error('The server sent no list');
      this.show(formatJobs(reply.results, nowInSeconds()));
    } catch (error) {
      logError(error);
      if (isNewest()) this.hasFailed.set(true);
    }
  }

  /** Without a date: all of them, from a fresh list. */
  async handleSliderTabSelection(
    { selectedItem }: { selectedItem?: string | null },
    reload = !selectedItem,
  ): Promise<void> {
    if (selectedItem) this.selectDate(selectedItem);
    else this.lastSelectedDate.set(null);
    if (reload) await this.getJobs();
  }

  loadMoreShifts(): void {
    this.skipItems.update((count) => count + PAGE_SIZE);
  }

  handlePatientChange(text: string): void {
    this.selectedPatient.set(text);
    this.isFiltered.set(Boolean(text || this.selectedStaffer()));
  }

  handleStafferChange(text: string): void {
    this.selectedStaffer.set(text);
    this.isFiltered.set(Boolean(text || this.selectedPatient()));
  }

  /** The place of a card's request in `broadcastedJobs`. */
  findJobIndex(item: ShiftRequestItem): number {
    return this.broadcastedJobs().findIndex((entry) => requestId(entry) === requestId(item));
  }

  fetchRecurrentJobs(groupId: string): Shift[] {
    return this.broadcastedJobs().findLast((entry) => groupIdOf(entry) === groupId)?.jobs ?? [];
  }

  /** Puts a changed copy of a card's request in its place. */
  change(item: ShiftRequestItem, change: (entry: ListedShiftRequest) => ListedShiftRequest): void {
    this.broadcastedJobs.update((entries) =>
      entries.map((entry) => (requestId(entry) === requestId(item) ? change(entry) : entry)),
    );
  }

  /** Keeps what the unit-number editor gave back. */
  keepUnitNumbers({ jobs, unitNumber, ...item }: ShiftRequestItem): void {
    this.change(item, (entry) => ({ ...entry, jobs, ...(groupIdOf(entry) ? {} : { unitNumber }) }));
  }

  private fetch(): Promise<{ results: ShiftRequestItem[] }> {
    const [showRegularShifts, showRecurringShifts] = parseNavParams(this.isRecurrent());
    const filters =
      showRegularShifts === null || showRecurringShifts === null ? {} : { showRegularShifts, showRecurringShifts };
    switch (this.state()) {
      case 'ongoing-shifts':
        return this.jobs.getOngoingShiftsRequest(this.broadcasts.formatUrl('ongoing'));
      case 'filled':
        return this.jobs.getFilledShiftsRequest(this.broadcasts.formatUrl('filled', filters));
      default:
        return this.jobs.getOpenShiftsRequest(this.broadcasts.formatUrl('open', filters));
    }
  }

  private show(items: readonly ListedShiftRequest[]): void {
    this.broadcastedJobs.set(items);
    this.isFiltered.set(false);
    this.isLoaded.set(true);
    this.hasFailed.set(false);
    const date = this.lastSelectedDate();
    const next = date && nextAvailableDate(this.dateSlider(), date);
    if (next !== date) this.selectDate(next);
  }

  private selectDate(date: string | null): void {
    this.lastSelectedDate.set(date);
    this.skipItems.set(PAGE_SIZE);
    for (const text of [this.patientText, this.stafferText, this.selectedPatient, this.selectedStaffer]) text.set('');
    this.isFiltered.set(false);
  }
}
