import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom, timeout } from 'rxjs';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { ConfigService } from '@app/core/config-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { StorageKeys } from '@app/core/storage/storage-keys';
import {
  loggedOutAction,
  setAuthStoreAction,
  userHasPassedOnboardingIntroStepsAction,
} from '@app/core/store/auth-actions';
import { selectToken } from '@app/core/store/auth-selectors';
import { setFutureShiftsCountAction } from '@app/core/store/talent-dashboard-actions';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { fetchHomeOf } from '../routes/home-route';

/** The first screen waits for the user; on a dead connection the stored one has to do. */
const PATIENCE = 8000;

/** Brings the stored session back before the first screen is routed. It never fails: the app always starts. */
export async function appInitializer(): Promise<void> {
  const storage = inject(LocalStorageService);
  const store = inject(Store);
  const users = inject(UserService);
  const config = inject(ConfigService);
  const shifts = inject(StoredShifts);
  const signedOut = firstValueFrom(inject(Actions).pipe(ofType(loggedOutAction)), { defaultValue: null });

  if (config.isDemoMode()) config.useDemoServer();
  const token = await storage.getLoggedInUserToken();
  if (!token) return;
  // Read now: the device does one thing after another, and the action makes it write.
  const storedUser = storage.getLoggedInUserInfo();
  const storedCount = storage.getSingleKey<number>(StorageKeys.FUTURE_UPCOMING_SHIFTS_COUNT);
  const hasPassedIntro = storage.getSingleKey(StorageKeys.HAS_COMPLETED_INTRODUCTORY_STEPS);
  store.dispatch(setAuthStoreAction({ token, user: null }));

  storedUser.then(fetchHomeOf).catch(logError);
  let user: UserRecord | null;
  try {
    user = await firstValueFrom(users.me().pipe(timeout(PATIENCE)));
  } catch {
    console.log('unable to referesh user');
    user = await storedUser;
  }
  if (store.selectSignal(selectToken)() !== token) {
    // The server refused the token. The first page may store a link's codes, so the device is cleared before it opens.
    await signedOut;
    return;
  }

  await shifts.restore(user?._id ?? '').catch(logError);
  store.dispatch(setAuthStoreAction({ token, user }));
  // Without a network no pass counts them.
  const futureUpcomingShiftsCount = await storedCount;
  if (futureUpcomingShiftsCount) store.dispatch(setFutureShiftsCountAction({ futureUpcomingShiftsCount }));
  if (await hasPassedIntro) {
    store.dispatch(userHasPassedOnboardingIntroStepsAction());
  }
}
