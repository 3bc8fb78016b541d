/*
 * Shows how an invoice leads from the gross shift amount, through the deductions and the tax, to
 * the total. The signals behind the view all derive from the one `invoice` input:
 * `InvoicesService.formatInvoice` supplies the texts, `deductionsOf` the list of deductions and
 * `getJobDescription` the description. No sum is made here, as the rows print amounts that are
 * already formatted.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { getJobDescription } from '@app/shifts/rules/shift-texts';
import { AmountRowComponent } from '@app/ui/money/amount-row-component';
import { deductionsOf, workerOf } from '../invoice-rules';
import { InvoicesService } from '../invoices-service';

/** From the hours worked to the total, with every deduction. */
@Component({
  selector: 'app-invoice-breakdown',
  imports: [DollarsPipe, AmountRowComponent],
  template: `
    @let bill = shown();
    @let currency = bill.currency + 'D';
    <p class="caption">Description</p>
    <p class="description">{{ description() }}</p>
    <app-amount-row label="Hourly rate:">
      {{ bill.rate | dollars }}
      @if (bill.overtimeHours) {
        <small>overtime paid at {{ bill.overtimeRate }}S</small>
      }
    </app-amount-row>
    <app-amount-row label="Time tracked:">
      {{ bill.trackedHours }}
      @if (bill.overtimeHours) {
        <small>includes {{ bill.overtimeHours }} overtime hours tracked</small>
      }
    </app-amount-row>
    <div class="sums">
      <app-amount-row label="Shift Amount">{{ bill.shiftAmount }}&nbsp;{{ currency }}</app-amount-row>
      @for (deduction of deductions(); track deduction.label) {
        <app-amount-row [label]="deduction.label">
          <span class="figures">- {{ deduction.amount }} {{ currency }}</span>
        </app-amount-row>
      }
      <app-amount-row label="Subtotal">{{ bill.subTotal }}&nbsp;{{ currency }}</app-amount-row>
      @if ((invoice().contractorTax ?? 0) > 0) {
        <app-amount-row [label]="bill.taxName ? 'Tax (' + bill.taxName + ')' : 'Tax'">
          {{ bill.contractorTax }}&nbsp;{{ currency }}
        </app-amount-row>
      }
      <p class="amount"><span class="visually-hidden">Total </span>{{ bill.total }} {{ currency }}</p>
    </div>
  `,
  styles: `
    :host {
      padding-top: 16px;
      border-top: 1px solid var(--r-line);
    }
    .description {
      margin-bottom: 8px;
      font-size: 15px;
    }
    small {
      display: block;
      color: var(--r-text-2);
      font-size: 13px;
      font-weight: 400;
    }
    .sums {
      margin-top: 12px;
      padding: 12px 16px;
      border-radius: 16px;
      background: var(--r-tint);
    }
    .amount {
      margin-top: 4px;
      text-align: end;
    }
  `,
})
export class InvoiceBreakdownComponent {
  /**
   * Must be the raw record. The template compares its numeric `contractorTax` with zero to decide
   * on the tax row; the formatted one is text that may hold a thousands comma, and '1,200.00' > 0
   * is false.
   */
  readonly invoice = input.required<StafferInvoice>();

  private readonly invoices = inject(InvoicesService);
  protected readonly shown = computed(() => this.invoices.formatInvoice(this.invoice()));
  /**
   * Holds amounts above zero under labels that differ from one another, which the template's
   * `track deduction.label` relies on.
   */
  protected readonly deductions = computed(() => deductionsOf(this.invoice()));
  /**
   * An invoice with no first job, or with no staffer on it, gets an empty description without a
   * call to `getJobDescription`.
   */
  protected readonly description = computed(() => (workerOf(this.invoice()) ? getJobDescription(this.invoice()) : ''));
}
