/*
 * Shows whether an invoice is paid and offers the button that fits: pay, mark as paid, or none.
 * The status comes from `InvoicesService`, which knows of payments made in this session, and
 * `settlementOf` picks the button from it. A click is just emitted; the parent carries out the
 * payment.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { dollars } from '@app/core/money/money';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { StatusBadgeComponent } from '@app/ui/money/status-badge-component';
import { instantPayFee, settlementOf } from './invoice-rules';
import { InvoicesService } from './invoices-service';

/** An invoice's status and the one button that settles it. */
@Component({
  selector: 'app-invoice-settlement',
  imports: [IonButton, StatusBadgeComponent, TranslatePipe],
  template: `
    <app-status-badge [isPaid]="status() === 'paid'">{{ statusText() }}</app-status-badge>
    @switch (settlement()) {
      @case ('pay') {
        <ion-button [disabled]="!shown().enablePayNowOption" (click)="payInvoice.emit()">{{ payLabel() }}</ion-button>
      }
      @case ('mark') {
        <ion-button (click)="markAsPaid.emit()">{{ 'INVOICES.Mark as Paid' | translate }}</ion-button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
    }
    ion-button {
      --padding-start: 16px;
      --padding-end: 16px;
      min-height: 44px;
    }
  `,
})
export class InvoiceSettlementComponent {
  /**
   * Pass the record itself, not a copy, since `statusOf` recognises a paid invoice by object
   * identity.
   */
  readonly invoice = input.required<StafferInvoice>();
  readonly payInvoice = output<void>();
  readonly markAsPaid = output<void>();

  private readonly invoices = inject(InvoicesService);

  protected readonly status = computed(() => this.invoices.statusOf(this.invoice()));
  protected readonly statusText = computed(() => capitalizeWords(this.status()));
  /**
   * The copy carries the status known to the service, so the button goes once the payment is
   * recorded, even while the record still says 'unpaid'.
   */
  protected readonly settlement = computed(() => settlementOf({ ...this.invoice(), status: this.status() }));
  protected readonly shown = computed(() => this.invoices.formatInvoice(this.invoice()));
  /**
   * The fee is named while instant pay is on offer ahead of the pay day: 'Instant pay ($3.75)' for
   * a subtotal of 125, but plain 'Pay now' once due.
   */
  protected readonly payLabel = computed(() => {
    const { applyInvoiceLabel, showRostlyPayFeeOnLabel } = this.shown();
    return showRostlyPayFeeOnLabel
      ? `${applyInvoiceLabel} (${dollars(instantPayFee(this.invoice()))})`
      : applyInvoiceLabel;
  });
}
