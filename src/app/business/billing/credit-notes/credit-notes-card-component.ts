/*
 * Formats one credit note as a card and loads nothing itself. The amount is worked out once and
 * used twice, behind the currency in the description and alone in the total row. The dollars pipe
 * applies to the whole choice before it: a note with 0 given and 5 refunded shows the 5.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CreditNote } from '@app/records/money/employer-invoice';
import { AmountRowComponent } from '@app/ui/money/amount-row-component';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import { OwnClock } from '@app/session/own-clock';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { BusinessCardHeadComponent } from '../business-card-head-component';

@Component({
  selector: 'app-credit-notes-card',
  imports: [DollarsPipe, AmountRowComponent, BusinessCardHeadComponent, MomentPipeUnixPipe, TranslatePipe],
  template: `
    @let note = invoice();
    @let amount = note.creditGiven || note.creditRefund | dollars;
    <app-business-card-head [name]="note.entity.name" [picture]="note.entity.creator?.profileUrl" />
    <app-amount-row [label]="'PAYMENT_DETAILS.Serial No' | translate">{{ note.serialNo }}</app-amount-row>
    <app-amount-row [label]="'PAYMENT_DETAILS.Date' | translate">
      {{ note.created_date | momentPipeUnix: 'MMMM.DD.YYYY' : zone() }}
    </app-amount-row>
    <app-amount-row [label]="'PAYMENT_DETAILS.Description' | translate">
      Rostly has added {{ note.currency + amount }} to your wallet
    </app-amount-row>
    <app-amount-row class="total" [label]="'PAYMENT_DETAILS.Amount' | translate">{{ amount }}</app-amount-row>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  host: { class: 'card' },
})
export class CreditNotesCardComponent {
  /**
   * The template reads the entity without a check, so a note has to carry one; just its creator
   * may be missing.
   */
  readonly invoice = input.required<CreditNote>();
  /**
   * Decides which day is shown: a note made around midnight can fall on either date depending on
   * the zone.
   */
  protected readonly zone = inject(OwnClock).zone;
}
