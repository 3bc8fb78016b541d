import { QUIZ_ATTEMPTS } from '@app/records/onboarding/onboarding-progress';
import type { Quiz, QuizOption } from '@app/records/users/quiz';

export const QUIZ_VERSION = 1;
/** Percent; reaching it passes. */
const PASS_MARK = 75;

/** Reveals the next question. An answer that is changed in review loses its mark until the next submission. */
export function answered(quiz: Quiz, index: number, selectedAnswer: QuizOption): Quiz {
  return {
    ...quiz,
    questions: quiz.questions.map((question, at) =>
      at === index ? { ...question, selectedAnswer, dirty: false } : question,
    ),
    lastQuestionIndex: Math.max(quiz.lastQuestionIndex ?? 0, index + 1),
  };
}

export function scored(quiz: Quiz): Quiz {
  const score = quiz.questions.filter(({ selectedAnswer }) => selectedAnswer?.isCorrect).length;
  const percentage = Math.round((100 * score) / quiz.questions.length);
  return { ...quiz, score, percentage, isSuccessful: percentage >= PASS_MARK };
}

/** A saved attempt with every question revealed and marked. */
export function underReview(attempt: Quiz): Quiz {
  const questions = attempt.questions.map((question) => ({ ...question, dirty: true }));
  return { ...attempt, questions, lastQuestionIndex: questions.length };
}

/** What to say after the last of these attempts; nothing when it passed or no chance is left. */
export function retryNotice(attempts: readonly Quiz[]): { heading: string; message: string } | undefined {
  const chances = QUIZ_ATTEMPTS - attempts.length;
  const last = attempts.at(-1);
  if (!last || last.isSuccessful || chances <= 0) return undefined;
  return {
    heading: `${last.percentage}%`,
    message: [
      `Sorry, you only correctly answered ${last.score} out of ${last.questions.length} questions.`,
      `Please review your answers and try again, you still have ${chances} more chances left to pass the quiz.`,
      'If you need help click on the "I need help with this" button on the top right."',
    ].join(' \n '),
  };
}
