/*
 * Checks how a worker's skills and photo states become apparel groups, one overall status and a
 * yes or no on completeness. The cases share a small skills catalogue and a builder that varies
 * only the skills, the kitchen clothes and the shoes.
 */
import { expect, it } from 'vitest';
import type { SkillDefinition } from '@app/records/users/skill-records';
import type { ApparelItem, ApparelStatus } from '@app/records/users/user-record';
import { RequirementStatus } from '@app/shifts/credentials/requirement-status';
import { apparelGroups, apparelStatus, checkDocumentExtension, isApparelComplete } from './apparel';

const KITCHEN = 'Kitchen Blacks/Whites (Required)';
const catalogue: SkillDefinition[] = [
  { name: 'dishwasher', isBOH: true },
  { name: 'line cook', isBOH: true },
  { name: 'cleaner', isGeneral: true },
  { name: 'registered nurse' },
].map((skill) => ({ rateCA: 20, requiredCertificates: [], ...skill }));

/**
 * Required unless told otherwise, as only the apron here is optional.
 */
const item = (name: string, status: ApparelStatus, required = true): ApparelItem => ({ name, required, status });

/**
 * The safety shoes stay pending and the apron not uploaded in every case, but the safety shoes
 * only matter when a general skill such as cleaner is held.
 */
function groupsOf(skills: readonly string[], kitchen: ApparelStatus, shoes: ApparelStatus) {
  const worker = {
    skills: skills.map((name) => ({ name, has: true })),
    uniformPictureGeneral: { safety_shoes: item('Safety Shoes', 'pending') },
    uniformPictureBOH: {
      apron: item('Apron', 'not uploaded', false),
      kitchen_black_white: item(KITCHEN, kitchen),
      non_slip_shoes: item('Non-slip Shoes', shoes),
    },
  };
  return apparelGroups(worker, catalogue);
}

// The groups come in a fixed order, whatever the order of the skills. The kitchen clothes still
// lead, because sorting goes by the record's own required mark before the dishwasher rule makes
// them optional.
it('lists what is required first; a dishwasher’s kitchen clothes change their label, not their name', () => {
  const groups = groupsOf(['cleaner', 'dishwasher'], 'not uploaded', 'pass');
  expect(groups.map(({ type, array }) => [type, ...array.map(({ label }) => label)])).toEqual([
    ['Back of house', 'Kitchen Blacks/Whites (Optional)', 'Non-slip Shoes', 'Apron'],
    ['General', 'Safety Shoes'],
  ]);
  expect(groups[0].array[0].name).toBe(KITCHEN);
});

// Among the items that decide, a missing photo outranks a failed one, and a failed one outranks a
// pending one. For a dishwasher who also cleans, the failed clothes don't decide, so passed shoes
// and pending safety shoes give pending. The nurse has no group at all, which reads as not
// uploaded and yet complete.
it.each([
  [['line cook'], 'not uploaded', 'not uploaded', 'notuploaded', false],
  [['line cook'], 'not uploaded', 'fail', 'missing', false],
  [['line cook'], 'pending', 'fail', 'fail', false],
  [['line cook'], 'pending', 'pass', 'pending', true],
  [['dishwasher'], 'not uploaded', 'pass', 'pass', true],
  [['dishwasher', 'cleaner'], 'fail', 'pass', 'pending', true],
  [['dishwasher', 'line cook'], 'not uploaded', 'pass', 'missing', false],
  [['registered nurse'], 'fail', 'fail', 'notuploaded', true],
] as const)('%j with clothes %s and shoes %s: %s, complete: %s', (skills, kitchen, shoes, status, isComplete) => {
  const groups = groupsOf(skills, kitchen, shoes);
  expect([apparelStatus(groups), isApparelComplete(groups)]).toEqual([RequirementStatus[status], isComplete]);
});

it('tells documents from pictures', () => {
  expect(['cv.docx.png', 'CV.PDF', 'shoes.jpg'].map(checkDocumentExtension)).toEqual([true, true, false]);
});
