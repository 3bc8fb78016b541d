/*
 * Checks the helpers that filter and copy shift assignments, along with those for skills,
 * credentials and texts. Each test builds its own records, often cast because they hold only a few
 * fields, and compares the results with literal values. The tests share no records, so their order
 * doesn't matter.
 */
import { expect, it } from 'vitest';
import type { Shift, ShiftAssignment } from './shift';
import {
  isStaffersConfirmedShifts,
  pendingStaffersInShifts,
  replaceEncryptedCareNotes,
  statPayShifts,
} from './shift-lists';
import { checkRequiredCertificates, getSkillAbbreviation } from '@app/core/skills/skill-rules';
import { getUserName, parseNavParams, pluralizeText } from '@app/core/text/texts';

/**
 * The flag is `unknown` so that a test can pass 1 or 0, which the record's type doesn't allow.
 */
const assignment = (_id: string, isConfirmedShift: unknown, state = 'accepted'): ShiftAssignment =>
  ({ _id, isConfirmedShift, state }) as ShiftAssignment;

it('tells confirmed from open assignments, whether flags come as numbers or not', () => {
  const list = [
    assignment('a', 1),
    assignment('b', true),
    assignment('c', 0),
    assignment('d', false, 'rejected'),
    assignment('e', undefined),
  ];
  const ids = (found: ShiftAssignment[]) => found.map(({ _id }) => _id).join('');
  expect(ids(isStaffersConfirmedShifts(list, true))).toBe('ab');
  // The rejected `d` still counts here; `e`, whose flag is missing, lands in neither list, so the
  // two calls don't cover all assignments between them.
  expect(ids(isStaffersConfirmedShifts(list, 0))).toBe('cd');
  expect(ids(pendingStaffersInShifts(list))).toBe('c');
  expect(isStaffersConfirmedShifts(undefined, true)).toEqual([]);
});

it('lists holiday-pay shifts for their viewer and leaves the group as it was', () => {
  const jobs = [{ _id: '1', isStatPay: 1 }, { _id: '2' }, { _id: '3', isStatPay: true }] as unknown as Shift[];
  const shown = statPayShifts({ jobs }, 'staffer');
  expect(shown.map((job) => [job._id, job.type])).toEqual([
    ['1', 'staffer'],
    ['3', 'staffer'],
  ]);
  // Each job must be copied before `type` is added, or the viewer's type would stick to the
  // group's own shifts.
  expect(jobs[0]).not.toHaveProperty('type');
});

it('puts readable notes on their patients only', () => {
  const patient = (id: string) => ({ id, address: { street: '' }, careNotes: 'x' });
  const notes = [{ patientId: 'p2', careNote: 'Ring twice' }];
  // Notes match on the patient's `id`; `p1` has none and keeps its stored text.
  expect(replaceEncryptedCareNotes(notes, [patient('p1'), patient('p2')]).map(({ careNotes }) => careNotes)).toEqual([
    'x',
    'Ring twice',
  ]);
});

it('shortens skill names and people', () => {
  // The hyphen parts words, the slash adds no letter, and a single word stays whole.
  expect(
    ['personal support worker', 'x-ray technologist', 'busser / bar back', 'host'].map(getSkillAbbreviation),
  ).toEqual(['PSW', 'XRT', 'BBB', 'host']);
  const ann = { firstName: 'Ann', lastName: 'Lee' };
  expect([ann, { ...ann, isFullName: true }, { firstName: 'Ann' }].map(getUserName)).toEqual([
    'Ann L.',
    'Ann Lee',
    'Ann',
  ]);
  expect([0, 1, 2].map((count) => pluralizeText(count, 'shift'))).toEqual(['0 shifts', '1 shift', '2 shifts']);
  expect(['false', 'true', 'all'].map(parseNavParams)).toEqual([
    [false, true],
    [true, false],
    [null, null],
  ]);
});

it("collects the credentials that a worker's skills ask for", () => {
  const catalogue = [
    { name: 'registered nurse', requiredCertificates: ['CPR', 'RN licence'] },
    { name: 'line cook', requiredCertificates: [] },
    { name: 'health care aide', requiredCertificates: ['CPR'] },
  ];
  const skills = ['health care aide', 'registered nurse'].map((name) => ({ name, has: true }));
  // Both lists follow the catalogue's order, not the worker's. CPR appears twice because two
  // skills ask for it, and `requiredCertificates` holds skill names.
  expect(checkRequiredCertificates(catalogue, { skills })).toEqual({
    requiredCertificatesBySkill: ['CPR', 'RN licence', 'CPR'],
    requiredCertificates: ['registered nurse', 'health care aide'],
  });
});
