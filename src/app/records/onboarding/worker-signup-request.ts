/*
 * Describes a worker's sign-up as the typed account extended with agreement versions, expertise
 * and address.
 */
import type { UserRecord, UserType } from '../users/user-record';

/** What a new worker typed. */
export interface WorkerAccount {
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  confirmPassword: string;
  /** Six digits, from the e-mail. */
  code: string;
}

export interface WorkerSignupRequest extends WorkerAccount {
  type: UserType;
  policyVersion: number;
  contractVersion: number;
  contractSignedLanguage: string;
  expertise: string;
  address: { street: object };
  refferalCode?: string;
  /**
   * The key is required: no source is written as null, whereas `refferalCode` may be left out.
   */
  sourceOfRostly: NonNullable<UserRecord['sourceOfRostly']> | null;
}
