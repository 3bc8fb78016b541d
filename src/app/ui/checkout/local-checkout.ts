import { Service, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CardCheckout, CheckoutProvider, CheckoutSource } from './card-checkout';
import { LocalCheckoutComponent } from './local-checkout-component';

/** Stands in for the card vendor without a network: a choice of cards, one of which declines. */
@Service()
export class LocalCheckout implements CheckoutProvider {
  private readonly modals = inject(ModalController);

  configure(_key: string, onCard: (source: CheckoutSource) => void): Promise<CardCheckout> {
    let modal: HTMLIonModalElement | undefined;
    return Promise.resolve({
      open: async (data) => {
        modal = await this.modals.create({
          component: LocalCheckoutComponent,
          componentProps: { data },
          htmlAttributes: { 'aria-label': data.name },
        });
        // A sign-out closes it too, with a result of its own.
        void modal.onDidDismiss<CheckoutSource>().then(({ data: card, role }) => {
          if (card && role === 'authorize') onCard(card);
        });
        await modal.present();
      },
      close: async () => {
        await modal?.dismiss();
      },
    });
  }
}
