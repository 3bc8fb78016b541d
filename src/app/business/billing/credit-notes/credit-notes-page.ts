/*
 * Loads the credit notes of the signed-in user's business and shows one card for each, in the
 * order in which they were loaded. The user and the business id come from the billing service, so
 * this page keeps no copy of either. It reads only and changes no note.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { orNoInvoices } from '@app/ui/money/invoice-lists';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { BusinessFrameComponent } from '../../business-frame-component';
import { BillingService } from '../billing-service';
import { CreditNotesCardComponent } from './credit-notes-card-component';

/** Money that the marketplace has put into the business's wallet. */
@Component({
  selector: 'app-credit-notes',
  imports: [BusinessFrameComponent, CreditNotesCardComponent, LoadStateComponent, NothingFoundComponent, TranslatePipe],
  template: `
    <app-business-frame inCapitals [heading]="'PAYMENT_DETAILS.Credit Notes' | translate">
      <app-load-state [of]="notes">
        <app-nothing-found>{{ 'PAYMENT_DETAILS.No Notes Found' | translate }}</app-nothing-found>
      </app-load-state>
      @for (note of notes.value(); track note._id) {
        <app-credit-notes-card [invoice]="note" />
      }
    </app-business-frame>
  `,
})
export class CreditNotesPage {
  private readonly billing = inject(BillingService);
  private readonly calls = inject(CompanyDashboardService);

  /**
   * The business id is empty until the user is known, which is why the load is tied to the user
   * too. The empty array is the fallback for a business without notes.
   */
  protected readonly notes = new Load(
    () => orNoInvoices(this.calls.getInvoicesForCreditNotes(this.billing.entityId()), []),
    { also: this.billing.user },
  );
}
