/*
 * Opens the withdrawal form, the export choice and the explanation of a single transaction, and
 * does what follows from them. The two dialogs are imported when they are asked for, while the
 * details come either from the entry itself or from an invoice fetched first. The methods keep no
 * state of their own; what the dialogs need is passed in by the caller.
 */
import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { OwnClock } from '@app/session/own-clock';
import type { StafferInvoice, WalletStatistics, WalletTransaction } from '@app/records/money/staffer-invoice';
import type { UserRecord } from '@app/records/users/user-record';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import type { Load } from '@app/ui/page/load';
import { PopupService } from '@app/ui/popups/popup-service';
import { InvoiceDetailService } from '../invoice-detail/invoice-detail-service';
import { InvoicesService, type Reload } from '../invoices-service';
import { transactionMessage } from './transaction-message';

/**
 * Shared by the three methods, so that a dialog and an invoice being fetched count as the same
 * piece of work.
 */
const KEY = 'wallet-modal';
/**
 * Used for a failed and for an unknown outcome alike when an invoice is fetched.
 */
const NOT_LOADED: Message = {
  heading: 'Sorry',
  message: 'Something went wrong, please try again later',
  imgURL: 'assets/images/sorry1.png',
};

/** What opens over the Payment Centre, one thing at a time. */
@Service()
export class WalletModalsService {
  private readonly actions = inject(ActionRunner);
  private readonly calls = inject(CompanyDashboardService);
  private readonly detail = inject(InvoiceDetailService);
  private readonly invoices = inject(InvoicesService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly zone = inject(OwnClock).zone;

  async withDrawAmount(statistics: Load<WalletStatistics>, reload: Reload): Promise<void> {
    await this.runOnce.run(KEY, async () => {
      const { WithdrawAmountComponent: component, WITHDRAW_MODAL: id } = await import('./withdraw-amount-component');
      await this.popups.open({ id, label: 'Withdraw money', component, componentProps: { statistics, reload } });
    });
  }

  /**
   * Resolves once the dialog has closed and any download that was chosen has ended.
   */
  async showExportOption(): Promise<void> {
    const closed = await this.runOnce.run(KEY, async () => {
      const { ExportTransactionComponent: component } = await import('./export-transaction-component');
      return this.popups.open<string>({ label: 'Export Transactions', component });
    });
    // The download starts after the run under the shared key has settled, so it isn't part of that
    // run. Closing the dialog without a choice leaves no data, and nothing is fetched.
    if (closed?.data) await this.invoices.downloadWalletTransaction(closed.data);
  }

  async showDetails(entry: WalletTransaction, user: UserRecord | null, reload: Reload): Promise<void> {
    // Only a deposit without a description goes on to its invoice. A withdrawal, or a deposit with
    // a description such as a bonus, is explained from the entry alone, without a request.
    if (entry.type !== 'deposit' || entry.description) {
      await this.runOnce.run(KEY, () => this.popups.showModal(transactionMessage(entry, this.zone())));
      return;
    }
    await this.actions.run(KEY, {
      send: () => this.calls.getInvoice<StafferInvoice>(entry.invoice ?? ''),
      done: (invoice) => this.detail.showInvoice(invoice, user, reload),
      failed: NOT_LOADED,
      unknown: NOT_LOADED,
    });
  }
}
