/*
 * Shows the one invoice named by the route, on the same card as the list. Load fetches it, the
 * billing service downloads or pays it, and after a payment the loaded record is replaced or
 * fetched again.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { BusinessFrameComponent } from '../../business-frame-component';
import { BillingService, orNotFound } from '../billing-service';
import { routeId } from '../route-id';
import { ClientInvoiceCardComponent } from './client-invoice-card-component';

@Component({
  selector: 'app-view-invoice',
  imports: [
    BusinessFrameComponent,
    ClientInvoiceCardComponent,
    LoadStateComponent,
    NothingFoundComponent,
    TranslatePipe,
  ],
  template: `
    <app-business-frame inCapitals [heading]="'INVOICES.title' | translate">
      <app-load-state [of]="invoice" [shapes]="1">
        <app-nothing-found>{{ 'INVOICES.no-invoice' | translate }}</app-nothing-found>
      </app-load-state>
      @if (invoice.value(); as invoice) {
        <shared-client-invoice-card
          [invoice]="invoice"
          [hasCreditCard]="billing.hasCreditCard()"
          (payInvoice)="pay(invoice)"
          (downloadInvoice)="billing.download(invoice)"
        />
      }
    </app-business-frame>
  `,
})
export class ViewInvoicePage {
  private readonly calls = inject(CompanyDashboardService);
  private readonly id = routeId();
  protected readonly billing = inject(BillingService);

  protected readonly invoice = new Load(() => orNotFound(this.calls.getInvoice<EmployerInvoice>(this.id())), {
    per: this.id,
    also: this.billing.user,
  });

  /**
   * Hands the billing service two ways to bring this page up to date after a payment.
   */
  protected pay(invoice: EmployerInvoice): Promise<boolean> {
    const follow = {
      // The previous record can be ignored here, since the page holds a single invoice and needs
      // no search by id.
      show: (paid: EmployerInvoice) => this.invoice.update(() => paid),
      reload: () => this.invoice.reload(),
    };
    return this.billing.payInvoice(invoice, follow, 'incomplete');
  }
}
