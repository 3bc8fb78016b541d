/*
 * Splits the workers of a directly offered shift into a confirmed and a still pending group and
 * shows the details of each worker. The request comes in as `jobItem`; its entries lose the
 * rejected ones, pass through `workerEntries`, are ordered by start time and are then split by
 * `isConfirmedShift`. These steps are computed signals, so a new `jobItem` runs them again.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import { isSet } from '@app/records/flags';
import { asShift } from '../listed-requests';
import type { ListedShiftRequest, ShiftWorkerEntry } from '../requests-contract';
import { ShiftDetailContainerComponent } from '../../dashboard/worker-card/shift-detail-container-component';
import { workerEntries } from './worker-entries';

/** Entries without a time come last. */
const startOf = ({ shiftStartTime }: ShiftWorkerEntry): number => shiftStartTime ?? Number.MAX_VALUE;

/** The workers a shift was offered to: those who confirmed, and those still to answer. */
@Component({
  selector: 'app-open-request-direct-hire',
  imports: [ShiftDetailContainerComponent, TranslatePipe],
  template: `
    @for (section of sections(); track section.heading) {
      <section>
        <h3>{{ 'OPEN_REQUESTS.' + section.heading | translate }}</h3>
        <div class="workers">
          @for (entry of section.workers; track entry.staffer._id) {
            <article>
              <app-shift-detail-container [jobItem]="shift()" [staffer]="entry" [userData]="userData()" />
            </article>
          }
        </div>
      </section>
    }
  `,
  styleUrl: './request-workers.scss',
})
export class OpenRequestDirectHireComponent {
  readonly jobItem = input.required<ListedShiftRequest>();
  readonly userData = input.required<UserRecord>();

  protected readonly shift = computed(() => asShift(this.jobItem()));
  readonly staffersAndShifts = computed(() => {
    // Rejected entries go first, so they reach neither section; an unconfirmed one would otherwise
    // be listed as pending.
    const entries = this.jobItem().staffersAndShifts.filter(({ state }) => state !== 'rejected');
    // Starts of 900, none and 500 come out as 500, 900, none, because a missing start counts as
    // the largest number.
    return workerEntries(entries, this.jobItem()).sort((one, other) => startOf(one) - startOf(other));
  });
  /**
   * Filtering keeps the order by start within each section. A section without workers is dropped,
   * so its heading does not stand over an empty space.
   */
  protected readonly sections = computed(() => {
    const isHired = ({ isConfirmedShift }: { isConfirmedShift?: boolean }): boolean => isSet(isConfirmedShift);
    const workers = this.staffersAndShifts();
    return [
      { heading: 'Hired', workers: workers.filter(isHired) },
      {
        heading: 'Pending contractor confirmation',
        workers: workers.filter((entry) => !isHired(entry)),
      },
    ].filter(({ workers }) => workers.length > 0);
  });
}
