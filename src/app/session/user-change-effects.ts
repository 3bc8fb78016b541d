import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, type Observable, catchError, concatMap, exhaustMap, firstValueFrom, from, map, tap } from 'rxjs';
import { LoadingService } from '@app/ui/popups/loading-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { react } from '@app/core/store/react';
import * as auth from '@app/core/store/auth-actions';
import { selectUserId } from '@app/core/store/auth-selectors';
import { addPatient, removePatient, replacePatient } from './patient-list';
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
  private readonly loading = inject(LoadingService);
  private readonly nav = inject(NavController);
  private readonly signOut = inject(SignOut);
  private readonly userId = inject(Store).selectSignal(selectUserId);

  readonly addPatient$ = this.patientEffect(auth.addPatientAction, addPatient);
  readonly updatePatient$ = this.patientEffect(auth.updatePatientAction, replacePatient);
  readonly removePatient$ = this.patientEffect(auth.removePatientAction, removePatient);

  readonly updateUserPartialState$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.updateUserAndStateAction),
      // One after another: each may save another part.
      concatMap(({ partialUserState }) =>
        this.save(partialUserState).pipe(
          map(() => auth.updateUserStateSuccessAction({ partialUserState })),
          catchError(reported),
        ),
      ),
    ),
  );

  readonly updateUserPersonalInfoState$ = createEffect(() =>
    this.actions$.pipe(
      ofType(auth.updateUserPersonalInfoAction),
      exhaustMap(({ partialPersonalInfoState, successRoute }) =>
        from(this.loading.during(() => firstValueFrom(this.save(partialPersonalInfoState)))).pipe(
          map(() => auth.updateUserStateSuccessAction({ partialUserState: withStreetText(partialPersonalInfoState) })),
          tap(() => successRoute && void this.nav.navigateForward(successRoute)),
          catchError(reported),
        ),
      ),
    ),
  );

  readonly blockUserAction$ = react(auth.blockUserAction, async () => {
    await this.loading.during(() => firstValueFrom(this.users.markBlocked()));
    await this.signOut.signOut();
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

  private save(fields: object): Observable<unknown> {
    const userId = this.userId();
    return userId ? this.users.updateUser(userId, fields) : EMPTY;
  }
}

/** The server takes the place picked on the map; the app keeps its text. */
function withStreetText(info: auth.PersonalInfo): Partial<UserRecord> {
  const { address, ...rest } = info;
  if (!address) return rest;
  const { street } = address;
  return { ...rest, address: { ...address, street: typeof street === 'string' ? street : street.formatted_address } };
}

function reported(error: unknown): Observable<never> {
  logError(error);
  return EMPTY;
}
