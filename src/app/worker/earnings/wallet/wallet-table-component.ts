/*
 * Lays the wallet's transactions out as a table, cut into parts that each form a row group and
 * draw as many of their rows as the part's directive allows. Every entry becomes four texts and an
 * amount for the row component, and a row's request for details goes up to the parent with its
 * entry. The order is the one in which the entries come in.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { decimal } from '@app/core/money/money';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { formatTime } from '@app/core/time/time';
import { OwnClock } from '@app/session/own-clock';
import type { WalletTransaction } from '@app/records/money/staffer-invoice';
import { inParts } from '@app/ui/lists/in-parts';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { PAGE_SIZE } from '../earnings-lists';
import { TransactionRowComponent } from '../transaction-row-component';
import { detailOf } from './wallet-rules';

@Component({
  selector: 'app-wallet-table',
  imports: [ListPartDirective, SlicePipe, TransactionRowComponent],
  template: `
    @for (part of parts(); track $index) {
      <div role="rowgroup" [appListPart]="part.length" #near="listPart">
        @for (entry of part | slice: 0 : near.drawn(); track entry._id ?? entry) {
          <app-transaction-row
            [cells]="cellsOf(entry)"
            [amount]="amountOf(entry)"
            (details)="showDetails.emit(entry)"
          />
        }
      </div>
    }
  `,
  styleUrl: '../transaction-list.scss',
  styles: `
    :host {
      --columns: 80px 110px minmax(0, 1fr) 90px 100px;
    }
  `,
  host: { class: 'card', role: 'table', 'aria-label': 'Transactions' },
})
export class WalletTableComponent {
  readonly transactions = input.required<readonly WalletTransaction[]>();
  readonly showDetails = output<WalletTransaction>();

  private readonly zone = inject(OwnClock).zone;
  /**
   * Cut anew when the input gets another array; entries pushed into the same array would go
   * unnoticed.
   */
  protected readonly parts = computed(() => inParts(this.transactions(), PAGE_SIZE));

  /**
   * With the amount, these four texts fill the five tracks of --columns, so a text added here
   * needs a track there.
   */
  protected cellsOf(entry: WalletTransaction): string[] {
    return [
      formatTime(entry.created_date, 'MMM DD', this.zone()),
      entry.type === 'deposit' ? 'Payment' : 'Withdrawal',
      detailOf(entry),
      capitalizeWords(entry.status),
    ];
  }

  protected amountOf({ amount }: WalletTransaction): string {
    // Two places are fixed, so 5 shows as "5.00".
    return decimal(amount).toFixed(2);
  }
}
