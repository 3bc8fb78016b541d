import { Service, inject } from '@angular/core';
import type {
  RecurrentShiftTemplateEdit,
  RecurringShiftsBulkEdit,
  ShiftEditRequest,
} from '@app/records/requests/posting-requests';
import type { Team, TeamUpdateRequest } from '@app/records/users/team';
import { path } from '@app/core/server/server-call';
import { BusinessJobCalls } from './business-job-calls';
import { CompanyDashboardService } from './company-dashboard-service';
import type {
  InvoiceDispute,
  SpecificShiftsDeletion,
  StafferRatingRequest,
  UnitNumberChange,
  WorkedShift,
} from '@app/records/requests/shift-requests';

/** The server's calls about shifts, for both sides. Failures reach the caller unchanged. */
@Service()
export class JobService extends BusinessJobCalls {
  private readonly dashboard = inject(CompanyDashboardService);

  /** `body` may hold only what changes: the notes, or the home-care part. */
  editShift(jobId: string, body: Partial<ShiftEditRequest>): Promise<unknown> {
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
  editRecurrentSpecificShifts(groupId: string, body: RecurringShiftsBulkEdit): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/recurringShifts/bulkEdit/${groupId}`, body);
  }

  rebroadcastShift(id: string, body: object, kind: string): Promise<unknown> {
    return kind === 'nonRecurring'
      ? this.api.httpPutRequestForCompany(path`/api/jobs/rebroadcastShift/${id}`, body)
      : this.api.httpPutRequestForCompany(path`/api/recurringShifts/rebroadcastShift/${id}`, body);
  }
  rebroadcastShiftAndUpdateRate(jobId: string, rate: number | string): Promise<unknown> {
    return this.rebroadcastShift(jobId, { everyone: true, updatedRate: rate }, 'nonRecurring');
  }
  rebroadcastRecurringShiftAndUpdateRate(groupId: string, rate: number | string): Promise<unknown> {
    return this.rebroadcastShift(groupId, { everyone: true, updatedRate: rate }, 'recurring');
  }

  deleteNonRecurrShift(jobId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/jobs/deleteShift/${jobId}`);
  }
  /** "future": all shifts ahead; "specific": those that the body names. */
  deleteRecurrShift(
    groupId: string,
    toDelete: 'future' | 'specific',
    body: SpecificShiftsDeletion | Record<string, never> = {},
  ): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/recurringShifts/admin/deleteShift/${groupId}?toDelete=${toDelete}`, body);
  }
  /** The shifts that the template made stay. */
  deleteRecurrentShiftTemplate(templateId: string): Promise<unknown> {
    return this.api.httpDeleteRequestForCompany(path`/api/recurrentShiftTemplate/${templateId}`);
  }

  fetchJobsForCompanyToRateStaffers(): Promise<WorkedShift[]> {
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
    return this.api.httpPostRequest(path`/api/jobs/${invoiceId}/fileMultipleDispute`, body);
  }
  /** "Already Paid" when the invoice was paid before, anything else when it is paid now. */
  retryPay(invoiceId: string): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/jobs/automateTransaction/${invoiceId}?actionTaken=employer`, {});
  }

  getTeams(entityId: string): Promise<Team[]> {
    return this.dashboard.getTeams(entityId);
  }
  updateTeam(teamId: string, body: TeamUpdateRequest): Promise<unknown> {
    return this.dashboard.updateTeam(teamId, body);
  }
  hasStafferExistInTheTeam(team: Pick<Team, 'staffers'>, workerId: string): boolean {
    return team.staffers.some(({ _id }) => _id === workerId);
  }
}
