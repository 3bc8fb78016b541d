import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { updateUserStateSuccessAction, userInfoSuccessAction } from '@app/core/store/auth-actions';
import { selectToken, selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from './user-service';

/** Who is signed in, and the one way to change or refetch their record. The device's copy follows by itself. */
@Service()
export class SignedInUser {
  private readonly store = inject(Store);
  private readonly users = inject(UserService);
  private readonly token = this.store.selectSignal(selectToken);
  private asked = 0;
  private taken = 0;
  private readonly changes: Partial<UserRecord>[] = [];

  readonly user = this.store.selectSignal(selectUser);

  /** Returns when the store has the fresh record, and every later read of the device's copy gives it. */
  async reload(): Promise<void> {
    const user = await this.fetch();
    if (user) this.store.dispatch(userInfoSuccessAction({ user }));
  }

  /** Takes over what the server has just confirmed, also where the fresh record can't be fetched. */
  change(fields: Partial<UserRecord>): void {
    this.changes.push(fields);
    this.store.dispatch(updateUserStateSuccessAction({ partialUserState: fields }));
  }

  /** Gives nothing where a newer answer has come first, or the session has ended meanwhile. */
  async fetch(around = (ask: () => Promise<UserRecord>) => ask()): Promise<UserRecord | undefined> {
    const [turn, session, known] = [++this.asked, this.token(), this.changes.length];
    const user = await around(() => firstValueFrom(this.users.me()));
    if (turn < this.taken || session !== this.token()) return undefined;
    this.taken = turn;
    // The server may have read the record before it took these.
    return this.changes.slice(known).reduce<UserRecord>((record, fields) => ({ ...record, ...fields }), user);
  }
}
