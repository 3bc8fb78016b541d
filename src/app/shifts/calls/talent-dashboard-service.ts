import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { Notification } from '@app/records/notification';
import type { UserRecord } from '@app/records/users/user-record';
import { zoneOfAddress } from '@app/core/places/address-zone';
import { HttpService } from '@app/core/server/http-service';
import { path } from '@app/core/server/server-call';
import type {
  TrackerBreaksUpdate,
  TrackerLocation,
  TrackerStartRequest,
  TrackerStopRequest,
} from '@app/records/requests/tracker-requests';
import type { AppSettings } from '@app/records/app-settings';
import type { ShiftTracker } from '@app/records/shifts/shift';
import type { SubSkillRequest } from '@app/records/users/skill-records';
import { TalentMoneyCalls } from './talent-money-calls';
import type {
  DocumentOpened,
  RecurringHireAnswer,
  StafferWaiver,
  TrackerStartReply,
  VssAndImmunizationAttestation,
  WaiverSubmission,
} from '@app/records/requests/talent-requests';

/** The worker's calls beside those of `JobService`. Failures reach the caller unchanged; times are Unix seconds. */
@Service()
export class TalentDashboardService extends TalentMoneyCalls {
  private readonly http = inject(HttpService);

  startTimer(
    jobId: string,
    startTime: number,
    { _id: userId, address }: UserRecord,
    location: TrackerLocation,
  ): Promise<TrackerStartReply> {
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
  stopTimer(
    jobId: string,
    stopTime: number,
    userId: string,
    location: TrackerLocation,
    startTime?: number,
    hasAddedFromStaffer?: boolean,
    forceSkipGeoCheck?: boolean,
  ): Promise<unknown> {
    const body: TrackerStopRequest = {
      jobId,
      userId,
      stopTime,
      startTime,
      hasAddedFromStaffer,
      location,
      forceSkipGeoCheck,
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
    return this.api.httpGetRequest(path`/api/tracker/unconfirmed?contractorId=${workerId}`);
  }

  acceptBroadcastRequestRecurring(groupJobId: string, stafferId: string, acceptedRcmpFee: boolean): Promise<unknown> {
    return this.api.httpPutRequest(
      path`/api/recurringShifts/${groupJobId}/acceptBroadcastRequest?acceptedRcmpFee=${acceptedRcmpFee}`,
      { stafferId },
    );
  }
  /** `shiftResponseTime`: milliseconds since the offer's notification. */
  acceptRecurringHireRequest(body: RecurringHireAnswer & { shiftResponseTime: number }): Promise<unknown> {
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
    return this.api.httpPatchRequest(path`/api/notifications/${notificationId}`, { read: true });
  }
  updateViewStatusForAll(): Promise<unknown> {
    return this.api.httpPutRequest('/api/notifications/updateViewStatusForAll', {});
  }
  dismissOldNotifications(userId: string, now: number): Promise<unknown> {
    return this.api.httpPostRequest(path`/api/notifications/${userId}/dismissOldShiftNotifications`, {
      userTimeNow: now,
    });
  }
  /** Joins a business's team by its code. */
  addAsTeam(userId: string, body: { code: string }): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/teams/addUserInATeam/${userId}`, body);
  }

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
    const body = { data, documentSignedTime, documentCompletedTime };
    return this.api.httpPostRequest(path`/api/vssAndImmunizationAttestation/${userId}`, body);
  }

  createRequestForSubSkill(stafferId: string, body: { subSkills: string[]; created: string }): Promise<unknown> {
    return this.api.httpPutRequest(path`/api/pendingSubSkills/createRequest/${stafferId}`, body);
  }
  getUserSubSkillRequest(stafferId: string): Promise<SubSkillRequest[]> {
    return this.api.httpGetRequest(path`/api/pendingSubSkills/getAllRequestsByStafferId/${stafferId}?pendingOnly=true`);
  }
  removeSubSkillRequest(stafferId: string): Promise<unknown> {
    return this.api.httpDeleteRequest(path`/api/pendingSubSkills/deleteRequest/${stafferId}`);
  }
}
