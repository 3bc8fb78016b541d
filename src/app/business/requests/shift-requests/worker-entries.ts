/*
 * Turns raw recipients or assignments into what a worker's card needs, by joining each entry to
 * its worker's record and adding a picture, a New York flag and distance texts.
 */
import type { UserRecord } from '@app/records/users/user-record';
import type { BroadcastRecipient, ShiftAssignment, ShiftRequestItem } from '@app/records/shifts/shift';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { ShiftWorkerEntry } from '../requests-contract';

const KM_IN_A_MILE = 1.609;

/** What the workers' cards show; an entry whose worker has no record is left out. */
export function workerEntries(
  entries: readonly (BroadcastRecipient | ShiftAssignment)[] | null | undefined,
  { hiredStaffers, isABroadcastRequest }: Pick<ShiftRequestItem, 'hiredStaffers' | 'isABroadcastRequest'>,
): ShiftWorkerEntry[] {
  // Keyed by the id as text, to match entries that name their worker by a string. Hired workers
  // come last, so their record wins when the same id is in both lists.
  const records = new Map<string, UserRecord>(
    [...(isABroadcastRequest.broadcastedStaffer ?? []), ...(hiredStaffers ?? [])].map((worker) => [
      String(worker._id),
      worker,
    ]),
  );
  return (entries ?? []).flatMap((entry) => {
    // An entry may carry the record itself; then no lookup is needed.
    const staffer = typeof entry.staffer === 'string' ? records.get(entry.staffer) : entry.staffer;
    if (!staffer) return [];
    // The order matters: staffer after the spread replaces the bare id with the record.
    return {
      ...entry,
      staffer,
      profileImage: getProfilePic(staffer.profileUrl),
      isProvinceNY: staffer.address?.province === 'New_York',
      ...distanceTexts(entry.distanceFromShift),
    };
  });
}

function distanceTexts(
  distance: number | null | undefined,
): Pick<ShiftWorkerEntry, 'distanceInKm' | 'distanceInMiles'> {
  // Tests for null and undefined rather than falsiness, so a distance of 0 still gives "0.00".
  if (distance === null || distance === undefined) return {};
  const distanceInKm = distance.toFixed(2);
  // Miles are worked out from the rounded kilometres: 5 gives "5.00" km, then 5 / 1.609 gives
  // "3.11" miles.
  return { distanceInKm, distanceInMiles: (Number(distanceInKm) / KM_IN_A_MILE).toFixed(2) };
}
