import type { UserRecord } from '../users/user-record';

export const QUIZ_ATTEMPTS = 3;
const REFERENCES = 3;

export function personalInformationCheck({ phoneNumber, address, type }: UserRecord): boolean {
  return Boolean(phoneNumber && address?.street && address.code && type);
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
  return (quizzes?.length ?? 0) >= QUIZ_ATTEMPTS && !isQuizSuccessful;
}
