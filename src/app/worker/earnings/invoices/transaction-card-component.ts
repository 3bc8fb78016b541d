/*
 * Shows a balance card built from the first element of the list it is given. Both the balance and
 * the payment caption are derived from that element, and the payment block is left out when it has
 * no payment date.
 */
import { Component, computed, inject, input } from '@angular/core';
import { decimal } from '@app/core/money/money';
import { parseTime } from '@app/core/time/time';
import { thisMinute } from '@app/core/time/this-minute';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { OwnClock } from '@app/session/own-clock';
import type { TransactionCardFigures } from '@app/records/requests/talent-requests';

/** What the worker is owed, and the day of the next payment. */
@Component({
  selector: 'app-transaction-card',
  imports: [DollarsPipe],
  template: `
    <div class="balance">
      <img src="assets/images/rostly-logo-icon.png" alt="" />
      <dl>
        <dt>Balance</dt>
        <dd class="main">{{ balance() | dollars }}</dd>
      </dl>
      @if (cardDetails()?.paymentDate; as date) {
        <dl>
          <dt>{{ paymentVerbiage() }}</dt>
          <dd>{{ date }}</dd>
        </dl>
      }
    </div>
  `,
  styleUrl: '../balance-card.scss',
})
export class TransactionCardComponent {
  readonly transactionCardDetails = input.required<readonly TransactionCardFigures[]>();

  private readonly zone = inject(OwnClock).zone;
  protected readonly cardDetails = computed(() => this.transactionCardDetails().at(0));
  /**
   * An empty list gives undefined here, and decimal has to turn that into an amount before it is
   * fixed to two places.
   */
  protected readonly balance = computed(() => decimal(this.cardDetails()?.balance).toFixed(2));
  protected readonly paymentVerbiage = computed(() => {
    // When no date can be read, Infinity stands in: it is later than the current minute, so the
    // "Next payment" wording is chosen.
    const day = parseTime(this.cardDetails()?.paymentDate, 'MMM Do - YYYY', this.zone()) ?? Infinity;
    return day <= thisMinute() ? 'Last payment was scheduled for' : 'Next payment is scheduled for';
  });
}
