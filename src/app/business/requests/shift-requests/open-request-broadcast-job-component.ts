/*
 * Sorts the workers of one broadcast request into those who applied, those hired and those still
 * to confirm, and shows each group as a section with its own pager. The request comes in as an
 * input, computed signals split its workers, and `sections` cuts each group down to the range that
 * its pager last reported. Hiring and rejecting change nothing here: they are emitted with the
 * request and the worker for the parent to act on.
 */
import { Component, computed, effect, input, output, signal, untracked, viewChildren } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import type { RecipientStatus } from '@app/records/shifts/shift';
import { isSet } from '@app/records/flags';
import { type PageRange, PaginationComponent } from '@app/ui/lists/pagination-component';
import { asShift } from '../listed-requests';
import type {
  ApplicantActionEvent,
  ListedShiftRequest,
  ShiftRequestListKind,
  ShiftWorkerEntry,
} from '../requests-contract';
import { ShiftDetailContainerComponent } from '../../dashboard/worker-card/shift-detail-container-component';
import { fullName } from '../../worker-names';
import { workerEntries } from './worker-entries';

type SectionName = 'hired' | 'pending' | 'applied';

const HEADINGS: Readonly<Record<SectionName, string>> = {
  hired: 'Hired',
  pending: 'Pending Confirmation',
  applied: 'Contractors who applied',
};
/**
 * The end is exclusive, as in `slice`, so a section shows its first two workers until its pager
 * reports another range.
 */
const FIRST_PAGE: PageRange = { startIndex: 0, endIndex: 2 };

/** The workers of a broadcast request: first those who wait for an answer, then the hired and those to confirm. */
@Component({
  selector: 'app-open-request-broadcast-job',
  imports: [IonButton, IonSpinner, PaginationComponent, ShiftDetailContainerComponent, TranslatePipe],
  template: `
    @for (section of sections(); track section.name) {
      <section>
        <h3>{{ 'OPEN_REQUESTS.' + section.heading | translate }}</h3>
        <div class="workers">
          @for (entry of section.workers; track entry.staffer._id) {
            <article>
              @if (section.name === 'applied') {
                <app-shift-detail-container
                  [staffer]="entry"
                  [userData]="userData()"
                  (hireContractor)="hire(entry.staffer, entry.status)"
                />
                <div class="actions">
                  <ion-button color="dark" (click)="reject(entry.staffer, entry.status)">
                    {{ 'OPEN_REQUESTS.Reject' | translate
                    }}<span class="visually-hidden"> {{ fullName(entry.staffer) }}</span>
                  </ion-button>
                  <ion-button (click)="hire(entry.staffer, entry.status)">
                    {{ 'OPEN_REQUESTS.Hire' | translate
                    }}<span class="visually-hidden"> {{ fullName(entry.staffer) }}</span>
                    @if (isHiring()(entry.staffer)) {
                      <ion-spinner slot="end" />
                    } @else {
                      <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
                    }
                  </ion-button>
                </div>
              } @else {
                <app-shift-detail-container [jobItem]="shift()" [staffer]="entry" [userData]="userData()" />
              }
            </article>
          }
        </div>
        <app-pagination [totalRecords]="section.total" (onPageChange)="showPage(section.name, $event)" />
      </section>
    }
  `,
  styleUrl: './request-workers.scss',
})
export class OpenRequestBroadcastJobComponent {
  readonly jobItem = input.required<ListedShiftRequest>();
  /**
   * The default leaves out the pending section, so a parent has to pass another kind for it to
   * appear.
   */
  readonly view = input<ShiftRequestListKind>('filled');
  readonly userData = input.required<UserRecord>();
  /** Another number whenever the list begins anew, and with it each section at its first page. */
  readonly begun = input(0);
  /** Whether a worker is being hired right now. */
  readonly isHiring = input<(worker: UserRecord) => boolean>(() => false);
  readonly hireStaffer = output<ApplicantActionEvent>();
  readonly rejectStaffer = output<ApplicantActionEvent>();

  protected readonly fullName = fullName;
  protected readonly shift = computed(() => asShift(this.jobItem()));
  /**
   * The common source of the hired and the pending. Applicants come from the broadcast's
   * recipients instead.
   */
  private readonly assignments = computed(() => workerEntries(this.jobItem().staffersAndShifts, this.jobItem()));
  /**
   * An accepted worker who has confirmed counts as hired, and one who hasn't as pending. A
   * completed shift without confirmation falls into neither group.
   */
  readonly hiredStaffers = computed(() =>
    this.assignments().filter(
      ({ state, isConfirmedShift }) => (state === 'accepted' || state === 'complete') && isSet(isConfirmedShift),
    ),
  );
  readonly pendingConfirmationStaffers = computed(() =>
    this.view() === 'filled'
      ? []
      : this.assignments().filter(({ state, isConfirmedShift }) => state === 'accepted' && !isSet(isConfirmedShift)),
  );
  readonly interestedStaffers = computed(() => {
    const item = this.jobItem();
    const recipients = item.isABroadcastRequest.broadcastedTo.filter(({ status }) => status === 'interested');
    // Once the request is filled nobody is offered for hire, even if recipients are still marked
    // as interested.
    return item.isFilled ? [] : workerEntries(recipients, item);
  });

  /**
   * Has no entry for a section until its pager reports a range; such a section falls back to
   * `FIRST_PAGE`.
   */
  private readonly ranges = signal<Readonly<Partial<Record<SectionName, PageRange>>>>({});
  protected readonly sections = computed(() => {
    const all: Record<SectionName, ShiftWorkerEntry[]> = {
      hired: this.hiredStaffers(),
      pending: this.pendingConfirmationStaffers(),
      applied: this.interestedStaffers(),
    };
    // The order of these names is the order on the page. An empty group returns an empty array,
    // which `flatMap` drops together with its heading and pager.
    return (['applied', 'hired', 'pending'] as const).flatMap((name) => {
      const { startIndex, endIndex } = this.ranges()[name] ?? FIRST_PAGE;
      const total = all[name].length;
      // With five applicants and the range 2 to 4, the third and fourth are shown, while `total`
      // stays 5 so that the pager can count all its pages.
      return total ? { name, heading: HEADINGS[name], total, workers: all[name].slice(startIndex, endIndex) } : [];
    });
  });

  /**
   * Holds a pager for each section on show, so the collection changes as sections appear and
   * vanish.
   */
  private readonly pagers = viewChildren(PaginationComponent);

  constructor() {
    // Reading `begun` is what makes this run again; its value doesn't matter. The pagers are read
    // untracked, since otherwise a section that appears or vanishes would send all the others back
    // to their first page.
    effect(() => {
      this.begun();
      untracked(() => this.pagers().forEach((pager) => pager.goToPage(1)));
    });
  }

  protected showPage(section: SectionName, range: PageRange): void {
    // Makes a new object, because a signal takes the same object for no change. The ranges of the
    // other sections are carried over.
    this.ranges.update((ranges) => ({ ...ranges, [section]: range }));
  }

  hire(staffer: UserRecord, status: RecipientStatus | undefined): void {
    this.hireStaffer.emit(this.choiceOf(staffer, status));
  }

  reject(staffer: UserRecord, status: RecipientStatus | undefined): void {
    this.rejectStaffer.emit(this.choiceOf(staffer, status));
  }

  /**
   * Builds the same event for both outputs, so hiring and rejecting differ only in which one
   * fires. The request is read at the moment of the click, and `showAllStaffer` is passed on from
   * it.
   */
  private choiceOf(staffer: UserRecord, attendantStatus: RecipientStatus | undefined): ApplicantActionEvent {
    const jobItem = this.jobItem();
    return { jobItem, staffer, attendantStatus, showAllStaffer: jobItem.showAllStaffer, sortBy: 'shifts' };
  }
}
