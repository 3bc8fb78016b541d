/*
 * Turns auth actions into server calls, storage writes, navigation and popups. A login runs as a
 * chain: the credentials bring a token, the token is stored, the user is fetched, and the session
 * setup takes over. The other ways to load the user share one helper, which ends in a success
 * action or in userInfoFailureAction. Only failures flagged as following a sign-in are shown to
 * the user from here. Apart from the chain, every user that enters the store is copied to the
 * device.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  type Observable,
  catchError,
  exhaustMap,
  filter,
  from,
  ignoreElements,
  map,
  merge,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { DoubleTaps } from '@app/core/async/double-taps';
import { serverErrorText } from '@app/core/errors/error-text';
import { LoadingService } from '@app/ui/popups/loading-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import * as auth from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import { AuthenticationService } from '@app/session/authentication-service';
import { FirstArrival } from '@app/session/first-arrival';
import { tellOtherTabs } from '@app/session/other-tabs';
import { react } from '@app/core/store/react';
import { SessionSetup } from './session-setup';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';

/** Signs in, loads the signed-in user and keeps the device's copy of the session. */
@Service({ autoProvided: false })
export class AuthEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly me = inject(SignedInUser);
  private readonly authentication = inject(AuthenticationService);
  private readonly storage = inject(LocalStorageService);
  private readonly loading = inject(LoadingService);
  private readonly taps = inject(DoubleTaps);
  private readonly popups = inject(PopupService);
  private readonly branding = inject(RostlyRebrandingService);
  private readonly nav = inject(NavController);
  private readonly arrival = inject(FirstArrival);
  private readonly setup = inject(SessionSetup);

  /**
   * exhaustMap drops further login actions until both merged parts have finished, so a double
   * submit sends one request. The first part only keeps the loader up until the arrival has ended;
   * ignoreElements stops its result from being dispatched as an action. The error is caught inside
   * the inner stream, because caught further out it would end the effect and no later login would
   * be heard.
   */
  readonly login$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.loginAction),
      tap(() => this.taps.acted()),
      exhaustMap(({ credentials }) =>
        merge(
          from(this.loading.during(() => this.arrival.ended())).pipe(ignoreElements()),
          this.authentication.loginViaEmail(credentials).pipe(
            map((reply) => auth.loginSuccessAction(reply)),
            catchError((error: unknown) => of(auth.loginFailureAction({ error }))),
          ),
        ),
      ),
    ),
  );

  readonly loginSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.loginSuccessAction),
      tap(({ token }) => {
        // The token is handed to storage before the map below emits the action that fetches the
        // user.
        this.storage.setLoggedInUserToken(token);
        // Reads wait for the writes before them.
        void this.storage.getLoggedInUserToken().then(tellOtherTabs);
      }),
      map(() => auth.userInfoAfterLoginAction()),
    ),
  );

  readonly loginFailure$ = react(auth.loginFailureAction, ({ error }) => this.showLoginError(error));

  /**
   * The final true marks a failure as part of signing in, so userInfoFailure$ shows it instead of
   * leaving the person on the login page without a word.
   */
  readonly getUserInfoAfterLoginAction$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.userInfoAfterLoginAction),
      switchMap(() => this.answer(this.me.fetch(), (user) => auth.userInfoAfterLoginSuccessAction({ user }), true)),
    ),
  );

  readonly getUserInfoAfterLoginSuccessAction$ = react(auth.userInfoAfterLoginSuccessAction, ({ user }) =>
    this.setup.afterLogin(user),
  );

  /**
   * Differs from the fetch after login in carrying successRoute along, so that the setup step
   * after it knows where to go.
   */
  readonly userInfoAfterCreate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.userInfoAfterCreateUserAction),
      switchMap(({ successRoute }) =>
        this.answer(
          this.me.fetch(),
          (user) => {
            // Not awaited: the success action doesn't wait for the logo.
            void this.branding.setLogoBasedOnExpertise(user);
            return auth.userInfoAfterCreateUserSuccessAction({ user, successRoute });
          },
          true,
        ),
      ),
    ),
  );

  readonly userInfoAfterCreateSuccess$ = react(auth.userInfoAfterCreateUserSuccessAction, ({ user, successRoute }) =>
    this.setup.afterAccountCreation(user, successRoute),
  );

  /**
   * Loads with the loader and passes redirectLink through to the success action, where
   * userInfoSuccess$ navigates to it.
   */
  readonly userInfo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.userInfoAction),
      switchMap(({ redirectLink }) => this.loadUser((user) => auth.userInfoSuccessAction({ user, redirectLink }))),
    ),
  );

  /**
   * Refreshes the user in the background: no loader, and no redirectLink in the success action, so
   * the person stays on the page. A failure isn't shown either, since afterSignIn is left out.
   */
  readonly userInfoWoLoader$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.userInfoWithoutLoaderAction),
      switchMap(() => this.answer(this.me.fetch(), (user) => auth.userInfoSuccessAction({ user }))),
    ),
  );

  /**
   * Without a link the expression stops at redirectLink and nothing is navigated.
   */
  readonly userInfoSuccess$ = react(
    auth.userInfoSuccessAction,
    ({ redirectLink }) => redirectLink && this.nav.navigateForward(redirectLink),
  );

  /** Nobody else tells a person whose password was right that the account could not be opened. */
  readonly userInfoFailure$ = react(
    auth.userInfoFailureAction,
    ({ error, afterSignIn }) => afterSignIn && this.showLoginError(error),
  );

  /**
   * An action without a token leaves the stored one as it is; this effect doesn't clear it.
   */
  readonly setStoreAction$ = react(
    auth.setAuthStoreAction,
    ({ token }) => token && this.storage.setLoggedInUserToken(token),
  );

  /** Whatever has changed the user: a start without the server shows the device's copy. */
  readonly storeUser$ = createEffect(
    () =>
      this.store.select(selectUser).pipe(
        filter(Boolean),
        tap((user) => this.storage.setLoggedInUserInfo(user)),
      ),
    { dispatch: false },
  );

  readonly redirectToLoginActions$ = react(auth.redirectToLoginAction, () => this.nav.navigateRoot('/auth/login'));

  readonly redirectToDashboardAction$ = react(auth.redirectToDashboardAction, ({ user }) =>
    this.setup.openDashboard(user),
  );

  readonly completedIntroductoryStepsEffect$ = react(auth.userHasPassedOnboardingIntroStepsAction, () =>
    this.storage.setSingleKey(StorageKeys.HAS_COMPLETED_INTRODUCTORY_STEPS, true),
  );

  /**
   * The callback given to fetch wraps the request in the loader; the calls to fetch without one
   * run unseen.
   */
  private loadUser(done: (user: UserRecord) => Action): Observable<Action> {
    return this.answer(
      this.me.fetch((ask) => this.loading.during(ask)),
      done,
    );
  }

  /**
   * Turns a fetch that has already begun into one action at most. A user gives done(user), a
   * rejection gives userInfoFailureAction, and a fetch that resolves to undefined gives nothing,
   * so whoever waits for success or failure hears neither. Callers wrap it in switchMap: a newer
   * action makes them ignore the earlier answer, though the earlier request itself isn't
   * cancelled.
   */
  private answer(
    fetched: Promise<UserRecord | undefined>,
    done: (user: UserRecord) => Action,
    afterSignIn?: boolean,
  ): Observable<Action> {
    // catchError comes after map, so an exception thrown by done also becomes a failure action.
    return from(fetched).pipe(
      filter(Boolean),
      map(done),
      catchError((error: unknown) => of(auth.userInfoFailureAction({ error, afterSignIn }))),
    );
  }

  /**
   * Serves both kinds of failure: a refused login and a user that couldn't be fetched after a good
   * one.
   */
  private async showLoginError(error: unknown): Promise<void> {
    // It lies above modals.
    await this.loading.hideLoading();
    await this.popups.showModal({
      heading: 'Error',
      message: serverErrorText(error, 'Error connecting to Rostly, please try again in a few minutes.'),
      btn: 'Ok',
      imgURL: 'assets/images/sorry1.png',
      navigateRoute: null,
    });
  }
}
