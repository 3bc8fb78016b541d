import { Component, input, output } from '@angular/core';

/** A row of either table of transactions: columns on a wide screen, two lines on a phone. */
@Component({
  selector: 'app-transaction-row',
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
      <b role="cell" class="figures">{{ '$' + amount() }}</b>
    </div>
    <span role="cell">
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'Details: ' + cells()[0] + ', $' + amount()"
        (click)="details.emit()"
      >
        <i class="fa fa-eye" aria-hidden="true"></i>
      </button>
    </span>
  `,
  styleUrl: './transaction-row-component.scss',
  host: { role: 'row' },
})
export class TransactionRowComponent {
  /** The four before the amount. */
  readonly cells = input.required<readonly string[]>();
  /** Names of the cells, shown with them where there are no columns. */
  readonly labels = input<readonly string[]>([]);
  readonly amount = input.required<string>();
  readonly details = output<void>();
}
