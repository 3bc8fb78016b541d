/*
 * Sends the requests about certificates, sub-skills, training and bulletins through the `api`
 * field inherited from `UserBusinessCalls`, and returns the replies as they come. Values in an
 * address go through the `path` tag, while addresses without values are plain strings. The one
 * method that sends nothing reads sub-skill names out of an error text.
 */
import type { Certificate, CertificateSpecification } from '@app/records/users/certificate';
import { path } from '@app/core/server/server-call';
import { extractSubSkillsFromErrorMessage } from './sub-skill-refusal';
import { UserBusinessCalls } from './user-business-calls';
import type { CertificateUploadReply } from '@app/records/requests/user-requests';

/** Credentials, sub-skills, training and bulletins; callers reach them through `UserService`. */
export class UserCredentialCalls extends UserBusinessCalls {
  /** Deleted ones included. */
  fetchStafferCertificates(stafferId: string): Promise<Certificate[]> {
    return this.api.httpGetRequest(path`/api/certificates/getAllCertificatesByStafferId/${stafferId}?showDeleted=true`);
  }
  fetchStafferCertificatesByType(stafferId: string, type: string): Promise<Certificate[]> {
    return this.api.httpGetRequest(path`/api/certificates/getStafferCertificateByType/${stafferId}?type=${type}`);
  }
  getCertificatesJSON(type: string): Promise<CertificateSpecification> {
    return this.api.httpGetRequest(path`/api/certificates/certificates-json?type=${type}`);
  }
  /**
   * The flag is sent in both cases, so `false` is stated in the query and not left out.
   */
  getApprovedCertificatesOfStaffer(stafferId: string, isCOVID: boolean): Promise<Certificate[]> {
    return this.api.httpGetRequest(
      path`/api/certificates/getApprovedCertificatesOfStaffer/${stafferId}/?isCOVID=${isCOVID}`,
    );
  }
  /** Rejects when a credential that the worker's skills ask for is missing. */
  checkRequiredCertificateIsUploaded(): Promise<unknown> {
    return this.api.httpGetRequest('/api/certificates/checkRequiredCertificateIsUploaded');
  }
  /**
   * The form is the body as it stands. Its field names are therefore the caller's responsibility.
   */
  uploadMultipleCertificates(formData: FormData): Promise<CertificateUploadReply> {
    return this.api.httpPostRequest('/api/certificates/uploadMultipleCertificates', formData);
  }
  replaceCertificate(formData: FormData): Promise<unknown> {
    return this.api.httpPutRequest('/api/certificates/update', formData);
  }
  removeCertificate(userId: string, certificateId: string, isCOVID: boolean): Promise<unknown> {
    return this.api.httpDeleteRequest(
      path`/api/certificates/deleteCertificate/${userId}/${certificateId}/?isCOVID=${isCOVID}`,
    );
  }
  uploadCertificates(formData: FormData): Promise<unknown> {
    return this.api.httpPostRequest('/api/users/uploadCertificates', formData);
  }
  /**
   * `_userId` is accepted but not sent. The certificate's id goes out twice, in the address and in
   * the body.
   */
  removeCertificateForStaffer(_userId: string, certificateId: string, type: string): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/certificates/removeRejectedCertificateForStaffer/${certificateId}`, {
      certificateId,
      type,
    });
  }

  /**
   * Gives objects with a `name`, whereas `createSubSkillsRequest` takes one text, so a caller has
   * to join the names first.
   */
  getSubSkills(): Promise<{ name: string }[]> {
    return this.api.httpGetRequest('/api/industries/subSkill/list');
  }
  /** `subSkills`: names in one text, separated by commas. */
  createSubSkillsRequest(userId: string, subSkills: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/users/subSkillsRequest/forContractor/', { userId, subSkills });
  }
  /**
   * The bare name inside means the imported function, not this method, so it doesn't call itself.
   * "You do not have the required subskills (a, b) to work this shift." gives "a, b"; a text with
   * none of the known phrases comes back merely trimmed.
   */
  extractSubSkillsFromErrorMessage(text: string): string {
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
    return this.api.httpPostRequest(path`/api/bulletin-templates/${bulletinId}/compile`, { role });
  }
}
