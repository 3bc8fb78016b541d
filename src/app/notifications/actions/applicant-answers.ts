/*
 * Sends the answer to a worker who applied, or a rating, and brings the lists on screen in line
 * with it. Hires and rejections pass through `answer` to Hiring, while a rating goes straight to
 * ActionRunner. Each method describes its work as hooks: `ask` can call it off, `send` talks to
 * the server, `after` uses the reply, and `done` and `failed` give the popup its text. Once an
 * answer is given, `noteAnswer` writes the worker's new status into the listed notifications on
 * the same subject.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { ServerErrorCode } from '@app/core/server/api-error';
import { type ApplicantAnswer, Hiring } from '@app/shifts/applying/hiring';
import type { HireReply } from '@app/records/requests/shift-requests';
import type { Shift } from '@app/records/shifts/shift';
import { hasNoVacancy } from '@app/records/shifts/shift-lists';
import type { UserRecord } from '@app/records/users/user-record';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { JobService } from '@app/shifts/calls/job-service';
import { workerId } from '@app/shifts/rules/worker-shifts';
import { type Action, ActionRunner, type Message } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { type Occasion, subjectId, withRecipientStatus } from './notification-subject';

const imgURL = 'assets/images/profile.png';
const CONTACT_US = 'Something went wrong, please contact Rostly Team to proceed.';
const NOT_BOOKED: Message = { heading: 'Sorry!', message: CONTACT_US, imgURL };
const NOT_AVAILABLE: Message = {
  heading: 'OOPS!',
  message: 'Staffer is no longer available in that time slot.',
  imgURL,
};
const APPROVED: Message = {
  heading: 'Request Approved!',
  message: 'The staffer will be sent a notification.',
  imgURL: 'assets/images/request-sent.png',
};

/**
 * Why a hire isn't even sent. Only 'full' is explained to the reader; 'hired before' ends the
 * action without a popup.
 */
type Obstacle = 'hired before' | 'full';

/** Hiring, rejecting and rating the worker that a notification is about. */
@Service()
export class ApplicantAnswers {
  private readonly actions = inject(ActionRunner);
  private readonly applied = inject(AppliedShifts);
  private readonly hiring = inject(Hiring);
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);

  hireForShift(occasion: Occasion, worker: UserRecord): Promise<void> {
    const { job, screen } = occasion;
    return this.answer<HireReply | null>('hire', occasion, worker, {
      ask: async () => {
        const obstacle = obstacleTo(job, worker);
        const picture = screen.isDrawer ? 'sorry1' : 'incomplete';
        if (obstacle === 'full') await this.popups.tell('OOPS!', 'Vacancies are Full.', picture);
        return !obstacle;
      },
      send: () => this.hiring.hireForShift(job._id, worker),
      // Null means that the worker turned out to be busy: nobody was hired, so no status may
      // change. After a real hire the status is noted before the day is taken, because the hire
      // stands even if `takeDay` fails.
      after: async (hired) => {
        if (!hired) return;
        noteAnswer(occasion, worker, 'hired');
        await this.hiring.takeDay(hired, job, worker);
      },
      done: (hired) => (hired ? APPROVED : NOT_AVAILABLE),
      failed: NOT_BOOKED,
    });
  }

  /**
   * Nothing is checked beforehand, unlike for a single shift: a full group or a declined card
   * comes back as an error, which `groupRefusal` puts in words.
   */
  hireForGroup(occasion: Occasion, worker: UserRecord): Promise<void> {
    return this.answer('hire', occasion, worker, {
      send: () => this.hiring.hireForGroup(subjectId(occasion.notification), worker),
      after: () => noteAnswer(occasion, worker, 'hired'),
      done: APPROVED,
      failed: (error) => ({ heading: 'SORRY!', message: groupRefusal(error), imgURL }),
    });
  }

  /** Also how a worker declines a broadcast. */
  reject(occasion: Occasion, worker: UserRecord): Promise<void> {
    const { notification, job } = occasion;
    const body = { stafferId: worker._id, notificationId: notification._id };
    // The group call takes the group's id as an argument of its own, the call for a single shift
    // has `jobId` in the body.
    return this.answer('reject', occasion, worker, {
      send: () =>
        notification.groupJobId
          ? this.jobs.rejectStafferRecurringRequest(notification.groupJobId._id, body)
          : this.jobs.rejectStafferBroadcastRequest({ jobId: job._id, ...body }),
      after: () => {
        noteAnswer(occasion, worker, 'rejected');
        // The reader is the worker only when declining a broadcast. For a group this covers its
        // listed shifts, otherwise the one shift.
        if (worker._id === occasion.reader._id) this.applied.decline(notification.groupJobId?.jobs ?? [job]);
      },
    });
  }

  async rate({ notification, job, screen }: Occasion, worker: UserRecord): Promise<void> {
    const question = { name: notification.notificationName ?? '', message: 'Please review and rate the staffer' };
    // Stays 0 if the popup closes without data; `ask` then returns false and no rating is sent.
    // The popup's callback has to run before its promise resolves, since the value is read right
    // after the wait.
    let rating = 0;
    // Shift and worker are both in the key, so rating two workers of one shift makes two separate
    // actions.
    await this.actions.run(`rate:${job._id}:${worker._id}`, {
      ask: async () => {
        await this.popups.showStafferRatingPopup(question, ({ data }) => (rating = data?.rating ?? 0));
        return rating > 0;
      },
      send: () => this.jobs.rateStafferInJobs({ stafferId: worker._id, rating, jobIds: [job._id], skill: job.skill }),
      reload: screen.reload,
    });
  }

  /**
   * The screen's reload comes after the spread and so replaces one that the action brings along.
   */
  private answer<T>(kind: ApplicantAnswer, { notification, screen }: Occasion, worker: UserRecord, action: Action<T>) {
    return this.hiring.answer(kind, subjectId(notification), worker, { ...action, reload: screen.reload });
  }
}

/** Who got an answer isn't offered again: a second hire could be a second charge. */
function noteAnswer({ notification, screen }: Occasion, worker: UserRecord, status: 'hired' | 'rejected'): void {
  // Compared by subject and not by the notification's id: a second notification about the same
  // shift or group must show the answer too. Others are returned untouched.
  const subject = subjectId(notification);
  screen.change((other) => (subjectId(other) === subject ? withRecipientStatus(other, worker._id, status) : other));
}

function obstacleTo(job: Shift, worker: UserRecord): Obstacle | undefined {
  for (const entry of job.isABroadcastRequest.broadcastedTo) {
    if (workerId(entry) === worker._id && entry.status === 'hired') return 'hired before';
    if (hasNoVacancy(job)) return 'full';
  }
  return undefined;
}

function groupRefusal(error: unknown): string {
  // False for an error of another kind and null for a response without a body; both skip the next
  // check. A body of plain text has no `transaction`, so it goes on to `serverErrorText`.
  const body = error instanceof HttpErrorResponse && (error.error as { transaction?: unknown } | null);
  if (body && body.transaction === false) return 'Your credit card was declined';
  // The second argument stands in when the error holds no text fit to show, such as a page of
  // HTML. Just one code is reworded here, other texts pass as they are.
  const text = serverErrorText(error, CONTACT_US);
  return text === ServerErrorCode.AVAILABILITY_NOT_SET ? 'Staffer is not available in this time frame' : text;
}
