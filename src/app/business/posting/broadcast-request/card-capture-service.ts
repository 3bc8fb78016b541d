import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { updateUserStateSuccessAction } from '../../../session/auth-actions';
import type { UserRecord } from '../../../session/user-record';
import { UserService } from '../../../session/user-service';
import type { CheckoutSource } from '../../../shell/checkout/card-checkout';
import { CheckoutService } from '../../../shell/checkout/checkout-service';
import { LoadingService } from '../../../shell/loading-service';
import { logError } from '../../../shell/log-error';
import { PopupService } from '../../../shell/popup-service';
import { RunOnce } from '../../../shell/run-once';

export interface CardForm {
  open(email: string): Promise<void>;
  close(): Promise<void>;
}

/** Asks a business for its payment card in the hosted checkout, and puts the card on file. */
@Service()
export class CardCaptureService {
  private readonly checkouts = inject(CheckoutService);
  private readonly once = inject(RunOnce);
  private readonly users = inject(UserService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly store = inject(Store);

  /** For a page to call once, when it is created. */
  prepare(onCard: (source: CheckoutSource) => void): CardForm {
    const checkout = this.checkouts.prepare(onCard);
    return {
      open: (email) => this.once.run('open-checkout', async () => checkout.open({ name: 'Card Details', email })),
      close: async () => checkout.close(),
    };
  }

  /** False when it failed, which the business has then been told. */
  async save(source: CheckoutSource, { _id, email = '', customer }: UserRecord): Promise<boolean> {
    try {
      const token = { id: source._id || source.id, email };
      await this.loading.during(() => this.users.userCreditCardAdd(_id, token));
    } catch (error) {
      logError(error);
      await this.popups.tell('Error!', 'An error occured while adding your card', 'profile');
      return false;
    }
    const partialUserState = { customer: { ...customer, hasCreditCard: true } };
    this.store.dispatch(updateUserStateSuccessAction({ partialUserState }));
    return true;
  }
}
