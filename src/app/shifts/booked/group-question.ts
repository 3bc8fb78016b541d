/*
 * Works out how many booked dates an answer would touch, and asks the worker when there is more
 * than one. `agrees` gathers the group through `bookedOf`, leaves out what the answer wouldn't
 * change, and turns the rest into a count and a span of days. It sends no answer itself: the
 * caller goes on or stops by the boolean.
 */
import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { pluralizeText } from '@app/core/text/texts';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { Questions } from '@app/ui/page/questions';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { firstToLastDay } from '../rules/recurring-dates';
import { groupIdOf } from '../rules/recurring-shifts';
import { isStafferConfirmedShift } from '../rules/worker-shifts';
import { TRY_LATER } from './shift-answers';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { TalentSyncService } from './talent-sync-service';
import { nearAndFurther } from './booked-shifts';

/** The server takes the answer to one shift for all of its group: whoever gives it hears first of the other dates. */
@Service()
export class GroupQuestion {
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly questions = inject(Questions);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);

  /** True after a yes, and at once where the answer concerns a single date. */
  async agrees(answer: 'Confirm' | 'Decline', group: string, worker: UserRecord, about?: string): Promise<boolean> {
    const booked = await this.loading.during(() => this.bookedOf(group, worker)).catch(logError);
    // A failed fetch stops here, since a count without the further dates could be too low. An
    // empty list is truthy and passes on to a plain true below.
    if (!booked) {
      await this.popups.showModal({ ...TRY_LATER, btn: 'Dismiss' });
      return false;
    }
    // Dates already confirmed don't count for a confirmation: with four booked and three
    // confirmed, one is left and no question is asked. A decline counts all four.
    const concerned = answer === 'Decline' ? booked : booked.filter((shift) => !isStafferConfirmedShift(shift, worker));
    if (concerned.length < 2) return true;
    const count = pluralizeText(concerned.length, 'shift');
    return (
      (await this.questions.ask({
        about,
        heading: `${answer} ${count}?`,
        message: `This shift is one of a group, and your answer counts for all of it: ${count}, ${firstToLastDay(concerned)}.`,
        yes: `${answer} all`,
        no: 'Go back',
        imgURL: 'assets/images/calender2.png',
        isDestructive: answer === 'Decline',
      })) === 'yes'
    );
  }

  private async bookedOf(group: string, worker: UserRecord): Promise<Shift[]> {
    const further = await this.talentSync.getFurtherShifts(worker);
    // The stored shifts are read after the fetch, as they stand by then. A date found in both
    // places counts once.
    return nearAndFurther(this.shifts.shown(), further).filter((shift) => groupIdOf(shift) === group);
  }
}
