import type { Address } from '@app/records/users/user-record';
import type { HomecareShift, ShiftPatient } from '@app/records/shifts/home-care';
import type { CredentialRequirement, UnpaidBreak } from '@app/records/shifts/shift';
import type { TimeOption } from '@app/records/shifts/shift-options';
import type { Team } from '@app/records/users/team';

/** Dates are "MM/DD/YYYY" in the business's zone, rates dollars per hour. */

export interface RateOption {
  id: number;
  /** "$20.50". */
  label: string;
}

export interface SkillRateDefaults {
  /** The rate agreed with the business, else that of the catalogue. */
  rate: number;
  /** The catalogue's. */
  defaultRate?: number;
  /** The bounds are given when the business has agreed rates. */
  minPrice?: number;
  maxPrice?: number;
  /** Missing counts as allowed. */
  allowChange?: boolean;
}

/** By skill name. */
export type SkillRateTable = Readonly<Partial<Record<string, SkillRateDefaults>>>;

/** One date of a shift with its own times. */
export interface DayTiming {
  date: string;
  startTimeValues: readonly TimeOption[];
  endTimeValues: readonly TimeOption[];
  startTime: TimeOption;
  endTime: TimeOption;
  unpaidBreak: UnpaidBreak | '';
}

export interface CredentialChoice extends CredentialRequirement {
  isRequired: boolean;
}

/** One shift as the posting forms edit it. */
export interface BroadcastCardState {
  /** Tells the cards of a page apart. It stays on the device: no request carries it. */
  readonly key: string;
  /** False once the business deleted the card. */
  show: boolean;

  selectedSkill: string;
  rate: RateOption;
  noOfVacancy: number;
  selectedSubSkills: readonly string[];

  eventType: 'single' | 'multiple';
  selectedSingleDate: string;
  /** Ascending. */
  selectedMultipleDates?: readonly string[];
  singleDayStartTime: TimeOption;
  singleDayEndTime: TimeOption;
  setDifferentTime?: boolean;
  multipleTimingsValues?: readonly DayTiming[];
  unpaidBreak: UnpaidBreak | '';
  /** Hours as text, "0" to "10"; "" when nothing is chosen. */
  travelTime: string;

  addressType: 'existing' | 'new';
  /** Typed or picked for a new one, and not yet among the business's addresses. */
  unsavedAddress?: string;
  selectedCompanyAddress?: Address;
  homecareShift: HomecareShift;
  /** The patients as they are being chosen: one may still lack a number. */
  visits?: readonly ShiftPatient[];
  unitNumber?: string;

  disclaimer?: string;
  /** HTML. */
  shiftNotes: string;
  /** The purchase order. */
  eventName: string;
  isTrainingShift?: boolean;
  isTipIncluded: boolean;
  broadCastToTeam: boolean;
  selectedTeam?: Team;
  individualShifts: boolean;
  certificateRequired?: readonly CredentialChoice[];
  certificateRestrictions?: readonly { _id: string; type: string }[];
  isCertificateRequired: boolean;
}

/** What an operation of the card changes; the rest of the record stays. */
export type CardChanges = Partial<BroadcastCardState>;
