/*
 * Turns the steps of a worker's sign-up, profile and referrals into one HTTP request each and
 * hands back the promise of the reply. Nothing is remembered between calls: progress is kept by
 * the server, and callers pass the user's id where an address contains it. Values from callers
 * enter an address through the path tag, while fixed addresses are plain strings. Uploads take a
 * FormData that the caller has already filled.
 */
import { Service, inject } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import type { TokenReply } from '@app/core/store/auth-actions';
import type { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { WorkerSignupRequest } from '@app/records/onboarding/worker-signup-request';
import type { Quiz } from '@app/records/users/quiz';
import type { ActiveReferral, FriendReferral, ReferralContact } from '@app/records/users/referral';
import type { UserRecord, WorkerReference } from '@app/records/users/user-record';

/** The server's calls about a worker's sign-up and profile. */
@Service()
export class OnBoardingStafferService {
  private readonly api = inject(HttpPromiseService);

  /**
   * The reply has the same type as that of an e-mail login.
   */
  createUser(account: WorkerSignupRequest): Promise<TokenReply> {
    return this.api.httpPostRequest('/api/users/createUser', account);
  }
  /** Keeps where the worker got to, so that the next sign-in goes on there. */
  updateNavigationStep(userId: string, currentNavStep: NavigationStep): Promise<unknown> {
    // The step is sent under the name that guestGuard reads from the user later: with "quizGuide"
    // stored, a worker who isn't approved is led to /onboarding-staffer/quiz.
    return this.api.httpPutRequest(path`/api/users/updateRoute/${userId}`, { currentNavStep });
  }
  updateSkillsRate(userId: string, body: { skill: string; rate: number }): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/updateSkillsRate`, body);
  }
  /** Fails for a sign-up code that isn't valid. */
  verfiyCode(code: string): Promise<unknown> {
    return this.api.httpGetRequest(path`/api/users/verfiyCode/license/agreement/?code=${code}`);
  }

  /** The picture stands under "images". */
  addProfilePicture(form: FormData): Promise<UserRecord> {
    return this.api.httpPostRequest('/api/users/avatar', form);
  }
  /** The document stands under "file". */
  addResume(form: FormData): Promise<{ name: string; url: string }> {
    return this.api.httpPostRequest('/api/users/resume', form);
  }
  /** The category is the apparel item's own `name`. */
  addUnifromPicture(category: string, form: FormData): Promise<unknown> {
    // The category goes into the query string, while the form is the body.
    return this.api.httpPostRequest(path`/api/users/uploadUniformPhoto?category=${category}`, form);
  }

  getQuizQuestions(version: number): Promise<Quiz[]> {
    return this.api.httpGetRequest(path`/api/quizzes?version=${version}`);
  }
  /** Saves the references and writes to each of them. */
  addReferences(userId: string, references: readonly WorkerReference[] | object): Promise<unknown> {
    // Any object fits the parameter's type, so the compiler doesn't check the fields of the
    // references; they are sent as given.
    return this.api.httpPostRequest(path`/api/appInfo/sendEmailToReferences/${userId}`, references);
  }
  /** `dob`: "YYYY-MM-DD". */
  addBackgroundCheck(userId: string, body: { dob: string }): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/certn/${userId}`, body);
  }
  /** `file`: the contract, a PDF in base64. */
  sendContractToEmail(request: { user: UserRecord; file: string }): Promise<unknown> {
    return this.api.httpPostRequest('/api/users/contractSend/all', request);
  }
  /**
   * No user id is sent, neither in the address nor in the body, which is an empty object. The same
   * holds for requestIdVerification.
   */
  submitForApproval(): Promise<unknown> {
    return this.api.httpPostRequest('/api/users/submit-for-approval', {});
  }
  requestIdVerification(): Promise<unknown> {
    return this.api.httpPostRequest('/api/id-verification', {});
  }

  /**
   * The addresses of the referral calls are spelled "refferals" and have to match the server, so
   * don't change the spelling here alone.
   */
  addNewReferral(referral: { referralId: string; contacts: ReferralContact }): Promise<unknown> {
    return this.api.httpPostRequest('/api/refferals', referral);
  }
  resendInvite(referralId: string): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/refferals/resendInvite/${referralId}`, {});
  }
  /**
   * The list stands under "refferals" here but under "referrals" in the reply of
   * getActiveReferrals, so the two replies can't be read by the same code.
   */
  getFriendReferrals(): Promise<{ refferals: FriendReferral[] }> {
    return this.api.httpGetRequest('/api/refferals');
  }
  getActiveReferrals(): Promise<{ referrals: ActiveReferral[] }> {
    return this.api.httpGetRequest('/api/refferals/active');
  }
}
