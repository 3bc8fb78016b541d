import type { Address, BusinessEntity, UserRecord } from '../users/user-record.ts';
import type { HomecareShift } from '../shifts/home-care.ts';
import type { ShiftAssignment, UnpaidBreak } from '../shifts/shift.ts';
import type { Team } from '../users/team.ts';

/** Times are Unix seconds, dates "MM/DD/YYYY", rates dollars per hour. */

export interface DistinctTimingShift {
  shiftStartTime: number;
  shiftEndTime: number;
  shiftDay: string;
  unpaidBreak?: UnpaidBreak | '';
  skill?: string;
  employerSpecifiedRate?: number;
  timeZone?: string;
}

export interface RecurringDates {
  startDate: string;
  endDate: string;
  startTime: number;
  endTime: number;
  jobDates: string[];
  distinctTimingShifts?: DistinctTimingShift[];
}

export interface RecurringData extends RecurringDates {
  totalJobRate: number;
}

/** Every field is named, so that the compiler lists all who build one: what they leave out they say to be undefined. */
interface PostedShift {
  commission: number | undefined;
  /** Missing: the business's own. */
  companyAddress: Address | undefined;
  indusrty: string | undefined;
  isAFutureBooking_isTrue: boolean;
  isPaymentsEnabledForThisJob: boolean;
  rate: number;
  skill: string;
  /** ISO time with offset. */
  shiftDate: string;
  shiftStartTime: number;
  shiftEndTime: number;
  shiftNotes: string;
  timeZone: string;
  /** Hours as text; null for none, "" when nothing was chosen. */
  travelTime: string | null | undefined;
  weeklyEmployerInvoice: boolean | undefined;
  isTipIncluded: boolean;
  homecareShift: HomecareShift;
  province: string | undefined;
  unpaidBreak: UnpaidBreak | '' | undefined;
  isTrainingShift: boolean | undefined;
  unitNumber: string | undefined;
  disclaimer: string | undefined;
}

export interface BroadcastShiftRequest extends PostedShift {
  /** One key with a dot in its name. */
  'isABroadcastRequest.isTrue': true;
  creator: string;
  entity: string;
  recurringShift: false;
  vacancies: number;
  /** Credential names. */
  searchBy: string[];
  eventName: string;
  totalJobRate: number;
  uniforms: string[];
  isCertificateRequired: boolean;
  subSkills?: string[] | null;
  certificateRestrictions?: { _id: string; type: string }[];
  team?: Team | null;
  recurringData?: RecurringData;
}

/** A row of a bulk file: one sub-skill, and the break in the file's words. */
export interface FileShiftRequest extends Omit<BroadcastShiftRequest, 'homecareShift' | 'subSkills' | 'unpaidBreak'> {
  subSkills?: string;
  unpaidBreak: string;
  trainingRequired: boolean;
}

export interface RecurringBroadcastRequest extends RecurringData {
  job: BroadcastShiftRequest;
}

export interface MultiShiftRequest {
  jobs: BroadcastShiftRequest[];
}

export interface IndividualShiftsRequest {
  shifts: BroadcastShiftRequest[];
}

export interface DirectHireShiftRequest extends PostedShift {
  staffersAndShifts: Pick<ShiftAssignment, 'staffer' | 'state' | 'active'>[];
  creator: UserRecord;
  entity: BusinessEntity;
  entity_id: BusinessEntity;
  is48HourPayBadge?: boolean;
}

export interface RecurringHireRequest extends RecurringDates {
  job: DirectHireShiftRequest;
  stafferId: string;
}

export interface RecurrenceRule {
  frequency: 'Weekly' | 'Daily';
  /** "1" to "4" weeks. */
  repeatInterval: string;
  startTime: number;
  endTime: number;
  /** Weekday names from "Sunday". */
  days: string[];
  startDate: string;
  /** Always "": it never ends. */
  endDate: string;
}

export interface RecurrentShiftTemplateRequest {
  skill: string;
  vacancies: number;
  /** Plain decimal text. */
  rate: string;
  selectedSubSkills: string[];
  companyAddress: Address;
  travelTime: string;
  unpaidBreak: UnpaidBreak | '';
  recurrentShiftTemplate: RecurrenceRule;
  homecareShift: HomecareShift;
  broadcastToTeam: boolean;
  team: Team | null;
  shiftNotes: string;
  disclaimer: string;
  timeZone: string;
}

export interface RecurrentShiftTemplateEdit {
  /** "hired" keeps the hired workers, "broadcast" opens the shifts again. */
  recurrentShiftTemplate: RecurrenceRule & { broadcastType: 'hired' | 'broadcast' };
  timeZone: string;
}

export interface ShiftEditRequest {
  stafferRate: number;
  rate: number;
  vacancies: number;
  travelTime: string | number | null;
  shiftNotes: string;
  postalCode?: string;
  address?: string;
  city?: string;
  latitude?: number;
  longitude?: number;
  homecareShift?: Partial<HomecareShift>;
  /** Single shifts only. */
  shiftStartTime?: number;
  shiftEndTime?: number;
}

export interface RecurringShiftsBulkEdit {
  jobs: {
    _id: string;
    /** "DD MMM,YY". */
    shiftDate: string;
    /** Only the clock time counts, the day is that of `shiftDate`. */
    shiftStartTime: number;
    shiftEndTime: number;
    unpaidBreak: string;
    transitAllowance: string;
  }[];
}
