import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { decimal, removeExtraDecimalsPlaces } from '@app/core/money/money';
import { formatDuration, formatTime } from '@app/core/time/time';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { AmountRowComponent } from '@app/ui/money/amount-row-component';
import { StatusBadgeComponent } from '@app/ui/money/status-badge-component';
import { invoiceView, isPaid, lineTimes, stafferWorkedForTheJob } from './invoice-rules';

/** An invoice as both cards show it; its content is the card's foot. */
@Component({
  selector: 'app-invoice-body',
  imports: [AmountRowComponent, StatusBadgeComponent, TranslatePipe],
  templateUrl: './invoice-body-component.html',
  styleUrl: './invoice-body-component.scss',
  host: { class: 'card' },
})
export class InvoiceBodyComponent {
  readonly invoice = input.required<EmployerInvoice>();
  /** As the payment page has it: no notes on overtime, and "$0" when nothing is due. */
  readonly isBrief = input(false);

  protected readonly view = computed(() => invoiceView(this.invoice()));
  protected readonly isPaid = computed(() => isPaid(this.invoice().status));
  protected readonly date = computed(() => formatTime(Number(this.invoice().created_date), 'MM-DD-YYYY'));
  protected readonly lines = computed(() =>
    this.view().jobs.map((line) => ({
      ...line,
      ...lineTimes(line.job),
      workers: stafferWorkedForTheJob(line.job),
      overtimeRate: line.overtime?.time > 0 && !this.isBrief() ? decimal(line.overtime.rate).toFixed(2) : '',
    })),
  );
  protected readonly worked = computed(() => this.lines().filter(({ timeTracked }) => timeTracked > 0));
  protected readonly formattedOvertime = computed(() => {
    const { overtime } = this.invoice();
    return overtime?.time > 0 && !this.isBrief() ? formatDuration(overtime.time) : '';
  });
  protected readonly dueAmount = computed(() => {
    const { amountDue } = this.invoice();
    return !amountDue && this.isBrief() ? '0' : removeExtraDecimalsPlaces(amountDue);
  });
}
