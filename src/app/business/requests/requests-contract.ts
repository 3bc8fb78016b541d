import type { UserRecord } from '@app/records/users/user-record';
import type { ContractorCounts } from '@app/shifts/rules/posting-rules';
import type { BroadcastRecipient, RecipientStatus, ShiftAssignment, ShiftRequestItem } from '@app/records/shifts/shift';
import type { WorkerCardEntry } from '../dashboard/worker-card/worker-card-entry';

/** What the request lists share with the actions and cards that they open. */

/** "open", "filled" or "ongoing-shifts", as in the page's address. */
export type ShiftRequestListKind = string;

/** A line of a request list as its card shows it. */
export type ListedShiftRequest = ShiftRequestItem & ContractorCounts & { showAllStaffer?: boolean };

/** A recipient or an assignment with its worker's record; some name the start of their shift. */
export type ShiftWorkerEntry = WorkerCardEntry &
  Partial<Omit<BroadcastRecipient & ShiftAssignment, 'staffer'>> & { shiftStartTime?: number };

/** The business's choice about an applicant. */
export interface ApplicantActionEvent {
  jobItem: ListedShiftRequest;
  staffer: UserRecord;
  attendantStatus: RecipientStatus | undefined;
  showAllStaffer?: boolean;
  sortBy: 'shifts';
}
