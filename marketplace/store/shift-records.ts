import type {
  RecipientStatus,
  RecurrentShiftTemplate,
  Shift,
  ShiftAssignment,
  ShiftTracker,
} from '../../src/app/records/shifts/shift.ts';

export interface StoredTracker extends ShiftTracker {
  _id: string;
  user: string;
  job: string;
  end: number;
}

export interface StoredAssignment extends Omit<ShiftAssignment, 'staffer' | 'tracker'> {
  staffer: string;
  isConfirmedShift: boolean;
  isShiftStarted: boolean;
  covidAssessment: boolean;
  comments: NonNullable<ShiftAssignment['comments']>;
  invoices: NonNullable<ShiftAssignment['invoices']>;
  distanceFromShift: number;
  tracker?: StoredTracker;
  /** What was already noted once the shift's end had passed. */
  endNoted?: boolean;
  /** Clocked out past a refused place check: pay comes later. */
  isStopForced?: boolean;
}

export interface StoredRecipient {
  staffer: string;
  status: RecipientStatus;
  /** Kilometres. */
  distanceFromShift: number;
}

type Populated = 'entity' | 'staffersAndShifts' | 'isABroadcastRequest' | 'recurringShift' | 'jobs' | 'from' | 'to';

export interface StoredShift extends Omit<Shift, Populated> {
  created: string;
  creator: string;
  province: string;
  stafferRate: number;
  travelTime: number;
  break: { unpaid: string };
  unitNumber: string;
  isDeleted: boolean;
  /** Entity id. */
  entity: string;
  /** Group id. */
  group?: string;
  isBroadcast: boolean;
  vacancies: number;
  recipients: StoredRecipient[];
  /** Ids of all who applied, hired and rejected ones included. */
  interested: string[];
  assignments: StoredAssignment[];
  /** Readable notes by the patient's `id`. */
  careNotes: Record<string, string>;
  /** A team's shift reaches only its members. */
  team?: string;
}

export interface StoredGroup {
  _id: string;
  entity: string;
  /** Template id. */
  template?: string;
}

export interface StoredTemplate extends RecurrentShiftTemplate {
  entity: string;
}
