import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { injectLate } from '@app/core/async/inject-late';
import { SerialQueue } from '@app/core/async/serial-queue';
import type { Action } from '@app/ui/page/action-runner';
import { logError } from '@app/core/errors/log-error';
import { react } from '@app/core/store/react';
import * as auth from '@app/core/store/auth-actions';
import { selectUserId } from '@app/core/store/auth-selectors';
import { SignedInUser } from './signed-in-user';
import { SignOut } from './sign-out';
import type { Patient, UserRecord } from '@app/records/users/user-record';
import { UserService } from './user-service';

/** Saves parts of the signed-in user, or only brings the held copy up to date after a screen has saved. */
@Service({ autoProvided: false })
export class UserChangeEffects {
  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);
  /** The first screen does without it. */
  private readonly runner = injectLate(() => import('@app/ui/page/action-runner').then((m) => m.ActionRunner));
  private readonly nav = inject(NavController);
  private readonly signOut = inject(SignOut);
  private readonly userId = inject(Store).selectSignal(selectUserId);
  private readonly saves = new SerialQueue();

  readonly addPatient$ = react(auth.addPatientAction, ({ patient }) =>
    this.changePatients((patients) => [...patients, patient]),
  );
  readonly updatePatient$ = react(auth.updatePatientAction, ({ patient }) =>
    this.changePatients((patients) => patients.map((old) => (old._id === patient._id ? patient : old))),
  );
  readonly removePatient$ = react(auth.removePatientAction, ({ patient }) =>
    this.changePatients((patients) => patients.filter(({ _id }) => _id !== patient._id)),
  );

  readonly updateUserPartialState$ = react(auth.updateUserAndStateAction, ({ partialUserState }) => {
    const userId = this.userId();
    // One after another: each may save another part.
    return this.saves.run(async () => {
      if (!userId || userId !== this.userId()) return;
      await this.run('save-user', {
        send: () => firstValueFrom(this.users.updateUser(userId, partialUserState)),
        after: () => this.me.change(partialUserState),
        overlay: false,
      });
    });
  });

  readonly updateUserPersonalInfoState$ = react(auth.updateUserPersonalInfoAction, async (asked) => {
    const { partialPersonalInfoState: info, successRoute } = asked;
    await this.run('save-personal-information', {
      send: () => firstValueFrom(this.users.updateUser(this.userId() ?? '', info)),
      after: () => this.me.change(withStreetText(info, this.me.user()?.address)),
      // Only the server knows the city and the position of the address.
      reload: () => this.me.reload(),
      done: async () => void (successRoute && (await this.nav.navigateForward(successRoute))),
      failed: { heading: 'Error', message: 'Something went wrong. Please try again' },
    });
  });

  readonly blockUserAction$ = react(auth.blockUserAction, async () => {
    const send = () => firstValueFrom(this.users.markBlocked());
    if (await this.run('block-user', { send })) await this.signOut.signOut();
  });

  /** A business that gives no care at home keeps no patients. */
  private changePatients(change: (patients: Patient[]) => Patient[]): void {
    const entityId = this.me.user()?.entityId;
    const client = entityId?.homecareClient;
    if (!entityId || !client?.isTrue) return;
    const homecareClient = { ...client, patients: change(client.patients ?? []) };
    this.me.change({ entityId: { ...entityId, homecareClient } });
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
