/*
 * Draws one transaction as a table row, with text cells, an amount and a details button. Below
 * 768px the cells wrap, and those after the first carry their label unless they are blank. From
 * 768px up they sit in a grid whose --columns must be set by an element around the row, as the
 * transaction table does.
 */
import { Component, input, output } from '@angular/core';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';

/** A row of either table of transactions: columns on a wide screen, two lines on a phone. */
@Component({
  selector: 'app-transaction-row',
  imports: [DollarsPipe],
  template: `
    <div class="cells">
      @for (cell of cells(); track $index) {
        <span role="cell" [class]="$first ? 'lead' : 'minor'">
          @if (cell && !$first && labels()[$index]; as label) {
            <span class="hidden-desktop label" aria-hidden="true">{{ label }}&nbsp;</span>
          }
          {{ cell }}
        </span>
      }
      <b role="cell" class="figures">{{ amount() | dollars }}</b>
    </div>
    <span role="cell">
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'Details: ' + cells()[0] + ', ' + (amount() | dollars)"
        (click)="details.emit()"
      >
        <i class="fa fa-eye" aria-hidden="true"></i>
      </button>
    </span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 44px;
      align-items: center;
      gap: 4px;
      padding-inline: 16px 4px;
      border-bottom: 1px solid var(--r-line);
    }
    .cells {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 10px;
      padding-block: 12px;
    }
    .lead {
      flex: 0 0 max(100% - 96px, 7ch);
      font-weight: 650;
      overflow-wrap: anywhere;
    }
    .minor {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
      order: 1;
      color: var(--r-text-2);
      font-size: 14px;
      line-height: 20px;
    }
    .label {
      margin-inline-end: -0.25em;
      font-size: 12px;
    }
    b {
      flex: 0 0 86px;
      display: flex;
      justify-content: flex-end;
    }
    .icon-button {
      color: var(--r-text-3);
      font-size: 18px;
    }
    @media (min-width: 768px) {
      .cells {
        display: grid;
        grid-template-columns: var(--columns);
        padding-block: 16px;
      }
      .minor {
        order: 0;
        font-size: 15px;
      }
    }
  `,
  host: { role: 'row' },
})
export class TransactionRowComponent {
  /** The four before the amount. */
  readonly cells = input.required<readonly string[]>();
  /** Names of the cells, shown with them where there are no columns. */
  readonly labels = input<readonly string[]>([]);
  /**
   * Kept apart from the cells because it is formatted as dollars and placed differently. On a
   * phone the first cell takes the full width less 96px, which is this figure's 86px plus the 10px
   * gap, so the two share the first line. The other cells have order 1 and wrap below. In the
   * grid, order goes back to 0 and the amount comes last.
   */
  readonly amount = input.required<string>();
  /**
   * Carries no value: the parent binds it per row and already knows which record the row stands
   * for.
   */
  readonly details = output<void>();
}
