/*
 * Loads the vendor's checkout script and returns the form that it configures.
 */
import { Service } from '@angular/core';
import { addScript } from '@app/core/outside/outside-script';
import type { CardCheckout, CheckoutProvider, CheckoutSource } from './card-checkout';

interface VendorOptions {
  key: string;
  image: string;
  locale: 'auto';
  allowRememberMe: boolean;
  panelLabel: string;
  source: (source: CheckoutSource) => void;
}

/**
 * Describes a global that the script creates; it may be read only after the script has run.
 */
const outside = globalThis as unknown as { StripeCheckout: { configure(options: VendorOptions): CardCheckout } };

@Service()
export class StripeCheckout implements CheckoutProvider {
  async configure(key: string, source: (source: CheckoutSource) => void): Promise<CardCheckout> {
    // A rejection here passes to CheckoutService, which logs it and tries again at the next
    // opening.
    await addScript('https://checkout.stripe.com/checkout.js');
    // The logo's address is made absolute from the document's base, so that it doesn't depend on
    // where the vendor's form resolves it.
    return outside.StripeCheckout.configure({
      key,
      image: new URL('assets/images/rostly-hospitality-logo-icon.png', document.baseURI).href,
      locale: 'auto',
      allowRememberMe: false,
      panelLabel: 'Authorize',
      source,
    });
  }
}
