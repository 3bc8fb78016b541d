/*
 * Sends a worker's yes or no to an offer, and the confirmation of a hire. Whether the notification
 * has a `groupJobId` decides between the call for a group and the one for a single shift. `accept`
 * and `reject` share the private `answer`, which runs them under one key and keeps the screen up
 * to date whether or not the server agrees. `confirm` takes another path: it checks the worker's
 * access first and leaves the rest to ShiftConfirmation.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { serverSentence } from '@app/core/errors/error-text';
import { rejectDirectHireAction, rejectRecurringDirectHireAction } from '@app/core/store/talent-dashboard-actions';
import { nowInSeconds } from '@app/core/time/present';
import { answerKey } from '@app/shifts/booked/shift-answers';
import { checkPrompts } from '@app/shifts/applying/checks/check-prompt-texts';
import { ShiftConfirmation } from '@app/shifts/booked/shift-confirmation';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { type Action, ActionRunner, type Message } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { type Occasion, subjectId } from './notification-subject';

/**
 * For a failed acceptance whose error holds no sentence that could be shown.
 */
const TECHNICAL_ISSUE: Message = {
  heading: 'Technical Issue',
  message: 'Technical error, contact Rostly OPS Team to proceed.',
  imgURL: 'assets/images/profile.png',
};

/** A worker's answers to a direct offer and to a hire. */
@Service()
export class BookingAnswers {
  private readonly actions = inject(ActionRunner);
  private readonly confirmation = inject(ShiftConfirmation);
  private readonly dashboard = inject(TalentDashboardService);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly store = inject(Store);
  private readonly talentSync = inject(TalentSyncService);

  accept(occasion: Occasion): Promise<void> {
    const { notification, job, reader } = occasion;
    // The response time is in milliseconds, hence the factor for the clock's seconds. An offer
    // created at 12:00:00Z and accepted at 12:05:00Z gives 300,000.
    const body = { stafferId: reader._id, shiftResponseTime: nowInSeconds() * 1000 - Date.parse(notification.created) };
    return this.answer(occasion, {
      send: () =>
        notification.groupJobId
          ? this.dashboard.acceptRecurringHireRequest({ ...body, groupJobId: notification.groupJobId._id })
          : this.jobs.acceptNonRecurringHireRequest(job._id, body),
      done: {
        heading: 'Job Accepted',
        message: 'Shift accepted. The creator has been notified.',
        imgURL: 'assets/images/thumbs-up.png',
      },
      // A sentence from the server is shown without a heading, as it says itself what is wrong.
      failed: (error) => {
        const message = serverSentence(error);
        return message ? { message } : TECHNICAL_ISSUE;
      },
    });
  }

  reject(occasion: Occasion): Promise<void> {
    const { notification, job, reader, screen } = occasion;
    const groupJobId = notification.groupJobId?._id;
    const stafferId = reader._id;
    // Built up front, but dispatched only once the server has taken the rejection.
    const rejected = groupJobId
      ? rejectRecurringDirectHireAction({ groupJobId, stafferId })
      : rejectDirectHireAction({ jobId: job._id, stafferId });
    return this.answer(occasion, {
      send: () =>
        groupJobId
          ? this.dashboard.rejectRecurringHireRequest({ groupJobId, stafferId })
          : this.jobs.rejectNonRecurringJob(job),
      // Only a drawer passes the rejection on to the store; elsewhere this hook does nothing.
      after: () => screen.isDrawer && this.store.dispatch(rejected),
      done: {
        heading: 'Job rejected',
        message: 'Shift rejected. The creator has been notified.',
        imgURL: 'assets/images/sorry1.png',
      },
    });
  }

  async confirm({ notification, job, reader, screen }: Occasion): Promise<void> {
    // Without this access nothing is confirmed or reloaded. The popup's own route is set to null,
    // so that leaving for the waiver is up to the callback alone.
    if (!reader.hasAccessToApplyOnShifts) {
      // The screen opens the waiver: a drawer has to close first.
      await this.popups.showModal({ ...checkPrompts.waiver, navigateRoute: null }, () =>
        screen.leaveFor(`/${checkPrompts.waiver.navigateRoute}`),
      );
      return;
    }
    const options = { group: notification.groupJobId, fromNotification: !screen.isDrawer, reload: screen.reload };
    // ShiftConfirmation gets `reload` for its own use; this call covers the case in which it
    // reports that nothing was confirmed.
    if (!(await this.confirmation.confirm(job, options))) await screen.reload();
  }

  private async answer({ notification, screen }: Occasion, action: Action<unknown>): Promise<void> {
    // The key names the subject but not the answer, so accepting and rejecting the same offer
    // count as one action.
    const isDone = await this.actions.run(answerKey(subjectId(notification)), {
      ...action,
      // Replaces a reload that the action may bring. The sync is only requested, while the
      // returned promise lets the caller wait for the screen.
      reload: () => {
        this.talentSync.syncSoon();
        return screen.reload();
      },
    });
    // A refusal means that the shift isn't what the notification shows: cancelled, say, or answered elsewhere.
    if (!isDone) await screen.reload();
  }
}
