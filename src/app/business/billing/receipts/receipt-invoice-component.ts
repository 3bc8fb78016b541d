/*
 * Draws an invoice as it stands on a receipt: the head with the tracked hours, the number, date,
 * job and status, and below the line the amounts. The invoice alone decides the upper part, while
 * the amounts need the charge id as well and come from `receiptRows`. All derived values are
 * computed from the two inputs, so they change together when the parent passes another invoice.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { formatSpan } from '@app/core/time/time';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { OwnClock } from '@app/session/own-clock';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { AmountRowComponent } from '@app/ui/money/amount-row-component';
import { StatusBadgeComponent } from '@app/ui/money/status-badge-component';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import { BusinessCardHeadComponent } from '../business-card-head-component';
import { isPaid, lineTimes } from '../invoice-rules';
import { receiptRows } from './receipt-rules';

/** One invoice of a receipt, with what the receipt's charge took for it. */
@Component({
  selector: 'app-receipt-invoice',
  imports: [
    DollarsPipe,
    AmountRowComponent,
    BusinessCardHeadComponent,
    MomentPipeUnixPipe,
    StatusBadgeComponent,
    TranslatePipe,
  ],
  template: `
    @let bill = invoice();
    <app-business-card-head [name]="bill.entity.name" [picture]="bill.entity.creator?.profileUrl">
      <i class="fa fa-clock" aria-hidden="true"></i> {{ time() }} {{ 'PAYMENT_DETAILS.Hour' | translate }}
    </app-business-card-head>
    <app-amount-row [label]="'PAYMENT_DETAILS.Invoice No' | translate">{{ bill.serialNo }}</app-amount-row>
    <app-amount-row [label]="'PAYMENT_DETAILS.Date' | translate">
      {{ bill.created_date | momentPipeUnix: 'DD.MMMM.YYYY' : zone() }}
    </app-amount-row>
    @if (bill.jobs.at(0); as line) {
      @let times = lineTimes(line.job);
      <app-amount-row [label]="'PAYMENT_DETAILS.Description' | translate">
        {{ 'PAYMENT_DETAILS.Worked as' | translate }} {{ 'SKILLS.' + line.skill | translate }} &#64;
        <bdi>{{ bill.entity.name }}</bdi>&ngsp;<span class="figures">({{ times.start }} - {{ times.end }} )</span>
        {{ line.rate | dollars }}/hr
      </app-amount-row>
    }
    <app-amount-row [label]="'PAYMENT_DETAILS.Status' | translate">
      <app-status-badge [isPaid]="isPaid()">{{ status() }}</app-status-badge>
    </app-amount-row>
    <hr />
    @for (row of rows(); track row.label) {
      <app-amount-row [label]="'PAYMENT_DETAILS.' + row.label | translate">
        <span class="figures">{{ row.amount }}</span>
      </app-amount-row>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .figures {
      display: inline-block;
      white-space: normal;
    }
  `,
  host: { class: 'card' },
})
export class ReceiptInvoiceComponent {
  readonly invoice = input.required<EmployerInvoice>();
  /**
   * An invoice may have been paid in several charges. This id picks the one that the open receipt
   * is about.
   */
  readonly chargeId = input.required<string>();

  protected readonly zone = inject(OwnClock).zone;
  /**
   * A template sees only the members of its class, so the imported function is made one. It is
   * called for the first job alone; an invoice without jobs gets no description row.
   */
  protected readonly lineTimes = lineTimes;
  /**
   * The template tracks these rows by label, so labels must stay unique within one result. They
   * are, because "Amount Paid" and "Amount" are two names for the same row and never appear
   * together.
   */
  protected readonly rows = computed(() => receiptRows(this.invoice(), this.chargeId()));
  /**
   * The badge takes this flag and the words of `status` from the same field, so the two can't
   * disagree.
   */
  protected readonly isPaid = computed(() => isPaid(this.invoice().status));
  protected readonly status = computed(() => capitalizeWords(this.invoice().status));
  protected readonly time = computed(() => {
    const { timeTracked } = this.invoice();
    // A missing time and a time of zero both show as "0" and never reach `formatSpan`.
    return timeTracked ? formatSpan(timeTracked) : '0';
  });
}
