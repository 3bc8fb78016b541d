/*
 * Maps each user-related operation to one server address, verb and body, and returns the reply
 * without keeping it. Two transports are in use: `HttpPromiseService` for promises and
 * `HttpService` for observables, so the return type tells which one a method takes. Nothing here
 * writes to the store. `SignedInUser` wraps `me` and the calls that change the user's own record
 * or entity: it puts them in order and refreshes the held copy afterwards. Code that calls those
 * methods directly goes without both.
 */
import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { HttpService } from '@app/core/server/http-service';
import { isYes, path, queryOf } from '@app/core/server/server-call';
import type { TokenReply } from '@app/core/store/auth-actions';
import type { PdfAttachmentReply } from '@app/records/money/staffer-invoice';
import type {
  AvailabilityUpdate,
  BlockRequest,
  BusinessSignupCredentials,
  CardListReply,
  CertificateUploadReply,
  CheckoutToken,
  ContractEmailRequest,
  EntityChanges,
  PatientAddedReply,
  StafferProfileData,
  UserChanges,
} from '@app/records/requests/user-requests';
import type { Certificate, CertificateSpecification } from '@app/records/users/certificate';
import type { CompanyTask, Patient, UserRecord, UserType, Address } from '@app/records/users/user-record';
import { extractSubSkillsFromErrorMessage } from './sub-skill-refusal';

/** The server's calls about users. Failures reach the caller unchanged. */
@Service()
export class UserService {
  /**
   * Carries the methods that return a `Promise`.
   */
  private readonly api = inject(HttpPromiseService);
  /**
   * Carries the methods that return an `Observable`; callers that want a promise wrap them in
   * `firstValueFrom`, as `SignedInUser.fetch` does with `me`.
   */
  private readonly http = inject(HttpService);

  // Account and profile

  me(): Observable<UserRecord> {
    return this.http.httpGetRequest('/api/users/me');
  }
  /**
   * Asks the same address as `me`, but as a promise. The answer skips the ordering in
   * `SignedInUser.fetch` and doesn't reach the store, so it may differ from the record that
   * screens show.
   */
  getUser(): Promise<UserRecord> {
    return this.api.httpGetRequest('/api/users/me');
  }
  /** Like the next three, for `SignedInUser` and the hiring of workers alone. */
  updateUserPromise(userId: string, { __v, ...fields }: UserChanges): Promise<unknown> {
    // `__v` was split off in the parameter list and stays behind: `{ __v: 4, schedule }` goes out
    // as `{ schedule }`. The caller's object isn't altered.
    return this.api.httpPutRequest(path`/api/users/${userId}`, fields);
  }
  updateStafferAvailability(userId: string, body: AvailabilityUpdate): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/updateStafferAvailability`, body);
  }
  /**
   * `Omit` acts on types alone. An `Address` that still has its `type`, such as the one
   * `SignedInUser` passes, is accepted and sent with it.
   */
  updateStafferAddress(userId: string, body: Omit<Address, 'type'>): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/updateStafferAddress`, body);
  }
  /**
   * Takes the id of the entity, not of the user; `SignedInUser.saveBusiness` passes the `_id` of
   * the user's `entityId`. Unlike in `updateUserPromise`, no field is taken out of the body.
   */
  updateEntity(entityId: string, body: Partial<EntityChanges>): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/entitys/${entityId}`, body);
  }
  /**
   * The new name travels in the address, ahead of the id, and the body is empty. Mixing up the two
   * string arguments would still compile.
   */
  updateUserName(userId: string, username: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/username/${username}/${userId}`, {});
  }
  /** Blocks the signed-in worker. */
  markBlocked(): Observable<unknown> {
    return this.http.httpPostRequest('/api/users/markBlocked', {});
  }

  /**
   * Resolving the signup's token into a session is left to the caller; this only delivers the
   * reply.
   */
  createUser(account: BusinessSignupCredentials): Observable<TokenReply> {
    return this.http.httpPostRequest('/api/users/createUser', account);
  }
  updateUserSignupPendingState(userId: string, body: { signupStatePending: string }): Observable<unknown> {
    return this.http.httpPostRequest(path`/api/users/updateUserSignupPendingState/${userId}`, body);
  }
  sendContractToEmail(body: ContractEmailRequest): Observable<unknown> {
    return this.http.httpPostRequest('/api/users/contractSend/all', body);
  }
  /**
   * The reply is typed as a full user record, but it has to be put into the store by whoever
   * subscribes.
   */
  addCompanyLogo(formData: FormData): Observable<UserRecord> {
    return this.http.httpPostRequest('/api/users/avatar', formData);
  }

  /** Invites somebody to a team; `linkCode` is its join link or code. */
  sendUserInvitationEmail(userId: string, body: { email: string; linkCode: string }): Promise<unknown> {
    return this.api.httpPatchRequest(path`/api/users/sendEmail/${userId}`, body);
  }
  getProfileInfo(stafferId: string): Promise<StafferProfileData> {
    return this.api.httpGetRequest(path`/api/users/${stafferId}/view-staffer-profile-data`);
  }
  getContract(userId: string): Promise<PdfAttachmentReply> {
    return this.api.httpGetRequest(path`/api/users/stafferContract/download/${userId}`);
  }
  /** The server knows the worker by the token. */
  getPhysicalBadge(_userId: string, skill: string, entityId?: string): Promise<PdfAttachmentReply> {
    // `_userId` only holds its place in the parameter list, so the skill must stay the second
    // argument.
    return this.api.httpGetRequest(path`/api/physical-badge/download?skill=${skill}&entityId=${entityId}`);
  }
  updateUserAggregatedRatings(userId: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/aggregated_rating`, {});
  }
  applyForBadge(userId: string, hasAppliedForBadge: boolean, requestForAddressUpdate: boolean): Promise<unknown> {
    // Both flags are in the body every time, also when they are `false`.
    const body = { hasAppliedForBadge, requestForAddressUpdate };
    return this.api.httpPutRequest(path`/api/users/applyForBadge/${userId}`, body);
  }

  /** Rejects with the server's text when an account of that kind has the address. */
  ensureEmailNotExists(email: string, accountType: UserType): Promise<unknown> {
    // The email goes in the body and only the kind of account in the query. What matters to
    // callers is whether the promise resolves or rejects; its value is untyped.
    return this.api.httpPostRequest(path`/api/users/ensureEmailNotExists?accountType=${accountType}`, { email });
  }
  ensureCompanyNameNotExists(companyName: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/users/ensureCompanyNameNotExists', { companyName });
  }
  /** Whether the business may post without a card on file. */
  async isUserExistInWhiteList(email: string, userId: string): Promise<boolean> {
    // `isYes` turns the reply into a boolean. A failed request rejects and doesn't count as
    // `false`, so callers must handle "not listed" and "couldn't ask" separately.
    return isYes(await this.api.httpPostRequest('/api/createUserFromAdmin/checkEmails', { email, userId }));
  }
  /**
   * Hands on the reply object as it is: callers read `status` themselves, where
   * `isUserExistInWhiteList` already gives a boolean.
   */
  checkEmailWhiteListStatus(email: string): Observable<{ status: boolean }> {
    return this.http.httpPostRequest('/api/createUserFromAdmin/checkEmailStatus', { email });
  }
  sendCodeToVerifyEmail(email: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/pendingEmailAddressVerification/', { email });
  }
  /**
   * The counterpart for somebody without an account yet: the email popup uses it when
   * `isUserAuthenticated` is false. Both variants send the same body, so only the address tells
   * them apart.
   */
  sendCodeToVerifyEmailSignup(email: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/pendingEmailAddressVerification/signup', { email });
  }
  /** "verified": payouts by e-transfer are set up. */
  setupETransferWithCode(code: string): Promise<{ message: string }> {
    // A resolved promise isn't success in itself. The caller has to compare `message`, since a
    // reply such as "pending" resolves as well.
    return this.api.httpPostRequest('/api/berkeleyPayment/e-transfer/setup-with-code', { code });
  }

  // Credentials, sub-skills, training and bulletins

  /** Deleted ones included. */
  fetchStafferCertificates(stafferId: string): Promise<Certificate[]> {
    // `showDeleted` is fixed to true, so a caller that wants only the current ones has to filter
    // the list.
    return this.api.httpGetRequest(path`/api/certificates/getAllCertificatesByStafferId/${stafferId}?showDeleted=true`);
  }
  fetchStafferCertificatesByType(stafferId: string, type: string): Promise<Certificate[]> {
    return this.api.httpGetRequest(path`/api/certificates/getStafferCertificateByType/${stafferId}?type=${type}`);
  }
  getCertificatesJSON(type: string): Promise<CertificateSpecification> {
    return this.api.httpGetRequest(path`/api/certificates/certificates-json?type=${type}`);
  }
  getApprovedCertificatesOfStaffer(stafferId: string, isCOVID: boolean): Promise<Certificate[]> {
    return this.api.httpGetRequest(
      path`/api/certificates/getApprovedCertificatesOfStaffer/${stafferId}/?isCOVID=${isCOVID}`,
    );
  }
  /** Rejects when a credential that the worker's skills ask for is missing. */
  checkRequiredCertificateIsUploaded(): Promise<unknown> {
    return this.api.httpGetRequest('/api/certificates/checkRequiredCertificateIsUploaded');
  }
  uploadMultipleCertificates(formData: FormData): Promise<CertificateUploadReply> {
    return this.api.httpPostRequest('/api/certificates/uploadMultipleCertificates', formData);
  }
  /** A photo of the phone's camera, under "images"; its dates are Unix seconds. */
  uploadCertificatePhoto(
    query: { type: string; issueDate?: number; expiryDate?: number },
    photo: FormData,
  ): Promise<unknown> {
    // Here the details of the photo go in the query, while the address is the same as for
    // `uploadMultipleCertificates`. `queryOf` builds the whole query, hence a plain template and
    // not `path`, which would get it as a single value. JavaScript times need dividing by 1000
    // first: 86400000 ms becomes 86400.
    return this.api.httpPostRequest(`/api/certificates/uploadMultipleCertificates?${queryOf(query)}`, photo);
  }
  replaceCertificate(formData: FormData): Promise<unknown> {
    // The address carries no id, so the form data has to say which credential is meant.
    return this.api.httpPutRequest('/api/certificates/update', formData);
  }
  removeCertificate(userId: string, certificateId: string, isCOVID: boolean): Promise<unknown> {
    return this.api.httpDeleteRequest(
      path`/api/certificates/deleteCertificate/${userId}/${certificateId}/?isCOVID=${isCOVID}`,
    );
  }
  uploadCertificates(formData: FormData): Promise<unknown> {
    // A separate address under `users`, with an untyped reply; `uploadMultipleCertificates` posts
    // under `certificates` and gives a typed one.
    return this.api.httpPostRequest('/api/users/uploadCertificates', formData);
  }
  removeCertificateForStaffer(_userId: string, certificateId: string, type: string): Promise<unknown> {
    // Only the certificate's id and its type reach the server; `_userId` is ignored.
    return this.api.httpPutRequest(path`/api/certificates/removeRejectedCertificateForStaffer/${certificateId}`, {
      certificateId,
      type,
    });
  }

  getSubSkills(): Promise<{ name: string }[]> {
    return this.api.httpGetRequest('/api/industries/subSkill/list');
  }
  /** `subSkills`: names in one text, separated by commas. */
  createSubSkillsRequest(userId: string, subSkills: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/users/subSkillsRequest/forContractor/', { userId, subSkills });
  }
  extractSubSkillsFromErrorMessage(text: string): string {
    // Calls the imported function of the same name. It removes the first match of each known
    // phrase in turn and trims the rest, so the names keep their commas: "(a, b)" ends as "a, b".
    return extractSubSkillsFromErrorMessage(text);
  }

  createTrainingRequest(entityId: string, entityName: string, jobId: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/trainingRequest/', { entityId, entityName, jobId });
  }
  acknowledgeBulletin(entityId: string, bulletinId: string, skill: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/bulletin-acknowledgments', { entityId, bulletinId, skill });
  }
  /** Builds the bulletin's document for a role; `fileUrl` is its address. */
  assembleBulletin(bulletinId: string, role: string): Promise<{ fileUrl: string }> {
    // Only the document's address comes back; fetching or opening it is up to the caller.
    return this.api.httpPostRequest(path`/api/bulletin-templates/${bulletinId}/compile`, { role });
  }

  // Cards, block lists, home-care tasks and patients

  getCardList(userId: string): Promise<CardListReply> {
    return this.api.httpGetRequest(path`/api/users/cardList/${userId}`);
  }
  userCreditCardAdd(userId: string, token: CheckoutToken): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/users/checkout/all/${userId}`, { token });
  }
  /** `token` is the id of a card source. */
  addCard(userId: string, token: string): Promise<unknown> {
    // Sends the bare id by PUT, whereas `userCreditCardAdd` posts a whole checkout object under
    // the same key.
    return this.api.httpPutRequest(path`/api/users/addCard/${userId}`, { token });
  }
  setDefaultCard(userId: string, cardId: string): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/users/setDefaultCard/${userId}`, { cardId });
  }

  /** Business users, each with its entity's name. */
  listForBlockingClients<T>(stafferId: string): Promise<T[]> {
    // `findListOf` names the kind that is listed and the id the one who asks: entities for a
    // staffer here, staffers for an entity in the next method.
    return this.api.httpGetRequest(path`/api/users/list/unblocked/?findListOf=entities&stafferId=${stafferId}`);
  }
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
    // The id appears in the address and again inside the task, because the task is sent whole.
    return this.api.httpPutRequest(path`/api/entitys/${entityId}/tasks/${task._id}`, { task });
  }
  /** "success" when removed. */
  removeCompanyTask(entityId: string, taskId: string): Promise<string> {
    return this.api.httpDeleteRequest(path`/api/entitys/${entityId}/tasks/?taskId=${taskId}`);
  }
  removeTaskFromCompany(entityId: string, taskId: string): Promise<unknown> {
    // The query key is `task`, not `taskId` as in `removeCompanyTask`, and the result is untyped,
    // so it shouldn't be compared with "success" without a check.
    return this.api.httpDeleteRequest(path`/api/entitys/${entityId}/tasks?task=${taskId}`);
  }

  addNewPatientIntoCompany(entityId: string, patient: Omit<Patient, '_id'>): Promise<PatientAddedReply> {
    // Sends the patient unwrapped, unlike `editCompanyPatient`. The typed reply is where the
    // caller learns the outcome, as the new patient has no `_id` beforehand.
    return this.api.httpPostRequest(path`/api/entitys/${entityId}/patient`, patient);
  }
  editCompanyPatient(entityId: string, patient: Patient): Promise<string> {
    return this.api.httpPutRequest(path`/api/entitys/${entityId}/patient/${patient._id}`, { patient });
  }
  removeCompanyPatient(entityId: string, patientId: string): Promise<string> {
    return this.api.httpDeleteRequest(path`/api/entitys/${entityId}/patient/${patientId}`);
  }
}
