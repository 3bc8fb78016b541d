/*
 * Confirms a booking with the server and then marks it on the device. `confirm` first settles
 * whether one shift or a whole group is meant, and that choice steers the lock, the request and
 * which stored shifts are marked. The checks and the group question come before the request, and
 * `refusal` words what the server turns down.
 */
import { Service, inject } from '@angular/core';
import { injectLate } from '@app/core/async/inject-late';
import { serverErrorText } from '@app/core/errors/error-text';
import { ServerErrorCode } from '@app/core/server/api-error';
import type { RecurringShiftGroup, Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { checkPrompts } from '../applying/checks/check-prompt-texts';
import { JobService } from '../calls/job-service';
import { groupIdOf } from '../rules/recurring-shifts';
import { isStafferConfirmedShift } from '../rules/worker-shifts';
import { GroupQuestion } from './group-question';
import { TRY_LATER, answerKey } from './shift-answers';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { TalentSyncService } from './talent-sync-service';

type Booked = Pick<Shift, '_id' | 'skill' | 'recurringShift'>;

export interface ConfirmOptions {
  /** Sends a worker who hasn't signed the waiver there first. */
  waiverGate?: boolean;
  /** Fetches the caller's own list again. */
  reload?: () => unknown;
  /** Notifications word a refusal in their own way. */
  fromNotification?: boolean;
  /** The group to confirm, where the worker has been shown all of it. */
  group?: string | Pick<RecurringShiftGroup, '_id'>;
}

/** A hired worker says that they will come, to one shift or to all of its group. */
@Service()
export class ShiftConfirmation {
  private readonly actions = inject(ActionRunner);
  private readonly checks = injectLate(() =>
    import('../applying/checks/job-checks-service').then((m) => m.JobChecksService),
  );
  private readonly groupQuestion = inject(GroupQuestion);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly user = inject(SignedInUser).user;

  /** True when the server has the confirmation; success shows no message. */
  async confirm(shift: Booked, options: ConfirmOptions = {}): Promise<boolean> {
    const worker = this.user();
    if (!worker) return false;
    const named = typeof options.group === 'object' ? options.group._id : options.group;
    // A group named by the caller wins, even if the shift isn't marked as recurring. With neither,
    // `group` is undefined and the one shift is confirmed.
    const group = named ?? (shift.recurringShift.isTrue ? groupIdOf(shift) : undefined);
    const isConcerned = (other: Shift) => (group ? groupIdOf(other) === group : other._id === shift._id);

    // With the group's id in the key, presses on two dates of one group meet the same lock.
    return this.actions.run(answerKey(group ?? shift._id), {
      // The checks come first, so a worker who fails them isn't asked about the other dates. A
      // named group skips the question, as the worker has seen all of it.
      ask: async () =>
        (await this.mayConfirm(shift, worker, options)) &&
        (!group || group === named || this.groupQuestion.agrees('Confirm', group, worker)),
      // Where the outcome has to be looked up, the pressed shift speaks for its whole group. A
      // shift that isn't found counts as not confirmed.
      send: () =>
        this.talentSync.sendOrFindOut(
          shift._id,
          () =>
            group
              ? this.jobs.recurringShiftConfirm(group, worker._id)
              : this.jobs.nonRecurringShiftConfirm(shift._id, worker._id),
          (found) => Boolean(found && isStafferConfirmedShift(found, worker)),
        ),
      // The sync is asked for even if marking the stored shifts fails.
      after: () =>
        this.shifts
          .acknowledge(worker._id, isConcerned, (entry) => ({ ...entry, isConfirmedShift: true }))
          .finally(() => this.talentSync.syncSoon()),
      reload: options.reload,
      failed: (error) => refusal(serverErrorText(error, TRY_LATER.message), Boolean(group), options),
      unknown: TRY_LATER,
    });
  }

  private async mayConfirm(shift: Booked, worker: UserRecord, { waiverGate }: ConfirmOptions): Promise<boolean> {
    if (waiverGate && !worker.hasAccessToApplyOnShifts) {
      await this.popups.showModal(checkPrompts.waiver);
      return false;
    }
    return (await this.checks()).hasValidDocuments(shift, worker);
  }
}

function refusal(text: string, isGroup: boolean, { fromNotification = false }: ConfirmOptions): Message {
  // Here the text is the server's bare code, which would mean nothing to the worker, so it is
  // replaced by words.
  if (text === ServerErrorCode.VACANCIES_FULL) {
    return {
      heading: 'Vacancies full',
      message: 'Sorry, all vacancies for this shift are full.',
      imgURL: `assets/images/${fromNotification ? 'incomplete' : 'sorry1'}.png`,
    };
  }
  // A group confirmed in the app (true, false) gets 'profile' and one from a notification (true,
  // true) 'sorry1'. For a single shift it is the other way round.
  const sorry = { message: text, imgURL: `assets/images/${isGroup === fromNotification ? 'sorry1' : 'profile'}.png` };
  // A refusal from a notification keeps its plain text without a heading, even when it is about a
  // background check.
  return text.includes('background check') && !fromNotification
    ? { ...sorry, heading: 'This shift requires a valid background check', specificClass: 'background-check' }
    : sorry;
}
