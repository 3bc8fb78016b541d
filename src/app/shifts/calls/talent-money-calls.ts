/*
 * Builds the requests for a worker's invoices and wallet and returns the server's replies as
 * promises. The methods are independent of one another and share only the injected HTTP helper.
 * Lists are fetched in slices, by a count of items to skip and a page size. Nothing is caught or
 * cached here, so a failure reaches the caller and each call asks the server again.
 */
import { inject } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import type {
  PdfAttachmentReply,
  StafferInvoice,
  WalletSort,
  WalletStatistics,
} from '@app/records/money/staffer-invoice';
import type {
  StafferInvoicesReply,
  TransactionCardFigures,
  WalletTransactionsReply,
} from '@app/records/requests/talent-requests';

/** A worker's invoices and wallet; callers reach them through `TalentDashboardService`. */
export class TalentMoneyCalls {
  /**
   * Filled by inject while the object is being built, so the class must be created inside an
   * Angular injection context; a plain new elsewhere throws. Subclasses can use the helper too.
   */
  protected readonly api = inject(HttpPromiseService);

  getInvoices(
    stafferId: string,
    status: 'all' | 'paid' | 'unpaid',
    skip: number,
    pageSize: number,
  ): Promise<StafferInvoicesReply> {
    // Status is sent as the literal word, including "all". The first page of 25 has a skip of 0
    // and the second a skip of 25.
    const query =
      path`type=staffer&stafferId=${stafferId}&isGeneratedByQuery=false&invoiceId=undefined` +
      path`&filterByStatus=${status}&toSkipItems=${skip}&pageSize=${pageSize}`;
    return this.api.httpPatchRequest(`/api/invoicesNewModel?${query}`, {});
  }
  getTransactionCardDetails(userId: string, sortBy: string): Promise<TransactionCardFigures[]> {
    return this.api.httpGetRequest(path`/api/invoicesNewModel/transactionCard/${userId}?sortBy=${sortBy}`);
  }
  generateInvoicePdf(invoice: StafferInvoice): Promise<PdfAttachmentReply> {
    return this.api.httpPostRequest('/api/invoicesNewModel/invoice/sendInvoiceAsPDF', { invoice });
  }
  /** Pays the invoice out to the worker at once. */
  payRostly(stafferId: string, invoiceId: string): Promise<unknown> {
    return this.api.httpPostRequest(
      path`/api/invoicesNewModel/contractorInvoice/rostlyPayImmediate/payNow/${stafferId}/${invoiceId}`,
      {},
    );
  }
  updateInvoice(invoice: StafferInvoice): Promise<unknown> {
    // Sends the whole invoice, not just the changed fields, so the caller needs a complete and
    // current copy.
    return this.api.httpPatchRequest(path`/api/invoicesNewModel/updateInvoice/${invoice._id}`, { invoice });
  }
  /** Empty when the shift has no invoice. */
  fetchSingleInvoice(jobId: string, userId: string): Promise<StafferInvoice[]> {
    return this.api.httpGetRequest(path`/api/invoicesNewModel/singleInvoiceDetail/${jobId}/${userId}`);
  }
  /** The server mails the report. */
  generateYearlyReport(userId: string, body: { year: string }): Promise<unknown> {
    return this.api.httpPatchRequest(path`/api/invoicesNewModel/generateYearlyReport/${userId}`, body);
  }

  getWalletTransactions(
    sort: WalletSort | null | undefined,
    skip: number,
    pageSize: number,
  ): Promise<WalletTransactionsReply> {
    // Null and undefined both fall back to the creation date, descending.
    const { sortColumn, sortOrder } = sort ?? { sortColumn: 'created_date', sortOrder: 'desc' };
    return this.api.httpGetRequest(
      path`/api/walletPayments?sortColumn=${sortColumn}&sortOrder=${sortOrder}&&skip=${skip}&page=${pageSize}`,
    );
  }
  getWalletStatistics(): Promise<WalletStatistics> {
    return this.api.httpGetRequest('/api/walletPayments/stats');
  }
  /** `option`: the last 30, 60 or 90 days. */
  downloadWalletTransactions(option: number | string): Promise<PdfAttachmentReply> {
    // Going through text lets one parse handle both types: "90" and 90 each become 90, and 90.5 is
    // cut to 90.
    return this.api.httpPostRequest('/api/walletPayments/download', { exportOption: Number.parseInt(`${option}`, 10) });
  }
  withDrawAmountFromWallet(body: { amount: number }): Promise<unknown> {
    return this.api.httpPostRequest('/api/walletPayments/withdraw', body);
  }
}
