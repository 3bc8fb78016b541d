/*
 * Lets the user choose a page and a page size, and tells the host which records to show; it never
 * holds the records themselves. The page and the size are kept here, and the page count, the page
 * numbers and the counter are computed from them and from the host's total. Arrows, page numbers,
 * a new size and a changed total all end in `goToPage`, which stores the page and then reports its
 * range.
 */
import { Component, computed, effect, input, output, signal, untracked } from '@angular/core';

/** The records from `startIndex` up to, but not including, `endIndex`. */
export interface PageRange {
  startIndex: number;
  /**
   * Capped at the total, so the last page can be short: page 3 of five records at two a page runs
   * from 4 to 5.
   */
  endIndex: number;
}

@Component({
  selector: 'app-pagination',
  template: `
    <div>
      <label>
        Showing:
        <select #size (change)="changePageSize(+size.value)">
          @for (option of pageSizeOptions; track option) {
            <option [value]="option" [selected]="option === pageSize()">{{ option }}</option>
          }
        </select>
      </label>
      @if (total() > 0) {
        <span class="count">{{ minCurrentPageItems() }} of {{ total() }}</span>
      }
    </div>
    @if (getTotalPages() > 1) {
      <div>
        <button
          type="button"
          class="icon-button"
          aria-label="Previous page"
          [disabled]="currentPage() === 1"
          (click)="goToPrevious()"
        >
          <i class="fa fa-chevron-left" aria-hidden="true"></i>
        </button>
        @for (page of getPages(); track page) {
          <button
            type="button"
            class="page-number"
            [attr.aria-label]="'Page ' + page"
            [attr.aria-current]="page === currentPage() ? 'page' : null"
            (click)="goToPage(page)"
          >
            {{ page }}
          </button>
        }
        <button
          type="button"
          class="icon-button"
          aria-label="Next page"
          [disabled]="currentPage() === getTotalPages()"
          (click)="goToNext()"
        >
          <i class="fa fa-chevron-right" aria-hidden="true"></i>
        </button>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      color: var(--r-text-2);
      font-size: 14px;
    }
    div {
      display: flex;
      align-items: center;
    }
    select {
      min-height: 44px;
      margin: 0 12px 0 4px;
      padding: 0 8px;
      border: 1px solid var(--r-field);
      border-radius: 8px;
      background: #fff;
      color: var(--r-ink);
    }
    .count {
      color: var(--r-ink);
    }
    .icon-button {
      font-size: 14px;
    }
    .page-number {
      min-width: 44px;
      height: 44px;
      background: none;
      color: var(--r-ink);
    }
    [aria-current] {
      color: var(--r-strong);
      font-weight: 700;
    }
    :disabled {
      color: #a6acaf;
    }
    :host([hidden]) {
      display: none;
    }
  `,
  // Where a larger page size is why there is one page, the way back to a smaller one stays.
  host: { '[hidden]': 'total() <= pageSizeOptions[0]' },
})
export class PaginationComponent {
  /**
   * Null or undefined counts as 0: the pager is hidden, and the effect reports nothing.
   */
  readonly totalRecords = input<number | null>();
  /**
   * Emits without a tap too, whenever the total changes to another number above 0. Going to the
   * page already shown reports its range again.
   */
  readonly onPageChange = output<PageRange>();

  /**
   * The first option must stay the smallest: the host binding hides the pager when the total
   * doesn't exceed it. `pageSize` starts with the same number.
   */
  protected readonly pageSizeOptions = [2, 4, 8, 16, 32];
  protected readonly pageSize = signal(2);
  /**
   * Counts from 1. After the list has shrunk it can lie beyond the last page until the effect
   * corrects it.
   */
  protected readonly currentPage = signal(1);
  protected readonly total = computed(() => this.totalRecords() ?? 0);
  readonly getTotalPages = computed(() => Math.ceil(this.total() / this.pageSize()));
  /**
   * Position of the last record on the page, for the counter: page 3 at two a page gives min(6, 5)
   * = 5 of 5.
   */
  readonly minCurrentPageItems = computed(() => Math.min(this.currentPage() * this.pageSize(), this.total()));
  /** At most three page numbers around the current one. */
  readonly getPages = computed(() => {
    const last = this.getTotalPages();
    // Up to three pages start at 1, longer lists one before the current page. Of five pages, page
    // 3 gives 2, 3, 4 and page 5 gives 4, 5.
    const first = last <= 3 ? 1 : Math.max(1, this.currentPage() - 1);
    // The length is held at 0 for an empty list, or while the current page still lies beyond a
    // list that has shrunk.
    return Array.from({ length: Math.max(0, Math.min(last, first + 2) - first + 1) }, (_, index) => first + index);
  });

  constructor() {
    // Also when the list has changed: what was added to the page must show, and a page that is gone can't stay.
    effect(() => {
      // Only the total may trigger this. Without `untracked` the page and the size would count as
      // dependencies too, and each turn of a page would be reported twice.
      if (this.total() > 0) untracked(() => this.goToPage(Math.min(this.currentPage(), this.getTotalPages())));
    });
  }

  /**
   * Takes the page unchecked: callers keep it between 1 and the page count.
   */
  goToPage(page: number): void {
    this.currentPage.set(page);
    this.updatePagination();
  }
  goToPrevious(): void {
    if (this.currentPage() > 1) this.goToPage(this.currentPage() - 1);
  }
  goToNext(): void {
    if (this.currentPage() < this.getTotalPages()) this.goToPage(this.currentPage() + 1);
  }
  changePageSize(size: number): void {
    // The size is set first because the range is computed from it. Page 1 follows, since the old
    // page number would mean other records or none.
    this.pageSize.set(size);
    this.goToPage(1);
  }

  private updatePagination(): void {
    // Page 2 at four a page starts at 4; with six records the range is 4 to 6.
    const startIndex = (this.currentPage() - 1) * this.pageSize();
    this.onPageChange.emit({ startIndex, endIndex: Math.min(startIndex + this.pageSize(), this.total()) });
  }
}
