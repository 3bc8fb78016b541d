/*
 * Checks the quiz rules on a blank quiz of twelve questions, with attempts built by the same
 * answered and scored functions that are under test.
 */
import { expect, it } from 'vitest';
import type { Quiz } from '@app/records/users/quiz';
import { answered, retryNotice, scored, underReview } from './quiz-rules';

const [right, wrong] = [
  { option: 'Yes', isCorrect: true },
  { option: 'No', isCorrect: false },
];
const blank: Quiz = { questions: Array.from({ length: 12 }, () => ({ question: '?', options: [right, wrong] })) };
const attempt = (rights: number): Quiz =>
  scored(blank.questions.reduce((quiz, _, index) => answered(quiz, index, index < rights ? right : wrong), blank));

// 8 of 12 is 66.67 and rounds to 67, below the mark; 9 of 12 is exactly 75 and passes.
it.each([
  [8, 67, false],
  [9, 75, true],
])('scores %i right answers as %i percent', (score, percentage, isSuccessful) =>
  expect(attempt(score)).toMatchObject({ score, percentage, isSuccessful }),
);

it('hides nothing when an answer is changed in review, and takes that mark alone away', () => {
  const quiz = answered(underReview(attempt(0)), 1, right);
  expect(quiz.lastQuestionIndex).toBe(12);
  expect(quiz.questions.slice(0, 3).map(({ dirty }) => dirty)).toEqual([true, false, true]);
});

// One attempt leaving 2 chances sets the limit at three. The last row has a chance left, but 9
// right answers have passed.
it.each([
  [[3], '2 more chances'],
  [[3, 8], '1 more chances'],
  [[3, 8, 8], undefined],
  [[3, 9], undefined],
])('after attempts with %j right answers offers %s', (rights, offer) =>
  expect(retryNotice(rights.map(attempt))?.message.match(/\d more chances/u)?.[0]).toBe(offer),
);
