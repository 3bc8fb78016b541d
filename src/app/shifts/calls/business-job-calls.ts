/*
 * Turns what a business does to fill its shifts into server requests: posting them, searching for
 * workers, listing shifts, hiring or turning down applicants, and looking back at past work. The
 * methods go through the `api` inherited from `WorkerJobCalls`, keep nothing between calls and
 * catch nothing, so a refusal reaches the caller as a rejected promise. Hiring for a single shift
 * takes two calls in order: the availability question, whose reply may carry an invoice id, and
 * then the hire, which passes that id on.
 */
import type {
  BroadcastShiftRequest,
  DirectHireShiftRequest,
  IndividualShiftsRequest,
  MultiShiftRequest,
  RecurrentShiftTemplateRequest,
  RecurringBroadcastRequest,
  RecurringHireRequest,
} from '@app/records/requests/posting-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { countOf, path } from '@app/core/server/server-call';
import type {
  ApplicantRejection,
  ClientShiftsReply,
  HireReply,
  HireUpdate,
  ShiftsByDate,
  WorkedShift,
  WorkerHistoryStats,
} from '@app/records/requests/shift-requests';
import { WorkerJobCalls } from './worker-job-calls';

/**
 * What businesses do to fill their shifts; callers reach it through `JobService`. A posting refused with "PAYMENT
 * FAILURE" means that the card doesn't work.
 */
export class BusinessJobCalls extends WorkerJobCalls {
  /**
   * Passes 'text' as third argument, which the recurring hire and the template call below leave
   * out. Check each posting's own arguments before copying one from another.
   */
  broadcastRequest(body: BroadcastShiftRequest): Promise<unknown> {
    return this.api.httpPostRequestForCompany('/api/jobs/broadcastRequest', body, 'text');
  }
  recurringShiftsBroadcastRequest(body: RecurringBroadcastRequest): Promise<unknown> {
    return this.api.httpPostRequestForCompany('/api/recurringShifts/broadcastRequest', body, 'text');
  }
  createMutipleDaysShiftWithDifferentSkills(body: MultiShiftRequest): Promise<unknown> {
    return this.api.httpPostRequestForCompany('/api/jobs/createMutipleDaysShiftWithDifferentSkills', body, 'text');
  }
  /**
   * Goes through the plain post, without the `ForCompany` variant that the other postings in this
   * class use.
   */
  createIndividualShiftsRequest(body: IndividualShiftsRequest): Promise<unknown> {
    return this.api.httpPostRequest('/api/jobs/create-individual-shifts', body, 'text');
  }
  createShiftRequest(body: DirectHireShiftRequest): Promise<unknown> {
    return this.api.httpPostRequestForCompany('/api/jobs/createShiftRequest', body, 'text');
  }
  createDirectHireShiftRequest(body: RecurringHireRequest): Promise<unknown> {
    return this.api.httpPostRequestForCompany('/api/recurringShifts/shift/sendHireRequest', body);
  }
  addRecurrentShiftTemplate(body: RecurrentShiftTemplateRequest): Promise<unknown> {
    return this.api.httpPostRequestForCompany('/api/recurrentShiftTemplate/', body);
  }

  /** `query` is ready to send, its values encoded. */
  searchStaffersForJob<Worker = UserRecord>(entityId: string, query: string): Promise<Worker[]> {
    // The query is joined on after the tagged template and not put in as one of its values, since
    // it holds whole name=value pairs that are already encoded.
    return this.api.httpGetRequestForCompany(path`/api/jobs/${entityId}/searchStaffersForJob?` + query);
  }
  recurringShiftsDirectHireRequest<Worker = UserRecord>(query: string): Promise<Worker[]> {
    return this.api.httpGetRequestForCompany(`/api/recurringShifts/shift/searchStaffers?${query}`);
  }

  /**
   * The caller builds the whole address, query included, and it is sent unchanged. The next three
   * methods work the same way and differ only in name.
   */
  getOpenShiftsRequest(url: string): Promise<ClientShiftsReply> {
    return this.api.httpGetRequest(url);
  }
  getFilledShiftsRequest(url: string): Promise<ClientShiftsReply> {
    return this.api.httpGetRequest(url);
  }
  getOngoingShiftsRequest(url: string): Promise<ClientShiftsReply> {
    return this.api.httpGetRequest(url);
  }
  getClientCalendarShifts(url: string): Promise<ClientShiftsReply> {
    return this.api.httpGetRequest(url);
  }
  upcomingStaffersGroupedByShiftDate(): Promise<ShiftsByDate> {
    return this.api.httpGetRequest('/api/jobs/upcomingStaffersGroupedByShiftDate');
  }
  /** Dates are "YYYY-MM-DD". */
  fetchPastShiftsGroupedByShiftDate(startDate: string, endDate: string): Promise<ShiftsByDate> {
    return this.api.httpGetRequest(
      path`/api/jobs/pastShiftsGroupedByShiftDate?startDate=${startDate}&endDate=${endDate}`,
    );
  }
  /**
   * Waits for the reply so that `countOf` can turn it into a plain number; callers never see the
   * reply itself.
   */
  async getOpenRequestCount(): Promise<number> {
    return countOf(await this.api.httpGetRequest('/api/jobs/openRequest/count?newAppUpdated=true'));
  }
  async getFilledRequestCount(): Promise<number> {
    return countOf(await this.api.httpGetRequest('/api/jobs/closedRequest/count?newAppUpdated=true'));
  }

  /** Asked before hiring; rejects when the worker is no longer free. */
  isStafferAvailableToAcceptJob(jobId: string, body: { staffer_id: string }): Promise<{ invoiceId?: string }> {
    return this.api.httpPutRequest(path`/api/jobs/${jobId}/isStafferAvailableToAcceptJob`, body);
  }
  /** `invoices`: the id that the question before gave. */
  hireStaffer(jobId: string, workerId: string, body: { entityId: string; invoices?: string }): Promise<HireReply> {
    // `invoices` is optional because the availability reply may come without an id.
    return this.api.httpPostRequest(path`/api/v2/jobs/${jobId}/applicants/${workerId}/hire`, body);
  }
  updateJob(jobId: string, body: HireUpdate): Promise<HireReply> {
    return this.api.httpPutRequest(path`/api/jobs/${jobId}`, body);
  }
  hireStafferOnRecurringJob(groupId: string, body: { stafferId: string; entityId: string }): Promise<unknown> {
    // The worker's id goes out twice, in the path and in the body. Both come from
    // `body.stafferId`, so they cannot differ.
    return this.api.httpPostRequest(path`/api/v2/recurringShifts/${groupId}/applicants/${body.stafferId}/hire`, body);
  }
  rejectStafferBroadcastRequest(body: ApplicantRejection): Promise<unknown> {
    return this.api.httpPutRequest('/api/jobs/rejectStaffer', body);
  }
  /**
   * The type leaves out `jobId`, because the group in the path says what is refused; the call for
   * a single shift carries the job in its body.
   */
  rejectStafferRecurringRequest(groupId: string, body: Omit<ApplicantRejection, 'jobId'>): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/recurringShifts/${groupId}/rejectBroadcastRequest`, body);
  }

  /** An empty list: all are loaded. */
  fetchPreviousHiredRostlys(skip: number): Promise<WorkedShift[]> {
    // `skip` goes to the server unchanged, so the caller keeps the position and must stop asking
    // at the empty list.
    return this.api.httpGetRequest(path`/api/jobs/previousRostlysEmp?skip=${skip}`);
  }
  fetchContractorHistoryWithClient(workerId: string): Promise<WorkerHistoryStats> {
    return this.api.httpGetRequest(path`/api/v2/jobs/stats/contractor-work-history?stafferId=${workerId}`);
  }
  getShiftHistoryOfContractor(workerId: string, showPastShifts: boolean): Promise<WorkedShift[]> {
    return this.api.httpGetRequest(path`/api/jobs/contractor-history/${workerId}?showPastShifts=${showPastShifts}`);
  }
}
