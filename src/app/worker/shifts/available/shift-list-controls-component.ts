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
  template: `
    @if (enableSearch()) {
      <app-search-field
        [label]="'HOME_TALENT.Search by Company Name' | translate"
        [query]="list.clientName()"
        (queryChange)="list.searchByClient($event)"
        (keydown.escape)="endSearch()"
      >
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'HOME_TALENT.End search' | translate"
          (click)="endSearch()"
        >
          <i class="fa fa-times" aria-hidden="true"></i>
        </button>
      </app-search-field>
    } @else {
      <app-choice-button
        [label]="'HOME_TALENT.Sort By' | translate"
        [choices]="sortOptions"
        [chosen]="list.selectedValue()"
        (choose)="list.sortBy($event)"
      />
      <app-choice-button
        [label]="'HOME_TALENT.Filter By' | translate"
        [choices]="filterOptions"
        [chosen]="list.selectedFilter()"
        (choose)="list.filterBy($event)"
      />
      <button
        #searchButton
        type="button"
        class="icon-button start-search"
        [attr.aria-label]="'HOME_TALENT.Search by Company Name' | translate"
        (click)="startSearch()"
      >
        <i class="fa fa-search" aria-hidden="true"></i>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 44px;
    }
    /* On a phone a list that starts at the second button would run off the screen. */
    @media (max-width: 767px) {
      app-choice-button + app-choice-button {
        min-width: min-content;
        --list-start: auto;
        --list-end: 0;
      }
    }
    .start-search {
      margin-inline-start: auto;
      border: 1px solid var(--r-line);
      background: #fff;
      font-size: 17px;
    }
    app-search-field {
      flex: 1;

      .icon-button {
        font-size: 16px;
      }
    }
  `,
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
