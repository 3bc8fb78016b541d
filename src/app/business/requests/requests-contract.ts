import type { UserRecord } from '../../session/user-record';
import type { ContractorCounts } from '../../shifts/posting-rules';
import type { BroadcastRecipient, RecipientStatus, ShiftAssignment, ShiftRequestItem } from '../../shifts/shift';

/** What the request lists share with the actions and cards that they open. */

/** "open", "filled" or "ongoing-shifts", as in the page's address. */
export type ShiftRequestListKind = string;

/** A line of a request list as its card shows it. */
export type ListedShiftRequest = ShiftRequestItem & ContractorCounts & { showAllStaffer?: boolean };

/** What a worker's card adds to the recipient or assignment it shows. */
export interface WorkerDisplay {
  staffer: UserRecord;
  /** Address of the picture. */
  profileImage: string;
  isProvinceNY: boolean;
  /** With two decimals; missing while the distance isn't known. */
  distanceInKm?: string;
  distanceInMiles?: string;
  hasContractorWorkedInUnit?: boolean;
  /** Of the shift, where the server names it. */
  shiftStartTime?: number;
}

export type ShiftWorkerEntry = Partial<Omit<BroadcastRecipient & ShiftAssignment, 'staffer'>> & WorkerDisplay;

/** The business's choice about an applicant. */
export interface ApplicantActionEvent {
  jobItem: ListedShiftRequest;
  staffer: UserRecord;
  attendantStatus: RecipientStatus | undefined;
  showAllStaffer?: boolean;
  sortBy: 'shifts';
}
