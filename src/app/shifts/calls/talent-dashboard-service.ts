/*
 * Turns a worker's actions on shifts, papers, notifications, invoices and the wallet into server
 * requests. It keeps no state between calls: each method builds a path and perhaps a body, then
 * hands them to one of two injected HTTP helpers. Most methods return promises, while the two care
 * calls on the v2 jobs routes return Observables. Paying out an invoice and withdrawing from the
 * wallet use the payment variant of the helper, which gets a longer time limit than an ordinary
 * read.
 */
import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { zoneOfAddress } from '@app/core/places/clocks';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { HttpService } from '@app/core/server/http-service';
import { path } from '@app/core/server/server-call';
import type { AppSettings } from '@app/records/app-settings';
import type {
  PdfAttachmentReply,
  StafferInvoice,
  WalletSort,
  WalletStatistics,
} from '@app/records/money/staffer-invoice';
import type { Notification } from '@app/records/notification';
import type {
  DocumentOpened,
  RecurringHireAnswer,
  StafferInvoicesReply,
  StafferWaiver,
  TrackerStartReply,
  TransactionCardFigures,
  VssAndImmunizationAttestation,
  WaiverSubmission,
  WalletTransactionsReply,
} from '@app/records/requests/talent-requests';
import type {
  TrackerBreaksUpdate,
  TrackerLocation,
  TrackerStartRequest,
  TrackerStopRequest,
} from '@app/records/requests/tracker-requests';
import type { ShiftTracker, UnsentEnd } from '@app/records/shifts/shift';
import type { SubSkillRequest } from '@app/records/users/skill-records';
import type { UserRecord } from '@app/records/users/user-record';

/** The worker's calls beside those of `JobService`. Failures reach the caller unchanged; times are Unix seconds. */
@Service()
export class TalentDashboardService {
  private readonly api = inject(HttpPromiseService);
  /**
   * Serves only the task and care note calls, whose callers get an Observable to subscribe to
   * instead of a promise to await.
   */
  private readonly http = inject(HttpService);

  // Shifts, tracker and papers

  startTimer(
    jobId: string,
    startTime: number,
    { _id: userId, address }: UserRecord,
    location: TrackerLocation,
  ): Promise<TrackerStartReply> {
    // The time zone is worked out from the address in the worker's record, not from the device, so
    // a worker whose phone is set to another zone still sends the zone of that address.
    const body: TrackerStartRequest = {
      jobId,
      userId,
      startTime,
      timeZone: zoneOfAddress(address),
      location,
    };
    return this.api.httpPostRequest('/api/tracker/start', body);
  }
  /** Refused with "USER_NOT_ON_JOB_LOCATION" or "INVALID_STOP_TIME". */
  stopTimer(jobId: string, userId: string, pressed: UnsentEnd & { place: TrackerLocation }): Promise<unknown> {
    // Splits the pressed stop into fields that are renamed for the server, fields that are dropped
    // and the rest. The screen reading and the breaks are bound to unused names just to keep them
    // out of the rest, which is copied into the body as it stands. A new field on the pressed type
    // would therefore be sent without any change here.
    const { end, start, isTyped, isForced, place, shown: _reading, breaks: _sentBefore, ...others } = pressed;
    // The rest is spread first, so the named fields win over any of the same name. An end of
    // 1700003600 with a start of 1700000000 leaves as stopTime 1700003600 and startTime
    // 1700000000, one hour apart.
    const body: TrackerStopRequest = {
      ...others,
      jobId,
      userId,
      stopTime: end,
      startTime: start,
      hasAddedFromStaffer: isTyped,
      location: place,
      forceSkipGeoCheck: isForced,
    };
    return this.api.httpPostRequest('/api/tracker/stop', body);
  }
  updateBreaks(
    breaks: TrackerBreaksUpdate['breaks'],
    trackerId: string,
    state: TrackerBreaksUpdate['state'],
  ): Promise<unknown> {
    return this.api.httpPutRequest('/api/tracker/updateBreaks', { breaks, trackerId, state });
  }
  updateStartTime(startTime: number, trackerId: string): Promise<ShiftTracker> {
    return this.api.httpPutRequest('/api/tracker/updateStartTime', { startTime, trackerId });
  }
  stillWorkingStafferNonRecurringJob(trackerId: string): Promise<unknown> {
    return this.api.httpPostRequest('/api/tracker/tracker/updateTracker/stafferStillWorking', { trackerId });
  }
  checkForUnverifiedHours(workerId: string): Promise<ShiftTracker[]> {
    // The server calls the worker a contractor here; the value is the same worker id that other
    // calls send as stafferId.
    return this.api.httpGetRequest(path`/api/tracker/unconfirmed?contractorId=${workerId}`);
  }

  acceptBroadcastRequestRecurring(groupJobId: string, stafferId: string, acceptedRcmpFee: boolean): Promise<unknown> {
    // The answer about the fee travels in the query, while the worker's id goes in the body.
    return this.api.httpPutRequest(
      path`/api/recurringShifts/${groupJobId}/acceptBroadcastRequest?acceptedRcmpFee=${acceptedRcmpFee}`,
      { stafferId },
    );
  }
  /** `shiftResponseTime`: milliseconds since the offer's notification. */
  acceptRecurringHireRequest(body: RecurringHireAnswer & { shiftResponseTime: number }): Promise<unknown> {
    // The path holds no id, so the body has to say which shifts and which worker are meant. The
    // same goes for the rejection below, which takes no response time.
    return this.api.httpPutRequest('/api/recurringShifts/shift/acceptShiftRequest', body);
  }
  rejectRecurringHireRequest(body: RecurringHireAnswer): Promise<unknown> {
    return this.api.httpPutRequest('/api/recurringShifts/shift/rejectShiftRequest', body);
  }
  completeTaskRequest(jobId: string, taskId: string, patientId: string): Observable<unknown> {
    return this.http.httpPutRequest(path`/api/v2/jobs/${jobId}/tasks/complete`, { patientId, taskId });
  }
  saveCareNotesRequest(jobId: string, careNotes: string, patientId: string): Observable<unknown> {
    return this.http.httpPutRequest(path`/api/v2/jobs/${jobId}/care-notes`, { careNotes, patientId });
  }

  /** Only the first element counts. */
  getSettings(): Promise<AppSettings[]> {
    return this.api.httpGetRequest('/api/settings');
  }
  getSettingsWithMaxSupportedStafferContractVersion(version: number): Promise<AppSettings[]> {
    return this.api.httpGetRequest(path`/api/settings/maxSupportedStafferContractVersion/${version}`);
  }
  getNotifications(userId: string): Promise<{ notifications: Notification[] }> {
    return this.api.httpGetRequest(path`/api/notifications/myNotificationsUpdated/${userId}`);
  }
  getSingleNotifications(notificationId: string): Promise<Notification> {
    return this.api.httpGetRequest(path`/api/notifications/${notificationId}`);
  }
  updateNotificationReadStatus(notificationId: string): Promise<unknown> {
    // Sends just the read flag, and only ever as true; there is no call here to mark a
    // notification unread.
    return this.api.httpPatchRequest(path`/api/notifications/${notificationId}`, { read: true });
  }
  updateViewStatusForAll(): Promise<unknown> {
    // Neither path nor body names a user, unlike the dismissal below, which takes the user id.
    return this.api.httpPutRequest('/api/notifications/updateViewStatusForAll', {});
  }
  /**
   * The caller supplies the current time, so this method never reads the clock itself.
   */
  dismissOldNotifications(userId: string, now: number): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/notifications/${userId}/dismissOldShiftNotifications`, {
      userTimeNow: now,
    });
  }
  /** Joins a business's team by its code. */
  addAsTeam(userId: string, body: { code: string }): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/teams/addUserInATeam/${userId}`, body);
  }

  /**
   * Creating a waiver posts to the collection with no user id in the path, while submitting and
   * reading one address it by user id. The attestation calls follow the same split, except that
   * submitting is a POST there and a PUT here.
   */
  createStafferWaiver(body: DocumentOpened): Promise<unknown> {
    return this.api.httpPostRequest('/api/stafferWaiver', body);
  }
  submitWaiver(userId: string, body: WaiverSubmission): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/stafferWaiver/submit/${userId}`, body);
  }
  getStafferWaiver(userId: string): Promise<StafferWaiver> {
    return this.api.httpGetRequest(path`/api/stafferWaiver/${userId}`);
  }
  createStafferAttestation(body: DocumentOpened): Promise<unknown> {
    return this.api.httpPostRequest('/api/vssAndImmunizationAttestation', body);
  }
  /**
   * The caller names the type of the answers. It is a compile-time promise only, as nothing here
   * checks the reply against it.
   */
  getStafferAttestation<Answers>(userId: string): Promise<VssAndImmunizationAttestation<Answers>> {
    return this.api.httpGetRequest(path`/api/vssAndImmunizationAttestation/${userId}`);
  }
  /** The times are seconds as text. */
  submitAttestation(
    userId: string,
    data: object,
    documentSignedTime: string,
    documentCompletedTime: string,
  ): Promise<unknown> {
    // The answers are nested under data, so a field in them cannot collide with the two times. The
    // times stay strings, such as "1700000000", and are not converted to numbers.
    const body = { data, documentSignedTime, documentCompletedTime };
    return this.api.httpPostRequest(path`/api/vssAndImmunizationAttestation/${userId}`, body);
  }

  createRequestForSubSkill(stafferId: string, body: { subSkills: string[]; created: string }): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/pendingSubSkills/createRequest/${stafferId}`, body);
  }
  getUserSubSkillRequest(stafferId: string): Promise<SubSkillRequest[]> {
    // Asks for pending requests only, so a caller cannot use this to show requests already
    // decided.
    return this.api.httpGetRequest(path`/api/pendingSubSkills/getAllRequestsByStafferId/${stafferId}?pendingOnly=true`);
  }
  /**
   * Addresses the request by the worker's id, not by an id of its own, so a caller cannot pick out
   * one of several.
   */
  removeSubSkillRequest(stafferId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/pendingSubSkills/deleteRequest/${stafferId}`);
  }

  // Invoices and wallet

  getInvoices(
    stafferId: string,
    status: 'all' | 'paid' | 'unpaid',
    skip: number,
    pageSize: number,
  ): Promise<StafferInvoicesReply> {
    // Both halves are built with the path tag and then placed in a plain template, so the finished
    // query does not pass through the tag twice. The skip counts invoices, not pages: with a page
    // size of 10, the third page needs a skip of 20 and sends toSkipItems=20&pageSize=10.
    const query =
      path`type=staffer&stafferId=${stafferId}&isGeneratedByQuery=false&invoiceId=undefined` +
      path`&filterByStatus=${status}&toSkipItems=${skip}&pageSize=${pageSize}`;
    // Listing is a PATCH with an empty body on this route, although all the filters are in the
    // query.
    return this.api.httpPatchRequest(`/api/invoicesNewModel?${query}`, {});
  }
  getTransactionCardDetails(userId: string, sortBy: string): Promise<TransactionCardFigures[]> {
    return this.api.httpGetRequest(path`/api/invoicesNewModel/transactionCard/${userId}?sortBy=${sortBy}`);
  }
  /**
   * The type asks only for the id, but the object is sent as given, so a caller passing a full
   * invoice sends all its fields.
   */
  generateInvoicePdf(invoice: Pick<StafferInvoice, '_id'>): Promise<PdfAttachmentReply> {
    return this.api.httpPostRequest('/api/invoicesNewModel/invoice/sendInvoiceAsPDF', { invoice });
  }
  /** Pays the invoice out to the worker at once. */
  payRostly(stafferId: string, invoiceId: string): Promise<unknown> {
    // Goes out as a payment request, with a limit of 180 seconds. Giving up earlier could report a
    // failure to the worker while the payout still goes through, and invite a second try.
    return this.api.httpPaymentRequest(
      path`/api/invoicesNewModel/contractorInvoice/rostlyPayImmediate/payNow/${stafferId}/${invoiceId}`,
      {},
    );
  }
  /**
   * The id in the path comes from the invoice itself, so path and body cannot name different
   * invoices.
   */
  updateInvoice(invoice: StafferInvoice): Promise<unknown> {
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
    // The default, newest first, applies only when no sort is given at all. A sort that is given
    // replaces it whole; its column and order are not filled in one by one.
    const { sortColumn, sortOrder } = sort ?? { sortColumn: 'created_date', sortOrder: 'desc' };
    return this.api.httpGetRequest(
      path`/api/walletPayments?sortColumn=${sortColumn}&sortOrder=${sortOrder}&&skip=${skip}&page=${pageSize}`,
    );
  }
  /**
   * An ordinary read with the 30 second limit, since giving up on it moves no money.
   */
  getWalletStatistics(): Promise<WalletStatistics> {
    return this.api.httpGetRequest('/api/walletPayments/stats');
  }
  /** `option`: the last 30, 60 or 90 days. */
  downloadWalletTransactions(option: number | string): Promise<PdfAttachmentReply> {
    // Accepts a number or text, as form controls often yield text: 30 and "30" both send 30. Text
    // that does not start with a number gives NaN, which JSON writes as null.
    return this.api.httpPostRequest('/api/walletPayments/download', { exportOption: Number.parseInt(`${option}`, 10) });
  }
  /**
   * Uses the payment variant for the same reason as the invoice payout. The body holds the amount
   * alone, with no worker id.
   */
  withDrawAmountFromWallet(body: { amount: number }): Promise<unknown> {
    return this.api.httpPaymentRequest('/api/walletPayments/withdraw', body);
  }
}
