export type ApplicantAnswer = 'hire' | 'reject';

/** The key of this answer to an applicant, on whichever screen it is given. */
export function applicantKey(answer: ApplicantAnswer, shiftOrGroupId: string, workerId: string): string {
  return `${answer}:${shiftOrGroupId}:${workerId}`;
}
