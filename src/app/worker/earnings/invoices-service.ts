/*
 * Carries out what a worker does with an invoice: pay it, mark it as paid, download it, or read it
 * with formatted amounts. Both ways of settling go through `settle`, which hands the steps to
 * `ActionRunner` and adds the record to `paid`. Components read that set through `statusOf`, so
 * every screen that holds the same record sees the change at once.
 */
import { Service, inject, signal } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import { thisMinute } from '@app/core/time/this-minute';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { OwnClock } from '@app/session/own-clock';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { ServerPdfService } from '@app/ui/documents/server-pdf-service';
import { type Action, ActionRunner, type Message } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { canBePaid, eligibilityCheck, feeQuestion, formatInvoice, workerOf } from './invoice-rules';

/** Fetches again what a payment has changed, or may have. */
export type Reload = () => unknown;

const SORRY: Message = {
  heading: 'Sorry',
  message: 'Something went wrong, please try again later',
  imgURL: 'assets/images/sorry1.png',
};

/** What a worker does with an invoice, from whichever screen. Every method takes the server's own record. */
@Service()
export class InvoicesService {
  private readonly calls = inject(TalentDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);
  private readonly popups = inject(PopupService);
  private readonly pdfs = inject(ServerPdfService);
  private readonly zone = inject(OwnClock).zone;
  /** The very records that were paid: one that is fetched later says itself how it stands. */
  private readonly paid = signal<ReadonlySet<StafferInvoice>>(new Set());

  /** Knows of a payment before a list does, and when the list can't be fetched again. */
  statusOf(invoice: StafferInvoice): string {
    // Compares by object identity, so a copy of a paid record falls back to its own status.
    return this.paid().has(invoice) ? 'paid' : invoice.status;
  }

  /** By the clock of the worker who reads it. */
  formatInvoice(invoice: StafferInvoice): ReturnType<typeof formatInvoice> {
    // Calls the imported function, not this method, which would need `this.`.
    return formatInvoice(invoice, thisMinute(), this.zone());
  }

  payStafferInvoice(invoice: StafferInvoice, reload: Reload): Promise<boolean> {
    return this.settle(invoice, {
      // For instant pay the worker may have to accept a fee first; marking as paid, below, has no
      // such step.
      ask: () => this.mayPay(invoice),
      send: () => this.calls.payRostly(workerOf(invoice)?._id ?? '', invoice._id),
      reload,
      done: { heading: 'Success', message: 'Invoice marked as paid', imgURL: 'assets/images/request-sent.png' },
    });
  }

  updateInvoiceMarkAsPaid(invoice: StafferInvoice, reload: Reload): Promise<boolean> {
    return this.settle(invoice, { send: () => this.calls.updateInvoice(invoice), reload });
  }

  download(invoice: StafferInvoice): Promise<void> {
    // The PDF is made from the formatted invoice, so it carries the same texts as the screen.
    return this.pdfs.save(`Invoice-${invoice.serialNo}`, () =>
      this.calls.generateInvoicePdf(this.formatInvoice(invoice)),
    );
  }

  downloadWalletTransaction(days: string): Promise<void> {
    return this.pdfs.save(`Wallet-Transaction-${Date.now()}`, () => this.calls.downloadWalletTransactions(days));
  }

  private settle(invoice: StafferInvoice, action: Action<unknown>): Promise<boolean> {
    // Makes a new set, because a signal compares by reference and wouldn't notify its readers of
    // an `add` to the old one.
    const after = (): void => this.paid.update((records) => new Set(records).add(invoice));
    // Paying and marking share one key per invoice. `after` and `failed` follow the spread, so
    // they override what the action may bring along.
    return this.actions.run(`settle-invoice:${invoice._id}`, { ...action, after, failed: SORRY });
  }

  /**
   * Resolves to true if the payment may go ahead. The limits are checked before the question, so a
   * worker isn't asked to accept a fee for an invoice that can't be paid.
   */
  private async mayPay(invoice: StafferInvoice): Promise<boolean> {
    if (!canBePaid(invoice)) {
      await this.popups.tell('Oops!', 'Sorry, Please try again later', 'sorry1');
      return false;
    }
    // Takes the present second and not the minute used for display, as the pay day may have begun
    // since the card was drawn.
    const [, isDue] = eligibilityCheck(invoice, nowInSeconds(), this.zone());
    // From the pay day on there is no fee to accept, so no question is asked.
    if (isDue) return true;
    const answer = await this.questions.ask({
      heading: 'RostlyPay Fee',
      message: feeQuestion(invoice),
      yes: 'ACCEPT',
      no: 'Reject',
      imgURL: 'assets/images/sorry1.png',
    });
    // Closing the question without an answer counts as a refusal, like 'Reject'.
    return answer === 'yes';
  }
}
