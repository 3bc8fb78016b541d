import { Component, computed, effect, input, output, signal, untracked } from '@angular/core';

/** The records from `startIndex` up to, but not including, `endIndex`. */
export interface PageRange {
  startIndex: number;
  endIndex: number;
}

@Component({
  selector: 'app-pagination',
  templateUrl: './pagination-component.html',
  styleUrl: './pagination-component.scss',
  // Where a larger page size is why there is one page, the way back to a smaller one stays.
  host: { '[hidden]': 'total() <= pageSizeOptions[0]' },
})
export class PaginationComponent {
  readonly totalRecords = input<number | null>();
  readonly onPageChange = output<PageRange>();

  protected readonly pageSizeOptions = [2, 4, 8, 16, 32];
  protected readonly pageSize = signal(2);
  protected readonly currentPage = signal(1);
  protected readonly total = computed(() => this.totalRecords() ?? 0);
  readonly getTotalPages = computed(() => Math.ceil(this.total() / this.pageSize()));
  readonly minCurrentPageItems = computed(() => Math.min(this.currentPage() * this.pageSize(), this.total()));
  /** At most three page numbers around the current one. */
  readonly getPages = computed(() => {
    const last = this.getTotalPages();
    const first = last <= 3 ? 1 : Math.max(1, this.currentPage() - 1);
    return Array.from({ length: Math.max(0, Math.min(last, first + 2) - first + 1) }, (_, index) => first + index);
  });

  constructor() {
    // Also when the list has changed: what was added to the page must show, and a page that is gone can't stay.
    effect(() => {
      if (this.total() > 0) untracked(() => this.goToPage(Math.min(this.currentPage(), this.getTotalPages())));
    });
  }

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
    this.pageSize.set(size);
    this.goToPage(1);
  }

  private updatePagination(): void {
    const startIndex = (this.currentPage() - 1) * this.pageSize();
    this.onPageChange.emit({ startIndex, endIndex: Math.min(startIndex + this.pageSize(), this.total()) });
  }
}
