import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { updateUserStateSuccessAction } from '../../../session/auth-actions';
import type { UserRecord } from '../../../session/user-record';
import { UserService } from '../../../session/user-service';
import type { CheckoutSource } from '../../../shell/checkout/card-checkout';
import { LoadingService } from '../../../shell/loading-service';
import { logError } from '../../../shell/log-error';
import { PopupService } from '../../../shell/popup-service';

/** Puts the card on file that a business entered in the hosted checkout. */
@Service()
export class CardCaptureService {
  private readonly users = inject(UserService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly store = inject(Store);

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
