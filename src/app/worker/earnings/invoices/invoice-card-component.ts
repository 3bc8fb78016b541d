/*
 * Sums up one invoice on a card: shift date, business, skill, total, hours and, at the foot, its
 * status with the settling button. Amounts and hours come as texts from
 * `InvoicesService.formatInvoice`. The card acts on nothing itself: it passes on the clicks of
 * `InvoiceSettlementComponent` and adds its own for the details, and the parent decides what
 * follows.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shiftClock } from '@app/core/places/clocks';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { InvoiceSettlementComponent } from '../invoice-settlement-component';
import { InvoicesService } from '../invoices-service';

@Component({
  selector: 'app-invoice-card',
  imports: [DollarsPipe, InvoiceSettlementComponent, TranslatePipe],
  template: `
    @let bill = shown();
    <div class="shift">
      @if (shiftDate(); as date) {
        <p class="caption">{{ date }}</p>
      }
      @if (bill.entity; as business) {
        <h2 class="card-title">{{ business.name }}</h2>
      }
      @if (bill.jobs.at(0); as entry) {
        <p class="secondary">{{ 'SKILLS.' + entry.skill | translate }}</p>
      }
    </div>
    <p class="amount">
      {{ bill.total | dollars }} <small>{{ bill.currency }}D</small>
    </p>
    @if (bill.trackedHours) {
      <div class="hours secondary">
        <p>Hourly rate: {{ bill.rate }}$ {{ bill.overtimeHours && 'overtime paid at ' + bill.overtimeRate + 'S' }}</p>
        <p>
          {{ bill.trackedHours }}
          {{ bill.overtimeHours && 'includes ' + bill.overtimeHours + ' overtime hours' }} tracked
        </p>
      </div>
    }
    <div class="foot">
      <app-invoice-settlement [invoice]="invoice()" (payInvoice)="payInvoice.emit()" (markAsPaid)="markAsPaid.emit()" />
      <button
        type="button"
        class="icon-button filled"
        [attr.aria-label]="'Details of invoice ' + bill.serialNo"
        (click)="showDetails.emit()"
      >
        <i class="fa fa-eye" aria-hidden="true"></i>
      </button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 12px;
    }
    /* What leaves it no room, as large type may, goes below it. */
    .shift {
      flex: 1 1 10ch;
      min-width: 0;
    }
    .hours,
    .foot {
      flex: 1 0 100%;
    }
    .foot {
      display: flex;
      align-items: flex-end;
      gap: 8px;
      margin-top: 4px;
      padding-top: 12px;
      border-top: 1px solid var(--r-line);
    }
    app-invoice-settlement {
      flex: 1;
      min-height: 44px;
    }
    .icon-button {
      font-size: 18px;
    }
  `,
  host: { class: 'card' },
})
export class InvoiceCardComponent {
  /**
   * Handed on unchanged to the settlement component, which needs the very object the parent holds
   * to notice a payment.
   */
  readonly invoice = input.required<StafferInvoice>();
  readonly payInvoice = output<void>();
  readonly markAsPaid = output<void>();
  readonly showDetails = output<void>();

  private readonly invoices = inject(InvoicesService);
  /**
   * An empty `trackedHours` hides the whole block of hours, and an empty `overtimeHours` drops the
   * two overtime phrases, because '' && text stays ''.
   */
  protected readonly shown = computed(() => this.invoices.formatInvoice(this.invoice()));
  /**
   * The date is that of the shift's start; the scheduled pay day merely has to exist. It goes by
   * the record's own status.
   */
  protected readonly shiftDate = computed(() => {
    const { rostlyPayScheduledDate, status, jobs } = this.invoice();
    const job = jobs.at(0)?.job;
    return rostlyPayScheduledDate && status === 'unpaid' && job && shiftClock(job).start('MMM DD, YYYY');
  });
}
