/*
 * Describes how money records are stored and holds them in indexed collections. Invoices, receipts
 * and credit notes build on the app's types but name companies, shifts and each other by id, so
 * whoever answers with them has to look those up; wallet entries only add their own id and the
 * worker's.
 */
import type { CreditNote, EmployerInvoice, Receipt } from '../src/app/business/billing/employer-invoice.ts';
import type { StafferInvoice, WalletTransaction } from '../src/app/worker/earnings/staffer-invoice.ts';
import { Records } from './records.ts';

export interface StoredWorkerInvoice extends Omit<StafferInvoice, 'jobs' | 'entity'> {
  staffer: string;
  shift: string;
  entity: string;
  created_date: number;
}

export interface StoredBusinessInvoice extends Omit<EmployerInvoice, 'jobs' | 'entity'> {
  entity: string;
  shift: string;
  /** The worker invoices behind it. */
  workerInvoices: string[];
  created_date: number;
}

export interface StoredReceipt extends Omit<Receipt, 'invoices' | 'invoice'> {
  entity: string;
  invoices: string[];
}

export interface StoredCreditNote extends Omit<CreditNote, 'entity'> {
  entity: string;
}

export interface StoredWalletEntry extends WalletTransaction {
  _id: string;
  staffer: string;
}

/** Records of money. */
export class MoneyRecords {
  /**
   * An index function lists the keys under which a record is found, hence the array around a
   * single id.
   */
  readonly workerInvoices = new Records<StoredWorkerInvoice, 'staffer' | 'shift'>({
    staffer: ({ staffer }) => [staffer],
    shift: ({ shift }) => [shift],
  });
  /**
   * Found by company only; `shift` is stored but not indexed.
   */
  readonly businessInvoices = new Records<StoredBusinessInvoice, 'entity'>({ entity: ({ entity }) => [entity] });
  readonly receipts = new Records<StoredReceipt, 'entity'>({ entity: ({ entity }) => [entity] });
  readonly creditNotes = new Records<StoredCreditNote, 'entity'>({ entity: ({ entity }) => [entity] });
  readonly wallet = new Records<StoredWalletEntry, 'staffer'>({ staffer: ({ staffer }) => [staffer] });
}
