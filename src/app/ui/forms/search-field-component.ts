/*
 * Draws a search box around the two-way `query`: each input event writes the typed text to it, and
 * a text set by the parent appears in the box. It filters nothing itself. The padding at the end
 * grows only when a button is projected, and the browser's own clear button then gives way to it.
 */
import { Component, type ElementRef, input, model, viewChild } from '@angular/core';

/** Narrows a list while one types. Its content, a button, stands at its end. */
@Component({
  selector: 'app-search-field',
  template: `
    <i class="fa fa-search" aria-hidden="true"></i>
    <input
      #field
      class="field"
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="label()"
      [attr.aria-label]="label()"
      [value]="query()"
      (input)="query.set(field.value)"
    />
    <span><ng-content /></span>
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
    }
    .fa-search {
      position: absolute;
      left: 16px;
      color: var(--r-text-3);
    }
    input {
      min-height: 44px;
      padding: 0 12px 0 42px;
      border-radius: 22px;
      text-overflow: ellipsis;
    }
    span {
      position: absolute;
      right: 0;
      display: flex;
    }
    input:has(+ span > *) {
      padding-right: 48px;

      &::-webkit-search-cancel-button {
        display: none;
      }
    }
  `,
})
export class SearchFieldComponent {
  readonly label = input('Search');
  readonly query = model('');

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /**
   * Can be called only once the view has been drawn: `field` is a required query and throws before
   * that.
   */
  focus(): void {
    this.field().nativeElement.focus();
  }
}
