import { Component, input, output } from '@angular/core';

let lists = 0;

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
      <select
        #list
        class="field"
        [class.empty]="isEmpty()"
        [disabled]="disabled()"
        [attr.aria-label]="labelText() ? null : name()"
        [attr.aria-invalid]="error() ? true : null"
        [attr.aria-describedby]="error() ? errorId : null"
        (change)="chosen.emit(list.value)"
      >
        <ng-content />
      </select>
    </label>
    @if (error()) {
      <p class="field-error" [id]="errorId">{{ error() }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
    select {
      padding-inline-end: 36px;
      text-overflow: ellipsis;
      cursor: pointer;
      font-variant-numeric: tabular-nums;
    }
    /* Two side by side still show a whole time of day. */
    @media (max-width: 359px) {
      select {
        padding-inline: 12px 26px;
        background-position: right 12px center;
      }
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
  /** Why the choice is refused. */
  readonly error = input('');
  readonly chosen = output<string>();

  protected readonly errorId = `drop-down-error-${++lists}`;
}
