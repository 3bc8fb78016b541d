import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { serverErrorText } from '@app/core/errors/error-text';
import { ServerErrorCode } from '@app/core/server/api-error';
import type { Shift, ShiftAssignment, UnsentEnd, WishToGo } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { toldByNow } from '@app/shifts/booked/press-times';
import { ShiftStop, clockOutKey, stopMessage } from '@app/shifts/booked/shift-stop';
import { TalentDashboardUtilService } from '@app/shifts/booked/talent-dashboard-util-service';
import { NoPosition } from '@app/shifts/booked/talent-location-tracking-service';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { REFUSAL_TEXTS, RefusedChange } from '@app/shifts/booked/unsent-work-sender';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { WorkerMilestones } from '@app/shifts/worker-milestones';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { AppRatingService } from './app-rating-service';
import { ClockOutQuestions } from './clock-out-questions';

/** From this refusal of the position on, the worker may clock out all the same. */
const REFUSALS_TO_FORCE = 3;

/** "Clock-out", from the tap to the last popup. */
@Service()
export class ClockOutService {
  private readonly actions = inject(ActionRunner);
  private readonly appRating = inject(AppRatingService);
  private readonly milestones = inject(WorkerMilestones);
  private readonly questions = inject(ClockOutQuestions);
  private readonly runOnce = inject(RunOnce);
  private readonly shiftStop = inject(ShiftStop);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);
  private readonly user = inject(SignedInUser).user;
  /** By shift and worker. */
  private readonly geoCheckFailureCount = new Map<string, number>();

  /** Set while a wish to go has come to nothing so far. */
  earlierWish(shift: Shift, worker: UserRecord): WishToGo | undefined {
    if (this.runOnce.running(askKey(shift._id))) return undefined;
    return assignmentOf(toldByNow(shift, worker._id).staffersAndShifts, worker._id)?.wishToGo;
  }

  async endShiftOffline(shift: Shift, worker: UserRecord): Promise<void> {
    const before = this.earlierWish(shift, worker);
    await this.runOnce.run(askKey(shift._id), async () => {
      const end = await this.askForEnd(shift, worker, before);
      if (end && this.user()?._id === worker._id && (await this.endShiftContinue(shift, worker, end))) {
        this.milestones.countFirstCompletion(shift.skill);
        await this.appRating.rateApp();
      }
    });
  }

  /** Nothing when the worker stays clocked in. What they pressed `before` is then kept, unless they say that they stay. */
  private async askForEnd(shift: Shift, worker: UserRecord, before?: WishToGo): Promise<UnsentEnd | undefined> {
    const wish = await this.shiftStop.noteWish(shift._id, 'Clock-out');
    const isOpen = await this.questions.passGates(shift, worker);
    const entry = this.runningEntry(shift, worker);
    const isSure = isOpen && entry && (await this.questions.isSure());
    if (isSure === 'yes') {
      // A break that was ended on another device comes in while the hours are read.
      this.talentSync.syncSoon();
      const earlier = before && before.at < wish.at ? before : undefined;
      const end = await this.questions.confirmHours(shift, () => this.runningEntry(shift, worker) ?? entry!, earlier);
      if (end) return end;
    }
    // A closed gate is no answer: the press stays.
    const isKept = this.user()?._id !== worker._id || (!isOpen && !before);
    if (!isKept) await this.shiftStop.forgetWish(shift._id, isSure === 'no' ? undefined : before);
    return undefined;
  }

  /** As it is now: during a question the start may move, or the clock be stopped in another tab. */
  private runningEntry({ _id }: Shift, worker: UserRecord): ShiftAssignment | undefined {
    const shift = this.shifts.shown().find((stored) => stored._id === _id);
    const entry = assignmentOf(shift?.staffersAndShifts, worker._id);
    return entry?.tracker && !entry.tracker.end ? entry : undefined;
  }

  /** True once the shift has ended and the worker has read so. */
  private async endShiftContinue(shift: Shift, worker: UserRecord, end: UnsentEnd, isForced = false): Promise<boolean> {
    const { tracker, wishToGo } = this.runningEntry(shift, worker) ?? {};
    if (!tracker) return false;
    const isTyped = isForced || (end.isTyped ?? tracker.hasAddedFromStaffer);
    // The device may have found out only now where it was at the press.
    const place = end.place ?? wishToGo?.place;
    let mayForce = false;
    let hasEnded = false;
    await this.actions.run(clockOutKey(shift._id), {
      send: () => this.shiftStop.stop(shift._id, { start: tracker.start, ...end, isTyped, isForced, place }),
      after: (outcome) => (hasEnded = outcome === 'ended'),
      done: (outcome) =>
        stopMessage(outcome, {
          heading: 'Shift ended',
          message: 'Shift ended. The creator will be sent a notification.',
          imgURL: 'assets/images/clap.png',
        }),
      failed: (error) => {
        mayForce = this.checkForGeoCheckFailureCount(keyOf(shift, worker), error);
        return mayForce ? undefined : failure(error);
      },
    });
    if (!mayForce || !(await this.questions.askToForce())) return hasEnded;
    return this.endShiftContinue(shift, worker, end, true);
  }

  private checkForGeoCheckFailureCount(key: string, error: unknown): boolean {
    if (serverErrorText(error) !== ServerErrorCode.USER_NOT_ON_JOB_LOCATION) return false;
    const count = (this.geoCheckFailureCount.get(key) ?? 0) + 1;
    this.geoCheckFailureCount.set(key, count);
    return count >= REFUSALS_TO_FORCE;
  }
}

function askKey(shiftId: string): string {
  return `ask-${clockOutKey(shiftId)}`;
}

function keyOf(shift: Shift, worker: UserRecord): string {
  return `${shift._id}:${worker._id}`;
}

function failure(error: unknown): Message | undefined {
  // The worker is reading already what to do about it.
  if (error instanceof NoPosition) return undefined;
  const message =
    error instanceof RefusedChange
      ? error.message
      : (REFUSAL_TEXTS.get(serverErrorText(error)) ?? 'Something went wrong');
  return { heading: 'Error!', message, imgURL: 'assets/images/alert.png' };
}
