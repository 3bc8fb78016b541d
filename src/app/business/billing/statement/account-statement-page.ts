/*
 * Shows a business its account statement: contact details, a way to the unpaid invoices, two cards
 * of totals and then a card for each invoice or credit note. One load fetches all items and sorts
 * them; the totals are computed over the whole list, while the rows unfold from it in steps as the
 * end of the list is reached. The signed-in user supplies the address, currency and wallet, so the
 * cards follow a change of the user as well as a new answer.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { settings } from '@app/core/environment';
import { decimal } from '@app/core/money/money';
import { formatTime } from '@app/core/time/time';
import { thisMinute } from '@app/core/time/this-minute';
import { OwnClock } from '@app/session/own-clock';
import { recordLoad } from '@app/session/record-load';
import { SignedInUser } from '@app/session/signed-in-user';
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

/**
 * Both the size of a part in the template and the number of rows that each step of the unfolding
 * list adds.
 */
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
  template: `
    <app-business-frame inCapitals [heading]="'ACCOUNT_STATEMENT.title' | translate" [refresh]="reload">
      <address above class="secondary">
        <b>{{ 'ACCOUNT_STATEMENT.for-quries' | translate }}</b>
        <a [href]="phoneLink"><i class="fa fa-phone" aria-hidden="true"></i>{{ contact.supportPhone }}</a>
        <a [href]="'mailto:' + contact.supportMailbox"
          ><i class="fa fa-envelope" aria-hidden="true"></i>{{ contact.supportMailbox }}</a
        >
        <span class="postal">
          <i class="fa fa-map-marker-alt" aria-hidden="true"></i> {{ contact.operatingCompanyName }},
          {{ contact.postalAddress }}
        </span>
      </address>
      <div class="card">
        <app-business-card-head [name]="user()?.entityId?.name" [picture]="user()?.profileUrl">
          <i class="fa fa-map-marker-alt" aria-hidden="true"></i> {{ user()?.entityId?.address?.street }}
        </app-business-card-head>
        <ion-button expand="block" (click)="router.navigateByUrl('/company-dashboard/pay-unpaid-invoices')">
          {{ 'ACCOUNT_STATEMENT.PAY UNPAID INVOICES' | translate }}
        </ion-button>
      </div>
      <app-load-state [of]="statement" />
      @if (statement.value()) {
        <h2>{{ 'ACCOUNT_STATEMENT.Transaction overview' | translate }}</h2>
        <app-account-statement-transaction-card [data]="overview()" />
        <h2>{{ 'ACCOUNT_STATEMENT.Summary of' | translate }} {{ todayDate() }}</h2>
        <app-account-statement-transaction-card [data]="summary()" />
        @for (part of rows.parts(); track $index) {
          <div class="card-part" [appListPart]="part.length" #near="listPart">
            @for (item of part | slice: 0 : near.drawn(); track item._id) {
              <app-account-statement-transaction-card
                [data]="item | statementBoxes: currencyType() : user()?.entityId?.address"
              />
            }
          </div>
        }
        @if (rows.hasMore()) {
          <app-list-end [delay]="100" (reached)="rows.more()" />
        }
      }
    </app-business-frame>
  `,
  styles: `
    address {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;
      margin-bottom: 20px;
      padding: 12px 16px;
      border-radius: 12px;
      background: var(--r-sunk);
      font-size: 13px;
      font-style: normal;
    }
    /* The links' own colour is too pale on this ground. */
    address a {
      color: inherit;
      text-decoration: underline;
    }
    /* Room to touch. On phones the two stand below each other, and neither may cover the other. */
    address a:first-of-type {
      margin-block: -12px -2px;
      padding-block: 12px 2px;
    }
    address a:last-of-type {
      margin-block: -2px -12px;
      padding-block: 2px 12px;
    }
    .fa {
      margin-inline-end: 2px;
      color: var(--r-text-3);
    }
    a .fa {
      margin-inline-end: 6px;
    }
    h2 {
      margin: 24px 0 8px;
      font-size: 15px;
      line-height: 20px;
      text-transform: uppercase;
    }
    @media (max-width: 767px) {
      .postal {
        flex-basis: 100%;
        margin-top: 4px;
        padding-top: 8px;
        border-top: 1px solid #cdd0dc;
      }
    }
  `,
})
export class AccountStatementPage {
  private readonly billing = inject(BillingService);
  private readonly calls = inject(CompanyDashboardService);
  protected readonly router = inject(Router);

  protected readonly contact = settings;
  /**
   * Everything but digits and the plus sign is dropped for the link, so "+1 (23) 45-6" becomes
   * "tel:+123456". The page itself still shows the number as it is written in the settings.
   */
  protected readonly phoneLink = `tel:${settings.supportPhone.replace(/[^+\d]/gu, '')}`;
  protected readonly user = inject(SignedInUser).user;
  private readonly zone = inject(OwnClock).zone;
  /**
   * Built on the running minute, so the heading goes on to the next day at midnight in the own
   * zone while the page stays open.
   */
  protected readonly todayDate = computed(() => formatTime(thisMinute(), 'MMMM Do YYYY', this.zone()));
  /**
   * The leading space belongs to the value, because it is appended directly to amounts: "12.00"
   * becomes "12.00 USD". Whatever `isAmericanBusiness` turns down is shown in Canadian dollars.
   */
  protected readonly currencyType = computed(() => (isAmericanBusiness(this.user()?.address) ? ' USD' : ' CAD'));

  private readonly record = recordLoad();
  /**
   * Items are freed of duplicates and sorted here, once for each answer, so that scrolling and
   * redrawing don't repeat the work on a long list. The entity id and the city are read when the
   * call is made, and a reload therefore uses the current ones.
   */
  protected readonly statement = new Load(
    async () => {
      const reply = this.calls.getAccountStatement(this.billing.entityId(), this.user()?.entityId?.address?.city);
      return newestFirst(await orNoInvoices(reply, []));
    },
    { also: this.user },
  );
  /**
   * An arrow function, because the template hands it to the frame as a value and it must keep its
   * `this`. The promise resolves when both loads are done, and rejects as soon as one of them
   * does.
   */
  protected readonly reload = () => Promise.all([this.record.reload(), this.statement.reload()]);
  /**
   * An empty list until the first answer, so the totals and the rows can be computed at any time.
   * The template draws neither before the statement has a value.
   */
  private readonly items = computed(() => this.statement.value() ?? []);
  private readonly totals = computed(() => totalsOf(this.items()));
  /**
   * The two cards show the same four amounts and differ only in the heading of the paid one.
   */
  protected readonly overview = computed(() => this.totalBoxes('Paid Total'));
  protected readonly summary = computed(() => this.totalBoxes('Payment'));

  /**
   * The signal itself is passed, not its value, so the rows follow a reload. Of 12 items, 5 are
   * offered first, then 10, then all 12, at which point `hasMore` turns false. A reload doesn't
   * take back the parts already reached.
   */
  protected readonly rows = new UnfoldingList(this.items, ROWS_IN_A_PART);

  /**
   * Exactly four boxes must come out, since the card recognises totals by that number. The totals
   * are already strings with two decimals, so `+` joins the currency to them; the wallet is
   * brought to the same form with `toFixed(2)` first. It is read from the user, not from the
   * statement.
   */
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
