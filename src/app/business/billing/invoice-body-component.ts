/*
 * Draws one invoice as a card: who worked, the main amounts, a section for each line, the totals,
 * and a foot that the parent fills. It loads nothing and derives what it shows from its inputs
 * through a chain of computed signals. The invoice becomes a view with texts for amounts, the
 * view's jobs become lines with times, names and overtime rate, and the lines with tracked time
 * make the list in the header. The brief form changes the overtime notes and the text of the
 * amount due.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { decimal, removeExtraDecimalsPlaces } from '@app/core/money/money';
import { formatSpan, formatTime } from '@app/core/time/time';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { OwnClock } from '@app/session/own-clock';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { AmountRowComponent } from '@app/ui/money/amount-row-component';
import { StatusBadgeComponent } from '@app/ui/money/status-badge-component';
import { invoiceView, isPaid, lineTimes, stafferWorkedForTheJob } from './invoice-rules';

/** An invoice as both cards show it; its content is the card's foot. */
@Component({
  selector: 'app-invoice-body',
  imports: [DollarsPipe, AmountRowComponent, StatusBadgeComponent, TranslatePipe],
  template: `
    @let bill = view();
    <header>
      <h2>{{ bill.entity.name }}</h2>
      @if (worked().length) {
        <p class="caption">{{ 'INVOICES.Description' | translate }}</p>
        <ul>
          @for (line of worked(); track $index) {
            <li>
              {{ line.workers }} {{ 'INVOICES.as' | translate }} {{ 'SKILLS.' + line.skill | translate }} &#64;
              <bdi>{{ bill.entity.name }}</bdi> {{ line.day }}
              <span class="figures">({{ line.start }} - {{ line.end }})</span> {{ line.rate | dollars }}/hr
            </li>
          }
        </ul>
      }
    </header>
    <div class="pairs">
      <app-amount-row [label]="'INVOICES.Invoice No' | translate">{{ bill.serialNo }}</app-amount-row>
      <app-amount-row [label]="'INVOICES.Amount' | translate">{{ bill.calculatedAmount | dollars }}</app-amount-row>
      <app-amount-row [label]="'INVOICES.Date' | translate">{{ date() }}</app-amount-row>
      <app-amount-row [label]="'INVOICES.Status' | translate">
        <app-status-badge [isPaid]="isPaid()" [class.new]="!isPaid()">{{ bill.status.toUpperCase() }}</app-status-badge>
      </app-amount-row>
    </div>
    @for (line of lines(); track $index) {
      <h3>
        {{ line.skill.toUpperCase() }} {{ line.shortDay }}
        <span class="figures">({{ line.start }}-{{ line.end }})</span>
      </h3>
      <div class="pairs">
        <app-amount-row [label]="'INVOICES.Rate' | translate">
          {{ line.rate | dollars }}/hr
          @if (line.overtimeRate) {
            <small>overtime paid at {{ line.overtimeRate | dollars }}/hr</small>
          }
        </app-amount-row>
        <app-amount-row [label]="'INVOICES.Travel Time' | translate">{{ line.travelTime }} Hours</app-amount-row>
        <app-amount-row [label]="'INVOICES.Shift Amount' | translate">{{ line.shiftAmount | dollars }}</app-amount-row>
        <app-amount-row [label]="'INVOICES.Rostly fee' | translate">{{ line.rostlyFee | dollars }}</app-amount-row>
        <app-amount-row [label]="'INVOICES.Tax' | translate">{{ line.shiftTax | dollars }}</app-amount-row>
        <app-amount-row [label]="'INVOICES.Total' | translate">{{ line.sumOfAmounts | dollars }}</app-amount-row>
      </div>
    }
    <div class="pairs totals">
      <app-amount-row [label]="'INVOICES.Time Tracked' | translate">
        {{ bill.timeTracked }}hrs
        @if (formattedOvertime()) {
          <small>includes {{ formattedOvertime() }} overtime hrs</small>
        }
      </app-amount-row>
      <app-amount-row [label]="'INVOICES.Shift Amount' | translate">{{ bill.shiftAmount | dollars }}</app-amount-row>
      <app-amount-row [label]="'INVOICES.Rostly fee' | translate">{{ bill.rostlyFee | dollars }}</app-amount-row>
      <app-amount-row [label]="'INVOICES.Tax' | translate">{{ bill.shiftTax | dollars }}</app-amount-row>
      <app-amount-row [label]="'INVOICES.Total' | translate">{{ bill.calculatedAmount | dollars }}</app-amount-row>
      <app-amount-row class="total" [label]="'INVOICES.Total Due' | translate">{{
        dueAmount() | dollars
      }}</app-amount-row>
      <app-amount-row [label]="'INVOICES.Total Paid' | translate">{{ bill.paidAmount | dollars }}</app-amount-row>
      @if (+bill.paidFromWallet > 0) {
        <app-amount-row [label]="'INVOICES.Paid from wallet' | translate">{{
          bill.paidFromWallet | dollars
        }}</app-amount-row>
      }
    </div>
    <footer><ng-content /></footer>
  `,
  styles: `
    :host {
      --edge: 16px;
      display: block;
      padding: 0;
    }
    header {
      padding: 16px var(--edge) 0;
      overflow-wrap: anywhere;
    }
    .caption {
      margin-top: 6px;
    }
    ul {
      display: grid;
      gap: 4px;
      padding: 0;
      font-size: 15px;
      list-style: none;
    }
    h3 {
      padding: 9px var(--edge);
      background: var(--r-dark);
      color: #fff;
      font-size: 14px;
      line-height: 20px;
    }
    .pairs {
      display: grid;
      padding: 8px var(--edge);
    }
    .totals {
      --label-color: var(--r-strong);
      background: var(--r-tint);
      color: var(--r-strong);
    }
    small {
      display: block;
      font-size: 13px;
      line-height: 18px;
      font-weight: 400;
    }
    footer {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: flex-end;
      gap: 10px;
      padding: 12px var(--edge);
    }
    @media (min-width: 768px) {
      :host {
        --edge: 24px;
      }
      .pairs {
        grid-template-columns: 1fr 1fr;
        column-gap: 56px;
      }
      .totals > * {
        grid-column: 2;
      }
    }
  `,
  host: { class: 'card' },
})
export class InvoiceBodyComponent {
  /**
   * Required, so it must not be read before the parent has bound it; the computed signals below
   * read it lazily, when the template asks.
   */
  readonly invoice = input.required<EmployerInvoice>();
  /** As the payment page has it: no notes on overtime, and "$0" when nothing is due. */
  readonly isBrief = input(false);

  /**
   * Used for the invoice's own date. The times of a line come from lineTimes, which goes by the
   * zone of the shift, so the two can differ on one card.
   */
  private readonly zone = inject(OwnClock).zone;
  /**
   * The invoice's timeTracked is already text in here, and amountDue is passed through
   * unformatted, which is why dueAmount formats it separately.
   */
  protected readonly view = computed(() => invoiceView(this.invoice()));
  /**
   * Decides the badge's look. "partially paid" counts as not paid, while "marked as paid" and a
   * paid late cancellation penalty count as paid.
   */
  protected readonly isPaid = computed(() => isPaid(this.invoice().status));
  /**
   * Number also accepts digits that arrive as a string. The day depends on the zone: an invoice
   * made close to midnight can carry the neighbouring date for somebody elsewhere.
   */
  protected readonly date = computed(() => formatTime(Number(this.invoice().created_date), 'MM-DD-YYYY', this.zone()));
  /**
   * Adds to each line what the template needs. The order of the spreads counts, as the later one
   * wins: day, start and end come from lineTimes even if a line had fields of those names. An
   * overtime of 3600 at a rate of 22.5 gives "22.50"; without overtime, or in the brief form, the
   * text is empty and the template leaves the note out.
   */
  protected readonly lines = computed(() =>
    this.view().jobs.map((line) => ({
      ...line,
      ...lineTimes(line.job),
      workers: stafferWorkedForTheJob(line.job),
      overtimeRate: line.overtime?.time > 0 && !this.isBrief() ? decimal(line.overtime.rate).toFixed(2) : '',
    })),
  );
  /**
   * The view leaves a line's timeTracked as it came, so it can still be compared with zero here. A
   * line without tracked time, such as a penalty, is missing from the header's list but keeps its
   * section below.
   */
  protected readonly worked = computed(() => this.lines().filter(({ timeTracked }) => timeTracked > 0));
  /**
   * An empty text hides the note. That is the result for no overtime, for a time of zero and for
   * the brief form.
   */
  protected readonly formattedOvertime = computed(() => {
    const { overtime } = this.invoice();
    // With overtime missing, the comparison is undefined > 0, which is false, so overtime.time is
    // not reached on a missing object.
    return overtime?.time > 0 && !this.isBrief() ? formatSpan(overtime.time) : '';
  });
  /**
   * Works on the raw amount. In the brief form a zero or missing amount becomes "0"; in the full
   * form the same amount goes through removeExtraDecimalsPlaces like the others.
   */
  protected readonly dueAmount = computed(() => {
    const { amountDue } = this.invoice();
    return !amountDue && this.isBrief() ? '0' : removeExtraDecimalsPlaces(amountDue);
  });
}
