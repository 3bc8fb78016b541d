import type {
  CardCharge,
  CreditNote,
  EmployerInvoice,
  InvoiceLine,
  Receipt,
} from '../../src/app/records/money/employer-invoice.ts';
import type { StafferInvoice, WalletTransaction } from '../../src/app/records/money/staffer-invoice.ts';
import { Records } from './records.ts';
import type { StoredShift } from './shift-records.ts';
import type { Query } from '../basics/wire.ts';

export interface StoredWorkerInvoice extends Omit<Required<StafferInvoice>, 'jobs' | 'entity'> {
  serialNo: number;
  status: 'unpaid' | 'paid';
  staffer: string;
  /** The shift as it was when its hours were settled, with this worker's entry alone. */
  shift: StoredShift;
}

export interface BilledLine extends Omit<InvoiceLine, 'job' | 'skill' | 'staffers'> {
  /** The shift as it was billed, with the entry of the billed worker alone. */
  shift: StoredShift;
}

export interface StoredBusinessInvoice extends Pick<EmployerInvoice, '_id' | 'status' | 'currency'> {
  serialNo: number;
  created_date: number;
  entity: string;
  lines: BilledLine[];
  /** Ids of the worker invoices behind it. */
  workerInvoices: string[];
  amountDue: number;
  paidAmount: number;
  paidFromWallet: number;
  previouslyChargeAmount: CardCharge[];
  isDisputed: boolean;
}

export interface StoredReceipt extends Omit<Receipt, 'invoices' | 'invoice'> {
  entity: string;
  invoices: string[];
}

export interface StoredCreditNote extends Omit<CreditNote, 'entity'> {
  serialNo: number;
  created_date: number;
  entity: string;
}

export interface StoredWalletEntry extends WalletTransaction {
  _id: string;
  staffer: string;
  status: 'paid' | 'pending' | 'failed';
}

/** Records of money. */
export class MoneyRecords {
  readonly workerInvoices = new Records<StoredWorkerInvoice, 'staffer'>({ staffer: ({ staffer }) => [staffer] });
  readonly businessInvoices = new Records<StoredBusinessInvoice, 'entity'>({ entity: ({ entity }) => [entity] });
  readonly receipts = new Records<StoredReceipt, 'entity'>({ entity: ({ entity }) => [entity] });
  readonly creditNotes = new Records<StoredCreditNote, 'entity'>({ entity: ({ entity }) => [entity] });
  readonly wallet = new Records<StoredWalletEntry, 'staffer'>({ staffer: ({ staffer }) => [staffer] });
  /** Dollars by code; a redeemed one is gone. */
  readonly vouchers = new Map<string, number>();
  /** Fees for reviewing typed hours that no invoice could bear yet, by worker id. */
  readonly owedReviews = new Map<string, number>();
  /** Until when a card form may be opened, in Unix seconds by token. */
  readonly cardForms = new Map<string, number>();
  #serialNo = 1000;

  nextSerialNo(): number {
    return ++this.#serialNo;
  }
}

/** Invoices, credit notes: the newest first. */
export const byDate = <T extends { created_date: number; serialNo: number }>(records: T[]): T[] =>
  records.toSorted((a, b) => b.created_date - a.created_date || b.serialNo - a.serialNo);

export function pageOf<T>(records: T[], query: Query, skipName: string, sizeName: string): T[] {
  const skip = query.number(skipName, 0);
  return records.slice(skip, skip + query.number(sizeName, 10));
}
