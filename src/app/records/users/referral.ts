import type { UserRecord } from './user-record.ts';

/** "Invite sent", "Registered", "pending"; other words are shown as they come. */
type ReferralStatus = string;

export interface FriendReferral {
  _id: string;
  displayName: string;
  email?: string;
  phoneNumber?: string;
  status: ReferralStatus;
}

export interface ActiveReferral {
  staffer: Pick<UserRecord, '_id' | 'firstName' | 'lastName'>;
  /** Shifts completed, health-care and other. */
  jobsHC: number;
  jobsNonHC: number;
  referral: FriendReferral;
}

export interface ReferralContact {
  displayName: string;
  email?: string;
  phoneNumber?: string;
  code: string;
  isIOS?: boolean;
  isAndroid?: boolean;
  isIPad?: boolean;
  /** The inviting worker's id. */
  reference: string;
  source: 'mobile' | 'web';
}

/** An entry of the phone's address book; numbers and addresses are as it stores them. */
export interface DeviceContact {
  name?: string;
  phoneNumbers: readonly string[];
  emails: readonly string[];
}
