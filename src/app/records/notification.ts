import type { UserRecord } from './users/user-record.ts';
import type { RecurringShiftGroup, Shift } from './shifts/shift.ts';

export type NotificationType =
  | 'broadcast request'
  | 'shift request'
  | 'confirm shift'
  | 'confirm hours'
  | 'job completed'
  | 'job Accepted'
  | 'admin'
  | 'recurring broadcast offer'
  | 'recurring shift offer'
  | 'job started'
  | 'invoice';

export type NotificationKey =
  | 'signupawaiting'
  | 'shift_hire_accepted'
  | 'recurrent_shift_modified'
  | 'recurrent_shift_extended'
  | 'recurrent_shift_cancelled';

export interface Notification {
  _id: string;
  type: NotificationType;
  key?: NotificationKey;
  body: string;
  /** ISO time. */
  created: string;
  read?: boolean;
  /** Only its presence counts: set on broadcast offers. */
  creator?: string | UserRecord;
  /** The worker concerned, on both sides. */
  user?: UserRecord;
  job?: Shift;
  /** Present on news about a whole group. */
  groupJobId?: RecurringShiftGroup;
}

/** What the cards add to their own copy before it is shown; never sent. */
export interface NotificationDisplayFlags {
  notificationName?: string;
  showPopup?: boolean;
  stafferConfirmedShift?: boolean;
  quotaFilled?: boolean;
  stafferHired?: boolean;
  jobState?: string;
  filedDispute?: boolean;
  isAlreadyApplied?: boolean;
  isRejected?: boolean;
  jobOffer?: boolean;
  jobAccpted?: boolean;
  hoursUnConfimred?: boolean;
  trackerIsStillWorking?: boolean;
  isDisputeButtonCondition?: boolean;
  isIntrestedStaffer?: boolean;
  jobRate?: number;
  isRecurringIsAJobOffer?: boolean;
  isRecurringIsStafferHired?: boolean;
  isRecurringIsQuotaFilled?: boolean;
  isRecurringRejected?: boolean;
  isRecurringAlreadyApplied?: boolean;
  recurringJobState?: string;
  jobActive?: boolean;
  isRated?: boolean;
}
