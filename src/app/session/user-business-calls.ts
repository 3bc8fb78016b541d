/*
 * Turns ids and bodies into requests on the server's user and entity addresses, and hands back the
 * promise that `HttpPromiseService` gives. It keeps no state and updates no held record, so a
 * caller that shows the signed-in user's data has to refresh that copy itself.
 * `UserCredentialCalls` builds on it and sends its own requests through the same `api` field.
 */
import { inject } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import type { CompanyTask, Patient } from '@app/records/users/user-record';
import type {
  BlockRequest,
  CardListReply,
  CheckoutToken,
  PatientAddedReply,
} from '@app/records/requests/user-requests';

/** Cards, block lists, home-care tasks and patients; callers reach them through `UserService`. */
export class UserBusinessCalls {
  /**
   * Protected because the subclass sends through it too. `inject` needs an injection context, so a
   * plain `new` outside one throws.
   */
  protected readonly api = inject(HttpPromiseService);

  getCardList(userId: string): Promise<CardListReply> {
    return this.api.httpGetRequest(path`/api/users/cardList/${userId}`);
  }
  /**
   * Here `token` is a whole checkout object, in `addCard` a string. Both travel under the same
   * key, but to different addresses and by different verbs.
   */
  userCreditCardAdd(userId: string, token: CheckoutToken): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/users/checkout/all/${userId}`, { token });
  }
  /** `token` is the id of a card source. */
  addCard(userId: string, token: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/addCard/${userId}`, { token });
  }
  setDefaultCard(userId: string, cardId: string): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/users/setDefaultCard/${userId}`, { cardId });
  }

  /** Business users, each with its entity's name. */
  listForBlockingClients<T>(stafferId: string): Promise<T[]> {
    return this.api.httpGetRequest(path`/api/users/list/unblocked/?findListOf=entities&stafferId=${stafferId}`);
  }
  /**
   * The other direction: staffers, looked up for an entity. `T` is the caller's word for the rows;
   * nothing checks them at run time.
   */
  listForBlockingRostlies<T>(entityId: string): Promise<T[]> {
    return this.api.httpGetRequest(path`/api/users/list/unblocked/?findListOf=staffers&entityId=${entityId}`);
  }
  blockbyId(userId: string, body: BlockRequest): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/users/blockbyId/${userId}`, body);
  }
  unblockbyId(userId: string, body: BlockRequest): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/users/unblockbyId/${userId}`, body);
  }

  addNewTaskIntoCompany(entityId: string, task: Omit<CompanyTask, '_id'>): Promise<string> {
    return this.api.httpPostRequest(path`/api/entitys/${entityId}/tasks`, { task });
  }
  editCompanyTask(entityId: string, task: CompanyTask): Promise<string> {
    return this.api.httpPutRequest(path`/api/entitys/${entityId}/tasks/${task._id}`, { task });
  }
  /** "success" when removed. */
  removeCompanyTask(entityId: string, taskId: string): Promise<string> {
    return this.api.httpDeleteRequest(path`/api/entitys/${entityId}/tasks/?taskId=${taskId}`);
  }
  /**
   * Names the task as `task` in the query, where `removeCompanyTask` says `taskId`.
   */
  removeTaskFromCompany(entityId: string, taskId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/entitys/${entityId}/tasks?task=${taskId}`);
  }

  /**
   * The patient is the body itself here, while `editCompanyPatient` wraps it in `patient`.
   */
  addNewPatientIntoCompany(entityId: string, patient: Omit<Patient, '_id'>): Promise<PatientAddedReply> {
    return this.api.httpPostRequest(path`/api/entitys/${entityId}/patient`, patient);
  }
  editCompanyPatient(entityId: string, patient: Patient): Promise<string> {
    return this.api.httpPutRequest(path`/api/entitys/${entityId}/patient/${patient._id}`, { patient });
  }
  removeCompanyPatient(entityId: string, patientId: string): Promise<string> {
    return this.api.httpDeleteRequest(path`/api/entitys/${entityId}/patient/${patientId}`);
  }
}
