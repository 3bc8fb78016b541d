import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { updateUserStateSuccessAction } from '@app/core/store/auth-actions';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import type { CheckoutSource } from '@app/ui/checkout/card-checkout';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';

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
