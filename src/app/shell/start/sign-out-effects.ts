/*
 * Takes a session apart in steps, each started by a store action. logOutAction fans out into four
 * others: two resets, the removal of the push token and the clearing of the cache. The reset of
 * the auth store does the slow part, clearing the device and perhaps going to the login page, and
 * reports the end with loggedOutAction. The token and the cache are handled beside it, and a push
 * or skills service that fails to load is only logged.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatMap, exhaustMap } from 'rxjs';
import { injectLate } from '@app/core/async/inject-late';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { resetTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import { DeviceFiles } from '@app/core/device/device-files';
import { ErrorReports } from '@app/core/outside/error-reports';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import {
  clearCacheAction,
  loggedOutAction,
  logOutAction,
  removeDeviceTokenAction,
  resetAuthStoreAction,
} from '@app/core/store/auth-actions';
import { tellOtherTabs } from '@app/session/other-tabs';
import { react } from '@app/core/store/react';

/** The one way out of a session, whoever asked for it. */
@Service({ autoProvided: false })
export class SignOutEffects {
  private readonly actions$ = inject(Actions);
  private readonly shifts = inject(StoredShifts);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly reports = inject(ErrorReports);
  private readonly files = inject(DeviceFiles);
  private readonly nav = inject(NavController);
  private readonly skills = injectLate(() => import('@app/core/skills/skills-service').then((m) => m.SkillsService));
  private readonly push = injectLate(() =>
    import('@app/notifications/push-notification-service').then((m) => m.PushNotificationService),
  );

  readonly logOutAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(logOutAction),
      concatMap(({ session, keepsPage, hasExpired }) => [
        resetTalentDashboardStoreAction(),
        resetAuthStoreAction({ keepsPage, hasExpired }),
        removeDeviceTokenAction({ session }),
        clearCacheAction(),
      ]),
    ),
  );

  /**
   * exhaustMap ignores a further reset while one is still running, so two requests to sign out at
   * nearly the same time clear the device once and yield one loggedOutAction.
   */
  readonly resetStoreAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(resetAuthStoreAction),
      exhaustMap(async ({ keepsPage, hasExpired }) => {
        // Either way a failure is logged here and goes no further, so the message about an expired
        // session and loggedOutAction still follow.
        await (keepsPage ? this.clearDevice() : this.loading.during(() => this.leave())).catch(logError);
        if (hasExpired) await this.popups.showPopup('Please log in again', 'Your session has ended.').catch(logError);
        return loggedOutAction();
      }),
    ),
  );

  readonly removeDeviceTokenAction$ = react(
    removeDeviceTokenAction,
    ({ session }) =>
      session &&
      this.push()
        .then((push) => push.removePushNotificationToken(session))
        .catch(logError),
  );

  readonly clearCache$ = react(clearCacheAction, () =>
    this.skills().then((skills) => skills.invalidateSkillsCache(), logError),
  );

  private async clearDevice(): Promise<void> {
    this.reports.nameUser(undefined);
    await this.shifts.signOut();
    // Caught on its own, so that files which can't be removed don't keep the other tabs from being
    // told.
    await this.files.clear().catch(logError);
    tellOtherTabs();
  }

  /**
   * The device is cleared before the login page opens; replaceUrl puts that page in place of the
   * current history entry.
   */
  private async leave(): Promise<void> {
    await this.clearDevice();
    await this.popups.closeAll();
    await this.nav.navigateRoot('/auth/login', { replaceUrl: true });
  }
}
