/*
 * Registers the worker calls for declaring a vulnerable sector check, opening and signing two
 * papers, and fetching letter, badge and request data. What is declared or signed lives in maps of
 * market.accounts keyed by the worker's _id, so each worker has one entry per map. Opening a paper
 * and signing it are separate calls that merge into the same entry, so neither wipes what the
 * other stored. The two PDF calls build their file from the profile and the request and store
 * nothing.
 */
import type { RequestLetterOrder, VscDeclarationRequest } from '../../../src/app/records/users/certificate.ts';
import type { StoredPaper } from '../../store/account-records.ts';
import type { Calls } from '../calls.ts';
import { VSC } from '../../data/credential-data.ts';
import { inZone, knownZone, provinceZone } from '../../basics/dates.ts';
import { pdfOf } from '../../basics/pdf.ts';
import { checkIsMe, need, needNumber, refuse } from '../../basics/refusal.ts';
import type { StoredUser } from '../../store/user-records.ts';

interface Opened {
  staffer: string;
  documentViewed: { time: string };
}

interface Signed {
  data: unknown;
  documentSignedTime: string;
  documentCompletedTime: string;
}

/** What a worker declares and signs, and the badge that some businesses ask for. */
export function declarationCalls(calls: Calls): void {
  checkCalls(calls);
  attestationCalls(calls);
  waiverCalls(calls);
  badgeCalls(calls);
}

const fullName = ({ firstName, lastName }: StoredUser): string => `${firstName} ${lastName}`;

function checkCalls(calls: Calls): void {
  calls.worker('main', 'GET /api/attestationsAndDeclarations/:me', ({ market, me }) => {
    const state = market.accounts.declarations.get(me._id);
    // The answer is a list of one, or an empty list while the worker has declared nothing.
    return state ? [state] : [];
  });

  calls.worker('main', 'POST /api/attestationsAndDeclarations/:me', ({ market, me, sent }) => {
    const { type, certificateType, issueDate } = sent.record<VscDeclarationRequest>();
    if (type !== 'vsc-declaration') refuse(422, 'type is missing or not valid');
    if (certificateType !== VSC) refuse(422, 'certificateType is missing or not valid');
    // A missing issueDate, like 0 or an empty string, counts as issued now; anything else goes
    // through needNumber.
    const issued = issueDate ? needNumber(issueDate, 'issueDate') : market.now();
    // The year is counted in the zone of the worker's province, so it is a calendar year there and
    // not a fixed number of seconds: issued at 10:00 on 1 March 2024, the check expires at 10:00
    // on 1 March 2025.
    const signed = inZone(issued, provinceZone(me.address?.province));
    // The former entry is spread first, so a new declaration replaces the expiry and keeps the
    // other fields. The expiry is stored in whole seconds, rounded down.
    market.accounts.declarations.set(me._id, {
      ...market.accounts.declarations.get(me._id),
      vscDeclarationExpiry: Math.floor(signed.plus({ years: 1 }).toSeconds()),
    });
  });

  calls.worker('main', 'POST /api/attestationsAndDeclarations/vsc-request/:me', ({ market, me, sent }) => {
    // Without skills the default list keeps join working, and the letter shows empty brackets. The
    // city falls back from the order to the worker's address and then to 'your city'.
    const { timeZone, skills = [], city } = sent.record<RequestLetterOrder>();
    const today = inZone(market.now(), knownZone(timeZone, me.address?.province)).toFormat('MMMM d, yyyy');
    return {
      attachment: pdfOf('Request for a vulnerable sector check', [
        today,
        `To the police service of ${city ?? me.address?.city ?? 'your city'}`,
        `${fullName(me)} offers care services through Rostly (${skills.join(', ')}) and will work with vulnerable persons.`,
        'Please carry out a vulnerable sector check and hand the result to the applicant.',
        'The Rostly team',
      ]),
    };
  });
}

/** One record a worker, whatever number of times it is opened. */
function opened(papers: Map<string, StoredPaper>, me: StoredUser, id: string, sent: Partial<Opened>): void {
  checkIsMe(me, sent.staffer);
  // The order of the parts matters: the stored entry comes after the fresh id, so the first _id
  // stays, and viewed comes last, so the newest time wins. With { _id: 'a', viewed: 1 } stored,
  // opening again with id 'b' and time 2 gives { _id: 'a', viewed: 2 }. A missing time refuses
  // before the map is touched.
  papers.set(me._id, { _id: id, ...papers.get(me._id), viewed: need(sent.documentViewed?.time, 'documentViewed') });
}

function attestationCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/vssAndImmunizationAttestation', ({ market, me, sent }) =>
    opened(market.accounts.attestations, me, market.newId(), sent.record<Opened>()),
  );

  calls.worker('main', 'GET /api/vssAndImmunizationAttestation/:me', ({ market, me }) => {
    // A worker without an entry gets no data and an empty time, not an error, so the app can ask
    // before anything is signed.
    const { answers, signed = '' } = market.accounts.attestations.get(me._id) ?? {};
    return { data: answers, documentSigned: { time: signed } };
  });

  calls.worker('main', 'POST /api/vssAndImmunizationAttestation/:me', ({ market, me, sent }) => {
    const { data, documentSignedTime, documentCompletedTime } = sent.record<Signed>();
    // Merging over the old entry keeps its _id and viewed time. A refused data or
    // documentSignedTime leaves the entry as it was, while completed is optional and stored as
    // sent.
    market.accounts.attestations.set(me._id, {
      _id: market.newId(),
      ...market.accounts.attestations.get(me._id),
      answers: need(data, 'data'),
      signed: need(documentSignedTime, 'documentSignedTime'),
      completed: documentCompletedTime,
    });
  });
}

function waiverCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/stafferWaiver', ({ market, me, sent }) =>
    opened(market.accounts.waivers, me, market.newId(), sent.record<Opened>()),
  );

  calls.worker('main', 'GET /api/stafferWaiver/:me', ({ market, me }) => {
    const signed = market.accounts.waivers.get(me._id)?.signed;
    // The stored time goes out as a number here, unlike in the attestation, which returns it as
    // stored. Unsigned gives an empty string.
    return { staffer: me._id, documentSigned: { time: signed ? Number(signed) : '' } };
  });

  calls.worker('main', 'PUT /api/stafferWaiver/submit/:me', ({ market, me, sent }) => {
    const { documentSignedTime, documentCompletedTime } = sent.record<Signed>();
    market.accounts.waivers.set(me._id, {
      _id: market.newId(),
      ...market.accounts.waivers.get(me._id),
      signed: need(documentSignedTime, 'documentSignedTime'),
      completed: documentCompletedTime,
    });
  });
}

function badgeCalls(calls: Calls): void {
  calls.worker('main', 'GET /api/badgeRequests', ({ market, me, query }) => {
    checkIsMe(me, query.text('id'));
    return { badges: market.accounts.badgeRequests.get(me._id) ?? [] };
  });

  calls.worker('main', 'GET /api/physical-badge/download', ({ market, me, query }) => {
    // The company line is optional: when no entity with a name is found, the badge shows only the
    // skill and the last line.
    const company = market.entities.find(query.text('entityId'))?.name;
    return {
      attachment: pdfOf(fullName(me), [need(query.text('skill'), 'skill'), ...(company ? [company] : []), 'Rostly']),
    };
  });
}
