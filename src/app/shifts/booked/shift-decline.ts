/*
 * Takes a worker off one shift, or off its whole recurring group, at the server and on the device.
 * `decline` settles which of the two it is and hands the action runner its steps as callbacks: the
 * question, the request and the clean-up. The clean-up in `forget` drops the stored shifts first,
 * since the calendar needs the list of those removed.
 */
import { Service, inject } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { JobService } from '../calls/job-service';
import { groupIdOf } from '../rules/recurring-shifts';
import { ShiftNames } from '../views/shift-names';
import { CalendarService } from './calendar-service';
import { GroupQuestion } from './group-question';
import { TRY_LATER, answerKey } from './shift-answers';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { TalentSyncService } from './talent-sync-service';

/** A hired worker gives up a shift, or all of its group. */
@Service()
export class ShiftDecline {
  private readonly actions = inject(ActionRunner);
  private readonly calendar = inject(CalendarService);
  private readonly groupQuestion = inject(GroupQuestion);
  private readonly jobs = inject(JobService);
  private readonly names = inject(ShiftNames);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly user = inject(SignedInUser).user;

  /** True when the server has taken the worker off it. `reload` fetches the caller's own list again. */
  async decline(shift: Shift, { reload }: { reload?: () => unknown } = {}): Promise<boolean> {
    const worker = this.user();
    if (!worker) return false;
    const { _id, firstName, lastName } = worker;
    const about = this.names.of(shift);
    // Stays undefined for a single shift; this one value then picks the key, the question and the
    // request.
    const group = shift.recurringShift.isTrue ? groupIdOf(shift) : undefined;

    // Two shifts of one group share a key, so declining either counts as the same action.
    return this.actions.run(answerKey(group ?? shift._id), {
      about,
      ask: async () => !group || this.groupQuestion.agrees('Decline', group, worker, about),
      // A lost answer is settled by looking for the shift: no longer finding it means that the
      // decline went through.
      send: () =>
        this.talentSync.sendOrFindOut(
          shift._id,
          () =>
            group
              ? this.jobs.rejectRecurringShift(group, _id, firstName, lastName)
              : this.jobs.rejectBroadcastShift(shift._id, _id, firstName, lastName),
          (found) => !found,
        ),
      // `finally` asks for the sync even when the device couldn't be updated.
      after: () => this.forget(shift).finally(() => this.talentSync.syncSoon()),
      reload,
      failed: TRY_LATER,
      unknown: TRY_LATER,
    });
  }

  private async forget(shift: Shift): Promise<void> {
    const removed = await this.shifts.updateDeclinedShiftStateInStorage(shift);
    void this.calendar.removeDeletedShiftsFromCalendar([shift, ...removed]);
  }
}
