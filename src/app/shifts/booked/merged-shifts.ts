import type { Shift, ShiftAssignment, TrackerBreak, UnsentChanges } from '@app/records/shifts/shift';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import { assignmentOf } from '../rules/worker-shifts';
import { endAccepted, withOwnEntry, withUnsent } from './tracker-changes';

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
  const onDevice = byId(stored);
  const onDeviceBefore = byId(before);
  const atServer = byId(server);
  const own = (shift?: Shift) => assignmentOf(shift?.staffersAndShifts, worker);

  return [...new Set([...onDevice.keys(), ...atServer.keys()])].flatMap((id) => {
    const local = onDevice.get(id);
    const record = atServer.get(id);
    if (!local) return record && !onDeviceBefore.has(id) ? [record] : [];
    if (own(local)?.acknowledged !== own(onDeviceBefore.get(id))?.acknowledged) return [local];
    if (record) return [withOwnEntry(record, worker, (entry) => updateAssignment(own(local), entry))];
    const left = withOwnEntry(local, worker, endedElsewhere);
    return hasUnsentWork(left, worker) ? [left] : [];
  });
}

/** The server lists every clock that it runs. One that isn't listed needs no end any more, but breaks still go. */
function endedElsewhere(local: ShiftAssignment): ShiftAssignment {
  return local.unsent?.end && local.tracker?._id ? endAccepted(local, local.unsent.end) : local;
}

function byId(shifts: readonly Shift[]): Map<string, Shift> {
  return new Map(shifts.map((shift) => [shift._id, shift]));
}

function updateAssignment(local: ShiftAssignment | undefined, server: ShiftAssignment): ShiftAssignment {
  if (!local) return server;
  const { acknowledged, wishToGo } = local;
  const kept = { ...(acknowledged && { acknowledged }), ...(wishToGo && !server.tracker?.end && { wishToGo }) };
  return withUnsent({ ...server, ...kept }, stillUnsent(local, server));
}

/** A change whose answer was lost may have arrived all the same, and the business may have done the like. */
function stillUnsent({ unsent = {}, tracker: shown }: ShiftAssignment, { tracker }: ShiftAssignment): UnsentChanges {
  const { start, startPlace, breaks, end } = unsent;
  // Of two clock-ins the earlier one counts.
  const isStartDue = start && (!tracker || start < tracker.start);
  // An older request may have been carried out after a newer one: then the server has lost what it once had.
  const taken = tracker?.end ? breaks : shown?.breaks;
  return {
    ...(isStartDue && { start, startPlace }),
    breaks: taken?.filter((own) => !tracker?.breaks.some((known) => covers(known, own))),
    end: tracker?.end ? undefined : end,
  };
}

function covers(known: TrackerBreak, own: TrackerBreak): boolean {
  if (known.start === own.start && known.end === own.end) return true;
  return known.start <= own.start && (own.end ? known.end >= own.end : known.end > own.start);
}
