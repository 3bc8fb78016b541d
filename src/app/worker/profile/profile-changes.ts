import { Service, inject } from '@angular/core';
import type { UserChanges } from '@app/records/requests/user-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import type { Action } from '@app/ui/page/action-runner';

@Service()
export class ProfileChanges {
  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);

  /** The action that saves these fields of the signed-in worker and fetches the record again. */
  saving(changes: UserChanges): Action<unknown> {
    return {
      send: () => this.users.updateUserPromise(this.me.user()?._id ?? '', changes),
      reload: () => this.me.reload(),
    };
  }
}
