import type { BusinessEntity, UserRecord } from '../users/user-record.ts';
import type { Shift } from '../shifts/shift.ts';

interface InvoiceJobEntry {
  job: Shift;
  skill: string;
  /** Dollars per hour. */
  rate: number;
  staffers: { staffer: UserRecord }[];
}

/** Amounts are in the currency's units; a missing one counts as 0. */
export interface StafferInvoice {
  _id: string;
  serialNo: string | number;
  status: string;
  /** Unix seconds. */
  created_date?: number;
  /** Only the first entry is read. */
  jobs: InvoiceJobEntry[];
  /** Null once the business is gone. */
  entity?: BusinessEntity | null;
  /** Milliseconds. */
  timeTracked: number;
  overtime: { time: number };
  /** On a paid invoice with tax it includes the tax. */
  shiftAmount: number;
  contractorTax?: number;
  taxName?: string;
  rostlyPayAdminFee?: number;
  backgroundCheckAmount?: number;
  manualHrsReviewFee?: number;
  penaltyForLastShift?: number;
  /** "MM/DD/YYYY". */
  rostlyPayScheduledDate: string;
  /** "CA" or "US": shown with a "D" behind it. */
  currency: string;
  hidePayNowButtonForOldInvoices?: boolean;
}

/** `attachment`: the PDF in base64. */
export interface PdfAttachmentReply {
  attachment: string;
}

export interface WalletTransaction {
  _id?: string;
  type: 'deposit' | 'withdraw';
  status: string;
  amount: number;
  /** Unix seconds. */
  created_date: number;
  /** Present on a bonus. */
  description?: string;
  rate?: number;
  /** Milliseconds. */
  duration?: number;
  /** Id of the worker invoice that a deposit pays. */
  invoice?: string;
}

export interface WalletStatistics {
  availableBalance: number;
  totalDeposit: number;
  lastWithdrawAmount?: number;
  /** Unix seconds. */
  lastWithdrawCreatedDate?: number;
}

export interface WalletSort {
  sortColumn: 'created_date' | 'type' | 'duration' | 'rate';
  sortOrder: 'asc' | 'desc';
}
