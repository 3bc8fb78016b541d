/*
 * Tests the pure rules that decide which hurdles stand between a worker and a shift. Each table
 * row gives a case name, the fields that matter and the verdict, and the rest of the record is
 * left out. Time is passed in and not read from the clock, so the limits can be tried to the day.
 */
import { expect, it } from 'vitest';
import { addMonths, DAY, timeAt, UTC } from '@app/core/time/time';
import { isAttestationInForce, isBoundToOtherSite, isPoliceCheckDue, lacksBadge } from './check-rules';

const now = timeAt({ year: 2025, month: 12, day: 15, hour: 12 }, UTC);
const monthsAgo = (months: number) => addMonths(now, -months, UTC);
const NURSE = 'registered nurse';

// Counted back from 15 December 2025, 15 February is still in force and 14 January no longer is.
it.each([
  ['given 10 months ago', { accepted: true, submitted_on: monthsAgo(10) }, true],
  ['given 11 months and a day ago', { accepted: true, submitted_on: monthsAgo(11) - DAY }, false],
  ['refused', { accepted: false, submitted_on: now }, false],
  ['never given', undefined, false],
])('judges an attestation %s', (_case, vss, isInForce) => {
  expect(isAttestationInForce({ vss }, now)).toBe(isInForce);
});

it.each<[string, string, object, boolean]>([
  ['a bartender without a check', 'bartender', {}, true],
  ['one who is invited to it', 'bartender', { rcmpVerification: { invitationSent: true } }, false],
  ['one who is exempt', 'bartender', { byPassRCMPVerification: true }, false],
  ['a nurse, whose credentials cover it', NURSE, {}, false],
])('knows whether the police check costs %s a fee', (_case, skill, worker, isDue) => {
  expect(isPoliceCheckDue({ vunerableCheckRequired: true, skill }, worker)).toBe(isDue);
});

/**
 * The worker's `clientBadges` must hold this very name; the general badge doesn't count here.
 */
const ownBadge = { clientSpecificBadge: { isEnabled: true, badgeName: 'Elm' } };

it.each<[string, object, object, boolean]>([
  ['none', {}, {}, true],
  ['none where none is asked for', { requiresPhysicalBadge: false }, {}, false],
  ['the general one', {}, { hasPhysicalBadge: true }, false],
  ['the general one where the business has its own', ownBadge, { hasPhysicalBadge: true }, true],
  ["the business's own", ownBadge, { clientBadges: ['Elm'] }, false],
])('knows whether a nurse lacks a badge who has %s', (_case, fields, worker, isLacking) => {
  // `fields` is spread last so that a row can override `requiresPhysicalBadge`.
  const entity = { _id: 'e', name: 'Elm House', requiresPhysicalBadge: true, ...fields };
  expect(lacksBadge({ skill: NURSE, entity }, worker)).toBe(isLacking);
});

// The fourteenth day still binds and the fifteenth frees; `e` is the site's own `_id`, where even
// yesterday's work doesn't matter.
it.each([
  ['elsewhere 14 days before', 'other', 14, [], true],
  ['elsewhere 15 days before', 'other', 15, [], false],
  ['at the same site', 'e', 1, [], false],
  ['elsewhere, vaccinated', 'other', 1, ['covid-19-vaccine'], false],
])('applies the single-site order to somebody who worked %s', (_case, companyId, days, badges, isBound) => {
  const entity = { _id: 'e', name: 'Elm House', creator: { companyType: 'Healthcare' } } as never;
  const worker = { lastJobCompleted: { companyId, workedOn: now - days * DAY }, badges };
  expect(isBoundToOtherSite({ entity, shiftStartTime: now }, worker)).toBe(isBound);
});
