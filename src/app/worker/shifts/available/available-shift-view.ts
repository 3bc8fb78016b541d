import type { UserRecord } from '@app/records/users/user-record';
import { type FormattedShift, formatAvailableShift } from '@app/shifts/rules/available-shifts';
import type { Shift } from '@app/records/shifts/shift';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { optimizeTime } from '@app/shifts/rules/shift-texts';
import type { Seconds } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';

export type ShiftViewer = Pick<UserRecord, '_id' | 'address'>;

/** A shift with all that its card and its details show. Times are those on the clocks where the shift is. */
export type AvailableShiftView = OfferedShift &
  FormattedShift & {
    readonly startDate: string;
    /** Kilometres; missing when the distance isn't known. */
    readonly distance?: string;
  };

export function viewOf(shift: OfferedShift, worker: ShiftViewer | undefined, now: Seconds): AvailableShiftView {
  const { recurringShift, jobs } = shift;
  const { zone, start } = shiftClock(shift);
  const formatted = formatAvailableShift(shift, worker, now);
  const { proximity } = formatted;
  const last = (recurringShift.isTrue ? jobs?.at(-1) : undefined) ?? shift;
  const unpaid = shift.break ? shift.break.unpaid || 'No' : formatted.unpaidBreak;
  return {
    ...formatted,
    isApplied: shift.isABroadcastRequest.interestedStaffers.includes(worker?._id ?? ''),
    startDate: start('MMM DD, YYYY'),
    endTime: optimizeTime(last.shiftEndTime, zone),
    unpaidBreak: unpaid === 'No break' ? 'No' : unpaid,
    distance: proximity !== '' && Number.isFinite(Number(proximity)) ? String(proximity) : undefined,
  };
}

/** A visit that an outside system plans: an application for it can't be withdrawn here. */
export function isAlayacareShift({ alayacareShift, homecareShift }: Shift): boolean {
  return Boolean(alayacareShift?.isTrue || homecareShift.alayacareShift?.isTrue);
}

/** Such a visit can neither be confirmed nor started before its client has said yes. */
export function isAwaitingClient(shift: Shift): boolean {
  const outside = shift.alayacareShift ?? shift.homecareShift.alayacareShift;
  return isAlayacareShift(shift) && !outside?.isAcceptedByClient;
}

/** "3M 1860 N95 Fit": the credential that the business asks for, if any. */
export function requiredCredential({ isCertificateRequired, certificateRequirement }: Shift): string {
  const { issuerCompany, referenceNumber, type } = (isCertificateRequired && certificateRequirement?.[0]) || {};
  return [issuerCompany, referenceNumber?.join(', '), type].filter(Boolean).join(' ');
}
