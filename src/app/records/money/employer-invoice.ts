import type { BusinessEntity, UserRecord } from '../users/user-record.ts';
import type { Shift } from '../shifts/shift.ts';

export type InvoiceStatus =
  | 'unpaid'
  | 'partially paid'
  | 'late cancellation penalty unpaid'
  | 'paid'
  | 'marked as paid'
  | 'late cancellation penalty paid';

/** One shift on an invoice. */
export interface InvoiceLine {
  job: Shift;
  skill: string;
  /** Dollars per hour. */
  rate: number;
  /** `time` in milliseconds, `rate` in dollars per hour. */
  overtime: { time: number; rate: number };
  /** Hours. */
  travelTime: number;
  /** Milliseconds. */
  timeTracked: number;
  shiftAmount: number;
  rostlyFee: number;
  shiftTax: number;
  staffers: { staffer: UserRecord; timeTracked: number }[];
}

export interface CardCharge {
  chargeId: string;
  amount: number;
}

export interface EmployerInvoice {
  _id: string;
  serialNo: string | number;
  status: InvoiceStatus;
  /** Unix seconds, a number or digits. */
  created_date: number | string;
  entity: BusinessEntity;
  /** "CA" or "US": shown with a "D" behind it. */
  currency: string;
  jobs: InvoiceLine[];
  /** Milliseconds. */
  timeTracked: number;
  overtime: { time: number };
  /** Hours. */
  travelTime?: number;
  shiftAmount?: number;
  rostlyFee?: number;
  shiftTax?: number;
  calculatedAmount?: number;
  amountDue?: number;
  /** Paid by card so far. */
  paidAmount?: number;
  paidFromWallet?: number;
  previouslyChargeAmount?: CardCharge[];
  isDisputed?: boolean;
}

export interface Receipt {
  _id: string;
  /** ISO time. */
  created_date: string;
  paidAmount: number;
  chargeId: string;
  isCombinedReceipt: boolean;
  /** Of a combined receipt. */
  invoices?: EmployerInvoice[];
  /** Of any other. */
  invoice?: EmployerInvoice;
}

export interface CreditNote {
  _id: string;
  type: 'credit-note-employer';
  serialNo: string | number;
  /** Unix seconds, a number or digits. */
  created_date: number | string;
  currency: string;
  creditGiven: number;
  /** Shown when nothing was given. */
  creditRefund: number;
  entity: BusinessEntity;
  status?: string;
  amountDue: number;
  paidAmount: number;
  paidFromWallet: number;
}

type StatementField = '_id' | 'serialNo' | 'status' | 'created_date' | 'amountDue' | 'paidAmount' | 'paidFromWallet';

/** As much of an invoice as the statement needs. */
export interface StatementInvoice extends Pick<EmployerInvoice, StatementField> {
  type?: undefined;
  jobs: { job: Pick<Shift, 'shiftStartTime'> & Partial<Pick<Shift, 'timeZone'>> }[];
}

export type StatementItem = StatementInvoice | CreditNote;
