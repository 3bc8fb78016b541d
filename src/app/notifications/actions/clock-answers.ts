/*
 * Handles the two answers to the question whether a worker is still working. "Yes" drops a noted
 * wish to clock out and tells the server, "No" notes such a wish and ends the shift with it. Both
 * pass through `answer`, which first looks at the worker's own tracker and sends nothing if that
 * has stopped already.
 */
import { Service, inject } from '@angular/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { ShiftStop, clockOutKey, stopMessage } from '@app/shifts/booked/shift-stop';
import { NoPosition } from '@app/shifts/booked/talent-location-tracking-service';
import { REFUSAL_TEXTS } from '@app/shifts/booked/unsent-work-sender';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { WorkerMilestones } from '@app/shifts/worker-milestones';
import { type Action, ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { ownAssignment } from '../notification-rules';
import type { Occasion } from './notification-subject';

const heading = 'End Shift Request';

/** Yes and No to "Still Working ?". */
@Service()
export class ClockAnswers {
  private readonly actions = inject(ActionRunner);
  private readonly dashboard = inject(TalentDashboardService);
  private readonly milestones = inject(WorkerMilestones);
  private readonly popups = inject(PopupService);
  private readonly shiftStop = inject(ShiftStop);

  goOn(occasion: Occasion): Promise<unknown> {
    const trackerId = ownAssignment(occasion, occasion.reader)?.tracker?._id ?? '';
    return this.answer(occasion, {
      // The wish goes first, so that an earlier press is forgotten even if the call to the server
      // fails.
      send: async () => {
        await this.shiftStop.forgetWish(occasion.job._id);
        await this.dashboard.stillWorkingStafferNonRecurringJob(trackerId);
      },
    });
  }

  stop(occasion: Occasion): Promise<unknown> {
    const { _id, skill } = occasion.job;
    return this.answer(occasion, {
      send: async () => {
        // `at` is the time noted for the press and becomes the end of the shift, however long the
        // stop itself takes.
        const { at: end, shown } = await this.shiftStop.noteWish(_id, 'Clock-out');
        return this.shiftStop.stop(_id, { end, shown });
      },
      // An outcome such as 'unsent' means that the clock-out still waits on the device, so it
      // isn't counted as a completed shift.
      after: (outcome) => outcome === 'ended' && this.milestones.countCompletion(skill),
      done: (outcome) =>
        stopMessage(outcome, {
          heading,
          message: 'Shift ended. The creator will be sent a notification.',
          imgURL: 'assets/images/request-sent.png',
        }),
      // Without a position the worker has been told already.
      failed: (error) => (error instanceof NoPosition ? undefined : { message: stopRefusal(error) }),
    });
  }

  private answer<T>(occasion: Occasion, action: Action<T>): Promise<unknown> {
    const { notification, job, reader, screen } = occasion;
    // Without an assignment or a tracker the state is undefined, which isn't 'stopped', so the
    // action runs. Yes and No share one key for the shift.
    if (ownAssignment(occasion, reader)?.tracker?.state !== 'stopped') {
      return this.actions.run(clockOutKey(job._id), { ...action, reload: screen.reload });
    }
    const picture = notification.groupJobId && reader.type === 'staffer' ? 'sorry1' : 'profile';
    return this.popups.tell(heading, 'Shift already ended.', picture);
  }
}

function stopRefusal(error: unknown): string {
  const text = serverErrorText(error);
  // Capitals and underscores alone make a code: NOT_STARTED would be hidden behind the general
  // text unless `REFUSAL_TEXTS` has words for it, while "Shift not started" is shown as it is.
  const isCode = /^[A-Z_]+$/.test(text);
  return REFUSAL_TEXTS.get(text) ?? (isCode ? 'Something went wrong' : text);
}
