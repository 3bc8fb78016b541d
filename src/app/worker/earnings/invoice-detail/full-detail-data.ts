import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';

export interface FullDetailData {
  job: Shift;
  /** The signed-in worker, whose address gives the distance. */
  user: UserRecord | null | undefined;
  /** As the server sent it. */
  currentInvoice?: StafferInvoice | null;
}

/** What the opener is left to do. */
export interface FullDetailResult {
  download?: boolean;
  markAsPaid?: boolean;
}
