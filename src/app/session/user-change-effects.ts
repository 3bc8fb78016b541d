/*
 * Answers store actions with changes to the session. The three patient actions rewrite the list
 * inside the user's entity through `SignedInUser.change`, without a request of their own; the
 * block action does send one, and ends the session if that succeeds.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { injectLate } from '@app/core/async/inject-late';
import { react } from '@app/core/store/react';
import * as auth from '@app/core/store/auth-actions';
import { SignedInUser } from './signed-in-user';
import { SignOut } from './sign-out';
import type { Patient } from '@app/records/users/user-record';
import { UserService } from './user-service';

/** Brings the held copy of the signed-in user up to date after a screen has saved. */
@Service({ autoProvided: false })
export class UserChangeEffects {
  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);
  /** The first screen does without it. */
  private readonly runner = injectLate(() => import('@app/ui/page/action-runner').then((m) => m.ActionRunner));
  private readonly signOut = inject(SignOut);

  readonly addPatient$ = react(auth.addPatientAction, ({ patient }) =>
    this.changePatients((patients) => [...patients, patient]),
  );
  /**
   * Swaps by `_id` and keeps the order; an unknown id leaves the entries as they were.
   */
  readonly updatePatient$ = react(auth.updatePatientAction, ({ patient }) =>
    this.changePatients((patients) => patients.map((old) => (old._id === patient._id ? patient : old))),
  );
  readonly removePatient$ = react(auth.removePatientAction, ({ patient }) =>
    this.changePatients((patients) => patients.filter(({ _id }) => _id !== patient._id)),
  );

  readonly blockUserAction$ = react(auth.blockUserAction, async () => {
    // A function, so that the request starts when the runner calls it and not before.
    const send = () => firstValueFrom(this.users.markBlocked());
    const runner = await this.runner();
    if (await runner.run('block-user', { send })) await this.signOut.signOut();
  });

  /** A business that gives no care at home keeps no patients. */
  private changePatients(change: (patients: Patient[]) => Patient[]): void {
    const entityId = this.me.user()?.entityId;
    const client = entityId?.homecareClient;
    if (!entityId || !client?.isTrue) return;
    // A missing list counts as empty, so the first patient can be added.
    const homecareClient = { ...client, patients: change(client.patients ?? []) };
    // `change` merges top-level fields only, so the whole entity goes along; a bare
    // `homecareClient` would drop its other fields.
    this.me.change({ entityId: { ...entityId, homecareClient } });
  }
}
