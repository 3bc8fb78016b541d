import { expect, it } from 'vitest';
import type { ApparelItem, ApparelItems } from '@app/records/users/user-record';
import * as apparel from './apparel';

const item = (name: string, required: boolean, status: ApparelItem['status'] = 'pass'): ApparelItem => ({
  name,
  required,
  status,
});

it('lists a group with what is required first, the kitchen clothes as a choice for dishwashers', () => {
  const group: ApparelItems = {
    apron: item('Apron', false),
    kitchen_black_white: item('Kitchen Blacks/Whites (Required)', true),
    non_slip_shoes: item('Non-slip shoes', true),
  };
  const listed = apparel.showFirstImageInArray(
    apparel.renameApparelForDishwasherSkillOnly(apparel.sortByRequirementStatus(group)),
  );
  expect(listed.map(({ name, required, showImage }) => [name, required, showImage])).toEqual([
    ['Kitchen Blacks/Whites (Optional)', false, true],
    ['Non-slip shoes', true, false],
    ['Apron', false, false],
  ]);
  expect(group['kitchen_black_white'].required).toBe(true);
});

it.each([
  [['pending', 'pass'], true],
  [['pass', 'fail'], false],
  [['not uploaded', 'pass'], false],
  [['pass'], false],
] as const)('takes photos that are %j as complete: %s', (states, expected) => {
  const group = Object.fromEntries(states.map((status, index) => [index, item('', true, status)]));
  expect(apparel.checkUniformRequirement(group, ['0', '1'])).toBe(expected);
});

it.each([
  [[true, true, true], [true, true, true], true],
  [[true, false, true], [true, false, false], false],
  [[false, true, false], [false, true, false], true],
  [[false, false, false], [true, true, true], undefined],
])('judges only the groups that are asked for: %j with %j done', (asked, done, expected) => {
  const [isBOH, isFOH, isGENERAL] = asked;
  const [bohCompleted, fohCompleted, generalCompleted] = done;
  const result = { isBOH, isFOH, isGENERAL, bohCompleted, fohCompleted, generalCompleted };
  expect(apparel.evaluateResults(result)).toBe(expected);
});

it('tells documents from pictures', () => {
  expect(['cv.docx.png', 'CV.PDF', 'shoes.jpg'].map(apparel.checkDocumentExtension)).toEqual([true, true, false]);
});
