import { Service, inject } from '@angular/core';
import { injectLate } from '@app/core/async/inject-late';
import { RunOnce } from '@app/core/async/run-once';
import { environment } from '@app/core/environment';
import { PopupService } from '../popups/popup-service';
import type { CardCheckout, CheckoutProvider, CheckoutSource } from './card-checkout';

export interface CardForm {
  open(email: string): Promise<void>;
  close(): Promise<void>;
}

/** Asks for a payment card in the vendor's hosted checkout where there is a key, else in the local stand-in. */
@Service()
export class CheckoutService {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly vendor = injectLate<CheckoutProvider>(() =>
    import('./stripe-checkout').then((m) => m.StripeCheckout),
  );
  private readonly local = injectLate<CheckoutProvider>(() => import('./local-checkout').then((m) => m.LocalCheckout));

  /** For a page to call once, when it is created: the form loads ahead of the first tap. */
  prepare(onCard: (source: CheckoutSource) => void): CardForm {
    const key = environment.STRIPE_API_KEY;
    const load = (): Promise<CardCheckout | null> =>
      (key ? this.vendor() : this.local())
        .then((provider) => provider.configure(key, onCard))
        .catch((error: unknown) => {
          console.warn('checkout: ', error);
          return null;
        });
    let form = load();
    return {
      open: (email) =>
        this.runOnce.run('open-checkout', async () => {
          const checkout = (await form) ?? (await (form = load()));
          if (checkout) await checkout.open({ name: 'Card Details', email });
          else await this.popups.showPopup('Error', 'Something went wrong, please try again');
        }),
      close: async () => (await form)?.close(),
    };
  }
}
