import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import { assignmentOf, workerId } from '../rules/worker-shifts';

/** The worker's shifts on the device brought up to date with those that the server keeps. */
export function mergeServerShifts(stored: readonly Shift[], server: readonly Shift[], worker: string): Shift[] {
  return checkForShiftsChanges(deleteUnusedShiftsFromLocalStorage(stored, server, worker), server, worker);
}

/** Clock-ins, breaks and ends that the server hasn't got yet hold even a shift that it no longer lists. */
function deleteUnusedShiftsFromLocalStorage(stored: readonly Shift[], server: readonly Shift[], worker: string) {
  const kept = new Set(server.map(({ _id }) => _id));
  return stored.filter((shift) => kept.has(shift._id) || hasUnsentWork(shift, worker));
}

/** Shifts that are new to the device come last. */
function checkForShiftsChanges(stored: readonly Shift[], server: readonly Shift[], worker: string): Shift[] {
  const shifts = new Map(stored.map((shift) => [shift._id, shift]));
  for (const shift of server) {
    const local = shifts.get(shift._id);
    shifts.set(shift._id, local ? updateShift(local, shift, worker) : shift);
  }
  return [...shifts.values()];
}

function updateShift(local: Shift, server: Shift, worker: string): Shift {
  const { isCovidAffected, switchOffLocationTracking } = server.entity;
  const own = assignmentOf(local.staffersAndShifts, worker);
  const listed = assignmentOf(server.staffersAndShifts, worker);
  return {
    ...checkIfShiftWasUpdatedByAdmin(local, server),
    entity: { ...local.entity, isCovidAffected, switchOffLocationTracking },
    staffersAndShifts: local.staffersAndShifts.map((entry) =>
      entry === own && listed ? updateAssignment(entry, listed) : entry,
    ),
  };
}

/** What the business and administrators may change about a booked shift. */
function checkIfShiftWasUpdatedByAdmin(local: Shift, server: Shift): Shift {
  const broadcast = local.isABroadcastRequest;
  return {
    ...local,
    isABroadcastRequest: broadcast?.isTrue
      ? { ...broadcast, vacancies: server.isABroadcastRequest.vacancies }
      : broadcast,
    rate: server.rate,
    stafferRate: server.stafferRate,
    shiftNotes: server.shiftNotes,
    shiftStartTime: server.shiftStartTime,
    shiftEndTime: server.shiftEndTime,
    supervisor: server.supervisor,
    companyAddress: server.companyAddress,
    homecareShift: server.homecareShift,
  };
}

function updateAssignment(local: ShiftAssignment, server: ShiftAssignment): ShiftAssignment {
  return [
    checkIfShiftStartedLocallyAndByAdminAlso,
    checkIfShiftStartedByAdminThenUpdateLocally,
    updateConfirmationStatusInStaffersAndShifts,
  ].reduce((entry, step) => step(entry, server), local);
}

/** Of two clock-ins, on the device and by the business, the earlier one counts. */
function checkIfShiftStartedLocallyAndByAdminAlso(local: ShiftAssignment, server: ShiftAssignment): ShiftAssignment {
  if (!local.tracker || !server.tracker || server.tracker.start >= local.tracker.start) return local;
  const { _id, user, job, start } = server.tracker;
  return { ...local, tracker: { ...local.tracker, _id, user, job, start } };
}

function checkIfShiftStartedByAdminThenUpdateLocally(local: ShiftAssignment, server: ShiftAssignment): ShiftAssignment {
  return !local.tracker && server.tracker ? { ...server, staffer: workerId(server) } : local;
}

/** Confirmed once either side says so. */
function updateConfirmationStatusInStaffersAndShifts(local: ShiftAssignment, server: ShiftAssignment): ShiftAssignment {
  return { ...local, isConfirmedShift: local.isConfirmedShift || server.isConfirmedShift };
}
