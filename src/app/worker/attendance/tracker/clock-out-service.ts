import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { serverErrorText } from '@app/core/errors/error-text';
import { ServerErrorCode } from '@app/core/server/api-error';
import type { Shift, ShiftAssignment, WishToGo } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { ShiftStop, clockOutKey, stopMessage } from '@app/shifts/booked/shift-stop';
import { TalentDashboardUtilService } from '@app/shifts/booked/talent-dashboard-util-service';
import { NoPosition } from '@app/shifts/booked/talent-location-tracking-service';
import { REFUSAL_TEXTS, RefusedChange } from '@app/shifts/booked/unsent-work-sender';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { WorkerMilestones } from '@app/shifts/worker-milestones';
import { ActionRunner, type Message } from '@app/ui/page/action-runner';
import { AppRatingService } from './app-rating-service';
import { ClockOutQuestions, type Hours } from './clock-out-questions';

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
  private readonly user = inject(SignedInUser).user;
  /** By shift and worker. */
  private readonly geoCheckFailureCount = new Map<string, number>();

  /** Set while a wish to go has come to nothing so far. */
  earlierWish(shift: Shift, worker: UserRecord): WishToGo | undefined {
    if (this.runOnce.running(askKey(shift._id))) return undefined;
    return assignmentOf(shift.staffersAndShifts, worker._id)?.wishToGo;
  }

  async endShiftOffline(shift: Shift, worker: UserRecord): Promise<void> {
    const earlier = this.earlierWish(shift, worker);
    await this.runOnce.run(askKey(shift._id), async () => {
      const wish = earlier ?? (await this.shiftStop.noteWish(shift._id, 'Clock-out'));
      const entry = (await this.questions.passGates(shift, worker)) && this.runningEntry(shift, worker);
      if (!entry) return;
      const hours = await this.questions.constinueEndingTheShift(shift, entry, wish, Boolean(earlier));
      if (this.user()?._id !== worker._id) return;
      if (!hours) {
        if (!earlier) await this.shiftStop.forgetWish(shift._id);
      } else if (await this.endShiftContinue(shift, worker, hours)) {
        this.milestones.countFirstCompletion(shift.skill);
        await this.appRating.rateApp();
      }
    });
  }

  /** As it is now: during a question the start may move, or the clock be stopped in another tab. */
  private runningEntry({ _id }: Shift, worker: UserRecord): ShiftAssignment | undefined {
    const shift = this.shifts.shown().find((stored) => stored._id === _id);
    const entry = assignmentOf(shift?.staffersAndShifts, worker._id);
    return entry?.tracker && !entry.tracker.end ? entry : undefined;
  }

  /** True once the shift has ended and the worker has read so. */
  private async endShiftContinue(shift: Shift, worker: UserRecord, hours: Hours, isForced = false): Promise<boolean> {
    const { tracker, wishToGo } = this.runningEntry(shift, worker) ?? {};
    if (!tracker) return false;
    const span = hours.typed ?? { start: tracker.start, end: hours.end };
    const isTyped = isForced || Boolean(hours.typed ?? tracker.hasAddedFromStaffer);
    // Whoever has worked on since may have moved on, too.
    const place = hours.typed || hours.end === wishToGo?.at ? wishToGo?.place : undefined;
    let mayForce = false;
    let hasEnded = false;
    await this.actions.run(clockOutKey(shift._id), {
      send: () => this.shiftStop.stop(shift._id, { ...span, isTyped, isForced, place }),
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
    return this.endShiftContinue(shift, worker, hours, true);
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
