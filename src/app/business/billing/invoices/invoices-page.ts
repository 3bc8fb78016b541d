/*
 * Lists the business's invoices by filter, ten to a request, and lets each be paid or downloaded.
 * The chosen tab sets sortBy, which selects the statuses the loader asks for; the loaded list is
 * cut into parts that the template draws step by step. Payments go through the billing service,
 * which gets callbacks for changing or reloading this list.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { inParts } from '@app/ui/lists/in-parts';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { invoicesPart } from '@app/ui/money/invoice-lists';
import { LoadMoreComponent } from '@app/ui/page/load-more-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { BusinessFrameComponent } from '../../business-frame-component';
import { BillingService } from '../billing-service';
import { type InvoiceFilter, STATUS_LISTS } from '../invoice-rules';
import { ClientInvoiceCardComponent } from './client-invoice-card-component';

/**
 * Used both as the limit of a request and as the size of a drawn part.
 */
const PAGE_SIZE = 10;

@Component({
  selector: 'app-invoices',
  imports: [
    BusinessFrameComponent,
    ClientInvoiceCardComponent,
    IonButton,
    ListPartDirective,
    LoadMoreComponent,
    LoadStateComponent,
    NothingFoundComponent,
    SlicePipe,
    TranslatePipe,
  ],
  template: `
    <app-business-frame inCapitals [heading]="'INVOICES.title' | translate" [refresh]="refresh">
      <ion-button beside (click)="router.navigateByUrl('/company-dashboard/pay-unpaid-invoices')">
        {{ 'ACCOUNT_STATEMENT.PAY UNPAID INVOICES' | translate }}
      </ion-button>
      <div class="tabs">
        @for (filter of filters; track filter) {
          <button type="button" [attr.aria-current]="filter === sortBy()" (click)="sortBy.set(filter)">
            {{ 'INVOICES.' + filter.toUpperCase() | translate }}
          </button>
        }
      </div>
      <app-load-state [of]="invoices">
        <app-nothing-found>{{ 'INVOICES.no-invoice' | translate }}</app-nothing-found>
      </app-load-state>
      @for (part of parts(); track $index) {
        <div class="card-part" [appListPart]="part.length" #near="listPart">
          @for (invoice of part | slice: 0 : near.drawn(); track invoice._id) {
            <shared-client-invoice-card
              [invoice]="invoice"
              [hasCreditCard]="billing.hasCreditCard()"
              (payInvoice)="pay(invoice)"
              (downloadInvoice)="billing.download(invoice)"
            />
          }
        </div>
      }
      <app-load-more [of]="invoices" [button]="'SHARED_BTN_TEXT.Load More' | translate" />
    </app-business-frame>
  `,
  styles: `
    .tabs {
      max-width: 420px;
      margin: -8px 0 12px;
    }
  `,
})
export class InvoicesPage {
  private readonly calls = inject(CompanyDashboardService);
  protected readonly billing = inject(BillingService);
  protected readonly router = inject(Router);

  /**
   * The tabs follow the key order of STATUS_LISTS: all, unpaid, paid. The cast is needed because
   * Object.keys is typed as plain strings.
   */
  protected readonly filters = Object.keys(STATUS_LISTS) as InvoiceFilter[];
  protected readonly sortBy = signal<InvoiceFilter>('all');
  /**
   * Entity and filter are read when the loader runs, so a further part is asked for under the
   * current filter. For "unpaid" the server gets three statuses joined by commas, partially paid
   * among them.
   */
  protected readonly invoices = new PagedLoad<EmployerInvoice>(
    ({ skip }) =>
      invoicesPart(this.calls.getInvoices(this.billing.entityId(), STATUS_LISTS[this.sortBy()], skip, PAGE_SIZE), skip),
    { keyOf: ({ _id }) => _id, per: this.sortBy, also: this.billing.user },
  );
  protected readonly parts = computed(() => inParts(this.invoices.value() ?? [], PAGE_SIZE));

  /**
   * An arrow function, because it is passed to the frame as a value and must keep its "this".
   */
  protected readonly refresh = (): Promise<void> => {
    // Set before the reload, so that the loader already reads "all".
    this.sortBy.set('all');
    return this.invoices.reload();
  };

  protected pay(invoice: EmployerInvoice): Promise<boolean> {
    return this.billing.payInvoice(invoice, {
      // Swaps the paid invoice in by id at its old place. This step does not remove it, even under
      // the unpaid filter.
      show: (paid) => this.invoices.update((list) => list.map((other) => (other._id === paid._id ? paid : other))),
      reload: () => this.invoices.reload(),
    });
  }
}
