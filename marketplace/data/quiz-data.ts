/*
 * Builds the quiz about working through the app, with the right option of each question marked.
 * The questions pass through one helper that takes the right answer first and the wrong ones after
 * it, then moves the right one to its place. All of it is built once, when the module loads, so
 * importers share one object.
 */
import type { Quiz, QuizQuestion } from '../../src/app/records/users/quiz.ts';

/** The right answer comes first here; `place` says where it stands on the screen. */
function ask(question: string, place: number, right: string, ...wrong: string[]): QuizQuestion {
  // Only wrong answers are in the list at this point, so the one inserted next is the single
  // correct option.
  const options = wrong.map((option) => ({ option, isCorrect: false }));
  // `place` counts from 0, so two wrong answers allow 0 to 2. In the first question, 1 puts "an
  // independent contractor" between the two employee answers.
  return { question, options: options.toSpliced(place, 0, { option: right, isCorrect: true }) };
}

/**
 * The twelve questions use the places 0, 1 and 2 four times each, so the position gives no hint.
 * Some answers state rules that the code enforces, such as the 15 minutes in checkStart and the
 * invoice after confirmed hours; change both together.
 */
export const QUIZ: Quiz = {
  _id: '65f0a1000000000000000301',
  version: 1,
  questions: [
    ask(
      'You work through Rostly as …',
      1,
      'an independent contractor',
      'an employee of Rostly',
      'an employee of the business',
    ),
    ask(
      'A business has chosen you for a shift. What do you do next?',
      2,
      'Confirm the shift in the app',
      'Nothing, the shift is yours',
      'Call the business',
    ),
    ask(
      'How early can you clock in?',
      0,
      '15 minutes before the shift starts',
      'An hour before the shift starts',
      'Any time on the day of the shift',
    ),
    ask(
      'You take an unpaid break. What do you do in the app?',
      1,
      'Pause the time and resume it after the break',
      'Clock out and in again',
      'Nothing, breaks are guessed',
    ),
    ask(
      'Your shift is over. What comes first?',
      0,
      'Clock out in the app',
      'Write an invoice',
      'Wait until the business clocks you out',
    ),
    ask(
      'You clocked out but the hours are wrong. What do you do?',
      2,
      'Ask for other hours in the app before you confirm them',
      'Confirm them anyway',
      'Ask the manager on site for cash',
    ),
    ask(
      'You can’t make it to a confirmed shift. What do you do?',
      1,
      'Cancel in the app as early as you can',
      'Send a friend instead',
      'Simply stay at home',
    ),
    ask(
      'A business asks you to work for it outside the app. What do you do?',
      0,
      'Decline and tell the Rostly team',
      'Agree if the pay is better',
      'Agree for one shift only',
    ),
    ask(
      'Where do you find the address, the notes and the dress code of a shift?',
      2,
      'In the details of the shift',
      'In the contract',
      'On the website of the business',
    ),
    ask(
      'What do you wear to a hospitality shift?',
      1,
      'The apparel that the shift asks for, clean and complete',
      'Whatever is comfortable',
      'The uniform of another business',
    ),
    ask(
      'When is an invoice made for your shift?',
      0,
      'Once you have confirmed your hours',
      'When you apply for the shift',
      'At the end of the year',
    ),
    ask(
      'One of your credentials expires next week. What do you do?',
      2,
      'Upload the new one in your profile',
      'Wait until somebody asks for it',
      'Remove it from your profile',
    ),
  ],
};
