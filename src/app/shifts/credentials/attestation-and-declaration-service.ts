import { Service, inject } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import type { PdfAttachmentReply } from '@app/records/money/staffer-invoice';
import type {
  Certificate,
  DocumentValidityUpdate,
  RequestLetterOrder,
  VscDeclarationRequest,
  VscProperties,
} from '@app/records/users/certificate';

/** The paperwork of record checks: dates of credentials, signed declarations, the letter to the police. */
@Service()
export class AttestationAndDeclarationService {
  private readonly api = inject(HttpPromiseService);

  updateDocumentValidityDate(certificateId: string, body: DocumentValidityUpdate): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/certificates/updateDocumentValidityDate/${certificateId}`, body);
  }
  /** The worker's live uploads of a type that were issued within the last "6" "months", say. */
  doesContractorHasVSCWithinXYears(
    workerId: string,
    type: string,
    period: string,
    duration: string,
  ): Promise<Certificate[]> {
    return this.api.httpGetRequest(
      path`/api/certificates/checkCertificateByExpiryDateRange/${workerId}` +
        path`?type=${type}&period=${period}&duration=${duration}`,
    );
  }
  updateDeclarationSignedDate(workerId: string, body: VscDeclarationRequest): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/attestationsAndDeclarations/${workerId}`, body);
  }
  generateRequestLetter(
    workerId: string,
    timeZone: string,
    skills: string[],
    type: RequestLetterOrder['type'],
    city: string,
  ): Promise<PdfAttachmentReply> {
    const order: RequestLetterOrder = { timeZone, skills, type, city };
    return this.api.httpPostRequest(path`/api/attestationsAndDeclarations/vsc-request/${workerId}`, order);
  }
  /** Only the first element counts; an empty list: no declaration. */
  fetchContractorVSCProperties(workerId: string): Promise<VscProperties[]> {
    return this.api.httpGetRequest(path`/api/attestationsAndDeclarations/${workerId}`);
  }
}
