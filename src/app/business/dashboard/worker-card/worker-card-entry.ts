import type { UserRecord } from '@app/records/users/user-record';
import type { RecipientStatus } from '@app/records/shifts/shift';

/** What a worker's card shows of an applicant or of somebody assigned to a shift. */
export interface WorkerCardEntry {
  staffer: UserRecord;
  /** Only applicants have one. */
  status?: RecipientStatus;
  /** Address of the picture. */
  profileImage: string;
  hasContractorWorkedInUnit?: boolean;
  /** Kilometres. */
  distanceFromShift?: number | null;
  isProvinceNY: boolean;
  /** With two decimals; missing while the distance isn't known. */
  distanceInKm?: string;
  distanceInMiles?: string;
}
