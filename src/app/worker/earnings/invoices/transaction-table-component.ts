/*
 * Lays out invoices as a table with a header and one row group per part of the list. Within a
 * part, the list-part directive says through drawn() how many rows to render, so a long list need
 * not be drawn whole. A press on a row's details button comes back up as the invoice itself.
 */
import { SlicePipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { formatMoney } from '@app/core/money/money';
import { shiftClock } from '@app/core/places/clocks';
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

  /**
   * The first four names match the order of cellsOf, and "Amount" heads the figure that the row
   * draws by itself. Together they fill the five tracks of --columns, which the rows inherit, so a
   * new column needs a change in all three places.
   */
  protected readonly labels = ['Company', 'Pay Date', 'Date', 'Time', 'Amount'];
  protected readonly formatMoney = formatMoney;

  protected cellsOf(invoice: StafferInvoice): string[] {
    const job = invoice.jobs.at(0)?.job;
    // Without a job, start yields blanks, so the row keeps its four cells and the later ones stay
    // under their headers.
    const { start } = job ? shiftClock(job) : { start: () => '' };
    return [invoice.entity?.name ?? '', payDayOf(invoice), start('MMM DD'), start('hh:mm A')];
  }
}
