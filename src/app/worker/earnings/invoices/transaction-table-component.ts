import { SlicePipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { formatMoney } from '@app/core/money/money';
import { formatTime } from '@app/core/time/time';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { payDayOf } from '../invoice-rules';
import { TransactionRowComponent } from '../transaction-row-component';

/** The unpaid invoices, a row each. */
@Component({
  selector: 'app-transaction-table',
  imports: [ListPartDirective, SlicePipe, TransactionRowComponent],
  template: `
    <div role="row" class="head caption mobHidden">
      @for (label of labels; track label) {
        <span role="columnheader">{{ label }}</span>
      }
    </div>
    @for (part of parts(); track $index) {
      <div role="rowgroup" [appListPart]="part.length" #near="listPart">
        @for (invoice of part | slice: 0 : near.drawn(); track invoice._id) {
          <app-transaction-row
            [labels]="labels"
            [cells]="cellsOf(invoice)"
            [amount]="formatMoney(invoice.shiftAmount)"
            (details)="showDetails.emit(invoice)"
          />
        }
      </div>
    }
  `,
  styleUrl: '../transaction-list.scss',
  styles: `
    :host {
      --columns: minmax(0, 1fr) 110px 110px 110px 100px;
    }
    .head {
      display: grid;
      grid-template-columns: var(--columns);
      gap: 10px;
      padding: 14px 52px 12px 16px;
      border-bottom: 1px solid var(--r-line);
    }
    .head > :last-child {
      text-align: end;
    }
  `,
  host: { class: 'card', role: 'table', 'aria-label': 'Transactions' },
})
export class TransactionTableComponent {
  readonly parts = input.required<readonly (readonly StafferInvoice[])[]>();
  readonly showDetails = output<StafferInvoice>();

  protected readonly labels = ['Company', 'Pay Date', 'Date', 'Time', 'Amount'];
  protected readonly formatMoney = formatMoney;

  /** The days are the app's, the time is the shift's own. */
  protected cellsOf(invoice: StafferInvoice): string[] {
    const job = invoice.jobs.at(0)?.job;
    return [
      invoice.entity?.name ?? '',
      formatTime(payDayOf(invoice), 'MMM DD'),
      formatTime(job?.shiftStartTime, 'MMM DD'),
      formatTime(job?.shiftStartTime, 'hh:mm A', job?.timeZone),
    ];
  }
}
