/*
 * Turns the action behind a pressed notification button into a service call, a popup or a change
 * of route. `run` admits one action per notification and settles those that need only its user.
 * The rest go to `actOnShift` bundled as an `Occasion`, and a switch picks the handler. Booking
 * and broadcast handlers come through dynamic imports when first needed, while the applicant and
 * clock handlers are injected with the class. Accepting, applying and hiring pass a check of the
 * shift's end time first.
 */
import { Service, inject } from '@angular/core';
import { injectLate } from '@app/core/async/inject-late';
import { RunOnce } from '@app/core/async/run-once';
import type { UserRecord } from '@app/records/users/user-record';
import { CredentialsViewerService } from '@app/shifts/credentials/viewer/credentials-viewer-service';
import { PopupService } from '@app/ui/popups/popup-service';
import type { NotificationAction } from '../notification-choices';
import type { FlaggedNotification } from '../notification-flags';
import { NotificationService } from '../notification-service';
import { ApplicantAnswers } from './applicant-answers';
import { ClockAnswers } from './clock-answers';
import type { NotificationScreen } from './notification-screen';
import type { Occasion } from './notification-subject';

/** Does what a notification's button says, for the page and the drawer. */
@Service()
export class NotificationActions {
  private readonly applicants = inject(ApplicantAnswers);
  /**
   * Calling the field gives a promise of the service, so each use awaits it before calling a
   * method.
   */
  private readonly bookings = injectLate(() => import('./booking-answers').then((m) => m.BookingAnswers));
  private readonly broadcasts = injectLate(() => import('./broadcast-answers').then((m) => m.BroadcastAnswers));
  private readonly clock = inject(ClockAnswers);
  private readonly credentials = inject(CredentialsViewerService);
  private readonly notifications = inject(NotificationService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** One at a time for each notification. */
  async run(
    action: NotificationAction,
    notification: FlaggedNotification,
    reader: UserRecord,
    screen: NotificationScreen,
  ): Promise<void> {
    const { _id, job, user } = notification;
    // The key holds the notification's id but not the action, so accepting and then rejecting the
    // same notification count as one run, while two notifications don't hold each other up.
    await this.runOnce.run(`notification:${_id}`, async () => {
      // The two profile actions need a user but no shift. Without a user the callback ends with
      // nothing done.
      if (action === 'viewProfile')
        return user && screen.leaveFor(`/company-dashboard/view-profile/${encodeURIComponent(user._id)}`);
      if (action === 'viewStafferCertificates')
        return user && this.credentials.viewStafferCertificates(user._id, false);
      return job && this.actOnShift(action, { notification, job, reader, screen });
    });
  }

  private async actOnShift(
    action: Exclude<NotificationAction, 'viewProfile' | 'viewStafferCertificates'>,
    occasion: Occasion,
  ): Promise<unknown> {
    const { notification, job, reader, screen } = occasion;
    const worker = notification.user;
    const isWorker = reader.type === 'staffer';
    // Wraps an act that makes sense only while the shift can still be worked. A group's end time
    // goes before the job's own: if the group ends on the 30th and this job on the 3rd, an answer
    // on the 10th is measured against the 30th.
    const inTime = (act: () => unknown, picture = isWorker ? 'sorry1' : 'profile') =>
      this.notifications.validateShiftEndTime(notification.groupJobId?.endTime ?? job.shiftEndTime)
        ? act()
        : this.popups.tell('Sorry', 'Sorry, this shift is no longer available', picture);

    switch (action) {
      case 'acceptHireRequest':
      case 'recurringAcceptJob':
        // The import sits inside the callback, so no booking code is fetched for a shift that
        // fails the check.
        return inTime(async () => (await this.bookings()).accept(occasion));
      case 'rejectJob':
      case 'recurringRejectJob':
        // Refusing skips the end time check, so an offer can be turned down late as well.
        return (await this.bookings()).reject(occasion);
      case 'confirmShift':
        return (await this.bookings()).confirm(occasion);
      case 'respondTobroadcastRequest':
      case 'recurringRespondToBroadcastRequest':
        if (isWorker) return (await this.broadcasts()).openDetails(occasion);
        return inTime(async () => (await this.broadcasts()).apply(occasion));
      case 'unApplyFromShift':
      case 'recurringUnApplyFromShift':
        return (await this.broadcasts()).withdraw(occasion);
      case 'stillWorkingStaffer':
        return this.clock.goOn(occasion);
      case 'stopTrackerNow':
        return this.clock.stop(occasion);
      case 'hireStafferForJob':
        return worker && inTime(() => this.applicants.hireForShift(occasion, worker));
      case 'recurringHireStaffer':
        // Names the picture outright, so it doesn't depend on the reader's type.
        return worker && inTime(() => this.applicants.hireForGroup(occasion, worker), 'profile');
      case 'rejectStaffer':
      case 'recurringRejectBroadcastRequest':
        return worker && this.applicants.reject(occasion, worker);
      case 'rateStaffer':
        return worker && this.applicants.rate(occasion, worker);
      case 'fileDispute':
        // The route carries no parameters, so the details must be on the shared service before
        // leaving. Without a user this overwrites what an earlier dispute left there.
        this.notifications.disputeToFileData = worker && {
          notificationId: notification._id,
          jobId: job._id,
          skill: job.skill,
          staffer: worker,
        };
        return screen.leaveFor('/company-dashboard/file-dispute');
      case 'verifyHours':
        return screen.leaveFor('/talent-dashboard/unverified-hours');
      case 'seeAvailableShifts':
        return screen.leaveFor('/talent-dashboard/home');
    }
  }
}
