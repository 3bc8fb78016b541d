import { InjectionToken, Service, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom, from, take, timeout } from 'rxjs';
import { ConfigService } from '@app/core/config-service';
import { environment } from '@app/core/environment';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { loggedOutAction, logOutAction } from '@app/core/store/auth-actions';
import { selectToken, selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';

/** What is tried while the session still holds. It may fail or fall silent: the sign-out goes on. */
export const BEFORE_SIGN_OUT = new InjectionToken<() => Promise<void>>('BEFORE_SIGN_OUT', {
  factory: () => () => Promise.resolve(),
});
const LAST_TRY_MS = 5000;

/** The wanted way out: every "Log out" of the app goes through here. */
@Service()
export class SignOut {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);
  private readonly config = inject(ConfigService);
  private readonly storage = inject(LocalStorageService);
  private readonly popups = inject(PopupService);
  private readonly lastTry = inject(BEFORE_SIGN_OUT);

  /** Resolves when nothing of the session is left and the login page is open. */
  async signOut(): Promise<void> {
    await firstValueFrom(from(this.lastTry()).pipe(timeout(LAST_TRY_MS))).catch(logError);
    const token = this.store.selectSignal(selectToken)();
    const userId = this.store.selectSignal(selectUser)()?._id;
    const deviceToken = await this.storage.getSingleKey(StorageKeys.DEVICE_TOKEN);
    // The server that the session belongs to must forget the device, also when that is the demo server.
    const session = token
      ? { apiUrl: environment.API_BASE_URL, token, deviceToken: deviceToken || undefined, userId }
      : undefined;
    this.config.revertToDefault();
    const done = firstValueFrom(this.actions.pipe(ofType(loggedOutAction), take(1)));
    this.store.dispatch(logOutAction({ session }));
    await done;
  }

  /** No side of the app belongs to a user who is neither a worker nor a business. */
  async turnAway({ type }: UserRecord): Promise<void> {
    console.error(`error: a user of type "${String(type)}" can't be signed in`);
    await this.signOut();
    await this.popups.showPopup('Error', "This account can't be used in this app.");
  }
}
