/*
 * Turns a set of changed user fields into an action that a page can run, and offers the signed-in
 * user and its reload beside it.
 */
import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import type { Action } from '@app/ui/page/action-runner';

/** The worker's choices about being paid, which live in the user record. */
@Service()
export class EarningsSettingsService {
  private readonly users = inject(UserService);
  private readonly signedIn = inject(SignedInUser);

  readonly user = this.signedIn.user;
  readonly reload = () => this.signedIn.reload();

  saving(changes: Partial<UserRecord>): Action<unknown> {
    return {
      // The id is looked up when send is called, not when the action is built.
      send: () => this.users.updateUserPromise(this.user()?._id ?? '', changes),
      reload: this.reload,
      overlay: true,
    };
  }
}
