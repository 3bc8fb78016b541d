import type { Shift, ShiftAssignment, UnsentChanges } from '@app/records/shifts/shift';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import { assignmentOf } from '../rules/worker-shifts';
import { withOwnEntry, withUnsent } from './tracker-changes';

/**
 * The server's shifts with the changes that it hasn't got on top. `before` is what the device held when the list was
 * asked for: a shift that was acknowledged or taken off the device since then is newer than the list.
 */
export function mergeServerShifts(
  stored: readonly Shift[],
  server: readonly Shift[],
  worker: string,
  before: readonly Shift[] = stored,
): Shift[] {
  const [now, then, listed] = [byId(stored), byId(before), byId(server)];
  const own = (shift?: Shift) => assignmentOf(shift?.staffersAndShifts, worker);

  return [...new Set([...now.keys(), ...listed.keys()])].flatMap((id) => {
    const [local, record] = [now.get(id), listed.get(id)];
    if (!local) return record && !then.has(id) ? [record] : [];
    if (own(local)?.acknowledged !== own(then.get(id))?.acknowledged) return [local];
    if (!record) return hasUnsentWork(local, worker) && !hasEnded(own(local)) ? [local] : [];
    return [withOwnEntry(record, worker, (entry) => updateAssignment(own(local), entry))];
  });
}

/** The server lists every clock that it runs: one that was stopped here and isn't listed was stopped there too. */
function hasEnded(local: ShiftAssignment | undefined): boolean {
  return Boolean(local?.unsent?.end && local.tracker?._id);
}

function byId(shifts: readonly Shift[]): Map<string, Shift> {
  return new Map(shifts.map((shift) => [shift._id, shift]));
}

function updateAssignment(local: ShiftAssignment | undefined, server: ShiftAssignment): ShiftAssignment {
  const { acknowledged, unsent = {} } = local ?? {};
  return withUnsent(acknowledged ? { ...server, acknowledged } : server, stillUnsent(unsent, server));
}

/** A change whose answer was lost may have arrived all the same, and the business may have done the like. */
function stillUnsent({ start, breaks, end, confirmation }: UnsentChanges, server: ShiftAssignment): UnsentChanges {
  const { tracker, isConfirmedShift } = server;
  return {
    // Of two clock-ins the earlier one counts.
    start: start && (!tracker || start < tracker.start) ? start : undefined,
    breaks: breaks?.filter((own) => !tracker?.breaks?.some((has) => has.start === own.start && has.end === own.end)),
    end: tracker?.end ? undefined : end,
    confirmation: isConfirmedShift ? undefined : confirmation,
  };
}
