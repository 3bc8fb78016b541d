/*
 * Takes the shifts fetched by the page around it through a chain of computed lists: sorted,
 * searched, freed of those just answered, cut to the number shown so far, and split into parts.
 * Typing or switching the order only sets signals, and the chain follows. Reaching the end of the
 * list adds another part, once the last one has drawn its cards. Answers go to the apply service;
 * a finished one may take its card off the list before anything is fetched again.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, effect, inject, input, linkedSignal, signal, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AppSettings } from '@app/records/app-settings';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { JobSearchService } from '@app/shifts/applying/job-search-service';
import { TalentApplyService } from '@app/shifts/applying/talent-apply-service';
import { TRY_LATER } from '@app/shifts/booked/shift-answers';
import { WorkerMilestones } from '@app/shifts/worker-milestones';
import { SearchFieldComponent } from '@app/ui/forms/search-field-component';
import { inParts } from '@app/ui/lists/in-parts';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { SORT_KEYS } from '../available/shift-choices';
import { sortShifts } from '../available/shift-order';
import { ShiftCardComponent } from './shift-card-component';

/** Fills whole rows, whether one, two or three cards stand side by side. */
const PART = 6;

/** Searches, sorts and shows the shifts that a page has fetched, and answers them. */
@Component({
  selector: 'app-available-shifts-cards',
  imports: [
    ListEndComponent,
    ListPartDirective,
    NoContextFoundComponent,
    SearchFieldComponent,
    ShiftCardComponent,
    SlicePipe,
    TranslatePipe,
  ],
  template: `
    <div class="controls">
      <app-search-field
        [label]="'HOME_TALENT.Search By Company Name' | translate"
        [query]="clientName() ?? ''"
        (queryChange)="arrange($event, sortByProximity())"
      />
      @if (parts().length) {
        <button type="button" class="pill" (click)="toggleStatus()">
          <i class="fa fa-sort" aria-hidden="true"></i> Sort By {{ sortByProximity() ? 'Dates' : 'Proximity' }}
        </button>
      }
    </div>
    @for (part of parts(); track $index) {
      <div class="card-grid" [appListPart]="part.length" #near="listPart">
        @for (shift of part | slice: 0 : near.drawn(); track shift._id) {
          <app-shift-card
            [jobItem]="shift"
            [userData]="userData()"
            [hour24PayAvailableBadge]="settings().at(0)?.hour24PayAvailableBadge"
            (jobApplied)="onJobApply($event)"
            (jobUnApplied)="onJobDecline($event, true)"
            (jobDeclined)="onJobDecline($event, false)"
          />
        }
      </div>
    } @empty {
      <app-no-context-found [noShiftsData]="noShifts" />
    }
    @if (skipItems() < availableShifts().length) {
      <app-list-end (reached)="loadData()" />
    }
  `,
  styles: `
    .controls {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px 12px;
      margin-bottom: 12px;
    }
    app-search-field {
      flex: 1 1 280px;
      max-width: 420px;
    }
  `,
})
export class AvailableShiftsCardsComponent {
  readonly availableShiftsData = input.required<readonly OfferedShift[]>();
  /** Changes when the list begins anew. Where it doesn't, the shifts are only brought up to date. */
  readonly begun = input.required<number>();
  readonly userData = input.required<UserRecord>();
  readonly settings = input.required<readonly AppSettings[]>();
  /** A withdrawn application leaves the list. */
  readonly isApplication = input(false);
  /** Fetches the shifts again. */
  readonly reload = input.required<() => Promise<void>>();

  private readonly applications = inject(TalentApplyService);
  private readonly applied = inject(AppliedShifts);
  private readonly search = inject(JobSearchService);
  private readonly milestones = inject(WorkerMilestones);
  /**
   * One directive for each part in the page, in the order of the parts.
   */
  private readonly drawnParts = viewChildren(ListPartDirective);

  /**
   * Computed, so that the answers use the reload function that the input holds at that moment.
   */
  private readonly screen = computed(() => ({ reload: this.reload() }));

  protected readonly noShifts = { text: 'No application found', imageUrl: 'assets/images/sorry1.png' };
  protected readonly sortByProximity = signal(false);
  /** Null until somebody searches or sorts: new shifts show as they came. */
  protected readonly clientName = linkedSignal({
    source: this.begun,
    // Runs again when a new list begins and drops the search. Shifts that are only brought up to
    // date leave the worker's text alone.
    computation: (): string | null => null,
  });
  /**
   * Ids of cards taken away since the last fetch. Freshly fetched shifts empty it, so an old
   * answer can't hide a shift that the new list holds.
   */
  private readonly removed = linkedSignal({ source: this.availableShiftsData, computation: (): string[] => [] });

  /**
   * Computed values are worked out on reading, so nothing is sorted while the list shows as it
   * came.
   */
  private readonly sorted = computed(() => {
    const order = {
      degree: SORT_KEYS.indexOf(this.sortByProximity() ? 'proximity' : 'shiftStartTime'),
      sort: 'asc',
    } as const;
    return sortShifts(this.availableShiftsData(), order, this.userData());
  });
  /**
   * Null and an empty text differ: null gives the fetched order, while an empty text still goes by
   * way of the sorted list. That is how the sort button works without a search.
   */
  private readonly found = computed(() => {
    const text = this.clientName();
    return text === null ? this.availableShiftsData() : this.search.doLocalSearch({ results: this.sorted() }, text);
  });
  /**
   * With nothing removed, the found list is passed on as it is and not copied.
   */
  protected readonly availableShifts = computed(() => {
    const removed = this.removed();
    return removed.length ? this.found().filter(({ _id }) => !removed.includes(_id)) : this.found();
  });
  /**
   * How many shifts may show, despite its name. Another text or order sets it back to one part: a
   * list grown to 18 starts again at 6.
   */
  protected readonly skipItems = linkedSignal({
    source: () => [this.clientName(), this.sortByProximity()],
    computation: () => PART,
  });
  /**
   * With 14 shifts and room for 12 there are two parts of 6. The next step makes room for 18 and
   * adds a part of 2; as 18 isn't below 14, the list end then goes away.
   */
  protected readonly parts = computed(() => inParts(this.availableShifts().slice(0, this.skipItems()), PART));

  constructor() {
    // Tells the shared record of applications about the shifts on the first run and whenever the
    // input changes.
    effect(() => this.applied.loaded(this.availableShiftsData()));
  }

  protected toggleStatus(): void {
    // Turns a null text into an empty one; otherwise the found list would stay in the fetched
    // order and the switch would change nothing.
    this.arrange(this.clientName() ?? '', !this.sortByProximity());
  }

  /** The cards that keep their places stay; drawing all others at once would hold up the typing. */
  protected arrange(text: string, byProximity: boolean): void {
    // Must be read before the signals are set: the same computed list already gives the new result
    // right after.
    const before = this.availableShifts();
    this.clientName.set(text);
    this.sortByProximity.set(byProximity);
    // Finds the first place that holds another shift object. If a, b, c, d becomes a, b, d, that
    // is place 2, and a and b stay. If the new list is just the beginning of the old one, the
    // result is -1 and nothing needs drawing again.
    const firstOther = this.availableShifts().findIndex((shift, index) => shift !== before[index]);
    // The first part is enough, as a changed text or order cuts the list back to that one. After
    // an empty result there may be no part yet, hence the optional call.
    if (firstOther >= 0) this.drawnParts().at(0)?.redrawFrom(firstOther);
  }

  protected loadData(): void {
    // The end can come into view while the last part is still drawing its cards. Waiting for it
    // keeps parts from piling up.
    if (this.drawnParts().at(-1)?.isComplete()) this.skipItems.update((count) => count + PART);
  }

  protected async onJobApply(shift: OfferedShift): Promise<void> {
    // An application that didn't go through isn't counted as a milestone.
    if (!(await this.applications.onJobApply(shift, this.userData(), this.settings(), this.screen()))) return;
    this.milestones.countApplication(shift.skill);
  }

  protected async onJobDecline(shift: OfferedShift, isUnapply: boolean): Promise<void> {
    const isDone = await this.applications.onJobDecline(shift, this.userData(), isUnapply, {
      ...this.screen(),
      refusal: TRY_LATER.message,
    });
    // A declined shift leaves any list. A withdrawn one leaves only the list of applications;
    // elsewhere its card stays, so that the worker can apply again.
    if (isDone && (!isUnapply || this.isApplication())) this.removed.update((ids) => [...ids, shift._id]);
  }
}
