/*
 * Runs the checkout service through both of its providers. The first test works the local dialog
 * in the real DOM and checks which closings hand over a card. The second sets a key and replaces
 * the loading of the vendor's script, so that it can fail first and succeed later without a
 * network.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { environment } from '@app/core/environment';
import { PopupService } from '../popups/popup-service';
import type { CheckoutSource } from './card-checkout';
import { CheckoutService } from './checkout-service';
import { untilThere } from '@testing/waiting';

beforeEach(() => {
  // Without animation the modals open and close at once, which the order of steps below relies on
  // for speed.
  TestBed.configureTestingModule({
    providers: [provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }), provideTranslateService()],
  });
});

// The environment object is shared by the tests, so the key that one of them sets has to be taken
// out again.
afterEach(() => {
  environment.STRIPE_API_KEY = '';
  vi.restoreAllMocks();
});

const opening = { name: 'Card Details', email: 'boss@rostly.example' };

it('hands over a card that declines from the stand-in, and nothing when it is closed or its user signs out', async () => {
  const cards: CheckoutSource[] = [];
  const form = TestBed.inject(CheckoutService).prepare((card) => cards.push(card));
  // Two taps at the same moment share one run, so one dialog appears.
  await Promise.all([form.open(opening.email), form.open(opening.email)]);
  expect(document.querySelectorAll('app-local-checkout')).toHaveLength(1);
  await form.close();
  await form.open(opening.email);
  await TestBed.inject(PopupService).closeAll();
  await form.open(opening.email);
  const modal = await untilThere(() => document.querySelector('ion-modal:has(ion-radio)'));
  expect(modal.textContent).toContain(opening.email);
  [...modal.querySelectorAll('ion-radio')].find((radio) => radio.textContent?.includes('declines'))?.click();
  modal.querySelector('ion-button')?.click();
  await untilThere(() => cards.length > 0);
  // Exactly one entry: the two dialogs closed earlier, by the page and by closeAll, have added
  // none.
  expect(cards.map(({ id }) => id.includes('declined'))).toEqual([true]);
});

it('says when the vendor can’t be reached, and tries again with the next tap', async () => {
  environment.STRIPE_API_KEY = 'pk';
  vi.spyOn(console, 'warn').mockReturnValue();
  const popup = vi.spyOn(TestBed.inject(PopupService), 'showPopup').mockResolvedValue();
  let isOnline = false;
  const configure = vi.fn(() => ({ open, close: vi.fn() }));
  const open = vi.fn();
  // No script is really fetched. The vendor's global exists from the start, and isOnline alone
  // decides whether the load or the error handler runs. The timeout lets the append call return
  // first.
  vi.spyOn(document.head, 'append').mockImplementation((node) => {
    const script = node as HTMLScriptElement;
    Object.assign(globalThis, { StripeCheckout: { configure } });
    setTimeout(() => {
      if (isOnline) script.onload?.(new Event('load'));
      else script.onerror?.(new Event('error'));
    });
  });
  const form = TestBed.inject(CheckoutService).prepare(vi.fn());
  await form.open(opening.email);
  // The load made by prepare has failed, and so has the second one made by this tap; only then
  // does the popup appear, once.
  expect([popup.mock.calls.length, open.mock.calls.length]).toEqual([1, 0]);
  isOnline = true;
  // The failed result counts as no form, so this tap loads afresh and now gets one.
  await form.open(opening.email);
  expect(configure).toHaveBeenCalledWith(expect.objectContaining({ key: 'pk', panelLabel: 'Authorize' }));
  expect(open.mock.calls).toEqual([[opening]]);
});
