/*
 * Settles what the clock alone brings about. Each call goes through the running shifts, keeps
 * those not yet over, takes the rest off the list, and hands the assignments of ended, undeleted
 * shifts to a helper that asks the worker something, counts a no-show or does nothing.
 */
import type { Market } from '../store/market.ts';
import { subject } from '../rules/matter.ts';
import { notify } from './notices.ts';
import type { StoredAssignment, StoredShift } from '../store/shift-records.ts';
import { isConfirmed, isOver } from '../rules/shift-rules.ts';

function noteEnd(market: Market, shift: StoredShift, entry: StoredAssignment): void {
  if (entry.endNoted) return;
  // Marked before the branches, so an entry is handled once whatever its outcome.
  entry.endNoted = true;
  if (entry.tracker) {
    if (entry.tracker.end) return;
    const about = subject({ shifts: [shift] }, entry.staffer);
    notify(market, { ...about, to: entry.staffer, type: 'job started', body: 'Still Working ?' });
  } else if (isConfirmed(entry) && entry.state === 'accepted') {
    const worker = market.users.get(entry.staffer);
    worker.noShows = (worker.noShows ?? 0) + 1;
  }
}

/** What time alone brings about; looked at with every call. */
export function passTime(market: Market): void {
  const now = market.now();
  for (const id of market.running) {
    const shift = market.shifts.find(id);
    if (shift && !isOver(shift, now)) continue;
    market.running.delete(id);
    if (!shift || shift.isDeleted) continue;
    for (const entry of shift.assignments) noteEnd(market, shift, entry);
  }
}
