export interface Certificate {
  _id: string;
  /** The credential's name. */
  type: string;
  /** Ends in the file's extension. */
  url: string;
  isApprove: boolean;
  isExpired: boolean;
  /** Unix seconds. */
  issueDate?: number | null;
  expiryDate?: number | null;
  markCertificateAsRejected: { isRejected: boolean; isDeleted: boolean; reason?: string };
}

/** Uploads of one type; `rejectedFound` counts those rejected and not deleted. */
type CertificateList = Certificate[] & { rejectedFound?: number };

export type CertificatesByType = Record<string, CertificateList>;

export type CertificateDateKey = 'issueDate' | 'expiryDate';

/** Validity texts are a number and a unit: "6 months". */
export interface CertificateDateRule {
  key: CertificateDateKey;
  displayName: string;
  validationPeriod: { validity: string }[];
}

export interface CertificateSpecification {
  /** Empty: the type needs no dates. */
  datesRequired: Partial<Record<CertificateDateKey, CertificateDateRule>>;
  declarationSigningDuration?: { showDeclPopupTill: string }[];
}

export interface VscProperties {
  /** Unix seconds; 0 or missing: no declaration. */
  vscDeclarationExpiry?: number;
  byPassVSCFlow?: boolean;
}

export interface VscDeclarationRequest {
  type: 'vsc-declaration';
  certificateType: string;
  issueDate?: number;
  certificateId?: string;
}

/** The date that stays as it is goes as null. */
export interface DocumentValidityUpdate {
  stafferId: string;
  type: string;
  issueDate: number | null;
  expiryDate: number | null;
}

export interface RequestLetterOrder {
  timeZone: string;
  skills: string[];
  type: 'vsc-request';
  city: string;
}
