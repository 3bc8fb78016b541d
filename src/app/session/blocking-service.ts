import { Service, inject } from '@angular/core';
import type { BlockRequest } from '@app/records/requests/user-requests';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { SignedInUser } from './signed-in-user';
import { UserService } from './user-service';

/** `reload` fetches those who can still be blocked; the user, who holds the blocked ones, is reloaded beside it. */
type Follow = Pick<Action<unknown>, 'after' | 'reload' | 'done'>;

/** Blocks and unblocks somebody of the other side for whoever is signed in. */
@Service()
export class BlockingService {
  private readonly actions = inject(ActionRunner);
  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);

  block(request: BlockRequest, follow: Follow): Promise<boolean> {
    return this.change('blockbyId', request, follow);
  }

  unblock(request: BlockRequest, follow: Follow): Promise<boolean> {
    return this.change('unblockbyId', request, follow);
  }

  private change(call: 'blockbyId' | 'unblockbyId', request: BlockRequest, follow: Follow): Promise<boolean> {
    return this.actions.run(`block:${request.blockedId}`, {
      ...follow,
      send: () => this.users[call](this.me.user()?._id ?? '', request),
      reload: () => Promise.all([follow.reload?.(), this.me.reload()]),
    });
  }
}
