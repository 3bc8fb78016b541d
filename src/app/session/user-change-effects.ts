import { Service, inject, injectAsync } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, type Observable, catchError, concatMap, filter, firstValueFrom, from, map } from 'rxjs';
import type { Action } from '@app/ui/page/action-runner';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { react } from '@app/core/store/react';
import * as auth from '@app/core/store/auth-actions';
import { selectUserId } from '@app/core/store/auth-selectors';
import { addPatient, removePatient, replacePatient } from './patient-list';
import { SignedInUser } from './signed-in-user';
import { SignOut } from './sign-out';
import type { Patient, UserRecord } from '@app/records/users/user-record';
import { UserService } from './user-service';

type PatientChange = (user: UserRecord, patient: Patient) => UserRecord;
type PatientAction = typeof auth.addPatientAction | typeof auth.updatePatientAction | typeof auth.removePatientAction;

/** Saves parts of the signed-in user, or only brings the held copy up to date after a screen has saved. */
@Service({ autoProvided: false })
export class UserChangeEffects {
  private readonly actions$ = inject(Actions);
  private readonly users = inject(UserService);
  private readonly storage = inject(LocalStorageService);
  private readonly me = inject(SignedInUser);
  /** The first screen does without it. */
  private readonly runner = injectAsync(() => import('@app/ui/page/action-runner').then((m) => m.ActionRunner));
  private readonly nav = inject(NavController);
  private readonly signOut = inject(SignOut);
  private readonly store = inject(Store);
  private readonly userId = this.store.selectSignal(selectUserId);

  readonly addPatient$ = this.patientEffect(auth.addPatientAction, addPatient);
  readonly updatePatient$ = this.patientEffect(auth.updatePatientAction, replacePatient);
  readonly removePatient$ = this.patientEffect(auth.removePatientAction, removePatient);

  readonly updateUserPartialState$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.updateUserAndStateAction),
      // One after another: each may save another part.
      concatMap(({ partialUserState }) =>
        this.save('save-user', partialUserState, { overlay: false }).pipe(
          map(() => auth.updateUserStateSuccessAction({ partialUserState })),
          catchError(reported),
        ),
      ),
    ),
  );

  readonly updateUserPersonalInfoState$ = react(auth.updateUserPersonalInfoAction, async (asked) => {
    const { partialPersonalInfoState: info, successRoute } = asked;
    await this.run('save-personal-information', {
      send: () => firstValueFrom(this.users.updateUser(this.userId() ?? '', info)),
      after: () => {
        const partialUserState = withStreetText(info, this.me.user()?.address);
        this.store.dispatch(auth.updateUserStateSuccessAction({ partialUserState }));
      },
      // Only the server knows the city and the position of the address.
      reload: () => this.me.reload().finally(() => this.followProvince()),
      done: async () => void (successRoute && (await this.nav.navigateForward(successRoute))),
      failed: { heading: 'Error', message: 'Something went wrong. Please try again' },
    });
  });

  readonly blockUserAction$ = react(auth.blockUserAction, async () => {
    const send = () => firstValueFrom(this.users.markBlocked());
    if (await this.run('block-user', { send })) await this.signOut.signOut();
  });

  private patientEffect(action: PatientAction, change: PatientChange) {
    return createEffect(() =>
      this.actions$.pipe(
        ofType(action),
        concatMap(async ({ patient }) => ({ patient, user: await this.storage.getLoggedInUserInfo() })),
        concatMap(({ patient, user }) =>
          user ? [auth.userInfoSuccessAction({ user: change(user, patient) })] : EMPTY,
        ),
      ),
    );
  }

  private async followProvince(): Promise<void> {
    const { useZoneOf } = await import('@app/core/places/region-zone');
    useZoneOf(this.me.user()?.address?.province, this.storage);
  }

  /** Gives a value only when the server has saved the fields. */
  private save(key: string, fields: object, { overlay = true } = {}): Observable<unknown> {
    const userId = this.userId();
    if (!userId) return EMPTY;
    const send = () => firstValueFrom(this.users.updateUser(userId, fields));
    return from(this.run(key, { send, overlay })).pipe(filter(Boolean));
  }

  private async run(key: string, action: Action<unknown>): Promise<boolean> {
    const unknown = () => {
      this.me.reload().catch(logError);
      return {};
    };
    return (await this.runner()).run(key, { ...action, unknown });
  }
}

/** The server takes the place picked on the map; the app keeps its text. */
function withStreetText(info: auth.PersonalInfo, stored?: UserRecord['address']): Partial<UserRecord> {
  const { address, ...rest } = info;
  if (!address) return rest;
  const { street } = address;
  return {
    ...rest,
    address: { ...stored, ...address, street: typeof street === 'string' ? street : street.formatted_address },
  };
}

function reported(error: unknown): Observable<never> {
  logError(error);
  return EMPTY;
}
