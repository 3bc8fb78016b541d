/*
 * Registers two developer calls for shifts: one accepts the hours a worker asked for, the other
 * lengthens a recurring group. Extending copies the group's last shift to later weeks, reports the
 * edit and then sends out the new shifts.
 */
import { approveOtherHours } from '../events/attendance-events.ts';
import { broadcast } from '../events/broadcast-events.ts';
import { inZone } from '../basics/dates.ts';
import type { DeclareDev } from './declare-dev.ts';
import { edited } from '../events/editing-events.ts';
import { copyOf } from '../rules/posted-jobs.ts';
import { needNumber } from '../basics/refusal.ts';
import { timesOn } from '../rules/job-dates.ts';
import { matterOfGroup } from '../rules/matter.ts';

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
      // Counts calendar weeks in the shift's own time zone. With weeks = 2 the copies fall 7 and
      // 14 days after the last shift.
      const day = inZone(last.shiftStartTime, last.timeZone).plus({ weeks: index + 1 });
      return market.shifts.add(copyOf(market, last, timesOn(day, last.shiftStartTime, last.shiftEndTime)));
    });
    edited(market, matter, 'recurrent_shift_extended');
    // Only the added shifts go out, under the group's matter, so workers get no second offer for
    // the old ones.
    broadcast(market, { ...matter, shifts: added }, false);
  });
}
