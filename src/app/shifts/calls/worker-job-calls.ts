/*
 * Covers a worker's dealings with shifts, from finding and answering them to confirming hours and
 * rating others. Most methods pass one request to the server and return its reply untouched. The
 * exceptions work on the shifts themselves: they add whether the worker may apply, judged from the
 * places worked before, or mark a shift already applied for. Many actions exist twice, for single
 * shifts and for recurring groups, with different routes and sometimes different field names, so
 * the two forms cannot be swapped.
 */
import { inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { path, queryOf } from '@app/core/server/server-call';
import type { LoggedHoursRequest } from '@app/records/requests/tracker-requests';
import { mayApply, skillsFirst } from '../rules/offered-shifts';
import type { RecurringShiftGroup, Shift } from '@app/records/shifts/shift';
import type {
  AvailableShiftsResult,
  CareNotesReply,
  ColleagueRatingRequest,
  ColleagueToRate,
  CovidScreening,
  DisclaimerLog,
  GroupShift,
  GroupShiftsQuery,
  LocationCheckRequest,
  OfferedShift,
  PlaceWorked,
  PlaceWorkedWithCreator,
  UpcomingShiftsReply,
  WorkedShift,
  WorkHistoryPage,
} from '@app/records/requests/shift-requests';
import { SkillsService } from '@app/core/skills/skills-service';

/** What workers do with shifts; callers reach it through `JobService`. */
export class WorkerJobCalls {
  /**
   * Open to subclasses, while the skills service below stays private to this class.
   */
  protected readonly api = inject(HttpPromiseService);
  private readonly skills = inject(SkillsService);

  /** Open shifts of an industry, those that ask for its skills first; undefined when the server sends no list. */
  async getPlacesWorkedWithAvailableShiftsV2(
    workerId: string,
    showRecurringOnly = false,
    industry = 'Hospitality',
  ): Promise<AvailableShiftsResult | undefined> {
    // Neither request needs the other's answer, so both run at once and the wait is that of the
    // slower one. If either fails, the whole call rejects.
    const [placesWorked, reply] = await Promise.all([
      this.placesWorked(workerId),
      this.api.httpGetRequest<Partial<AvailableShiftsResult>>(
        path`/api/v2/jobs/available-shifts?showRecurringOnly=${showRecurringOnly}&showMyApplications=false` +
          path`&skills=${industry}&byJson=true`,
      ),
    ]);
    // Checked before the skills are fetched, so a reply without a list costs no further request.
    // An empty list passes this test and comes back as an empty result, not as undefined.
    if (!reply.results) return undefined;
    const names = await this.skills.getListOfAllSkills({ industriesToInclude: [industry], outputFormat: 'names' });
    // The places worked are fetched once and used for every shift, so 40 shifts still need one
    // request. Each shift is copied, which leaves the server's reply unchanged.
    const results = reply.results.map((shift) => ({ ...shift, canApply: mayApply(shift, placesWorked) }));
    // Keeps the other fields of the reply and replaces only the list. The skill names affect the
    // order and not whether the worker may apply.
    return { ...reply, results: skillsFirst(results, names) };
  }
  getAppliedShifts(): Promise<AvailableShiftsResult> {
    // Returns the reply as sent: unlike the search above, it neither works out canApply nor sorts.
    return this.api.httpGetRequest('/api/v2/jobs/available-shifts?showRecurringOnly=false&showMyApplications=true');
  }
  /** The shift with `canApply`. */
  async isTrainingRequired(workerId: string, shift: Shift): Promise<OfferedShift> {
    // Fetches the places worked on every call. For a whole list, fetching them once as the search
    // above does avoids one request per shift.
    return { ...shift, canApply: mayApply(shift, await this.placesWorked(workerId)) };
  }
  /** The shift, marked when the worker has applied for it. */
  isApplied(workerId: string, shift: OfferedShift): OfferedShift {
    // A shift with no broadcast or no list of interested workers counts as not applied for. In
    // that case the same object comes back, and a mark it already had is not cleared; otherwise
    // the result is a copy.
    return shift.isABroadcastRequest?.interestedStaffers?.includes(workerId) ? { ...shift, isApplied: true } : shift;
  }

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
    // The count is optional in the reply type, so callers must cope with its absence.
    return this.api.httpGetRequest('/api/jobs/pendingConfirmationCount/');
  }
  getEmploymentHistory(workerId: string, skip: number): Promise<WorkHistoryPage> {
    // The page size is fixed at 10, so callers should move the skip in tens: 0, 10 and 20 for the
    // first three pages.
    return this.api.httpGetRequest(path`/api/jobs/workHistory/${workerId}?toSkipItems=${skip}&pageSize=10`);
  }
  fetchStaffersPreviousPlacesWorked(workerId: string): Promise<PlaceWorkedWithCreator[]> {
    // Also asks for the creator of each place, which the private lookup at the end of the class
    // leaves out.
    return this.api.httpGetRequest(path`/api/placesWorked?staffer=${workerId}&populateCreator=true`);
  }
  getDefaultRates(workerId: string): Promise<unknown> {
    return this.api.httpGetRequest(path`/api/jobs/${workerId}/defaultJobRates`);
  }
  viewCareNotesV2(jobId: string, patientId?: string): Promise<CareNotesReply> {
    // An empty patient id is treated like a missing one, and the query is then left off
    // altogether. An id of "p1" adds ?patientId=p1.
    const query = patientId ? path`?patientId=${patientId}` : '';
    return this.api.httpGetRequest(path`/api/v2/jobs/${jobId}/care-notes` + query);
  }
  getRecurringShiftsV2(query: GroupShiftsQuery): Promise<{ data: GroupShift[] }> {
    return this.api.httpGetRequest(`/api/v2/jobs?${queryOf({ ...query })}`);
  }

  acceptBroadcastRequestNonRecurring(jobId: string, workerId: string, acceptedRcmpFee: boolean): Promise<unknown> {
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
    // The fee is mentioned only when it is the reason; otherwise the parameter is absent, not sent
    // as false.
    const query = dueToRCMPFee ? '?dueToRCMPFee=true' : '';
    // The id goes into either route, so it must be a group's id when isRecurring is true and a
    // single job's id when it is not. Both bodies carry the same values, but the recurring route
    // names them staffer fields and the single one rostly fields.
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
    // The whole shift is the body, and its own id fills the path.
    return this.api.httpPutRequest(path`/api/jobs/${shift._id}/reject`, shift);
  }
  /** Gives up a booked shift. */
  rejectBroadcastShift(jobId: string, workerId: string, firstName: string, lastName: string): Promise<unknown> {
    // This route takes the id as rostlyId but the names as staffer fields, unlike the recurring
    // version below, which uses stafferId. Sharing one body between the two would lose the id on
    // one side.
    const body = { rostlyId: workerId, stafferFirstName: firstName, stafferLastName: lastName };
    return this.api.httpPutRequest(path`/api/jobs/${jobId}/rejectShift`, body);
  }
  rejectRecurringShift(groupId: string, workerId: string, firstName: string, lastName: string): Promise<unknown> {
    const body = { stafferId: workerId, stafferFirstName: firstName, stafferLastName: lastName };
    return this.api.httpPutRequest(path`/api/recurringShifts/${groupId}/rejectShift`, body);
  }
  /** Refused with "VACANCIES_FULL", or for a missing background check. */
  nonRecurringShiftConfirm(jobId: string, workerId: string): Promise<WorkedShift> {
    return this.api.httpPutRequest(path`/api/jobs/shifts/confirmJob/${jobId}/${workerId}`, {});
  }
  recurringShiftConfirm(group: string | Pick<RecurringShiftGroup, '_id'>, workerId: string): Promise<unknown> {
    // Callers may hold just the id or the loaded group: "g1" and a group whose _id is "g1" lead to
    // the same request.
    const groupId = typeof group === 'string' ? group : group._id;
    return this.api.httpPutRequest(path`/api/jobs/recurringShifts/confirmRecurringJob/${groupId}/${workerId}`, {});
  }
  logDisclaimer(record: DisclaimerLog): Promise<unknown> {
    return this.api.httpPostRequest('/api/jobs/disclaimer', record);
  }
  updateCOVIDAssessmentForStaffers(data: CovidScreening): Promise<unknown> {
    return this.api.httpPutRequest('/api/jobs/updateCOVIDAssessmentForStaffers', { data });
  }

  confirmLoggedHoursOnAShift(workerId: string, body: LoggedHoursRequest): Promise<unknown> {
    // Confirming, requesting and editing hours take the same type of body but differ in route and
    // HTTP method: PATCH confirms, POST files a new request and PUT changes one.
    return this.api.httpPatchRequest(path`/api/tracker/confirmLoggedHours/${workerId}`, body);
  }
  sendRequestToAdminToLoggedHours(workerId: string, body: LoggedHoursRequest): Promise<{ msg?: string }> {
    return this.api.httpPostRequest(path`/api/manualHoursLogged/requestFromStaffer/${workerId}`, body);
  }
  editManualLoggedHours(workerId: string, body: LoggedHoursRequest): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/manualHoursLogged/requestFromStaffer/update/${workerId}`, body);
  }
  /** Rejects when the position is farther than 150 m from the shift. */
  ensureLocation(userId: string, jobId: string, position: LocationCheckRequest): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/jobs/ensureLocation/${userId}/${jobId}`, position);
  }
  rateCompanyInJob(jobId: string, rating: number): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/jobs/${jobId}/rateCompanyInJob`, { rating });
  }
  rateYourColleague(workerId: string): Promise<{ jobs: ColleagueToRate[] }> {
    return this.api.httpGetRequest(path`/api/jobs/rateYourColleague/fetchJobsToRateYourColleague/${workerId}`);
  }
  rateStaffer(jobId: string, raterId: string, body: ColleagueRatingRequest): Promise<unknown> {
    // The path names the job and the person giving the rating, not the colleague being rated.
    return this.api.httpPostRequest(path`/api/jobs/rateYourColleague/rate/${jobId}/${raterId}`, body);
  }

  /**
   * Shared by the search and the check of a single shift, so both judge canApply from the same
   * kind of data.
   */
  private placesWorked(workerId: string): Promise<PlaceWorked[]> {
    return this.api.httpGetRequest(path`/api/placesWorked/?staffer=${workerId}`);
  }
}
