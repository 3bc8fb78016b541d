/*
 * Translates between the upload page and the server for one type of credential: it loads the held
 * files with their date rules, and sends, redates or removes a file. There are two ways to send:
 * send() builds the full form and can replace an earlier upload, while sendPhoto() passes the
 * dates beside a plain picture form. The service keeps no state, so a caller has to load again
 * after a change.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Certificate, CertificateSpecification } from '@app/records/users/certificate';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { AttestationAndDeclarationService } from '@app/shifts/credentials/attestation-and-declaration-service';
import { VULNERABLE_SECTOR_CHECK } from '@app/shifts/credentials/certificate-catalogue';
import { pictureForm } from '@app/ui/pictures/picture-form';
import type { CredentialDates } from './credential-dates-service';

/** The type of which a worker holds one file only. */
export const COVID = 'COVID';

export interface CredentialFiles {
  certificates: Certificate[];
  specification: CertificateSpecification;
}

export interface CredentialFile {
  type: string;
  file: File;
  dates: CredentialDates;
  /** The upload whose place it takes. */
  replaces?: string;
}

/** What the upload page asks of the server for one type of credential. */
@Service()
export class CredentialFilesService {
  private readonly users = inject(UserService);
  private readonly paperwork = inject(AttestationAndDeclarationService);

  async fetch(workerId: string, type: string): Promise<CredentialFiles> {
    // Both requests run at once. A 404 for the rules is turned into null, but any other failure of
    // either request rejects the whole load.
    const [certificates, specification] = await Promise.all([
      this.users.fetchStafferCertificatesByType(workerId, type),
      this.users.getCertificatesJSON(type).catch(withoutRules),
    ]);
    // Keeps the date rules only, with an empty object where there are none, so callers can list
    // the required dates without a null check.
    return { certificates, specification: { datesRequired: specification?.datesRequired ?? {} } };
  }

  /** The issue date of a record check also counts as the day of the worker's declaration. */
  async send(worker: UserRecord, upload: CredentialFile): Promise<void> {
    const { type, dates, replaces } = upload;
    const form = certificateUploadForm(worker, upload);
    // For a replacement the id is already known and is passed on once the server has accepted the
    // file. For a new upload it is the first entry under this type in the answer; if any part of
    // that path is absent, the id is undefined.
    const certificateId = replaces
      ? await this.users.replaceCertificate(form).then(() => replaces)
      : (await this.users.uploadMultipleCertificates(form)).certificateResult?.[type]?.[0]?._id;
    // The declaration needs the id of the stored file, so it can only follow the upload. Other
    // types, a missing id or a missing issue date end the work here.
    if (type !== VULNERABLE_SECTOR_CHECK || !certificateId || !dates.issueDate) return;
    await this.paperwork.updateDeclarationSignedDate(worker._id, {
      type: 'vsc-declaration',
      issueDate: dates.issueDate,
      certificateId,
      certificateType: type,
    });
  }

  /** A photo of the phone's camera, as one more file. */
  async sendPhoto({ type, file, dates: { issueDate, expiryDate } }: CredentialFile): Promise<void> {
    await this.users.uploadCertificatePhoto({ type, issueDate, expiryDate }, pictureForm(file));
  }

  changeDate(stafferId: string, { _id, type }: Certificate, dates: CredentialDates): Promise<unknown> {
    // The order matters: both dates start as null and the spread then overwrites those that were
    // given. With { expiryDate: 1700000000 } the server gets that number and a null issue date.
    return this.paperwork.updateDocumentValidityDate(_id, {
      stafferId,
      type,
      issueDate: null,
      expiryDate: null,
      ...dates,
    });
  }

  remove(workerId: string, { _id }: Certificate, isCOVID: boolean): Promise<unknown> {
    return this.users.removeCertificate(workerId, _id, isCOVID);
  }
}

/** A type that the server doesn't know needs no dates. */
function withoutRules(error: unknown): null {
  // Only this status means "no rules". Other errors go on, as otherwise a failed request would
  // look like a credential that needs no dates.
  if (error instanceof HttpErrorResponse && error.status === 404) return null;
  throw error;
}

function certificateUploadForm(worker: UserRecord, { type, file, dates, replaces }: CredentialFile): FormData {
  const form = new FormData();
  form.append(`certificates[${type}][0]`, file, file.name);
  form.append('type', type);
  form.append('userApproved', String(Boolean(worker.profile_approved)));
  form.append('province', worker.address?.province ?? '');
  // Form fields are text, so the seconds are written as a string: an issue date of 1700000000
  // becomes the field issueDate with "1700000000". With no dates, no field is added.
  for (const [key, date] of Object.entries(dates)) form.append(key, String(date));
  if (replaces) form.append('certificateId', replaces);
  return form;
}
