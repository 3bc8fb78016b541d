/*
 * Tells from a user record alone which parts of a worker's sign-up are done, and stores nothing.
 * `personalInformationCheck` gets the address through `homeAddress`, so a temporary one doesn't
 * count, even with street and code filled in. The other checks read their fields directly.
 */
import type { Address, UserRecord } from '../users/user-record';

export const QUIZ_ATTEMPTS = 3;
const REFERENCES = 3;

/** Workers who are still signing up and gave no home address have that of the place where their phone was. */
export function needsTemporaryAddress(user: UserRecord): boolean {
  // One of the three is enough to make the address count as given: its `type`, an approved profile
  // or a finished sign-up.
  return !user.address?.type && !user.profile_approved && !user.isSignupProcessComplete;
}

/** The address that the worker has given. */
export function homeAddress(user: UserRecord | null): Address | undefined {
  return user && !needsTemporaryAddress(user) ? user.address : undefined;
}

export function personalInformationCheck(user: UserRecord): boolean {
  const address = homeAddress(user);
  return Boolean(user.phoneNumber && address?.street && address.code && user.type);
}

export function hasCompletedContractorAgreement({ contractSignedDates }: UserRecord): boolean {
  return Boolean(contractSignedDates?.length);
}

export function professionalInformationCheck({ profileUrl, resumeUrl, bio }: UserRecord): boolean {
  return Boolean(profileUrl && resumeUrl && bio);
}

export function skillsInformationCheck({ skills }: UserRecord): boolean {
  return Boolean(skills?.length);
}

export function referenceInformationCheck({ references }: UserRecord): boolean {
  return (references?.length ?? 0) >= REFERENCES;
}

export function hasCompletedBackgroundCheck({ certnApplicantId, policeVerified }: UserRecord): boolean {
  return Boolean(certnApplicantId || policeVerified);
}

export function hasCompletedQuiz({ isQuizSuccessful }: UserRecord): boolean {
  return Boolean(isQuizSuccessful);
}

export function hasUsedAllQuizAttempts({ quizzes, isQuizSuccessful }: UserRecord): boolean {
  // Passing at the third attempt gives false; three attempts without a pass give true.
  return (quizzes?.length ?? 0) >= QUIZ_ATTEMPTS && !isQuizSuccessful;
}
