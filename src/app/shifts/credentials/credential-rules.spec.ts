/*
 * Pins down the rules for credentials with plain function calls, without Angular or a server. The
 * first half turns words such as "approved" into uploads and checks the overall status, the counts
 * and the rows of the checklist. The second half fixes the clock by passing `now` in, and checks
 * the edges of validity periods, whole units and the date picker's limits.
 */
import { describe, expect, it } from 'vitest';
import { parseTime } from '@app/core/time/time';
import type { Certificate, CertificateSpecification } from '@app/records/users/certificate';
import { isDateAcceptable, latestDate, parseValidityString, wholeUnitsBetween } from './certificate-dates';
import { certificateGroups } from './list/certificate-groups';
import { evaluateCertificateCompletion, getCertificateAnalytics, RequirementStatus } from './requirement-status';
import { VANCOUVER } from '@testing/zones';

const CHECK = 'Vulnerable Sector Check';
/**
 * Must equal the catalogue's name letter for letter, since uploads are looked up by it.
 */
const RECEIPT = `Receipt of ${CHECK}`;

/** Written as words: "approved", "rejected", "deleted", "expired", or "" for an upload that waits for review. */
const upload = (state = ''): Certificate => ({
  _id: state,
  type: '',
  url: '',
  isApprove: state === 'approved',
  isExpired: state === 'expired',
  markCertificateAsRejected: { isRejected: state === 'rejected', isDeleted: state === 'deleted' },
});
/**
 * `{ CPR: ['rejected', 'approved'] }` becomes two uploads under the key CPR. An empty object gives
 * no types at all.
 */
const uploads = (types: Record<string, string[]>) =>
  Object.fromEntries(Object.entries(types).map(([type, states]) => [type, states.map(upload)]));

describe('the status of credentials', () => {
  // A missing or expired record check blocks, unless the worker is exempt. An approved upload
  // outweighs a refused one of the same type, and a refusal in one type outweighs both waiting and
  // missing in others.
  it.each([
    ['nothing asked, nothing there', [], {}, false, 'notuploaded'],
    ['no record check', [CHECK], {}, false, 'block'],
    ['no record check, exempt', [CHECK], {}, true, 'notuploaded'],
    ['a receipt in place of the check', [CHECK, RECEIPT], { [RECEIPT]: [''] }, false, 'pending'],
    ['an expired check', [CHECK], { [CHECK]: ['expired'] }, false, 'block'],
    ['one type not uploaded', ['CPR', 'N95'], { CPR: ['approved'] }, false, 'missing'],
    ['all approved', ['CPR'], { CPR: ['rejected', 'approved'] }, false, 'pass'],
    ['only removed uploads', ['CPR'], { CPR: ['deleted'] }, false, 'missing'],
    ['an expired one that nobody asked for', ['CPR'], { CPR: ['approved'], CPI: ['expired'] }, false, 'missing'],
    ['refused before missing', [], { CPR: ['rejected'], CPI: ['deleted'] }, false, 'fail'],
    ['waiting, then refused', [], { CPR: [''], CPI: ['rejected'] }, false, 'fail'],
  ] as const)('%s', (_case, required, types, bypass, expected) => {
    // `as const` makes the table's lists readonly and each object a type of its own, hence the
    // cast through `unknown`.
    const held = uploads(types as unknown as Record<string, string[]>);
    expect(evaluateCertificateCompletion(required, held, bypass)).toBe(RequirementStatus[expected]);
  });

  // Even an approved upload is ignored when either field is undefined, so the required CPR comes
  // out as missing.
  it.each(['isExpired', 'markCertificateAsRejected'])('takes no upload without %s for a live one', (field) => {
    const held = { CPR: [{ ...upload('approved'), [field]: undefined }] };
    expect(evaluateCertificateCompletion(['CPR'], held, false)).toBe(RequirementStatus.missing);
  });

  it('counts a type as passed unless an upload was refused or all have run out', () => {
    const held = uploads({
      CPR: ['approved', 'rejected'],
      CPI: [''],
      N95: ['deleted'],
      'TB Testing': ['expired', 'deleted'],
      'Immunization Record': ['expired', 'approved'],
    });
    // The two that pass are CPI, whose upload still waits, and the immunization record, where an
    // approved upload stands beside an expired one. CPR has a refusal, N95 was removed, and TB
    // Testing has nothing left but an expired upload.
    expect(getCertificateAnalytics(held, true)).toEqual({ totalCertificates: 23, passedCertificates: 2 });
    const needs = { required: [], isHCW: true, isVSCRequired: false };
    const rows = certificateGroups(held, needs).flatMap((group) => group.rows);
    const states = ['CPI', 'CPR', 'TB Testing', 'Immunization Record'].map(
      (type) => rows.find(({ name }) => name === type)?.state,
    );
    expect(states).toEqual(['PASSED', 'REJECTED', 'EXPIRED', 'PASSED']);
  });

  it('has a row for each required credential, also for one that the app has never heard of', () => {
    // One name from the healthcare list, one from the list that healthcare workers don't get, and
    // one from no list. The last two must turn up under "Other", which comes after the healthcare
    // group, so the order stays as asked.
    const required = ['CPR', 'Food Handler Certified', 'Forklift Licence'];
    const groups = certificateGroups({}, { required, isHCW: true, isVSCRequired: false });
    const asked = groups.flatMap(({ rows }) => rows.filter(({ isRequired }) => isRequired).map(({ label }) => label));
    expect(asked).toEqual(required);
  });
});

describe('the dates of credentials', () => {
  const ZONE = VANCOUVER;
  // A text that can't be parsed becomes NaN, with which every comparison is false.
  const at = (text: string, zone = ZONE) => parseTime(text, 'YYYY-MM-DD HH:mm', zone) ?? NaN;
  const rule = (validity: string): CertificateSpecification => ({
    datesRequired: { issueDate: { key: 'issueDate', displayName: '', validationPeriod: [{ validity }] } },
  });

  // Six months from 15 January end on 15 July, and that whole day still counts: 23:59 passes,
  // midnight after it doesn't. An expiry date of today is refused, while tomorrow's is accepted.
  it.each([
    ['issueDate', '2026-01-15 00:00', '2026-07-15 23:59', true],
    ['issueDate', '2026-01-15 00:00', '2026-07-16 00:00', false],
    ['expiryDate', '2026-07-15 00:00', '2026-07-15 10:00', false],
    ['expiryDate', '2026-07-16 00:00', '2026-07-15 10:00', true],
  ] as const)('%s %s on %s', (key, chosen, now, expected) => {
    expect(isDateAcceptable(at(chosen), key, rule('6 months'), ZONE, at(now))).toBe(expected);
  });

  // 31 January to 28 February counts as a full month, because the shorter month has no 31st. The
  // two weeks in March span the change to summer time and are an hour short of 336 hours, yet
  // count as 2. One day short of two years is 23 whole months, which gives 1 year.
  it.each([
    ['2026-01-10 12:00', '2026-03-21 12:00', 'months', 2],
    ['2026-01-31 12:00', '2026-02-28 12:00', 'month', 1],
    ['2026-03-21 12:00', '2026-01-10 12:00', 'months', -2],
    ['2026-03-07 12:00', '2026-03-21 12:00', 'weeks', 2],
    ['2024-03-07 12:00', '2026-03-06 12:00', 'years', 1],
  ])('from %s to %s in %s', (from, to, unit, expected) => {
    expect(wholeUnitsBetween(at(from), at(to), unit, ZONE)).toBe(expected);
  });

  it('offers days by the clock of Toronto, and reads "6 months"', () => {
    // 22:00 in Vancouver is 01:00 on 1 January in Toronto, so the picker's last issue day is
    // already in 2027 and the expiry limit is 2027 + 10.
    const now = at('2026-12-31 22:00');
    expect([latestDate('issueDate', now), latestDate('expiryDate', now)]).toEqual(['2027-01-01', '2037-12-31']);
    expect(parseValidityString('6 months')).toEqual({ period: 6, duration: 'months' });
  });
});
