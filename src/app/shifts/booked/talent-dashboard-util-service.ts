import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import * as certificates from '../credentials/rejected-certificates';
import { selectUserId } from '@app/core/store/auth-selectors';
import { bigDeci } from '@app/core/money/money';
import { nowInSeconds, type Millis } from '@app/core/time/time';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import type { Shift, ShiftAssignment } from '@app/records/shifts/shift';
import * as earnings from '../rules/shift-earnings';
import { optimizeTime } from '../rules/shift-texts';
import { getFormattedSkill } from '@app/core/skills/skill-display-names';
import { StoredShifts } from './stored-shifts';
import { setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import { totalTimeWorked } from '../rules/worked-time';
import * as rules from '../rules/worker-shifts';

/** The worker side's shared arithmetic and look-ups on shifts, and the tick of the time tracker. */
@Service()
export class TalentDashboardUtilService {
  private readonly stored = inject(StoredShifts);
  private readonly store = inject(Store);
  private readonly userId = this.store.selectSignal(selectUserId);
  private timer: ReturnType<typeof setInterval> | undefined;

  readonly getcalculatedPotentialEarning = earnings.getcalculatedPotentialEarning;
  readonly deductBreakByMinutes = earnings.deductBreakByMinutes;
  readonly setInitialRateOfJob = earnings.setInitialRateOfJob;
  readonly addTravelAllowanceInShiftTimings = earnings.addTravelAllowanceInShiftTimings;
  readonly excludeServiceFee = earnings.excludeServiceFee;
  readonly bigDeci = (value: Parameters<typeof bigDeci>[0], places = 2) => bigDeci(value, false, places);
  readonly optimizeTime = optimizeTime;

  readonly hasStafferStartedAJob = rules.hasStafferStartedAJob;
  readonly hasStafferStartedAJobAndInProgress = rules.hasStafferStartedAJobAndInProgress;
  readonly checkForShiftsInProgress = rules.checkForShiftsInProgress;
  readonly isStafferConfirmedShift = rules.isStafferConfirmedShift;
  readonly getFormattedSkill = getFormattedSkill;
  readonly unapprovedStafferFromPreviousApp = rules.unapprovedStafferFromPreviousApp;
  readonly removeDeleted = certificates.removeDeleted;
  readonly checkRejectedCertificates = certificates.checkRejectedCertificates;
  readonly verifyCreator = rules.verifyCreator;
  readonly hasRequiredSubSkills = rules.hasRequiredSubSkills;
  readonly getMissingSubSkills = rules.getMissingSubSkills;

  filterUserUpcomingJobs(
    shifts: readonly Shift[] | null | undefined,
    workerId: string,
    isConfirmedWithinDay?: boolean,
  ): Shift[] {
    return rules.filterUserUpcomingJobs(shifts, workerId, nowInSeconds(), isConfirmedWithinDay);
  }
  filterUserConfirmedJobs(shifts: readonly Shift[] | null | undefined, workerId: string): Shift[] {
    return rules.filterUserConfirmedJobs(shifts, workerId, nowInSeconds());
  }
  totalTimeWorked(assignment: ShiftAssignment | undefined): Millis {
    return totalTimeWorked(assignment, nowInSeconds());
  }

  async saveShiftInLocalStorage(shift: Shift): Promise<void> {
    await this.stored.change((shifts) => rules.putShift(shifts, shift));
  }

  /** Takes a declined shift, or its whole group, out of the worker's upcoming shifts; worked ones stay until sent. */
  async updateDeclinedShiftStateInStorage(declined: Shift): Promise<void> {
    const key = rules.storedShiftKey(declined);
    await this.stored.change((shifts) => {
      const upcomingShifts = shifts.filter(
        (shift) => rules.storedShiftKey(shift) !== key || hasUnsentWork(shift, this.userId() ?? ''),
      );
      this.store.dispatch(setTalentDashboardStoreAction({ upcomingShifts }));
      return upcomingShifts;
    });
  }

  /** One timer at a time: starting another ends the one before. */
  startInterval(callback: () => void, period: Millis): void {
    this.stopInterval();
    this.timer = setInterval(callback, period);
  }
  stopInterval(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }
}
