import { Component, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AvailableShiftList } from './available-shift-list';
import { ChoiceListComponent } from './choice-list-component';
import { FILTER_OPTIONS, type ShiftFilterOption, SORT_OPTIONS, type ShiftSortOption } from './shift-choices';

/** Sorts, filters and searches the shifts on the worker's home. */
@Component({
  selector: 'app-shift-list-controls',
  imports: [ChoiceListComponent, TranslatePipe],
  templateUrl: './shift-list-controls-component.html',
  styleUrl: './shift-list-controls-component.scss',
})
export class ShiftListControlsComponent {
  protected readonly list = inject(AvailableShiftList);
  protected readonly sortOptions = SORT_OPTIONS;
  protected readonly filterOptions = FILTER_OPTIONS;
  protected readonly open = signal<'sort' | 'filter' | null>(null);
  protected readonly enableSearch = signal(false);
  private readonly searchField = viewChild<ElementRef<HTMLInputElement>>('searchField');

  protected toggle(which: 'sort' | 'filter'): void {
    this.open.update((open) => (open === which ? null : which));
  }

  protected close(which: 'sort' | 'filter'): void {
    this.open.update((open) => (open === which ? null : open));
  }

  protected sortBy(option: ShiftSortOption): void {
    this.list.sortBy(option);
    this.open.set(null);
  }

  protected filterBy(option: ShiftFilterOption): void {
    this.list.filterBy(option);
    this.open.set(null);
  }

  protected startSearch(): void {
    this.enableSearch.set(true);
    setTimeout(() => this.searchField()?.nativeElement.focus());
  }

  protected endSearch(): void {
    this.enableSearch.set(false);
    this.list.searchByClient('');
  }
}
