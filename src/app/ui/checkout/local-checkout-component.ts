/*
 * A dialog that offers a fixed choice of test cards in place of a real card form. The selected id
 * is held in a signal; authorizing closes the modal with a new source made from it, and closing it
 * otherwise passes nothing. LocalCheckout opens the dialog and reads that result.
 */
import { Component, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { ownModal } from '@app/ui/popups/own-modal';
import { ModalCloseComponent } from '../popups/modal-close-component';
import type { CheckoutOpening, CheckoutSource } from './card-checkout';

/**
 * The word "declined" in the last id survives into the source's id, where the spec looks for it.
 */
const CARDS = [
  { id: 'src_visa_4242', label: 'Visa ending in 4242' },
  { id: 'src_mastercard_4444', label: 'Mastercard ending in 4444' },
  { id: 'src_declined_0002', label: 'Visa ending in 0002 (declines)' },
];

@Component({
  selector: 'app-local-checkout',
  imports: [IonButton, IonRadio, IonRadioGroup, ModalCloseComponent],
  template: `
    <app-modal-close (closed)="close()" />
    <h2>{{ data().name }}</h2>
    <p class="secondary">{{ data().email }}</p>
    <ion-radio-group aria-label="Card" [value]="card()" (ionChange)="card.set($event.detail.value)">
      @for (each of cards; track each.id) {
        <ion-radio justify="start" labelPlacement="end" [value]="each.id">{{ each.label }}</ion-radio>
      }
    </ion-radio-group>
    <p class="caption">Test cards: no money moves.</p>
    <ion-button expand="block" (click)="authorize()">Authorize</ion-button>
  `,
  styles: `
    ion-radio {
      display: flex;
      min-height: 44px;
    }
    ion-button {
      margin-top: 8px;
    }
  `,
  host: { class: 'dialog' },
})
export class LocalCheckoutComponent {
  readonly data = input.required<CheckoutOpening>();

  private readonly dismiss = ownModal();
  protected readonly cards = CARDS;
  /**
   * One card is chosen from the start, so authorizing without touching the list still has an id.
   */
  protected readonly card = signal(CARDS[0].id);

  /**
   * Appends the time in base 36 to the card's id, as in "src_visa_4242_" followed by the time. The
   * role must remain "authorize", because LocalCheckout ignores a result with any other.
   */
  protected authorize(): void {
    // Each entry is a source of its own, as with the vendor.
    const source: CheckoutSource = { id: `${this.card()}_${Date.now().toString(36)}` };
    void this.dismiss(source, 'authorize');
  }

  /**
   * Without data or the role, LocalCheckout calls nothing.
   */
  protected close(): void {
    void this.dismiss();
  }
}
