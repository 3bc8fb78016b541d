import { VULNERABLE_SECTOR_CHECK, VULNERABLE_SECTOR_CHECK_RECEIPT } from './certificate-catalogue';
import type { Certificate, CertificatesByType } from '@app/records/users/certificate';
import { countRejected, removeDeleted } from './rejected-certificates';

/** How far a worker is with what a step asks for; screens compare the numbers. */
export const RequirementStatus = {
  notuploaded: 0,
  missing: 1,
  fail: 2,
  pending: 3,
  pass: 4,
  block: 5,
  unblock: 6,
} as const;

export type RequirementStatus = (typeof RequirementStatus)[keyof typeof RequirementStatus];

const RECORD_CHECKS: readonly string[] = [VULNERABLE_SECTOR_CHECK, VULNERABLE_SECTOR_CHECK_RECEIPT];

const isRejected = ({ markCertificateAsRejected: mark }: Certificate): boolean => Boolean(mark?.isRejected);
/** Only an upload that the server calls neither expired nor deleted; a flag that it left out doesn't say so. */
const isLive = ({ isExpired, markCertificateAsRejected: mark }: Certificate): boolean =>
  isExpired === false && mark?.isDeleted === false;

/** The status over all uploads, those that nothing asks for included; `bypass` frees from the record checks. */
export function evaluateCertificateCompletion(
  required: readonly string[],
  uploads: CertificatesByType,
  bypass: boolean,
): RequirementStatus {
  const types = Object.keys(uploads);
  const names = updateVSCRequiredCheck(required, types);
  if (!bypass && checkMandatoryCertificates(names, uploads) === RequirementStatus.block) {
    return RequirementStatus.block;
  }
  if (!types.length) return RequirementStatus.notuploaded;
  if (names.some((name) => !types.includes(name))) return RequirementStatus.missing;
  // The first type that is missing or refused decides.
  const statuses = Object.values(uploads).map(statusOfType);
  return (
    statuses.find((status) => status === RequirementStatus.missing || status === RequirementStatus.fail) ??
    (statuses.includes(RequirementStatus.pending) ? RequirementStatus.pending : RequirementStatus.pass)
  );
}

function statusOfType(uploads: readonly Certificate[]): RequirementStatus {
  const live = uploads.filter(isLive);
  const accepted = live.filter((upload) => !isRejected(upload));
  if (!live.length) return RequirementStatus.missing;
  if (!accepted.length) return RequirementStatus.fail;
  return accepted.some(({ isApprove }) => isApprove) ? RequirementStatus.pass : RequirementStatus.pending;
}

/** Where a check and its receipt are both asked for, either will do. */
function updateVSCRequiredCheck(required: readonly string[], uploaded: readonly string[]): string[] {
  if (!required.includes(VULNERABLE_SECTOR_CHECK_RECEIPT)) return [...required];
  if (uploaded.includes(VULNERABLE_SECTOR_CHECK)) {
    return markCertificateRequirementAsOptional(required, VULNERABLE_SECTOR_CHECK_RECEIPT);
  }
  return uploaded.includes(VULNERABLE_SECTOR_CHECK_RECEIPT)
    ? markCertificateRequirementAsOptional(required, VULNERABLE_SECTOR_CHECK)
    : [...required];
}

function markCertificateRequirementAsOptional(names: readonly string[], optional: string): string[] {
  return names.filter((name) => name !== optional);
}

/** Whether a record check that is asked for stands in the way; one that waits for review doesn't. */
function checkMandatoryCertificates(
  required: readonly string[],
  uploads: CertificatesByType,
): typeof RequirementStatus.block | typeof RequirementStatus.unblock {
  const isAsked = RECORD_CHECKS.some((name) => required.includes(name));
  const isHeld = RECORD_CHECKS.some((name) =>
    removeDeleted(uploads[name] ?? []).some((upload) => !upload.isExpired && !isRejected(upload)),
  );
  return isAsked && !isHeld ? RequirementStatus.block : RequirementStatus.unblock;
}

/** Whether all that stands of a type has run out. */
export function hasExpired(uploads: readonly Certificate[] = []): boolean {
  const standing = removeDeleted(uploads);
  return standing.length > 0 && standing.every(({ isExpired }) => isExpired);
}

/** The status of one type for the count of credentials: an upload that waits for review passes. */
export function getCertificateStatus(name: string, uploads: CertificatesByType): RequirementStatus {
  const ofType = new Map(Object.entries(uploads)).get(name) ?? [];
  if (!ofType.length) return RequirementStatus.missing;
  if (!removeDeleted(ofType).length) return RequirementStatus.notuploaded;
  if (hasExpired(ofType)) return RequirementStatus.missing;
  return countRejected(ofType) ? RequirementStatus.fail : RequirementStatus.pass;
}

export interface CertificateAnalytics {
  totalCertificates: number;
  passedCertificates: number;
}

/** The totals are fixed figures, whatever the catalogue holds. */
export function getCertificateAnalytics(uploads: CertificatesByType, isHCW: boolean): CertificateAnalytics {
  const passed = Object.keys(uploads).filter((name) => getCertificateStatus(name, uploads) === RequirementStatus.pass);
  return { totalCertificates: isHCW ? 23 : 25, passedCertificates: passed.length };
}
