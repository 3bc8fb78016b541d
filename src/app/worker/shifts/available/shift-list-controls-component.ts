import { Component, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchFieldComponent } from '@app/ui/forms/search-field-component';
import { AvailableShiftList } from './available-shift-list';
import { ChoiceButtonComponent } from './choice-button-component';
import { FILTER_OPTIONS, SORT_OPTIONS } from './shift-choices';

/** Sorts, filters and searches the shifts on the worker's home. */
@Component({
  selector: 'app-shift-list-controls',
  imports: [ChoiceButtonComponent, SearchFieldComponent, TranslatePipe],
  templateUrl: './shift-list-controls-component.html',
  styleUrl: './shift-list-controls-component.scss',
})
export class ShiftListControlsComponent {
  protected readonly list = inject(AvailableShiftList);
  protected readonly sortOptions = SORT_OPTIONS;
  protected readonly filterOptions = FILTER_OPTIONS;
  protected readonly enableSearch = signal(false);
  private readonly searchField = viewChild(SearchFieldComponent);
  private readonly searchButton = viewChild<ElementRef<HTMLButtonElement>>('searchButton');

  protected startSearch(): void {
    this.enableSearch.set(true);
    setTimeout(() => this.searchField()?.focus());
  }

  protected endSearch(): void {
    this.enableSearch.set(false);
    this.list.searchByClient('');
    setTimeout(() => this.searchButton()?.nativeElement.focus());
  }
}
