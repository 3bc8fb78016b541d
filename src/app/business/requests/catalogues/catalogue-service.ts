/*
 * Reads the tasks and patients out of the signed-in user's session and sends changes to them
 * through the user service. Each change goes through one private method, which gives the action
 * runner a key, the sending step, a failure text and a way to reload the session. Sending fails
 * unless the reply is 'success'. The saves that take a function first wait for the latest session
 * and only then call it, so the form is read last. Patient changes also dispatch a store action.
 */
import { Service, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { addPatientAction, removePatientAction, updatePatientAction } from '@app/core/store/auth-actions';
import type { CompanyTask, Patient } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';

/**
 * An entry without an `_id` is a new one; saving uses this to choose between adding and editing.
 */
type Unsaved<T> = Omit<T, '_id'> & { _id?: string };

const FAILED = { heading: 'Error', message: 'Something went wrong, please try again' };

/** The given entry as the catalogue has it now. */
export function entryNow<T extends { _id: string }>(entries: readonly T[], given?: T): T | undefined {
  // Without a given entry the id compared is undefined, no entry matches and the result is
  // undefined. An entry that is no longer in the list falls back to the given one, so a form
  // opened for it keeps its texts.
  return entries.find(({ _id }) => _id === given?._id) ?? given;
}

/** Any other reply is a failure too, and not one worded for people. */
function expectSuccess(reply: string): void {
  // Throwing makes the sending promise reject, where a returned reply would count as a result.
  if (reply !== 'success') throw new RangeError(`The server answered "${reply}"`);
}

/** The patients and tasks that a home-care business keeps. Each change is true once the server has it. */
@Service()
export class CatalogueService {
  private readonly users = inject(UserService);
  private readonly session = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly store = inject(Store);
  private readonly entityId = computed(() => this.session.user()?.entityId?._id ?? '');
  private readonly client = computed(() => this.session.user()?.entityId?.homecareClient);

  readonly tasks = computed(() => this.client()?.tasks ?? []);
  /**
   * The `||` is needed where `??` would not do: when `isTrue` is false the left side is false
   * itself, and `??` would let that through in place of a list.
   */
  readonly patients = computed(() => (this.client()?.isTrue && this.client()?.patients) || []);

  /** Like a patient's, a task's form is read once it has followed what the server has now. */
  saveTask(typed: () => Unsaved<CompanyTask>): Promise<boolean> {
    return this.change('save-task', {
      send: async () => {
        await this.session.latest();
        // Call this only after the await above. The id is split off so that an added task is sent
        // without one; an edit puts it back.
        const { _id, ...task } = typed();
        const id = this.entityId();
        expectSuccess(
          await (_id ? this.users.editCompanyTask(id, { ...task, _id }) : this.users.addNewTaskIntoCompany(id, task)),
        );
      },
    });
  }

  removeTask({ _id }: CompanyTask): Promise<boolean> {
    // The id is part of the key, so removals of two different tasks run under different keys.
    return this.change(`remove-task:${_id}`, {
      send: () => this.users.removeCompanyTask(this.entityId(), _id).then(expectSuccess),
    });
  }

  /** The patient as the server has stored it; nothing when that failed. */
  async addNewPatient(unsaved: Omit<Patient, '_id'>): Promise<Patient | undefined> {
    // Set from inside the sending step, because running a change answers only with a boolean. It
    // is assigned after the reply has been checked, so a failed one leaves it undefined.
    let added: Patient | undefined;
    await this.change('save-patient', {
      send: async () => {
        const { msg, patient } = await this.users.addNewPatientIntoCompany(this.entityId(), unsaved);
        expectSuccess(msg);
        return (added = patient);
      },
      after: (patient) => this.store.dispatch(addPatientAction({ patient })),
      failed: { heading: 'Error', message: 'Failed to add patient. Please try again.' },
    });
    return added;
  }

  async updatePatient(typed: () => Patient): Promise<Patient | undefined> {
    let updated: Patient | undefined;
    await this.change('save-patient', {
      send: async () => {
        // The wait has to come before `typed()`, or the patient would be built from entries older
        // than the server's.
        await this.session.latest();
        const patient = typed();
        expectSuccess(await this.users.editCompanyPatient(this.entityId(), patient));
        return (updated = patient);
      },
      after: (patient) => this.store.dispatch(updatePatientAction({ patient })),
    });
    return updated;
  }

  removePatient(patient: Patient): Promise<boolean> {
    return this.change(`remove-patient:${patient._id}`, {
      ask: {
        heading: `Deleting Patient (${patient.id})`,
        message: 'Are you sure you want to delete?',
        yes: 'Yes',
        no: 'No',
        imgURL: 'assets/images/alert.png',
        isDestructive: true,
      },
      send: () => this.users.removeCompanyPatient(this.entityId(), patient._id).then(expectSuccess),
      after: () => this.store.dispatch(removePatientAction({ patient })),
    });
  }

  private change<T>(key: string, action: Action<T>): Promise<boolean> {
    // The order of the spread sets what an action may override: its own `failed` replaces the
    // general text, as adding a patient does, while `reload` comes last and is the session's for
    // every change.
    return this.actions.run(key, { failed: FAILED, ...action, reload: () => this.session.reload() });
  }
}
