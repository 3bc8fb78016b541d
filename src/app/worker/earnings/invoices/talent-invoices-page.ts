/*
 * Lists a worker's invoices in one of two views chosen by the address: cards for all of them, or a
 * balance above a table of the unpaid ones. One paged load serves both views and asks the server
 * for a different selection in each, while the balance has a load of its own. Paying, marking and
 * opening details are left to the two services, which receive `reload` so that the page can catch
 * up afterwards. A worker without completed shifts sees an empty panel instead.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { recordLoad } from '@app/session/record-load';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { inParts } from '@app/ui/lists/in-parts';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { invoicesPart } from '@app/ui/money/invoice-lists';
import { Load } from '@app/ui/page/load';
import { LoadMoreComponent } from '@app/ui/page/load-more-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { emptyPanel, findWorkPanel, PAGE_DELAY, PAGE_SIZE } from '../earnings-lists';
import { InvoiceDetailService } from '../invoice-detail/invoice-detail-service';
import { InvoicesService } from '../invoices-service';
import { InvoiceCardComponent } from './invoice-card-component';
import { TransactionCardComponent } from './transaction-card-component';
import { TransactionTableComponent } from './transaction-table-component';

/** Every invoice as a card or, at the address without `showTab`, the balance with a table of the unpaid ones. */
@Component({
  selector: 'app-invoices',
  imports: [
    WorkerFrameComponent,
    InvoiceCardComponent,
    ListPartDirective,
    LoadMoreComponent,
    LoadStateComponent,
    NoContextFoundComponent,
    SlicePipe,
    TransactionCardComponent,
    TransactionTableComponent,
  ],
  template: `
    <app-worker-frame subTitle="Invoice" [showImg]="true" [refresh]="reload">
      @if (!hasWorked()) {
        <app-load-state [of]="record" [isEmpty]="true">
          <app-no-context-found [noShiftsData]="showTab() === 'invoices' ? noInvoices : noShifts" />
        </app-load-state>
      } @else {
        @if (showTab() === 'invoices') {
          <app-load-state [of]="invoices"><app-no-context-found [noShiftsData]="noInvoices" /></app-load-state>
          @for (part of parts(); track $index) {
            <div class="card-part" [appListPart]="part.length" #near="listPart">
              @for (invoice of part | slice: 0 : near.drawn(); track invoice._id) {
                <app-invoice-card
                  [invoice]="invoice"
                  (payInvoice)="invoicesService.payStafferInvoice(invoice, reload)"
                  (markAsPaid)="invoicesService.updateInvoiceMarkAsPaid(invoice, reload)"
                  (showDetails)="showDetails(invoice)"
                />
              }
            </div>
          }
        } @else {
          <app-load-state [of]="figures" [shapes]="1" />
          @if (figures.value(); as details) {
            <app-transaction-card [transactionCardDetails]="details" />
          }
          <h2>Transactions</h2>
          <app-load-state [of]="invoices"><app-no-context-found [noShiftsData]="nothingUnpaid" /></app-load-state>
          @if (parts().length) {
            <app-transaction-table [parts]="parts()" (showDetails)="showDetails($event)" />
          }
        }
        <app-load-more [of]="invoices" [delay]="pageDelay" />
      }
    </app-worker-frame>
  `,
  styles: `
    h2 {
      margin-bottom: 12px;
    }
  `,
})
export class TalentInvoicesPage {
  private readonly calls = inject(TalentDashboardService);
  private readonly detail = inject(InvoiceDetailService);
  private readonly user = inject(SignedInUser).user;
  /**
   * Undefined until the route has emitted, hence the `?.` where it is read.
   */
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap);
  protected readonly invoicesService = inject(InvoicesService);

  /**
   * The mere presence of the parameter counts, not its value: `?showTab=pending` also selects the
   * cards.
   */
  protected readonly showTab = computed(() => (this.query()?.has('showTab') ? 'invoices' : 'pending'));
  /**
   * False for a missing user as well as for a count of zero, and the template then draws neither
   * view.
   */
  protected readonly hasWorked = computed(() => Boolean(this.user()?.shifts_completed));
  private readonly userId = computed(() => this.user()?._id ?? '');

  protected readonly record = recordLoad();
  protected readonly invoices = new PagedLoad<StafferInvoice>(
    ({ skip }) => {
      // Read inside the loader, so each request uses the tab of that moment; the cards need paid
      // invoices too, the table doesn't.
      const sortBy = this.showTab() === 'invoices' ? 'all' : 'unpaid';
      return invoicesPart(this.calls.getInvoices(this.userId(), sortBy, skip, PAGE_SIZE), skip);
    },
    { keyOf: ({ _id }) => _id, per: this.showTab, also: this.user },
  );
  protected readonly figures = new Load(
    async () =>
      this.showTab() === 'pending' && this.hasWorked()
        ? this.calls.getTransactionCardDetails(this.userId(), 'unpaid')
        : null,
    { per: this.showTab, also: this.user },
  );
  /**
   * Grouped by half a page, so that the template can draw the list part by part through
   * `appListPart`. Before the first load there is no value, and an empty list stands in.
   */
  protected readonly parts = computed(() => inParts(this.invoices.value() ?? [], PAGE_SIZE / 2));

  protected readonly pageDelay = PAGE_DELAY;
  protected readonly noInvoices = findWorkPanel('No invoice found');
  protected readonly noShifts = findWorkPanel();
  /**
   * Shown under the balance, where an empty list means that no invoice is unpaid, not that there
   * are none.
   */
  protected readonly nothingUnpaid = emptyPanel('No Invoice found');

  /**
   * An arrow function in a field, because it is handed to the frame and the services as a bare
   * value and must keep its `this`. The three loads run side by side, since a payment may alter
   * the balance as well as the list.
   */
  protected readonly reload = () =>
    Promise.all([this.record, this.invoices, this.figures].map((load) => load.reload()));

  protected showDetails(invoice: StafferInvoice): Promise<void> {
    // Passes the same `reload` on, so a payment made in the details also refreshes this page. An
    // invoice without a job opens nothing.
    return this.detail.showInvoice(invoice, this.user(), this.reload);
  }
}
