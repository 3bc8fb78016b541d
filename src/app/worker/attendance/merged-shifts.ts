import type { Shift, ShiftAssignment } from '../../shifts/shift';
import { assignmentOf, workerId } from '../../shifts/worker-shifts';
import { hasUnsentWork } from '../../shell/unsent-work';

/**
 * The worker's shifts on the device brought up to date with those that the server keeps. What the worker did on the
 * device stays: clock-ins, breaks and ends that the server hasn't got yet hold even a shift that it no longer lists.
 */
export function mergeServerShifts(stored: readonly Shift[], server: readonly Shift[], worker: string): Shift[] {
  const serverShifts = new Map(server.map((shift) => [shift._id, shift]));
  const staying = stored.filter((shift) => serverShifts.has(shift._id) || hasUnsentWork(shift, worker));
  const known = new Set(staying.map(({ _id }) => _id));
  return [
    ...staying.map((shift) => updateShift(shift, serverShifts.get(shift._id), worker)),
    ...server.filter(({ _id }) => !known.has(_id)),
  ];
}

/** What the business and administrators may change about a booked shift. */
function updateShift(local: Shift, server: Shift | undefined, worker: string): Shift {
  if (!server) return local;
  const { rate, stafferRate, shiftNotes, shiftStartTime, shiftEndTime, supervisor, companyAddress, homecareShift } =
    server;
  const { isCovidAffected, switchOffLocationTracking } = server.entity;
  const broadcast = local.isABroadcastRequest;
  return {
    ...local,
    entity: { ...local.entity, isCovidAffected, switchOffLocationTracking },
    isABroadcastRequest: broadcast?.isTrue
      ? { ...broadcast, vacancies: server.isABroadcastRequest.vacancies }
      : broadcast,
    rate,
    stafferRate,
    shiftNotes,
    shiftStartTime,
    shiftEndTime,
    supervisor,
    companyAddress,
    homecareShift,
    staffersAndShifts: updateAssignments(local, assignmentOf(server.staffersAndShifts, worker), worker),
  };
}

function updateAssignments(local: Shift, server: ShiftAssignment | undefined, worker: string): ShiftAssignment[] {
  const own = assignmentOf(local.staffersAndShifts, worker);
  if (!own || !server) return local.staffersAndShifts;
  return local.staffersAndShifts.map((entry) => (entry === own ? updateAssignment(own, server) : entry));
}

function updateAssignment(local: ShiftAssignment, server: ShiftAssignment): ShiftAssignment {
  if (!local.tracker && server.tracker) return { ...server, staffer: workerId(server) };
  return {
    ...local,
    isConfirmedShift: local.isConfirmedShift || server.isConfirmedShift,
    tracker: earlierStart(local.tracker, server.tracker),
  };
}

/** Of two clock-ins, on the device and by the business, the earlier one counts. */
function earlierStart(
  local: ShiftAssignment['tracker'],
  server: ShiftAssignment['tracker'],
): ShiftAssignment['tracker'] {
  if (!local || !server || server.start >= local.start) return local;
  const { _id, user, job, start } = server;
  return { ...local, _id, user, job, start };
}
