import type { EntityCreator, UserRecord } from '../users/user-record';
import type { CareNote } from '../shifts/home-care';
import type { CovidAnswers, Shift, ShiftAssignment, ShiftRequestItem } from '../shifts/shift';

/** A shift as a worker's list shows it, with what the app finds out about the viewer. */
export type OfferedShift = Shift & {
  /** Whether the business takes workers without training there. */
  canApply?: boolean;
  isApplied?: boolean;
};

export interface AvailableShiftsResult {
  results: OfferedShift[];
  totalRecords?: number;
}

export interface UpcomingShiftsReply {
  jobs: Shift[];
  /** Further shifts ahead that aren't in `jobs`. */
  futureCount: number;
}

export interface WorkHistoryPage {
  /** Of all pages. */
  count: number;
  jobs: Shift[];
}

export interface PlaceWorked {
  /** The business's id. */
  entity: string;
}

export interface PlaceWorkedWithCreator {
  entityName: string;
  entity: { _id?: string; creator: EntityCreator };
}

export interface ColleagueToRate {
  jobId: string;
  staffer: Pick<UserRecord, '_id' | 'profileUrl'>;
  skill: string;
  shiftStartTime: number;
  shiftEndTime: number;
  timeZone?: string;
}

export interface ColleagueRatingRequest {
  /** The colleague's id. */
  ratedToStaffer: string;
  /** Stars. */
  rating: number;
}

export interface CareNotesReply {
  careNotes: CareNote[];
}

export interface GroupShiftsQuery {
  groupJobId: string;
  /** Unix seconds. */
  shiftStartTimeFrom?: number;
  pageSize?: number;
  format?: 'simple';
}

export type GroupShift = Pick<
  Shift,
  'shiftDate' | 'shiftStartTime' | 'shiftEndTime' | 'timeZone' | 'break' | 'travelTime'
>;

export interface DisclaimerLog {
  action: 'accept' | 'reject';
  jobId: string;
  entityId: string;
  email?: string;
  firstName: string;
  lastName: string;
}

export interface CovidScreening {
  covid: CovidAnswers;
  covidAssessment: true;
  jobIds: string[];
  stafferId: string;
}

/** A device position; `operation` names the step that asks. */
export interface LocationCheckRequest {
  lat: number;
  lng: number;
  operation: string;
}

export interface ClientShiftsReply<Item = ShiftRequestItem> {
  results: Item[];
}

/** A worker's record with one business. */
export interface WorkerHistoryStats {
  shifts_worked: number;
  futureShifts: number;
  /** Unix seconds. */
  trainingComplete?: number;
  unitsWorked: string[];
}

/** By the shift's date. */
export type ShiftsByDate = Record<string, WorkedShift[]>;

export interface HireReply {
  shiftDate: string;
  shiftStartTime: number;
}

export interface ApplicantRejection {
  jobId: string;
  stafferId: string;
  notificationId?: string;
}

export interface UnitNumberChange {
  jobId: string;
  unitNumber: string;
  isChanged: true;
}

export interface SpecificShiftsDeletion {
  /** By shift id. */
  specificJobs: Record<string, true>;
  cancellationReason: string;
}

export interface StafferRatingRequest {
  stafferId: string;
  /** Stars. */
  rating: number;
  jobIds: string[];
  skill: string;
}

export interface InvoiceDispute {
  dispute: string;
  disputedJobs: { jobId: string; stafferId: string }[];
}

/** A shift whose assignments carry the workers' records. */
export type WorkedShift = Shift & { staffersAndShifts: (ShiftAssignment & { staffer: UserRecord })[] };
