import type { BusinessEntity, UserRecord } from '../../src/app/records/users/user-record.ts';

/** A card as the hosted checkout handed it over; a source id that contains "declined" is one that declines. */
interface Card {
  id: string;
  last4: string;
  exp_month: number;
  exp_year: number;
  brand: string;
}

/** What never leaves the marketplace in a user record. */
export interface HiddenUserData {
  password: Promise<string>;
  pushTokens: string[];
  cards: Card[];
  defaultCard?: string;
  /** The account was blocked: its token no longer counts. */
  isBlocked?: boolean;
  /** May post without a card on file. */
  isCardExempt: boolean;
  /** Needs no agreement at sign-up. */
  isAgreementExempt: boolean;
  /** Stars each business gave last, by entity id. */
  ratings: Record<string, number>;
  /** Accepted the fee of a background check: the next worker invoice takes it. */
  owesBackgroundCheck?: boolean;
  /** Offers accepted so far, behind `averageShiftResponseTime`. */
  answers: number;
}

export interface StoredUser extends Omit<UserRecord, 'entityId' | 'blocked_list' | 'email'> {
  email: string;
  entityId?: string;
  /** Ids of the users this one has blocked. */
  blocked: string[];
  hidden: HiddenUserData;
}

export interface StoredEntity extends Omit<BusinessEntity, 'creator'> {
  /** Id of the business user. */
  creator: string;
  /** Ids of all workers it ever hired: only their phone and e-mail it may see. */
  hired: string[];
}
