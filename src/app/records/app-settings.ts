export interface UnpaidBreakRule {
  shiftTimeInMinutes: number;
  breakTime: string;
}

export interface AppSettings {
  _id?: string;
  messageOfDay?: string;
  hour24PayAvailableBadge?: boolean;
  enableCOVIDPopupInApp?: boolean;
  enableVssAttestation?: boolean;
  contractorNeedsToWorkAllShiftsInRecurringWarning?: boolean;
  currentPolicyAndContractVersions?: { stafferContract: number };
  /** "YYYY-MM-DD". */
  contractCutoffDate?: string;
  /** The last entry whose minutes the shift reaches decides. */
  unpaidBreakConfigs?: UnpaidBreakRule[];
  enableAppRating?: boolean;
  enableLocBaseShiftStart?: boolean;
}

export interface ShiftPeriodSummary {
  openRequestWithApplicants: number;
  openRequestWithoutApplicants: number;
  fullyFilledShifts: number;
  partiallyFilledShifts: number;
}

export interface CompletedShiftsSummary {
  totalCompletedShifts: number;
  totalMinutesWorked: number;
  totalOpenVacancies: number;
  totalFilledVacancies: number;
  totalCancelledContractors: number;
}

export interface ClientShiftsSummary {
  /** By position: today, tomorrow, this week, this month. */
  upcomingShiftsSummary: ShiftPeriodSummary[];
  /** Only the first one counts. */
  completedShiftsSummary: CompletedShiftsSummary[];
}

/** The places of one skill on one coming day. */
export interface DailySummaryEntry {
  /** "YYYY-MM-DD". */
  date: string;
  skill: string;
  confirmed: number;
  totalVacancies: number;
}
