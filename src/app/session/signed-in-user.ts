import { ApplicationRef, Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { SerialQueue } from '@app/core/async/serial-queue';
import { logError } from '@app/core/errors/log-error';
import { isUnanswered } from '@app/core/server/unanswered';
import { updateUserStateSuccessAction, userInfoSuccessAction } from '@app/core/store/auth-actions';
import { selectToken, selectUser } from '@app/core/store/auth-selectors';
import type { EntityChanges, UserChanges, AvailabilityUpdate } from '@app/records/requests/user-requests';
import type { BusinessEntity, UserRecord, Address } from '@app/records/users/user-record';
import { UserService } from './user-service';

/** Made to the record as the server has it now. What comes from a form is read only in here: the form has followed. */
type Change<Current, Fields> = (now: Current) => Fields;

const NOT_SENT =
  'We got no answer from Rostly, so nothing was saved. Please check your connection, and then try again.';

/** Who is signed in, and the one way to change or refetch their record. The device's copy follows by itself. */
@Service()
export class SignedInUser {
  private readonly app = inject(ApplicationRef);
  private readonly store = inject(Store);
  private readonly users = inject(UserService);
  private readonly token = this.store.selectSignal(selectToken);
  private readonly saves = new SerialQueue();
  private asked = 0;
  private taken = 0;
  private readonly changes: Partial<UserRecord>[] = [];

  readonly user = this.store.selectSignal(selectUser);

  /** Plain fields are for what doesn't hang on the rest of the record, such as a switch: they go at once. */
  save(change: UserChanges | Change<UserRecord, UserChanges | Promise<UserChanges>>): Promise<void> {
    return this.send(change, (id, fields) => this.users.updateUserPromise(id, fields));
  }

  /** The days on which a worker is free. */
  saveAvailability(change: Change<UserRecord, AvailabilityUpdate>): Promise<void> {
    return this.send(change, (id, days) => this.users.updateStafferAvailability(id, days));
  }

  /** Where a worker's phone is, until their address is known. */
  saveStafferAddress(change: Change<UserRecord, { address?: Address }>): Promise<void> {
    return this.send(change, async (id, { address }) => address && this.users.updateStafferAddress(id, address));
  }

  /** The same for the record of the company. */
  saveBusiness(change: Change<BusinessEntity, Partial<EntityChanges>>): Promise<void> {
    return this.inTurn(async () => {
      const { entityId: business } = await this.latest();
      if (!business) throw new Error('Only a business has a company');
      await this.users.updateEntity(business._id, change(business));
      await this.reload().catch(logError);
    });
  }

  /** Returns when the store has the fresh record, and every later read of the device's copy gives it. */
  async reload(): Promise<void> {
    const user = await this.fetch();
    if (user) this.store.dispatch(userInfoSuccessAction({ user }));
  }

  /** Takes over what the server has just confirmed, also where the fresh record can't be fetched. */
  change(fields: Partial<UserRecord>): void {
    this.changes.push(fields);
    this.store.dispatch(updateUserStateSuccessAction({ partialUserState: fields }));
  }

  /** Gives nothing where a newer answer has come first, or the session has ended meanwhile. */
  async fetch(around = (ask: () => Promise<UserRecord>) => ask()): Promise<UserRecord | undefined> {
    const turn = ++this.asked;
    const session = this.token();
    const known = this.changes.length;
    const user = await around(() => firstValueFrom(this.users.me()));
    if (turn < this.taken || session !== this.token()) return undefined;
    this.taken = turn;
    // The server may have read the record before it took these.
    return this.changes.slice(known).reduce<UserRecord>((record, fields) => ({ ...record, ...fields }), user);
  }

  private send<Fields extends UserChanges>(
    change: Fields | Change<UserRecord, Fields | Promise<Fields>>,
    send: (id: string, fields: Fields) => Promise<unknown>,
  ): Promise<void> {
    return this.inTurn(async () => {
      const fields = typeof change === 'function' ? await change(await this.latest()) : change;
      const { _id } = this.user() ?? (await this.latest());
      if (!Object.keys(fields).length) return;
      await send(_id, fields);
      await this.keep(fields);
    });
  }

  /** Each change builds on the one before it. Nothing that still waits goes out for somebody who has signed out. */
  private inTurn(save: () => Promise<void>): Promise<void> {
    const session = this.token();
    return this.saves.run(async () => {
      if (session !== this.token()) return;
      try {
        await save();
      } catch (error) {
        // The reason of a refusal may be a change at the server, and without an answer only the record tells.
        this.reload().catch(logError);
        throw error;
      }
    });
  }

  /** Before something is built on the record: as the server has it now, also in the forms. */
  async latest(): Promise<UserRecord> {
    await this.reload().catch((cause: unknown) => {
      throw isUnanswered(cause) ? new Error(NOT_SENT, { cause }) : cause;
    });
    // A form that follows an input is a rendering late.
    this.app.tick();
    const user = this.user();
    if (!user) throw new Error('Nobody is signed in');
    return user;
  }

  /** The server works some of it out, such as the city and the position of a picked address. */
  private async keep({ address, ...fields }: UserChanges): Promise<void> {
    const { street } = address ?? {};
    const text = typeof street === 'string' ? street : (street?.formatted_address ?? '');
    this.change({ ...fields, ...(address && { address: { ...this.user()?.address, ...address, street: text } }) });
    const { otherAddresses, schedule, availability_schedule: days } = fields;
    if (address ?? otherAddresses ?? schedule ?? days) await this.reload().catch(logError);
  }
}
