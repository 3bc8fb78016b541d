import type { AppSettings } from '@app/records/app-settings';
import type { UserRecord } from '@app/records/users/user-record';
import type { AvailableShiftView } from '../available/available-shift-view';

/** Also the style class. */
export const SHIFT_DETAILS_MODAL = 'shiftDetailV2Modal';

/** What the details close with once the worker has passed on the offer. */
export const DECLINED = 'declined';

export interface ShiftDetailsModalData {
  readonly currentJob: AvailableShiftView;
  readonly userData: UserRecord;
  readonly settings: readonly AppSettings[];
  /** Of the list that the shift stands in. */
  readonly reload?: () => unknown;
}
