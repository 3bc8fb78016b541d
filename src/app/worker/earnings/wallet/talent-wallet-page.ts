/*
 * Shows the wallet's figures, its sortable list of transactions and the ways to withdraw or
 * export. All of that depends on the worker having completed a shift; otherwise a panel about
 * finding work takes its place. Statistics and transactions load separately, so the card can
 * appear before the list. The modals service gets the page's reload along with withdrawals and
 * details, so that it can refresh what is on screen.
 */
import { Component, computed, inject, signal } from '@angular/core';
import type { WalletTransaction } from '@app/records/money/staffer-invoice';
import { recordLoad } from '@app/session/record-load';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { countedPart } from '@app/ui/money/invoice-lists';
import { Load } from '@app/ui/page/load';
import { LoadMoreComponent } from '@app/ui/page/load-more-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { emptyPanel, findWorkPanel, PAGE_DELAY, PAGE_SIZE } from '../earnings-lists';
import { WalletCardComponent } from './wallet-card-component';
import { WalletControlsComponent } from './wallet-controls-component';
import { WalletModalsService } from './wallet-modals-service';
import type { SortOption } from './wallet-rules';
import { WalletTableComponent } from './wallet-table-component';

/** The Payment Centre: the balance, and all that went into and out of the wallet. */
@Component({
  selector: 'app-wallet',
  imports: [
    WorkerFrameComponent,
    LoadMoreComponent,
    LoadStateComponent,
    NoContextFoundComponent,
    WalletCardComponent,
    WalletControlsComponent,
    WalletTableComponent,
  ],
  template: `
    <app-worker-frame subTitle="Payment Centre" tab="wallet" [showImg]="true" [refresh]="reload">
      @if (user()?.shifts_completed) {
        <app-load-state [of]="statistics" [shapes]="1" />
        @if (statistics.value(); as figures) {
          <app-wallet-card [transactionCardDetails]="figures" (withdraw)="modals.withDrawAmount(statistics, reload)" />
        }
        <app-wallet-controls [(sort)]="sort" (export)="modals.showExportOption()" />
        <app-load-state [of]="transactions"><app-no-context-found [noShiftsData]="noTransactions" /></app-load-state>
        @if (entries().length) {
          <app-wallet-table [transactions]="entries()" (showDetails)="modals.showDetails($event, user(), reload)" />
        }
        <app-load-more [of]="transactions" [delay]="pageDelay" />
      } @else {
        <app-load-state [of]="record" [isEmpty]="true">
          <app-no-context-found [noShiftsData]="noShifts" />
        </app-load-state>
      }
    </app-worker-frame>
  `,
})
export class TalentWalletPage {
  private readonly calls = inject(TalentDashboardService);
  protected readonly modals = inject(WalletModalsService);
  protected readonly user = inject(SignedInUser).user;

  /** Null: the newest first. */
  protected readonly sort = signal<SortOption | null>(null);
  /**
   * Feeds the loading state of the branch without completed shifts, where an unloaded user record
   * would look the same as a worker who has no shifts yet.
   */
  protected readonly record = recordLoad();
  protected readonly statistics = new Load(() => this.calls.getWalletStatistics(), { also: this.user });
  /**
   * The sort order is read inside the loader and also named as per, since pages fetched under
   * different orders do not fit together in one list. An entry without an _id is identified by the
   * object itself.
   */
  protected readonly transactions = new PagedLoad<WalletTransaction>(
    async ({ skip }) => {
      const { walletTransactions, total } = await this.calls.getWalletTransactions(this.sort(), skip, PAGE_SIZE);
      // The total goes along with the part and its offset, because one page by itself cannot show
      // whether more entries follow.
      return countedPart(walletTransactions, skip, total);
    },
    { keyOf: (entry) => entry._id ?? entry, per: this.sort, also: this.user },
  );
  /**
   * Before the first page has arrived there is no value, and the empty list keeps the table from
   * being drawn.
   */
  protected readonly entries = computed(() => this.transactions.value() ?? []);

  protected readonly pageDelay = PAGE_DELAY;
  protected readonly noShifts = findWorkPanel();
  protected readonly noTransactions = emptyPanel('No Transactions found');

  /**
   * Starts all three loads at once and resolves when the last is done; if one rejects, the whole
   * promise rejects. It is an arrow function because it is handed on as a bare value to the frame
   * and the modals, and must keep its this.
   */
  protected readonly reload = () =>
    Promise.all([this.record, this.transactions, this.statistics].map((load) => load.reload()));
}
