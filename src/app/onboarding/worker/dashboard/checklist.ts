/*
 * Turns what the worker has finished and what their skills ask for into the dashboard's two lists
 * of steps, a progress figure and two verdicts. It is a pure function: the same flags feed the
 * markers, the progress and the verdicts, so they change together. Until the skills are done,
 * credentials and apparel show as still to do.
 */
import { RequirementStatus } from '@app/shifts/credentials/requirement-status';

/** What the worker's own record says. */
export type FinishedSteps = Record<
  'personal' | 'contract' | 'professional' | 'skills' | 'references' | 'backgroundCheck' | 'quiz' | 'quizIsLocked',
  boolean | null
>;

/** What takes the skills catalogue and the uploads to know. */
export interface Requirements {
  /**
   * Undefined counts as not handed in and shows an arrow, but it doesn't block a submission.
   */
  credentials: RequirementStatus | undefined;
  needsCredentials: boolean;
  passedCertificates: number;
  totalCertificates: number;
  apparel: RequirementStatus;
  needsApparel: boolean;
}

type Marker = 'arrow' | 'tick' | 'cross' | 'clock' | 'Missing' | 'Reupload';

interface ChecklistStep {
  name: string;
  /** Under `onboarding-staffer`. */
  page: string;
  marker: Marker;
  isOptional?: boolean;
  /**
   * Passed and total certificates, such as "1/23"; left out once the credentials count as handed
   * in or none are needed.
   */
  count?: string;
}

export interface Checklist {
  groups: { title: string; steps: ChecklistStep[] }[];
  /** From 0 to 1, in ninths. */
  stepsCompleted: number;
  canSubmit: boolean;
  /**
   * Stricter than canSubmit: credentials that are needed must have passed, not just been uploaded.
   */
  isComplete: boolean;
}

const { missing, fail, pending, pass, block, unblock } = RequirementStatus;

/**
 * Partial on purpose: a status without an entry falls back to the arrow in reviewed().
 */
const markers: Partial<Record<number, Marker>> = {
  [missing]: 'Missing',
  [block]: 'Missing',
  [fail]: 'Reupload',
  [pending]: 'clock',
  [pass]: 'tick',
};

/** What is missing among the credentials doesn't stop a submission here: the server's check decides. */
export function checklist(done: FinishedSteps, asked: Requirements): Checklist {
  const step = (name: string, page: string, isDone: boolean | null, otherwise: Marker = 'arrow'): ChecklistStep => ({
    name,
    page,
    marker: isDone ? 'tick' : otherwise,
  });
  // The skills decide what is asked for, so nothing can be said before them.
  const reviewed = (status?: RequirementStatus): Marker => (done.skills && markers[status ?? -1]) || 'arrow';
  // A pending review counts as handed in, so the worker's progress doesn't wait for the reviewers.
  const isIn = (status?: RequirementStatus): boolean => status === pending || status === pass || status === unblock;

  const hasApparel = done.skills && (!asked.needsApparel || isIn(asked.apparel));
  // Tied to the skills, since before they are known a lack of demands says nothing.
  const needsNoCredentials = Boolean(done.skills && !asked.needsCredentials);
  const hasCredentials = isIn(asked.credentials) || needsNoCredentials;
  const { personal, contract, professional, skills, references, backgroundCheck, quiz } = done;
  // The credentials are kept out of this list, because they have their own say in each verdict
  // below. They are added only for the progress, where 7 of these 8 flags plus the credentials
  // make 8/9.
  const flags = [personal, contract, professional, skills, references, backgroundCheck, quiz, hasApparel];
  const canContinue = flags.every(Boolean);

  const primary: ChecklistStep[] = [
    step('Personal information', 'personal-information', personal),
    step('Rostly Terms and Professional Addendum', 'staffer-contract', contract),
    step('Professional information', 'professional-information', professional),
    step('Skills', 'skills-and-experience', skills),
    step('References', 'add-reference', references),
    {
      name: 'Credentials',
      page: 'certificates',
      marker: reviewed(asked.credentials),
      isOptional: needsNoCredentials,
      count: hasCredentials ? undefined : `${asked.passedCertificates}/${asked.totalCertificates}`,
    },
  ];
  // A locked quiz shows a cross only while it isn't passed, since step() lets the tick win.
  const secondary: ChecklistStep[] = [
    {
      name: 'Apparel / Equipment',
      page: 'upload-equipment',
      marker: reviewed(asked.apparel),
      isOptional: !asked.needsApparel,
    },
    step('Background Check', 'background-check', backgroundCheck),
    step('Quiz', 'quiz', quiz, done.quizIsLocked ? 'cross' : 'arrow'),
  ];
  return {
    groups: [
      { title: 'Primary information', steps: primary },
      { title: 'Secondary information', steps: secondary },
    ],
    stepsCompleted: [...flags, hasCredentials].filter(Boolean).length / (flags.length + 1),
    canSubmit: canContinue && asked.credentials !== block,
    isComplete: canContinue && (asked.credentials === pass || needsNoCredentials),
  };
}
