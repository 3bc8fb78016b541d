/*
 * Draws one payment as a card with the amount paid, the day the receipt was created and a button
 * for its details. The receipt comes in from the parent and both figures are computed from it, so
 * they follow a new receipt. The button only emits `viewDetails`; where it leads is for the parent
 * to decide.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { removeExtraDecimalsPlaces } from '@app/core/money/money';
import { formatTime, parseIso } from '@app/core/time/time';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { OwnClock } from '@app/session/own-clock';
import type { Receipt } from '@app/records/money/employer-invoice';

@Component({
  selector: 'app-payment-history-card',
  imports: [DollarsPipe, IonButton, TranslatePipe],
  template: `
    <div>
      <h2 class="figures">{{ 'PAYMENT_HISTORY.Paid' | translate }} {{ amount() | dollars }}</h2>
      <p class="secondary"><i class="fa fa-calendar" aria-hidden="true"></i> {{ date() }}</p>
    </div>
    <ion-button fill="outline" size="small" (click)="viewDetails.emit()">
      {{ 'PAYMENT_HISTORY.View Details' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
    }
    .fa {
      margin-inline-end: 4px;
    }
  `,
  host: { class: 'card' },
})
export class PaymentHistoryCardComponent {
  readonly receipt = input.required<Receipt>();
  readonly viewDetails = output<void>();

  protected readonly amount = computed(() => removeExtraDecimalsPlaces(this.receipt().paidAmount));
  private readonly zone = inject(OwnClock).zone;
  /**
   * The zone of the own clock goes into the parsing and the formatting alike, so the day shown
   * doesn't depend on where the device stands.
   */
  protected readonly date = computed(() =>
    formatTime(parseIso(this.receipt().created_date, this.zone()), 'DD MMMM YYYY', this.zone()),
  );
}
