/*
 * Sends the request for a new account and, with the token from the reply, takes its owner to the
 * first page. `create` runs the request and announces the outcome through actions that the caller
 * supplies, so that different sign-ups can share it. `signIn` stores the token, loads the user and
 * waits for the arrival.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import * as auth from '@app/core/store/auth-actions';
import { FirstArrival } from '@app/session/first-arrival';
import { tellOtherTabs } from '@app/session/other-tabs';
import { ActionRunner } from '@app/ui/page/action-runner';
import { LoadingService } from '@app/ui/popups/loading-service';
import { CODE_POPUP } from './step-basics';

/** Makes an account, a worker's or a business's, and signs its owner in. */
@Service()
export class AccountCreation {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly runner = inject(ActionRunner);
  private readonly loading = inject(LoadingService);
  private readonly arrival = inject(FirstArrival);
  private readonly storage = inject(LocalStorageService);
  private readonly nav = inject(NavController);

  /**
   * The caller decides what is sent and which actions report success or failure; the order of
   * steps in between is fixed here.
   */
  create(
    send: () => Promise<auth.TokenReply>,
    success: (reply: auth.TokenReply) => Action,
    failure: (outcome: { error: unknown }) => Action,
  ): Promise<boolean> {
    return this.runner.run('create-account', {
      send,
      done: async (reply) => {
        // Started but not awaited, so that the loading sign covers the steps below. Waiting here
        // would hold back the very dispatches that follow.
        const opened = this.loading.during(() => this.arrival.ended());
        // While this action still runs: the popup's button would send the used code again.
        await document.querySelector<HTMLIonModalElement>(`#${CODE_POPUP}`)?.dismiss();
        // Goes before the success action, so that whatever reacts to that one finds the token in
        // the store.
        this.store.dispatch(auth.setTokenToStoreAction(reply));
        this.store.dispatch(success(reply));
        await opened;
      },
      failed: (error) => this.store.dispatch(failure({ error })),
      unknown: {
        message:
          'We got no answer from Rostly, so your account may or may not have been created. ' +
          'Please check your connection and try again. If the code is then refused, log in with your e-mail and password.',
      },
    });
  }

  /** Returns on the first page. The form, and its password, are left also when the new user can't be loaded. */
  async signIn(token: string, successRoute: string): Promise<void> {
    this.storage.setLoggedInUserToken(token);
    // Reads the token back from storage, so it must follow the line that stores it.
    void this.storage.getLoggedInUserToken().then(tellOtherTabs);
    // Listens before the dispatch below: `Actions` doesn't replay, so an answer that came before
    // the subscription would be missed.
    const loaded = firstValueFrom(
      this.actions$.pipe(ofType(auth.userInfoAfterCreateUserSuccessAction, auth.userInfoFailureAction)),
    );
    const opened = this.arrival.ended();
    this.store.dispatch(auth.userInfoAfterCreateUserAction({ successRoute }));
    // The failure action is told from the success by its `error` property.
    if ('error' in (await loaded)) await this.nav.navigateRoot('/auth/login');
    await opened;
  }
}
