/*
 * Shows the wallet's available balance, the last withdrawal and the total earned, with a button to
 * withdraw. It loads and changes nothing itself: the figures come in from the parent, and a press
 * on the button goes back out as an event.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { OwnClock } from '@app/session/own-clock';
import type { WalletStatistics } from '@app/records/money/staffer-invoice';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';

@Component({
  selector: 'app-wallet-card',
  imports: [DollarsPipe, IonButton, MomentPipeUnixPipe],
  template: `
    @let figures = transactionCardDetails();
    <div class="balance">
      <img src="assets/images/rostly-logo-icon.png" alt="" />
      <div class="line">
        <dl>
          <dt>Available Balance</dt>
          <dd class="main">{{ figures.availableBalance | dollars }}</dd>
        </dl>
        <ion-button (click)="withdraw.emit()">
          <i class="fa fa-money-bill" slot="start" aria-hidden="true"></i>
          Withdraw
        </ion-button>
      </div>
      <div class="line">
        @if (figures.lastWithdrawAmount) {
          <dl>
            <dt>Last withdrawal</dt>
            <dd>
              {{ figures.lastWithdrawAmount | dollars }}
              @if (figures.lastWithdrawCreatedDate; as date) {
                <small>{{ date | momentPipeUnix: 'MMM DD, YYYY' : zone() }}</small>
              }
            </dd>
          </dl>
        }
        <dl>
          <dt>All time earnings</dt>
          <dd>{{ figures.totalDeposit | dollars }}</dd>
        </dl>
      </div>
    </div>
  `,
  styleUrl: '../balance-card.scss',
  styles: `
    .line {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
    }
    ion-button {
      --background: #fff;
      --background-hover: var(--r-strong);
      --color: var(--r-strong);
      --padding-start: 16px;
      --padding-end: 16px;
    }
    small {
      font-size: 12px;
      font-style: italic;
      font-weight: 400;
    }
  `,
})
export class WalletCardComponent {
  /**
   * A last withdrawal amount of zero, or none, hides that whole block, and the earnings stand
   * alone on their line. With an amount but no date, the amount is shown without the small date
   * beside it.
   */
  readonly transactionCardDetails = input.required<WalletStatistics>();
  /**
   * Sends no amount, so whoever listens has to ask for it or work it out.
   */
  readonly withdraw = output<void>();

  /**
   * Passed to the date pipe so that a withdrawal close to midnight is shown under the day it had
   * in the user's own zone, not the device's.
   */
  protected readonly zone = inject(OwnClock).zone;
}
