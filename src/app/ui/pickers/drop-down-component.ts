import { Component, input, output } from '@angular/core';

/**
 * The system's own list, quick to use where there are many entries. Its `<option>`s stand inside; the chosen one says
 * so by `[selected]`, one that only names the choice has the value "" and is `disabled`.
 */
@Component({
  selector: 'app-drop-down',
  template: `
    <label>
      @if (labelText()) {
        <span class="field-label">{{ labelText() }}</span>
      }
      <span class="frame">
        <select
          #list
          class="field"
          [class.empty]="isEmpty()"
          [disabled]="disabled()"
          [attr.aria-label]="labelText() ? null : name()"
          (change)="chosen.emit(list.value)"
        >
          <ng-content />
        </select>
        <i class="fa fa-caret-down" aria-hidden="true"></i>
      </span>
    </label>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
    .frame {
      position: relative;
      display: block;
    }
    select {
      padding-inline-end: 36px;
      appearance: none;
      text-overflow: ellipsis;
      cursor: pointer;
      font-variant-numeric: tabular-nums;
    }
    .empty {
      color: var(--r-text-3);
    }
    .fa {
      position: absolute;
      inset-inline-end: 16px;
      top: 19px;
      color: var(--r-text-2);
      font-size: 14px;
      pointer-events: none;
    }
  `,
})
export class DropDownComponent {
  readonly labelText = input('');
  /** For screen readers, where no label stands above. */
  readonly name = input('');
  readonly disabled = input(false);
  /** Nothing is chosen yet. */
  readonly isEmpty = input(false);
  readonly chosen = output<string>();
}
