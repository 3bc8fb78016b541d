/*
 * Shows the staff entries of one request as cards, cut to the range that the pagination last
 * reported. The pagination gets the full count and sends back a range; the visible entries are
 * computed from that range and the list, so a change in either redraws the cards.
 */
import { Component, computed, input, signal } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { ShiftDetailContainerComponent } from '@app/business/dashboard/worker-card/shift-detail-container-component';
import type { ShiftWorkerEntry } from '@app/business/requests/requests-contract';
import { type PageRange, PaginationComponent } from '@app/ui/lists/pagination-component';

/** The workers hired for one request, a page at a time. */
@Component({
  selector: 'app-filled-request-contractor-list',
  imports: [PaginationComponent, ShiftDetailContainerComponent],
  template: `
    <h3>Hired Contractors</h3>
    @for (entry of confirmedContractorsList(); track $index) {
      <app-shift-detail-container class="card" [staffer]="entry" [userData]="userData()" />
    }
    @if (hired().length) {
      <app-pagination [totalRecords]="hired().length" (onPageChange)="range.set($event)" />
    }
  `,
  styles: `
    h3 {
      margin-bottom: 12px;
    }
  `,
})
export class FilledRequestContractorListComponent {
  readonly jobItem = input.required<{ readonly staffersAndShifts?: readonly ShiftWorkerEntry[] }>();
  readonly userData = input.required<UserRecord>();

  /**
   * slice leaves out endIndex, so this first range shows entries 0 and 1 until the pagination
   * emits another.
   */
  protected readonly range = signal<PageRange>({ startIndex: 0, endIndex: 2 });
  /**
   * A request without staff entries counts as an empty list, which also hides the pagination.
   */
  protected readonly hired = computed(() => this.jobItem().staffersAndShifts ?? []);
  protected readonly confirmedContractorsList = computed(() => {
    const { startIndex, endIndex } = this.range();
    return this.hired().slice(startIndex, endIndex);
  });
}
