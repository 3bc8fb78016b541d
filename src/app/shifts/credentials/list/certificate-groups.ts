/*
 * Builds the checklist of credentials as plain data: groups with a heading, each holding rows with
 * a label and a state. Catalogue lists become rows through one inner function, which joins each
 * name with the worker's uploads and needs. Required names that no group shows are then added to
 * "Other", and empty groups are dropped last.
 */
import type { CertificatesByType } from '@app/records/users/certificate';
import * as catalogue from '../certificate-catalogue';
import { getCertificateStatus, hasExpired, RequirementStatus } from '../requirement-status';

export const certState = {
  passed: 'PASSED',
  rejected: 'REJECTED',
  expired: 'EXPIRED',
  deleted: 'DELETED',
  missing: 'MISSING',
} as const;
type CertState = (typeof certState)[keyof typeof certState];

export interface CertificateGroup {
  /** A key of the language files, or the text itself. */
  heading: string;
  /**
   * Marks the heading; a row carries a mark of its own.
   */
  isRequired?: boolean;
  /** One of its rows will do. */
  isRecordCheck?: boolean;
  rows: { name: string; label: string; isRequired: boolean; state: CertState }[];
}

interface Needs {
  required: readonly string[];
  isHCW: boolean;
  isVSCRequired: boolean;
  region?: string;
}

const { VULNERABLE_SECTOR_CHECK: CHECK, VULNERABLE_SECTOR_CHECK_RECEIPT: RECEIPT } = catalogue;

/**
 * A status without an entry here is shown as missing.
 */
const STATES: Partial<Record<RequirementStatus, CertState>> = {
  [RequirementStatus.pass]: certState.passed,
  [RequirementStatus.fail]: certState.rejected,
  [RequirementStatus.notuploaded]: certState.deleted,
};

export function certificateGroups(uploads: CertificatesByType, needs: Needs): CertificateGroup[] {
  // Expiry is tested before the status, so an expired credential shows as such whatever its status
  // would be.
  const rows = (entries: readonly { name: string; displayName?: string }[], required = needs.required) =>
    entries.map(({ name, displayName }) => ({
      name,
      label: catalogue.credentialTitle(name, needs.region, displayName),
      isRequired: required.includes(name),
      state: hasExpired(uploads[name])
        ? certState.expired
        : (STATES[getCertificateStatus(name, uploads)] ?? certState.missing),
    }));
  // The empty list keeps both rows unmarked: the requirement is on the group, and either document
  // meets it.
  const recordChecks = rows([{ name: CHECK }, { name: RECEIPT }], []);
  // Healthcare workers start with an empty group here, which can still receive rows below.
  const others = { heading: 'Other', rows: needs.isHCW ? [] : rows(catalogue.otherCertificates) };
  const groups: CertificateGroup[] = [
    { heading: 'PROFILE.COVID credential', isRequired: true, rows: rows(catalogue.covidCertificates) },
    ...(needs.isVSCRequired ? [{ heading: CHECK, isRequired: true, isRecordCheck: true, rows: recordChecks }] : []),
    {
      heading: 'PROFILE.Healthcare Credentials',
      rows: rows(catalogue.healthcareCertificates.filter(({ name }) => name !== CHECK)),
    },
    others,
    { heading: 'PROFILE.Dietary aide credentials', rows: rows(catalogue.dietaryaideCertificates) },
    { heading: 'PSW/UCP credentials', rows: rows(catalogue.pswCertificates) },
  ];
  // The server may ask for one that the lists don't know: without a row nobody could upload it.
  const shown = groups.flatMap((group) => group.rows.map(({ name }) => name));
  // `others` is already among the groups, so pushing into its array is enough. A required record
  // check lands here too when `isVSCRequired` is false, since its own group is then absent.
  others.rows.push(...rows(needs.required.filter((name) => !shown.includes(name)).map((name) => ({ name }))));
  // Has to come after the push, or "Other" would be lost before its rows arrive.
  return groups.filter((group) => group.rows.length);
}
