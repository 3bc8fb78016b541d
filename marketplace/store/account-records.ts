import type { CredentialRequirement } from '../../src/app/records/shifts/shift.ts';
import type { Certificate, VscProperties } from '../../src/app/records/users/certificate.ts';
import type { FriendReferral } from '../../src/app/records/users/referral.ts';
import { Records } from './records.ts';

export interface StoredCertificate extends Certificate {
  staffer: string;
  /** Unix seconds. */
  uploaded: number;
}

export interface StoredTeam {
  _id: string;
  name: string;
  code: string;
  /** Entity id. */
  entityId: string;
  staffers: string[];
}

export interface StoredReferral extends FriendReferral {
  /** The inviting worker. */
  staffer: string;
  code: string;
  /** The worker who registered with it. */
  registered?: string;
}

/** A paper that a worker opens first and signs later. */
export interface StoredPaper {
  _id: string;
  /** As the app wrote them: milliseconds of the waiver, seconds of the attestation. */
  viewed?: string;
  signed?: string;
  completed?: string;
  answers?: unknown;
}

export interface EmailCode {
  code: string;
  /** Unix seconds. */
  until: number;
}

export interface StoredRequirement extends CredentialRequirement {
  _id: string;
  entityId: string;
}

/** Records of accounts, credentials and teams. */
export class AccountRecords {
  readonly certificates = new Records<StoredCertificate, 'staffer'>({ staffer: ({ staffer }) => [staffer] });
  readonly teams = new Records<StoredTeam, 'entity'>({ entity: ({ entityId }) => [entityId] });
  readonly referrals = new Records<StoredReferral, 'staffer'>({ staffer: ({ staffer }) => [staffer] });
  readonly requirements = new Records<StoredRequirement, 'entity'>({ entity: ({ entityId }) => [entityId] });
  /** By worker id, as are all lists of papers. */
  readonly declarations = new Map<string, VscProperties>();
  readonly waivers = new Map<string, StoredPaper>();
  readonly attestations = new Map<string, StoredPaper>();
  readonly badgeRequests = new Map<string, { _id: string; created: string }[]>();
  /** Names asked for, not approved yet. */
  readonly pendingSubSkills = new Map<string, string[]>();
  /** Signed agreements by user id: PDFs in base64. */
  readonly agreements = new Map<string, string>();
  /** By address: the newest code counts. */
  readonly emailCodes = new Map<string, EmailCode>();
  /** User ids by the token of a mailed link. */
  readonly resetTokens = new Map<string, string>();
  /** Where a business's sign-up waits, by user id. */
  readonly signupStates = new Map<string, string>();
}
