export interface NewPassword {
  password: string;
  confirmPassword: string;
}

export const MISMATCH = 'ONBOARDING_COMPANY_INFORMATION.password_match_error';

/** An empty field is missing, not wrong. */
export const breaksRule = (text: string, rule: RegExp): boolean => text !== '' && !rule.test(text);

/** Which of the two fields show as wrong while somebody types. */
export function passwordMarks({ password, confirmPassword }: NewPassword, rule: RegExp) {
  const mark = (text: string): boolean => password !== confirmPassword || breaksRule(text, rule);
  return { password: mark(password), confirmPassword: mark(confirmPassword) };
}

/** What the line below them says. A repetition that nobody has begun yet doesn't differ. */
export function passwordFault(
  { password, confirmPassword }: NewPassword,
  rule: RegExp,
  isRepeated: boolean,
): 'mismatch' | 'rule' | null {
  if (isRepeated && password !== confirmPassword) return 'mismatch';
  return breaksRule(password, rule) || breaksRule(confirmPassword, rule) ? 'rule' : null;
}
