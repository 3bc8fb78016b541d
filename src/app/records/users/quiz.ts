export interface QuizOption {
  option: string;
  isCorrect: boolean;
}

export interface QuizQuestion {
  question: string;
  options: QuizOption[];
  selectedAnswer?: QuizOption;
  /** With an answer chosen: the answer is marked right or wrong. */
  dirty?: boolean;
}

export interface Quiz {
  _id?: string;
  version?: number;
  questions: QuizQuestion[];
  /** Questions up to this position are revealed; 12 for a quiz under review. */
  lastQuestionIndex?: number;
  score?: number;
  percentage?: number;
  isSuccessful?: boolean;
}

/** A submitted quiz as the worker's record keeps it. */
export type QuizAttempt = Quiz;
