import type { Picture, UserType } from '../users/user-record';
import type { CareNote, ShiftPatient } from './home-care';
import type { BroadcastRecipient, Shift, ShiftAssignment } from './shift';
import { isSet, isUnset } from '../flags';

/** The assignments that are confirmed; with a false flag those that aren't. */
export function isStaffersConfirmedShifts(
  assignments: readonly ShiftAssignment[] | null | undefined,
  flag: boolean | number,
): ShiftAssignment[] {
  return (assignments ?? []).filter(({ isConfirmedShift }) =>
    flag ? isSet(isConfirmedShift) : isUnset(isConfirmedShift),
  );
}

/** Whether as many workers have confirmed as were asked for. */
export function hasNoVacancy({
  isABroadcastRequest,
  staffersAndShifts,
}: Pick<Shift, 'isABroadcastRequest' | 'staffersAndShifts'>): boolean {
  return isStaffersConfirmedShifts(staffersAndShifts, true).length >= isABroadcastRequest.vacancies;
}

export function pendingStaffersInShifts(assignments: readonly ShiftAssignment[] | null | undefined): ShiftAssignment[] {
  return isStaffersConfirmedShifts(assignments, false).filter(({ state }) => state !== 'rejected');
}

export function filterInterestedStaffers(
  recipients: readonly BroadcastRecipient[] | null | undefined,
): BroadcastRecipient[] {
  return (recipients ?? []).filter(({ status }) => status === 'interested');
}

export function isStatPayAvailable(shifts: readonly Pick<Shift, 'isStatPay'>[] | null | undefined): boolean {
  return (shifts ?? []).some(({ isStatPay }) => isSet(isStatPay));
}

/** A shift with holiday pay as the list of such shifts shows it to the viewer. */
export type StatPayShift = Shift & { readonly type: UserType };

export function statPayShifts(group: Pick<Shift, 'jobs'>, type: UserType): StatPayShift[] {
  return (group.jobs ?? []).filter(({ isStatPay }) => isSet(isStatPay)).map((job) => ({ ...job, type }));
}

/** The patients with the readable notes in place of the stored ones. */
export function replaceEncryptedCareNotes(
  notes: readonly CareNote[],
  patients: readonly ShiftPatient[] | null | undefined,
): ShiftPatient[] {
  return (patients ?? []).map((patient) => {
    const note = notes.find(({ patientId }) => patientId === patient.id);
    return note ? { ...patient, careNotes: note.careNote } : patient;
  });
}

interface WithCreator {
  readonly entity?: { readonly creator?: { readonly profileUrl?: Picture } } | null;
}

export function evaluateProfilePictureUrl(
  shift: WithCreator | null | undefined,
  invoice?: WithCreator | null,
): Picture | string | undefined {
  const creator = invoice?.entity?.creator ?? shift?.entity?.creator;
  return creator ? creator.profileUrl : 'assets/images/logo-sigil.png';
}
