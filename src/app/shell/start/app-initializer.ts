import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, timeout } from 'rxjs';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { ConfigService } from '@app/core/config-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { setAuthStoreAction, userHasPassedOnboardingIntroStepsAction } from '@app/core/store/auth-actions';
import { selectToken } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';

/** The first screen waits for the user; on a dead connection the stored one has to do. */
const PATIENCE = 8000;

/** Brings the stored session back before the first screen is routed. It never fails: the app always starts. */
export async function appInitializer(): Promise<void> {
  const storage = inject(LocalStorageService);
  const store = inject(Store);
  const users = inject(UserService);
  const config = inject(ConfigService);
  const shifts = inject(StoredShifts);

  if (config.isDemoMode()) config.useDemoServer();
  const token = await storage.getLoggedInUserToken();
  if (!token) return;
  store.dispatch(setAuthStoreAction({ token, user: null }));

  let user: UserRecord | null;
  try {
    user = await firstValueFrom(users.me().pipe(timeout(PATIENCE)));
  } catch {
    console.log('unable to referesh user');
    user = await storage.getLoggedInUserInfo();
  }
  // The server refused the token: the sign-out that followed has the last word.
  if (store.selectSignal(selectToken)() !== token) return;

  store.dispatch(setAuthStoreAction({ token, user }));
  await shifts.restore(user?._id ?? '').catch(logError);
  if (await storage.getSingleKey(StorageKeys.HAS_COMPLETED_INTRODUCTORY_STEPS)) {
    store.dispatch(userHasPassedOnboardingIntroStepsAction());
  }
}
