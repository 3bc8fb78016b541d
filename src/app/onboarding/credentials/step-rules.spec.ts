/*
 * Pins down the rules behind the credential steps: job references, skill choice, attestation
 * answers, and the age and calendar checks. The rules are called directly as plain functions,
 * without rendering a page. The skill tests feed what `withSelection` returns into
 * `skillCandidates`, so they also hold the two to a common shape. Dates and the current time are
 * passed in, which keeps the results independent of the day on which the tests run.
 */
import { expect, it } from 'vitest';
import { timeAt } from '@app/core/time/time';
import { attestationAnswers, attestationForm } from './attestation/attestation-answers';
import { daysOf, isOfAge } from './background-check/background-check-rules';
import { referenceRow, referencesFault, sentReference } from './references/reference-rules';
import { skillCandidates, withSelection } from './skills/skill-choice-rules';
import { TORONTO } from '@testing/zones';

const job = (companyEmail: string, startDate: string, endDate: string, more = {}) =>
  referenceRow(0, { companyEmail, startDate, endDate, ...more });

// Ending today is allowed, and the same address with the same start passes while the ends differ.
// In the fourth case a future end in the first row gives way to the second row's equal start and
// end. A personal reference isn't held to its dates: an end a year before its start passes.
it.each([
  [[job('a', 'May 1st 2020', 'March 5th 2021'), job('A', 'May 1st 2020', 'June 2nd 2020')], undefined],
  [[job('a', 'May 1st 2020', ''), job('a', 'May 1st 2020', '')], 'already exists'],
  [[job('a', 'May 1st 2020', 'March 6th 2021')], 'in future'],
  [[job('a', 'May 1st 2020', 'March 6th 2021'), job('b', 'May 1st 2020', 'May 1st 2020')], 'same or after'],
  [[job('a', 'May 1st 2020', 'May 1st 2019', { referenceType: 'personal' })], undefined],
])('judges references on March 5, 2021: case %#', (rows, fault) => {
  const found = referencesFault(rows, timeAt({ year: 2021, month: 3, day: 5, hour: 1 }, TORONTO), TORONTO);
  // An undefined `fault` stays undefined here, so those cases demand that no fault is found at
  // all.
  expect(found).toEqual(fault && expect.stringContaining(fault));
});

it('sends a present job without an end, and names without blanks around them', () => {
  const row = job('a', 'May 1st 2020', 'May 1st 2021', {
    isCurrentlyWorking: true,
    contactPerson: ' Ann ',
    skill: 'nurse',
  });
  const sent = sentReference(row, ['nurse']);
  expect(sent).toMatchObject({ contactPerson: 'Ann', isHCSkill: true, location: '' });
  // Needs its own check, since `toMatchObject` lets extra properties through. The row does have an
  // end, May 1st 2021, which must go because the job is still held.
  expect(sent).not.toHaveProperty('endDate');
});

it('adds the care aide once, keeps the other industry’s skills and drops retired ones', () => {
  const offered = ['personal care aide', 'personal support worker'].map((name) => ({
    name,
    title: name.toUpperCase(),
    rateCA: 22,
    requiredCertificates: [],
  }));
  const saved = ['host', 'room attendant'].map((name) => ({ name, has: true, rate: 30, experience: 6 }));
  const chosen = withSelection(
    saved,
    ['host', 'room attendant', 'personal support worker', 'personal care aide'],
    offered,
  );
  // Two saved and two newly selected skills make four, with neither care aide name doubled.
  expect(chosen).toHaveLength(4);
  // Neither `host` nor `room attendant` is on offer, yet only `host` survives. The new skills take
  // their rate of 22 from `rateCA`.
  expect(
    skillCandidates(
      chosen.map((skill) => ({ experience: 3, ...skill })),
      offered,
    ),
  ).toEqual([saved[0], ...offered.map(({ name }) => ({ name, has: true, rate: 22, experience: 3 }))]);
});

it('keeps the rate that a worker has set for a skill whose length of service changes', () => {
  const offered = ['chef', 'cook'].map((name) => ({ name, title: name, rateCA: 22, requiredCertificates: [] }));
  const chosen = withSelection([{ name: 'chef', has: true, rate: 41.5, experience: 6 }], ['cook', 'chef'], offered);
  const saved = skillCandidates(
    chosen.map((skill) => ({ ...skill, experience: 24 })),
    offered,
  );
  // The worker's 41.5 wins over the offered 22, while both take the new experience of 24. `chef`
  // stays first although it was selected second.
  expect(saved.map(({ name, rate, experience }) => [name, rate, experience])).toEqual([
    ['chef', 41.5, 24],
    ['cook', 22, 24],
  ]);
});

it('asks again for a new skill’s length of service that is too short, but not for a saved one’s', () => {
  const names = ['chef', 'cook', 'host'];
  const offered = names.map((name) => ({
    name,
    title: name,
    rateCA: 22,
    requiredExperience: 6,
    requiredCertificates: [],
  }));
  const chosen = [
    { name: 'chef', has: true, experience: 5 },
    { name: 'cook', has: true, experience: 6 },
    { name: 'host', has: true, experience: 5, rate: 30 },
  ];
  // The minimum is 6: `chef` with 5 is emptied, `cook` with exactly 6 passes, and `host` keeps its
  // 5 because it already has a rate.
  expect(withSelection(chosen, names, offered).map(({ experience }) => experience)).toEqual([undefined, 6, 5]);
});

it('knows the 18th birthday and the leap day', () => {
  // Somebody is of age from the 18th birthday itself; born one day later, not yet.
  expect(['2008-03-05', '2008-03-06'].map((dob) => isOfAge(dob, '2026-03-05'))).toEqual([true, false]);
  expect(['2000', '2001'].map((year) => daysOf(year, '02').length)).toEqual([29, 28]);
});

it('fills in what a saved attestation lacks, and sends tests only of somebody who had them', () => {
  // Only `ts1` is given, and its value is the string 'false'. The form still gets three tests, but
  // the answers carry empty `details`.
  const form = attestationForm({ ts1: { value: 'false', reason: 'Never asked' } });
  expect(form.tests).toHaveLength(3);
  expect(attestationAnswers(form)).toMatchObject({
    ts1: { reason: 'Never asked', details: [] },
    covid1: { value: null, reason: null },
  });
});
