/*
 * Declares two calls through which an administrator changes shifts: one approves the hours a
 * worker asked for, the other lengthens a group by weekly copies of its last shift. Both read
 * their input from the sent record and leave the consequences to the event functions.
 */
import { approveOtherHours } from './attendance-events.ts';
import { broadcast } from './broadcast-events.ts';
import type { DeclareDev } from './dev-calls.ts';
import { edited } from './editing-events.ts';
import { matterOfGroup } from './finding-calls.ts';
import { moveShift } from './posted-jobs.ts';
import { needNumber } from './refusal.ts';

/** Acts of an administrator. */
export function shiftActs(dev: DeclareDev): void {
  dev('POST /approve-hours', '{jobId, stafferId}: agrees to the hours a worker asked for', ({ market, sent }) => {
    const { jobId, stafferId } = sent.record<{ jobId: string; stafferId: string }>();
    approveOtherHours(market, market.shifts.get(jobId), market.users.get(stafferId));
  });

  dev('POST /extend-group', '{groupId, weeks}: repeats its last shift weekly', ({ market, sent }) => {
    const { groupId, weeks = 1 } = sent.record<{ groupId: string; weeks: number }>();
    const matter = matterOfGroup(market, groupId);
    const last = matter.shifts[matter.shifts.length - 1];
    const added = Array.from({ length: needNumber(weeks, 'weeks') }, (_, index) => {
      // The deep copy shares nothing with the last shift, and the emptied lists let it start
      // without that shift's workers or notes.
      const shift = structuredClone({ ...last, recipients: [], interested: [], assignments: [], careNotes: {} });
      // Counted from the last shift: two weeks add copies 7 and 14 days after it.
      const move = (index + 1) * 7 * 86_400;
      moveShift(shift, { shiftStartTime: last.shiftStartTime + move, shiftEndTime: last.shiftEndTime + move });
      return market.shifts.add({ ...shift, _id: market.newId(), created: market.clock.iso() });
    });
    edited(market, matter, 'recurrent_shift_extended');
    // Broadcasts the added shifts only.
    broadcast(market, { ...matter, shifts: added }, false);
  });
}
