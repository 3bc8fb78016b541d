/*
 * Lists the receipts of a business page by page and opens one when its card asks for it. A single
 * `PagedLoad` feeds the load state, the cards and the load-more button, and pulling down reloads
 * that same object. The cards are drawn from a sorted view of what has been loaded so far.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import type { Receipt } from '@app/records/money/employer-invoice';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { countedPart } from '@app/ui/money/invoice-lists';
import { LoadMoreComponent } from '@app/ui/page/load-more-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { BusinessFrameComponent } from '../../business-frame-component';
import { BillingService } from '../billing-service';
import { PaymentHistoryCardComponent } from './payment-history-card-component';

@Component({
  selector: 'app-payment-history',
  imports: [
    BusinessFrameComponent,
    LoadMoreComponent,
    LoadStateComponent,
    NothingFoundComponent,
    PaymentHistoryCardComponent,
    TranslatePipe,
  ],
  template: `
    <app-business-frame inCapitals [heading]="'PAYMENT_HISTORY.title' | translate" [refresh]="() => receipts.reload()">
      <app-load-state [of]="receipts">
        <app-nothing-found>{{ 'PAYMENT_HISTORY.no-payments' | translate }}</app-nothing-found>
      </app-load-state>
      @for (receipt of newestFirst(); track receipt._id) {
        <app-payment-history-card [receipt]="receipt" (viewDetails)="viewDetails(receipt)" />
      }
      <app-load-more [of]="receipts" [button]="'SHARED_BTN_TEXT.Load More' | translate" />
    </app-business-frame>
  `,
})
export class PaymentHistoryPage {
  private readonly billing = inject(BillingService);
  private readonly calls = inject(CompanyDashboardService);
  private readonly navigation = inject(NavController);

  /**
   * The call is told how many receipts to skip, and `countedPart` gets the same `skip` together
   * with the server's count. Receipts are told apart by `_id`, which is also what the template
   * tracks its cards by.
   */
  protected readonly receipts = new PagedLoad<Receipt>(
    async ({ skip }) => {
      const { receipts, count } = await this.calls.getReceipts(this.billing.entityId(), skip);
      return countedPart(receipts, skip, count);
    },
    { keyOf: ({ _id }) => _id, also: this.billing.user },
  );
  protected readonly newestFirst = computed(() =>
    this.receipts.value()?.toSorted((one, other) => Date.parse(other.created_date) - Date.parse(one.created_date)),
  );

  protected viewDetails({ _id }: Receipt): void {
    void this.navigation.navigateForward(['/company-dashboard/view-receipt', _id]);
  }
}
