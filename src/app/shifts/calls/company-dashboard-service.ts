/*
 * Makes a business's requests about teams, passwords, certificate requirements, settings,
 * invoices, receipts and payments, with no state kept between them. Reads and ordinary changes use
 * the plain HTTP calls, while the two invoice payments and the wallet code go through
 * `httpPaymentRequest`. Lists that come in parts leave the position to the caller, who passes how
 * many items to skip and compares the result with `count`. `JobService` hands its own `getTeams`
 * and `updateTeam` on to this class, so a change to those two shows there as well.
 */
import { inject, Service } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path } from '@app/core/server/server-call';
import type { AppSettings, ClientShiftsSummary } from '@app/records/app-settings';
import type { CreditNote, EmployerInvoice, Receipt, StatementItem } from '@app/records/money/employer-invoice';
import type { PdfAttachmentReply } from '@app/records/money/staffer-invoice';
import type { CredentialRequirement } from '@app/records/shifts/shift';
import type { ReferralContact } from '@app/records/users/referral';
import type { Team, TeamCreateRequest, TeamUpdateRequest } from '@app/records/users/team';
import type { UserRecord } from '@app/records/users/user-record';

export interface PostalCodePlace {
  postalCode: string;
  latitude: number;
  longitude: number;
}

/** `count` is the number of all, not of this page. */
export interface EmployerInvoicesReply {
  invoices: EmployerInvoice[];
  /**
   * Tells the caller when to stop paging: with a count of 25 and pages of 10, skipping 20 gives
   * the last 5.
   */
  count: number;
}

export interface ReceiptsReply {
  receipts: Receipt[];
  count: number;
}

/** A business's calls beside those of `JobService`. Failures reach the caller unchanged. */
@Service()
export class CompanyDashboardService {
  private readonly api = inject(HttpPromiseService);

  // The business and its teams

  getTeams(entityId: string): Promise<Team[]> {
    return this.api.httpGetRequest(path`/api/teams/allTeams/${entityId}`);
  }
  createTeam(body: TeamCreateRequest): Promise<unknown> {
    return this.api.httpPostRequest('/api/teams/createTeam', body);
  }
  updateTeam(teamId: string, body: TeamUpdateRequest): Promise<unknown> {
    return this.api.httpPatchRequest(path`/api/teams/updateTeam/${teamId}`, body);
  }
  /**
   * Takes one worker out and leaves the team; `deleteTeam` below removes the team itself.
   */
  deleteStafferFromTeam(teamId: string, stafferId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/teams/deleteStaffer/${teamId}/${stafferId}`);
  }
  deleteTeam(teamId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/teams/removeTeam/${teamId}`);
  }
  /** Users of the province; not all are workers. */
  getStaffers(province: string): Promise<UserRecord[]> {
    return this.api.httpGetRequest(path`/api/teams/allTeamMembers/${province}`);
  }
  /** `referralId`: the inviting worker's id. */
  sendReferralInviteToContacts(contacts: ReferralContact[], referralId: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/refferals/', { contacts, referralId });
  }

  /**
   * Nothing is compared here: both passwords go to the server as typed, and a refusal comes back
   * as a rejection.
   */
  updatePassword(userId: string, body: { oldPassword: string; newPassword: string }): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/users/${userId}/password`, body);
  }
  /**
   * Asks the `/api/geocode/` route like any other call of this class, and not a Google address,
   * whatever the name suggests.
   */
  getGeocodeFromGoogleApi(postalCode: string): Promise<PostalCodePlace> {
    return this.api.httpGetRequest(path`/api/geocode/?postalCode=${postalCode}`);
  }

  /**
   * The type leaves out `_id`, so a record read earlier has to be stripped of it first. The reply
   * wraps the record in `result`, where the reads below give it bare.
   */
  setCertificateRequirement(body: Omit<CredentialRequirement, '_id'>): Promise<{ result: CredentialRequirement }> {
    return this.api.httpPostRequest('/api/certificateRequirements', body);
  }
  getCertificateRequirement(entityId: string): Promise<CredentialRequirement> {
    return this.api.httpGetRequest(path`/api/certificateRequirements/${entityId}`);
  }
  /**
   * Gives a list for the business, where the call above gives a single record for the same id.
   */
  getEntityCertificateRequirements(entityId: string): Promise<CredentialRequirement[]> {
    return this.api.httpGetRequest(path`/api/certificateRequirements/${entityId}/requirements`);
  }
  /** An empty list when the business asks for none. */
  getCertificateRequirementOfClient(entityId: string, brand?: string): Promise<CredentialRequirement | never[]> {
    // Test for the empty list before reading fields: an empty array is truthy, so `if (reply)`
    // alone would take it for a requirement.
    return this.api.httpGetRequest(path`/api/certificateRequirements/client/${entityId}/${brand}`);
  }
  getMaskBrand(): Promise<string[]> {
    return this.api.httpGetRequest('/api/certificates/getMaskBrands');
  }
  getMaskModels(brand: string): Promise<string[]> {
    return this.api.httpGetRequest(path`/api/certificates/getMaskModels/${brand}`);
  }

  /** Only the first element counts. */
  getAllSettings(): Promise<AppSettings[]> {
    // The type allows an empty list, in which case reading the first element gives undefined.
    return this.api.httpGetRequest('/api/settings');
  }
  getClientDashboardCardsData(entityId: string, timezone: string): Promise<ClientShiftsSummary> {
    return this.api.httpGetRequest(
      path`/api/v2/jobs/stats/client-shifts-summary?entityId=${entityId}&timezone=${timezone}`,
    );
  }

  // What it is billed and pays

  /** `statuses`: "all" or words separated by commas. Refused with "INVOICES_NOT_FOUND" when there are none. */
  getInvoices(entityId: string, statuses: string, skip: number, pageSize: number): Promise<EmployerInvoicesReply> {
    // The address is built from two tagged templates, so that the values in both halves pass
    // through `path`; a plain template for the second half would leave its values out of that.
    // With `skip` 20 and `pageSize` 10 it ends in `&toSkipItems=20&pageSize=10`, the third page.
    return this.api.httpGetRequest(
      path`/api/invoicesNewModel/${entityId}?type=employer&filterByStatus=${statuses}` +
        path`&toSkipItems=${skip}&pageSize=${pageSize}`,
    );
  }
  getInvoicesForCreditNotes(entityId: string): Promise<CreditNote[]> {
    // Uses the same route as `getInvoices`; only `type` tells the two apart. The fixed words
    // contain spaces, so they are put in as a value for `path` to handle and not written into the
    // address.
    return this.api.httpGetRequest(path`/api/invoicesNewModel/${entityId}?type=${'credit note employer'}`);
  }
  /**
   * The page size is fixed at 10, so callers move `skip` on by 0, 10, 20 and so on.
   */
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
    // The type argument is the caller's word for what comes back; nothing checks it at run time.
    return this.api.httpGetRequest(path`/api/invoicesNewModel/invoice/${invoiceId}`);
  }
  generateInvoicePdf(invoice: object): Promise<PdfAttachmentReply> {
    // Sends the whole invoice object and not its id, so what the caller holds is what goes into
    // the request.
    return this.api.httpPostRequest('/api/invoicesNewModel/invoice/sendInvoiceAsPDF', { invoice });
  }

  /** Pays the given invoices with a new card: `token` is its source, `amount` the total that the business was shown. */
  paySelectedInvoices(userId: string, token: string, invoiceIds: string[], amount: number): Promise<unknown> {
    // The parameter names differ from those in the body: `userId` goes out as `user` and
    // `invoiceIds` as `invoices`.
    const body = { user: userId, token, invoices: invoiceIds, amount };
    return this.api.httpPaymentRequest('/api/invoicesNewModel/payInvoiceDirectlyFromCard/payFilter/invoices/all', body);
  }
  /** Pays the given invoices, not all, with the card on file. */
  payAllUnpaidInvoices(invoiceIds: string[]): Promise<unknown> {
    // No card source or amount is sent, unlike in the call above; the ids alone say what is to be
    // paid.
    const body = { invoices: invoiceIds, actionTaken: 'employer' };
    return this.api.httpPaymentRequest('/api/invoicesNewModel/pay/allUnpaidInvoices', body);
  }
  redeemCode(code: string, walletAmount: number, timeZone: string, userId: string): Promise<unknown> {
    // Takes the payment variant, as the two invoice payments do, although no card is named.
    return this.api.httpPaymentRequest('/api/walletTransactions', { code, timeZone, userId, walletAmount });
  }
}
