/*
 * Shows the receipt named in the address, with one card for each invoice it covers. The route id
 * drives the load, the loaded receipt gives the invoices, and each card also gets the receipt's
 * charge id to find its own amounts.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { BusinessFrameComponent } from '../../business-frame-component';
import { orNotFound } from '../billing-service';
import { routeId } from '../route-id';
import { ReceiptInvoiceComponent } from './receipt-invoice-component';
import { invoicesOf } from './receipt-rules';

@Component({
  selector: 'app-view-receipt',
  imports: [BusinessFrameComponent, LoadStateComponent, NothingFoundComponent, ReceiptInvoiceComponent, TranslatePipe],
  template: `
    <app-business-frame inCapitals [heading]="'PAYMENT_DETAILS.title' | translate" [showBackButton]="true">
      <app-load-state [of]="receipt" [shapes]="1" [isEmpty]="!invoices().length">
        <app-nothing-found>{{ 'PAYMENT_DETAILS.no-payments' | translate }}</app-nothing-found>
      </app-load-state>
      @if (receipt.value(); as receipt) {
        @for (invoice of invoices(); track invoice._id) {
          <app-receipt-invoice [invoice]="invoice" [chargeId]="receipt.chargeId" />
        }
      }
    </app-business-frame>
  `,
})
export class ViewReceiptPage {
  private readonly calls = inject(CompanyDashboardService);
  private readonly id = routeId();

  /**
   * The id is read inside the callback, so each run asks for the receipt that the address names at
   * that moment.
   */
  protected readonly receipt = new Load(() => orNotFound(this.calls.getReceiptById(this.id())), { per: this.id });
  /**
   * The list is empty both before the answer and for a receipt that carries no invoice. The
   * template passes that emptiness to the load state, which holds the "no payments" text.
   */
  protected readonly invoices = computed(() => {
    const receipt = this.receipt.value();
    return receipt ? invoicesOf(receipt) : [];
  });
}
