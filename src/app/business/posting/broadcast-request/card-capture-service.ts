/*
 * Sends the id of a checkout source to the server and then marks the signed-in user as having a
 * card. Saving and asking whether a save is running go through one action name, so both must keep
 * using the same constant.
 */
import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import type { CheckoutSource } from '@app/ui/checkout/card-checkout';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';

const SAVING = 'save-payment-card';
const NOT_ADDED = 'An error occured while adding your card';

/** Puts the card on file that a business has entered to post its shifts. */
@Service()
export class CardCaptureService {
  private readonly users = inject(UserService);
  private readonly signedIn = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);

  /** False when it failed, which the business has then been told. */
  save(source: CheckoutSource, { _id, email = '', customer }: UserRecord): Promise<boolean> {
    return this.actions.run(SAVING, {
      // `||` rather than `??`, so that an empty `_id` falls back to `id` as well.
      send: () => this.users.userCreditCardAdd(_id, { id: source._id || source.id, email }),
      // `customer` is replaced as a whole, so its other fields are copied over first.
      after: () => this.signedIn.change({ customer: { ...customer, hasCreditCard: true } }),
      reload: () => this.signedIn.reload(),
      failed: () => ({ heading: 'Error!', message: NOT_ADDED, imgURL: 'assets/images/profile.png' }),
      unknown: { message: `${NOT_ADDED}: we got no answer, so it may or may not be on file. No shift was posted.` },
    });
  }

  isSaving(): boolean {
    return this.actions.isRunning(SAVING);
  }
}
