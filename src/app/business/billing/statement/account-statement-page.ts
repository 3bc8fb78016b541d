import { SlicePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { settings } from '@app/core/environment';
import { decimal } from '@app/core/money/money';
import { formatTime, nowInSeconds } from '@app/core/time/time';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { orNoInvoices } from '@app/ui/money/invoice-lists';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { BusinessFrameComponent } from '../../business-frame-component';
import { BillingService } from '../billing-service';
import { BusinessCardHeadComponent } from '../business-card-head-component';
import { isAmericanBusiness } from '../invoice-rules';
import { UnfoldingList } from '../unfolding-list';
import { AccountStatementTransactionCardComponent } from './account-statement-transaction-card-component';
import { StatementBoxesPipe } from './statement-boxes-pipe';
import { newestFirst, totalsOf, type TransactionBox } from './statement-rules';

const ROWS_IN_A_PART = 5;

/** All that a business was billed and credited. It comes in one answer, and is drawn as far as it is scrolled to. */
@Component({
  selector: 'app-account-statement',
  imports: [
    AccountStatementTransactionCardComponent,
    BusinessCardHeadComponent,
    BusinessFrameComponent,
    IonButton,
    ListEndComponent,
    ListPartDirective,
    LoadStateComponent,
    SlicePipe,
    StatementBoxesPipe,
    TranslatePipe,
  ],
  templateUrl: './account-statement-page.html',
  styleUrl: './account-statement-page.scss',
})
export class AccountStatementPage {
  private readonly billing = inject(BillingService);
  private readonly calls = inject(CompanyDashboardService);
  protected readonly router = inject(Router);

  protected readonly contact = settings;
  protected readonly user = this.billing.user;
  protected readonly todayDate = formatTime(nowInSeconds(), 'MMMM Do YYYY');
  protected readonly currencyType = computed(() => (isAmericanBusiness(this.user()?.address) ? ' USD' : ' CAD'));

  protected readonly statement = new Load(
    async () => {
      const reply = this.calls.getAccountStatement(this.billing.entityId(), this.user()?.entityId?.address?.city);
      return newestFirst(await orNoInvoices(reply, []));
    },
    { also: this.user },
  );
  private readonly items = computed(() => this.statement.value() ?? []);
  private readonly totals = computed(() => totalsOf(this.items()));
  protected readonly overview = computed(() => this.totalBoxes('Paid Total'));
  protected readonly summary = computed(() => this.totalBoxes('Payment'));

  protected readonly rows = new UnfoldingList(this.items, ROWS_IN_A_PART);

  private totalBoxes(paidHeading: string): TransactionBox[] {
    const { invoiceTotalAmount, paidTotalAmount, accountBalanceTotalAmount } = this.totals();
    return [
      ['Invoiced', invoiceTotalAmount],
      [paidHeading, paidTotalAmount],
      ['Amount Balance', accountBalanceTotalAmount],
      ['Wallet Balance', decimal(this.user()?.wallet).toFixed(2)],
    ].map(([heading, amount]) => ({ heading, val: amount + this.currencyType() }));
  }
}
