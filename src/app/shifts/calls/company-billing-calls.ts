import { inject } from '@angular/core';
import type { CreditNote, EmployerInvoice, Receipt, StatementItem } from '@app/records/money/employer-invoice';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import type { PdfAttachmentReply } from '@app/records/money/staffer-invoice';

/** `count` is the number of all, not of this page. */
export interface EmployerInvoicesReply {
  invoices: EmployerInvoice[];
  count: number;
}

export interface ReceiptsReply {
  receipts: Receipt[];
  count: number;
}

/** What a business is billed and pays; callers reach it through `CompanyDashboardService`. */
export class CompanyBillingCalls {
  protected readonly api = inject(HttpPromiseService);

  /** `statuses`: "all" or words separated by commas. Refused with "INVOICES_NOT_FOUND" when there are none. */
  getInvoices(entityId: string, statuses: string, skip: number, pageSize: number): Promise<EmployerInvoicesReply> {
    return this.api.httpGetRequest(
      path`/api/invoicesNewModel/${entityId}?type=employer&filterByStatus=${statuses}` +
        path`&toSkipItems=${skip}&pageSize=${pageSize}`,
    );
  }
  getInvoicesForCreditNotes(entityId: string): Promise<CreditNote[]> {
    return this.api.httpGetRequest(path`/api/invoicesNewModel/${entityId}?type=${'credit note employer'}`);
  }
  getReceipts(entityId: string, skip: number): Promise<ReceiptsReply> {
    return this.api.httpGetRequest(
      path`/api/receipts/fetchReceiptsForInvoicesAndReceipts/all?entity=${entityId}&toSkipItems=${skip}&pageSize=10`,
    );
  }
  getReceiptById(receiptId: string): Promise<Receipt> {
    return this.api.httpGetRequest(path`/api/receipts/fetchReceiptById/${receiptId}`);
  }
  getAccountStatement(entityId: string, city?: string): Promise<StatementItem[]> {
    return this.api.httpGetRequest(
      path`/api/invoicesNewModel/fetchInvoicesForCompanyAccountStatementWithCreditNotes/${entityId}/${city}`,
    );
  }
  /** One invoice of a business or of a worker. */
  getInvoice<Invoice = EmployerInvoice>(invoiceId: string): Promise<Invoice> {
    return this.api.httpGetRequest(path`/api/invoicesNewModel/invoice/${invoiceId}`);
  }
  generateInvoicePdf(invoice: object): Promise<PdfAttachmentReply> {
    return this.api.httpPostRequest('/api/invoicesNewModel/invoice/sendInvoiceAsPDF', { invoice });
  }

  /** Pays with a new card; `token` is its source, `amount` the total that the business was shown. */
  paySelectedInvoices(userId: string, token: string, invoiceIds: string[], amount: number): Promise<unknown> {
    const body = { user: userId, token, invoices: invoiceIds, amount };
    return this.api.httpPostRequest('/api/invoicesNewModel/payInvoiceDirectlyFromCard/payFilter/invoices/all', body);
  }
  /** Pays with the card on file. */
  payAllUnpaidInvoices(invoiceIds: string[]): Promise<unknown> {
    const body = { invoices: invoiceIds, actionTaken: 'employer' };
    return this.api.httpPostRequest('/api/invoicesNewModel/pay/allUnpaidInvoices', body);
  }
  redeemCode(code: string, walletAmount: number, timeZone: string, userId: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/walletTransactions', { code, timeZone, userId, walletAmount });
  }
}
