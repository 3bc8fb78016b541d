import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { updateUserStateSuccessAction } from '@app/core/store/auth-actions';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import type { CheckoutSource } from '@app/ui/checkout/card-checkout';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';

const SAVING = 'save-payment-card';
const NOT_ADDED = 'An error occured while adding your card';

export interface CardForm {
  open(email: string): Promise<void>;
  close(): Promise<void>;
}

/** Asks a business for its payment card in the hosted checkout, and puts the card on file. */
@Service()
export class CardCaptureService {
  private readonly checkouts = inject(CheckoutService);
  private readonly users = inject(UserService);
  private readonly signedIn = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly store = inject(Store);

  /** For a page to call once, when it is created. */
  prepare(onCard: (source: CheckoutSource) => void): CardForm {
    const checkout = this.checkouts.prepare(onCard);
    return {
      open: async (email) => checkout.open({ name: 'Card Details', email }),
      close: async () => checkout.close(),
    };
  }

  /** False when it failed, which the business has then been told. */
  save(source: CheckoutSource, { _id, email = '', customer }: UserRecord): Promise<boolean> {
    const partialUserState = { customer: { ...customer, hasCreditCard: true } };
    return this.actions.run(SAVING, {
      send: () => this.users.userCreditCardAdd(_id, { id: source._id || source.id, email }),
      after: () => this.store.dispatch(updateUserStateSuccessAction({ partialUserState })),
      reload: () => this.signedIn.reload(),
      failed: () => ({ heading: 'Error!', message: NOT_ADDED, imgURL: 'assets/images/profile.png' }),
      unknown: { message: `${NOT_ADDED}: we got no answer, so it may or may not be on file. No shift was posted.` },
    });
  }

  isSaving(): boolean {
    return this.actions.isRunning(SAVING);
  }
}
