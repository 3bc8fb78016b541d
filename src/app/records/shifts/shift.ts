import type { Address, BusinessEntity, UserRecord } from '../users/user-record.ts';
import type { AlayacareShift, HomecareShift } from './home-care.ts';

/** All times are whole Unix seconds unless said otherwise. */

export type UnpaidBreak = 'No break' | '15 minutes' | '30 minutes' | '45 minutes' | '1 hour' | '2 hour';

export type TrackerState = 'played' | 'paused' | 'stopped';

export interface TrackerBreak {
  start: number;
  /** 0 while the break runs. */
  end: number;
}

export interface ShiftTracker {
  /** Missing while the tracker exists on the device only. */
  _id?: string;
  user?: string;
  job?: string;
  start: number;
  /** 0 or missing while running. */
  end?: number | null;
  breaks: TrackerBreak[];
  state: TrackerState;
  location?: { latitude?: string; longitude?: string } | null;
  hasAddedFromStaffer?: boolean;
  hasLoggedHoursConfirm?: boolean;
  stillWorking?: boolean;
}

/** Where a press was made, in degrees: by the time that it is sent the worker may be at home. */
export interface PressPlace {
  latitude: string;
  longitude: string;
}

/**
 * The worker wanted to go, but the clock runs on: the questions are still open, or the server has refused. It is forgotten
 * once the worker has gone on.
 */
export interface WishToGo {
  at: number;
  /** What the device's clock showed, where the server is still to tell the time of the press. */
  shown?: number;
  place?: PressPlace;
  /** The one that was pressed. */
  button: 'Clock-out' | 'Save';
}

/** A clock-out; what is left out here is left out of the request. */
export interface UnsentEnd {
  end: number;
  /** As that of the wish to go. */
  shown?: number;
  /** Missing where the tracker's own stands. */
  start?: number;
  /** As the worker typed them; missing where the tracker's own stand. */
  breaks?: readonly TrackerBreak[];
  /** The worker typed the times, or clocks out wherever they are. */
  isTyped?: boolean;
  isForced?: boolean;
  place?: PressPlace;
}

/** A press at a time when only the device's own clock was known, which may have been wrong. */
export interface ClockReading {
  /** The time that was noted for it. */
  at: number;
  /** What the device showed, in milliseconds. */
  shown: number;
}

/** What was done on the device and hasn't been acknowledged by the server. */
export interface UnsentChanges {
  start?: number;
  startPlace?: PressPlace;
  /** Those that were begun or ended. */
  breaks?: TrackerBreak[];
  end?: UnsentEnd;
}

export type AssignmentState = 'offer' | 'accepted' | 'complete' | 'rejected';

interface ShiftDispute {
  message?: string;
  created?: string;
  [field: string]: unknown;
}

export interface CovidAnswers {
  p1a?: unknown;
  p1b?: unknown;
  p1c?: unknown;
  p2a?: unknown;
  p2b?: unknown;
}

/**
 * A worker's place on a shift. Its end comes about in four steps: the worker wishes to go (`wishToGo`, while questions
 * are open), has pressed (`unsent.end`, kept on the device), it is sent, and the server accepts it (`tracker.end`). A
 * refusal leads back to the wish, and the clock runs on.
 */
export interface ShiftAssignment {
  _id?: string;
  /** An id in worker lists, the worker's record in business lists. */
  staffer: string | UserRecord;
  state: AssignmentState;
  active: boolean;
  isConfirmedShift?: boolean;
  isShiftStarted?: boolean;
  tracker?: ShiftTracker;
  /** `entity.rating`: stars the worker gave; `staffer.rating`: stars the business gave. */
  comments?: { entity?: { rating?: number }; staffer?: { rating?: number } };
  invoices?: { _id?: string; status: string }[];
  dispute?: ShiftDispute;
  covidAssessment?: boolean;
  covid?: CovidAnswers;
  manualHoursLogged?: boolean;
  manulStartTime?: number;
  manulEndTime?: number;
  /** On the device only; the other fields already show these changes. Missing when there are none. */
  unsent?: UnsentChanges;
  /** On the device only, for whoever had finished by then. */
  wishToGo?: WishToGo;
  /** On the device only: times among these changes that the server's clock is still to tell. */
  readings?: ClockReading[];
  /** On the device only: counts the changes that the server has accepted, to tell a list that is older than one. */
  acknowledged?: number;
  /** Kilometres. */
  distanceFromShift?: number;
}

export type RecipientStatus = 'pending' | 'interested' | 'hired' | 'rejected';

export interface BroadcastRecipient {
  staffer: string | UserRecord;
  status: RecipientStatus;
  /** Kilometres. */
  distanceFromShift?: number;
}

interface ShiftBroadcast {
  isTrue: boolean;
  vacancies: number;
  broadcastedTo: BroadcastRecipient[];
  /** Ids of all who applied, hired and rejected ones included. */
  interestedStaffers: string[];
  broadcastedStaffer?: UserRecord[];
}

export interface RecurrentShiftTemplate {
  _id: string;
  startTime: number;
  endTime: number;
  startDate: number;
  intervalType: 'Weekly' | 'Daily';
  /** Every N weeks, 1 to 4. */
  interval: number | string;
  days: string[];
}

export interface RecurringShiftGroup {
  _id: string;
  jobs?: Shift[];
  from?: number;
  to?: number;
  endTime?: number;
  recurrentShiftTemplateId?: RecurrentShiftTemplate | null;
  isMultiAddressShift?: boolean;
}

export interface RecurringShiftInfo {
  isTrue: boolean;
  groupJobId?: string | RecurringShiftGroup;
  /** A list in business lists, one record in worker lists. */
  groupShift?: { recurrentShiftTemplateId?: RecurrentShiftTemplate[] | RecurrentShiftTemplate };
  recurrentShiftTemplate?: RecurrentShiftTemplate[];
}

export interface CredentialRequirement {
  _id?: string;
  entityId?: string;
  type: string;
  issuerCompany?: string;
  referenceNumber?: string[];
}

export interface Shift {
  _id: string;
  /** ISO time. */
  created?: string;
  creator?: string;
  skill: string;
  subSkills?: string[];
  isMultiSkills?: boolean;
  shiftStartTime: number;
  shiftEndTime: number;
  /** ISO time with offset; its date part is the shift's day. */
  shiftDate: string;
  timeZone: string;
  province?: string;
  isDeleted?: boolean;

  companyAddress: Address;
  unitNumber?: string;
  isMultiAddressShift?: boolean;

  /** Dollars per hour, as are all rates. This is the business's; the worker's is `stafferRate`, where there is one. */
  rate: number;
  stafferRate?: number;
  /** Only tell what the two were when the shift was posted. */
  initialRate?: number;
  initialStafferRate?: number;
  /** 0 to 1. */
  serviceFeePercentageRate?: number;
  /** Hours, paid on top of the worked ones. */
  travelTime?: number | string | null;
  break?: { unpaid: string };
  isTipIncluded?: boolean;
  /** Falls on a statutory holiday. */
  isStatPay?: boolean;
  is24HoursBadge?: boolean;
  is48HourPayBadge?: boolean;
  overtimeSettings?: { multiplier: number };
  commission?: number;
  weeklyEmployerInvoice?: boolean;
  invoice?: { _id?: string; status: string };

  isTrainingShift?: boolean;
  trainingRequired?: boolean;
  disclaimer?: string;
  vunerableCheckRequired?: boolean;
  isCertificateRequired?: boolean;
  certificateRequirement?: CredentialRequirement[];
  /** Markup: sanitise before showing. */
  shiftNotes?: string;
  /** In place of the business's own. */
  siteNotes?: string;
  supervisor?: { name?: string };

  entity: BusinessEntity;
  isABroadcastRequest: ShiftBroadcast;
  staffersAndShifts: ShiftAssignment[];
  recurringShift: RecurringShiftInfo;
  homecareShift: HomecareShift;
  alayacareShift?: AlayacareShift;

  /** On the item that stands for a whole group: its shifts, by start. */
  jobs?: Shift[];
  from?: number;
  to?: number;
}

/** A line of the business's request lists: a single shift or a whole group. */
export interface ShiftRequestItem extends Omit<Shift, '_id'> {
  _id: string | { groupJobId: string };
  jobs?: Shift[];
  isFilled: boolean;
  isOngoingShift: boolean;
  completedStaffersCount: number;
  hiredStaffers: (UserRecord & { tracker?: ShiftTracker })[];
  /** Direct hire: the state of its one assignment. */
  state?: AssignmentState;
  recurrentShiftTemplateId?: RecurrentShiftTemplate;
}
