import { settings } from '@app/core/environment';
import { CompanyType } from '@app/records/users/company-type';

export const TRY_AGAIN = 'Something went wrong, please try again';

/** How the server's database says that a name is taken. */
const DUPLICATE_KEY = 11000;

/** The kinds of business that can sign up, with their kinds of venue. */
export const venueTypes = new Map<string, readonly string[]>([
  [CompanyType.HEALTHCARE, ['Long Term Care', 'Retirement', 'Independent Living', 'Hospital', 'Other']],
  [CompanyType.HOSPITALITY, ['Restaurant/Bar', 'Event Space', 'Food service company', 'Hotel', 'Catering Co']],
]);

/** Clients who have signed on paper: those of our listed domains, and those an administrator has named. */
export function skipsAgreement(email: string | undefined, isWhitelisted: boolean): boolean {
  const address = email?.toLowerCase();
  return isWhitelisted || settings.clientEmailDomains.some((domain) => address?.endsWith(`@${domain}`));
}

/** What to tell a business whose account was refused, from the body of the reply. */
export function createUserErrorHandler(body: unknown): string {
  if (body === 'Invalid verification code') return 'Your verification code is invalid';
  const { email, hashedPassword, code } = (body ?? {}) as Record<string, unknown>;
  const sentence = [email, hashedPassword].find((text): text is string => typeof text === 'string' && text !== '');
  if (sentence) return sentence;
  return code === DUPLICATE_KEY ? 'Company with this name already exists' : 'Something went wrong, try again';
}
