/*
 * Gathers the requests that workers and businesses make about shifts: finding, applying,
 * confirming and rating on one side; posting, hiring, editing, deleting and paying again on the
 * other. Most methods send one request and hand its reply on, but the worker's search combines
 * several and works out which shifts may be applied for. Calls that can move money use the payment
 * variants of `HttpPromiseService`, so a new posting or hiring call belongs with those. Single
 * shifts and recurring groups have separate routes, often with different field names in the body.
 * No data is kept between calls.
 */
import { inject, Service } from '@angular/core';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { countOf, path, queryOf } from '@app/core/server/server-call';
import { SkillsService } from '@app/core/skills/skills-service';
import { asItCame } from '@app/records/shifts/complete-shifts';
import type { DailySummaryEntry } from '@app/records/app-settings';
import type {
  BroadcastShiftRequest,
  DirectHireShiftRequest,
  FileShiftRequest,
  IndividualShiftsRequest,
  MultiShiftRequest,
  RecurrentShiftTemplateEdit,
  RecurrentShiftTemplateRequest,
  RecurringBroadcastRequest,
  RecurringHireRequest,
  RecurringShiftsBulkEdit,
  ShiftEditRequest,
} from '@app/records/requests/posting-requests';
import type {
  ApplicantRejection,
  AvailableShiftsResult,
  CareNotesReply,
  ClientShiftsReply,
  ColleagueRatingRequest,
  ColleagueToRate,
  CovidScreening,
  DisclaimerLog,
  GroupShift,
  GroupShiftsQuery,
  HireReply,
  InvoiceDispute,
  LocationCheckRequest,
  OfferedShift,
  PlaceWorked,
  PlaceWorkedWithCreator,
  ShiftsByDate,
  SpecificShiftsDeletion,
  StafferRatingRequest,
  UnitNumberChange,
  UpcomingShiftsReply,
  WorkedShift,
  WorkerHistoryStats,
  WorkHistoryPage,
} from '@app/records/requests/shift-requests';
import type { LoggedHoursRequest } from '@app/records/requests/tracker-requests';
import type { RecurringShiftGroup, Shift } from '@app/records/shifts/shift';
import type { Team, TeamUpdateRequest } from '@app/records/users/team';
import type { UserRecord } from '@app/records/users/user-record';
import { mayApply, skillsFirst } from '../rules/offered-shifts';
import { CompanyDashboardService } from './company-dashboard-service';

/** The server's calls about shifts, for both sides. Failures reach the caller unchanged. */
@Service()
export class JobService {
  private readonly api = inject(HttpPromiseService);
  /**
   * Serves only `getTeams` and `updateTeam` near the end of the class, which pass straight through
   * to it.
   */
  private readonly dashboard = inject(CompanyDashboardService);
  /**
   * Supplies the names of an industry's skills, by which the worker's search orders its results.
   */
  private readonly skills = inject(SkillsService);

  // What workers do with shifts

  /** Open shifts of an industry, those that ask for its skills first; undefined when the server sends no list. */
  async getPlacesWorkedWithAvailableShiftsV2(
    workerId: string,
    showRecurringOnly = false,
    industry = 'Hospitality',
  ): Promise<AvailableShiftsResult | undefined> {
    // The two requests don't depend on each other, so they run side by side. If either fails the
    // whole search rejects, because shifts without the worker's past places could not be given a
    // correct `canApply`.
    const [placesWorked, reply] = await Promise.all([
      this.placesWorked(workerId),
      this.api.httpGetRequest<Partial<AvailableShiftsResult>>(
        path`/api/v2/jobs/available-shifts?showRecurringOnly=${showRecurringOnly}&showMyApplications=false` +
          path`&skills=${industry}&byJson=true`,
      ),
    ]);
    // Leaves before the skills are asked for, as there is nothing to sort. An empty list is truthy
    // and goes on, so callers can tell "no shifts" (an empty `results`) from "no list"
    // (undefined).
    if (!reply.results) return undefined;
    // Asks for plain names, for the same industry that the request filtered by, because
    // `skillsFirst` is given names to order by.
    const names = await this.skills.getListOfAllSkills({ industriesToInclude: [industry], outputFormat: 'names' });
    // Copies each shift with its `canApply` and leaves the server's objects untouched. One list of
    // past places serves all shifts, so there is no request per shift.
    const results = reply.results.map((shift) => ({ ...shift, canApply: mayApply(shift, placesWorked) }));
    // Keeps the reply's other fields and replaces only `results`.
    return { ...reply, results: skillsFirst(results, names) };
  }
  /**
   * Same route as the search above with `showMyApplications` turned on. The reply goes back as it
   * is: no `canApply` is added, nothing is sorted and no industry is sent.
   */
  getAppliedShifts(): Promise<AvailableShiftsResult> {
    return this.api.httpGetRequest('/api/v2/jobs/available-shifts?showRecurringOnly=false&showMyApplications=true');
  }
  /** The shift with `canApply`. Where the worker has been matters only to businesses that train theirs. */
  async isTrainingRequired(workerId: string, shift: Shift): Promise<OfferedShift> {
    // Tries the rule first with no past places. If that already allows applying, `||` stops there
    // and no request is made; otherwise the places are fetched and the rule is tried again.
    // Turning the two round would cost a request for every shift. A failed fetch rejects, and does
    // not count as "may not apply".
    return { ...shift, canApply: mayApply(shift, []) || mayApply(shift, await this.placesWorked(workerId)) };
  }
  /** The shift, marked when the worker has applied for it. */
  isApplied(workerId: string, shift: OfferedShift): OfferedShift {
    // Gives a marked copy when the worker's id is among `interestedStaffers`, and otherwise the
    // very same object, so an `isApplied` that it already had stays. The shift must have its
    // `isABroadcastRequest` part, or reading it throws.
    return shift.isABroadcastRequest.interestedStaffers.includes(workerId) ? { ...shift, isApplied: true } : shift;
  }

  /**
   * Two flags in a row are easy to swap: `storeShifts` must be given, while `withDeleted` is false
   * unless asked for.
   */
  findUpcomingShifts(
    workerId: string,
    province: string,
    storeShifts: boolean,
    withDeleted = false,
  ): Promise<UpcomingShiftsReply> {
    return this.api.httpGetRequest(
      path`/api/jobs/findUpcomingShiftsForLimitedDays/${workerId}/${province}` +
        path`?storeShifts=${storeShifts}&withDeleted=${withDeleted}`,
    );
  }
  findPreviousShifts(workerId: string, province: string): Promise<{ jobs: Shift[] }> {
    return this.api.httpGetRequest(path`/api/jobs/findPreviousShifts/${workerId}/${province}`);
  }
  getPendingConfirmationCount(): Promise<{ pendingConfirmationCount?: number }> {
    return this.api.httpGetRequest('/api/jobs/pendingConfirmationCount/');
  }
  /**
   * `skip` counts items and the page size is fixed at 10, so the third page is asked for with 20.
   */
  getEmploymentHistory(workerId: string, skip: number): Promise<WorkHistoryPage> {
    return this.api.httpGetRequest(path`/api/jobs/workHistory/${workerId}?toSkipItems=${skip}&pageSize=10`);
  }
  /**
   * Same data as the private `placesWorked`, but with `populateCreator=true`, hence the different
   * return type. The rule for applying uses the plain one.
   */
  fetchStaffersPreviousPlacesWorked(workerId: string): Promise<PlaceWorkedWithCreator[]> {
    return this.api.httpGetRequest(path`/api/placesWorked?staffer=${workerId}&populateCreator=true`);
  }
  getDefaultRates(workerId: string): Promise<unknown> {
    return this.api.httpGetRequest(path`/api/jobs/${workerId}/defaultJobRates`);
  }
  viewCareNotesV2(jobId: string, patientId?: string): Promise<CareNotesReply> {
    // The query is added only when a patient is given, so that no empty or "undefined" `patientId`
    // is sent. It is built with `path` on its own and then joined to the address, which keeps its
    // question mark out of the values.
    const query = patientId ? path`?patientId=${patientId}` : '';
    return this.api.httpGetRequest(path`/api/v2/jobs/${jobId}/care-notes` + query);
  }
  getRecurringShiftsV2(query: GroupShiftsQuery): Promise<{ data: GroupShift[] }> {
    // The spread turns the typed query into a plain object for `queryOf`, which makes the text
    // after the question mark.
    return this.api.httpGetRequest(`/api/v2/jobs?${queryOf({ ...query })}`);
  }

  acceptBroadcastRequestNonRecurring(jobId: string, workerId: string, acceptedRcmpFee: boolean): Promise<unknown> {
    // The answer about the fee travels in the query, while the body holds only the worker's id.
    return this.api.httpPutRequest(path`/api/jobs/${jobId}/acceptBroadcastRequest?acceptedRcmpFee=${acceptedRcmpFee}`, {
      stafferId: workerId,
    });
  }
  /** Withdraws an application, or passes on an offer when `shiftUnapplied` is false. */
  unApplyFromBroadcast(
    id: string,
    { _id, firstName, lastName }: Pick<UserRecord, '_id' | 'firstName' | 'lastName'>,
    shiftUnapplied: boolean,
    isRecurring: boolean,
    dueToRCMPFee = false,
  ): Promise<unknown> {
    // Added only when true; otherwise the address carries no such parameter at all, not `false`.
    const query = dueToRCMPFee ? '?dueToRCMPFee=true' : '';
    // `id` is a group's id when `isRecurring` is true and a single shift's otherwise, so the flag
    // must match the id. The two routes also name the worker's fields differently: `stafferId` and
    // `stafferFirstName` for a group, `rostlyId` and `rostlyFirstName` for a single shift. That is
    // why the bodies are written out twice and not shared.
    return isRecurring
      ? this.api.httpPutRequest(path`/api/recurringShifts/${id}/unApplyFromBroadcast` + query, {
          stafferId: _id,
          stafferFirstName: firstName,
          stafferLastName: lastName,
          shiftUnapplied,
        })
      : this.api.httpPutRequest(path`/api/jobs/${id}/unApplyFromShift` + query, {
          rostlyId: _id,
          rostlyFirstName: firstName,
          rostlyLastName: lastName,
          shiftUnapplied,
        });
  }
  /** `shiftResponseTime`: milliseconds since the offer's notification. */
  acceptNonRecurringHireRequest(
    jobId: string,
    body: { stafferId: string; shiftResponseTime: number },
  ): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/jobs/${jobId}/acceptHireRequest`, body);
  }
  rejectNonRecurringJob(shift: Shift): Promise<unknown> {
    // The body is the whole shift and not just an id. It goes through `asItCame` first, so pass
    // the shift as the app holds it and don't convert it beforehand.
    return this.api.httpPutRequest(path`/api/jobs/${shift._id}/reject`, asItCame(shift));
  }
  /** Gives up a booked shift. */
  rejectBroadcastShift(jobId: string, workerId: string, firstName: string, lastName: string): Promise<unknown> {
    // Mixes the two naming styles: `rostlyId` beside `stafferFirstName`. The recurring call below
    // sends `stafferId`, so one body can't stand in for the other.
    const body = { rostlyId: workerId, stafferFirstName: firstName, stafferLastName: lastName };
    return this.api.httpPutRequest(path`/api/jobs/${jobId}/rejectShift`, body);
  }
  rejectRecurringShift(groupId: string, workerId: string, firstName: string, lastName: string): Promise<unknown> {
    const body = { stafferId: workerId, stafferFirstName: firstName, stafferLastName: lastName };
    return this.api.httpPutRequest(path`/api/recurringShifts/${groupId}/rejectShift`, body);
  }
  /** Refused with "VACANCIES_FULL", or for a missing background check. */
  nonRecurringShiftConfirm(jobId: string, workerId: string): Promise<WorkedShift> {
    // Both ids are in the path, so the body is an empty object.
    return this.api.httpPutRequest(path`/api/jobs/shifts/confirmJob/${jobId}/${workerId}`, {});
  }
  recurringShiftConfirm(group: string | Pick<RecurringShiftGroup, '_id'>, workerId: string): Promise<unknown> {
    // Callers may hold the group or only its id; both end up as the same address. A group "g1" and
    // the text "g1" give the same request.
    const groupId = typeof group === 'string' ? group : group._id;
    return this.api.httpPutRequest(path`/api/jobs/recurringShifts/confirmRecurringJob/${groupId}/${workerId}`, {});
  }
  logDisclaimer(record: DisclaimerLog): Promise<unknown> {
    return this.api.httpPostRequest('/api/jobs/disclaimer', record);
  }
  updateCOVIDAssessmentForStaffers(data: CovidScreening): Promise<unknown> {
    // Wraps the screening in `data`; the disclaimer above is sent bare.
    return this.api.httpPutRequest('/api/jobs/updateCOVIDAssessmentForStaffers', { data });
  }

  confirmLoggedHoursOnAShift(workerId: string, body: LoggedHoursRequest): Promise<unknown> {
    return this.api.httpPatchRequest(path`/api/tracker/confirmLoggedHours/${workerId}`, body);
  }
  /**
   * Makes a new request for hours, while `editManualLoggedHours` changes one through the `update`
   * route. Both take the same body and name the worker, not the request, in the path.
   */
  sendRequestToAdminToLoggedHours(workerId: string, body: LoggedHoursRequest): Promise<{ msg?: string }> {
    return this.api.httpPostRequest(path`/api/manualHoursLogged/requestFromStaffer/${workerId}`, body);
  }
  editManualLoggedHours(workerId: string, body: LoggedHoursRequest): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/manualHoursLogged/requestFromStaffer/update/${workerId}`, body);
  }
  /** Rejects when the position is farther than 150 m from the shift. */
  ensureLocation(userId: string, jobId: string, position: LocationCheckRequest): Promise<unknown> {
    // The position is only passed on and the distance is judged by the server, so the caller
    // learns the outcome from whether the promise resolves or rejects.
    return this.api.httpPostRequest(path`/api/jobs/ensureLocation/${userId}/${jobId}`, position);
  }
  rateCompanyInJob(jobId: string, rating: number): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/jobs/${jobId}/rateCompanyInJob`, { rating });
  }
  /**
   * Gives the shifts with colleagues still to be rated; `rateStaffer` below then sends the rating
   * for one of them.
   */
  rateYourColleague(workerId: string): Promise<{ jobs: ColleagueToRate[] }> {
    return this.api.httpGetRequest(path`/api/jobs/rateYourColleague/fetchJobsToRateYourColleague/${workerId}`);
  }
  /**
   * The second id is the one who rates, not the one who is rated; swapping it for the colleague's
   * would put the rating in the wrong name.
   */
  rateStaffer(jobId: string, raterId: string, body: ColleagueRatingRequest): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/jobs/rateYourColleague/rate/${jobId}/${raterId}`, body);
  }

  /**
   * Shared by the search and `isTrainingRequired`, so that both judge `canApply` from the same
   * data.
   */
  private placesWorked(workerId: string): Promise<PlaceWorked[]> {
    return this.api.httpGetRequest(path`/api/placesWorked/?staffer=${workerId}`);
  }

  // Filling shifts. All that posts or hires may hold money on the card; "PAYMENT FAILURE" means that the card refused.

  broadcastRequest(body: BroadcastShiftRequest | FileShiftRequest): Promise<unknown> {
    // The body may also be a `FileShiftRequest`; both kinds go to the same route without any
    // change here.
    return this.api.httpPaymentRequestForCompany('/api/jobs/broadcastRequest', body, 'text');
  }
  recurringShiftsBroadcastRequest(body: RecurringBroadcastRequest): Promise<unknown> {
    return this.api.httpPaymentRequestForCompany('/api/recurringShifts/broadcastRequest', body, 'text');
  }
  createMutipleDaysShiftWithDifferentSkills(body: MultiShiftRequest): Promise<unknown> {
    return this.api.httpPaymentRequestForCompany('/api/jobs/createMutipleDaysShiftWithDifferentSkills', body, 'text');
  }
  /**
   * Uses the payment call without `ForCompany`, unlike the other postings in this section.
   */
  createIndividualShiftsRequest(body: IndividualShiftsRequest): Promise<unknown> {
    return this.api.httpPaymentRequest('/api/jobs/create-individual-shifts', body, 'text');
  }
  createShiftRequest(body: DirectHireShiftRequest): Promise<unknown> {
    return this.api.httpPaymentRequestForCompany('/api/jobs/createShiftRequest', body, 'text');
  }
  createDirectHireShiftRequest(body: RecurringHireRequest): Promise<unknown> {
    // Leaves out the 'text' argument that the postings above pass, and so does the template call
    // below.
    return this.api.httpPaymentRequestForCompany('/api/recurringShifts/shift/sendHireRequest', body);
  }
  addRecurrentShiftTemplate(body: RecurrentShiftTemplateRequest): Promise<unknown> {
    return this.api.httpPaymentRequestForCompany('/api/recurrentShiftTemplate/', body);
  }

  /** `query` is ready to send, its values encoded. */
  searchStaffersForJob<Worker = UserRecord>(entityId: string, query: string): Promise<Worker[]> {
    // The query stays outside the tagged template: it holds whole name=value pairs that are
    // encoded already, and would not be right as a single value.
    return this.api.httpGetRequestForCompany(path`/api/jobs/${entityId}/searchStaffersForJob?` + query);
  }
  recurringShiftsDirectHireRequest<Worker = UserRecord>(query: string): Promise<Worker[]> {
    return this.api.httpGetRequestForCompany(`/api/recurringShifts/shift/searchStaffers?${query}`);
  }

  /**
   * The address comes complete from the caller and is sent unchanged, so any encoding must be done
   * before. The next three methods do the same under other names.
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
  getDailySummary(entityId: string): Promise<DailySummaryEntry[]> {
    return this.api.httpGetRequest(path`/api/v2/jobs/stats/dailySummary?entityId=${entityId}`);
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
   * `countOf` needs the reply itself and not its promise, hence the `await`; a failed request
   * rejects and never turns into a count of 0.
   */
  async getOpenRequestCount(): Promise<number> {
    return countOf(await this.api.httpGetRequest('/api/jobs/openRequest/count?newAppUpdated=true'));
  }
  async getFilledRequestCount(): Promise<number> {
    return countOf(await this.api.httpGetRequest('/api/jobs/closedRequest/count?newAppUpdated=true'));
  }

  /** Asked before hiring; rejects when the worker is no longer free. */
  isStafferAvailableToAcceptJob(jobId: string, body: { staffer_id: string }): Promise<{ invoiceId?: string }> {
    // Goes through the payment variant of PUT although it reads like a question. Keep the
    // `invoiceId` from the reply, if there is one, for `hireStaffer`.
    return this.api.httpPaymentPutRequest(path`/api/jobs/${jobId}/isStafferAvailableToAcceptJob`, body);
  }
  /** `invoices`: the id that the question before gave. */
  hireStaffer(jobId: string, workerId: string, body: { entityId: string; invoices?: string }): Promise<HireReply> {
    // Call it after the question above has resolved. For instance, a reply of `{ invoiceId: "i1"
    // }` leads to a body with `invoices: "i1"`; a reply without an id leaves that field out.
    return this.api.httpPaymentRequest(path`/api/v2/jobs/${jobId}/applicants/${workerId}/hire`, body);
  }
  hireStafferOnRecurringJob(groupId: string, body: { stafferId: string; entityId: string }): Promise<unknown> {
    // The id in the path is read from the body, so the two always name the same worker. No
    // availability reply or invoice id is taken here, unlike in the hire for a single shift.
    return this.api.httpPaymentRequest(
      path`/api/v2/recurringShifts/${groupId}/applicants/${body.stafferId}/hire`,
      body,
    );
  }
  /**
   * Uses the ordinary PUT, since turning somebody down neither posts nor hires.
   */
  rejectStafferBroadcastRequest(body: ApplicantRejection): Promise<unknown> {
    return this.api.httpPutRequest('/api/jobs/rejectStaffer', body);
  }
  /**
   * The group's id in the path takes the place of `jobId`, which the type therefore leaves out.
   */
  rejectStafferRecurringRequest(groupId: string, body: Omit<ApplicantRejection, 'jobId'>): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/recurringShifts/${groupId}/rejectBroadcastRequest`, body);
  }

  /** An empty list: all are loaded. */
  fetchPreviousHiredRostlys(skip: number): Promise<WorkedShift[]> {
    // The caller keeps the position and passes it as `skip`; nothing is remembered here between
    // two calls.
    return this.api.httpGetRequest(path`/api/jobs/previousRostlysEmp?skip=${skip}`);
  }
  fetchContractorHistoryWithClient(workerId: string): Promise<WorkerHistoryStats> {
    return this.api.httpGetRequest(path`/api/v2/jobs/stats/contractor-work-history?stafferId=${workerId}`);
  }
  getShiftHistoryOfContractor(workerId: string, showPastShifts: boolean): Promise<WorkedShift[]> {
    return this.api.httpGetRequest(path`/api/jobs/contractor-history/${workerId}?showPastShifts=${showPastShifts}`);
  }

  // Changing shifts, and what follows them

  /** `body` may hold only what changes: the notes, or the home-care part. */
  editShift(jobId: string, body: Partial<ShiftEditRequest>): Promise<unknown> {
    // Takes the id of a single shift. A group's id belongs in `editShiftRecurring`, which accepts
    // the same body but has its own route.
    return this.api.httpPutRequestForCompany(path`/api/jobs/editShift/${jobId}`, body);
  }
  editShiftRecurring(groupId: string, body: Partial<ShiftEditRequest>): Promise<unknown> {
    return this.api.httpPutRequestForCompany(path`/api/recurringShifts/admin/editShift/${groupId}`, body);
  }
  /** Each change names its shift. */
  editShiftUnitNumber(changes: UnitNumberChange[], _jobId?: string): Promise<unknown> {
    return this.api.httpPutRequestForCompany('/api/jobs/editShiftUnitNumber/job', changes);
  }
  editRecurrentShiftTempalte(templateId: string, body: RecurrentShiftTemplateEdit): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/recurrentShiftTemplate/${templateId}`, body);
  }
  /**
   * Changes several shifts of one group in a single request, with the changes described in the
   * body; `editShiftRecurring` above takes the same body as an edit of a single shift.
   */
  editRecurrentSpecificShifts(groupId: string, body: RecurringShiftsBulkEdit): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/recurringShifts/bulkEdit/${groupId}`, body);
  }

  rebroadcastShift(id: string, body: object, kind: string): Promise<unknown> {
    // Only the exact word 'nonRecurring' picks the route for single shifts. Anything else, a
    // misspelling included, is sent as a recurring group, and the compiler won't notice because
    // `kind` is a plain string.
    return kind === 'nonRecurring'
      ? this.api.httpPutRequestForCompany(path`/api/jobs/rebroadcastShift/${id}`, body)
      : this.api.httpPutRequestForCompany(path`/api/recurringShifts/rebroadcastShift/${id}`, body);
  }
  /**
   * Fixes the kind and the body for `rebroadcastShift`: a job "j1" with rate 25 sends `{ everyone:
   * true, updatedRate: 25 }` to `/api/jobs/rebroadcastShift/j1`. The rate may be text, and is sent
   * without conversion.
   */
  rebroadcastShiftAndUpdateRate(jobId: string, rate: number | string): Promise<unknown> {
    return this.rebroadcastShift(jobId, { everyone: true, updatedRate: rate }, 'nonRecurring');
  }
  /**
   * The same body for a group. The word 'recurring' matters only in not being 'nonRecurring'.
   */
  rebroadcastRecurringShiftAndUpdateRate(groupId: string, rate: number | string): Promise<unknown> {
    return this.rebroadcastShift(groupId, { everyone: true, updatedRate: rate }, 'recurring');
  }

  /**
   * For one shift by its id; shifts of a group are deleted with `deleteRecurrShift`.
   */
  deleteNonRecurrShift(jobId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/jobs/deleteShift/${jobId}`);
  }
  /** "future": all shifts ahead; "specific": those that the body names. */
  deleteRecurrShift(
    groupId: string,
    toDelete: 'future' | 'specific',
    body: SpecificShiftsDeletion | Record<string, never> = {},
  ): Promise<unknown> {
    // A POST and not a DELETE, as the request carries a body. For "future" the default empty body
    // will do; for "specific" the caller must pass the list, and the types don't enforce that
    // because the default fits both.
    return this.api.httpPostRequest(path`/api/recurringShifts/admin/deleteShift/${groupId}?toDelete=${toDelete}`, body);
  }
  /** The shifts that the template made stay. */
  deleteRecurrentShiftTemplate(templateId: string): Promise<unknown> {
    return this.api.httpDeleteRequestForCompany(path`/api/recurrentShiftTemplate/${templateId}`);
  }

  fetchJobsForCompanyToRateStaffers(): Promise<WorkedShift[]> {
    // The `skip` is fixed at 0, so each call starts from the beginning of the list.
    return this.api.httpGetRequest('/api/jobs/fetchJobsForCompanyToRateStaffers?skip=0');
  }
  rateStafferInJobs(body: StafferRatingRequest): Promise<unknown> {
    return this.api.httpPutRequest('/api/jobs/rateStafferInJobs', body);
  }
  /** `rostlyId`: the worker's id. */
  fileDispute(jobId: string, body: { rostlyId: string; message: string }): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/jobs/${jobId}/fileDispute`, body);
  }
  fileMultipleDispute(invoiceId: string, body: InvoiceDispute): Promise<unknown> {
    // The id in the path is an invoice's, in the same place where `fileDispute` above has a job's.
    // Both are plain strings, so the compiler won't catch a mix-up.
    return this.api.httpPostRequest(path`/api/jobs/${invoiceId}/fileMultipleDispute`, body);
  }
  /** "Already Paid" when the invoice was paid before, anything else when it is paid now. */
  retryPay(invoiceId: string): Promise<unknown> {
    // An invoice that was paid before resolves and doesn't reject, so the caller has to read the
    // reply to tell the two outcomes apart. All that the request needs is in the address, hence
    // the empty body.
    return this.api.httpPaymentRequest(path`/api/jobs/automateTransaction/${invoiceId}?actionTaken=employer`, {});
  }

  /**
   * Handed on, as is `updateTeam`, so that the team routes are written down only in
   * `CompanyDashboardService`.
   */
  getTeams(entityId: string): Promise<Team[]> {
    return this.dashboard.getTeams(entityId);
  }
  updateTeam(teamId: string, body: TeamUpdateRequest): Promise<unknown> {
    return this.dashboard.updateTeam(teamId, body);
  }
  /**
   * Looks only at the team passed in and makes no request, so the answer is as fresh as that
   * object. A team with no workers gives false, and the ids must match exactly.
   */
  hasStafferExistInTheTeam(team: Pick<Team, 'staffers'>, workerId: string): boolean {
    return team.staffers.some(({ _id }) => _id === workerId);
  }
}
