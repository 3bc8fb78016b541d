/*
 * Asks for an amount, checks it against the available balance and sends the withdrawal. Typing and
 * leaving the field both write the field and the amount signal together, and the error, the button
 * and the request all derive from that signal. The balance comes from the statistics passed in,
 * and the reload passed in goes along with the request. When the outcome is unknown, the dialog
 * closes instead of inviting a second try.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { logError } from '@app/core/errors/log-error';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { ownModal } from '@app/ui/popups/own-modal';
import type { WalletStatistics } from '@app/records/money/staffer-invoice';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import type { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { PopupService } from '@app/ui/popups/popup-service';
import type { Reload } from '../invoices-service';
import { cleanAmount, readAmount, settledAmount } from './wallet-rules';

/**
 * Passed as the popup's id by the service that opens this dialog.
 */
export const WITHDRAW_MODAL = 'withdraw-amount-modal';

@Component({
  selector: 'app-withdraw-amount',
  imports: [DollarsPipe, IonButton, LoadStateComponent, ModalCloseComponent],
  template: `
    <div class="dialog">
      <app-modal-close (closed)="close()" />
      <header>
        <i class="fa fa-money-bill" aria-hidden="true"></i>
        <h2>Withdraw money</h2>
      </header>
      <div>
        <label class="field-label" for="withdraw-amount">Amount</label>
        <input
          #field
          id="withdraw-amount"
          class="field figures"
          type="text"
          inputmode="decimal"
          autocomplete="off"
          placeholder="$0.00"
          aria-describedby="withdraw-balance withdraw-error"
          [attr.aria-invalid]="amountError()"
          (input)="type(field)"
          (blur)="leave(field)"
        />
        @if (balance() !== null) {
          <p id="withdraw-balance" class="field-help">Available balance: {{ balance() | dollars }}</p>
        }
        @if (amountError()) {
          <p id="withdraw-error" class="field-error" role="alert">
            Amount should be less than or equal to available balance {{ balance() | dollars }}
          </p>
        }
      </div>
      <app-load-state [of]="statistics()" [shapes]="0" />
      <div>
        <h3 class="field-label">Withdraw money to:</h3>
        <div class="account">
          <i class="fa fa-check-circle" aria-hidden="true"></i>
          <p>
            <b>{{ user()?.firstName }}</b><br />
            <span class="secondary">{{ user()?.email }}</span>
          </p>
          <span class="chip dark" aria-hidden="true">****</span>
        </div>
      </div>
      <ion-button [disabled]="!isReady() || isSending()" (click)="withdraw()">Confirm Withdraw</ion-button>
    </div>
  `,
  styleUrl: './wallet-modal.scss',
  styles: `
    input {
      font-size: 28px;
      line-height: 36px;
      font-weight: 700;
      text-align: center;
    }
    #withdraw-balance {
      margin-top: 6px;
    }
    .field-error {
      padding: 0;
    }
    .account {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 12px;
      border-radius: 12px;
      background: var(--r-sunk);
    }
    .account > .fa {
      color: var(--r-success);
    }
    .account > p {
      flex: 1;
      overflow-wrap: anywhere;
    }
  `,
})
export class WithdrawAmountComponent {
  /** The page's own, so that the modal follows each reload. */
  readonly statistics = input.required<Load<WalletStatistics>>();
  readonly reload = input.required<Reload>();

  private readonly actions = inject(ActionRunner);
  private readonly calls = inject(TalentDashboardService);
  private readonly dismiss = ownModal();
  private readonly popups = inject(PopupService);
  protected readonly user = inject(SignedInUser).user;

  /**
   * Kept as text and not as a number, since a half-typed "12." would lose its point; readAmount
   * turns it into dollars where they are needed.
   */
  protected readonly amount = signal('');
  /** Null while it isn't known: after a withdrawal without an answer, the old one may be wrong. */
  protected readonly balance = computed(() => {
    const { value, isLoading, hasFailed } = this.statistics();
    return isLoading() || hasFailed() ? null : (value()?.availableBalance ?? null);
  });
  /**
   * An empty field counts as 0 and an unknown balance as infinite, so neither raises the error.
   * With 50 available, "50" passes and "50.01" doesn't.
   */
  protected readonly amountError = computed(() => (readAmount(this.amount()) ?? 0) > (this.balance() ?? Infinity));
  /**
   * An empty or zero amount leaves the button on; pressing it then brings up the reason from
   * mayWithdraw().
   */
  protected readonly isReady = computed(() => this.balance() !== null && !this.amountError());

  /**
   * Has to name the same key as withdraw(), or the button would stay on while a request runs.
   */
  protected isSending(): boolean {
    return this.actions.isRunning('withdraw');
  }

  /**
   * Runs on every input, so a character that can't stand in an amount vanishes at once: "12a"
   * turns back into "12".
   */
  protected type(field: HTMLInputElement): void {
    this.show(field, cleanAmount(field.value));
  }

  /**
   * Cents are filled in only now, because doing so during typing would get in the way of the next
   * key. "12,5" becomes "12.50" and "1,234" becomes "1234".
   */
  protected leave(field: HTMLInputElement): void {
    this.show(field, settledAmount(this.amount()));
  }

  protected close(): Promise<boolean> {
    return this.dismiss();
  }

  protected async withdraw(): Promise<void> {
    // Fixed before anything is awaited, so a later edit of the field doesn't change what is sent.
    // Text without a digit counts as 0, which mayWithdraw() turns down.
    const amount = readAmount(this.amount()) ?? 0;
    await this.actions.run('withdraw', {
      ask: () => this.mayWithdraw(amount),
      send: () => this.calls.withDrawAmountFromWallet({ amount }),
      after: () => this.close(),
      reload: this.reload(),
      done: {
        heading: 'Success!',
        message: 'Amount has been successfully withdrawn',
        imgURL: 'assets/images/thumbs-up.png',
      },
      failed: { heading: 'Sorry!', message: 'Sorry, something went wrong', imgURL: 'assets/images/sorry1.png' },
      // The list behind the modal shows whether the money has left.
      unknown: async () => {
        // A close that fails is only logged, so that this handler still returns its empty message
        // and doesn't reject.
        await this.close().catch(logError);
        return {};
      },
    });
  }

  /**
   * Decides whether the request may go out, and tells the user about the two cases that another
   * amount would mend.
   */
  private async mayWithdraw(amount: number): Promise<boolean> {
    // While the balance is unknown, amountError() is false for any amount, so isReady() has the
    // last word and refuses without a message.
    if (amount > 0 && !this.amountError()) return this.isReady();
    const reason =
      amount > 0
        ? 'Sorry, you cannot withdraw more than your available balance'
        : 'Sorry, amount should be greater than 0';
    await this.popups.tell('Sorry!', reason, 'sorry1');
    return false;
  }

  /**
   * The template doesn't bind the field's value, so the field and the signal stay in step only by
   * going through here.
   */
  private show(field: HTMLInputElement, text: string): void {
    // Writing the same text again would move the caret to the end.
    if (field.value !== text) field.value = text;
    // Set even if the field already held this text: after a plain key the field is ahead and the
    // signal still has the previous text.
    this.amount.set(text);
  }
}
