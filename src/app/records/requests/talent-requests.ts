import type { UserRecord } from '../users/user-record';
import type { StafferInvoice, WalletTransaction } from '../money/staffer-invoice';
import type { ShiftAssignment, ShiftTracker } from '../shifts/shift';

export interface TrackerStartReply {
  tracker: ShiftTracker;
  /** With the workers' records. */
  staffersAndShifts: (ShiftAssignment & { staffer: UserRecord })[];
}

export interface RecurringHireAnswer {
  stafferId: string;
  groupJobId: string;
}

export interface StafferInvoicesReply {
  invoices: StafferInvoice[];
  count: number;
}

export interface TransactionCardFigures {
  balance: number;
  /** "MMM Do - YYYY". */
  paymentDate: string;
}

export interface WalletTransactionsReply {
  walletTransactions: WalletTransaction[];
  total: number;
}

/** `time`: milliseconds for the waiver, seconds for the attestation, as text. */
export interface DocumentOpened {
  staffer: string;
  documentViewed: { time: string };
}

/** Times are milliseconds as text. */
export interface WaiverSubmission {
  documentSignedTime: string;
  documentCompletedTime: string;
  dateOfBirth: string;
}

export interface StafferWaiver {
  /** "" or missing: not signed yet. */
  documentSigned?: { time?: number | string };
}

export interface VssAndImmunizationAttestation<Answers = unknown> extends Pick<StafferWaiver, 'documentSigned'> {
  data?: Answers;
}
