/*
 * Serves the credential rules and a worker's certificates, and takes uploads, new dates and
 * deletions. Reading goes through certificatesOf, with deleted ones left out unless the worker
 * asks for them. Uploads and updates read their form through uploadOf, and changes to an existing
 * certificate first pass ownCertificate, so a worker reaches only their own. A new or replaced
 * document starts as not approved, and a business sees approved ones alone. Deleting sets a mark
 * and keeps the record.
 */
import type { StoredCertificate } from '../../store/account-records.ts';
import type { Calls, UserCall } from '../calls.ts';
import { COVID_CREDENTIAL, CREDENTIAL_RULES } from '../../data/credential-data.ts';
import {
  certificateFace,
  certificatesOf,
  hasRequiredCredentials,
  isDeleted,
  issuedWithin,
} from '../../rules/credentials.ts';
import { declarationCalls } from './declaration-calls.ts';
import { keepDocument } from '../../store/files.ts';
import type { Market } from '../../store/market.ts';
import { need, needNumber, notFound, notYours, refuse } from '../../basics/refusal.ts';
import { recipientOf } from '../../rules/shift-rules.ts';
import type { StoredUser } from '../../store/user-records.ts';

export function credentialCalls(calls: Calls): void {
  readingCalls(calls);
  uploadCalls(calls);
  declarationCalls(calls);
}

/**
 * As const gives the exact words as types, so a match from this list can be passed on as a unit.
 */
const UNITS = ['days', 'weeks', 'months', 'years'] as const;

/** Whether the business has anything to do with the worker: hired once, or applied to one of its shifts. */
const mayLookAt = (market: Market, { entityId }: StoredUser, worker: string): boolean =>
  market.entities.get(entityId).hired.includes(worker) ||
  market.shifts.by('entity', entityId).some((shift) => {
    // An application shows in either of two places, the recipient's status or the interested list,
    // so both are asked. Having merely received an offer is not enough.
    const status = recipientOf(shift, worker)?.status;
    return status === 'interested' || status === 'hired' || shift.interested.includes(worker);
  });

function readingCalls(calls: Calls): void {
  calls.user('main', 'GET /api/certificates/certificates-json', ({ query }) => {
    const type = query.text('type');
    // An unknown type is answered with not found, while no type at all gives the whole table.
    return type ? (CREDENTIAL_RULES[type] ?? notFound()) : CREDENTIAL_RULES;
  });

  calls.worker('main', 'GET /api/certificates/getAllCertificatesByStafferId/:me', ({ market, me, query }) => {
    const certificates = certificatesOf(market, me._id);
    return query.flag('showDeleted') ? certificates : certificates.filter((certificate) => !isDeleted(certificate));
  });

  calls.worker('main', 'GET /api/certificates/getStafferCertificateByType/:me', ({ market, me, query }) => {
    const type = need(query.text('type'), 'type');
    return certificatesOf(market, me._id, type).filter((certificate) => !isDeleted(certificate));
  });

  calls.user(
    'main',
    'GET /api/certificates/getApprovedCertificatesOfStaffer/:workerId',
    ({ market, me, path, query }) => {
      const worker = path['workerId'];
      // Workers may look at their own certificates; otherwise it takes a business that passes
      // mayLookAt. Another worker is refused.
      if (worker !== me._id && !(me.type === 'employer' && mayLookAt(market, me, worker))) notYours();
      const type = query.flag('isCOVID') ? COVID_CREDENTIAL : undefined;
      return certificatesOf(market, worker, type).filter(
        (certificate) => certificate.isApprove && !isDeleted(certificate),
      );
    },
  );

  calls.worker('main', 'GET /api/certificates/checkRequiredCertificateIsUploaded', ({ market, me }) => {
    if (!hasRequiredCredentials(market, me)) refuse(409, 'Required credentials are missing');
  });

  calls.worker('main', 'GET /api/certificates/checkCertificateByExpiryDateRange/:me', ({ market, me, query }) => {
    // Looking the word up in UNITS turns free text into a known unit; a word outside the list
    // comes out undefined and is caught by need.
    const unit = need(
      UNITS.find((known) => known === query.text('duration')),
      'duration',
    );
    const period = needNumber(query.text('period'), 'period');
    return issuedWithin(market, me, need(query.text('type'), 'type'), period, unit);
  });
}

/**
 * Missing, null and empty values mean that no date was given. Anything else must pass needNumber,
 * so 0 counts as a date.
 */
const date = (value: unknown, field: string): number | undefined =>
  value === undefined || value === null || value === '' ? undefined : needNumber(value, field);

/** A device sends the type and the dates in the query, a form has them beside the files. */
function uploadOf({ query, sent }: UserCall) {
  // Each field is taken from the form first and from the query only when the form lacks it. An
  // empty text in the form counts as present and hides the query's value.
  const form = sent.record<Record<'type' | 'issueDate' | 'expiryDate' | 'certificateId', string>>();
  if (!sent.files.length) refuse(422, 'file is missing or not valid');
  return {
    certificateId: form.certificateId,
    type: need(form.type ?? query.text('type'), 'type'),
    issueDate: date(form.issueDate ?? query.text('issueDate'), 'issueDate'),
    expiryDate: date(form.expiryDate ?? query.text('expiryDate'), 'expiryDate'),
  };
}

/**
 * A function rather than a constant, so that each certificate gets its own
 * markCertificateAsRejected object and does not share one with others.
 */
const notLookedAt = () => ({
  isApprove: false,
  isExpired: false,
  markCertificateAsRejected: { isRejected: false, isDeleted: false },
});

/**
 * Every change to an existing certificate goes through this check of the owner.
 */
function ownCertificate(market: Market, me: StoredUser, id: string | undefined): StoredCertificate {
  const certificate = market.accounts.certificates.get(id);
  return certificate.staffer === me._id ? certificate : notYours();
}

function uploadCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/certificates/uploadMultipleCertificates', (call) => {
    const { market, me, sent } = call;
    const { type, issueDate, expiryDate } = uploadOf(call);
    // One certificate for each file; several files sent together share the type and the dates.
    const certificates = sent.files.map((file) =>
      market.accounts.certificates.add({
        ...notLookedAt(),
        _id: market.newId(),
        staffer: me._id,
        type,
        url: keepDocument(market, file),
        issueDate,
        expiryDate,
        uploaded: market.now(),
      }),
    );
    return { certificateResult: { [type]: certificates.map((certificate) => certificateFace(market, certificate)) } };
  });

  calls.worker('main', 'PUT /api/certificates/update', (call) => {
    const { market, me, sent } = call;
    // uploadOf asks for a type here as well, but the certificate keeps the type it has.
    const { certificateId, issueDate, expiryDate } = uploadOf(call);
    const certificate = ownCertificate(market, me, certificateId);
    // The fresh marks overwrite approval, expiry, rejection and deletion, because the document
    // behind them is a new one. Only the first file is used, and a date left out keeps its stored
    // value.
    Object.assign(certificate, notLookedAt(), {
      url: keepDocument(market, sent.files[0]),
      issueDate: issueDate ?? certificate.issueDate,
      expiryDate: expiryDate ?? certificate.expiryDate,
      uploaded: market.now(),
    });
  });

  calls.worker(
    'main',
    'PUT /api/certificates/updateDocumentValidityDate/:certificateId',
    ({ market, me, path, sent }) => {
      const certificate = ownCertificate(market, me, path['certificateId']);
      const { issueDate, expiryDate } = sent.record();
      // Each date can be changed alone: one that is missing or empty leaves the stored value.
      certificate.issueDate = date(issueDate, 'issueDate') ?? certificate.issueDate;
      certificate.expiryDate = date(expiryDate, 'expiryDate') ?? certificate.expiryDate;
    },
  );

  calls.worker('main', 'DELETE /api/certificates/deleteCertificate/:me/:certificateId', ({ market, me, path }) => {
    const certificate = ownCertificate(market, me, path['certificateId']);
    // The spread keeps isRejected as it was. The certificate and its document stay, and the worker
    // still sees it with showDeleted.
    certificate.markCertificateAsRejected = { ...certificate.markCertificateAsRejected, isDeleted: true };
  });
}
